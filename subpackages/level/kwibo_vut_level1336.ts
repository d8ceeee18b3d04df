/** Take off his jacket? Mother forbids it. She has said nothing about the zip: pull its snowflake down. */
import { call, type Node, node, wait } from '../../engine/index.ts';
import { FestivalDialogue } from './frame/Dialogue.ts';
import { onLift } from './kit/gestures.ts';
import { conceal, hops, reveal, swap } from './kit/motions.ts';

/** How far the zip opens, and how far it must, in units. */
const WAY = 100;
const ENOUGH = 90;
/** A finger that goes less than this down has not pulled at it. */
const TAP = 10;
/** Seconds between two clicks of the zip. */
const RATTLE = 0.2;

export class kwibo_vut_level1336 extends FestivalDialogue {
  brotherSmile = 'kwibo_vut_pop';
  /** He, hot and cool; who pulls at the jacket itself hears from him. */
  m1 = node();
  son = node();
  m8 = node();
  /** The tab of the zip, and what a finger can take of it. */
  m2 = node();
  /** What the zip keeps shut. */
  m5 = node();
  /** His sweat, and the heat that leaves him. */
  m6 = node();
  m7 = node();
  dialogueNode = node();
  /** Mother has one more for every wrong idea. */
  scarves = node();
  private rattles = false;

  override onLoad(): void {
    super.onLoad();
    const { m2, m5: shut, son } = this;
    const { height } = shut;
    m2.on('touch-move', ({ delta: { y } }) => {
      if (!this.open || y >= 0) return;
      const way = Math.min(-y, shut.height - height + WAY);
      shut.height -= way;
      m2.y -= way;
      this.rattle();
      if (shut.height <= height - ENOUGH) this.coolDown();
    });
    onLift(m2, ({ startLocation, location }) => {
      const { x, y } = startLocation.minus(location);
      if (Math.max(Math.abs(x), TAP) > y) this.react({ target: son });
    });
  }

  private rattle(): void {
    if (this.rattles) return;
    this.rattles = true;
    this.click();
    this.scheduleOnce(() => {
      this.rattles = false;
    }, RATTLE);
  }

  private coolDown(): void {
    const { m1, m2, m6, m7, m8, dialogueNode } = this;
    this.solve(
      conceal(dialogueNode, m6),
      reveal(m7, m2.children[0].children[1]),
      wait(0.5),
      this.popUp(dialogueNode, '凉快多了!'),
      swap(m1, m8),
      call(() => m8.run(hops(3, 15, 0.1))),
      this.sound(this.brotherSmile),
      wait(1.5),
    );
  }

  protected override refused(thing?: Node): void {
    super.refused(thing);
    const next = this.scarves.children.find(scarf => !scarf.active);
    if (next) next.active = true;
  }
}
