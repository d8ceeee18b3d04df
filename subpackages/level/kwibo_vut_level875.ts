/** Which of three eggs hatches a hero? None: all are empty. Put the word "hero" from the question into one, and tap it. */
import { call, forever, type Node, node, nodes, rotateBy, scaleTo, wait } from '../../engine/index.ts';
import { StateMachine } from './frame/StateMachine.ts';
import type { Answer } from './kit/marks.ts';
import { conceal, emerge, hops, on, swap } from './kit/motions.ts';
import { isNear } from './kit/places.ts';
import { anywhere, bounded } from './kit/ways.ts';

/** How near an egg the magnifier shows what is in it, in units. */
const SEEN = 110;

export class kwibo_vut_level875 extends StateMachine {
  override way = bounded;
  scaleAudio = 'kwibo_vut_gift';
  heroNode = node();
  lightNode = node();
  textNode = node();
  eggNode = nodes(3);
  magnifierNode = node();
  /** What the magnifier shows of any egg: nobody is in. */
  insideNode = node();
  /** The egg that holds the word. */
  private full?: Node;

  override onLoad(): void {
    super.onLoad();
    this.draggable(this.textNode, () => this.fill(), { way: anywhere });
    this.poll(0, () => {
      this.insideNode.active = this.eggNode.some(egg => egg.active && isNear(this.magnifierNode, egg, SEEN));
    });
  }

  private fill(): void {
    const { textNode: word } = this;
    this.full = this.eggNode.find(egg => this.isOn(word, egg));
    if (this.full) {
      this.pulls = [this.full];
      this.node.run(swap(word, this.full.children[0]));
    } else this.miss(word);
  }

  onClickEgg(_: Answer, index: string): void {
    if (!this.open) return;
    const egg = this.eggNode[+index];
    if (egg === this.full) this.hatch(egg);
    else this.refuse({ target: egg }, 'thing');
  }

  private hatch(egg: Node): void {
    const { heroNode: hero, lightNode: light } = this;
    const swell = [scaleTo(0.2, 2.5), call(this.click)];
    const settle = scaleTo(0.2, 2);
    const hop = [hops(1, 50, 0.2), call(this.click)];

    hero.position = light.position = egg.position;
    light.active = true;
    light.run(forever(rotateBy(4, 360)));
    egg.toFront();
    this.solve(
      on(egg, ...swell, settle, ...swell, settle, ...swell),
      this.sound(this.scaleAudio),
      conceal(egg),
      emerge(hero, 0.2),
      on(hero, ...hop, ...hop),
      wait(0.5),
    );
  }
}
