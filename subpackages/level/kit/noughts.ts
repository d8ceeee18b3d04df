/**
 * Noughts and crosses against a cat that can win in two places with its next move. A single nought stops it in one of
 * them at most; two of the right free cells at once make three in a row.
 */
import { call, nodes, wait } from '../../../engine/index.ts';
import { Level } from '../frame/Level.ts';
import { watchHeld } from './gestures.ts';
import { wrongMark } from './marks.ts';
import { emerge } from './motions.ts';

/** The free cells with which the cat wins; the line through each bears the same number. */
export const THREATS = [0, 3];
/** The free cells that win together for the player, and the line through them. */
const PAIRS = [
  { cells: [0, 1], line: 2 },
  { cells: [2, 3], line: 1 },
];

export class Noughts extends Level {
  /** The free cells, and the nought and the cross on each. */
  btnNode = nodes(4);
  ciruleNode = nodes(4);
  xNode = nodes(4);
  lineNode = nodes(4);
  wrongNode1 = wrongMark();
  /** It is the player's turn. */
  protected open = true;
  /** Whether a finger is on each cell. */
  protected held: (() => boolean)[] = [];

  override onLoad(): void {
    this.held = this.btnNode.map(watchHeld);
    this.btnNode.forEach((cell, i) => {
      cell.yields = true;
      cell.on('touch-end', () => this.put(i));
    });
    this.poll(0.05, () => this.judge());
  }

  protected wins(cells: number[]): boolean {
    return cells.every(i => this.held[i]());
  }

  protected isTaken(cell: number): boolean {
    return this.ciruleNode[cell].active;
  }

  protected judge(): void {
    const won = this.open ? PAIRS.filter(({ cells }) => this.wins(cells)) : [];
    if (!won.length) return;
    this.open = false;
    for (const { cells, line } of won) {
      for (const i of cells) this.ciruleNode[i].active = true;
      this.node.run(emerge(this.lineNode[line], 0.3));
    }
    this.showRight();
  }

  /** A single nought: the cat has the next move, and the last. */
  protected put(cell: number): void {
    if (!this.open) return;
    this.open = false;
    this.play(this.btnAudio);
    this.node.run(
      emerge(this.ciruleNode[cell], 0.2),
      wait(0.7),
      call(() => this.answer()),
      wait(0.7),
      call(() => this.showWrong(this.wrongNode1, () => this.playAgain())),
    );
  }

  /** The cat completes a line. */
  protected answer(): void {
    const reply = THREATS.find(i => !this.isTaken(i))!;
    this.play(this.btnAudio);
    this.xNode[reply].active = true;
    this.node.run(emerge(this.lineNode[reply], 0.3));
    this.refused();
  }

  protected playAgain(): void {
    for (const mark of [...this.ciruleNode, ...this.xNode, ...this.lineNode]) mark.active = false;
    this.open = true;
  }
}
