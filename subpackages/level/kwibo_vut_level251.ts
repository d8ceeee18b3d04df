/** Two equal photos of a sheep, to be told apart. Tap the plates below them, on which different numbers stand. */
import { Choice } from './kit/choice.ts';

export class kwibo_vut_level251 extends Choice {}
