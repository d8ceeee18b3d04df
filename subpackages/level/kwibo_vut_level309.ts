/** A volcano that never loses its temper. It cannot stand the heat, though: put the sun on it. */
import { Box, call, fadeOut, forever, moveBy, moveTo, node, scaleTo, vec } from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';
import { playArea } from './kit/ways.ts';

/** Half the size of the place on the mountain where weather counts. */
const REACH = 100;
/** Where the sun sinks into the mountain. */
const CRATER = vec(10, -50);

export class kwibo_vut_level309 extends TouchSetup {
  override hold = 1.5;
  override rightAt = vec(225, -110);
  boomAudio = 'kwibo_vut_collide';
  sunNode = node();
  cloudNode = node();
  dryPlaceNode = node();
  mountainNode = node();
  /** The eruption. */
  volcanoNode = node();
  smileNode = node();

  override onLoad(): void {
    super.onLoad();
    const { sunNode: sun, cloudNode: cloud, dryPlaceNode, mountainNode } = this;
    const { x, y } = mountainNode.position;
    const mountain = new Box(x - REACH, y - REACH, x + REACH, y + REACH);
    const way = playArea();
    let cooled = false;
    this.setUpTouch(dryPlaceNode, 3, { way });
    this.setUpTouch(sun, 2, { way, moved: () => sun.sizeBox().overlaps(mountain) && this.win() });
    this.setUpTouch(cloud, 1, {
      way,
      moved: () => {
        if (!cloud.sizeBox().overlaps(mountain)) return;
        cooled = true;
        this.moving = false;
        this.onBtn({ target: cloud }, 1);
      },
      lifted: tapped => {
        if (tapped) this.onBtn({ target: cloud }, 1);
        if (cooled) this.goHome(cloud);
        cooled = false;
      },
    });
  }

  onMountain(): void {
    if (this.solved) return;
    const { smileNode: smile } = this;
    const wide = Math.min(2.2, smile.scale + 0.3);
    smile.run(scaleTo(0.2, wide));
    this.node.run(this.say(this.mountainNode, wide > 1.5 ? '真没事！' : '没关系！'));
  }

  protected override succeed(): void {
    const { sunNode: sun, volcanoNode: volcano, mountainNode, dryPlaceNode } = this;
    sun.siblingIndex = mountainNode.siblingIndex;
    sun.run(
      moveTo(0.3, CRATER),
      fadeOut(0.2),
      call(() => {
        volcano.active = true;
        this.play(this.boomAudio);
        for (const thing of [volcano, mountainNode, dryPlaceNode])
          thing.run(forever(moveBy(0.1, vec(0, 10)), moveBy(0.1, vec(0, -10))));
        this.showRightOn();
      }),
    );
  }
}
