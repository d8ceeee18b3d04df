/**
 * One blow is allowed, and the prize is always in the last of three golden eggs; a chick sits in the others. Sweep the
 * hammer through all three without letting go.
 */
import { call, type Node, node, nodes, pic, rotateBy, type TouchEvent, vec } from '../../engine/index.ts';
import { ClickEvent } from './frame/ClickEvent.ts';
import { touch } from './kit/places.ts';

/** Seconds from the tick until the chicks leave. */
const HATCH = 0.8;

export class kwibo_vut_level247 extends ClickEvent {
  override crossOn: ClickEvent['crossOn'] = 'screen';
  hammer = node();
  /** Each holds its picture "egg", the prize "coin", and a "guest" who has never seen one. */
  egg_roots = nodes(3);
  egg_broken = pic('egg-gold-broken');
  private readonly broken = new Set<Node>();

  override onLoad(): void {
    super.onLoad();
    this.draggable(this.hammer, () => this.judge(), { moved: () => this.sweep() });
  }

  private get whole(): Node[] {
    return this.egg_roots.filter(egg => !this.broken.has(egg));
  }

  private sweep(): void {
    const hit = this.whole.find(egg => touch(this.hammer, egg));
    if (!hit) return;
    this.smash(hit);
    const [next] = this.whole;
    if (next) this.node.run(this.say(next, '别过来！', 0.4));
  }

  private smash(egg: Node): void {
    this.broken.add(egg);
    egg.child('egg')!.pic = this.egg_broken;
    egg.child(this.broken.size === 3 ? 'coin' : 'guest')!.active = true;
  }

  private judge(): void {
    if (!this.broken.size) {
      this.react({ target: this.hammer });
      return;
    }
    this.hammer.active = false;
    if (this.broken.size === 3) this.solve();
    else {
      this.node.run(this.say(this.whole[0], '呼，差点轮到我！'));
      this.fail();
    }
  }

  /** The chicks leave their shells: what they saw first must be their mother. */
  protected override ending(): void {
    this.scheduleOnce(() => {
      for (const egg of this.broken) egg.child('guest')!.active = false;
    }, HATCH);
    super.ending();
  }

  /** One egg for itself is always empty. */
  onEgg({ target: egg }: TouchEvent): void {
    if (!this.open || this.broken.has(egg)) return;
    this.busy = true;
    egg.toFront();
    this.hammer.moveInto(egg);
    this.hammer.position = vec(95, 100);
    this.hammer.run(
      ...[30, -60, 60, -60].map(turn => rotateBy(0.15, turn)),
      call(() => {
        this.hammer.active = false;
        this.smash(egg);
        this.refused(egg);
        this.fail();
      }),
    );
  }

  private fail(): void {
    this.busy = true;
    for (const egg of this.broken) {
      // Whoever has something to say has said it.
      this.answered.add(egg);
      this.refuse({ target: egg });
    }
    this.startOver();
  }
}
