/** A lucky cat sleeps at work. Nothing but money opens its eyes: lay the banknotes over both of them. */
import { forever, label, moveTo, type Node, node, part, rotateTo, scaleTo, vec } from '../../engine/index.ts';
import { SingleLock } from './frame/FlagLock.ts';
import { kwibo_vut_TouchDragger } from './kit/kwibo_vut_TouchDragger.ts';
import { wrongMark } from './kit/marks.ts';

/** How near the money must be until the cat dreams of it, in units. */
const SCENT = 330;

/** Whether a thing lies wholly within the box of another. */
export function encloses(outer: Node, inner: Node): boolean {
  const [box, { left, bottom, right, top }] = [outer.worldBox(), inner.worldBox()];
  return box.contains(vec(left, bottom)) && box.contains(vec(right, top));
}

export class kwibo_vut_level107 extends SingleLock {
  moneyNode = part(kwibo_vut_TouchDragger);
  eyeNode = node();
  girlNode = node();
  wrongNode1 = wrongMark();
  armNode = node();
  dreamLabel = label();

  override onLoad(): void {
    const { moneyNode: money, eyeNode: eyes } = this;
    this.poll(0.1, () => {
      this.dreamLabel.text = this.node.placeOf(eyes).distance(money.node.position) < SCENT ? '￥￥￥' : 'Zzz';
    });
    this.goal(
      () => this.open && !money.getMoveState() && encloses(money.node, eyes),
      () => this.wakeUp(),
    );
  }

  /** The cat takes the money to its heart and beckons like mad. */
  private wakeUp(): void {
    const { node: money } = this.moneyNode;
    this.moneyNode.stopMove();
    money.run(moveTo(0.3, this.girlNode.position.plus(-8, -125)));
    money.run(scaleTo(0.3, 0.62));
    this.armNode.run(forever(rotateTo(0.15, -6), rotateTo(0.15, 34)));
  }

  playFlaseaction(): void {
    if (this.open) this.refuse(this.wrongNode1, this.girlNode);
  }
}
