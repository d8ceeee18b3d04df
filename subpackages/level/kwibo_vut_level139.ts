/** Seven slips of paper name things that get bright by wiping. What gets black is the blackboard on which they hang. */
import { FlagLock } from './frame/FlagLock.ts';

/** A choice on a stage where people and animals answer to a touch as well. */
export class LivelyLock extends FlagLock {}

export class kwibo_vut_level139 extends LivelyLock {}
