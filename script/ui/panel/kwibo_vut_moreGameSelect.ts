/** Lists the theme modes; a tap enters one, or shows how a locked one is opened. */
import { director, ease, fadeIn, type Node, scaleTo } from '../../../engine/index.ts';
import { themeTitles } from '../../game/modes.ts';
import { kwibo_vut_Common } from '../../kwibo_vut_Common.ts';
import { GamePanel } from '../base/panel.ts';
import { panel } from '../base/panels.ts';
import { ScenePanels } from '../base/ScenePanels.ts';
import { isModeOpen, tagMode } from '../base/themeTag.ts';
import { wib_Autobind } from '../base/wib_rek_Autobind.ts';

const MODES = [1, 2, 3, 4, 5, 6];
/** Names in the statistics, where one differs from the caption. */
const REPORTED: Record<number, string> = { ...themeTitles, 6: '圣诞关卡' };

export class kwibo_vut_moreGameSelect extends GamePanel {
  newGameUnlockGuidPrefab = panel('kwibo_vut_newGameUnlockGuidPanel');
  /** Seconds between one button's coming or going and the next. */
  animduration = 0.05;
  /** Everything around the box. */
  $frameRootBtn!: Node;
  $frame!: Node;
  private readonly panels = new ScenePanels();

  override onLoad(): void {
    wib_Autobind.quick(this);
  }

  override onEnable(): void {
    super.onEnable();
    const { $frame, $frameRootBtn, animduration } = this;
    for (const child of $frame.children) child.active = false;
    $frameRootBtn.opacity = 0;
    $frameRootBtn.run(fadeIn(animduration));
    $frame.children.forEach((child, n) => {
      this.scheduleOnce(
        () => {
          child.active = true;
          child.scale = 0.7;
          child.run(scaleTo(0.2, 1, ease.backOut));
        },
        animduration * (n + 1),
      );
    });
    this.refreshLabel();
  }

  refreshLabel(): void {
    for (const mode of MODES) tagMode(this.$frame.child(`$newGame${mode}Btn`)!, mode);
  }

  // ---- taps

  $$newGame1Btn_te = (): void => this.choose(1);
  $$newGame2Btn_te = (): void => this.choose(2);
  $$newGame3Btn_te = (): void => this.choose(3);
  $$newGame4Btn_te = (): void => this.choose(4);
  $$newGame5Btn_te = (): void => this.choose(5);
  $$newGame6Btn_te = (): void => this.choose(6);
  $$frameRootBtn_te = (): void => this.hide();
  $$closeGameBtn_te = (): void => this.hide();

  private choose(mode: number): void {
    this.playBtnSound();
    const isOpen = isModeOpen(mode);
    const st3 = `${REPORTED[mode]}（${isOpen ? '已' : '未'}解锁）`;
    kwibo_vut_Common.sendUmEvent({ st1: 'home', st2: 'btnClick', st3 });
    if (isOpen) kwibo_vut_Common.gotoNewGame(mode);
    else this.onNewGameLockBtn(mode);
  }

  onNewGameLockBtn(mode: number): void {
    this.panels.open(this.newGameUnlockGuidPrefab, director.scene!, {
      opened: guide => guide.open(mode, () => this.refreshLabel()),
    });
  }

  hide(): void {
    this.playBtnSound();
    const { children } = this.$frame;
    children.forEach((child, i) => {
      this.scheduleOnce(() => {
        child.active = false;
      }, this.animduration * i);
    });
    this.scheduleOnce(() => this.node.destroy(), this.animduration * children.length);
  }
}
