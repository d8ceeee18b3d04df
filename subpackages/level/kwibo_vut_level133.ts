/**
 * A suitor has borrowed all nines from the house plates up to 100. Each "+" takes one out of his sack, and they lie down
 * in a heart; it is twenty.
 */
import { hide, instantiate, moveTo, node, pic, show, vec } from '../../engine/index.ts';
import { TrapCounter } from './kit/counter.ts';

/** The sack, seen from the middle of the heart. */
const SACK: [number, number] = [232, -61];
/** More nines than these do not come out of the sack. */
const MOST = 40;
/** So many make the heart as large as it gets. */
const WHOLE = 20;
/** The heart's outline, from its notch once round. */
const OUTLINE = Array.from({ length: 201 }, (_, i) => {
  const t = (i / 100) * Math.PI;
  const y = 13 * Math.cos(t) - 5 * Math.cos(2 * t) - 2 * Math.cos(3 * t) - Math.cos(4 * t);
  return vec(133 * Math.sin(t) ** 3, 6.5 * y);
});
/** The way along it to each of its points. */
const WAYS = OUTLINE.map((_, i) =>
  OUTLINE.slice(1, i + 1).reduce((way, point, before) => way + point.distance(OUTLINE[before]), 0),
);

export class kwibo_vut_level133 extends TrapCounter {
  override number = '20';
  heartNode = node();

  override onLoad(): void {
    const nine = { pic: pic('digit-9'), color: '#f0455a', size: [36, 50] as [number, number], hidden: true };
    for (let i = 0; i < MOST; i++) this.heartNode.add(instantiate({ ...nine, at: SACK }));
  }

  protected override press(next: (now: number) => number): void {
    super.press(next);
    this.lay(Math.min(MOST, Number(this.countLabel.text)));
  }

  /** So many nines lie at equal distances; all others are in the sack. */
  private lay(count: number): void {
    const size = Math.min(1, count / WHOLE);
    this.heartNode.children.forEach((nine, i) => {
      const way = (i / count) * WAYS.at(-1)!;
      nine.stopAll();
      if (i < count) nine.run(show(), moveTo(0.2, OUTLINE[WAYS.findIndex(w => w >= way)].times(size)));
      else if (nine.active) nine.run(moveTo(0.2, vec(...SACK)), hide());
    });
  }
}
