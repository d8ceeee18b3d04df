/** "I am the rightmost!" says the third of three presents. But the table goes on: push it aside, and there is a fourth. */
import { node, view } from '../../engine/index.ts';
import { ClickEvent } from './frame/ClickEvent.ts';
import { pannable } from './kit/pan.ts';

export class kwibo_vut_level258 extends ClickEvent {
  override crossOn: ClickEvent['crossOn'] = 'screen';
  touchNode = node();
  /** The room with the table. */
  content = node();

  override onLoad(): void {
    super.onLoad();
    pannable(this.touchNode, this.content, { left: -view.width, right: 0, while: () => this.open });
  }
}
