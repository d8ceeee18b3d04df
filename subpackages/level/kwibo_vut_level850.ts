/** A turtle has been crossing the road for days, and a car waits. No way leads round it: carry it to the roadside. */
import { call, DESIGN, fadeOut, type Node, node, view, wait } from '../../engine/index.ts';
import { DropSetup, type Grip } from './frame/TouchSetup.ts';
import type { Answer } from './kit/marks.ts';
import { sticksOut } from './kit/places.ts';
import { askForVideo, offersVideo } from './kit/video.ts';

export class kwibo_vut_level850 extends DropSetup {
  override movable = 1;
  override raises = false;
  override targets = 0;
  videoIcon = node();
  /** The turtle in the grass, dizzy. */
  arrived = node();

  override onLoad(): void {
    super.onLoad();
    const [turtle] = this.bagArray;
    const { width } = turtle;
    // On a wide screen the roadside is no further away.
    this.fit(() => {
      turtle.width = width + view.width - DESIGN.width;
    });
    this.videoIcon.active = offersVideo();
  }

  protected override setUpTouch(piece: Node, index: number, grip: Grip): void {
    const moved = () => {
      this.finished = sticksOut(piece);
    };
    super.setUpTouch(piece, index, { ...grip, moved });
  }

  /** Who carries it has the right idea, but not gone far enough. */
  override react(answer: Answer): void {
    const [turtle] = this.bagArray;
    if (answer.target === turtle) this.node.run(this.say(turtle, '再送我一程！'));
    else super.react(answer);
  }

  getTip({ target }: Answer): void {
    if (offersVideo()) askForVideo();
    else this.onBtn({ target }, 0);
    this.play(this.btnAudio);
  }

  protected override succeed(): void {
    const [turtle] = this.bagArray;
    const side = Math.sign(turtle.x);
    this.arrived.x *= side;
    turtle.run(
      fadeOut(0.2),
      call(() => this.showRightOn()),
      wait(1.2),
      // It comes from the right.
      this.say(this.arrived, side > 0 ? '我刚从\n这边来！' : '头好晕，\n我要回家！', 1.8),
    );
  }
}
