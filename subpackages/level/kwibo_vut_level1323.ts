/**
 * What belongs into the perfect New Year dumpling? Wrapper, meat and salt, a coin for luck and sugar for a sweet year: all
 * of it.
 */
import { call, fadeIn, label, moveBy, type Node, node, nodes, vec, wait } from '../../engine/index.ts';
import { FestivalScene } from './frame/ClickEvent.ts';
import type { Answer } from './kit/marks.ts';
import { conceal, on, reveal, swap } from './kit/motions.ts';

export class kwibo_vut_level1323 extends FestivalScene {
  badAudio = 'kwibo_vut_whoosh';
  goodAudio = 'kwibo_vut_gift';
  /** Where one chooses, and where he tastes. */
  chooseRoot = node();
  humanRoot = node();
  wrapper = node();
  meatStuffing = node();
  flavour = node();
  coin = node();
  sugar = node();
  comblineBtn = node();
  /** The judge with a poor dumpling in his mouth, and with the perfect one. */
  human = nodes(2);
  dumplin = node();
  dialog = node();
  dialogLbl = label();
  /** What comes out of a dumpling without a soul. */
  ghost = node();
  /** What has been chosen, each with the number on its badge. */
  private readonly chosen = new Map<Node, number>();

  /** An ingredient was tapped. */
  choose({ target }: { target: Node }): void {
    if (!this.open) return;
    const { chosen } = this;
    const badge = target.child('countRoot')!;
    this.click();
    badge.active = !chosen.delete(target);
    if (!badge.active) return;
    const taken = [...chosen.values()];
    const free = [1, 2, 3, 4, 5].find(number => !taken.includes(number))!;
    chosen.set(target, free);
    badge.find('countLbl')!.text = free;
    this.react({ target });
  }

  /** Nothing has to be carried. */
  override pulledAt(): void {
    if (this.open) this.refused(undefined, '= 点');
  }

  combine(answer: Answer): void {
    if (!this.open) return;
    const { chosen, wrapper, meatStuffing, flavour, coin, sugar, comblineBtn } = this;
    const lacks = (...things: Node[]) => things.some(thing => !chosen.has(thing));
    if (lacks(wrapper, meatStuffing, flavour)) {
      this.refuse({ ...answer, location: comblineBtn.pointToWorld(vec(0, 150)) });
      this.reset();
    } else if (lacks(coin) && lacks(sugar)) this.complain('这个饺子没有灵魂', this.ghost);
    else if (lacks(coin)) this.complain('这个饺子少了财气');
    else if (lacks(sugar)) this.complain('这个饺子少了甜蜜');
    else this.solve(wait(0.1), ...this.taste(1, '这个饺子太好吃了！'), this.sound(this.goodAudio), wait(0.8));
  }

  private reset(): void {
    for (const thing of this.chosen.keys()) thing.child('countRoot')!.active = false;
    this.chosen.clear();
  }

  /** He comes to the table and says what he thinks of it. */
  private taste(pose: number, remark: string) {
    const { chooseRoot, humanRoot, human, dumplin, dialog, dialogLbl } = this;
    const eater = human[pose];
    return [
      swap([chooseRoot, dialog, ...human], [humanRoot, eater]),
      call(() => {
        eater.opacity = 0;
        eater.run(fadeIn(0.3));
        dialogLbl.text = remark;
      }),
      on(dumplin, moveBy(0, vec(0, -200)), moveBy(0.3, vec(0, 200))),
      this.popUp(dialog),
      wait(0.3),
    ];
  }

  private complain(remark: string, soul?: Node): void {
    this.busy = true;
    this.node.run(
      ...this.taste(0, remark),
      this.sound(this.badAudio),
      ...(soul
        ? [reveal(soul), on(soul, moveBy(1.6, vec(60, 260)), moveBy(0, vec(-60, -260))), conceal(soul)]
        : [wait(1.6)]),
      swap(this.humanRoot, this.chooseRoot),
      call(() => {
        this.reset();
        this.busy = false;
      }),
    );
  }
}
