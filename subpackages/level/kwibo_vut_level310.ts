/** A chick cannot get out of its egg, and a fingertip is too soft. Take the brick out of the grass and knock with it. */
import { call, forever, moveBy, moveTo, type Node, node, rotateTo, vec, wait } from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';
import { on, pulses, swap } from './kit/motions.ts';
import { playArea } from './kit/ways.ts';

/** Where the brick knocks, and how it is held. */
const KNOCK = vec(139, 123);
const TILT = 30;

export class kwibo_vut_level310 extends TouchSetup {
  override hold = 1.1;
  /** Whole, and open. */
  eggNode = node();
  eggOpenNode = node();
  brickNode = node();
  /** Sleeps on the brick until someone takes it away. */
  snailNode = node();
  /** What is heard from inside. */
  knockNode = node();
  private sleeps = true;

  override onLoad(): void {
    super.onLoad();
    const { eggNode, eggOpenNode, brickNode: brick, knockNode: knock } = this;
    knock.run(forever(pulses(2, 0.1), wait(1)));
    const egg = eggNode.sizeBox(0.7);
    // Only a brick that comes from outside can knock.
    let swung = false;
    this.setUpTouch(brick, this.right, {
      way: playArea(),
      moved: ({ location }) => {
        this.rouseSnail();
        knock.active = false;
        this.finished = brick.sizeBox().overlaps(egg);
        if (!this.finished) {
          swung = true;
          brick.angle = TILT;
        } else if (swung && egg.contains(eggNode.parent!.pointFromWorld(location))) this.win(eggOpenNode);
      },
      lifted: tapped => {
        swung = false;
        if (this.solved) return;
        if (tapped) this.node.run(this.say(this.snailNode, '别敲！我的床硬着呢！'));
        this.finished = false;
        this.goHome(brick);
        brick.angle = 0;
        knock.active = true;
      },
    });
  }

  /** Nothing but knocking opens this one. */
  protected override solveByItself(): void {}

  /** Whoever knocks with the egg is told who does the knocking. */
  override pulledAt(thing: Node): void {
    if (thing === this.snailNode) this.react({ target: thing });
    else if (!this.solved) this.node.run(this.say(thing, '头晕！该动的不是我！'));
  }

  override react({ target }: { target?: Node }): void {
    if (target === this.snailNode && this.sleeps && !this.solved) this.rouseSnail();
    else super.react({ target });
  }

  private rouseSnail(): void {
    if (!this.sleeps) return;
    this.sleeps = false;
    this.snailNode.children[0].active = false;
    this.snailNode.run(moveBy(0.25, vec(-135, -62)));
    this.node.run(this.say(this.snailNode, '喂！'));
  }

  protected override succeed(): void {
    const { eggNode, eggOpenNode, brickNode: brick } = this;
    this.node.run(
      on(brick, moveTo(0.3, KNOCK), rotateTo(0.2, 2 * TILT), rotateTo(0.2, TILT)),
      call(() => {
        this.play(this.btnAudio);
        brick.run(moveTo(0.3, vec(230, -190)), rotateTo(0.1, 0));
      }),
      swap(eggNode, eggOpenNode),
      call(() => this.showRightOn(eggOpenNode)),
    );
  }
}
