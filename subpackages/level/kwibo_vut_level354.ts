/** A boss showers his employee with work. Let the two change places, and the next heap is his own. */
import { call, moveTo, type Node, node, rotateBy, together, wait } from '../../engine/index.ts';
import { BossScene } from './kit/boss.ts';
import { on } from './kit/motions.ts';
import { isNear } from './kit/places.ts';

export class kwibo_vut_level354 extends BossScene {
  override crossesTaps = true;
  /** How near to one another the two must be brought. */
  targetDis = 200;
  /** The work on the little desk, sheet by sheet. */
  heapNode = node();

  override onLoad(): void {
    super.onLoad();
    const { hero, boss } = this;
    for (const [piece, other] of [
      [hero, boss],
      [boss, hero],
    ])
      this.draggable(piece, tapped => {
        if (isNear(piece, other, this.targetDis)) this.changePlaces(piece, other);
        else {
          this.sendHome(piece);
          if (!tapped)
            this.node.run(wait(0.15), this.say(piece, piece === hero ? '我走了，谁来坐？' : '我也想坐那儿！'));
        }
      });
  }

  /** Once they have changed places, he who sits in the armchair fires at the other. */
  protected override get duel(): [Node, Node] {
    const [shooter, target] = super.duel;
    return this.isBig ? [target, shooter] : [shooter, target];
  }

  private changePlaces(piece: Node, other: Node): void {
    const go = (who: Node, to: Node) => on(who, together(moveTo(0.2, this.homes.get(to)!), rotateBy(0.2, -180)));
    for (const card of [piece, other]) this.keep(card);
    this.busy = true;
    this.node.run(
      together(go(piece, other), go(other, piece)),
      call(() => {
        this.isBig = true;
        this.busy = false;
      }),
      this.say(this.hero, '换就换，\n能有多累？', undefined, 'left'),
    );
  }

  /** Whatever arrives after the change is the boss's. */
  protected override landed(): void {
    super.landed(this.isBig);
    if (this.isBig) return;
    const sheet = this.heapNode.children.find(({ active }) => !active);
    if (sheet) sheet.active = true;
    this.node.run(this.say(this.hero, '发得好！\n谁坐那儿，谁干活！', undefined, 'left'));
  }
}
