/** The screen is dark and the alarm goes on: a real rooster stands behind the phone. A finger keeps his beak shut. */
import { type Action, forever, moveBy, node, pic, place, vec } from '../../engine/index.ts';
import { kwibo_vut_Common } from '../../script/kwibo_vut_Common.ts';
import { FlagLock } from './frame/FlagLock.ts';
import { onLift, watchHeld } from './kit/gestures.ts';

/** Seconds for which the beak must be shut, all in all, and for which the key must be pressed. */
const HUSHED = 1.5;
const KEY = 1;

export class kwibo_vut_level232 extends FlagLock {
  /** The rooster's head, and the key that switches the screen. */
  btn1 = node();
  btn2 = node();
  blackNode = node();
  crowingNode = node();
  hushedNode = node();
  notesNode = node();
  catNode = node();
  private isHushed = () => false;
  private isKeyDown = () => false;
  private hushed = 0;
  private pressed = 0;
  /** The key switches once for each press. */
  private switches = true;

  override onLoad(): void {
    const { notesNode: notes } = this;
    this.isHushed = watchHeld(this.btn1);
    this.isKeyDown = watchHeld(this.btn2);
    onLift(this.btn1, () => this.react({ target: this.btn1 }));
    this.btn2.on('touch-end', () => {
      if (this.switches) this.react({ target: this.btn2 });
      this.switches = true;
    });
    notes.run(forever(place(notes.position), moveBy(0.7, vec(10, 30))));
  }

  override update(dt: number): void {
    super.update(dt);
    if (this.solved) return;
    const isHushed = this.isHushed();
    if (isHushed !== this.hushedNode.active) this.catNode.pic = pic(isHushed ? 'cat-lying' : 'cat-lying-cross');
    this.hushedNode.active = isHushed;
    this.crowingNode.active = this.notesNode.active = !isHushed;
    if (isHushed) this.hushed += dt;
    if (this.hushed > HUSHED) this.solve();
    else if (this.switches && this.isKeyDown()) this.pressKey(dt);
  }

  private pressKey(dt: number): void {
    this.pressed += dt;
    if (this.pressed <= KEY) return;
    this.pressed = 0;
    this.switches = false;
    this.play(this.btnAudio);
    this.blackNode.active = !this.blackNode.active;
  }

  protected override showRight(...reveal: Action[]): void {
    kwibo_vut_Common.addVibrate();
    super.showRight(...reveal);
  }
}
