/** Two logs on a first date have nothing to say. Rub where they meet until there are sparks: the matchmaker has waited for that. */
import { forever, node, nodes, scaleTo, show, vec } from '../../engine/index.ts';
import { onLift } from './kit/gestures.ts';
import { RubOff } from './kit/rub.ts';

/** How far the logs rub against each other, in units, and how much of that a unit of the finger makes. */
const RUB = { most: 14, unit: 0.15 };
/** What they say as the frost between them thins, by its opacity. */
const THAW = [
  { below: 200, log: 0, words: '你好？' },
  { below: 100, log: 1, words: '有点热……' },
];

export class kwibo_vut_level333 extends RubOff {
  override rightAt = vec(40, -60);
  fireNode = node();
  /** Grows where the fire will be. */
  sparkNode = node();
  log = nodes(2);
  private thaws = THAW;
  /** Where both stand at rest. */
  private rest = 0;

  override onLoad(): void {
    super.onLoad();
    this.rest = this.log[0].y;
    this.pointNode.on('touch-move', ({ location, startLocation }) => {
      const { x, y } = location.minus(startLocation);
      if (!this.solved) this.shift(Math.max(-RUB.most, Math.min(RUB.most, (x + y) * RUB.unit)));
    });
    onLift(this.pointNode, () => this.shift(0));
  }

  /** One log goes up and the other down. */
  private shift(way: number): void {
    const [first, second] = this.log;
    first.y = this.rest + way;
    second.y = this.rest - way;
  }

  protected override rubbed(): void {
    const { opacity } = this.pointNode;
    this.sparkNode.active = true;
    this.sparkNode.scale = 1.6 - opacity / 200;
    const [next] = this.thaws;
    if (!next || opacity >= next.below) return;
    this.thaws = this.thaws.slice(1);
    this.node.run(this.say(this.log[next.log], next.words));
  }

  protected override succeed(): void {
    this.shift(0);
    this.sparkNode.active = false;
    this.fireNode.run(show(), forever(scaleTo(0.1, 2), scaleTo(0.1, 2.2)));
    this.showRightOn(this.pointNode);
  }
}
