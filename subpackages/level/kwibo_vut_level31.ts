/**
 * A cat sleeps on a playing card; what looks out is a 6 on its head. Nine taps, and each disturbs the cat,
 * until it moves to the next best place: on the button.
 */
import { call, jumpTo, moveBy, type Node, node, pic, scaleTo, together, vec } from '../../engine/index.ts';
import { TapCounter } from './kit/counter.ts';
import { sways } from './kit/motions.ts';

/** Taps after which the cat opens its eyes, and after which it has had enough. */
const AWAKE = 4;
const CROSS = 8;
/** What the card seems to say; from here on the cat complains. */
const SEEMS = 6;

export class kwibo_vut_level31 extends TapCounter {
  override number = '9';
  catNode = node();
  btnNode = node();

  /** Everybody first tries to drag the cat off the card. It was there before. */
  override pulledAt(thing: Node): void {
    super.pulledAt(thing.name === 'btn' ? this.catNode : thing);
  }

  protected override press(next: (now: number) => number): void {
    if (!this.open) return;
    super.press(next);
    const taps = +this.countLabel.text;
    this.catNode.pic = taps < AWAKE ? pic('cat-lying') : taps < CROSS ? pic('cat-lying-awake') : pic('cat-lying-cross');
    if (taps === SEEMS) this.node.run(this.say(this.catNode, '6下了，还没完？', 1.4));
    if (taps && !this.catNode.isMoving) this.catNode.run(sways(1, 8, 0.05));
  }

  /** The card makes room for the cat's last word, and shows all nine hearts. */
  protected override solve(): void {
    this.btnNode.run(together(moveBy(0.4, vec(0, 62)), scaleTo(0.4, 0.82)));
    this.catNode.run(
      together(jumpTo(0.5, vec(205, -418), 120), scaleTo(0.5, 0.44)),
      call(cat => {
        cat.pic = pic('cat-lying-cross');
      }),
      this.say(this.catNode, '九条命都点没了！', 2),
    );
    super.solve();
  }
}
