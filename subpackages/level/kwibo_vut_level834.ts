/**
 * Three hearts of the hero's offend the monster: it wants to be the only one. Put them together, one on another, and the
 * big heart flies to it. Attacking only costs him all three.
 */
import {
  type Action,
  call,
  fadeIn,
  fadeOut,
  forever,
  moveBy,
  moveTo,
  type Node,
  node,
  nodes,
  randomInt,
  remove,
  rotateBy,
  together,
  type Vec,
  vec,
  wait,
} from '../../engine/index.ts';
import { StateMachine } from './frame/StateMachine.ts';
import { hops, on, reveal, swap } from './kit/motions.ts';
import { meet } from './kit/places.ts';
import { bounded } from './kit/ways.ts';

/** Sizes of two hearts in one, and of three. */
const TWO = 1.5;
const THREE = 2;
/** How far, in degrees, the outer hearts lean to the middle one now and then. */
const LEAN = 16;
/** How far small hearts lie from the monster's middle at the most. */
const ROUND = 100;

export class kwibo_vut_level834 extends StateMachine {
  override way = bounded;
  bulletAudio = 'kwibo_vut_whoosh';
  boxAudio = 'kwibo_vut_collide';
  heroNode = node();
  monsterNode = node();
  /** The monster's looks, offended and reconciled. */
  monsterSulking = node();
  monsterSprite = node();
  loveNode = node();
  heartNode = nodes(3);
  lightNode = node();
  textNode = node();

  override onLoad(): void {
    super.onLoad();
    for (const heart of this.heartNode) this.draggable(heart);
    const [left, , right] = this.heartNode;
    const lean = (angle: number) => forever(wait(2), rotateBy(0.2, angle), rotateBy(0.2, -angle));
    left.run(lean(LEAN));
    right.run(lean(-LEAN));
    for (const thing of [this.heroNode, this.textNode]) this.homes.set(thing, thing.position);
  }

  private get shown(): Node[] {
    return this.heartNode.filter(heart => heart.active);
  }

  protected override dropped(heart: Node): void {
    const other = this.shown.find(other => other !== heart && meet(heart, other));
    if (!other) {
      this.miss(heart);
      return;
    }
    this.click();
    heart.active = false;
    if (this.shown.length > 1) other.scale = TWO;
    else this.give(other);
  }

  private give(heart: Node): void {
    const { monsterNode: monster } = this;
    heart.scale = THREE;
    heart.toFront();
    this.solve(
      reveal(this.loveNode),
      on(heart, moveTo(0.5, monster.position)),
      swap(this.monsterSulking, this.monsterSprite),
      call(() => monster.run(hops(2, 50, 0.2, this.click))),
      on(heart, fadeOut(0.1)),
      call(() => this.rain()),
      wait(0.4),
    );
  }

  /** Small hearts fly from one to the other, and appear around the monster, behind its glad face. */
  private rain(): void {
    const { node, heroNode, monsterNode } = this;
    const fly = call(heart => heart.run(moveBy(0.5, vec(420))));
    for (let i = 0; i < 3; i++) this.addHeart(node, heroNode.position, 0.3 * i, fly, fadeIn(0.3), wait(0.2));
    const somewhere = () => randomInt(2 * ROUND + 1) - ROUND;
    for (let i = 0; i < 5; i++)
      this.addHeart(monsterNode, vec(somewhere(), somewhere()), 0.1 * i, fadeIn(0.3), wait(0.5));
  }

  private addHeart(parent: Node, at: Vec, after: number, ...story: Action[]): void {
    const heart = parent.add(this.heartNode[0].copy());
    heart.siblingIndex = parent === this.node ? this.monsterNode.siblingIndex : 0;
    heart.active = true;
    heart.scale = 1;
    heart.opacity = 0;
    heart.position = at;
    heart.run(wait(after), ...story, fadeOut(0.3), remove());
  }

  onAttackBtn(): void {
    if (!this.open) return;
    const { heroNode: hero, monsterNode: monster, lightNode: flash, textNode: loss } = this;
    this.busy = true;
    this.click();
    this.node.run(
      reveal(flash),
      call(() => flash.run(fadeOut(0.3))),
      wait(0.1),
      this.sound(this.bulletAudio),
      wait(0.1),
      reveal(loss),
      call(() => loss.run(moveBy(0.2, vec(0, 20)), together(moveBy(0.1, vec(0, 10)), fadeOut(0.1)))),
      wait(0.8),
      on(monster, moveBy(0.1, vec(-300))),
      this.sound(this.boxAudio),
      wait(0.1),
      on(monster, moveBy(0.1, vec(300))),
      call(() => {
        this.node.run(...this.shown.reverse().map(heart => on(heart, fadeOut(0.05))));
        this.refuse({ target: hero });
        hero.run(together(moveBy(0.6, vec(-500)), rotateBy(0.6, -720)));
      }),
      wait(1.5),
      call(() => this.startAnew()),
    );
  }

  private startAnew(): void {
    const { heroNode: hero, lightNode: flash, textNode: loss } = this;
    for (const [thing, home] of this.homes) thing.position = home;
    for (const thing of [...this.heartNode, flash, loss]) thing.opacity = 255;
    for (const heart of this.heartNode) {
      heart.active = true;
      heart.scale = 1;
    }
    flash.active = loss.active = false;
    hero.angle = 0;
    this.busy = false;
  }
}
