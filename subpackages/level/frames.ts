/** The classes on which a level can stand without code of its own: its template names one of them as its "frame". */
export { ClickEvent, ClickScene, HolidayScene } from './frame/ClickEvent.ts';
export { Dialogue, FestivalDialogue } from './frame/Dialogue.ts';
export { FlagLock } from './frame/FlagLock.ts';
export { StateMachine } from './frame/StateMachine.ts';
export { DropSetup, TouchSetup } from './frame/TouchSetup.ts';
export { AnswerBox } from './kit/answerBox.ts';
export { Chase } from './kit/chase.ts';
export { Choice } from './kit/choice.ts';
export { Counter, OpenCounter, TapCounter, TrapCounter } from './kit/counter.ts';
export { Drawing } from './kit/drawing.ts';
export { HeldTogether } from './kit/held.ts';
export { Lens } from './kit/lens.ts';
export { OpenTrap } from './kit/openTrap.ts';
export { InOrder } from './kit/order.ts';
// Parts that its templates name.
export { MyPen, MyPoint, MyTip } from './kit/pen.ts';
export { Rebus } from './kit/rebus.ts';
export { GivenAway } from './kit/shaken.ts';
export { SomeOf } from './kit/someOf.ts';
export { Spot } from './kit/spot.ts';
export { TypedWord } from './kit/typedWord.ts';
