/** Four ducklings, one of them a chick in disguise. A tap makes each quack, one a little odd: pull off its bill. */
import { type Node, node, type TouchEvent } from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';
import { anywhere } from './kit/ways.ts';

/** A finger that goes farther than this pulls. */
const PULL = 40;

export class kwibo_vut_level300 extends TouchSetup {
  override rightScale = 0.7;
  /** The chick, and the bill that it wears. */
  duck = node();
  duckMouth = node();

  override onLoad(): void {
    super.onLoad();
    const chick = this.duck.sizeBox();
    this.setUpTouch(this.duckMouth, 1, {
      way: anywhere,
      moved: () => chick.contains(this.duckMouth.position) || this.win(),
      lifted: () => this.onBtn({ target: this.duck }, 2),
      back: 0,
    });
  }

  /** A finger that has gone some way has pulled, even if it is still on the duck. */
  override react(event: { target?: Node } & Partial<TouchEvent>): void {
    const { target, location, startLocation } = event;
    if (target && location && startLocation && location.distance(startLocation) > PULL) this.pulledAt(target);
    else super.react(event);
  }

  /** The other bills do not come off. */
  override pulledAt(duck: Node): void {
    if (duck === this.duck) super.react({ target: duck });
    else if (!this.solved) this.node.run(this.say(duck, '疼！这是真嘴！'));
  }

  protected override succeed(): void {
    this.duckMouth.active = false;
    this.showRightOn(this.duck);
  }
}
