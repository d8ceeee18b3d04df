/** "I am the rightmost!" says the third of three presents. But the table goes on: push it aside, and there is a fourth. */
import { node, view } from '../../engine/index.ts';
import { ClickEvent } from './frame/ClickEvent.ts';
import { onLift } from './kit/gestures.ts';
import { pannable } from './kit/pan.ts';

/** A finger that goes further to the right has pushed the wrong way, in units. */
const WRONG_WAY = 80;

export class kwibo_vut_level258 extends ClickEvent {
  override crossOn: ClickEvent['crossOn'] = 'screen';
  touchNode = node();
  /** The room with the table. */
  content = node();
  cat = node();

  override onLoad(): void {
    super.onLoad();
    pannable(this.touchNode, this.content, { left: -view.width, right: 0, while: () => this.open });
    let back = 0;
    this.touchNode.on('touch-move', ({ delta: { x } }) => {
      if (x > 0 && !this.content.x) back += x;
    });
    onLift(this.touchNode, () => {
      if (this.open && back > WRONG_WAY) this.node.run(this.say(this.cat, '推反了！', undefined, 'below'));
      back = 0;
    });
  }
}
