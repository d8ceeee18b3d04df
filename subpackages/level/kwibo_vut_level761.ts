/** The parents are out, and he wants to play. Write to and fro with the pencil until the note for them can be read. */
import { node } from '../../engine/index.ts';
import { act, StateMachine } from './frame/StateMachine.ts';
import { conceal } from './kit/motions.ts';
import { meet } from './kit/places.ts';
import { shade } from './kit/rub.ts';
import { playArea } from './kit/ways.ts';

/** How far from its start the finger must be before the pencil writes, in units, and what a move adds, of 255. */
const REACH = 80;
const STEP = 3;

export class kwibo_vut_level761 extends StateMachine {
  textNode = node();
  pencilNode = node();

  protected override steps() {
    return [act(conceal(this.pencilNode))];
  }

  override onLoad(): void {
    super.onLoad();
    const { textNode: note, pencilNode: pencil } = this;
    this.draggable(pencil, () => this.react({ target: pencil }), {
      way: playArea(),
      moved: event => meet(pencil, note) && shade(event, note, STEP, REACH) && this.take(0),
    });
  }
}
