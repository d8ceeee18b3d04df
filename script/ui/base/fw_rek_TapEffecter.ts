/** Whatever carries it gives way under a finger, as buttons do. */
import { Component } from '../../../engine/index.ts';

export class fw_rek_TapEffecter extends Component {
  override onLoad(): void {
    this.node.yields = true;
  }
}
