/** A chair of ten matches stands on its head. One leg and the top of its back change sides, and it stands on its feet. */
import { type Node, node, vec } from '../../engine/index.ts';
import { FewMoves } from './kit/fewMoves.ts';

/** Which two places are to be filled, and which two matches must have left theirs for it. */
const CHAIRS = [
  { filled: [0, 2], left: ['match1', 'match9'] },
  { filled: [1, 2], left: ['match2', 'match9'] },
];

/** Nearer than this to a free place, in units, a match was meant for it. */
const CLOSE = 130;

export class kwibo_vut_level275 extends FewMoves {
  override moves = 2;
  override reach = 70;
  matchRoot = node();
  face = node();
  /** How a match lies in each place, and in the slot in which it began. */
  private readonly angles = new Map<Node, number>();

  override onLoad(): void {
    super.onLoad();
    for (const place of this.places()) this.angles.set(place, place.children[0].angle);
    for (const place of this.targetNode) place.destroyChildren();
    this.setUp(this.matchRoot);
  }

  protected override places(): Node[] {
    return [...this.targetNode, ...this.matchRoot.children];
  }

  protected override judge(): boolean | undefined {
    const chair = CHAIRS.find(({ filled }) => filled.every(i => this.targetNode[i].children.length));
    return chair?.left.every(slot => !this.matchRoot.child(slot)!.children.length);
  }

  /** The match turns the short way: its head may lie at either end. */
  protected override settle(match: Node, place: Node): void {
    const angle = this.angles.get(place)!;
    const other = angle >= 0 ? angle - 180 : angle + 180;
    const isNearer = Math.abs(other - match.angle) < Math.abs(angle - match.angle);
    match.angle = isNearer ? other : angle;
  }

  protected override goBack(match: Node): void {
    const isClose = this.targetNode.some(
      place => !place.children.length && place.placeOf(match).distance(vec()) < CLOSE,
    );
    if (this.open && isClose) this.node.run(this.say(this.face, '差一点，放准些！'));
    super.goBack(match);
    match.angle = this.angles.get(match.parent!)!;
  }
}
