/** Chicks want to see stars by day. Shake the phone until they are dizzy. */
import { node, nodes } from '../../engine/index.ts';
import { Posed } from './kit/posed.ts';

export class kwibo_vut_level56 extends Posed {
  chick = nodes(3);
  meadow = node();

  override onLoad(): void {
    super.onLoad();
    this.onMovedByHand([...this.chick, this.meadow], () => this.refused(undefined, '= shaken'));
  }
}
