/** A lucky cat sleeps at work. Nothing but money opens its eyes: lay the banknotes over both of them. */
import { forever, label, moveTo, node, part, rotateTo, scaleTo } from '../../engine/index.ts';
import { SingleLock } from './frame/FlagLock.ts';
import { isTap, onLift } from './kit/gestures.ts';
import { kwibo_vut_TouchDragger } from './kit/kwibo_vut_TouchDragger.ts';
import { wrongMark } from './kit/marks.ts';
import { isWithin, touch } from './kit/places.ts';

/** How near the money must be until the cat dreams of it, in units. */
const SCENT = 330;

export class kwibo_vut_level107 extends SingleLock {
  moneyNode = part(kwibo_vut_TouchDragger);
  eyeNode = node();
  girlNode = node();
  wrongNode1 = wrongMark();
  armNode = node();
  dreamLabel = label();

  override onLoad(): void {
    const { moneyNode, eyeNode: eyes } = this;
    const { node: money } = moneyNode;
    // It lies under the cup at first, but never gets lost there.
    money.on('touch-start', () => money.toFront());
    onLift(money, touch => {
      if (this.open && isTap(touch)) this.node.run(this.say(this.girlNode, '太远了，看不清……'));
    });
    const covers = () => isWithin(eyes, money);
    let wasHeld = false;
    this.poll(0.1, () => {
      const isHeld = moneyNode.getMoveState();
      if (wasHeld && !isHeld && !covers() && touch(money, this.girlNode)) this.react({ target: money });
      wasHeld = isHeld;
      this.dreamLabel.text = eyes.position.distance(money.position) < SCENT ? '￥￥￥' : 'Zzz';
    });
    this.goal(
      () => this.open && !moneyNode.getMoveState() && covers(),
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
