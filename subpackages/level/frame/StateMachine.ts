/**
 * A riddle in steps: the wand turns the frog into a prince, and the prince wakes the sleeper. A step waits for a piece to
 * be dropped where it belongs, or for something else that the level reports. What is dropped elsewhere goes back silently.
 */
import { type Action, Button, type Node } from '../../../engine/index.ts';
import type { Answer } from '../kit/marks.ts';
import { meet } from '../kit/places.ts';
import { askForVideo, offersVideo } from '../kit/video.ts';
import { ClickEvent, type Drag, type Judge } from './ClickEvent.ts';

interface Step {
  /** What the player sees when the step is taken. */
  story: Action[];
  /** The piece that is expected, and where. */
  piece?: Node;
  target?: Node;
}

/** A step that the level takes by itself, after a tap, a gesture or a shake. */
export const act = (...story: Action[]): Step => ({ story });

/** A step that is taken by dropping a piece where it belongs. */
export const drop = (piece: Node, target: Node, ...story: Action[]): Step => ({ story, piece, target });

export class StateMachine extends ClickEvent {
  override hold = 1;
  override quakes = false;
  override crossOn: ClickEvent['crossOn'] = 'screen';
  override back = 0.1;
  /** A piece in the wrong place gets a cross once it is back. */
  crossesMisses = false;
  /** How many steps have been taken. */
  protected state = 0;
  private plan: Step[] = [];

  /** What has to happen, in this order. The right mark follows the story of the last step. */
  protected steps(): Step[] {
    return [];
  }

  override onLoad(): void {
    super.onLoad();
    this.plan = this.steps();
    const { videoItem } = this;
    const film = videoItem?.get(Button) ? [] : [videoItem];
    for (const piece of new Set([...film, ...this.plan.map(step => step.piece)])) if (piece) this.draggable(piece);
  }

  protected override draggable(piece: Node, dropped: Judge = () => this.dropped(piece), how?: Drag): void {
    super.draggable(piece, dropped, how);
  }

  /** Takes a step if it is its turn, and tells whether it was. */
  protected take(turn: number): boolean {
    if (!this.open || this.state !== turn) return false;
    const { story } = this.plan[turn];
    this.state++;
    if (this.state === this.plan.length) this.solve(...story);
    else this.node.run(...story);
    return true;
  }

  /** Templates bind it to things that are wrong to tap, with the code 1. */
  onBtn(answer: Answer, code: string | number): void {
    if (this.crosses && this.isWrong(+code)) this.refuse(answer);
  }

  protected isWrong(code: number): boolean {
    return code !== 2;
  }

  /** Templates bind it to things that are neither right nor wrong: they click, and show their acts. */
  onClick(answer?: Answer): void {
    if (!this.open) return;
    this.click();
    if (answer) this.react(answer);
  }

  /** The item that offers the answer for a film was tapped, or dropped anywhere. */
  onPlayVideo(): void {
    if (!this.open) return;
    this.click();
    if (offersVideo()) askForVideo();
    else this.refuse({ target: this.videoItem }, 'thing');
  }

  /** A piece was let go: where it is expected it takes the next step, elsewhere it has missed. */
  protected dropped(piece: Node): void {
    const { piece: expected, target } = this.plan[this.state] ?? {};
    if (piece === expected && this.isOn(piece, target!)) this.take(this.state);
    else this.miss(piece);
  }

  protected override isOn(piece: Node, target: Node): boolean {
    return this.reach ? super.isOn(piece, target) : meet(piece, target);
  }

  protected override miss(piece: Node): void {
    if (this.crossesMisses) super.miss(piece);
    else {
      this.refused(piece);
      this.sendHome(piece);
    }
    if (piece === this.videoItem) this.onPlayVideo();
  }
}
