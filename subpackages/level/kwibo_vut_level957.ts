/**
 * A camera lies somewhere on a dark hill full of eyes. Light the torch and drag it until its light falls on the red dot: a
 * monkey is taking a picture of itself.
 */
import { call, moveTo, type Node, node, type TouchEvent, wait } from '../../engine/index.ts';
import { act, StateMachine } from './frame/StateMachine.ts';
import { on, reveal, swap } from './kit/motions.ts';
import { meet } from './kit/places.ts';
import { bounded } from './kit/ways.ts';

/** How far the light narrows on what it has found. */
const NARROW = 0.7;

export class kwibo_vut_level957 extends StateMachine {
  override way = bounded;
  torchNode = node();
  /** The glass of the torch while it is off, and the spot of its light. */
  darkNode = node();
  lightNode = node();
  cameraNode = node();
  mapNode = node();
  hill = node();
  /** Where the torch comes to rest. */
  targetPos = node();

  override onLoad(): void {
    super.onLoad();
    const { torchNode: torch, mapNode } = this;
    const moved = () => {
      if (this.state === 1 && meet(this.lightNode, this.cameraNode)) this.take(1);
    };
    this.draggable(torch, () => {}, { way: (to, from) => (this.state ? bounded(to, from) : from), moved });
    this.draggable(mapNode, undefined, { moved });
  }

  protected override steps() {
    const { torchNode, darkNode, lightNode, cameraNode, targetPos } = this;
    return [
      act(call(this.click), swap(darkNode, lightNode)),
      act(
        call(this.click),
        call(() => {
          lightNode.scale = NARROW;
        }),
        reveal(cameraNode),
        on(torchNode, moveTo(0.2, targetPos.position)),
        wait(0.3),
      ),
    ];
  }

  /** Whoever taps where the light falls means the hill. */
  onClickTorch({ location, startLocation }: TouchEvent): void {
    const tapped = location.distance(startLocation) < this.tap;
    if (!this.take(0) && tapped && !this.torchNode.worldBox().contains(location)) this.onBtn({ target: this.hill }, 1);
  }

  /** A torch that is off says so; a lit one may have been pushed against the edge. */
  override pulledAt(thing: Node): void {
    if (!this.state) super.pulledAt(thing);
  }
}
