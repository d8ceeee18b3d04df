/**
 * A picture cut into tiles that lie in disorder. A swipe on a tile lets it trade pictures with its neighbour on that side;
 * the level is solved when the picture is whole.
 */
import { instantiate, moveTo, type Node, node, nodes, type Vec, vec } from '../../../engine/index.ts';
import { StateMachine } from '../frame/StateMachine.ts';
import { growsPressed, onLift } from './gestures.ts';

/** How far a finger must go for a swipe, in units. */
const SWIPE = 60;
/** Seconds of a trade. */
const TRADE = 0.1;

export class Tiles extends StateMachine {
  /** The tiles, row by row. Each is named by the piece that it shows at first; pieces count from 1, row by row too. */
  bagArray = nodes();
  /** The picture as it should be. */
  picture = node();
  columns = 3;
  /** What each tile shows now. */
  protected shown: number[] = [];

  override onLoad(): void {
    super.onLoad();
    this.shown = this.bagArray.map(tile => +tile.name);
    this.bagArray.forEach((tile, slot) => {
      tile.add(this.cut(this.shown[slot], tile));
      this.swipeable(tile, slot);
    });
    this.picture.active = false;
  }

  /** A tile's view of the picture: only what lies in its part of it is copied. */
  private cut(piece: number, { width, height }: Node): Node {
    const { picture, columns } = this;
    const rows = this.bagArray.length / columns;
    const column = (piece - 1) % columns;
    const row = Math.floor((piece - 1) / columns);
    const middle = vec((column - (columns - 1) / 2) * width, ((rows - 1) / 2 - row) * height);
    const view = instantiate({ size: [width, height], mask: true });
    view.position = picture.pointToWorld(middle);
    const frame = view.worldBox();
    view.position = vec();
    for (const thing of picture.drawn) {
      if (!thing.worldBox(true).meets(frame)) continue;
      const copy = view.add(thing.copy());
      copy.position = copy.position.minus(middle);
    }
    return view;
  }

  private swipeable(tile: Node, slot: number): void {
    const { siblingIndex } = tile;
    growsPressed(tile, tile, () => !this.solved);
    tile.on('touch-start', () => this.solved || tile.toFront());
    const lift = ({ location, startLocation }: { location: Vec; startLocation: Vec }) => {
      if (this.solved) return;
      const other = this.neighbour(slot, location.minus(startLocation));
      if (other !== undefined) this.trade(slot, other);
      this.click();
      tile.siblingIndex = siblingIndex;
    };
    onLift(tile, lift);
  }

  /** Where a swipe leads, sideways before up and down; nowhere at the edge. */
  private neighbour(slot: number, { x, y }: Vec): number | undefined {
    const { columns, bagArray } = this;
    const column = slot % columns;
    if (x < -SWIPE) return column ? slot - 1 : undefined;
    if (x > SWIPE) return column < columns - 1 ? slot + 1 : undefined;
    if (y > SWIPE) return slot >= columns ? slot - columns : undefined;
    if (y < -SWIPE) return slot + columns < bagArray.length ? slot + columns : undefined;
    return undefined;
  }

  private trade(slot: number, other: number): void {
    const { shown } = this;
    const [one, two] = [slot, other].map(each => this.bagArray[each]);
    [shown[slot], shown[other]] = [shown[other], shown[slot]];
    const [here, there] = [one, two].map(tile => tile.children[0]);
    this.bring(here, one, two);
    this.bring(there, two, one);
    if (shown.every((piece, place) => piece === place + 1)) this.solve();
    else this.traded();
  }

  /** The view flies over; the tiles stay where they are. */
  private bring(view: Node, from: Node, to: Node): void {
    view.moveInto(to);
    view.position = from.position.minus(to.position);
    view.run(moveTo(TRADE, vec()));
  }

  /** Two tiles have traded, and the picture is not whole yet. */
  protected traded(): void {}

  /** In place of the tiles the picture itself, which can now act. */
  protected override ending(): void {
    this.picture.active = true;
    for (const tile of this.bagArray) tile.active = false;
    super.ending();
  }
}
