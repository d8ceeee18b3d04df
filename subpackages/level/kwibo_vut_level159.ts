/** The stone wears a door plate: please knock. Whoever knocks four times has knocked it to pieces. */
import { type Node, node, nodes, rotateTo, wait } from '../../engine/index.ts';
import { Drive } from './kit/car.ts';
import { meet } from './kit/places.ts';

/** What is heard from inside, knock by knock. */
const ANSWERS = ['谁呀？', '没人！', '说了没人！\n再敲试试！', '来了来了……'];
/** How far the two halves sink, in units, and how far the plate hangs askew, in degrees. */
const SUNK = 20;
const ASKEW = 14;

export class kwibo_vut_level159 extends Drive {
  override near = 100;
  override knock = { turn: 180, slide: 100 };
  /** What the stone looks like after one, two and three knocks. */
  stoneImages = nodes(3);
  doorplateNode = node();
  /** The plate as it lies on the road, wrong side up. */
  backNode = node();
  /** Who lived in the stone. */
  tenantNode = node();
  private clickCount = 0;

  /** Someone knocks; it takes two raps to be polite. */
  btnAction(): void {
    this.play(this.btnAudio);
    this.play(this.btnAudio);
    if (this.free) return;
    this.node.run(this.say(this.stonePosNode, ANSWERS[this.clickCount++]));
    this.knock = { turn: 0, slide: 0 };
    this.crumble();
  }

  /** The stone is a house, and cannot be pushed out of the way. */
  override pulledAt(thing: Node): void {
    if (thing === this.stoneNode) this.node.run(this.say(this.stonePosNode, '没敲门\n就推？', undefined, 'right'));
    else super.pulledAt(thing);
  }

  private crumble(): void {
    const { stoneNode: stone, clickCount: count } = this;
    for (const [i, image] of this.stoneImages.entries()) image.active = i === count - 1;
    if (count === 2) this.doorplateNode.run(rotateTo(0.2, ASKEW));
    if (count === 3) {
      for (const part of stone.children) part.active = part === this.stoneImages[2] || part === this.doorplateNode;
      for (const thing of [stone, this.stonePosNode]) thing.y -= SUNK;
    }
    if (count < 4) return;
    stone.active = false;
    this.backNode.active = true;
    this.tenantNode.active = true;
    this.node.run(wait(1), this.say(this.tenantNode, '我家呢？'));
    this.free = true;
  }

  protected override crashes(): boolean {
    return meet(this.carBtnNode, this.stoneNode);
  }
}
