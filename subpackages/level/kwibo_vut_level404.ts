/** A squirrel sleeps through its alarm clock, for there is a chestnut in its ear. But it is ticklish: rub it to and fro. */
import { call, jumpBy, jumpTo, node, pic, repeat, scaleTo, vec, wait } from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';
import { on, swap } from './kit/motions.ts';

/** Units of rubbing that shake the squirrel. */
const RUB = 5;
/** How it giggles at each shake; the last one wakes it. */
const GIGGLES = ['嘿嘿……', '嘻嘻，别挠……', '哈哈哈哈！'];
/** The same for whoever pulls at the chestnut: it sits tight, and that tickles. */
const TUGGED = ['塞紧了……嘿嘿……', '拔不动，好痒……', '哈哈，痒醒了！'];

export class kwibo_vut_level404 extends TouchSetup {
  override rightAt = vec(65, -210);
  squirrelSprite = node();
  /** The chestnut in its ear, the same one on its way to the clock, and those in the ears of the clock. */
  nut = node();
  nutOut = node();
  plugs = node();
  private shaking = false;
  private rockNum = 0;

  override onLoad(): void {
    super.onLoad();
    let rubbed = 0;
    this.setUpTouch(this.squirrelSprite, 2, {
      slack: 0,
      moved: ({ delta, startLocation }) => {
        rubbed += delta.length;
        if (rubbed <= RUB) return;
        // Once it is ticklish, a little less will do.
        rubbed = 1;
        this.shake(this.nut.worldBox().contains(startLocation) ? TUGGED : GIGGLES);
      },
    });
  }

  private shake(words: string[]): void {
    if (this.shaking) return;
    this.shaking = true;
    this.play(this.btnAudio);
    this.squirrelSprite.run(
      this.say(this.squirrelSprite, words[this.rockNum]),
      repeat(3, scaleTo(0.05, 0.95), scaleTo(0.05, 1)),
      call(() => {
        if (++this.rockNum >= GIGGLES.length) this.win();
        else this.shaking = false;
      }),
    );
  }

  protected override succeed(): void {
    const { squirrelSprite: squirrel, nut, nutOut, plugs } = this;
    const hop = [call(() => this.play(this.btnAudio)), jumpBy(0.25, vec(), 50)];
    squirrel.pic = pic('noto:chipmunk');
    nutOut.worldPosition = nut.worldPosition;
    const ear = this.node.placeOf(plugs.child('plug')!);
    this.node.run(swap(nut, nutOut), on(nutOut, jumpTo(0.5, ear, 120)), swap(nutOut, plugs));
    squirrel.run(
      repeat(2, ...hop),
      wait(0.5),
      call(() => this.showRightOn()),
    );
  }
}
