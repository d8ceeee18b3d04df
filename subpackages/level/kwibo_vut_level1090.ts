/**
 * Four words for a holiday photo. The tiles offer beautiful words for the view; but at the first try people rise before it,
 * and that is an idiom, too.
 */
import { call, moveTo, type Node, nodes, randomInt, wait } from '../../engine/index.ts';
import { kwibo_vut_Common } from '../../script/kwibo_vut_Common.ts';
import { StateMachine } from './frame/StateMachine.ts';
import { on } from './kit/motions.ts';

/** The tiles that make the answer never lie side by side: so far from the first place on, or one further. */
const APART: [tile: number, place: number][] = [
  [4, 1],
  [5, 4],
  [6, 6],
  [9, 8],
];
/** Seconds in which a tile flies. */
const FLIGHT = 0.1;

export class kwibo_vut_level1090 extends StateMachine {
  gridNode = nodes(4);
  wordNode = nodes(10);
  answer = '';
  /** The tile in each slot. */
  private readonly laid: (Node | undefined)[] = [undefined, undefined, undefined, undefined];

  override onLoad(): void {
    super.onLoad();
    const { wordNode: tiles, homes } = this;
    const places = tiles.map(tile => tile.position);
    const apart = APART.map(([tile]) => tiles[tile]);
    const order: Node[] = [];
    for (const tile of tiles) if (!apart.includes(tile)) order.splice(randomInt(order.length + 1), 0, tile);
    const more = kwibo_vut_Common.randomInt(0, 1);
    for (const [tile, place] of APART) order.splice(place + more, 0, tiles[tile]);
    for (const [i, tile] of order.entries()) {
      tile.position = places[i];
      homes.set(tile, places[i]);
    }
  }

  /** A tile was tapped: it flies into the first empty slot, or back. */
  onClickWord(_: unknown, index: string): void {
    if (!this.open) return;
    const { laid, gridNode } = this;
    const tile = this.wordNode[+index];
    const slot = laid.indexOf(tile);
    if (slot >= 0) {
      laid[slot] = undefined;
      this.fly(tile);
      return;
    }
    this.click();
    const empty = laid.indexOf(undefined);
    laid[empty] = tile;
    this.fly(tile, gridNode[empty].position, () => laid.includes(undefined) || this.judge());
  }

  private fly(tile: Node, to = this.homes.get(tile)!, landed = () => {}): void {
    this.busy = true;
    this.node.run(
      on(tile, moveTo(FLIGHT, to)),
      call(() => {
        this.busy = false;
        landed();
      }),
    );
  }

  private judge(): void {
    const { laid } = this;
    const words = laid.map(tile => tile!.text).join('');
    this.giveClue();
    if (words === this.answer) {
      this.solve(wait(0.2));
      return;
    }
    this.refused(undefined, `= ${words}`);
    this.answered.add(this.node);
    this.refuse({});
    for (const tile of laid) this.fly(tile!);
    laid.fill(undefined);
  }
}
