/** Six empty bottles stand on the grass, but the hippo has swallowed more whole: each tap makes it burp one up. It drank 11. */
import { call, ease, moveTo, node, nodes, rotateTo, together, vec } from '../../engine/index.ts';
import { TrapCounter } from './kit/counter.ts';

/** Where the bottles land: the first place, and how far it is to the next. */
const LANDING = { x: 21, y: -176, next: 62 };

export class kwibo_vut_level167 extends TrapCounter {
  override number = '11';
  /** What is still in the hippo; the first sticks out of its mouth. */
  bottleNode = nodes(5);
  hippoNode = node();
  private burped = 0;

  /** A tap on the hippo does it, and so does a pull at the bottle in its mouth. */
  override onLoad(): void {
    this.hippoNode.on('touch-start', () => this.hiccup());
    for (const [i, bottle] of this.bottleNode.entries())
      bottle.on('touch-start', () => i === this.burped && this.hiccup());
  }

  private hiccup(): void {
    if (!this.open) return;
    this.node.run(this.say(this.hippoNode, this.burped < this.bottleNode.length ? '嗝！' : '真没了！'));
    this.burp();
  }

  /** The next bottle flies out, if there is one. */
  private burp(): void {
    const bottle = this.bottleNode[this.burped];
    if (!bottle) return;
    this.play('kwibo_vut_pop');
    const place = vec(LANDING.x + LANDING.next * this.burped++, LANDING.y);
    const next = this.bottleNode[this.burped];
    bottle.active = true;
    bottle.run(
      together(moveTo(0.4, place, ease.out), rotateTo(0.4, 360)),
      call(() => {
        if (next) next.active = true;
      }),
    );
  }

  /** What is still inside comes out all the same. */
  protected override ending(): void {
    while (this.burped < this.bottleNode.length) this.burp();
    super.ending();
  }
}
