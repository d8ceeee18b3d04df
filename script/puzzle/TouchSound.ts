/** Clicks whenever a finger takes hold of something in its node. */
import { Component } from '../../engine/index.ts';
import { playClip } from '../ctrler/wib/wib_jqz_audioCtrler.ts';

export class TouchSound extends Component {
  clickSound = 'kwibo_vut_click';

  override onLoad(): void {
    this.node.on('touch-start', () => playClip(this.clickSound));
  }
}
