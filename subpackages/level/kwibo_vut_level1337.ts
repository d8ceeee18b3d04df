/**
 * A fish is missing at the New Year's dinner, and the cat is so round. It wasn't the cat: wet prints lead next door. Pull the
 * dining room aside and invite the fish.
 */
import { call, moveTo, node, together, vec, wait } from '../../engine/index.ts';
import { FestivalDialogue } from './frame/Dialogue.ts';
import { onLift } from './kit/gestures.ts';
import { hops, on, reveal, swap } from './kit/motions.ts';
import { pannable } from './kit/pan.ts';

/** Places of the dining room, as its x: out of sight, far enough to see the bathtub, and where the tub looks in. */
const GONE = -750;
const SEEN = -250;
const GLIMPSE = -110;
/** A finger that goes so far has pulled at the room, in units. */
const PULL = 40;

export class kwibo_vut_level1337 extends FestivalDialogue {
  brotherSmile = 'kwibo_vut_pop';
  /** The dining room, with the invitation and where that goes. */
  m2 = node();
  m1 = node();
  m6 = node();
  /** The bathtub; its second part is the fish. */
  m4 = node();
  /** The chair, empty and taken. */
  m5 = node();
  m3 = node();
  /** What the family says, the fish, and the duck. */
  dialogueNode = node();
  dialogueNode2 = node();
  dialogueNode3 = node();
  prints = node();

  override onLoad(): void {
    super.onLoad();
    const { m1: invitation, m2: room, m4: tub } = this;
    pannable(room, room, {
      left: GONE,
      oneWay: true,
      while: () => this.open,
      lifted: () => {
        if (room.x <= SEEN) this.invite();
        else if (room.x <= GLIMPSE) this.react({ target: tub });
      },
    });
    // The wrong way: the prints say where the wall is, and the invitation where it is to go.
    onLift(room, ({ startLocation, location }) => {
      const { x, y } = location.minus(startLocation);
      if (x < -PULL) return;
      if (invitation.worldBox().contains(startLocation)) {
        if (Math.max(x, Math.abs(y)) > PULL) this.react({ target: this.m6 });
      } else if (x > PULL) this.react({ target: this.prints });
    });
  }

  /** Whoever is asked for the fish has a word to say. */
  private invite(): void {
    const { m1: invitation, m2: room, m3: taken, m4: tub, m5: empty, m6, dialogueNode } = this;
    const fish = tub.children[1];
    const slide = (x: number) => on(room, moveTo(0.3, vec(x, room.y)));
    this.solve(
      together(on(invitation, moveTo(0.3, m6.position)), slide(GONE)),
      swap(invitation, fish),
      wait(0.3),
      call(() => fish.run(hops(3, 20, 0.1))),
      call(this.click),
      wait(0.2),
      call(this.click),
      wait(0.2),
      this.popUp(this.dialogueNode2),
      wait(0.2),
      reveal(this.dialogueNode3),
      wait(0.6),
      swap([empty, dialogueNode], taken),
      wait(0.8),
      slide(0),
      wait(0.2),
      this.sound(this.brotherSmile),
      wait(0.5),
    );
  }
}
