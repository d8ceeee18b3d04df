/** A hero and a monster wear the same jumper. Push one to the other, and they are a team; all buttons are wrong. */
import { call, moveTo, node, together, vec, wait } from '../../engine/index.ts';
import { StateMachine } from './frame/StateMachine.ts';
import { hops, on, reveal, swap } from './kit/motions.ts';
import { bounded, type Way } from './kit/ways.ts';

/** To the left and the right, as far as the screen goes. */
const across: Way = (to, from) => vec(bounded(to, from).x, from.y);

export class kwibo_vut_level877 extends StateMachine {
  jumpAudio = 'kwibo_vut_pop';
  /** The two, and each as a friend. */
  heroNode = node();
  heroSprite = node();
  monsterNode = node();
  monsterSprite = node();
  loveNode = node();
  /** The sign between them. */
  textNode = node();

  override onLoad(): void {
    super.onLoad();
    const { heroNode: hero, monsterNode: monster } = this;
    for (const who of [hero, monster])
      this.draggable(who, () => (this.isOn(hero, monster) ? this.makeFriends() : this.miss(who)), { way: across });
  }

  private makeFriends(): void {
    const { heroNode: hero, heroSprite, monsterNode: monster, monsterSprite, loveNode, textNode } = this;
    this.solve(
      call(this.click),
      together(on(hero, moveTo(0.2, vec(-85, 40))), on(monster, moveTo(0.2, vec(118, 40)))),
      this.sound(this.jumpAudio),
      swap([hero.children[0], monster.children[0], textNode], [heroSprite, monsterSprite]),
      reveal(loveNode),
      wait(0.5),
      call(() => {
        hero.run(hops(2, 50, 0.2));
        monster.run(hops(2, 50, 0.2, this.click));
      }),
      wait(0.5),
    );
  }
}
