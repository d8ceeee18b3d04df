/** The riddle is too watery: it says 水, and drips from every character. Take the water out of the sentence. */
import {
  call,
  ease,
  fadeIn,
  fadeOut,
  forever,
  Label,
  moveBy,
  type Node,
  node,
  part,
  place,
  randomInt,
  textWidth,
  tintTo,
  vec,
  wait,
} from '../../engine/index.ts';
import { FlagLock } from './frame/FlagLock.ts';
import { kwibo_vut_TouchDragger } from './kit/kwibo_vut_TouchDragger.ts';
import { isAround } from './kit/places.ts';

/** In units above its line the character still belongs to the sentence: a finger slips that far. */
const ABOVE = 60;
const DRY = '#5b3a1a';
/** The riddle does not get more difficult than this: so many drops for each character. */
const WETTEST = 4;

export class kwibo_vut_level198 extends FlagLock {
  titleNode = node();
  waterNode = part(kwibo_vut_TouchDragger);
  dropNode = node();
  private drops: Node[] = [];
  private wetness = 0;

  override onLoad(): void {
    const { titleNode: title, waterNode } = this;
    const { node: water } = waterNode;
    const room = { x: (water.width - title.width) / 2, y: (water.height - title.height) / 2 };
    const isInside = () => isAround(water, title, room.x, room.y, -room.x, ABOVE - room.y);
    this.drip();
    water.on('touch-end', () => !this.solved && isInside() && this.refused(water));
    title.on('touch-move', () => this.solved || this.refused(title));
    this.poll(0.1, () => {
      if (this.solved || waterNode.getMoveState() || isInside()) return;
      this.solved = true;
      for (const drop of this.drops) drop.destroy();
      title.run(tintTo(0.3, DRY));
      water.run(
        fadeOut(0.3),
        call(() => this.showRight()),
      );
    });
  }

  /** One more drop hangs from each character. */
  private drip(): void {
    if (this.wetness++ >= WETTEST) return;
    const { font, lineHeight, lines } = this.titleNode.get(Label)!;
    lines.forEach((line, row) => {
      for (const [i, char] of [...line].entries()) {
        if ('，！　'.includes(char)) continue;
        const x = textWidth(line.slice(0, i)) + (textWidth(char) - textWidth(line)) / 2;
        this.hang(this.titleNode, x * font, (lines.length / 2 - row - 0.9) * lineHeight * font);
      }
    });
    this.hang(this.waterNode.node, 0, -0.4 * lineHeight * font);
  }

  private hang(from: Node, x: number, y: number): void {
    const drop = from.add(this.dropNode.copy());
    const pause = randomInt(20) / 10;
    this.drops.push(drop);
    drop.active = true;
    drop.run(
      forever(place(vec(x, y)), fadeIn(0.3), wait(0.6 + pause), moveBy(0.4, vec(0, -46), ease.inRate(2)), fadeOut(0.1)),
    );
  }

  protected override refused(thing?: Node): void {
    super.refused(thing);
    if (thing?.name === 'btn1') this.drip();
  }
}
