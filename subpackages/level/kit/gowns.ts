/** A wardrobe that scrolls: she tries on whatever is dropped on her, and only the last gown will do. */
import { call, moveTo, node, nodes, wait } from '../../../engine/index.ts';
import { on, reveal } from './motions.ts';
import { Strip } from './strip.ts';

/** The last of the four. */
const RIGHT = 3;

export class Gowns extends Strip {
  girlNode = node();
  /** The gowns as she wears them, and as they hang in the wardrobe. */
  clothesNode = nodes(4);
  skirtNode = nodes(4);
  private worn?: number;

  override onLoad(): void {
    super.onLoad();
    this.skirtNode.forEach((gown, i) => {
      this.draggable(gown, () => {
        if (this.isOn(gown, this.girlNode)) this.tryOn(i);
        else this.sendHome(gown);
      });
    });
  }

  private tryOn(choice: number): void {
    const { clothesNode, skirtNode, girlNode, homes, worn } = this;
    const gown = skirtNode[choice];
    this.click();
    this.busy = true;
    clothesNode.forEach((gown, i) => {
      gown.active = i === choice;
    });
    gown.active = false;
    gown.position = homes.get(gown)!;
    const back = [];
    if (worn !== undefined) {
      const last = skirtNode[worn];
      last.position = girlNode.position;
      back.push(reveal(last), on(last, moveTo(0.5, homes.get(last)!)));
    }
    this.worn = choice;
    if (choice === RIGHT) {
      this.solve(...back, call(this.click), wait(0.5));
      return;
    }
    this.refused(gown);
    this.node.run(
      ...back,
      call(() => {
        this.busy = false;
      }),
    );
  }
}
