/** A sum of ones in three rows. No plus stands between the rows, so each joint makes an eleven: 32, not 14. */
import { type Action, call, label, nodes, wait } from '../../engine/index.ts';
import { Counter } from './kit/counter.ts';

export class kwibo_vut_level25 extends Counter {
  override number = '32';
  equationLabel = label();
  /** Yellow boxes beneath the two elevens. */
  elevenNode = nodes(2);

  protected override reveal(): Action[] {
    return [
      call(() => {
        this.equationLabel.text = this.equationLabel.text.replaceAll('\n', '');
        for (const eleven of this.elevenNode) eleven.active = true;
      }),
      wait(2),
    ];
  }
}
