/** A group photo with a king, a turtle, a dinosaur and a tree. Tap the oldest of all, the rock in front of them. */
import { Choice } from './kit/choice.ts';

export class kwibo_vut_level216 extends Choice {}
