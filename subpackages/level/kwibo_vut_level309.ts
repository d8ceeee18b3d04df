/** A volcano that cannot get its sneeze out. Who looks into the sun has to sneeze: put it before its eyes. */
import { Box, call, fadeOut, forever, moveBy, moveTo, node, scaleTo, vec } from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';
import { playArea } from './kit/ways.ts';

/** Half the size of the place on the mountain where weather counts. */
const REACH = 100;
/** Where the mountain looks into the sun. */
const EYES = vec(10, -50);
/** How far its nose swells when it is tickled. */
const SWOLLEN = 1.4;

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
  noseNode = node();

  override onLoad(): void {
    super.onLoad();
    const { sunNode: sun, cloudNode: cloud, dryPlaceNode, mountainNode } = this;
    const { x, y } = mountainNode.position;
    const mountain = new Box(x - REACH, y - REACH, x + REACH, y + REACH);
    const way = playArea();
    let cooled = false;
    this.setUpTouch(dryPlaceNode, 3, {
      way,
      lifted: tapped => (tapped ? this.onBtn({ target: dryPlaceNode }, 3) : this.react({ target: dryPlaceNode })),
    });
    this.setUpTouch(sun, 2, {
      way,
      moved: () => sun.sizeBox().overlaps(mountain) && this.win(),
      lifted: tapped => {
        if (tapped) this.onBtn({ target: sun }, 2);
        else if (!this.solved) this.node.run(this.say(mountainNode, '太偏了，没晃着眼！', undefined, 'below'));
      },
    });
    this.setUpTouch(cloud, 1, {
      way,
      moved: () => {
        if (!cloud.sizeBox().overlaps(mountain)) return;
        cooled = true;
        this.dropAll();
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
    const { noseNode: nose } = this;
    const full = nose.scale > 1;
    nose.run(scaleTo(0.2, full ? 1 : SWOLLEN));
    this.node.run(this.say(this.mountainNode, full ? '没了……光挠没用！' : '阿……'));
  }

  protected override succeed(): void {
    const { sunNode: sun, volcanoNode: volcano, mountainNode, dryPlaceNode } = this;
    sun.run(
      moveTo(0.3, EYES),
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
