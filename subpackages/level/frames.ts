/** The classes on which a level can stand without code of its own: its template names one of them as its "frame". */
export { ClickEvent, ClickScene, FestivalScene, HolidayScene } from './frame/ClickEvent.ts';
export { Dialogue, FestivalDialogue } from './frame/Dialogue.ts';
export { FlagLock } from './frame/FlagLock.ts';
export { StateMachine } from './frame/StateMachine.ts';
export { DropSetup, TouchSetup } from './frame/TouchSetup.ts';
export { AnswerBox, Rebus } from './kit/answerBox.ts';
export { Choice } from './kit/choice.ts';
export { Counter, OpenCounter, OpenTrap, TapCounter, TrapCounter } from './kit/counter.ts';
export { Drawing } from './kit/drawing.ts';
export { Gowns } from './kit/gowns.ts';
export { HeldTogether } from './kit/held.ts';
export { Lens } from './kit/lens.ts';
export { StoppedLight } from './kit/lights.ts';
export { Nail } from './kit/nail.ts';
export { InOrder } from './kit/order.ts';
export { OtherGame } from './kit/otherGame.ts';
// Parts that its templates name.
export { MyPen, MyPoint, MyTip } from './kit/pen.ts';
export { Posed } from './kit/posed.ts';
export { TakenOff } from './kit/pulledOff.ts';
export { RubFirst } from './kit/rub.ts';
export { Inviting } from './kit/share.ts';
export { SomeOf } from './kit/someOf.ts';
export { Spot } from './kit/spot.ts';
export { Parted } from './kit/twoHanded.ts';
export { TypedWord } from './kit/typedWord.ts';
