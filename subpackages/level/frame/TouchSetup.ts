/**
 * Things to drag, rub, press and tap, and one judge for all of them: `onBtn` hears an answer code from every button and
 * every piece. The `right` code solves the level as soon as its condition is met; anything else gets a cross, and the
 * player can go on at once.
 */
import { moveTo, type Node, nodes, type TouchEvent, type Vec, vec } from '../../../engine/index.ts';
import { kwibo_vut_Common } from '../../../script/kwibo_vut_Common.ts';
import { growsPressed, onLift } from '../kit/gestures.ts';
import type { Answer } from '../kit/marks.ts';
import { askForVideo, markVideoItem, offersVideo } from '../kit/video.ts';
import { fencedArea, playArea, type Way } from '../kit/ways.ts';
import { Crosses } from './Crosses.ts';

/** How a piece answers to a finger. */
export interface Grip {
  /** Where the finger can take it; left out, it stays where it lies. */
  way?: Way;
  /** Way that a finger must have gone before the piece follows it, in units. */
  slack?: number;
  /** Hears every move beyond that. */
  moved?: (event: TouchEvent) => void;
  /** What lifting the finger does; left out, a tap hands in the piece's code. */
  lifted?: (tapped: boolean, event: TouchEvent) => void;
  /** Seconds after which a dragged piece is back in its place; left out, it lies where it was dropped. */
  back?: number;
}

export class TouchSetup extends Crosses {
  override hold = 1;
  override right = 2;
  /** What the level asks for is done; until then even the right code is wrong. A plain choice begins with true. */
  finished = false;
  /** The right mark stands on the screen, or on the thing that was the answer; and where, seen from the middle of it. */
  rightOn: 'screen' | 'thing' = 'screen';
  rightAt = vec(25, -150);
  /** A finger that has gone less than this has tapped, in units. */
  tap = 1;
  /** A piece in the hand lies over all others. */
  raises = true;
  /** The phone hums when the level is solved. */
  vibrates = false;
  /** Where the pieces belong, and how many of their neighbours lie beneath them there. */
  protected readonly homes = new Map<Node, { at: Vec; order: number }>();

  override onLoad(): void {
    this.shortcut(() => this.solveByItself());
  }

  protected solveByItself(): void {
    this.win();
  }

  /** A finger holds a piece. */
  protected get moving(): boolean {
    return this.held.size > 0;
  }

  /** The pieces follow their fingers no longer. */
  protected dropAll(): void {
    this.held.clear();
  }

  /** The one judge. Buttons of the template call it with their code, pieces through `setUpTouch`. */
  onBtn(answer: Answer, code: string | number): void {
    if (this.solved) return;
    if (+code === this.right && this.finished) {
      this.solved = true;
      this.succeed(answer.target);
    } else this.refuse(answer);
  }

  /** All is done: the level is solved, wherever the finger is by now. */
  protected win(target?: Node): void {
    this.finished = true;
    this.dropAll();
    this.onBtn({ target }, this.right);
  }

  /** What follows the right answer; it ends with the right mark. */
  protected succeed(target?: Node): void {
    this.showRightOn(this.rightOn === 'thing' ? target : undefined);
  }

  protected showRightOn(thing?: Node): void {
    this.rightNode.position = thing ? this.node.placeOf(thing).plus(this.rightAt) : this.rightAt;
    if (this.vibrates) kwibo_vut_Common.addVibrate();
    this.showRight();
  }

  /** The piece answers to fingers from now on; `code` is what it hands in. */
  protected setUpTouch(piece: Node, code = this.right, grip: Grip = {}): void {
    const { way, slack = 1, moved, back } = grip;
    const lifted = grip.lifted ?? (tapped => tapped && this.onBtn({ target: piece }, code));
    const { siblingIndex } = piece;
    /** The fingers on the piece, and how far each has gone. Who carries it has it alone; all else hears every finger. */
    const fingers = new Map<number, number>();
    const hasTapped = (finger: number) => (fingers.get(finger) ?? 0) < this.tap;
    // A whole scene stays where it is.
    piece.yields = !!way || !grip.lifted;
    this.homes.set(piece, { at: piece.position, order: siblingIndex });
    piece.on('touch-start', event => {
      fingers.set(event.id, 0);
      if (this.solved || this.isHeldByAnother(piece, event)) return;
      this.held.set(piece, event.id);
      piece.headingFor = undefined;
      this.endWays(piece);
      if (way && this.raises) piece.toFront();
    });
    piece.on('touch-move', event => {
      const holder = this.held.get(piece);
      if (holder === undefined || !fingers.has(event.id)) return;
      const gone = fingers.get(event.id)! + event.delta.length;
      fingers.set(event.id, gone);
      if (gone <= slack || (way && holder !== event.id)) return;
      if (way) piece.position = way(piece.position.plus(event.delta), piece.position);
      moved?.(event);
    });
    const lift = (event: TouchEvent) => {
      const holder = this.held.get(piece) ?? event.id;
      const tapped = hasTapped(event.id);
      // A finger can knock on a piece on which another one only rests.
      const counts = !way || holder === event.id || (tapped && hasTapped(holder));
      if (!fingers.delete(event.id) || !counts) return;
      // Put down by one finger, it is no longer in any other.
      if (way && !tapped) fingers.clear();
      if (holder === event.id) {
        const next = event.touches.find(({ id }) => fingers.has(id));
        if (next) this.held.set(piece, next.id);
        else this.held.delete(piece);
      }
      if (way && tapped) piece.siblingIndex = siblingIndex;
      else if (back !== undefined) this.sendHome(piece, back);
      lifted(tapped, event);
    };
    onLift(piece, lift);
  }

