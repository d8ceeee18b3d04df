/**
 * One mooncake for everybody, and she wants all five. A disguise gets her no second one. Drop them on one another: their
 * names join up, and what is left in the end is a single one with five kernels.
 */
import { moveTo, type Node, node, nodes, scaleTo, vec } from '../../engine/index.ts';
import { StateMachine } from './frame/StateMachine.ts';
import { hops, on, swap } from './kit/motions.ts';
import { meet } from './kit/places.ts';

const CAKE = '月饼';
const ALL = '五仁\n月饼';
/** How much a cake gains by each one that it takes in. */
const PUFF = 0.08;

export class kwibo_vut_level1082 extends StateMachine {
  /** Longing, and with her cake. */
  girlNode1 = node();
  girlNode2 = node();
  /** Each has its name on its first child. */
  mooncakeNode = nodes(5);
  /** Glasses and a moustache, to queue a second time. */
  disguise = node();

  override onLoad(): void {
    super.onLoad();
    for (const cake of this.mooncakeNode) this.draggable(cake, tapped => this.merge(cake, tapped));
    this.draggable(this.disguise);
  }

  private get left(): Node[] {
    return this.mooncakeNode.filter(cake => cake.active);
  }

  private merge(cake: Node, tapped: boolean): void {
    const other = this.left.find(each => each !== cake && meet(each, cake));
    if (!other) {
      if (tapped || meet(cake, this.girlNode1)) this.protest(cake);
      this.sendHome(cake);
      return;
    }
    cake.active = false;
    this.click();
    const [one, two] = [cake, other].map(({ children: [flag] }) =>
      flag.text.replaceAll('\n', '').slice(0, -CAKE.length),
    );
    const isLast = this.left.length === 1;
    other.children[0].text = isLast ? ALL : (one + two + CAKE).replace(/.{4}(?=.)/g, '$&\n');
    const { scale } = other.children[1];
    other.children[1].run(scaleTo(0.1, scale + 2 * PUFF), scaleTo(0.1, scale + PUFF));
    if (isLast) this.solve(swap(this.girlNode1, this.girlNode2), on(other, moveTo(0.2, vec())));
  }

  /** She cannot take one without hearing from the others. */
  private protest(cake: Node): void {
    const others = this.left.filter(each => each !== cake);
    for (const other of others) other.run(hops(2, 30, 0.1));
    this.node.run(this.say(others[0], '还有我！'));
  }
}
