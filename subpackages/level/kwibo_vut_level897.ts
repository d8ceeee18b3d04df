/**
 * Three young ladies in the street, and each says that she always stays at home. Push the street to the left: she who does
 * sits in the house next door.
 */
import { call, moveBy, type Node, nodes, settle, together, vec, view } from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';
import { on } from './kit/motions.ts';

/** How far a finger must go to the side, in units. */
const SWIPE = 50;

export class kwibo_vut_level897 extends TouchSetup {
  override right = 99;
  override finished = true;
  override rightAt = vec(75, -300);
  /** The street and the room, side by side. */
  contentArr = nodes(2);
  /** What hears the swipes. */
  bagArray = nodes();
  /** Whether the scene can be pushed to the left, and to the right. */
  private areaArr = [1, 0];
  private isRuning = false;

  override onLoad(): void {
    super.onLoad();
    for (const surface of this.bagArray) {
      surface.width = view.width;
      surface.takesOver = true;
      this.setUpTouch(surface, 1, {
        lifted: (_, { location, startLocation }) => this.swipe(location.x - startLocation.x),
      });
    }
    this.contentArr.forEach((screen, i) => {
      screen.setSize(view.width, view.height);
      screen.position = vec(i * view.width);
      settle(screen);
    });
  }

  private swipe(way: number): void {
    const side = Math.sign(way);
    if (this.solved || this.isRuning || Math.abs(way) <= SWIPE || !this.areaArr[side < 0 ? 0 : 1]) return;
    this.areaArr.reverse();
    this.isRuning = true;
    this.node.run(
      together(...this.contentArr.map(screen => on(screen, moveBy(0.3, vec(side * view.width))))),
      call(() => {
        this.isRuning = false;
      }),
    );
  }

  protected override succeed(lady?: Node): void {
    this.showRightOn(lady);
  }
}
