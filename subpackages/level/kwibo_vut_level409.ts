/**
 * Eight pairs of socks to be found without a single mistake. They lie open until the game is started: take a picture of
 * them, or write them down.
 */
import {
  bus,
  call,
  ease,
  fadeIn,
  fadeOut,
  forever,
  type Node,
  node,
  nodes,
  remove,
  scaleTo,
  wait,
} from '../../engine/index.ts';
import { Crosses } from './frame/Crosses.ts';
import { onLift } from './kit/gestures.ts';
import { ready, stamp } from './kit/marks.ts';
import { pulses } from './kit/motions.ts';

/** Seconds between one card and the next when all are turned. */
const STAGGER = 0.03;

export class kwibo_vut_level409 extends Crosses {
  /** The cards. */
  contentNode = node();
  goBtnNode = node();
  /** The back of a card, and the eight socks. */
  picSpriteFrame = nodes(9);
  /** The sock on each card. */
  nowArrar = [1, 2, 3, 4, 4, 1, 5, 6, 7, 3, 2, 8, 6, 8, 5, 7];
  /** A game is running: started, and without a mistake. */
  private isPlaying = false;
  /** Cards that can be turned now. */
  private readonly armed = new Set<Node>();
  /** Cards that show their socks. */
  private readonly shown = new Set<Node>();
  /** The first card of a pair. */
  private first?: Node;

  override onLoad(): void {
    const { cards, goBtnNode } = this;
    this.shortcut(() => {
      this.showAll();
      this.finish();
    });
    cards.forEach((card, i) => {
      for (const side of [0, this.nowArrar[i]]) card.add(this.picSpriteFrame[side].copy());
      card.children[0].active = true;
      card.yields = true;
      onLift(card, () => this.turn(card));
    });
    goBtnNode.run(forever(pulses(1, 0.4, 1.06)));
    this.init();
  }

  goBtn(): void {
    this.goBtnNode.active = false;
    this.play(this.btnAudio);
    this.isPlaying = true;
    this.shown.clear();
    for (const card of this.cards) this.flip(card, false, STAGGER * card.siblingIndex);
  }

  private get cards(): Node[] {
    return this.contentNode.children;
  }

  /** All socks lie open, and the game can be started. */
  private init(): void {
    this.first = undefined;
    this.showAll();
    this.goBtnNode.active = true;
  }

  private showAll(): void {
    this.armed.clear();
    for (const card of this.cards) if (!this.shown.has(card)) this.flip(card, true, STAGGER * card.siblingIndex);
  }

  private flip(card: Node, isOpen: boolean, after = 0): void {
    if (isOpen) this.shown.add(card);
    card.stopAll();
    card.run(
      wait(after),
      scaleTo(0.2, 0, ease.linear, 1),
      call(() => {
        const [back, front] = card.children;
        back.active = !isOpen;
        front.active = isOpen;
        if (!isOpen && this.isPlaying) this.armed.add(card);
      }),
      scaleTo(0.2, 1),
    );
  }

  private turn(card: Node): void {
    if (this.solved || !this.armed.delete(card)) return;
    this.play(this.btnAudio);
    this.flip(card, true);
    const { first } = this;
    this.first = first ? undefined : card;
    if (!first) return;
    const sockOf = (other: Node) => this.nowArrar[this.cards.indexOf(other)];
    if (sockOf(first) === sockOf(card)) this.scheduleOnce(() => this.pair(card, first), 0.4);
    else this.mismatch(card, first);
  }

  private pair(...cards: Node[]): void {
    for (const card of cards) {
      this.play(this.rightAudio);
      ready(stamp(this.rightNode, card)).run(
        fadeIn(0.1),
        scaleTo(0.3, 0.6, ease.out),
        wait(0.3),
        fadeOut(0.1),
        remove(),
      );
    }
    if (this.shown.size === this.cards.length) this.finish();
  }

  /** No card can be turned until the next start. */
  private mismatch(...cards: Node[]): void {
    this.isPlaying = false;
    this.armed.clear();
    this.scheduleOnce(() => {
      for (const target of cards) this.refuse({ target });
    }, 0.5);
    this.scheduleOnce(() => this.init(), 1);
  }

  /** There is no tick: for a second all pairs lie there, then the level ends. */
  private finish(): void {
    if (this.solved) return;
    this.solved = true;
    this.ending();
    this.scheduleOnce(() => {
      bus.emit('game_success1');
      bus.emit('game_success2');
    }, 1);
  }
}
