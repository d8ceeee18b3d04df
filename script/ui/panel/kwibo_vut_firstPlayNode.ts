/** The very first thing a player sees: an old egg. A tap hatches the pupil who will go through the whole game. */
import {
  Component,
  ease,
  fadeIn,
  fadeOut,
  forever,
  label,
  type Node,
  node,
  part,
  repeat,
  rotateTo,
  scaleTo,
  wait,
} from '../../../engine/index.ts';
import { burst } from '../../anime/entrances.ts';
import { shine } from '../../anime/wib_rek_AnimeLib.ts';
import { kwibo_vut_Common, leadTo } from '../../kwibo_vut_Common.ts';
import { kwibo_vut_growthLineImg } from '../item/kwibo_vut_growthLineImg.ts';

export class kwibo_vut_firstPlayNode extends Component {
  /** The egg, and who was in it; each with a glow and rays. */
  m_node1 = node();
  m_node2 = node();
  m_guang1 = node();
  m_guang2 = node();
  m_guang1_2 = node();
  m_guang2_2 = node();
  m_imgFinger = node();
  m_imgEgg1 = node();
  m_imgEgg2 = node();
  growthLineImg = part(kwibo_vut_growthLineImg);
  m_lbName_2 = label();
  m_lbLevel_2 = label();
  startBtn = node();
  private m_canClickBtnFlag = true;
  private m_canClickBeginBtnFlag = true;

  override onLoad(): void {
    this.m_node2.active = false;
    const beat = (seconds: number, size: number) => scaleTo(seconds, size, ease.sineInOut);
    this.startBtn.run(forever(beat(0.1, 1.1), beat(0.2, 0.9), beat(0.1, 1), wait(0.6)));
    this.m_imgFinger.run(forever(beat(0.5, 1.2), beat(0.5, 0.8)));
  }

  override onEnable(): void {
    this.appear(this.m_guang2, this.m_guang1);
    this.m_imgEgg1.run(forever(repeat(3, rotateTo(0.16, -4), rotateTo(0.16, 0), rotateTo(0.16, 4))));
  }

  private appear(rays: Node, glow: Node): void {
    shine(rays, glow);
    kwibo_vut_Common.sceneMgr.playGiftSound();
  }

  btnClick_egg(): void {
    kwibo_vut_Common.sceneMgr.playBtnSound();
    if (!this.m_canClickBtnFlag) return;
    this.m_canClickBtnFlag = false;
    this.m_imgFinger.active = false;
    this.m_imgEgg1.active = false;
    this.m_imgEgg2.active = true;
    burst(this.node, this.m_imgEgg2.position, ['noto:sparkles', 'noto:star', 'noto:dizzy'], 12, 64);
    this.m_node1.run(fadeOut(0.3));
    this.scheduleOnce(this.hatch, 0.3);
  }

  private readonly hatch = (): void => {
    const { growthLineTitle, growthLineLv } = kwibo_vut_Common.growthLineCommon;
    this.m_node1.active = false;
    this.m_node2.active = true;
    this.m_node2.opacity = 0;
    this.m_node2.run(fadeIn(0.1));
    this.appear(this.m_guang2_2, this.m_guang1_2);
    this.growthLineImg.loadAnimation(kwibo_vut_Common.getCurrentTitle());
    this.m_lbName_2.text = growthLineTitle[0];
    this.m_lbLevel_2.text = `Lv.${growthLineLv[0] + 1}`;
  };

  btnClick_begin(): void {
    kwibo_vut_Common.sceneMgr.playBtnSound();
    if (!this.m_canClickBeginBtnFlag) return;
    this.m_canClickBeginBtnFlag = false;
    leadTo('game');
  }
}
