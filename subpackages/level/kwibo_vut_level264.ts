/** Who is the tallest? Animals and a tree stretch to be it. The sun has not even got up yet, and is the highest of all. */
import { nodes } from '../../engine/index.ts';
import { ClickEvent } from './frame/ClickEvent.ts';

export class kwibo_vut_level264 extends ClickEvent {
  /** Those who would like to be the tallest; they are refused as soon as a finger touches them. */
  boasters = nodes();

  override onLoad(): void {
    super.onLoad();
    for (const target of this.boasters) target.on('touch-start', () => this.onWrong({ target }));
  }
}
