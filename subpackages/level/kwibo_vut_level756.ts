/** A mermaid with a single curl. Switch the fan on: the wind takes it apart into five hairs. */
import { act } from './frame/StateMachine.ts';
import { HairCount } from './kit/hairCount.ts';

export class kwibo_vut_level756 extends HairCount {
  override number = '5';

  protected override steps() {
    return [act(...this.wind()), act()];
  }
}
