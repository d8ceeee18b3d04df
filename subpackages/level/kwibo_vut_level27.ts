/** Five animals with their weights. Put the three on the scales that weigh 28 together, then OK. */
import { Label, label, nodes, Sprite } from '../../engine/index.ts';
import { SingleLock } from './frame/FlagLock.ts';

const TOTAL = 28;
/** Opacity of an animal's place while it stands on the scales. */
const AWAY = 90;

export class kwibo_vut_level27 extends SingleLock {
  btnNode = nodes(5);
  /** The places on the scales; each shows who stands there. */
  numNode = nodes(3);
  /** What the scales say. */
  totalLabel = label();
  private picked: number[] = [];

  onBtn(_event: unknown, code: string): void {
    if (!this.open) return;
    this.play(this.btnAudio);
    const animal = +code - 1;
    if (this.picked.includes(animal)) this.picked = this.picked.filter(other => other !== animal);
    else if (this.picked.length < this.numNode.length) this.picked.push(animal);
    this.btnNode.forEach((button, i) => {
      button.opacity = this.picked.includes(i) ? AWAY : 255;
    });
    this.numNode.forEach((place, i) => {
      place.active = i < this.picked.length;
      if (place.active) place.pic = this.btnNode[this.picked[i]].getAll(Sprite)[0].pic;
    });
    this.totalLabel.text = `${this.weight}斤`;
  }

  private get weight(): number {
    const weights = this.picked.map(i => Number.parseInt(this.btnNode[i].getAll(Label)[0].text, 10));
    return weights.reduce((sum, weight) => sum + weight, 0);
  }

  protected override isRight(): boolean {
    return this.picked.length === this.numNode.length && this.weight === TOTAL;
  }
}
