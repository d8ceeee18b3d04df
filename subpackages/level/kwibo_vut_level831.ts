/**
 * Whichever row the hero strikes, the troll is in the other one. Spread the glove with two fingers, like a photo: it then
 * fills both rows, and the next blow hits.
 */
import { call, node, nodes, wait } from '../../engine/index.ts';
import { StateMachine } from './frame/StateMachine.ts';
import { conceal, reveal, whirlAway } from './kit/motions.ts';
import { onSpread } from './kit/pinch.ts';
import { meet } from './kit/places.ts';

/** The arm's length at rest and at full reach, and where it begins. */
const REST = 69;
const REACH = 270;
const SHOULDER = 26;
/** Units a second that the arm goes out, and comes back after a miss. */
const OUT = 700;
const BACK = -900;
/** How far apart two fingers must be, across or up and down, and how large the glove then is. */
const APART = 50;
const LARGE = 1.5;
/** Where a hit flashes, seen from the glove's near edge. */
const FLASH = 130;

export class kwibo_vut_level831 extends StateMachine {
  boxAudio = 'kwibo_vut_collide';
  heroNode = node();
  monsterNode = node();
  armNode = node();
  fistNode = node();
  fistTouchNode = node();
  bangNode = node();
  /** What the monster says all the time; it goes with it. */
  bubble = node();
  /** The hero's rows, upper and lower, and the monster's. */
  pos = nodes(4);
  /** The hero's row. */
  private row = 0;
  /** How fast the arm moves; 0 while nobody strikes. */
  private speed = 0;

  override onLoad(): void {
    super.onLoad();
    const enlarge = () => {
      if (this.solved || this.fistNode.scale === LARGE) return;
      this.fistNode.scale = LARGE;
      this.fistTouchNode.active = false;
      this.react({ target: this.fistNode });
    };
    onSpread(this.fistTouchNode, () => this.speed || enlarge(), APART);
    this.shortcut(enlarge);
  }

  /** Help is offered in its time, whatever he has hit by then. */
  protected override get helps(): boolean {
    return true;
  }

  onUpBtn(): void {
    this.changeRow(0);
  }

  onDownBtn(): void {
    this.changeRow(1);
  }

  private changeRow(row: number): void {
    this.click();
    if (this.solved || this.speed) return;
    this.row = row;
    this.heroNode.y = this.pos[row].y;
  }

  onAttackBtn(): void {
    if (this.solved || this.speed) return;
    this.scheduleOnce(this.click, 0.1);
    this.monsterNode.y = this.pos[3 - this.row].y;
    this.speed = OUT;
  }

  override update(dt: number): void {
    super.update(dt);
    if (!this.speed) return;
    const length = this.armNode.width + this.speed * dt;
    this.stretch(Math.max(REST, length));
    if (length >= REACH && this.speed === OUT) this.strike();
    else if (length <= REST) this.speed = 0;
  }

  private stretch(length: number): void {
    this.armNode.width = length;
    this.fistNode.x = SHOULDER + length;
  }

  private strike(): void {
    const { fistNode: fist, monsterNode: monster, bangNode: bang } = this;
    if (!meet(fist, monster)) {
      this.speed = BACK;
      this.refused(this.armNode);
      return;
    }
    this.speed = 0;
    bang.x = fist.x + FLASH;
    this.solve(
      this.sound(this.boxAudio),
      reveal(bang),
      wait(0.1),
      call(() => {
        monster.run(whirlAway);
        this.bubble.opacity = 0;
      }),
      wait(0.9),
      conceal(bang),
    );
  }

  /** The hero pulls his fist back in a hurry. */
  protected override ending(): void {
    this.speed = BACK;
    super.ending();
  }
}
