/** A television in a swimming ring is about to fall off its shelf. Pull the water up to it, and it floats. */
import { ease, forever, node, nodes, rotateTo, vec } from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';
import type { Answer } from './kit/marks.ts';
import { fencedArea } from './kit/ways.ts';

/** The water stays so far below what it lifts, middle to middle. */
const BELOW = 150;

export class kwibo_vut_level510 extends TouchSetup {
  /** The water. */
  sunNode = node();
  /** What it has to reach; the first is what it lifts. */
  mountainNode = nodes();

  override onLoad(): void {
    super.onLoad();
    const { sunNode: water } = this;
    const [lifted] = this.mountainNode;
    const dry = new Set(this.mountainNode);
    const area = fencedArea(-450, 350);
    this.setUpTouch(water, 2, {
      way: (to, from) => vec(from.x, Math.min(area(to, from).y, lifted.y - BELOW)),
      moved: () => {
        const reached = [...dry].find(thing => water.sizeBox(1 / 3).overlaps(thing.sizeBox()));
        if (reached) dry.delete(reached);
        if (!dry.size) this.win(water);
      },
    });
    lifted.run(forever(rotateTo(0.4, 4, ease.sineInOut), rotateTo(0.4, -2, ease.sineInOut)));
  }

  playBtnSound(event: Answer): void {
    this.play(this.btnAudio);
    this.react(event);
  }

  protected override succeed(): void {
    const [lifted] = this.mountainNode;
    lifted.stopAll();
    lifted.angle = 0;
    lifted.children[0].run(rotateTo(0.3, 10));
    this.scheduleOnce(() => this.showRightOn(), 0.3);
  }
}
