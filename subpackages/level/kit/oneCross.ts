/** One cross for all: it goes to whatever was wrong, and nothing else is judged until it is gone. */
import type { Node } from '../../../engine/index.ts';
import { SingleLock } from '../frame/FlagLock.ts';
import { asideOf } from './marks.ts';

export class OneCross extends SingleLock {
  protected override refuse(mark = this.wrongNode, thing?: Node): void {
    if (thing) mark.position = this.node.placeOf(thing).plus(asideOf(thing, this.node));
    super.refuse(mark, thing);
  }
}
