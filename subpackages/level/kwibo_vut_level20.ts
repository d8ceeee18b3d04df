/**
 * Hide-and-seek: neither the cloth nor the basket can hide the dog. Out of sight is out of the screen, where somebody hides
 * already, but for a tail. Drag the dog over the edge, and a dinosaur is pushed out at the other side.
 */
import { call, ease, jumpTo, moveTo, node, part, scaleTo, together, vec, wait } from '../../engine/index.ts';
import { kwibo_vut_Common } from '../../script/kwibo_vut_Common.ts';
import { Level } from './frame/Level.ts';
import { onLift } from './kit/gestures.ts';
import { kwibo_vut_TouchDragger } from './kit/kwibo_vut_TouchDragger.ts';

/** How far beyond the edge the middle of the dog must be, in units. */
const BEYOND = 50;
/** How much of the dinosaur shows, as a share of its width. */
const SHOWS = 0.2;
/** Where its head is at the end, if it looks to the right. */
const HEAD = vec(195, 205);

export class kwibo_vut_level20 extends Level {
  dogNode = part(kwibo_vut_TouchDragger);
  clothNode = node();
  basketNode = node();
  dinosaurNode = node();
  /** What shows of it, for the finger. */
  tailNode = node();

  /** Way from the middle of the screen to its side. */
  private get edge(): number {
    return kwibo_vut_Common.screenWidth / 2;
  }

  override onLoad(): void {
    const { dogNode: dog, dinosaurNode: dinosaur } = this;
    this.tailNode.x = this.edge;
    dinosaur.x = this.edge + dinosaur.width * (0.5 - SHOWS);
    const isHidden = () => Math.abs(dog.node.x) > this.edge + BEYOND;
    this.goal(isHidden, () => this.squeezeIn(Math.sign(dog.node.x)));
    for (const thing of [this.clothNode, this.basketNode]) onLift(thing, () => this.react({ target: thing }));
    onLift(dog.node, () => {
      if (!isHidden()) this.sitDown();
    });
  }

  /** Found its place, the dog pulls in its tail as well; there is room for one only. */
  private squeezeIn(side: number): void {
    const { dinosaurNode: dinosaur, rightNode } = this;
    const { node: dog } = this.dogNode;
    this.dogNode.stopMove();
    dog.run(moveTo(0.3, vec(side * (this.edge + dog.width / 2), dog.y)));
    // It comes in backwards, from the other side.
    dinosaur.x = -side * Math.abs(dinosaur.x);
    dinosaur.scaleX = side;
    dinosaur.run(moveTo(0.4, vec(0, dinosaur.y), ease.backOut));
    rightNode.x = side * Math.abs(rightNode.x);
    // So large, and nothing to hide behind but a handkerchief.
    const { clothNode: cloth } = this;
    cloth.zOrder = 1;
    cloth.run(
      wait(1.3),
      together(jumpTo(0.35, vec(-side * HEAD.x, HEAD.y), 80), scaleTo(0.35, 1.15)),
      call(() => this.play('kwibo_vut_pop')),
    );
  }

  /** The dog was let go where it can still be seen. */
  private sitDown(): void {
    const { node: dog } = this.dogNode;
    if (Math.abs(dog.x) > this.edge - dog.width / 2) dog.run(this.say(dog, '还露着半边！\n再推推我！'));
    else this.react({ target: dog });
  }
}
