/** A mosquito that nobody hits. Offer it a finger, and when it has settled there, tap it with another one. */
import {
  type Action,
  call,
  forever,
  moveTo,
  node,
  type Run,
  randomInt,
  scaleTo,
  show,
  type Vec,
  vec,
  view,
  wait,
} from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';
import { isTap, onLift } from './kit/gestures.ts';
import { pulses } from './kit/motions.ts';
import { fencedArea } from './kit/ways.ts';

/** Seconds until it trusts a finger, and for its way to any place. */
const TRUST = 1.5;
const FLIGHT = 0.5;
/** Seconds until it smells a finger that stays. */
const SCENT = 0.5;
/** How far above the finger it settles, and how far it flees at least. */
const ABOVE = 180;
const AWAY = 50;
/** So often it looks for a place to flee to; then it stays where it is. */
const LOOKS = 100;

const room = fencedArea(-400, 350);

export class kwibo_vut_level392 extends TouchSetup {
  override hold = 0.8;
  /** Beside the glass. */
  override rightAt = vec(210, -20);
  /** Where a finger can lie as a bait. */
  homeBtnNode = node();
  character = node();
  /** The mosquito as it flies about, its straw down to the finger, the blood that it has drunk, and itself when caught. */
  aliveNode = node();
  strawNode = node();
  bloodNode = node();
  caughtNode = node();
  private bait?: Run;
  private flying = false;
  private feeding = false;

  override onLoad(): void {
    super.onLoad();
    const { homeBtnNode: area } = this;
    area.setSize(view.width, view.height * (1 - 400 / 1334));
    // One finger lies there as a bait; another one beside it has only missed.
    area.on('touch-start', event => {
      if (this.solved || this.isHeldByAnother(area, event)) return;
      const { id, location } = event;
      this.held.set(area, id);
      this.bait = this.node.run(
        wait(SCENT),
        this.say(this.character, '好香！', 1),
        wait(TRUST - SCENT),
        call(() => this.feed(this.node.pointFromWorld(location))),
      );
    });
    onLift(area, event => {
      if (this.held.get(area) !== event.id) return;
      this.held.delete(area);
      this.bait?.stop();
      if (this.solved || (!this.feeding && isTap(event))) return;
      if (this.feeding) this.settle();
      this.node.run(this.say(this.character, '手别走呀！'));
    });
  }

  clickCharacter(): void {
    if (this.solved || this.flying) return;
    if (this.feeding) {
      this.win();
      return;
    }
    this.play(this.btnAudio);
    this.flee();
  }

  /** It comes to the finger and drinks. */
  private feed({ x, y }: Vec): void {
    if (this.solved) return;
    this.settle();
    this.feeding = true;
    const side = (view.width - this.character.width) / 2;
    this.fly(
      vec(Math.min(side, Math.max(-side, x)), y + ABOVE),
      call(() => {
        this.strawNode.active = true;
        this.bloodNode.run(scaleTo(0, 0.2), show(), scaleTo(1.5, 1));
      }),
      forever(pulses(1, 0.1, 0.9)),
    );
  }

  private flee(): void {
    const { character, homeBtnNode: area } = this;
    const { position: here, width } = character;
    const anywhere = (length: number) => randomInt(length + 1) - length / 2;
    for (let look = 0; look < LOOKS; look++) {
      const to = vec(anywhere(view.width), anywhere(area.height));
      if (to.distance(here) <= AWAY || Math.abs(to.x) + width / 2 > view.width / 2 || room(to, here) !== to) continue;
      this.fly(to, this.say(character, '嘿嘿！'));
      return;
    }
  }

  private fly(to: Vec, ...then: Action[]): void {
    const { character } = this;
    this.flying = true;
    character.scaleX = to.x > 0 ? -1 : 1;
    character.run(
      moveTo(FLIGHT, to),
      call(() => {
        this.flying = false;
      }),
      ...then,
    );
  }

  /** It sits still where it is. */
  private settle(): void {
    const { character, strawNode, bloodNode } = this;
    character.stopAll();
    character.scale = 1;
    if (character.x > 0) character.scaleX = -1;
    strawNode.active = false;
    bloodNode.active = false;
    this.flying = false;
    this.feeding = false;
  }

  protected override succeed(): void {
    this.settle();
    this.aliveNode.active = false;
    this.caughtNode.active = true;
    this.showRightOn(this.character);
  }
}
