/** A burst of coins that fly to the balance, one close behind the other. */
import { bezierTo, Component, call, type Node, node, vec, wait } from '../../../engine/index.ts';
import { kwibo_vut_Common } from '../../kwibo_vut_Common.ts';

const SPARE = 50;
/** Seconds that the coins lie, between two that start, and that each flies. */
const LIE = 0.15;
const GAP = 0.02;
const FLIGHT = 0.3;
/** How far the way bends to either side at its start and at its end, in units. */
const BEND = { start: 50, end: 100 };
/** Where they go without a balance on the screen: beyond its upper left corner. */
const NOWHERE = vec(-300, 667);

const random = (reach: number) => kwibo_vut_Common.myRandom(-reach, reach);

export class quimbel_goldFlyNode extends Component {
  /** The area from which they start. */
  m_goldNode = node();
  /** What all of them are copied from. */
  m_goldIconNode = node();
  m_createCount = 40;
  private readonly pool: Node[] = [];
  private m_goldIconNodeArr: Node[] = [];
  private target?: Node;

  override onLoad(): void {
    for (let i = 0; i < SPARE; i++) this.pool.push(this.m_goldIconNode.copy());
  }

  setTargetPos(target?: Node): void {
    this.target = target;
  }

  override onEnable(): void {
    for (const coin of [...this.m_goldIconNodeArr]) this.land(coin);
    const area = this.m_goldNode;
    area.scale = 1;
    this.m_goldIconNodeArr = Array.from({ length: this.m_createCount }, () => {
      const coin = this.pool.pop() ?? this.m_goldIconNode.copy();
      coin.active = true;
      coin.position = vec(random(area.width / 2), random(area.height / 2));
      return area.add(coin);
    });
    area.stopAll();
    area.run(
      wait(LIE),
      call(() => this.fly()),
    );
  }

  private fly(): void {
    const end = this.target?.isValid ? this.m_goldNode.placeOf(this.target) : NOWHERE;
    this.m_goldIconNodeArr.forEach((coin, i) => {
      const bends = [coin.position.plus(random(BEND.start), 0), end.plus(random(BEND.end), 0)] as const;
      coin.run(
        wait(GAP * (i + 1)),
        bezierTo(FLIGHT, ...bends, end),
        call(() => this.land(coin)),
      );
    });
  }

  private land(coin: Node): void {
    if (!coin.parent) return;
    coin.stopAll();
    coin.detach();
    this.pool.push(coin);
  }
}
