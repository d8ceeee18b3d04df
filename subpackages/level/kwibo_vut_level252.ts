/** Four ropes on their hooks. One has an eye and a tongue: tickle the snake. */
import { Choice } from './kit/choice.ts';

export class kwibo_vut_level252 extends Choice {}
