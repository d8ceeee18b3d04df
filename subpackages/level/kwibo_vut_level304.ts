/** A braggart blows up an ox. Needles do nothing to so thick a hide: spread it with two fingers until it bursts. */
import { fadeOut, label, node, pic, touches, vec } from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';
import { pinchable } from './kit/pinch.ts';

/** Size at which the hide gives way. */
const BURSTS = 1.5;
/** The braggart's lips, and how the ox hangs on them at its own size. */
const LIPS = vec(-215, -135);
const HANGS = vec(125, 106);
/** How much he can eat, by the size of the ox. */
const BOASTS: [number, string][] = [
  [BURSTS, '一万个'],
  [1.3, '一千个'],
  [0, '一百个'],
];

export class kwibo_vut_level304 extends TouchSetup {
  override hold = 1.5;
  override rightAt = vec();
  boomAudio = 'kwibo_vut_pop';
  /** The ox, which wears its face in front. */
  bookSprite = node();
  wordsLabel = label();

  override onLoad(): void {
    super.onLoad();
    const { bookSprite: ox } = this;
    const scaled = (size: number) => {
      this.finished = size >= BURSTS;
      ox.position = LIPS.plus(HANGS.times(size));
      this.wordsLabel.text = `我一口气能吃\n${BOASTS.find(([least]) => size >= least)![1]}包子！`;
    };
    pinchable(ox, { min: 0.1, max: 2, while: () => !this.solved, scaled });
    this.setUpTouch(ox, this.right, { lifted: () => this.onBtn({ target: ox }, this.right) });
    // The fingers may have come from beside the ox.
    this.poll(0.05, () => this.finished && touches.count < 2 && this.win(ox));
  }

  protected override succeed(ox = this.bookSprite): void {
    ox.pic = pic('ox-scraps');
    ox.children[0].active = false;
    this.play(this.boomAudio);
    ox.run(fadeOut(0.5));
    this.showRightOn(ox);
  }
}
