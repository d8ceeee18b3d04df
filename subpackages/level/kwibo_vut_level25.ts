/**
 * A sum of ones on a slip that two elephants press together. No plus stands where a row ends, so each joint makes an
 * eleven: 32. At the end the slip bursts out into one row, and now it is the elephants who are pressed.
 */
import { type Action, call, ease, label, moveTo, node, nodes, pic, scaleTo, vec, wait } from '../../engine/index.ts';
import { Counter } from './kit/counter.ts';
import { pulses } from './kit/motions.ts';

/** Where the elephants are pushed, to both sides, and how large they are then: only the body is thin. */
const PUSHED = vec(287, 32);
const SLIM = vec(126, 210);
const BURST = 0.3;

export class kwibo_vut_level25 extends Counter {
  override number = '32';
  equationLabel = label();
  slipNode = node();
  /** The same paper, once it has made itself wide. */
  wideNode = node();
  /** Yellow boxes beneath the two elevens. */
  elevenNode = nodes(2);
  elephantNode = nodes(2);

  protected override ending(): void {
    super.ending();
    this.slipNode.run(pulses(2, 0.1, 1.1));
  }

  protected override reveal(): Action[] {
    return [call(() => this.burst()), wait(this.hold)];
  }

  private burst(): void {
    const { equationLabel: sum, wideNode: wide } = this;
    this.slipNode.active = false;
    wide.active = true;
    wide.scaleX = 0.6;
    wide.run(scaleTo(BURST, 1, ease.backOut));
    sum.text = sum.text.replaceAll('\n', '');
    sum.node.position = vec(0, this.elevenNode[0].y);
    for (const eleven of this.elevenNode) {
      eleven.active = true;
      eleven.run(pulses(3, 0.2));
    }
    for (const elephant of this.elephantNode) {
      const side = Math.sign(elephant.x);
      elephant.pic = pic('elephant-slim');
      elephant.setSize(SLIM.x, SLIM.y);
      elephant.scaleX = 1.5;
      elephant.run(moveTo(BURST, vec(side * PUSHED.x, PUSHED.y)));
      elephant.run(scaleTo(BURST, 1, ease.backOut));
    }
    this.play('kwibo_vut_whoosh');
    this.node.run(this.say(wide, '换我挤！', 3));
  }
}
