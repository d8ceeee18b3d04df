/**
 * Poke the red doll three times, then the yellow one five times. After the third poke the yellow one is red with anger, and
 * counts as red until he has calmed down: wait for him, then poke on.
 */
import { label, type Node, node, rotateTo } from '../../engine/index.ts';
import { ClickEvent } from './frame/ClickEvent.ts';

const RED = 3;
const YELLOW = 5;
/** Pokes that the yellow doll bears, and seconds that his anger lasts. */
const PATIENCE = 3;
const ANGER = 1.5;

export class kwibo_vut_level268 extends ClickEvent {
  box1 = node();
  box2 = node();
  num1 = label();
  num2 = label();
  redDoll = node();
  /** The two tempers of the second doll. */
  calm = node();
  angry = node();
  /** His smile. */
  smile = node();
  private hits1 = 0;
  private hits2 = 0;
  /** Pokes that are still wanted. */
  private red = RED;
  private yellow = YELLOW;

  override onLoad(): void {
    super.onLoad();
    this.startAgain();
  }

  private startAgain(): void {
    this.busy = false;
    this.hits1 = 0;
    this.hits2 = 0;
    this.num1.text = '';
    this.num2.text = '';
    this.red = RED;
    this.yellow = YELLOW;
    this.rage(false);
  }

  /** The second doll goes red with anger, or is himself again. */
  private rage(on: boolean): void {
    this.angry.active = on;
    this.calm.active = !on;
    this.smile.scaleY = 1;
  }

  onBox({ target }: { target: Node }): void {
    if (!this.open) return;
    this.click();
    if (target === this.box1) this.num1.text = `${++this.hits1}`;
    else this.num2.text = `${++this.hits2}`;
    const isRed = target === this.box1 || this.angry.active;
    if (isRed) this.red--;
    else this.yellow--;

    if (this.red === 0 && this.yellow === 0) this.solve();
    else if (isRed ? this.red < 0 || this.yellow < YELLOW : this.red !== 0) this.fail(target);
    else this.enjoy(target);
  }

  private enjoy(doll: Node): void {
    for (const tumbler of [this.redDoll, this.calm, this.angry])
      if (tumbler.parent === doll) tumbler.run(rotateTo(0.06, 10), rotateTo(0.1, -7), rotateTo(0.08, 0));
    if (doll === this.box1) this.react({ target: this.redDoll });
    else this.smile.scaleY -= 0.35;
    if (doll === this.box2 && this.yellow === YELLOW - PATIENCE) {
      this.rage(true);
      this.scheduleOnce(() => this.rage(false), ANGER);
    }
  }

  private fail(target: Node): void {
    this.busy = true;
    // Who is red with anger says so himself.
    if (target === this.box2 && this.angry.active) {
      this.refused(this.angry);
      this.answered.add(target);
    }
    this.refuse({ target });
    this.scheduleOnce(() => this.startAgain(), 1);
  }
}
