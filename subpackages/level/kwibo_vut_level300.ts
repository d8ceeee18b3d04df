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
  megaphone = node();
  /** Its odd quack has been heard. */
  private heard = false;

  override onLoad(): void {
    super.onLoad();
    const chick = this.duck.sizeBox();
    this.setUpTouch(this.duckMouth, 1, {
      way: anywhere,
      moved: () => chick.contains(this.duckMouth.position) || this.win(),
      lifted: tapped => {
        this.heard ||= !tapped;
        this.onBtn({ target: this.duck }, 2);
      },
      back: 0,
    });
  }

  /** A finger that has gone some way has pulled, even if it is still on the duck. */
  override react(event: { target?: Node } & Partial<TouchEvent>): void {
    const { target, location, startLocation } = event;
    if (target && location && startLocation && location.distance(startLocation) > PULL) this.pulledAt(target);
    else this.quack(target);
  }

  /** Who has heard it and touches it again is after its bill. */
  private quack(thing?: Node): void {
    super.react({ target: thing === this.duck && this.heard ? this.duckMouth : thing });
    this.heard ||= thing === this.duck || thing === this.megaphone;
  }

  protected override refused(duck?: Node): void {
    super.refused(this.heard ? this.duckMouth : duck);
    this.heard = true;
  }

  /** The other bills do not come off. */
  override pulledAt(duck: Node): void {
    if (duck === this.duck) this.quack(duck);
    else if (!this.solved) this.node.run(this.say(duck, '疼！这是真嘴！'));
  }

  protected override succeed(): void {
    this.duckMouth.active = false;
    this.showRightOn(this.duck);
  }
}
