/**
 * A boy fires his water pistol once a minute from three o'clock sharp till nine minutes past: ten times. His father fires
 * back once.
 */
import {
  type Action,
  fadeTo,
  forever,
  moveBy,
  node,
  place,
  type Run,
  repeat,
  rotateBy,
  rotateTo,
  vec,
  wait,
} from '../../engine/index.ts';
import { TrapCounter } from './kit/counter.ts';
import { on } from './kit/motions.ts';

/** Shots after the first one, and how far the minute hand goes between two. */
const LATER = 9;
const MINUTE = 6;
/** Way of the water, in units. */
const REACH = vec(190, 20);

export class kwibo_vut_level123 extends TrapCounter {
  override number = '11';
  jetNode = node();
  minuteNode = node();
  private minutes?: Run;

  /** The nine minutes go by, over and over, so whoever has patience can count. */
  override onLoad(): void {
    const { jetNode: jet, minuteNode: minute } = this;
    const shot: Action = on(jet, place(jet.position), fadeTo(0, 255), moveBy(0.7, REACH), fadeTo(0.1, 0));
    const later = repeat(LATER, wait(1), on(minute, rotateBy(0.3, MINUTE)), shot);
    this.minutes = this.node.run(forever(shot, later, wait(3), on(minute, rotateTo(0.3, 0))));
  }

  protected override ending(): void {
    this.minutes?.stop();
    this.jetNode.active = false;
    super.ending();
  }
}
