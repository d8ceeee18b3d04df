/**
 * Hungry, and nothing ready to eat; the hen won't hear of it either. Her last egg broke on the stool below her: put the
 * pan there for the next one.
 */
import { call, ease, hide, moveBy, moveTo, type Node, node, nodes, vec, wait } from '../../engine/index.ts';
import { FlagLock } from './frame/FlagLock.ts';
import { dragWithin, onLift } from './kit/gestures.ts';
import { wrongMarks } from './kit/marks.ts';
import { reveal } from './kit/motions.ts';
import { isAround } from './kit/places.ts';

/** How far below the hen the pan catches the egg, and how near is near enough, in units. */
const UNDER = 108;
const NEAR = 20;
/** A finger that lets go puts nothing down more exactly than this. */
const FINGERTIP = 45;
/** Seconds in which the egg falls, and how deep, in units. */
const FALL = 0.2;
const DEEP = vec(0, -90);

export class kwibo_vut_level17 extends FlagLock {
  /** Hen, pan, and three things that nobody eats. */
  btnNode = nodes(5);
  /** The stove. */
  posNode = node();
  eggNode = node();
  friedNode = node();
  override wrongNode = wrongMarks<kwibo_vut_level17>(level => level.btnNode);

  override onLoad(): void {
    const [hen, pan] = this.btnNode;
    const isBelow = (near: number) => isAround(pan, hen, -near, -UNDER - near, near, -UNDER + near);
    dragWithin(pan, {
      top: 350,
      bottom: -410,
      while: () => !this.solved,
      tap: () => this.onBtn(undefined, 2),
    });
    onLift(pan, () => {
      if (!this.solved && isBelow(FINGERTIP)) this.cook();
      else this.react({ target: pan });
    });
    this.poll(0.1, () => {
      if (!this.solved && isBelow(NEAR)) this.cook();
    });
  }

  /** Whoever carries the hen to the pan hears that it goes the other way round. */
  override pulledAt(thing: Node): void {
    if (thing === this.btnNode[0]) this.refused(undefined, '= carried');
    else super.pulledAt(thing);
  }

  /** The egg drops into the pan, and the pan goes back to the fire. */
  private cook(): void {
    const { eggNode: egg, friedNode: fried } = this;
    const [, pan] = this.btnNode;
    this.solved = true;
    this.play('kwibo_vut_pop');
    egg.active = true;
    egg.run(moveBy(FALL, DEEP, ease.inRate(2)), hide());
    pan.run(wait(FALL), reveal(fried));
    pan.run(
      moveTo(0.5, this.posNode.position, ease.inRate(3)),
      call(() => this.showRight()),
    );
  }
}
