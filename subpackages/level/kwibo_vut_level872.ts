/** A sun burns down on two children. One of them bears the name of the archer who shot nine such suns: tap him. */
import { call, fadeOut, moveBy, node, pic, repeat, rotateBy, together, vec, wait } from '../../engine/index.ts';
import { StateMachine } from './frame/StateMachine.ts';
import { hops, on, pulses, reveal, swap } from './kit/motions.ts';
import { bounded } from './kit/ways.ts';

export class kwibo_vut_level872 extends StateMachine {
  override way = bounded;
  bulletAudio = 'kwibo_vut_whoosh';
  sunNode = node();
  /** The boy, and the same with his bow. */
  boyNode1 = node();
  boyNode2 = node();
  girlNode = node();
  girlFaceNode = node();
  girlSprite = pic('noto:grinning-face-with-smiling-eyes');
  /** The sun when it sees the bow. */
  palePic = pic('noto:full-moon-face');
  waveNode = node();
  /** The tick on the last sun of his homework. */
  tenth = node();

  override onLoad(): void {
    super.onLoad();
    // Who carries him to the sun has the right man.
    this.boyNode1.on('touch-cancel', () => {
      if (this.open) this.node.run(this.say(this.boyNode1, '别拽！点我，\n我站这就能射！'));
    });
  }

  onClickChildren(): void {
    if (!this.open) return;
    const { sunNode: sun, boyNode1, boyNode2, girlNode, waveNode: wave } = this;
    this.click();
    this.solve(
      swap(boyNode1, boyNode2),
      call(() => {
        sun.pic = this.palePic;
      }),
      wait(0.1),
      this.sound(this.bulletAudio),
      reveal(wave),
      on(wave, fadeOut(0.5)),
      swap(boyNode2, boyNode1),
      reveal(this.tenth),
      on(sun, together(pulses(2, 0.1), moveBy(0.4, vec(300, 300)), rotateBy(0.4, 720))),
      call(() => {
        this.girlFaceNode.pic = this.girlSprite;
        girlNode.run(repeat(2, hops(1, 50, 0.2), call(this.click)));
      }),
      wait(0.7),
    );
  }
}
