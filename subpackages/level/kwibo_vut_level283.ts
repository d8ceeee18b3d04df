/** Ten cuts, each through the whole heap that the last one left: 1024 pumpkins, and all are hungry. Tap it to see how. */
import { call, hide, moveBy, type Node, node, nodes, place, repeat, vec, wait } from '../../engine/index.ts';
import { OpenCounter } from './kit/counter.ts';

export class kwibo_vut_level283 extends OpenCounter {
  override number = '1024';
  override hold = 1.5;
  pumpkinNode = node();
  lookNode = node();
  knifeNode = node();
  /** What the last cut leaves. */
  broodNode = node();
  cook = node();
  /** What the first three cuts leave. */
  pieces = nodes(3);
  private cuts = 0;

  /** The cook shows how he cuts, but not to the end. */
  onCut(): void {
    if (!this.open || this.pieces.some(heap => heap.active)) return;
    const heap = this.pieces[this.cuts];
    this.cuts = heap ? this.cuts + 1 : 0;
    if (!heap) {
      this.node.run(this.say(this.cook, '剩下的你算！'));
      return;
    }
    this.play('kwibo_vut_collide');
    this.show(heap);
    this.node.run(
      this.say(this.cook, `${this.cuts}刀${2 ** this.cuts}块！`),
      wait(1.2),
      call(() => this.solved || this.show()),
    );
  }

  /** One heap of pieces, or the whole pumpkin. */
  private show(heap?: Node): void {
    for (const other of this.pieces) other.active = other === heap;
    this.pumpkinNode.active = this.lookNode.active = !heap;
  }

  protected override ending(): void {
    this.show();
    this.knifeNode.run(
      place(this.pumpkinNode.position.plus(vec(40, 90))),
      repeat(10, moveBy(0.04, vec(0, -120)), moveBy(0.04, vec(0, 120))),
      call(() => {
        this.show(this.broodNode);
        this.broodNode.active = true;
        this.play('kwibo_vut_pop');
      }),
      hide(),
    );
    super.ending();
  }
}
