/** Two yuan are not enough, as the price is too high: it hangs at the top of a post. Pull it down. */
import { node, nodes, pic, vec } from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';
import { band } from './kit/ways.ts';

/** So far down is low. */
const LOW = -200;
/** Who takes the sign left of this has the number in mind, and would take off its 0. */
const ZERO = -30;
/** How he likes it, from too high to low enough. */
const MOODS = [
  pic('noto:pleading-face'),
  pic('noto:neutral-face'),
  pic('noto:slightly-smiling-face'),
  pic('noto:grinning-face-with-smiling-eyes'),
];

const post = band(-400, 400);

export class kwibo_vut_level387 extends TouchSetup {
  override crossOn = 'thing' as const;
  bagArray = nodes();
  /** All that he has; nobody takes it. */
  coin = node();
  /** The customer's face. */
  faceNode = node();

  override onLoad(): void {
    super.onLoad();
    this.tempt(this.coin);
    for (const tag of this.bagArray) {
      const { y: high } = tag;
      this.setUpTouch(tag, 1, {
        slack: 0,
        way: (to, from) => vec(from.x, post(to, from).y),
        moved: () => {
          const sunk = Math.min(1, Math.max(0, (high - tag.y) / (high - LOW)));
          this.faceNode.pic = MOODS[Math.floor(sunk * (MOODS.length - 1))];
          if (tag.y <= LOW) this.win();
        },
        lifted: (tapped, { startLocation }) => {
          if (tapped) this.onBtn({ target: tag }, 1);
          else {
            this.play(this.btnAudio);
            const isForZero = !this.solved && tag.pointFromWorld(startLocation).x < ZERO;
            if (isForZero) this.node.run(this.say(tag, '抹零？不行！'));
            else this.react({ target: tag });
          }
        },
      });
    }
  }
}
