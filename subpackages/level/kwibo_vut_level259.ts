/**
 * A little drummer who cannot be bribed away. Put his big brother next to him, and let the brother ask one question;
 * then grandmother asks the brother the same.
 */
import { call, forever, moveBy, type Node, node, part, rotateBy, together, vec, wait } from '../../engine/index.ts';
import { ClickEvent } from './frame/ClickEvent.ts';
import { kwibo_vut_frameanim } from './kit/kwibo_vut_frameanim.ts';
import { pulses, swap } from './kit/motions.ts';
import { popUp } from './kit/speech.ts';

export class kwibo_vut_level259 extends ClickEvent {
  override reach = 150;
  fallAudio = 'kwibo_vut_whoosh';
  smallBoy = node();
  tallBoy = node();
  /** The brother in his place beside the drummer, cross by now; the film is the burst behind him. */
  angryBoy = part(kwibo_vut_frameanim);
  anger = node();
  question = node();

  override onLoad(): void {
    super.onLoad();
    const { tallBoy, angryBoy, anger } = this;
    this.belongs(tallBoy, angryBoy.node, () => {
      this.node.run(swap(tallBoy, angryBoy.node), popUp(this.question));
      // He is about to burst: whoever taps him lets him speak.
      anger.run(forever(pulses(1, 0.35, 1.4)));
    });
  }

  /** Whoever takes the little one to his brother has the right idea, only the wrong way round. */
  override pulledAt(thing: Node): void {
    if (thing !== this.smallBoy) super.pulledAt(thing);
    else if (this.open) this.node.run(this.say(thing, '我不去！叫他来！'));
  }

  onAngryBoy(): void {
    const ask = call(() => this.angryBoy.play_once(() => this.flee()));
    if (this.open) this.solve(popUp(this.question, '作业写完了吗？'), ask, wait(2));
  }

  private flee(): void {
    this.play(this.fallAudio);
    this.smallBoy.run(together(moveBy(0.3, vec(-500, 200)), rotateBy(0.3, -720)));
  }
}
