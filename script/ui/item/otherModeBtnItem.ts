/**
 * Idle: no button leads here in this edition. One level of a theme mode, in a list that stands beside those of other
 * modes.
 */
import type { Label, Node } from '../../../engine/index.ts';
import { fw } from '../../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { kwibo_vut_Common, leadTo } from '../../kwibo_vut_Common.ts';
import { isModeOpen } from '../base/themeTag.ts';
import { wib_Autobind } from '../base/wib_rek_Autobind.ts';

/** The only mode that such a list keeps locked. */
const LOCKED_MODE = 4;

export class otherModeBtnItem {
  /** Covers a level that is not open yet. */
  $frame!: Node;
  $light!: Node;
  $completedMark!: Node;
  $num_lbl!: Label;

  constructor(
    readonly levelSelect: { onNewGameLockBtn(mode: number): void },
    readonly node: Node,
    readonly gameIndex: number,
    /** In playing order, from 1. */
    readonly orderIndex: number,
    /** Design number. */
    readonly levelIndex: number,
  ) {
    wib_Autobind.quick(this, '#');
    const { next } = this;
    this.$num_lbl.text = String(orderIndex).padStart(2, '0');
    this.$frame.active = orderIndex > next;
    this.$light.active = orderIndex === next;
    this.$completedMark.active = orderIndex < next;
  }

  /** The mode's first level that is not cleared; none is open in a mode that is not listed. */
  private get next(): number {
    return fw.cls.lvIndex.getNextRlsLvNewGame(this.gameIndex) ?? 0;
  }

  $$tapBtn_te(): void {
    const { gameIndex, orderIndex, levelIndex } = this;
    console.log('[otherModeBtnItem][tapBtn_te]', gameIndex, levelIndex);
    const { sceneMgr } = kwibo_vut_Common;
    sceneMgr.playBtnSound();
    if (gameIndex === LOCKED_MODE && !isModeOpen(gameIndex)) {
      this.levelSelect.onNewGameLockBtn(gameIndex);
      sceneMgr.showTipsUI('该模式未解锁');
    } else if (orderIndex <= this.next) {
      fw.cls.lvIndex.currentGameIndex = gameIndex;
      fw.cls.lvIndex.jumpToLv(orderIndex);
      leadTo('chosenLevel');
    } else sceneMgr.showTipsUI('该关卡未解锁');
  }
}
