/** A squirrel sleeps through alarm clock and drum. Rub it to and fro: the third shake wakes it. */
import { call, jumpBy, node, pic, repeat, scaleTo, vec, wait } from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';

/** Units of rubbing that shake the squirrel, and how often it must be shaken. */
const RUB = 5;
const SHAKES = 3;

export class kwibo_vut_level404 extends TouchSetup {
  override rightAt = vec(65, -210);
  squirrelSprite = node();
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
      repeat(3, scaleTo(0.05, 0.95), scaleTo(0.05, 1)),
      call(() => {
        if (++this.rockNum >= SHAKES) this.win();
        else this.shaking = false;
      }),
    );
  }

  protected override succeed(): void {
    const hop = [call(() => this.play(this.btnAudio)), jumpBy(0.25, vec(), 50)];
    this.squirrelSprite.pic = pic('noto:chipmunk');
    this.squirrelSprite.run(
      repeat(2, ...hop),
      wait(0.5),
      call(() => this.showRightOn()),
    );
  }
}
