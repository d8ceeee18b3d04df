/** A reindeer in a block of ice. Hot water would freeze as it falls; the warmth of a finger, rubbed to and fro, helps. */
import { bus, call, moveTo, type Node, node, rotateTo, wait } from '../../engine/index.ts';
import { Dialogue } from './frame/Dialogue.ts';
import { onLift } from './kit/gestures.ts';
import { conceal, hops, on } from './kit/motions.ts';
import { isWithin } from './kit/places.ts';

/** Way of a finger before it warms, in units, and the opacity of 255 that each move then takes off the ice. */
const RUB = { from: 10, step: 5 };
/** What the reindeer says as the ice gets so thin, by its opacity. */
const ORDERS = new Map([
  [240, '左点！'],
  [120, '上点！'],
]);
/** Seconds from one click of the rubbing to the next. */
const CLICKS = 0.4;

export class kwibo_vut_level1267 extends Dialogue {
  override crossOn = 'screen' as const;
  junp = 'kwibo_vut_pop';
  poshui = 'kwibo_vut_splash';
  /** The reindeer, in its ice. */
  m1 = node();
  /** The ice that hot water makes of it, and the steam that is gone then. */
  m2 = node();
  m3 = node();
  /** The kettle, where it stands, where it is tipped, and how. */
  m5 = node();
  touchNode = node();
  m6 = node();
  m7 = node();
  private clicked = -CLICKS;

  override onLoad(): void {
    super.onLoad();
    this.draggable(this.m5);
    const { m1: reindeer } = this;
    let gone = 0;
    reindeer.on('touch-move', event => {
      gone += event.delta.length;
      if (gone > RUB.from) this.rub();
    });
    onLift(reindeer, () => {
      gone = 0;
    });
  }

  private rub(): void {
    const { m1: reindeer } = this;
    const [ice] = reindeer.children;
    if (this.time - this.clicked >= CLICKS) {
      this.clicked = this.time;
      this.click();
    }
    ice.opacity -= RUB.step;
    const order = ORDERS.get(ice.opacity);
    if (order) this.node.run(this.say(reindeer, order));
    if (ice.opacity || this.solved) return;
    this.solve(conceal(this.m2), this.sound(this.junp), on(reindeer, hops(6, 10, 0.1)));
  }

  protected override dropped(piece: Node): void {
    const { m5: kettle, touchNode } = this;
    if (piece === kettle && !isWithin(kettle, touchNode)) this.pour();
    else this.miss(piece);
  }

  /** The water is ice before it lands. Whoever has freed the reindeer by then need not begin anew. */
  private pour(): void {
    const { m2: thick, m3: steam, m5: kettle, m6: tipped, m7: splash } = this;
    const unlessFree = (work: () => void) => call(() => this.solved || work());
    this.keep(kettle);
    this.node.run(
      on(kettle, moveTo(0.3, tipped.position), rotateTo(0.2, -50)),
      call(() => {
        kettle.active = false;
        tipped.scale = 1;
        splash.scaleX = 2;
        splash.scaleY = 1;
      }),
      wait(0.2),
      this.sound(this.poshui),
      conceal(steam, splash),
      unlessFree(() => {
        thick.active = true;
      }),
      wait(1),
      unlessFree(() => this.refuse({ target: thick })),
      wait(1),
      unlessFree(() => bus.emit('onRestartBtn')),
    );
  }
}
