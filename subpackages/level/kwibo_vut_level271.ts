/** Nothing here can be eaten. But a phoenix on a cushion and the print of a claw together are the name of a dish. */
import { moveTo, node, nodes, rotateTo, together, vec, wait } from '../../engine/index.ts';
import { ClickEvent } from './frame/ClickEvent.ts';
import { on, sways } from './kit/motions.ts';

/** Where the claws run to, beside the dish on the floor. */
const AWAY = vec(265, -300);

export class kwibo_vut_level271 extends ClickEvent {
  override crossOn: ClickEvent['crossOn'] = 'screen';
  override crossesTaps = true;
  override reach = 80;
  /** Everything that lies about, these two among it. */
  things = nodes(5);
  cushion = node();
  footprint = node();
  phoenix = node();
  claws = node();

  override onLoad(): void {
    super.onLoad();
    for (const thing of this.things) {
      const judge = (tapped: boolean) => {
        if (this.isOn(this.cushion, this.footprint)) this.serve();
        else if (!tapped) this.react({ target: thing });
      };
      this.draggable(thing, judge, {
        taken: ({ location }) => {
          thing.worldPosition = location;
        },
      });
    }
  }

  private serve(): void {
    const { cushion, footprint, rightNode } = this;
    footprint.toFront();
    rightNode.position = footprint.position.plus(vec(45, -0.75 * cushion.height));
    this.solve(on(cushion, moveTo(0.5, footprint.position)), wait(0.5));
  }

  /** The phoenix leaves its dish for the side with more room; and claws are feet, so they leave too. */
  protected override ending(): void {
    const side = this.cushion.x > 0 ? -1 : 1;
    this.phoenix.run(moveTo(0.25, vec(side * 175, 50)));
    const { claws } = this;
    const goal = claws.parent!.pointFromWorld(this.node.pointToWorld(vec(side * AWAY.x, AWAY.y)));
    claws.run(
      wait(0.5),
      moveTo(0.15, claws.position.plus(vec(0, 40))),
      together(moveTo(0.5, goal), rotateTo(0.5, side * 14)),
      sways(4, 14, 0.12),
    );
    super.ending();
  }
}
