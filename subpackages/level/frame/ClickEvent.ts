/**
 * Things to tap, drag and hold, where each level judges by itself. Every wrong answer puts up a cross of its own, and play
 * goes on at once; the right one is followed by a little story and the tick.
 */
import {
  type Action,
  call,
  hide,
  maybeNode,
  maybeNodes,
  moveTo,
  type Node,
  scaleTo,
  type TouchEvent,
  type Vec,
} from '../../../engine/index.ts';
import { onLift } from '../kit/gestures.ts';
import { clearButtons } from '../kit/homing.ts';
import type { Answer } from '../kit/marks.ts';
import { isNear, touch } from '../kit/places.ts';
import { popUp } from '../kit/speech.ts';
import { askForVideo, markVideoItem, offersVideo } from '../kit/video.ts';
import { anywhere, type Way } from '../kit/ways.ts';
import { Crosses } from './Crosses.ts';

export interface Drag {
  /** Where the finger can take the piece; left out, where it can take all others. */
  way?: Way;
  /** The piece has been picked up. */
  taken?: (event: TouchEvent) => void;
  moved?: (event: TouchEvent) => void;
  /** It stays beneath what lies on it, also in the hand. */
  staysBeneath?: boolean;
}

/** Judges where a piece is let go. */
export type Judge = (tapped: boolean, event: TouchEvent) => void;

export class ClickEvent extends Crosses {
  override hold = 1.5;
  override crossOn: Crosses['crossOn'] = 'thing';
  /** A finger that moves a piece less than this has tapped it, in units. */
  tap = 5;
  /** A piece that was only tapped gets a cross before it is judged. */
  crossesTaps = false;
  /** Things that are wrong to tap get their cross also while the player has to wait for something. */
  crossesBusy = false;
  /** A finger that leaves beside its piece, as where the piece can go no further, has let it go all the same. */
  judgesCancel = true;
  /** How near a piece must be dropped to where it belongs, middle to middle; with 0 the two must touch. */
  reach = 0;
  /** Seconds in which a misplaced piece is back in its place, and after which it gets its cross. */
  back = 0;
  crossAfter = 0.1;
  /** One piece at a time: a second finger picks up nothing. */
  oneHand = false;
  /** A finger that could not pick its piece up has tapped it all the same when it leaves. */
  judgesStrays = true;
  /** Pieces that are wrong wherever they are put. */
  decoys = maybeNodes();
  /** Where the finger can take the pieces, unless one has a way of its own. */
  way: Way = anywhere;
  /** Offers the answer for a film, where there is one; otherwise it is as wrong as the things around it. */
  videoItem = maybeNode();
  /** Something happens that the player has to wait for. */
  protected busy = false;
  /** Where the pieces belong. */
  protected readonly homes = new Map<Node, Vec>();

  override onLoad(): void {
    if (this.videoItem) markVideoItem(this.videoItem);
    for (const decoy of this.decoys) this.draggable(decoy);
  }

  /** The player can act: neither solved nor busy. */
  protected get open(): boolean {
    return !this.solved && !this.busy;
  }

  protected override get helps(): boolean {
    return this.open;
  }

  /** A tap on something wrong gets its cross. */
  protected get crosses(): boolean {
    return this.open || (this.crossesBusy && !this.solved);
  }

  /** Templates bind it to things that are wrong to tap. */
  onWrong(answer: Answer): void {
    if (!this.crosses) return;
    if (answer.target === this.videoItem && offersVideo()) this.offerVideo();
    else this.refuse(answer);
  }

  /** Templates bind it to the answer, where a tap is enough. */
  onRight(): void {
    if (this.open) this.solve();
  }

  /** The answer is accepted. Its story runs on the level's node; then comes the tick. */
  protected solve(...story: Action[]): void {
    if (this.solved) return;
    this.solved = true;
    this.node.run(
      ...story,
      call(() => this.showRight()),
    );
  }

  /** A click, also as a step of a story: `call(this.click)`. */
  protected readonly click = (): void => this.play(this.btnAudio);

  /** Any other clip as a step of a story. */
  protected sound(clip: string): Action {
    return call(() => this.play(clip));
  }

  protected offerVideo(): void {
    askForVideo();
    this.click();
  }

