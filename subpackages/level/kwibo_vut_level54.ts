/** Five dark bottles, and a dumpling that longs for fizz. Shake the phone, and give it the bottle that foams over. */
import { node, nodes } from '../../engine/index.ts';
import { sways } from './kit/motions.ts';
import { Posed } from './kit/posed.ts';

export class kwibo_vut_level54 extends Posed {
  /** The last one has soda in it. */
  bottle = nodes(5);
  dumplingNode = node();
  room = node();

  override onLoad(): void {
    super.onLoad();
    const { bottle: bottles, dumplingNode: dumpling, room } = this;
    const tell = (words: string) => this.node.run(this.say(dumpling, words, undefined, 'below'));
    this.onMovedByHand([room], () => tell('手指摇不动桌子！'));
    // Whoever drags the soda to the dumpling has chosen it.
    this.onMovedByHand(bottles, (bottle, { location }) => {
      const isSoda = bottle === bottles[4];
      const isGiven = dumpling.worldBox().contains(location);
      if (isGiven && isSoda) this.solve();
      else if (isGiven) this.react({ target: bottle });
      else {
        bottle.run(sways(3, 10, 0.05));
        if (this.before[0].active) tell('手指没劲，\n摇不出泡！');
      }
    });
  }
}
