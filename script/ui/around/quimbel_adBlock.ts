/** On QQ, where the backend wants it: a close button over the corner of a banner, so that the player can be rid of it. */
import { Component } from '../../../engine/index.ts';
import { fw } from '../../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';

export class quimbel_adBlock extends Component {
  onClose(): void {
    fw.sdk.hideBannerAd();
  }
}
