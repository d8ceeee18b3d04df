/** Two swans sulk back to back. Let them change sides, and they look each other in the face. */
import { call, flip, moveTo, node, part, repeat, Sprite, vec, wait } from '../../engine/index.ts';
import { Level, lateTips } from './frame/Level.ts';
import { kwibo_vut_TouchDragger } from './kit/kwibo_vut_TouchDragger.ts';

/** How far the second may be to the right of the first, and how much higher or lower, in units. */
const FACING = { least: 120, most: 160, aside: 20 };
/** Beak to beak; from so much further away they come by themselves. */
const KISS = { way: 138, reach: 80 };
/** The heart grows in so many steps. */
const STEPS = 50;

export class kwibo_vut_level191 extends Level {
  override tips = lateTips;
  override hold = 1.5;
  swan1Node = part(kwibo_vut_TouchDragger);
  swan2Node = part(kwibo_vut_TouchDragger);
  /** The heart between them. */
  star2 = node();
  duckNode = node();

  override onLoad(): void {
    const [first, second] = [this.swan1Node, this.swan2Node];
    for (const swan of [first, second]) swan.node.on('touch-end', () => !this.solved && this.settle(swan));
    this.duckNode.on('touch-end', () => !this.solved && this.refused(this.duckNode));
    this.poll(0.1, () => {
      const { x, y } = this.apart;
      const isHeld = first.getMoveState() || second.getMoveState() || first.node.isMoving || second.node.isMoving;
      if (this.solved || isHeld || x < FACING.least || x > FACING.most || Math.abs(y) > FACING.aside) return;
      this.makeUp();
    });
  }

  private get apart() {
    return this.swan2Node.node.position.minus(this.swan1Node.node.position);
  }

  /** A swan that was let go before the other's face comes up to it; anywhere else it goes on sulking. */
  private settle(swan: kwibo_vut_TouchDragger): void {
    const gap = this.apart.minus(vec(KISS.way));
    if (gap.length < KISS.reach) {
      const way = swan === this.swan1Node ? gap : gap.times(-1);
      swan.node.run(moveTo(0.15, swan.node.position.plus(way)));
    } else this.refused(swan.node);
  }

  private makeUp(): void {
    const { star2: heart, swan1Node: first, swan2Node: second } = this;
    this.solved = true;
    first.stopMove();
    second.stopMove();
    const sprite = heart.get(Sprite)!;
    let amount = 0;
    heart.position = first.node.position.plus(this.apart.times(0.5)).plus(0, 150);
    heart.active = true;
    heart.run(
      wait(0.5),
      repeat(
        STEPS,
        call(() => {
          amount += 1 / STEPS;
          sprite.fill = { kind: 'up', amount };
        }),
        wait(0.05),
      ),
      call(() => {
        this.duckNode.run(flip());
        this.showRight();
      }),
    );
  }
}