  /** The piece follows the finger from now on; `dropped` judges where it is let go. */
  protected draggable(
    piece: Node,
    dropped: Judge = () => this.miss(piece),
    { way = this.way, taken, moved, staysBeneath }: Drag = {},
  ): void {
    let gone = 0;
    piece.yields = true;
    this.homes.set(piece, piece.position);
    piece.on('touch-start', event => {
      event.stop();
      const others = this.oneHand ? [...this.held.keys()] : [piece];
      if (!this.open || others.some(other => this.isHeldByAnother(other, event))) return;
      this.held.set(piece, event.id);
      // A piece that is still on its way home is in the hand now.
      piece.headingFor = undefined;
      this.endWays(piece);
      if (!staysBeneath) piece.toFront();
      taken?.(event);
    });
    piece.on('touch-move', event => {
      event.stop();
      if (!this.open || this.held.get(piece) !== event.id) return;
      const { x, y } = event.delta;
      gone += Math.abs(x) + Math.abs(y);
      piece.position = way(piece.position.plus(event.delta), piece.position);
      moved?.(event);
    });
    const letGo = (event: TouchEvent) => {
      event.stop();
      const holder = this.held.get(piece) ?? (this.judgesStrays ? event.id : undefined);
      if (holder !== event.id) return;
      this.held.delete(piece);
      if (event.kind === 'touch-cancel' && !this.judgesCancel) return;
      const tapped = gone < this.tap;
      gone = 0;
      if (!this.open) return;
      if (tapped && this.crossesTaps) this.refuse({ target: piece, location: event.location });
      dropped(tapped, event);
      if (this.open && !piece.headingFor) clearButtons(piece);
    };
    onLift(piece, letGo);
  }

  /** The piece belongs on the target: dropped there it is accepted, and `then` takes over. */
  protected belongs(piece: Node, target: Node, then: () => void, how?: Drag): void {
    const judge = (tapped: boolean) => {
      if (this.isOn(piece, target)) {
        this.keep(piece);
        then();
      } else if (tapped) this.tapped(piece);
      else this.miss(piece);
    };
    this.draggable(piece, judge, how);
  }

  protected isOn(piece: Node, target: Node): boolean {
    return this.reach ? isNear(piece, target, this.reach) : touch(piece, target);
  }

  /** What a tap does to a piece that belongs somewhere. */
  protected tapped(piece: Node): void {
    if (!this.crossesTaps) this.miss(piece);
  }

  /** An accepted piece leaves play at once: no finger moves it any more. */
  protected keep(piece: Node): void {
    for (const kind of ['touch-start', 'touch-move', 'touch-end', 'touch-cancel']) piece.off(kind);
    if (!this.held.delete(piece)) return;
    // The finger that still holds it is done: what lies around the piece does not hear it leave.
    const leaves = (event: TouchEvent) => {
      event.stop();
      piece.off('touch-end', leaves);
      piece.off('touch-cancel', leaves);
    };
    onLift(piece, leaves);
  }

  protected sendHome(piece: Node, seconds = this.back): void {
    const home = this.homes.get(piece)!;
    this.stage.land(piece);
    if (seconds) piece.run(moveTo(seconds, home));
    else piece.position = home;
  }

  /** The wrong piece or the wrong place: it goes home, and a cross follows. */
  protected miss(piece: Node): void {
    this.refused(piece);
    this.sendHome(piece);
    this.scheduleOnce(() => {
      if (this.solved) return;
      this.answered.add(piece);
      this.refuse({ target: piece });
    }, this.crossAfter);
  }

  /** The tick comes once, however many fingers have earned it. */
  protected override showRight(...reveal: Action[]): void {
    if (!this.rightNode.active) super.showRight(...reveal);
  }
}

/** The same with crosses under the finger, and pieces that glide home. */
export class ClickScene extends ClickEvent {
  override hold = 1;
  override crossOn: ClickEvent['crossOn'] = 'finger';
  override back = 0.1;
  override crossAfter = 0.2;
}

/** The same for the holidays: calmer, and with one hand. */
export class HolidayScene extends ClickScene {
  override quakes = false;
  override oneHand = true;

  /** A piece that was only tapped goes back without a cross. */
  protected override tapped(piece: Node): void {
    this.sendHome(piece);
    this.react({ target: piece });
  }
}

/** How the speech bubbles of the Spring Festival come: out of nothing, in so many seconds. */
const GROWS = { size: 0, seconds: 0.3 };

/** The same for the Spring Festival: a finger that has picked nothing up does nothing, and speech bubbles take their time. */
export class FestivalScene extends HolidayScene {
  override judgesStrays = false;

  protected popUp(bubble: Node, text?: string): Action {
    return popUp(bubble, text, undefined, GROWS);
  }

  /** A bubble shrinks, and is gone. */
  protected popDown(bubble: Node): Action {
    const { scaleX, scaleY } = bubble;
    return call(() => bubble.run(scaleTo(GROWS.seconds, 0), hide(), scaleTo(0, scaleX, undefined, scaleY)));
  }
}
