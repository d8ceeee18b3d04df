/** A shark comes, and there is nothing to hide behind. Drag the fish onto one another, until all are in dad's mouth. */
import { hide, moveTo, nodes, scaleTo, together, vec } from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';
import { fencedArea } from './kit/ways.ts';

/** How much a fish grows with each that it takes in, and the seconds for that. */
const MORE = 0.1;
const GULP = 0.2;
/** The middle of a fish, as a share of its size to each side: so far another one has to come. */
const CORE = 0.125;

const sea = fencedArea(-400, 350);

export class kwibo_vut_level388 extends TouchSetup {
  override crossOn = 'thing' as const;
  override right = 0;
  /** The fish, from the smallest to dad. */
  bagArray = nodes(4);
  /** Those who still swim outside. */
  private outside: number[] = [];

  override onLoad(): void {
    super.onLoad();
    this.outside = [...this.bagArray.keys()];
    for (const i of this.outside)
      this.setUpTouch(this.bagArray[i], i, {
        way: (to, from) => (this.outside.includes(i) ? sea(to, from) : from),
        moved: () => this.meet(i),
      });
  }

  /** The smaller of two slips into the other's mouth. */
  private meet(moved: number): void {
    if (!this.outside.includes(moved)) return;
    const { bagArray: fish, outside } = this;
    const other = outside.find(i => i !== moved && fish[i].sizeBox(CORE).overlaps(fish[moved].sizeBox()));
    if (other === undefined) return;
    const small = fish[Math.min(moved, other)];
    const large = fish[Math.max(moved, other)];
    this.outside = outside.filter(i => fish[i] !== small);
    const mouth = large.position.plus(vec(-0.4 * large.width));
    small.run(together(moveTo(GULP, mouth), scaleTo(GULP, 0.2)), hide());
    large.run(scaleTo(GULP, large.scale + MORE));
    this.play(this.btnAudio);
    if (this.outside.length === 1) this.win(large);
    else this.node.run(this.say(large, '挤！', 0.6));
  }

  /** The tick stands beside dad, on the side that has room for it. */
  protected override succeed(dad = this.node): void {
    this.rightAt = vec(dad.x > 120 ? -120 : 120, -140);
    this.showRightOn(dad);
  }
}
