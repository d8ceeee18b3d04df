/** A television that leaks current. Whoever cuts, pulls or touches gets a shock; the power strip has a switch. */
import { node, nodes } from '../../engine/index.ts';
import { ClickEvent } from './frame/ClickEvent.ts';
import { swap } from './kit/motions.ts';
import { touch } from './kit/places.ts';

export class kwibo_vut_level254 extends ClickEvent {
  override hold = 2;
  override crossOn: ClickEvent['crossOn'] = 'screen';
  override tap = 10;
  override crossesTaps = true;
  actionNodeTv = node();
  actionNodeLine = node();
  /** Where a hand would pull out the plug. */
  actionNodeHold = node();
  /** The light of the switch, and the dark screen. */
  greenBtn = node();
  closeTV = node();
  /** Lightning on both sides of the television. */
  sparkNode = nodes(2);
  scissors = node();
  /** Their blades. */
  actionNodeScissors = node();

  override onLoad(): void {
    super.onLoad();
    this.draggable(this.scissors, () => {
      const cut = [this.actionNodeHold, this.actionNodeLine, this.actionNodeTv];
      const target = cut.find(thing => touch(this.actionNodeScissors, thing));
      if (target) this.refuse({ target });
      this.sendHome(this.scissors);
    });
  }

  override onRight(): void {
    if (this.open) this.solve(swap([this.greenBtn, ...this.sparkNode], this.closeTV));
  }
}
