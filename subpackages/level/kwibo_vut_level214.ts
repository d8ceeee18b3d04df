/** Five people at their desks, and one dozes in his summer clothes. Tap him: his red coat says when he has to work. */
import { Choice } from './kit/choice.ts';

export class kwibo_vut_level214 extends Choice {}
