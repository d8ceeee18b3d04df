/**
 * A man wants to get a princess down from her tower. The ladder throws him off, the mattress over the clouds. Nobody has
 * asked her: tap her, and she winds herself up in her hair; tap her again, and she rolls down like a yo-yo.
 */
import {
  type Action,
  call,
  forever,
  moveBy,
  moveTo,
  node,
  nodes,
  rotateBy,
  scaleTo,
  type TouchEvent,
  together,
  vec,
  wait,
} from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';
import { growsPressed } from './kit/gestures.ts';
import type { Answer } from './kit/marks.ts';
import { on, swap } from './kit/motions.ts';
import { fencedArea } from './kit/ways.ts';

/** Where the man begins to climb or jump, and where the ladder and the mattress stand for that. */
const START = vec(5, -351);
const PLACES = [vec(0, -259), vec(0, -380)];

export class kwibo_vut_level747 extends TouchSetup {
  override right = 0;
  boomAudio = 'kwibo_vut_collide';
  jumpAudio = 'kwibo_vut_whoosh';
  /** The ladder, the mattress, and the cross on the ground where they are tried. */
  bagArray = nodes(3);
  man = node();
  /** How he stands, climbs and lies. */
  manSprite = nodes(3);
  /** At her window, wound up, and on her way down. */
  princess = nodes(3);
  /** Her hair, down to the ground. */
  plait = node();
  /** What she plays with, and how she will come down. */
  yoyo = node();
  /** Something happens, and nobody can act. */
  private busy = false;
  private home = vec();

  override onLoad(): void {
    super.onLoad();
    this.home = this.man.position;
    this.yoyo.run(forever(moveBy(0.5, vec(0, -95)), moveBy(0.5, vec(0, 95))));
    const way = fencedArea(-450);
    this.bagArray.slice(0, 2).forEach((prop, i) => {
      growsPressed(prop, prop, () => this.isOpen);
      this.setUpTouch(prop, i, {
        way: (to, from) => (this.isOpen ? way(to, from) : from),
        lifted: (tapped, { location }) => {
          if (!this.isOpen) return;
          // Whoever taps what leans at her window means her.
          const meant = tapped ? this.princess.findIndex(who => who.active && who.worldBox().contains(location)) : -1;
          if (meant >= 0) this.princessBtn(undefined, `${meant}`);
          else if (!tapped && prop.sizeBox().overlaps(this.bagArray[2].sizeBox())) this.tryOut(i);
          else this.react({ target: prop });
        },
      });
    });
  }

  /** Testers have to bring her down themselves. */
  protected override shortcut(): void {}

  private get isOpen(): boolean {
    return !this.busy && !this.solved;
  }

  private happen(...story: Action[]): void {
    this.busy = true;
    this.node.run(...story);
  }

  private sound(clip: string): Action {
    return call(() => this.play(clip));
  }

  /** He climbs the ladder and tumbles, or jumps on the mattress and is gone. */
  private tryOut(index: number): void {
    const { man, manSprite } = this;
    const [stands, climbs, lies] = manSprite;
    const prop = this.bagArray[index];
    const bounces = [1.3, 1, 1.2, 1].map(high => scaleTo(0.2, 1, undefined, high));
    this.play(this.btnAudio);
    prop.run(moveTo(0.1, PLACES[index]), ...(index ? [wait(0.2), ...bounces] : []));
    this.happen(
      on(man, moveTo(0.3, START)),
      swap(stands, climbs),
      ...(index
        ? [
            this.sound(this.jumpAudio),
            on(man, together(moveBy(0.5, vec(400, 700)), rotateBy(0.5, 1080), scaleTo(0.5, 0))),
          ]
        : [
            on(man, moveBy(0.5, vec(0, 200))),
            this.sound(this.boomAudio),
            on(man, together(moveBy(0.5, vec(100, -250)), rotateBy(0.5, 360))),
            swap(climbs, lies),
          ]),
      call(() => this.refuse({ target: prop })),
    );
  }

  /** The first tap winds her up, the second lets her roll down. */
  princessBtn(_event: TouchEvent | undefined, turn: string): void {
    if (!this.isOpen) return;
    const { man, princess } = this;
    const [waits, wound, rolls] = princess;
    this.play(this.btnAudio);
    if (+turn === 0) {
      this.happen(
        on(waits, moveBy(0.5, vec(-50, 0))),
        swap(waits, wound),
        call(() => {
          waits.x += 50;
          this.busy = false;
          this.react({ target: wound });
        }),
      );
      return;
    }
    this.happen(
      on(man, moveBy(0.5, vec(100, 0))),
      swap(wound, [rolls, this.plait]),
      together(on(man, moveBy(0.5, vec(-100, 0))), on(rolls, together(moveBy(1, vec(0, -400)), rotateBy(1, 720)))),
      call(() => {
        this.busy = false;
        this.win(rolls);
      }),
    );
  }

  override onBtn(answer: Answer, code: string | number): void {
    if (!this.busy) super.onBtn(answer, code);
  }

  protected override refuse(answer: Answer): void {
    this.busy = true;
    super.refuse(answer);
  }

  /** After every wrong answer the scene is as it was at first. */
  protected override tryAgain(): void {
    const { man, manSprite, princess } = this;
    man.position = this.home;
    man.angle = 0;
    man.scale = 1;
    this.node.run(swap([...manSprite, ...princess], [manSprite[0], princess[0]]));
    for (const prop of this.bagArray.slice(0, 2)) this.goHome(prop);
    this.busy = false;
  }
}
