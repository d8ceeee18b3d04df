/**
 * The princess stands there in her socks. Follow the footprints to the right: a bug with sixteen feet has borrowed whatever
 * it could find. Tap it, and the crystal shoes fly back.
 */
import { call, jumpBy, moveBy, moveTo, node, together, vec, view, wait } from '../../engine/index.ts';
import { ClickScene } from './frame/ClickEvent.ts';
import { on, swap } from './kit/motions.ts';
import { pannable } from './kit/pan.ts';

/** Where the scene shows both the bug and the place where the shoes land. */
const MEETING = vec(-590, 0);

export class kwibo_vut_level943 extends ClickScene {
  override quakes = false;
  touchNode = node();
  /** The hall, twice as wide as the screen. */
  content = node();
  /** A bottle like a glass shoe. */
  scent = node();
  /** It stands before the bottle. */
  handbag = node();
  /** The shoes on the bug's feet, and on their way back. */
  worn = node();
  crystalShoes = node();

  override onLoad(): void {
    super.onLoad();
    pannable(this.touchNode, this.content, { left: -view.width, right: 0, while: () => this.open });
    for (const shoes of [this.worn, this.scent, this.handbag])
      shoes.on('touch-cancel', () => this.react({ target: shoes }));
  }

  onClick(): void {
    this.click();
    if (!this.open) return;
    const { node, content, worn, crystalShoes: shoes, rightNode } = this;
    this.solve(
      swap(worn, shoes),
      together(
        on(content, moveTo(0.3, MEETING)),
        on(shoes, moveBy(0.2, vec(0, 150)), jumpBy(0.5, vec(-200, -300), 100)),
      ),
      wait(0.1),
      call(() => {
        rightNode.position = node.placeOf(shoes).plus(170, 0);
      }),
    );
  }
}
