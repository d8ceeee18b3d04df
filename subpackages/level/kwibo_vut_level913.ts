/** The cat wants out of the bath, whatever is said or sung to it. Hold it down until it is clean. */
import { node, pic } from '../../engine/index.ts';
import { StateMachine } from './frame/StateMachine.ts';
import { onHold } from './kit/gestures.ts';
import { sparkle } from './kit/motions.ts';
import { bounded } from './kit/ways.ts';

/** Seconds that the bath takes. */
const BATH = 2;
/** To which size the cat puffs itself up in the hand. */
const PUFFED = 1.3;

export class kwibo_vut_level913 extends StateMachine {
  override way = bounded;
  /** The cat. */
  girlNode = node();
  faceNode = node();
  words1 = node();
  /** A drop, as they fly when it shakes itself. */
  dropNode = node();

  override onLoad(): void {
    super.onLoad();
    const { girlNode: cat, faceNode: face, words1: words } = this;
    const { scale } = cat;
    const { pic: calm } = face;
    const { text: wish } = words;
    onHold(cat, {
      seconds: BATH,
      while: () => this.open,
      pressed: () => {
        this.click();
        cat.scale = PUFFED;
        face.pic = pic('noto:pouting-cat');
        words.text = '会掉色的！';
      },
      released: () => {
        cat.scale = scale;
        face.pic = calm;
        words.text = wish;
        this.react({ target: cat });
      },
      done: () => this.solve(),
    });
  }

  protected override ending(): void {
    this.node.run(sparkle(this.dropNode));
    super.ending();
  }
}
