/** The coins of QTT players: earned by levels and videos, so many a day, and shown as they fly in. */
import {
  bus,
  director,
  instantiate,
  type Node,
  remove,
  resources,
  type Template,
  wait,
} from '../../../engine/index.ts';
import { fw } from '../../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { cst } from '../../config/wib_rek_const.ts';
import { kwibo_vut_Common } from '../../kwibo_vut_Common.ts';

const COINS_A_DAY = 240;
const COINS_OF_A_VIDEO = 30;
/** Seconds until the last coin has landed. */
const FLIGHT = 1.5;
/** Every tenth level up to the last pays. */
const TASKS = Array.from({ length: 40 }, (_, i) => ({ level: 10 * (i + 1), coin: 20 }));

export default class qttCoinCtrler {
  /** Where the coins fly to: the balance on the screen, if there is one. */
  qttCoinFlyTarget?: Node;
  getType: string = cst.QttCoinGetType.COIN;
  readonly _totalQttCoinLimitedOneDay = COINS_A_DAY;

  get coin_balance(): number {
    return fw.lsd.getQttCoin.value;
  }

  /** The host signs its players in by itself. */
  checkIfNecessarilyQttSignIn(): boolean {
    return true;
  }

  getCompletedLevel(): number {
    return kwibo_vut_Common.getMaxPassedLevelInNormalMode();
  }

  getNextTargetInfo(): { level: number } {
    const completed = this.getCompletedLevel();
    return TASKS.find(task => task.level > completed) ?? TASKS.at(-1)!;
  }

  getRewardInfo(): { level: number; coin: number }[] {
    return TASKS;
  }

  get canShowForeShow(): boolean {
    return this.leftToday > 0 && this.getNextTargetInfo().level > this.getCompletedLevel();
  }

  private get leftToday(): number {
    return Math.max(COINS_A_DAY - fw.lsd.getQttCoinOneDay.value, 0);
  }

  /** Pays the levels that are done. What does not fit into today is paid after a level of another day. */
  checkLevelQttCoin(): void {
    const { getQttCoinLevel: paid } = fw.lsd;
    const completed = this.getCompletedLevel();
    let coins = 0;
    for (const { level, coin } of TASKS) {
      if (level > completed || paid.value[level] || coins + coin > this.leftToday) continue;
      paid.value[level] = true;
      coins += coin;
    }
    if (!coins) return;
    paid.update();
    this.earn(coins);
  }

  /** Pays for a video. */
  updateQttCoinData(): void {
    this.earn(Math.min(COINS_OF_A_VIDEO, this.leftToday));
  }

  private earn(coins: number): void {
    const today = fw.lsd.getQttCoinOneDay.value + coins;
    fw.lsd.getQttCoinOneDay.value = today;
    // The home scene offers no more videos once this one is full.
    fw.lsd.getQttCoinCoinCountOneDay.value = today;
    this.updateQttCoin(coins);
    if (coins) this.showGoldFlyNode();
  }

  updateQttCoin(gold: number): void {
    fw.lsd.getQttCoin.value += gold;
    bus.emit('refreshCountLable');
  }

  showGoldFlyNode(): void {
    const target = this.qttCoinFlyTarget;
    resources.load<Template>(cst.ResPath.GOLD_FLY, (error, template) => {
      if (error || !template || !director.scene) return;
      const fly = instantiate(template, cst.ResPath.GOLD_FLY);
      const burst = fly.components.find(c => 'setTargetPos' in c) as
        | { setTargetPos?: (node?: Node) => void }
        | undefined;
      burst?.setTargetPos?.(target?.isGone ? undefined : target);
      fly.zOrder = 999;
      director.scene.add(fly);
      fly.run(wait(FLIGHT), remove());
    });
  }

  /** On the home scene each bubble offers a video. Tapped on a day that has paid all, it says so. */
  setCoinUi(node: Node): void {
    for (const bubble of node.children) bubble.active = true;
  }
}
