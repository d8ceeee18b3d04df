/** A squirrel sleeps with chestnuts in its ears, so nobody can call it. Rub it to and fro: the third shake wakes it. */
import { call, jumpBy, node, pic, repeat, scaleTo, vec, wait } from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';
import { on, swap } from './kit/motions.ts';

/** Units of rubbing that shake the squirrel. */
const RUB = 5;
/** What it mumbles after each shake; the last one wakes it. */
const MUMBLED = ['别推……', '再睡五分钟……', '嗯？'];

export class kwibo_vut_level404 extends TouchSetup {
  override rightAt = vec(65, -210);
  squirrelSprite = node();
  /** The chestnut in its ear; once it is awake, it has dropped out. */
  nut = node();
  nutOut = node();
  private shaking = false;
  private rockNum = 0;

  override onLoad(): void {
    super.onLoad();
    let rubbed = 0;
    this.setUpTouch(this.squirrelSprite, 2, {
      slack: 0,
      moved: ({ delta }) => {
        rubbed += delta.length;
        if (rubbed <= RUB) return;
        rubbed = 1;
        this.shake();
      },
    });
  }

  private shake(): void {
    if (this.shaking) return;
    this.shaking = true;
    this.play(this.btnAudio);
    this.squirrelSprite.run(
      this.say(this.squirrelSprite, MUMBLED[this.rockNum]),
      repeat(3, scaleTo(0.05, 0.95), scaleTo(0.05, 1)),
      call(() => {
        if (++this.rockNum >= MUMBLED.length) this.win();
        else this.shaking = false;
      }),
    );
  }

  protected override succeed(): void {
    const hop = [call(() => this.play(this.btnAudio)), jumpBy(0.25, vec(), 50)];
    this.squirrelSprite.pic = pic('noto:chipmunk');
    this.node.run(swap(this.nut, this.nutOut), on(this.nutOut, jumpBy(0.4, vec(-130, -310), 80)));
    this.squirrelSprite.run(
      repeat(2, ...hop),
      wait(0.5),
      call(() => this.showRightOn()),
    );
  }
}
