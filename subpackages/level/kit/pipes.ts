/**
 * Pipes in a grid; a tap turns one by a quarter. Water comes in at the top of the first and runs as far as they are
 * joined. Solved when all of them lie as the answer says.
 */
import { type Node, node, rotateTo, vec } from '../../../engine/index.ts';
import { TouchSetup } from '../frame/TouchSetup.ts';

/** Sides of a pipe, clockwise from the top, as steps in the grid, right and down. */
const SIDES = [vec(0, -1), vec(1, 0), vec(0, 1), vec(-1, 0)];
const [TOP, RIGHT, BOTTOM] = SIDES.keys();

/** Where a pipe that is not turned is open, and after how many degrees it lies as before. */
const KINDS: Record<string, { open: number[]; round: number }> = {
  straight: { open: [TOP, BOTTOM], round: 180 },
  bend: { open: [RIGHT, BOTTOM], round: 360 },
};

const COLORS = { dry: '#b9c4cb', wet: '#4fb4f2' };

export class Pipes extends TouchSetup {
  /** The grid. Its cells are called "bend" or "straight", and hold the pipe. */
  layouNode = node();
  columns = 3;
  /** How each pipe lies in the end, in degrees, row by row. */
  rightArray: number[] = [];
  private nowArray: number[] = [];
  /** How often a pipe was turned. */
  protected turns = 0;

  override onLoad(): void {
    super.onLoad();
    const cells = this.layouNode.children;
    this.nowArray = cells.map(cell => cell.children[0].angle);
    cells.forEach((cell, i) => {
      this.setUpTouch(cell, i, { lifted: () => this.solved || this.turn(cell, i) });
    });
    this.flow();
  }

  private turn(cell: Node, i: number): void {
    const [pipe] = cell.children;
    const next = this.nowArray[i] + 90;
    const angle = next < KINDS[cell.name].round ? next : 0;
    this.nowArray[i] = angle;
    this.play(this.btnAudio);
    pipe.stopAll();
    pipe.angle = angle - 90;
    pipe.run(rotateTo(0.12, angle));
    this.turns++;
    const outlet = this.flow();
    if (this.checkConduit()) this.win();
    else this.turned(outlet);
  }

  /** A pipe was turned in vain; `outlet` is the column in which water runs out at the bottom, if it does. */
  protected turned(_outlet?: number): void {}

  private checkConduit(): boolean {
    return this.nowArray.every((angle, i) => angle === this.rightArray[i]);
  }

  protected override succeed(): void {
    this.nowArray = this.rightArray;
    this.layouNode.children.forEach((cell, i) => {
      cell.children[0].stopAll();
      cell.children[0].angle = this.rightArray[i];
    });
    this.flow();
    super.succeed();
  }

  /** Fills the pipes that water reaches, and tells the column in which it leaves the last row downwards. */
  private flow(): number | undefined {
    const { columns, nowArray } = this;
    const cells = this.layouNode.children;
    const paint = (cell: Node, color: string) => {
      cell.children[0].children[0].color = color;
    };
    for (const cell of cells) paint(cell, COLORS.dry);
    let at = vec();
    let from = TOP;
    while (at.x >= 0 && at.x < columns && at.y >= 0) {
      const i = at.y * columns + at.x;
      if (!cells[i]) return at.x;
      const open = KINDS[cells[i].name].open.map(side => (side + nowArray[i] / 90) % 4);
      if (!open.includes(from)) break;
      paint(cells[i], COLORS.wet);
      const to = open.find(side => side !== from)!;
      at = at.plus(SIDES[to]);
      from = (to + 2) % 4;
    }
    return undefined;
  }
}
