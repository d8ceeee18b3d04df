/** The chest that is open already: a ticked line stands for the video that earns its keys. */
import type { Label, Node } from '../../../engine/index.ts';
import { pulse, shine } from '../../anime/wib_rek_AnimeLib.ts';
import { kwibo_vut_Common } from '../../kwibo_vut_Common.ts';
import { wib_Autobind } from '../base/wib_rek_Autobind.ts';
import type { treasure } from './treasure.ts';

export class WelfareChest {
  $guang1!: Node;
  $guang2!: Node;
  $icon!: Node;
  $count_lbl!: Label;
  $greenPoint!: Node;
  $togetBtn!: Node;
  $giveUpBtn!: Node;
  private ifReward = true;

  constructor(
    readonly node: Node,
    private readonly chest: treasure,
  ) {
    wib_Autobind.quick(this);
  }

  show(): void {
    console.log('[welfarePanel][show]');
    this.node.active = true;
    this.$count_lbl.text = `x ${this.chest.addKeyCount}`;
    kwibo_vut_Common.sceneMgr.playGiftSound();
    this.tick(true);
    shine(this.$guang2, this.$guang1);
    pulse(this.$icon, 1.2, 0.4);
  }

  private tick(on: boolean): void {
    this.ifReward = on;
    this.$togetBtn.active = on;
    this.$greenPoint.active = on;
    this.$giveUpBtn.active = !on;
  }

  $$labelBtn_te(): void {
    if (this.ifReward) this.chest.getReward();
    this.tick(!this.ifReward);
  }

  $$togetBtn_te(): void {
    this.chest.getReward();
  }

  $$giveUpBtn_te(): void {
    this.close();
  }

  $$closeBtn_te(): void {
    this.close();
  }

  private close(): void {
    kwibo_vut_Common.sceneMgr.playBtnSound();
    this.chest.node.active = false;
  }
}
