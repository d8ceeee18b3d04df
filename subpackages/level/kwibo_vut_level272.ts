/** Breakfast out of what stands about in the landscape: the sun on a white cloud is a fried egg. */
import { hide, moveTo, node, nodes, scaleTo, together, vec, wait } from '../../engine/index.ts';
import { ClickEvent } from './frame/ClickEvent.ts';
import { on, swap } from './kit/motions.ts';

/** Nearer than this, things are together. */
const TOGETHER = 150;
/** Where the stars fall on the white of the egg. */
const GRAINS = [vec(-95, 5), vec(20, -72), vec(100, 30)];
/** The man's mouth, seen from his middle, and the seconds after which he eats. */
const MOUTH = vec(0, 70);
const EATS = 1.1;

export class kwibo_vut_level272 extends ClickEvent {
  override crossOn: ClickEvent['crossOn'] = 'screen';
  override crossesTaps = true;
  /** Everything that can be moved, these four among it. */
  things = nodes();
  cloud = node();
  sun = node();
  face = node();
  house = node();
  moon = node();
  rays = node();
  yolk = node();
  star = nodes(3);

  override onLoad(): void {
    super.onLoad();
    for (const thing of this.things)
      this.draggable(
        thing,
        tapped => {
          if (this.isEgg()) this.fry();
          else if (this.isTogether()) this.node.run(this.say(this.face, '这儿不能煎，\n换个地方！'));
          else if (!tapped) this.react({ target: thing });
          // What he was given does not hide him.
          this.face.toFront();
        },
        {
          taken: ({ location }) => {
            thing.worldPosition = location;
          },
        },
      );
  }

  private isEgg(): boolean {
    const { cloud, sun, face, house } = this;
    return (
      this.isTogether() &&
      sun.position.distance(face.position) > TOGETHER &&
      cloud.position.distance(house.position) > TOGETHER
    );
  }

  private isTogether(): boolean {
    return this.cloud.position.distance(this.sun.position) < TOGETHER;
  }

  /** The stars come down on it like salt, he eats it all up, and without a sun it is night. What he refused goes home. */
  protected override ending(): void {
    const { cloud, face, house, moon, star: stars, sun } = this;
    for (const thing of [house, moon]) thing.run(moveTo(0.3, this.homes.get(thing)!));
    stars.forEach((star, i) => {
      const place = cloud.position.plus(GRAINS[i]);
      star.zOrder = sun.zOrder + 1;
      star.run(wait(i * 0.12), together(moveTo(0.3, place), scaleTo(0.3, 0.4)));
    });
    this.scheduleOnce(() => {
      for (const thing of [cloud, sun, ...stars])
        thing.run(together(moveTo(0.35, face.position.plus(MOUTH)), scaleTo(0.35, 0.1)), hide());
    }, EATS);
    super.ending();
  }

  private fry(): void {
    const { cloud, sun, rightNode } = this;
    const middle = cloud.position.plus(vec(10, 0));
    rightNode.position = middle.plus(vec(65, -sun.height - 20));
    this.solve(on(sun, moveTo(0.5, middle)), swap(this.rays, this.yolk), wait(0.5));
  }
}
