/** A goose eats a man's buns, and he bows to it. No broom helps: push him up by a swipe, and he has a backbone. */
import {
  call,
  ease,
  moveBy,
  type Node,
  node,
  pic,
  rotateTo,
  scaleTo,
  sequence,
  together,
  vec,
  wait,
} from '../../engine/index.ts';
import { DropSetup } from './frame/TouchSetup.ts';
import { onLift } from './kit/gestures.ts';
import type { Answer } from './kit/marks.ts';
import { hops, on, swap } from './kit/motions.ts';

/** He straightens up when a finger has gone up further than this, in units. */
const PUSH = 30;
/** How far the goose stretches its neck, in units, and how often as long it then is. */
const STRETCH = { up: 120, times: 3 };

export class kwibo_vut_level902 extends DropSetup {
  /** Nothing that is dropped solves it. */
  override right = 99;
  override clicks = true;
  override movable = 2;
  override targets = 2;
  override videoItem = 1;
  override rightAt = vec(25, -200);
  /** All of him above the belt, and his face. */
  chestNode = node();
  faceNode = node();
  manSpriteFrame = pic('noto:face-with-steam-from-nose');
  neckNode = node();
  headNode = node();
  /** The bun in the goose's beak, and back in the bag. */
  stolenNode = node();
  returnedNode = node();

  override onLoad(): void {
    const man = this.bagArray.at(-1)!;
    // The finger may well leave him on its way up.
    onLift(man, ({ location, startLocation }) => {
      this.finished ||= location.y - startLocation.y > PUSH;
    });
    // His head hangs out beside him, and belongs to him all the same.
    this.faceNode.on('touch-start', () => {});
    super.onLoad();
  }

  override onBtn(answer: Answer): void {
    super.onBtn(answer, this.right);
  }

  protected override succeed(): void {
    const [goose, man] = this.bagArray.slice(-2);
    man.children[0].active = false;
    this.faceNode.pic = this.manSpriteFrame;
    this.chestNode.run(rotateTo(0.25, 0, ease.backOut));
    this.node.run(
      this.gape(),
      swap(this.stolenNode, this.returnedNode),
      on(goose, together(scaleTo(0.1, -1, undefined, 1), hops(5, 50, 0.05), moveBy(0.5, vec(-300)))),
      call(() => this.showRightOn(man)),
    );
  }

  /** The goose looks up at him, higher and higher, and gives up. */
  private gape() {
    const stretch = (neck: Node, head: Node, seconds: number, times: number, up: number) =>
      together(on(neck, scaleTo(seconds, 1, undefined, times)), on(head, moveBy(seconds, vec(0, up))));
    const { neckNode, headNode } = this;
    return sequence(
      stretch(neckNode, headNode, 0.3, STRETCH.times, STRETCH.up),
      wait(0.1),
      stretch(neckNode, headNode, 0.1, 1, -STRETCH.up),
    );
  }
}
