/** Lists the earlier theme modes; a tap enters one, or shows how a locked one is opened. */
import {
  buttonOf,
  director,
  ease,
  fadeIn,
  hide,
  type Node,
  remove,
  scaleTo,
  settle,
  type TouchEvent,
  wait,
} from '../../../engine/index.ts';
import { earlier, themeModes } from '../../common/themeModes.ts';
import { kwibo_vut_Common } from '../../kwibo_vut_Common.ts';
import { GamePanel } from '../base/panel.ts';
import { panel } from '../base/panels.ts';
import { ScenePanels } from '../base/ScenePanels.ts';
import { isModeOpen, tagMode } from '../base/themeTag.ts';
import { wib_Autobind } from '../base/wib_rek_Autobind.ts';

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
    const [mould] = this.$frame.children;
    mould.detach();
    for (const mode of earlier) {
      const button = this.$frame.add(mould.copy());
      button.name = `$newGame${mode}Btn`;
      buttonOf(button).handlers.push({ component: this, handler: 'choose', data: String(mode) });
    }
    settle(this.node);
    // From here on they come and go without moving one another.
    this.$frame.arrange = undefined;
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
    earlier.forEach((mode, place) => {
      tagMode(this.$frame.children[place], mode);
    });
  }

  // ---- taps

  $$frameRootBtn_te = (): void => this.hide();
  $$closeGameBtn_te = (): void => this.hide();

  choose(_event: TouchEvent, text: string): void {
    this.playBtnSound();
    const mode = Number(text);
    const { title, reportedAs = title } = themeModes[mode];
    const isOpen = isModeOpen(mode);
    const st3 = `${reportedAs}（${isOpen ? '已' : '未'}解锁）`;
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
    // Buttons that have yet to come stay away.
    this.unscheduleAll();
    const { children } = this.$frame;
    children.forEach((child, i) => void child.run(wait(this.animduration * i), hide()));
    this.node.run(wait(this.animduration * children.length), remove());
  }
}
