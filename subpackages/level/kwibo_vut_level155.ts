/** Sun and rain hang as far apart as they can. Bring them together, and there is the rainbow. */
import { call, moveTo, nodes, parts, pic, scaleTo, together, vec, wait } from '../../engine/index.ts';
import { Level } from './frame/Level.ts';
import { kwibo_vut_TouchDragger } from './kit/kwibo_vut_TouchDragger.ts';

/** How near they must come, sideways and in height, in units. */
const NEAR = 100;
/** Where the others stay in the end: stuck into the grass, and on the sun's nose. */
const UMBRELLA = vec(225, -345);
const GLASSES = vec(-210, -28);
/** At this distance they begin to blush. */
const SHY = 560;

export class kwibo_vut_level155 extends Level {
  /** An umbrella, sunglasses, the sun and the rain. */
  pictures = parts(kwibo_vut_TouchDragger, 4);
  star = pic('rainbow-met');
  /** The cheeks of the sun and of the rain cloud. */
  blushNode = nodes(2);

  override onLoad(): void {
    const [, , sun, rain] = this.pictures;
    for (const { node: thing } of this.pictures)
      thing.on('touch-end', () => !this.solved && !this.haveMet && this.refused(thing));
    this.poll(0.1, () => {
      const distance = sun.node.position.distance(rain.node.position);
      for (const cheeks of this.blushNode) cheeks.opacity = 255 * Math.max(0, 1 - distance / SHY);
      if (!this.solved && !sun.getMoveState() && !rain.getMoveState() && this.haveMet) this.join();
    });
  }

  private get haveMet(): boolean {
    const [, , { node: sun }, { node: rain }] = this.pictures;
    return Math.abs(sun.x - rain.x) <= NEAR && Math.abs(sun.y - rain.y) <= NEAR;
  }

  private join(): void {
    const [{ node: umbrella }, { node: glasses }, { node: sun }, { node: rain }] = this.pictures;
    this.solved = true;
    for (const picture of this.pictures) picture.stopMove();
    umbrella.run(wait(0.8), moveTo(0.4, UMBRELLA));
    glasses.run(wait(0.8), together(moveTo(0.4, GLASSES), scaleTo(0.4, 0.75)));
    rain.run(
      moveTo(0.4, sun.position.plus(12, -1)),
      wait(0.4),
      call(() => {
        sun.active = false;
        rain.destroyChildren();
        rain.pic = this.star;
        rain.setSize(640, 384);
        // It grows on its way, so that the edge of the screen never cuts it.
        rain.scale = 0.35;
        rain.toFront();
        glasses.toFront();
      }),
      together(moveTo(0.4, vec(0, 40)), scaleTo(0.4, 1)),
      call(() => this.showRight()),
    );
  }
}
