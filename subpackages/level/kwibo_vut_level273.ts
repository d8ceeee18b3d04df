/**
 * 1 + 1 = 5: it looks like chalk, but no eraser helps, as it is laid of bars. Both upright bars of the 5 pushed across to
 * its other side make it a 2.
 */
import { forever, moveBy, moveTo, type Node, node, nodes, vec, wait } from '../../engine/index.ts';
import { ClickEvent } from './frame/ClickEvent.ts';
import { on } from './kit/motions.ts';

/** Seconds in which a bar glides into its place, and from there to the tick, by which of the two came last. */
const GLIDE = 0.3;
const PAUSE = [0.4, 0.9];

export class kwibo_vut_level273 extends ClickEvent {
  override hold = 1;
  override reach = 80;
  override back = GLIDE;
  /** Bars that only seem to matter. */
  bar = nodes(7);
  mainBar = nodes(2);
  targetNode = nodes(2);
  eyes = node();
  eraser = node();

  override onLoad(): void {
    super.onLoad();
    for (const thing of [...this.bar, this.eraser]) this.draggable(thing, () => this.giveBack(thing));
    this.mainBar.forEach((bar, i) => {
      this.draggable(bar, () => {
        if (this.isThere(i)) {
          this.put(i);
          return;
        }
        this.giveBack(bar);
        // Up and down they would make the same 2, but not here.
        if (this.isOn(bar, this.targetNode[1 - i])) this.node.run(this.say(this.bar[4], '别上下换，\n左右换！'));
      });
    });
    // The 5 keeps looking to where its bars should go.
    this.eyes.run(forever(wait(1.6), moveBy(0.15, vec(14, 0)), wait(0.5), moveBy(0.15, vec(-14, 0))));
  }

  private giveBack(thing: Node): void {
    this.showWood();
    this.refused(thing);
    this.sendHome(thing);
  }

  /** What looked like chalk turns out to be bars. */
  private showWood(): void {
    for (const { children } of [...this.bar, ...this.mainBar]) {
      children[0].active = false;
      children[1].active = true;
    }
    this.eyes.active = true;
  }

  /** A bar that is still in somebody's hand is not there yet. */
  private isThere(i: number): boolean {
    const bar = this.mainBar[i];
    return !this.held.has(bar) && this.isOn(bar, this.targetNode[i]);
  }

  private put(i: number): void {
    this.showWood();
    const glide = on(this.mainBar[i], moveTo(GLIDE, this.targetNode[i].position));
    if (this.isThere(1 - i)) this.solve(glide, wait(PAUSE[i]));
    else this.node.run(glide);
  }
}
