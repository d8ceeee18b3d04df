/**
 * A sum of ones on a slip that two elephants press together. No plus stands where a row ends, so each joint makes an
 * eleven: 32. At the end the slip bursts out, and its rows close up.
 */
import {
  type Action,
  call,
  ease,
  jumpBy,
  label,
  node,
  nodes,
  rotateBy,
  scaleTo,
  together,
  vec,
  wait,
} from '../../engine/index.ts';
import { Counter } from './kit/counter.ts';
import { pulses } from './kit/motions.ts';

/** Seconds that the elephants are in the air. */
const FLIGHT = 1.1;
/** What lies between the rows while they stand side by side. */
const GAP = '  ';

export class kwibo_vut_level25 extends Counter {
  override number = '32';
  equationLabel = label();
  slipNode = node();
  /** The same paper, once it has made itself wide. */
  wideNode = node();
  /** Yellow boxes beneath the two elevens. */
  elevenNode = nodes(2);
  elephantNode = nodes(2);
  /** A cloud behind each elephant. */
  puffNode = nodes(2);

  protected override ending(): void {
    super.ending();
    const { equationLabel: sum, wideNode: wide } = this;
    this.slipNode.active = false;
    for (const shown of [wide, ...this.puffNode]) shown.active = true;
    sum.text = sum.text.replaceAll('\n', GAP);
    sum.node.position = vec(0, this.elevenNode[0].y);
    wide.scaleX = 0.5;
    wide.run(scaleTo(0.4, 1, ease.backOut));
    for (const elephant of this.elephantNode) {
      const side = Math.sign(elephant.x);
      elephant.run(together(jumpBy(FLIGHT, vec(side * 230, 0), 380), rotateBy(FLIGHT, side * 500)));
    }
    this.play('kwibo_vut_whoosh');
    this.node.run(this.say(wide, '噗——！\n总算伸直了！', 3));
  }

  protected override reveal(): Action[] {
    return [
      call(() => {
        this.equationLabel.text = this.equationLabel.text.replaceAll(GAP, '');
        for (const eleven of this.elevenNode) {
          eleven.active = true;
          eleven.run(pulses(3, 0.2));
        }
        this.play('kwibo_vut_pop');
      }),
      wait(this.hold),
    ];
  }
}
