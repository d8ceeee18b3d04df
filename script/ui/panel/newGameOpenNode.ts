/** Presents a theme mode once the main line has reached it: the player enters it at once, or goes on to what was won. */
import { label, node } from '../../../engine/index.ts';
import { pulse, shine } from '../../anime/wib_rek_AnimeLib.ts';
import { themeModes } from '../../common/themeModes.ts';
import { kwibo_vut_Common } from '../../kwibo_vut_Common.ts';
import { GamePanel } from '../base/panel.ts';

/** Seconds until the picture begins to beat. */
const BEAT_AFTER = 2.7;

export class newGameOpenNode extends GamePanel {
  m_btnClose = node();
  m_btnOpen = node();
  /** A glow that breathes, and rays that turn. */
  m_guang1 = node();
  m_guang2 = node();
  m_iconNode = node();
  modeName = label();
  private gameIndex = 0;

  /** Called before the panel shows. */
  open(mode: number): void {
    console.log('[mryGameOpenNode][open]', mode);
    this.gameIndex = mode;
    this.m_iconNode.pic = themeModes[mode].pic;
    this.modeName.text = themeModes[mode].title;
  }

  override onLoad(): void {
    pulse(this.m_btnOpen, 1.2, 0.5);
  }

  override onEnable(): void {
    super.onEnable();
    this.report('panelShow', `新关卡模式${this.gameIndex}-进入界面`);
    kwibo_vut_Common.subEvent('page_btn12');
    kwibo_vut_Common.saveLevelInfo();
    shine(this.m_guang2, this.m_guang1);
    kwibo_vut_Common.sceneMgr.playGiftSound();
    this.scheduleOnce(() => pulse(this.m_iconNode, 1.15, 0.5), BEAT_AFTER);
  }

  btnClick_close(): void {
    this.report('btnClick', `新关卡模式${this.gameIndex}-关闭按钮`);
    kwibo_vut_Common.gameScene?.showSuccessUI();
    this.close();
  }

  btnClick_openMryGame(): void {
    kwibo_vut_Common.subEvent('btn4');
    this.playBtnSound();
    this.report('btnClick', '新关卡模式-开启挑战按钮');
    kwibo_vut_Common.gotoNewGame(this.gameIndex);
  }

  private report(st2: string, st3: string): void {
    kwibo_vut_Common.sendUmEvent({ st1: 'newGameOpen', st2, st3 });
  }
}
