/** A boy has lost his balloon, and today's sun has a string. Pull the sun down to him. */
import { call, moveTo, type Node, node, type TouchEvent, vec, wait } from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';
import { playArea } from './kit/ways.ts';

/** A finger that leaves the cloud so far from where it came has pulled it aside, in units. */
const ASIDE = 40;

export class kwibo_vut_level341 extends TouchSetup {
  override rightAt = vec(330, -20);
  /** The balloon that passes for the sun. */
  sunNode = node();
  /** The boy. */
  mountainNode = node();
  /** The cloud before its string. */
  cover = node();

  override onLoad(): void {
    super.onLoad();
    const boy = this.mountainNode.parentBox();
    this.setUpTouch(this.sunNode, this.right, {
      way: playArea(),
      moved: () => this.sunNode.sizeBox().overlaps(boy) && this.win(),
    });
  }

  override react(event: { target?: Node } & Partial<TouchEvent>): void {
    const { target, location, startLocation } = event;
    if (target === this.cover && location && startLocation && location.distance(startLocation) > ASIDE)
      this.pulledAt(target);
    else super.react(event);
  }

  /** Whoever wants to look behind the cloud may. */
  override pulledAt(thing: Node): void {
    if (thing !== this.cover) super.pulledAt(thing);
    else if (!this.solved) {
      this.giveClue();
      this.node.run(this.say(thing, '行，我让让！', undefined, 'below'));
    }
  }

  protected override succeed(): void {
    const { mountainNode: boy } = this;
    this.sunNode.run(
      moveTo(0.3, boy.position.plus(vec(0, 160))),
      wait(0.2),
      call(() => this.showRightOn(boy)),
    );
  }
}
