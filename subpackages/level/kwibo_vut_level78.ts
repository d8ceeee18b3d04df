/**
 * 小猫+小鱼=小鱼 is right once the cat is out. All of it moves together, so push it left, until the cat has left the screen
 * and both fish are still there.
 */
import { moveTo, node, rotateTo, vec, view, wait } from '../../engine/index.ts';
import { Level, lateTips } from './frame/Level.ts';
import { isTap, onLift } from './kit/gestures.ts';
import { kwibo_vut_TouchDragger } from './kit/kwibo_vut_TouchDragger.ts';
import { hops, on } from './kit/motions.ts';

/** How far from the left edge of the screen the middle of the sum may be, in units. */
const BAND = 105;
/** How far beyond the edge it can be: the last fish stays. */
const BEYOND = 200;
/** Way after which the cat has something to say. */
const NOTICED = 40;

export class kwibo_vut_level78 extends Level {
  override tips = lateTips;
  foemualNode = node();
  catNode = node();
  fish2Node = node();
  /** It would take the cat, but the sum comes along. */
  boatNode = node();

  override onLoad(): void {
    const { foemualNode: sum } = this;
    const dragger = sum.get(kwibo_vut_TouchDragger)!;
    const fromEdge = () => sum.x + view.width / 2;
    const keepLast = () => {
      sum.x -= Math.min(0, fromEdge() + BEYOND);
    };
    let start = 0;
    let spoken = false;
    sum.on('touch-start', () => {
      start = sum.x;
      spoken = false;
    });
    sum.on('touch-move', () => {
      keepLast();
      const way = sum.x - start;
      if (spoken || this.solved || Math.abs(way) < NOTICED) return;
      spoken = true;
      this.protest(way < 0);
    });
    onLift(sum, touch => {
      keepLast();
      if (this.solved) return;
      const cat = this.catNode.worldBox();
      if (isTap(touch)) {
        if (cat.contains(touch.location)) this.node.run(this.say(this.catNode, '戳不走！'));
      } else if (cat.overlaps(this.boatNode.worldBox()))
        this.node.run(this.say(this.catNode, '全跟来了，超载！'), on(this.boatNode, hops(2, -20, 0.15)));
      if (fromEdge() < 0) this.node.run(this.say(this.fish2Node, '就剩我了？'));
    });
    this.goal(
      () => !dragger.getMoveState() && fromEdge() >= 0 && fromEdge() < BAND,
      () => {
        dragger.stopMove();
        sum.run(moveTo(0.3, vec(-view.width / 2, sum.y)));
      },
    );
  }

  /** The cat sets itself against being pushed out; the other way leads to the fish, it thinks. */
  private protest(out: boolean): void {
    const { catNode: cat } = this;
    if (cat.worldBox().right < 0) return;
    this.node.run(this.say(cat, out ? '不走！' : '开饭？'));
    cat.run(rotateTo(0.15, out ? 16 : -8), wait(0.8), rotateTo(0.15, 0));
  }
}
