/** A sum of ones on a slip too narrow for it. No plus stands where a row ends, so each joint makes an eleven: 32. */
import { type Action, call, label, node, nodes, scaleTo, wait } from '../../engine/index.ts';
import { Counter } from './kit/counter.ts';
import { pulses, swap } from './kit/motions.ts';

export class kwibo_vut_level25 extends Counter {
  override number = '32';
  equationLabel = label();
  slipNode = node();
  /** The same paper, once it has made itself wide. */
  wideNode = node();
  /** Yellow boxes beneath the two elevens. */
  elevenNode = nodes(2);

  protected override reveal(): Action[] {
    return [
      call(() => {
        this.equationLabel.text = this.equationLabel.text.replaceAll('\n', '');
        this.wideNode.scaleX = 0.6;
        this.wideNode.run(scaleTo(0.15, 1));
        for (const eleven of this.elevenNode) eleven.run(pulses(3, 0.2));
      }),
      swap(this.slipNode, [this.wideNode, ...this.elevenNode]),
      this.say(this.wideNode, '舒服！', 1.6),
      wait(2),
    ];
  }
}
