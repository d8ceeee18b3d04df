/** The same race, but nobody may touch the snail. A duck stands still while a hand rests on its head: hold both. */
import { type Node, nodes } from '../../engine/index.ts';
import { onLift } from './kit/gestures.ts';
import { Race } from './kit/race.ts';

export class kwibo_vut_level412 extends Race {
  /** What they dream of while they wait. */
  dream = nodes(3);
  private readonly patted = new Set<Node>();
  /** Ducks with a hand on them that came before the start; it does not count. */
  private readonly early = new Set<Node>();
  private wasEarly = false;
  /** Where the snail starts. */
  private startX = 0;

  override onLoad(): void {
    super.onLoad();
    this.startX = this.snail.x;
    this.snail.on('touch-start', () => this.react({ target: this.snail }));
    for (const duck of this.ducks) {
      duck.on('touch-start', () => {
        if (this.isStart) this.pat(duck);
        else {
          this.early.add(duck);
          this.react({ target: duck });
        }
      });
      const lift = () => {
        this.early.delete(duck);
        if (!this.isStart) return;
        this.play(this.btnAudio);
        this.letGo(duck);
        this.waddle(duck);
      };
      onLift(duck, lift);
    }
  }

  override update(dt: number): void {
    super.update(dt);
    for (const each of this.dream) each.active = this.snail.x === this.startX;
  }

  override goBtn(): void {
    if (!this.isStart) this.wasEarly = this.early.size > 0;
    super.goBtn();
  }

  protected override refused(thing?: Node): void {
    super.refused(this.wasEarly ? this.node.find('goBtn') : thing);
  }

  protected override runs(racer: Node): boolean {
    return !this.patted.has(racer);
  }

  protected override init(): void {
    super.init();
    for (const duck of this.ducks) this.letGo(duck);
  }

  private pat(duck: Node): void {
    this.patted.add(duck);
    duck.stopAll();
    duck.angle = 0;
    duck.child('bliss')!.active = true;
  }

  private letGo(duck: Node): void {
    this.patted.delete(duck);
    duck.child('bliss')!.active = false;
  }
}
