/** JOB + BOY without the boss: his badge says BOB, and he takes these letters home. What stays in the office is JOY. */
import { labels, type Node, nodes, pic, type TouchEvent, vec } from '../../engine/index.ts';
import { SingleLock } from './frame/FlagLock.ts';
import { rightMark, wrongMark } from './kit/marks.ts';

/** Where the cross for Bob stands, seen from him: not on his badge. */
const ASIDE = vec(-100, -10);

export class kwibo_vut_level223 extends SingleLock {
  countLabel = labels(3);
  /** The toy letters that are seen in the slots. */
  letterNode = nodes(3);
  override rightNode = rightMark(level => level.node.find('okBtn'));
  override wrongNode = wrongMark<kwibo_vut_level223>(level => level.countLabel[1].node);
  /** The cross for Bob. */
  wrongNode1 = wrongMark();
  private textIndex = 0;

  private get word(): string {
    return this.countLabel.map(label => label.text).join('');
  }

  protected override isRight(): boolean {
    return this.word === 'JOY';
  }

  /** The stage can answer to a certain wrong word, which "acts" lists as "= BOB". */
  protected override refused(thing?: Node): void {
    super.refused(thing, `= ${this.word}`);
  }

  onNumBtn(_event: unknown, letter: string): void {
    if (!this.open || this.textIndex === this.countLabel.length) return;
    this.play(this.btnAudio);
    const toy = this.letterNode[this.textIndex];
    toy.pic = pic(`noto:letter-${letter.toLowerCase()}`);
    toy.active = true;
    this.countLabel[this.textIndex++].text = letter;
  }

  onClearBtn(): void {
    if (!this.open) return;
    this.play(this.btnAudio);
    this.textIndex = 0;
    for (const slot of this.countLabel) slot.text = '';
    for (const toy of this.letterNode) toy.active = false;
  }

  /** Bob is off duty at any time, even when all is done. */
  playwrongAction({ target }: TouchEvent): void {
    this.crossOut(this.wrongNode1, target, this.node.placeOf(target).plus(ASIDE));
  }
}
