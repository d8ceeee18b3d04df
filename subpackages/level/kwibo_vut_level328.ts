/** The days of a week light up one after another, Friday only for the blink of an eye. Count along and stop it there. */
import { label, type Node, node, nodes, pic, vec } from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';
import { Lights } from './kit/lights.ts';

/** Seconds before each day begins. */
const PAUSES = [0.1, 0.3, 0.3, 0.3, 0.3];
/** How he feels from Monday to Friday. */
const MOODS = [
  pic('noto:weary-face'),
  pic('noto:disappointed-face'),
  pic('noto:neutral-face'),
  pic('noto:slightly-smiling-face'),
  pic('noto:star-struck'),
];

class Week extends Lights {
  face!: Node;

  override light(day: number): void {
    super.light(day);
    this.face.pic = MOODS[day];
  }
}

export class kwibo_vut_level328 extends TouchSetup {
  override rightOn = 'thing' as const;
  override hold = 1.5;
  override right = 5;
  override finished = true;
  override rightAt = vec(25, -50);
  override rightScale = 0.6;
  bulbGroup = nodes(5);
  btnLabel = label();
  faceNode = node();
  private week!: Week;

  override onLoad(): void {
    const { bulbGroup } = this;
    this.week = new Week(bulbGroup, PAUSES, this.btnLabel, pic('calendar-leaf-lit'), pic('calendar-leaf'));
    this.week.face = this.faceNode;
    this.shortcut(() => {
      this.week.light(4);
      this.win(bulbGroup[4]);
    });
  }

  /** The tip comes in any case. */
  protected override get helps(): boolean {
    return true;
  }

  onGreenLongBtn(): void {
    if (this.solved) return;
    const target = this.week.press();
    if (this.week.isRunning) this.play(this.btnAudio);
    else if (target) this.onBtn({ target }, this.bulbGroup.indexOf(target) + 1);
  }
}
