/**
 * The champion stands behind a banner that is as easy to open as a packet of crisps: it takes two fingers, side by side.
 * Pull it apart, and tap her.
 */
import { call, fadeOut, moveBy, type Node, node, nodes, touches, vec } from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';
import { growsPressed } from './kit/gestures.ts';
import { onPinch } from './kit/pinch.ts';

export class kwibo_vut_level898 extends TouchSetup {
  override rightOn = 'thing' as const;
  override right = 0;
  override rightAt = vec(50, -300);
  /** The banner; its parts are its two halves. */
  bagArray = nodes();
  championNode = node();
  /** Two fingers pull at the banner, but one stands above the other. */
  private upright = false;

  override onLoad(): void {
    super.onLoad();
    for (const banner of this.bagArray) {
      onPinch(banner, (_, { x, y }) => {
        if (Math.abs(x) > Math.abs(y)) this.finished = true;
        else this.upright = true;
      });
      banner.on('touch-start', () => {
        this.upright = false;
      });
      growsPressed(banner, banner, () => !this.solved);
      this.setUpTouch(banner, 1, { lifted: () => this.finished || this.bulge(banner) });
      // The fingers may have come from beside it.
      this.poll(
        0.05,
        () => this.finished && banner.active && !banner.children[0].isMoving && touches.count < 2 && this.tear(banner),
      );
    }
  }

  /** Testers have to tear it themselves. */
  protected override shortcut(): void {}

  private bulge(banner: Node): void {
    this.play(this.btnAudio);
    if (this.upright) this.node.run(this.say(banner, '要往左右撕！'));
    else this.react({ target: banner });
  }

  private tear(banner: Node): void {
    const [left, right] = banner.children;
    this.play(this.btnAudio);
    left.run(moveBy(0.2, vec(-100)), fadeOut(0.1));
    right.run(
      moveBy(0.2, vec(100)),
      fadeOut(0.1),
      call(() => {
        banner.active = false;
      }),
      this.say(this.championNode, '选我！点我！', 2),
    );
  }
}
