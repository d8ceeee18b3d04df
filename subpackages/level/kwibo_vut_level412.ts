/** The same race, but nobody may touch the snail. A duck stands still while a hand rests on its head: hold both. */
import { type Node, nodes } from '../../engine/index.ts';
import { onLift } from './kit/gestures.ts';
import { Race } from './kit/race.ts';

export class kwibo_vut_level412 extends Race {
  /** What they dream of while they wait. */
  dream = nodes(3);
  private readonly patted = new Set<Node>();
  /** Where the snail starts. */
  private startX = 0;

  override onLoad(): void {
    super.onLoad();
    this.startX = this.snail.x;
    this.snail.on('touch-start', () => this.react({ target: this.snail }));
    for (const duck of this.ducks) {
      duck.on('touch-start', () => (this.isStart ? this.pat(duck) : this.react({ target: duck })));
      const lift = () => {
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
