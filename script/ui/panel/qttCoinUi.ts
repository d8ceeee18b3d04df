/** The coins of QTT players: how many there are, what they are worth, and which levels bring more. */
import { bus, type Label, loop, type Node } from '../../../engine/index.ts';
import { fw } from '../../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { kwibo_vut_Common } from '../../kwibo_vut_Common.ts';
import { qttGame } from '../../util/qtt.ts';
import { GamePanel } from '../base/panel.ts';
import { fillRows } from '../base/rows.ts';
import { playLevel } from '../base/ways.ts';
import { wib_Autobind } from '../base/wib_rek_Autobind.ts';

const COINS_PER_YUAN = 10000;
/** Seconds until a player who goes on is told that today brings no more coins: by then the level stands. */
const TELL_AFTER = 2;

class CoinTask {
  $rewardLevel_lbl!: Label;
  $rewardAcount_lbl!: Label;
  $completedBtn!: Node;
  $gotoPlayBtn!: Node;

  constructor(
    readonly node: Node,
    private readonly level: number,
    coin: number,
  ) {
    wib_Autobind.quick(this);
    this.$rewardLevel_lbl.text = `闯过${level}关`;
    this.$rewardAcount_lbl.text = `+${coin}`;
  }

  show(): void {
    const isPass = !!fw.lsd.getQttCoinLevel.value[this.level];
    this.$completedBtn.active = isPass;
    this.$gotoPlayBtn.active = !isPass;
  }

  $$completedBtn_te(): void {
    console.log('[qttCoinUi]完成', this.level);
  }

  $$gotoPlayBtn_te(): void {
    const { qttCoin, lvIndex } = fw.cls;
    playLevel(this.level > qttCoin.getCompletedLevel() ? lvIndex.nextRlsLv : this.level);
    if (fw.lsd.getQttCoinOneDay.value >= qttCoin._totalQttCoinLimitedOneDay)
      loop.after(TELL_AFTER, () => kwibo_vut_Common.sceneMgr.showTipsUI('今日金币已领完'));
  }
}

export class qttCoinUi extends GamePanel {
  $withdrawBtn!: Node;
  $totalQttCoin_lbl!: Label;
  $qttCoinExchangeRate_lbl!: Label;
  $content!: Node;
  $itemPreb!: Node;
  private rows: CoinTask[] = [];

  override onLoad(): void {
    wib_Autobind.quick(this);
    const tasks = fw.cls.qttCoin.getRewardInfo();
    this.rows = fillRows(
      this.$content,
      this.$itemPreb,
      tasks,
      (row, { level, coin }) => new CoinTask(row, level, coin),
    );
    this.$withdrawBtn.active = fw.isAppLink_QTT;
  }

  override onEnable(): void {
    super.onEnable();
    bus.on('refreshCountLable', this.showBalance, this);
    this.showBalance();
    for (const row of this.rows) row.show();
  }

  override onDisable(): void {
    super.onDisable();
    bus.off('refreshCountLable', this.showBalance, this);
  }

  private showBalance(): void {
    const coins = fw.cls.qttCoin.coin_balance;
    console.log('initQttCoinData1', coins);
    this.$totalQttCoin_lbl.text = coins;
    this.$qttCoinExchangeRate_lbl.text = `${coins}金币可以兑换${(coins / COINS_PER_YUAN).toFixed(2)}元`;
  }

  /** The host pays out on a page of its own. */
  $$withdrawBtn_te(): void {
    qttGame()?.openCashOut?.();
  }

  $$closeBtn_te(): void {
    this.close();
  }
}
