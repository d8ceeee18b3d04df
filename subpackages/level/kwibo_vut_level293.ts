/** Who wears the golden chain? It trails out of the picture, and its owner is too heavily laden to come in. */
import { moveTo, node, vec, view } from '../../engine/index.ts';
import { ClickEvent } from './frame/ClickEvent.ts';
import { pannable } from './kit/pan.ts';

/** How far below his feet the tick stands. */
const BELOW = 20;
/** Where the street lies when its owner has all the room that he needs to fall over, and the seconds to get there. */
const STAGE = 675;
const GLIDE = 0.3;

export class kwibo_vut_level293 extends ClickEvent {
  override hold = 0.9;
  override crossOn: ClickEvent['crossOn'] = 'screen';
  touchNode = node();
  /** The street with the three men. */
  content = node();
  man3 = node();

  override onLoad(): void {
    super.onLoad();
    pannable(this.touchNode, this.content, { left: 0, right: view.width, while: () => this.open });
  }

  override onRight(): void {
    if (!this.open) return;
    const { content, man3, rightNode } = this;
    const { position } = content;
    // The tick belongs where he will stand.
    content.x = STAGE;
    const below = man3.pointToWorld(vec(0, -man3.height / 2 - BELOW));
    rightNode.position = rightNode.parent!.pointFromWorld(below);
    content.position = position;
    content.run(moveTo(GLIDE, vec(STAGE, position.y)));
    this.solve();
  }
}
