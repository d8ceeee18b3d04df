/** A little drummer who cannot be bribed away. Put his big brother next to him, and let the brother ask one question. */
import { call, moveBy, node, part, rotateBy, together, vec, wait } from '../../engine/index.ts';
import { ClickEvent } from './frame/ClickEvent.ts';
import { kwibo_vut_frameanim } from './kit/kwibo_vut_frameanim.ts';
import { swap } from './kit/motions.ts';
import { isNear } from './kit/places.ts';

/** How near the brother must come to his place beside the drummer, in units. */
const BESIDE = 150;

export class kwibo_vut_level259 extends ClickEvent {
  fallAudio = 'kwibo_vut_whoosh';
  smallBoy = node();
  tallBoy = node();
  /** The brother, cross by now. */
  angryBoy = part(kwibo_vut_frameanim);
  question = node();

  override onLoad(): void {
    super.onLoad();
    const { tallBoy, angryBoy } = this;
    this.draggable(tallBoy, () => {
      if (isNear(tallBoy, angryBoy.node, BESIDE)) this.node.run(swap(tallBoy, angryBoy.node));
      else this.miss(tallBoy);
    });
  }

  onAngryBoy(): void {
    if (!this.open) return;
    this.question.active = true;
    this.solve(
      call(() => this.angryBoy.play_once(() => this.flee())),
      wait(2),
    );
  }

  private flee(): void {
    this.play(this.fallAudio);
    this.smallBoy.run(together(moveBy(0.3, vec(-500, 200)), rotateBy(0.3, -720)));
  }
}
