/** Clicks whenever a finger takes hold of something in its node. */
import { Component, effects } from '../../engine/index.ts';
import { kwibo_vut_Common } from '../kwibo_vut_Common.ts';

export class TouchSound extends Component {
  clickSound = 'kwibo_vut_click';

  override onLoad(): void {
    this.node.on('touch-start', () => kwibo_vut_Common.isSoundOn === 1 && effects.play(this.clickSound));
  }
}
