/** Knows which mode and level is played, and which level comes next. Levels are counted from 1 in playing order. */
import { device } from '../../../engine/index.ts';
import { fw } from '../../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { kwibo_vut_Common } from '../../kwibo_vut_Common.ts';
import { CLEAR_MAPS, type Marks } from '../../startup/wib_rek_StartUp_DataIniter.ts';

/** From this main-line level on the phone is to be turned or shaken now and then. */
const FIRST_POSE = 46;

/** The first level without a mark, or one more than there are. */
function firstOpen(cleared: Marks, count: number): number {
  let level = 1;
  while (level <= count && cleared[level]) level++;
  return level;
}

const countOf = (mode: number) => kwibo_vut_Common.mapOf(mode)?.length ?? 0;

export class LvlIndexCtrler {
  /** True while the game scene runs a level. */
  isPlaying = false;
  private _currentGame?: number;
  private _maxLv = kwibo_vut_Common.maxLevel;
  private _nextRlsLv = 1;
  private curLv = 1;

  constructor() {
    this.updateNextRlsLv();
    this.curLv = this.nextRlsLv;
  }

  get currentGameIndex(): number | undefined {
    return this._currentGame;
  }

  /** Callers jump to a level of the mode afterwards. */
  set currentGameIndex(mode: number) {
    this._currentGame = mode;
    const cleared = CLEAR_MAPS[mode];
    if (!cleared) return;
    fw.lsd.clearLv_agency = fw.lsd[cleared];
    this._maxLv = countOf(mode);
    this.updateNextRlsLv();
  }

  get currentLevel(): number {
    return this.curLv;
  }

  get maxLv(): number {
    return this._maxLv;
  }

  /** The first level that is not cleared; one more than there are when all are. */
  get nextRlsLv(): number {
    return this._nextRlsLv;
  }

  updateNextRlsLv(): void {
    this._nextRlsLv = firstOpen(fw.lsd.clearLv_agency.value, this.maxLv);
  }

  /** Main-line levels cleared in a row from the first. */
  get clearLvCount(): number {
    return firstOpen(fw.lsd.clearLv.value, kwibo_vut_Common.maxLevel) - 1;
  }

  getNextRlsLvNewGame(mode: number): number | undefined {
    return mode >= 1 && mode <= 4 ? firstOpen(fw.lsd[CLEAR_MAPS[mode]].value, countOf(mode)) : undefined;
  }

  /** Once all are cleared the last level is played again. */
  jumpToLv(level: number): void {
    this.curLv = Math.max(1, Math.min(level, this.maxLv));
    // Some phones ask their owner first, and only within the tap that leads there.
    if (this.currentGameIndex === 0 && this.curLv >= FIRST_POSE) device.askForMotion();
  }
}

export default LvlIndexCtrler;
