/** Spotted socks, each with a toe looking out. The spots are no holes, but a foot must get in as well: four. */
import { type Action, moveBy, type Node, nodes, vec, wait } from '../../engine/index.ts';
import { Counter } from './kit/counter.ts';
import { oneByOne } from './kit/marks.ts';
import { hops, on, reveal } from './kit/motions.ts';

export class kwibo_vut_level23 extends Counter {
  override number = '4';
  /** Numbers on the holes. */
  numNode = nodes(4);
  dotNode = nodes(10);
  toeNode = nodes(2);
  eyesNode = nodes(2);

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
    const way = dot.x > 0 ? 34 : -34;
    dot.run(moveBy(0.12, vec(way, 14)), wait(0.7), moveBy(0.12, vec(-way, -14)));
  }

  /** The holes are counted; then the toes find out that they are neighbours. */
  protected override reveal(): Action[] {
    const [left, right] = this.toeNode;
    return [
      ...oneByOne(this.numNode, 0.5),
      reveal(...this.eyesNode),
      this.say(left, '嗨！', 0.5),
      on(left, moveBy(0.2, vec(20, 0)), hops(2, 14, 0.1)),
      wait(0.2),
      this.say(right, '嗨！'),
      on(right, moveBy(0.2, vec(-20, 0)), hops(2, 14, 0.1)),
      wait(0.6),
    ];
  }
}
