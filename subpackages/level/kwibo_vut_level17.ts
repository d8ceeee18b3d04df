/** Hungry, and nothing ready to eat; the hen won't hear of it either. Hold the pan under her tail: she lays an egg. */
import { call, ease, hide, moveBy, moveTo, node, nodes, vec, wait } from '../../engine/index.ts';
import { FlagLock } from './frame/FlagLock.ts';
import { dragWithin, onLift } from './kit/gestures.ts';
import { wrongMarks } from './kit/marks.ts';
import { reveal } from './kit/motions.ts';
import { isAround } from './kit/places.ts';

/** Where the pan catches the egg, seen from the hen, and how near is near enough. */
const UNDER = vec(0, -108);
const NEAR = 20;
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
    const below = () => hen.position.plus(UNDER);
    dragWithin(pan, {
      top: 350,
      bottom: -410,
      while: () => !this.solved,
      tap: () => this.onBtn(undefined, 2),
    });
    // Let go anywhere beneath the hen, the pan stands right below her.
    onLift(pan, () => {
      if (!this.solved && isAround(pan, hen, -150, -230, 150, 60)) pan.run(moveTo(0.2, below(), ease.out));
    });
    this.poll(0.1, () => {
      const off = pan.position.minus(below());
      if (!this.solved && Math.abs(off.x) <= NEAR && Math.abs(off.y) <= NEAR) this.cook();
    });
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
