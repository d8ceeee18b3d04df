/** The table is bare, and the princess plays the caped hero: pull the tablecloth off her shoulders. */
import { call, fadeOut, node, wait } from '../../engine/index.ts';
import { StateMachine } from './frame/StateMachine.ts';
import { on } from './kit/motions.ts';
import { bounded } from './kit/ways.ts';

/** So far from its place the cape has come off, in units. */
const OFF = 50;

export class kwibo_vut_level880 extends StateMachine {
  override way = bounded;
  /** The cape. */
  skirtNode1 = node();
  /** Lies about, and has sleeves. */
  skirtNode2 = node();
  scissorsNode = node();

  override onLoad(): void {
    super.onLoad();
    const { skirtNode1: cape } = this;
    for (const piece of [this.skirtNode2, this.scissorsNode]) this.draggable(piece);
    this.draggable(cape, undefined, {
      moved: () => {
        if (cape.position.distance(this.homes.get(cape)!) > OFF)
          this.solve(call(this.click), on(cape, fadeOut(0.3)), wait(0.7));
      },
    });
  }
}
