/**
 * A shark comes, and the coral has no room left. Drag the fish onto one another, until all are in dad's mouth. It is their
 * teacher.
 */
import { hide, moveTo, node, nodes, scaleTo, together, vec } from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';
import { isNear } from './kit/places.ts';
import { fencedArea } from './kit/ways.ts';

/** How much a fish grows with each that it takes in, and the seconds for that. */
const MORE = 0.1;
const GULP = 0.2;
/** The middle of a fish, as a share of its size to each side: so far another one has to come. */
const CORE = 0.125;
/** A fish between the coral and dad's mouth is in the coral when it is so near to the middle of that. */
const IN_CORAL = 150;

const sea = fencedArea(-400, 350);

export class kwibo_vut_level388 extends TouchSetup {
  override crossOn = 'thing' as const;
  override right = 0;
  /** The fish, from the smallest to dad. */
  bagArray = nodes(4);
  shark = node();
  /** Looks like the place to hide, and is full. */
  coral = node();
  /** Those who still swim outside. */
  private outside: number[] = [];

  override onLoad(): void {
    super.onLoad();
    this.outside = [...this.bagArray.keys()];
    for (const i of this.outside)
      this.setUpTouch(this.bagArray[i], i, {
        way: (to, from) => (this.outside.includes(i) ? sea(to, from) : from),
        moved: () => this.meet(i),
        lifted: tapped => {
          this.bagArray[i].siblingIndex = this.homes.get(this.bagArray[i])!.order;
          if (tapped) this.onBtn({ target: this.bagArray[i] }, i);
          else this.letGo(i);
        },
      });
  }

  /** The smaller of two slips into the other's mouth. */
  private meet(moved: number): void {
    if (this.solved || !this.outside.includes(moved)) return;
    const { bagArray: fish, outside } = this;
    const place = fish[moved].sizeBox();
    const other = outside.find(i => i !== moved && fish[i].sizeBox(CORE).overlaps(place));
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

  private letGo(moved: number): void {
    const { bagArray: fish, outside, coral } = this;
    if (this.solved || !outside.includes(moved)) return;
    const place = fish[moved].sizeBox();
    const missed = outside.find(i => i > moved && fish[i].sizeBox().overlaps(place));
    const isInCoral = coral.sizeBox().overlaps(place) && (!missed || isNear(fish[moved], coral, IN_CORAL));
    if (isInCoral) this.react({ target: moved === fish.length - 1 ? fish[moved] : coral });
    else if (missed) this.node.run(this.say(fish[missed], '嘴在这头！'));
  }

  /** The tick stands beside dad, on the side that has room for it. */
  protected override succeed(dad = this.node): void {
    this.rightAt = vec(dad.x > 120 ? -120 : 120, -140);
    this.showRightOn(dad);
  }

  /** She calls where dad leaves room for her. */
  protected override ending(): void {
    if (this.bagArray[3].y > 0) this.shark.y = -260;
    super.ending();
  }
}
