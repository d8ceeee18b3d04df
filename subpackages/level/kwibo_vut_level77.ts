/**
 * A board with an octopus's record, over a button that counts presses. Whoever comes up to the record sees it raised:
 * the octopus has eight hands. Break the record: hit the board six times.
 */
import { label, type Node, node, nodes } from '../../engine/index.ts';
import { Level } from './frame/Level.ts';
import { sways } from './kit/motions.ts';

/** Hits after which the board looks worse; at the last one it breaks. */
const WORSE = [2, 4, 5, 6];
/** The record at first, and by how much the octopus raises it, once with each hand. */
const RECORD = 10;
const HANDS = 8;

export class kwibo_vut_level77 extends Level {
  /** The board: whole, cracked, badly cracked, and hanging by one string. */
  img = nodes(4);
  label = label();
  octopusNode = node();
  shardRightNode = node();
  private hits = 0;
  private record = RECORD;

  btn(): void {
    this.play(this.btnAudio);
    if (this.solved) return;
    this.hits++;
    if (!WORSE.includes(this.hits)) {
      this.img.find(board => board.active)!.run(sways(1, 4, 0.05));
      return;
    }
    const state = WORSE.indexOf(this.hits) + 1;
    for (const [i, board] of this.img.entries()) board.active = i === state;
    if (state === this.img.length) this.showRight();
    else this.jerk(this.img[state], '哎哟！');
  }

  /** The board hangs too well to be torn down. */
  override pulledAt(thing: Node): void {
    if (!this.img.includes(thing)) super.pulledAt(thing);
    else if (!this.solved) this.jerk(thing, '拽不坏！\n有本事敲我！');
  }

  private jerk(board: Node, cry: string): void {
    board.run(sways(2, 12, 0.05), this.say(board, cry, 1.2, 'below'));
  }

  addCount(): void {
    this.play(this.btnAudio);
    const count = Number(this.label.text) + 1;
    this.label.text = `${count}`;
    if (!this.solved && count === this.record) this.raise();
  }

  private raise(): void {
    this.record += HANDS;
    for (const board of this.img) board.find('words')!.text = `最高纪录\n章鱼 ${this.record}下`;
    this.shardRightNode.find('words')!.text = `纪录\n${this.record}下`;
    this.octopusNode.run(this.say(this.octopusNode, '我有八只手！', 1.6));
    this.jerk(this.img.find(board => board.active)!, '又改我？\n要散架了！');
  }
}
