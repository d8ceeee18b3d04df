/** Two door gods, and one of them wears trainers. His robe is stuck in them: first pull off the shoes, then the robe. */
import { type Node, node, wait } from '../../engine/index.ts';
import { hops, on } from './kit/motions.ts';
import { PulledOff } from './kit/pulledOff.ts';
import type { Way } from './kit/ways.ts';

/** A robe that is stuck in the shoes does not move. */
const heldBy =
  (shoes: Node): Way =>
  (to, from) =>
    shoes.active ? from : to;

export class kwibo_vut_level1321 extends PulledOff {
  /** The real one, who wears armour beneath. */
  human1 = node();
  cloth1 = node();
  shoes1 = node();
  /** The impostor. */
  human2 = node();
  cloth2 = node();
  shoes2 = node();
  dialog = node();

  override onLoad(): void {
    super.onLoad();
    const { human1, human2, cloth1, cloth2, shoes1, shoes2 } = this;
    const says = (who: Node, text: string) => this.node.run(this.say(who, text, 1.5));
    // Worn things keep their order: the shoes hold the robe, also when somebody has pulled at it.
    const staysBeneath = true;
    this.pullable(
      shoes1,
      () => says(human1, '看，真铠甲！'),
      () => this.miss(shoes1),
      { staysBeneath },
    );
    this.pullable(
      cloth1,
      () => says(human1, '里外都是真的！'),
      () => this.miss(cloth1),
      { way: heldBy(shoes1), staysBeneath },
    );
    this.pullable(
      shoes2,
      () => {
        if (cloth2.active) says(human2, '糟糕，\n袍子松了……');
        this.look();
      },
      () => this.tapped(shoes2),
      { staysBeneath },
    );
    this.pullable(
      cloth2,
      () => this.look(),
      () => {
        this.sendHome(cloth2);
        this.react({ target: shoes2.active ? cloth2 : shoes2 });
      },
      { way: heldBy(shoes2), staysBeneath },
    );
  }

  private look(): void {
    if (this.cloth2.active || this.shoes2.active) return;
    this.solve(on(this.human2, hops(2, 50, 0.1, this.click)), wait(0.1), this.popUp(this.dialog), wait(0.5));
  }
}
