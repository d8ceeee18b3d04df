/** Night, and the sun lies in bed behind a mountain. Pulled up into the sky, it makes the day, and room for the moon. */
import { Box, node, view } from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';

/** How far the sun must stand above the mountain, in units. */
const CLEAR = 50;
/** Who has lifted it so far, in units, is told that it was nearly up. */
const RISES = 60;

export class kwibo_vut_level297 extends TouchSetup {
  sunNode = node();
  /** The sun with its nightcap, which no bubble covers. */
  head = node();
  /** The mountain by night, and by day. */
  mountainNode = node();
  mountainNode2 = node();

  override onLoad(): void {
    super.onLoad();
    const { sunNode, mountainNode } = this;
    const ground = sunNode.y;
    const mountain = mountainNode.sizeBox();
    let protests = true;
    let risen = 0;
    this.setUpTouch(sunNode, 2, {
      way: (to, from) => (Math.abs(to.x) <= view.width / 2 && to.y >= ground ? to : from),
      moved: () => {
        if (protests) this.node.run(this.say(this.head, '别掀我被子！'));
        protests = false;
        risen = sunNode.y - ground;
        const { left, bottom, right, top } = sunNode.sizeBox();
        if (!new Box(left, bottom - CLEAR, right, top).overlaps(mountain)) this.win();
      },
      lifted: tapped => {
        protests = true;
        if (tapped) this.onBtn({ target: sunNode }, 2);
        else if (!this.solved && risen > RISES) this.node.run(this.say(this.head, '才拉一半，我又躺下了！'));
        risen = 0;
      },
      back: 0,
    });
  }

  protected override succeed(): void {
    this.mountainNode.active = false;
    this.sunNode.active = false;
    this.mountainNode2.active = true;
    this.showRightOn();
  }
}
