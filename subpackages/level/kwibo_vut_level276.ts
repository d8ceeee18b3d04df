/** A wolf among the sheep. Carry the meat past them: one begins to drool. Let go there, and out it comes. */
import { call, node, repeat, wait } from '../../engine/index.ts';
import { ClickEvent } from './frame/ClickEvent.ts';
import { conceal, hops, on, reveal } from './kit/motions.ts';
import { touch } from './kit/places.ts';

/** What a sheep says to a present. */
const THANKS: Record<string, string> = { grass1: '谢谢！', grass2: '谢谢！', rock: '咔！……', pork: '我吃素！' };
/** What the one says that has no grass in its mouth. */
const FULL = '我刚吃撑了，\n问问别的羊！';

export class kwibo_vut_level276 extends ClickEvent {
  override hold = 0.5;
  override back = 0.3;
  sheepRoot = node();
  /** The wolf in its fleece, calm and drooling. */
  targetSheep = node();
  waterSheep = node();
  wolf = node();
  targetNode1 = node();
  grass1 = node();
  grass2 = node();
  rock = node();
  pork = node();
  private isEating = false;

  override onLoad(): void {
    super.onLoad();
    const { grass1, grass2, rock, pork, targetSheep, waterSheep } = this;
    for (const sheep of this.sheepRoot.children) {
      sheep.on('touch-end', () => this.onWrong({ target: sheep }));
      sheep.on('touch-cancel', () => this.open && this.node.run(this.say(sheep, '懒得动，你走走！')));
    }
    for (const thing of [grass1, grass2, rock, pork]) {
      const moved = () => {
        if (thing !== pork) return;
        this.isEating = touch(pork, this.targetNode1);
        targetSheep.active = !this.isEating;
        waterSheep.active = this.isEating;
      };
      const dropped = () => {
        if (thing === pork && this.isEating) {
          pork.destroy();
          this.comeOut();
          return;
        }
        const sheep = this.sheepRoot.children.find(s => touch(s, thing));
        const isClose = thing === pork && sheep === targetSheep.parent;
        if (isClose) this.node.run(this.say(sheep!, '再……再近点！'));
        else if (sheep) this.node.run(this.say(sheep, sheep.find('blade') ? THANKS[thing.name] : FULL));
        else this.node.run(this.say(thing, '先给羊闻闻！'));
        this.miss(thing);
      };
      this.draggable(thing, dropped, { moved });
    }
  }

  private comeOut(): void {
    const { wolf } = this;
    this.solve(
      conceal(this.targetSheep, this.waterSheep),
      reveal(wolf),
      on(wolf, repeat(3, hops(1, 50, 0.15), call(this.click))),
      wait(0.1),
    );
  }
}
