/**
 * Spotted socks: a toe looks out of one, and the other has a patch. Spots are no holes, but a foot must get in as well,
 * and something stirs beneath the patch: four.
 */
import {
  type Action,
  call,
  fadeOut,
  forever,
  hide,
  jumpBy,
  moveBy,
  type Node,
  node,
  nodes,
  pic,
  rotateBy,
  together,
  vec,
  wait,
} from '../../engine/index.ts';
import { Counter } from './kit/counter.ts';
import { oneByOne } from './kit/marks.ts';
import { hops, on, pulses, reveal } from './kit/motions.ts';

/** Way from the middle of the screen to the middle of each sock's leg: the spots stay on it. */
const LEG = 255;

export class kwibo_vut_level23 extends Counter {
  override number = '4';
  /** Numbers on the holes. */
  numNode = nodes(4);
  dotNode = nodes(10);
  toeNode = nodes(2);
  eyesNode = nodes(2);
  patchNode = node();

  /** Whoever is below pushes now and then. */
  override onLoad(): void {
    this.patchNode.run(forever(wait(1.6), pulses(2, 0.12, 1.1)));
  }

  onPatch(): void {
    if (this.open) this.breakOut();
  }

  /** The patch flies off, and the second toe gets air. */
  private breakOut(): void {
    const [, toe] = this.toeNode;
    if (toe.active) return;
    this.play('kwibo_vut_pop');
    toe.active = true;
    toe.run(hops(2, 16, 0.1));
    this.node.run(this.say(toe, '憋死我了！'));
    this.patchNode.run(together(jumpBy(0.5, vec(150, -130), 90), rotateBy(0.5, 260), fadeOut(0.5)), hide());
  }

  onDot({ target }: { target: Node }): void {
    if (!this.open || target.isMoving) return;
    this.play(this.btnAudio);
    this.stepAside(target);
    this.node.run(this.say(target, '我是花！'));
  }

  /** Whoever has counted spots sees that there is sock beneath them. */
  protected override refused(thing?: Node): void {
    super.refused(thing);
    if (+this.countLabel.text <= +this.number) return;
    for (const dot of this.dotNode) if (!dot.isMoving) this.stepAside(dot);
    this.node.run(this.say(this.dotNode[0], '我们是花！'));
  }

  private stepAside(dot: Node): void {
    const way = Math.sign(dot.x) * (Math.abs(dot.x) < LEG ? 54 : -54);
    dot.run(moveBy(0.12, vec(way, 14)), wait(0.7), moveBy(0.12, vec(-way, -14)));
  }

  /** The holes are counted; then the toes find out that they are neighbours. */
  protected override reveal(): Action[] {
    const [left, right] = this.toeNode;
    const greet = [
      reveal(...this.eyesNode),
      this.say(left, '嗨！', 0.5),
      on(left, moveBy(0.2, vec(20, 0)), hops(2, 14, 0.1)),
      wait(0.2),
      call(() => {
        this.eyesNode[1].pic = pic('eyes-slit');
      }),
      this.say(right, '原来是你臭！', 2),
      on(right, moveBy(0.15, vec(34, -6))),
    ];
    return [
      ...oneByOne(this.numNode.slice(0, 2), 0.5),
      call(() => this.breakOut()),
      ...oneByOne(this.numNode.slice(2), 0.5),
      call(() => this.node.run(...greet)),
      wait(2),
    ];
  }
}
