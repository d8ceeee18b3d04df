/** A raccoon carries off a man's laugh. Read what it does as one word: 偷笑, to laugh up one's sleeve. */
import { Rebus } from './kit/rebus.ts';

export class kwibo_vut_level110 extends Rebus {}
