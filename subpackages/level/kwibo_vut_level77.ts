/**
 * A board with a record that no finger can beat, over a button that counts presses. Break the record: hit the board six
 * times.
 */
import { label, type Node, node, nodes } from '../../engine/index.ts';
import { Level } from './frame/Level.ts';
import { sways } from './kit/motions.ts';

/** Hits after which the board looks worse; at the last one it breaks. */
const WORSE = [2, 4, 5, 6];
/** The octopus that holds the record mocks the player each time after so many presses. */
const MOCK = 10;

export class kwibo_vut_level77 extends Level {
  /** The board: whole, cracked, badly cracked, and hanging by one string. */
  img = nodes(4);
  label = label();
  octopusNode = node();
  private hits = 0;

  btn(): void {
    this.play(this.btnAudio);
    if (this.solved) return;
    this.hits++;
    if (!WORSE.includes(this.hits)) return;
    const state = WORSE.indexOf(this.hits) + 1;
    for (const [i, board] of this.img.entries()) board.active = i === state;
    if (state === this.img.length) this.showRight();
    else this.jerk(this.img[state]);
  }

  private jerk(board: Node): void {
    board.run(sways(2, 12, 0.05), this.say(board, '哎哟！', 0.5));
  }

  addCount(): void {
    this.play(this.btnAudio);
    // In the end it stands at "1亿零1", and counts on from there.
    this.label.text = this.label.text.replace(/\d+$/, count => `${Number(count) + 1}`);
    const { text } = this.label;
    if (!this.solved && Number(text) % MOCK === 0) this.octopusNode.run(this.say(this.octopusNode, `才${text}下？`));
  }
}
