/** A shark comes, and no poking makes the blowfish swell. Blow them up with two fingers, one after another. */
import { moveBy, type Node, node, scaleTo, type TouchEvent, vec } from '../../engine/index.ts';
import { ClickScene } from './frame/ClickEvent.ts';
import { onLift } from './kit/gestures.ts';
import { onSpread } from './kit/pinch.ts';

/** Scales of the first fish before and after; each further one is a little larger. */
const FLAT = 0.5;
const ROUND = 1;
const MORE = 0.1;
/** How far the shark comes nearer with each round fish: it wants balloons. */
const NEARER = vec(30, 0);

/** A finger that goes further on a fish stretches it, in units. */
const STRETCHED = 40;

export class kwibo_vut_level356 extends ClickScene {
  /** Holds the fish. */
  bubbleRootGroup = node();
  sharkNode = node();
  private readonly round = new Set<Node>();

  override onLoad(): void {
    super.onLoad();
    this.bubbleRootGroup.children.forEach((fish, i) => {
      fish.scale = FLAT + i * MORE;
      onSpread(fish, () => this.blowUp(fish, ROUND + i * MORE));
      const lift = ({ location, startLocation }: TouchEvent) => {
        if (!this.open || this.round.has(fish)) return;
        if (location.distance(startLocation) > STRETCHED) {
          this.node.run(this.say(fish.children[0], '拉一边，圆不了！'));
          this.answered.add(fish);
        }
        this.refuse({ target: fish, location });
      };
      onLift(fish, lift);
    });
  }

  private blowUp(fish: Node, scale: number): void {
    if (!this.open || this.round.has(fish)) return;
    this.round.add(fish);
    this.refused(undefined, `= ${this.round.size}`);
    fish.run(scaleTo(0.5, scale));
    // Its picture is pressed flat until then.
    fish.children[0].run(scaleTo(0.5, 1));
    this.sharkNode.run(moveBy(0.4, NEARER));
    this.scheduleOnce(() => this.round.size === this.bubbleRootGroup.children.length && this.solve(), 0.5);
  }
}
