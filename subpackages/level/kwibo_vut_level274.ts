/**
 * A triangle of ten penguins, and the bottom row has had enough. To put one down on the ice helps nobody: it wants to be
 * stood on its point with three moves. Its three corners move, the rest stays.
 */
import { call, moveBy, type Node, node, rotateTo, scaleTo, together, type Vec, vec, wait } from '../../engine/index.ts';
import { FewMoves } from './kit/fewMoves.ts';

/** The corners, and those between them who end up in the upper row. */
const CORNERS = ['ball0', 'ball6', 'ball9'];
const UPPER = ['ball1', 'ball2'];
/** From this penguin on they stand in the bottom row. */
const BOTTOM = 6;
/** Nearer than this to a free place, in units, one has meant it. */
const CLOSE = 90;
/** Seconds for which one can carry nine, and for which they fly. */
const STRENGTH = 0.6;
const FLIGHT = 0.3;
/** Where they land, and where he comes to stand. */
const DRIFTS = [-300, -215, -130, 130, 215, 300, -260, -172, 260].map((x, i) => vec(x, i < 6 ? -50 : -165));
const FRONT = vec(0, -60);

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

  /** Who carries others sweats. */
  protected override settle(penguin: Node, place: Node): void {
    penguin.find('sweat')!.active = place === this.targetNode[2];
  }

  protected override goBack(penguin: Node): void {
    const isClose = this.targetNode.some(
      place => !place.children.length && place.placeOf(penguin).distance(vec()) < CLOSE,
    );
    super.goBack(penguin);
    penguin.find('sweat')!.active = +penguin.name >= BOTTOM;
    if (!this.open) return;
    // Somebody has put it down on the ice, where nobody carries anybody.
    this.giveClue();
    this.node.run(this.say(penguin, isClose ? '差一点，\n再站准些！' : '站这儿不行，\n冰脚！', 1.5));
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
    this.node.run(
      wait(0.3),
      this.say(boss, '阿……', 0.6, 'below'),
      wait(STRENGTH),
      call(() => this.scatter(boss)),
      this.say(boss, '阿嚏！', 2, 'right'),
    );
    super.ending();
  }

  /** He sneezes, and nine fly off into the snow, head first. He comes to the front, with nobody on his shoulders. */
  private scatter(boss: Node): void {
    this.play('kwibo_vut_collide');
    const fly = (penguin: Node, to: Vec, angle: number, scale: number) => {
      const way = to.minus(this.node.pointFromWorld(penguin.worldPosition));
      penguin.run(together(moveBy(FLIGHT, way), rotateTo(FLIGHT, angle), scaleTo(FLIGHT, scale)));
    };
    const others = [...this.slots.keys()].filter(penguin => penguin !== boss);
    others.forEach((penguin, i) => {
      penguin.find('shades')!.active = false;
      penguin.find('sweat')!.active = false;
      penguin.find('drift')!.active = true;
      fly(penguin, DRIFTS[i], 180 + ((i % 3) - 1) * 24, 1.1);
    });
    boss.find('sweat')!.active = false;
    fly(boss, FRONT, 0, 2.5);
  }
}
