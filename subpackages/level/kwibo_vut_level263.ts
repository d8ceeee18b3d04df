/** Three candles that burn while a finger holds them, for a birthday: the second. Hold two of them. */
import { call, forever, node, nodes, rotateTo, scaleTo, show, wait } from '../../engine/index.ts';
import { Crosses } from './frame/Crosses.ts';
import { onLift } from './kit/gestures.ts';

/** Seconds between two looks at the candles, and from the answer to the tick. */
const LOOK = 0.05;
const BURN = 2;
/** Seconds from the tick to the third flame. */
const GIFT = 1;

const flicker = () => forever(scaleTo(0.15, 1.2), scaleTo(0.15, 1));

export class kwibo_vut_level263 extends Crosses {
  btnNode = nodes(3);
  fireNode = nodes(3);
  cake = node();
  penguin = node();
  glad = node();
  private pressState = [false, false, false];

  override onLoad(): void {
    this.cake.on('touch-start', () => this.solved || this.refuse({ target: this.cake }));
    this.btnNode.forEach((candle, i) => {
      const press = () => {
        if (!this.solved) this.pressState[i] = true;
      };
      candle.on('touch-start', () => {
        press();
        if (!this.solved) this.fireNode[i].active = true;
      });
      candle.on('touch-move', press);
      onLift(candle, () => {
        if (this.solved) return;
        this.pressState[i] = false;
        this.blowOut(i);
      });
    });
    this.poll(LOOK, () => this.solved || this.judge());
  }

  private blowOut(candle: number): void {
    // Of a flame that is out already enough has been said.
    if (!this.fireNode[candle].active) this.answered.add(this.btnNode[candle]);
    this.fireNode[candle].active = false;
    this.refuse({ target: this.btnNode[candle] });
  }

  private judge(): void {
    const burning = this.pressState.filter(Boolean).length;
    if (burning === 3) {
      this.pressState.fill(false);
      for (const fire of this.fireNode) fire.active = false;
      this.refused(undefined, '= 3');
      for (const candle of this.btnNode.keys()) this.blowOut(candle);
    }
    if (burning !== 2) return;
    this.solved = true;
    this.fireNode.forEach((fire, i) => {
      fire.active = this.pressState[i];
      if (fire.active) fire.run(flicker());
    });
    this.glad.active = true;
    this.node.run(this.say(this.penguin, '祝我生日快乐～', BURN - 0.3));
    this.scheduleOnce(() => this.showRight(), BURN);
  }

  /** Blown at, the two do not go out: the third, which was a free gift, lights up as well. */
  protected override ending(): void {
    const third = this.fireNode[this.pressState.indexOf(false)];
    for (const fire of this.fireNode) {
      if (fire !== third) fire.run(wait(0.2), rotateTo(0.3, 40), wait(0.2), rotateTo(0.2, 0));
    }
    this.node.run(
      wait(GIFT),
      call(() => third.run(show(), flicker())),
    );
    super.ending();
  }
}
