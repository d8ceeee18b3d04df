/**
 * Three big fish against two small ones, and a cat as judge. Whatever is taken off, it eats: only empty pans are fair.
 */
import { call, fadeOut, label, moveTo, node, parts, rotateTo, scaleTo, together, wait } from '../../engine/index.ts';
import { kwibo_vut_Common } from '../../script/kwibo_vut_Common.ts';
import { Level } from './frame/Level.ts';
import { isTap, onLift } from './kit/gestures.ts';
import { homing } from './kit/homing.ts';
import { kwibo_vut_TouchDragger } from './kit/kwibo_vut_TouchDragger.ts';
import { meet, touch } from './kit/places.ts';

/** Turn of the beam by how many more fish lie on the left. It is drawn askew, so that it is level when all are gone. */
const TURNS: Record<number, number> = { 3: -10, 2: -5, 1: 0, 0: 5, [-1]: 15, [-2]: 20 };
const LEVEL = 11;
/** Seconds that beam and pans take to settle. */
const BEAM = 0.5;
const PANS = 0.7;
/** How much rounder the cat is after each fish. */
const MEAL = 0.14;

export class kwibo_vut_level229 extends Level {
  /** The fish: two on the right, three on the left. */
  btnNode = parts(kwibo_vut_TouchDragger, 5);
  scaleNode = node();
  /** The pans; the first thing in each is what a fish must leave. */
  scaleLeft = node();
  scaleRight = node();
  mouthNode = node();
  headNode = node();
  bellyNode = node();
  cardLabel = label();

  override onLoad(): void {
    const looks = this.btnNode.map(fish =>
      homing(fish, 0.1, () => {
        const isOff = !meet(fish.node, fish.node.parent!.children[0]);
        if (isOff) this.feed(fish);
        return isOff;
      }),
    );
    for (const { node: fish } of this.btnNode)
      onLift(fish, touch => {
        if (isTap(touch)) this.react({ target: fish });
      });
    this.poll(0.2, () => {
      for (const look of looks) look();
    });
  }

  private feed(fish: kwibo_vut_TouchDragger): void {
    const { node: meal } = fish;
    const other = meal.parent === this.scaleLeft ? this.scaleRight : this.scaleLeft;
    // Whoever carries a fish across pays for the judge.
    if (touch(meal, other)) this.node.run(this.say(this.headNode, '手续费！'));
    fish.stopMove();
    this.play(this.btnAudio);
    this.cardLabel.text = '开饭！';
    meal.run(
      together(moveTo(0.3, meal.parent!.placeOf(this.mouthNode)), scaleTo(0.3, 0.4), fadeOut(0.3)),
      call(() => this.refused()),
      wait(0.3),
      call(() => {
        meal.destroy();
        this.weigh();
        if (this.left === 2) this.node.run(this.say(this.headNode, '还剩两条……'));
      }),
    );
  }

  /** How many fish nobody has taken off yet. */
  private get left(): number {
    return this.btnNode.filter(fish => fish.canMove).length;
  }

  private weigh(): void {
    const { scaleNode: beam, scaleLeft, scaleRight } = this;
    const [left, right] = [scaleLeft, scaleRight].map(pan => pan.children.length - 1);
    const isEmpty = !left && !right;
    const turn = isEmpty ? LEVEL : TURNS[left - right];
    this.bellyNode.run(scaleTo(0.3, 1 + MEAL * (this.btnNode.length - left - right)));
    for (const pan of [scaleLeft, scaleRight]) pan.run(rotateTo(PANS, -turn));
    if (!isEmpty) beam.run(rotateTo(BEAM, turn));
    else
      beam.run(
        rotateTo(PANS, turn),
        call(() => this.settle()),
      );
  }

  private settle(): void {
    kwibo_vut_Common.addVibrate();
    this.showRight();
  }
}
