/**
 * 1 + 1 = 23: somebody has added a 3, and no further line makes it true. Chalk can be wiped off: rub the 3 away with long
 * strokes. A finger anywhere else on the board draws a line, which only makes it worse.
 */
import { call, fadeOut, type Node, node, nodes, Paint, type TouchEvent, vec, wait } from '../../engine/index.ts';
import { Level } from './frame/Level.ts';
import { onLift } from './kit/gestures.ts';
import { sways } from './kit/motions.ts';
import { rubAway } from './kit/rub.ts';

/** A finger that has gone so far is rubbing, in units. */
const STROKE = 80;
const CHALK = { width: 12, color: '#f4f7ee' };
/** Seconds for which a line stands. */
const STANDS = 1.4;

export class kwibo_vut_level106 extends Level {
  node3 = node();
  /** The other figures. The teacher has pressed hard: they only wobble. */
  chalk = nodes(4);
  equals = node();
  /** What a finger can draw on: all of the board but the 3. */
  slate = node();

  override onLoad(): void {
    const { node3: three } = this;
    let way = 0;
    let said = '';
    const says = (text: string) => {
      if (said === text) return;
      said = text;
      three.run(sways(3, 10, 0.05));
      this.node.run(this.say(three, text));
    };
    rubAway(three, { reach: STROKE, while: () => !this.solved, gone: () => this.showRight() });
    three.on('touch-start', () => {
      way = 0;
      said = '';
    });
    three.on('touch-move', ({ location, startLocation, delta }: TouchEvent) => {
      if (this.solved) return;
      way += delta.length;
      if (location.distance(startLocation) > STROKE) says('哈哈，痒！\n别停！');
      else if (way > 2 * STROKE && !said) says('擦长一点！');
    });
    onLift(three, () => {
      if (!way && !this.solved) says('戳不掉！');
    });
    this.letDraw();
  }

  /** Lines of chalk, each answered when it is finished. */
  private letDraw(): void {
    const { slate } = this;
    const paint = slate.addComponent(Paint);
    let last = vec();
    let way = 0;
    let struck: Node | undefined;
    slate.on('touch-start', ({ location }: TouchEvent) => {
      slate.stopAll();
      slate.opacity = 255;
      paint.clear();
      last = location;
      way = 0;
      struck = undefined;
    });
    slate.on('touch-move', ({ location }: TouchEvent) => {
      if (this.solved) return;
      paint.draw({ points: [last, location].map(place => slate.pointFromWorld(place)), ...CHALK });
      way += location.distance(last);
      last = location;
      struck ??= [this.equals, this.node3].find(one => one.worldBox().contains(location));
    });
    onLift(slate, ({ location, startLocation }: TouchEvent) => {
      const figure = this.chalk.find(one => one.worldBox().contains(startLocation));
      const rubs = way > STROKE && way > 2 * location.distance(startLocation);
      if (figure && (rubs || !way)) {
        figure.run(sways(2, 8, 0.05));
        if (rubs) this.node.run(this.say(figure, '老师写的，不许改！'));
      } else if (way) this.react({ target: struck ?? slate });
      slate.run(
        wait(STANDS),
        fadeOut(0.3),
        call(() => paint.clear()),
      );
    });
  }
}
