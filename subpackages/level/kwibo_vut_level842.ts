/**
 * How to touch a mermaid's heart? Kisses, money and flowers are what everybody brings. There is a little door on his chest:
 * knock three times, and give her the heart that comes out.
 */
import {
  type Action,
  call,
  ease,
  fadeIn,
  fadeOut,
  forever,
  moveBy,
  moveTo,
  type Node,
  node,
  place,
  type Run,
  randomInt,
  scaleTo,
  together,
  type Vec,
  vec,
  wait,
} from '../../engine/index.ts';
import { DropSetup } from './frame/TouchSetup.ts';
import type { Answer } from './kit/marks.ts';
import { pulses, swap } from './kit/motions.ts';
import { askForVideo, offersVideo } from './kit/video.ts';

/** Codes of the buttons: what he can offer beside kisses, which are 0, and the door on his chest. */
const [COINS, FLOWERS, SONG, DOOR] = [1, 2, 3, 4];
const KNOCKS = 3;
/** Where kisses and flowers start, seen from her. */
const START = vec(-360, -71);

const somewhere = (left: number, right: number, bottom: number, top: number): Vec =>
  vec(left + randomInt(right - left + 1), bottom + randomInt(top - bottom + 1));

export class kwibo_vut_level842 extends DropSetup {
  override rightAt = vec(25, -100);
  kissAudio = 'kwibo_vut_pop';
  flowerAudio = 'kwibo_vut_whoosh';
  videoIcon = node();
  /** A kiss or a flower, a coin, and where their copies fly. */
  wen = node();
  wenBox = node();
  wenSpriteFrame = ['noto:kiss-mark', 'noto:tulip'];
  money = node();
  moneyBox = node();
  /** The little door on his chest, shut and open. */
  door = node();
  doorOpen = node();
  /** What he brings is on its way to her, or being refused. */
  private isRuning = false;
  private finshNum = 0;
  private thumping?: Run;

  override onLoad(): void {
    super.onLoad();
    this.videoIcon.active = offersVideo();
  }

  /** Once she has turned something down, his heart knocks from inside. */
  protected override refused(thing?: Node, said?: string): void {
    super.refused(thing, said);
    this.thumping ??= this.door.run(forever(wait(1.5), pulses(2, 0.12, 1.1)));
  }

  selectBtn({ target }: Answer, data: string): void {
    if (this.solved || this.isRuning) return;
    const choice = +data;
    this.play(this.btnAudio);
    if (choice === DOOR) this.knock();
    else if (choice === SONG) {
      if (offersVideo()) askForVideo();
      else this.onBtn({ target }, 0);
    } else {
      this.isRuning = true;
      const [seconds, box] = choice === COINS ? this.rain() : this.send(choice);
      this.scheduleOnce(() => {
        box.destroyChildren();
        this.turnDown(target);
      }, seconds);
    }
  }

  /** She shows what she thinks of it. */
  private turnDown(gift?: Node): void {
    if (this.solved) return;
    const mermaid = this.bagArray[1];
    this.refused(gift);
    this.answered.add(mermaid);
    this.onBtn({ target: mermaid }, 0);
  }

  /** Another one flies or falls, after a while. */
  private launch(model: Node, box: Node, from: Vec, after: number, ...steps: Action[]): void {
    const copy = box.add(model.copy());
    copy.active = true;
    copy.opacity = 0;
    copy.run(place(from), wait(after), ...steps);
  }

  private send(choice: number): [number, Node] {
    const { wen, wenBox } = this;
    const isFlower = choice === FLOWERS;
    const clip = isFlower ? this.flowerAudio : this.kissAudio;
    wen.pic = this.wenSpriteFrame[isFlower ? 1 : 0];
    for (let i = 0; i < 5; i++) {
      const sound = call(() => this.play(clip));
      this.launch(wen, wenBox, START, 0.3 * i, sound, together(fadeIn(0.3), moveBy(0.5, vec(300))), fadeOut(0.3));
    }
    for (let i = 0; i < 10; i++)
      this.launch(wen, wenBox, somewhere(-100, 100, -100, 100), 0.1 * i, fadeIn(0.3), wait(0.5), fadeOut(0.3));
    return [2, wenBox];
  }

  private rain(): [number, Node] {
    const { money, moneyBox } = this;
    const clink = call(() => this.play(this.btnAudio));
    for (let i = 0; i < 20; i++) {
      const from = somewhere(-100, 100, 0, 200);
      this.launch(money, moneyBox, from, 0.1 * i, clink, fadeIn(0), moveBy(0.5, vec(0, -300)), fadeOut(0.3));
    }
    return [2.4, moneyBox];
  }

  /** Who pulls at the door after a knock has knocked, but not often enough. */
  override pulledAt(thing: Node): void {
    if (thing === this.door && this.finshNum) this.node.run(this.say(thing, '别拽，再敲敲！', undefined, 'below'));
    else super.pulledAt(thing);
  }

  private knock(): void {
    const { door, doorOpen } = this;
    const [heart] = this.bagArray;
    if (heart.active) return;
    if (++this.finshNum < KNOCKS) {
      this.node.run(this.say(door, this.finshNum === 1 ? '谁呀？' : '来了来了！', undefined, 'below'));
      return;
    }
    this.node.run(swap(door, [doorOpen, heart]));
    heart.scale = 0;
    heart.run(scaleTo(0.3, 1, ease.backOut));
  }

  /** The heart itself is never wrong. */
  override onBtn(answer: Answer, code: string | number): void {
    if (answer.target !== this.bagArray[0] || this.finished) super.onBtn(answer, code);
    else this.react(answer);
  }

  protected override dropped(_index: number, hits: number[]): boolean {
    this.finished = hits.length > 0;
    return this.finished;
  }

  protected override tryAgain(): void {
    this.isRuning = false;
  }

  protected override succeed(): void {
    const [heart, mermaid] = this.bagArray;
    heart.active = true;
    heart.toFront();
    heart.run(
      moveTo(0.2, mermaid.position),
      call(() => this.showRightOn(mermaid)),
    );
  }
}
