/** The smallest number from 1, 2 and 3 needs a decimal point, and a ladybird has one to spare: 1.23. */
import { type Node, node, nodes, type Vec } from '../../engine/index.ts';
import { SingleLock } from './frame/FlagLock.ts';
import { kwibo_vut_TouchDragger } from './kit/kwibo_vut_TouchDragger.ts';
import { isAround } from './kit/places.ts';

/** How far from its place the point may lie, sideways and up or down. */
const NEAR = { x: 15, y: 30 };
/** Beyond this it lies between other digits. */
const BESIDE = 80;
/** How large the point is to the finger, once it is off. */
const THUMB = 110;

export class kwibo_vut_level19 extends SingleLock {
  /** The three digits and the point. */
  numNode = nodes(4);
  /** Three places for digits, and the one for the point. */
  frameNode = nodes(4);
  /** Where the digits are at home. */
  posNode = nodes(3);
  ladybirdNode = node();
  /** What is left where one of its spots was. */
  bareNode = nodes(6);
  dotNode = node();
  /** The digit in each place; 0 when it is empty. */
  private btnIndexList = [0, 0, 0];

  override onLoad(): void {
    const point = this.numNode[3];
    point.on('touch-start', ({ location }) => {
      if (!this.dotNode.active) this.pickOff(point.parent!.pointFromWorld(location));
    });
  }

  override onBtn(_event: unknown, code: string | number): void {
    if (!this.open) return;
    this.play(this.btnAudio);
    const digit = Number(code);
    const piece = this.numNode[digit - 1];
    const place = this.btnIndexList.indexOf(digit);
    if (place >= 0) {
      this.btnIndexList[place] = 0;
      piece.position = this.posNode[digit - 1].position;
    } else {
      const free = this.btnIndexList.indexOf(0);
      this.btnIndexList[free] = digit;
      piece.position = this.frameNode[free].position;
    }
  }

  private get inOrder(): boolean {
    return this.btnIndexList.join('') === '123';
  }

  /** Whichever spot the finger comes down on goes with it. */
  private pickOff(finger: Vec): void {
    const point = this.numNode[3];
    const far = (spot: Node) => this.node.placeOf(spot).distance(finger);
    this.bareNode.reduce((best, spot) => (far(spot) < far(best) ? spot : best)).active = true;
    this.dotNode.active = true;
    point.position = finger;
    point.setSize(THUMB, THUMB);
  }

  /** With the digits in order only the point is amiss, and the ladybird tells which way. */
  protected override refused(thing?: Node): void {
    if (this.btnIndexList.includes(0)) this.node.run(this.say(this.ladybirdNode, '还有空位呢！'));
    else if (this.inOrder && this.dotNode.active) this.node.run(this.say(this.ladybirdNode, this.advice, 2));
    else super.refused(thing);
  }

  private get advice(): string {
    const { x, y } = this.numNode[3].position.minus(this.frameNode[3].position);
    if (x < -BESIDE) return '前面没有0，\n点不了！';
    if (x > BESIDE) return '还能更小！';
    if (Math.abs(y) > NEAR.y) return y > 0 ? '再低一点！' : '再高一点！';
    return x > 0 ? '往左一点！' : '往右一点！';
  }

  protected override isRight(): boolean {
    return this.inOrder && isAround(this.numNode[3], this.frameNode[3], -NEAR.x, -NEAR.y);
  }

  protected override solve(): void {
    this.numNode[3].get(kwibo_vut_TouchDragger)?.stopMove();
    super.solve();
  }
}
