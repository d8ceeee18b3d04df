/** A triangle of ten penguins, to be stood on its point with three moves: its three corners move, the rest stays. */
import { node, rotateTo } from '../../engine/index.ts';
import { FewMoves } from './kit/fewMoves.ts';

/** The corners, and those between them who end up in the upper row. */
const CORNERS = ['ball0', 'ball6', 'ball9'];
const UPPER = ['ball1', 'ball2'];

export class kwibo_vut_level274 extends FewMoves {
  override clicks = true;
  override reach = 40;
  ballRoot = node();

  override onLoad(): void {
    super.onLoad();
    this.setUp(this.ballRoot);
  }

  protected override judge(): boolean | undefined {
    const isEmpty = (slot: string) => !this.ballRoot.child(slot)!.children.length;
    return (this.targetNode.every(place => place.children.length) && CORNERS.every(isEmpty)) || undefined;
  }

  /** Four have nobody on their shoulders any more and lean back; one carries them all. */
  protected override ending(): number {
    const [left, right, foot] = this.targetNode;
    for (const { children } of [left, right, ...UPPER.map(slot => this.ballRoot.child(slot)!)]) {
      const [penguin] = children;
      penguin.find('shades')!.active = true;
      penguin.find('sweat')!.active = false;
      penguin.run(rotateTo(0.3, -12));
    }
    const [boss] = foot.children;
    boss.find('sweat')!.active = true;
    boss.find('shades')!.angle = 24;
    super.ending();
    return 0.8;
  }
}
