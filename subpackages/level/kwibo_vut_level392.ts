/** A mosquito that nobody hits. Offer it a finger, and when it has settled there, tap it with another one. */
import {
  call,
  forever,
  hide,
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
import { on, pulses, swap } from './kit/motions.ts';

/** Seconds until it trusts a finger, and for its way to any place. */
const TRUST = 1.5;
const FLIGHT = 0.5;
/** How far above the finger it settles, and how far it flees at least. */
const ABOVE = 180;
const AWAY = 50;
/** So often it looks for a place to flee to before it stays where it is. */
const LOOKS = 100;

export class kwibo_vut_level392 extends TouchSetup {
  override hold = 0.8;
  /** Where a finger can lie as a bait. */
  homeBtnNode = node();
  character = node();
  /** It as it flies about, the blood that it has drunk, and it when it is caught. */
  aliveNode = node();
  bloodNode = node();
  caughtNode = node();
  private bait?: Run;
  private flying = false;
  private feeding = false;

  override onLoad(): void {
    super.onLoad();
    const { homeBtnNode: area } = this;
    area.setSize(view.width, view.height * (1 - 400 / 1334));
    area.on('touch-start', ({ location }) => {
      this.bait?.stop();
      this.bait = this.node.run(
        wait(TRUST),
        call(() => this.feed(this.node.pointFromWorld(location))),
      );
    });
    area.on('touch-end', () => this.lose());
    area.on('touch-cancel', () => this.lose());
  }

  /** It comes to the finger and drinks. */
  private feed({ x, y }: Vec): void {
    if (this.solved) return;
    this.feeding = true;
    this.fly(
      vec(this.inside(x), y + ABOVE),
      call(() => this.bloodNode.run(scaleTo(0, 0.2), show(), scaleTo(2, 1))),
      forever(pulses(1, 0.1, 0.9)),
    );
  }
}
