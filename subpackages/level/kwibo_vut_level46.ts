/** A bear asleep on its feet, and a boss between it and the sofa. Turn the phone to the right, and all lie down. */
import { type Node, node } from '../../engine/index.ts';
import { Posed } from './kit/posed.ts';

/** How far each thing slides when right is down. */
const WAYS = { bear: 205, boss: 120, clock: 520, coffee: 250 };
/** How flat the boss is with the bear on top. */
const FLAT = 0.7;

export class kwibo_vut_level46 extends Posed {
  bear = node();
  boss = node();
  room = node();
  /** Part of its way that everything has slid. */
  private slid = 0;
  private wasHeld = false;
  private wasPulled = false;

  override onLoad(): void {
    super.onLoad();
    this.onMovedByHand([this.room], () => this.react({ target: this.bear }));
  }

  /** At first it only groans; whoever goes on hears what is lighter. */
  override react(event: { target?: Node }): void {
    if (this.solved) return;
    if (event.target !== this.bear || !this.wasPulled) super.react(event);
    else this.refused(undefined, '= again');
    this.wasPulled ||= event.target === this.bear;
  }

  /** Everything slides as long as the phone lies on its side, and back when it is put up too early. */
  override update(dt: number): void {
    super.update(dt);
    const held = this.solved || !!this.pose?.held;
    if (this.wasHeld && !held) this.node.run(this.say(this.bear, '别扶我起来！', undefined, 'left'));
    this.wasHeld = held;
    const step = dt / this.seconds;
    const slid = Math.min(1, Math.max(0, this.slid + (held ? step : -step)));
    for (const [name, way] of Object.entries(WAYS)) this.node.child(name)!.x += way * (slid - this.slid);
    this.boss.scaleX = this.boss.scaleY * (1 - (1 - FLAT) * slid);
    this.slid = slid;
  }
}
