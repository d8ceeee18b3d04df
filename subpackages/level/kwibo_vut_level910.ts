/**
 * The phone of a fierce general shows a girl, and does not know him. On the shelf, make-up remover goes onto a cotton pad,
 * and the wet pad takes the general off her face.
 */
import { call, fadeIn, fadeOut, hide, node, show, type TouchEvent, vec, wait } from '../../engine/index.ts';
import { act, drop } from './frame/StateMachine.ts';
import { conceal, pulses, swap } from './kit/motions.ts';
import { meet } from './kit/places.ts';
import { shade } from './kit/rub.ts';
import { Strip } from './kit/strip.ts';
import { anywhere, type Way } from './kit/ways.ts';

/** A finger rubs once it is so far from where it came down, in units. */
const REACH = 80;
/** Opacity that one move takes off the paint, of 255. */
const STEP = 3;
/** Moves over her photo after which it jumps, how often it does, and when it also says a word. */
const PHOTO = { moves: 50, jumps: 3, speaks: 2 };

export class kwibo_vut_level910 extends Strip {
  override way = anywhere;
  cleanserNode = node();
  /** Dry and wet. */
  cottonPadNode1 = node();
  cottonPadNode2 = node();
  /** The paint on her face, and her photo on the phone. */
  girlNode1 = node();
  girlNode2 = node();
  wordNode = node();
  private moves = 0;
  private jumps = 0;

  protected override steps() {
    const { cleanserNode, cottonPadNode1, cottonPadNode2, girlNode1 } = this;
    return [
      drop(cleanserNode, cottonPadNode1, call(this.click), swap([cleanserNode, cottonPadNode1], cottonPadNode2)),
      act(conceal(girlNode1, cottonPadNode2)),
    ];
  }

  override onLoad(): void {
    super.onLoad();
    const { cottonPadNode2: pad, homes } = this;
    const { left, bottom, right, top } = pad.parent!.ownBox;
    // The wet pad stays where it is put down; outside the picture nobody would find it again.
    const way: Way = ({ x, y }) => vec(Math.min(right, Math.max(left, x)), Math.min(top, Math.max(bottom, y)));
    const putDown = () => {
      homes.set(pad, pad.position);
      this.react({ target: pad });
    };
    this.draggable(pad, putDown, { way, moved: event => this.rub(event) });
  }

  private rub(event: TouchEvent): void {
    const { cottonPadNode2: pad, girlNode1, girlNode2 } = this;
    if (meet(pad, girlNode1)) {
      if (shade(event, girlNode1, -STEP, REACH)) this.take(1);
      return;
    }
    const isRubbed = meet(pad, girlNode2) && event.location.distance(event.startLocation) > REACH;
    if (isRubbed && this.jumps < PHOTO.jumps && ++this.moves === PHOTO.moves) this.jump();
  }

  private jump(): void {
    this.jumps++;
    this.click();
    this.girlNode2.run(
      pulses(1, 0.1),
      call(() => {
        this.moves = 0;
        if (this.jumps === PHOTO.speaks) this.wordNode.run(show(), fadeIn(0.2), wait(1), fadeOut(0.2), hide());
      }),
    );
  }
}