  /** A thing that tempts and is no answer: wherever it is let go, it shows its acts and glides home. */
  protected tempt(bait: Node, way = playArea()): void {
    const lifted = () => {
      this.react({ target: bait });
      this.goHome(bait, 0.2);
    };
    this.setUpTouch(bait, 1, { way, lifted });
  }

  /** The piece jumps back to its place after a while, unless the level is finished by then. */
  protected sendHome(piece: Node, seconds: number): void {
    const jump = () => {
      if (!this.finished && !this.held.has(piece)) this.goHome(piece);
    };
    if (seconds) this.scheduleOnce(jump, seconds);
    else jump();
  }

  protected goHome(piece: Node, seconds = 0): void {
    const { at, order } = this.homes.get(piece)!;
    piece.siblingIndex = order;
    piece.headingFor = undefined;
    this.endWays(piece);
    this.stage.land(piece);
    if (seconds) piece.run(moveTo(seconds, at));
    else piece.position = at;
  }
}

/**
 * Pieces that are dropped on one another. `bagArray` lists them all: first those that can be moved, last those that
 * something can be dropped on. The piece with the `right` place in the list solves the level when it is dropped on the very
 * last one. Each hands in its own place, after a tap or a drop that hits something, and then goes back to where it was;
 * a drop beside everything is no answer, and only its acts are shown.
 */
export class DropSetup extends TouchSetup {
  bagArray = nodes();
  override right = 0;
  override tap = 5;
  /** How many pieces can be moved, from the first on; below 0 it is all but so many. */
  movable = -1;
  /** On how many pieces something can be dropped, from the last back. */
  targets = 1;
  /** The right piece is never wrong, neither when it is tapped nor on another one. */
  sparesRight = false;
  /** How far from its middle a target counts, as a share of its size; 0.5 is all of it. */
  core = 0.25;
  area = fencedArea();
  /** Every release clicks, whatever follows; otherwise only one that is no answer does. */
  clicks = false;
  /** The piece that offers the answer for a video. */
  videoItem = -1;

  override onLoad(): void {
    super.onLoad();
    const movable = this.bagArray.slice(0, this.movable);
    this.bagArray.forEach((piece, index) => {
      for (const thing of this.grown(piece)) growsPressed(piece, thing, () => !this.solved);
      this.setUpTouch(piece, index, {
        way: movable.includes(piece) ? this.area : undefined,
        lifted: tapped => this.solved || this.drop(piece, index, tapped),
      });
    });
    if (this.videoItem >= 0) markVideoItem(this.bagArray[this.videoItem]);
  }

  /** Whom a touch on a piece means, and so its cross: perhaps not the piece, but who wears it. */
  protected meant(piece: Node): Node {
    return piece;
  }

  /** What grows while a finger is on a piece. */
  protected grown(piece: Node): Node[] {
    return [this.meant(piece)];
  }

  override onBtn({ target, location }: Answer, code: string | number): void {
    const answer = { target: target && this.meant(target), location };
    if (this.sparesRight && +code === this.right && !this.finished) this.react(answer);
    else super.onBtn(answer, code);
  }

  /** What a drop does, given the pieces that were hit. Sets `finished` when it was the right one; says if it counts. */
  protected dropped(index: number, hits: number[]): boolean {
    this.finished ||= index === this.right && hits.includes(this.bagArray.length - 1);
    return hits.length > 0;
  }

  private drop(piece: Node, index: number, tapped: boolean): void {
    const forVideo = index === this.videoItem && offersVideo();
    const hits = this.hits(piece);
    if (forVideo || this.clicks) this.play(this.btnAudio);
    if (forVideo) askForVideo();
    else if (this.dropped(index, hits) || tapped || this.finished) {
      this.onBtn({ target: piece }, index);
      this.sendHome(piece, 0.5);
      return;
    } else if (!hits.length && piece.active) this.react({ target: piece });
    if (forVideo || !this.clicks) this.play(this.btnAudio);
    this.goHome(piece, 0.2);
  }

  private hits(piece: Node): number[] {
    const { bagArray, targets, core } = this;
    return bagArray.flatMap((other, i) =>
      i >= bagArray.length - targets && other !== piece && other.active && piece.sizeBox().overlaps(other.sizeBox(core))
        ? [i]
        : [],
    );
  }
}
