/** A man asks what the dog is called, and the child is amazed that he knows: it is called What. */
import { LivelyLock } from './kwibo_vut_level139.ts';

export class kwibo_vut_level140 extends LivelyLock {}
