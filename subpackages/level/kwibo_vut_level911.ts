/**
 * The diamond is gone, and so is the officer who came to look for it; a hamster with a fat cheek says that it is only her
 * tooth. Shake the flowers about: she has to sneeze, and out they fly.
 */
import { call, moveBy, node, repeat, rotateBy, together, vec, wait } from '../../engine/index.ts';
import { StateMachine } from './frame/StateMachine.ts';
import { conceal, hops, on, reveal } from './kit/motions.ts';
import { strokes } from './kit/rub.ts';

/** Moves of the finger that make her sneeze, and how far from its start it must be for one, in units. */
const MOVES = 20;
const REACH = 10;

export class kwibo_vut_level911 extends StateMachine {
  /** The flowers. */
  touchNode = node();
  girlNode = node();
  cheeksNode = node();
  /** What she says of her tooth, and what comes out in the end. */
  moanNode = node();
  wordNode = node();
  diamondNode = node();
  private moves = 0;

  override onLoad(): void {
    super.onLoad();
    this.draggable(this.touchNode, () => this.react({ target: this.touchNode }), {
      moved: ({ location, startLocation }) => {
        if (location.distance(startLocation) <= REACH) return;
        this.moves += strokes(this.touchNode);
        if (this.moves >= MOVES) this.sneeze();
      },
    });
  }

  private sneeze(): void {
    const { girlNode: lady, diamondNode: diamond } = this;
    lady.stopAll();
    this.solve(
      conceal(this.moanNode),
      on(lady, repeat(2, hops(1, 50, 0.1), call(this.click))),
      conceal(this.cheeksNode),
      reveal(diamond),
      on(diamond, together(moveBy(0.2, vec(-50, -100)), rotateBy(0.2, 270))),
      reveal(this.wordNode),
      wait(0.5),
    );
  }
}
