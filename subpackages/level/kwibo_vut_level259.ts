/** A little drummer who cannot be bribed away. Put his big brother next to him, and let the brother ask one question. */
import { call, moveBy, node, part, rotateBy, together, vec, wait } from '../../engine/index.ts';
import { ClickEvent } from './frame/ClickEvent.ts';
import { kwibo_vut_frameanim } from './kit/kwibo_vut_frameanim.ts';
import { reveal, swap } from './kit/motions.ts';

export class kwibo_vut_level259 extends ClickEvent {
  override judgesCancel = true;
  override reach = 150;
  fallAudio = 'kwibo_vut_whoosh';
  smallBoy = node();
  tallBoy = node();
  /** The brother in his place beside the drummer, cross by now. */
  angryBoy = part(kwibo_vut_frameanim);
  question = node();

  override onLoad(): void {
    super.onLoad();
    const { tallBoy, angryBoy } = this;
    this.belongs(tallBoy, angryBoy.node, () => this.node.run(swap(tallBoy, angryBoy.node)));
  }

  onAngryBoy(): void {
    const ask = call(() => this.angryBoy.play_once(() => this.flee()));
    if (this.open) this.solve(reveal(this.question), ask, wait(2));
  }

  private flee(): void {
    this.play(this.fallAudio);
    this.smallBoy.run(together(moveBy(0.3, vec(-500, 200)), rotateBy(0.3, -720)));
  }
}
