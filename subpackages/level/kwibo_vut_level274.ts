/**
 * A triangle of ten penguins, and the bottom row has had enough. To put one down on the ice helps nobody: it wants to be
 * stood on its point with three moves. Its three corners move, the rest stays.
 */
import { call, moveBy, type Node, node, rotateTo, together, vec, wait } from '../../engine/index.ts';
import { FewMoves } from './kit/fewMoves.ts';

/** The corners, and those between them who end up in the upper row. */
const CORNERS = ['ball0', 'ball6', 'ball9'];
const UPPER = ['ball1', 'ball2'];
/** From this penguin on they stand in the bottom row. */
const BOTTOM = 6;
/** Seconds for which one can carry nine, and where the ground is on which they land. */
const STRENGTH = 1.5;
const GROUND = -250;

export class kwibo_vut_level274 extends FewMoves {
  override clicks = true;
  override reach = 40;
  ballRoot = node();

  override onLoad(): void {
    super.onLoad();
    this.setUp(this.ballRoot);
    // Who turns the phone over has moved nobody, and is told so.
    this.watchPose('HANDSTAND');
  }

  protected override judge(): boolean | undefined {
    const isEmpty = (slot: string) => !this.ballRoot.child(slot)!.children.length;
    return (this.targetNode.every(place => place.children.length) && CORNERS.every(isEmpty)) || undefined;
  }

  /** Who carries others sweats. */
  protected override settle(penguin: Node, place: Node): void {
    penguin.find('sweat')!.active = place === this.targetNode[2];
  }

  protected override goBack(penguin: Node): void {
    super.goBack(penguin);
    penguin.find('sweat')!.active = +penguin.name >= BOTTOM;
    if (!this.open) return;
    // Somebody has put it down on the ice, where nobody carries anybody.
    this.giveClue();
    this.node.run(this.say(penguin, '站这儿不行，\n冰脚！', 1.5));
  }

  /** Four have nobody on their shoulders any more and lean back; one carries them all. */
  protected override ending(): void {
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
    this.node.run(
      wait(0.4),
      this.say(boss, '阿……', 1, 'below'),
      wait(STRENGTH - 0.4),
      this.say(boss, '阿嚏！', 0.6, 'below'),
      wait(0.2),
      call(() => this.tumble()),
    );
    super.ending();
  }

  /** They all come down, and lie about as they fell. */
  private tumble(): void {
    this.play('kwibo_vut_collide');
    [...this.slots.keys()].forEach((penguin, i) => {
      const { x, y } = this.node.pointFromWorld(penguin.worldPosition);
      const way = vec((i - 4.5) * 58 - x, GROUND + (i % 3) * 34 - y);
      penguin.run(together(moveBy(0.35, way), rotateTo(0.35, i % 2 ? 80 : -70)));
    });
  }
}
