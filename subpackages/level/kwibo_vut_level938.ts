/**
 * Her sheet mask has dried on. It stretches like gum for whoever pulls at it, and snaps back; a finger that rests on it warms
 * it until it slides down by itself. Then it is passed on.
 */
import {
  call,
  forever,
  moveBy,
  moveTo,
  node,
  type Run,
  scaleTo,
  together,
  type Vec,
  vec,
  wait,
} from '../../engine/index.ts';
import { kwibo_vut_Common } from '../../script/kwibo_vut_Common.ts';
import { ClickScene } from './frame/ClickEvent.ts';
import { onHold } from './kit/gestures.ts';
import { reveal } from './kit/motions.ts';

/** Her size at the height of a pulse. */
const PULSE = 1.25;
/** A finger that goes further than this pulls, and further than that it loses its hold, in units. */
const PULLS = 15;
const SLIPS = 170;
/** Seconds after which the mask begins to soften. */
const SOFT = 0.8;
/** What she says when it snaps back; each time it tells a little more. */
const OUCH = ['啪！\n脸要掉了！', '啪！越拽越紧，\n它怕热！', '啪！别拽，\n捂热点！'];

export class kwibo_vut_level938 extends ClickScene {
  goddess = node();
  mask = node();
  /** What its holes show of her while she wears it. */
  skin = node();
  /** Runs down the mask while it softens. */
  drop = node();
  /** Two views of a whirling storm. */
  tornado1 = node();
  tornado2 = node();
  tornadoNode = node();
  private home = vec();
  /** What the finger on the mask does. */
  private grip: 'rests' | 'pulls' | 'slipped' = 'rests';
  private snaps = 0;
  private softening?: Run;
  private snapping?: Run;

  override onLoad(): void {
    super.onLoad();
    const { goddess, mask, drop, tornado1, tornado2, tornadoNode } = this;
    const { scale } = goddess;
    this.home = mask.position;
    this.poll(0.2, () => {
      tornado1.active = tornado2.active;
      tornado2.active = !tornado1.active;
    });
    const calm = () => {
      goddess.stopAll();
      goddess.scale = scale;
      this.softening?.stop();
    };
    onHold(mask, {
      seconds: 2,
      while: () => this.open,
      pressed: () => {
        this.grip = 'rests';
        goddess.run(forever(scaleTo(0.15, PULSE), scaleTo(0.15, scale)));
        this.softening = this.node.run(wait(SOFT), reveal(drop), this.say(goddess, '有点软了……', 1));
      },
      released: () => {
        calm();
        if (this.grip === 'pulls') this.snapBack();
        else if (this.grip === 'rests')
          this.node.run(this.say(goddess, drop.active ? '刚捂软，\n别松手！' : '你手真暖！\n别急着松……'));
        // A second finger that is still there has no hold of its own.
        this.grip = 'slipped';
        drop.active = false;
      },
      done: () => {
        calm();
        this.snapping?.stop();
        mask.position = this.home;
        mask.scale = 1;
        kwibo_vut_Common.addVibrate();
        mask.toFront();
        this.skin.active = false;
        mask.run(moveBy(0.5, vec(0, -275)), together(moveTo(0.3, tornadoNode.position), scaleTo(0.3, 0.7)));
        this.solve(wait(0.8));
      },
    });
    mask.on('touch-move', ({ location, startLocation }) => {
      if (this.open && this.grip !== 'slipped') this.stretch(location.minus(startLocation));
    });
  }

  /** The far side of the mask stays where it is. */
  private stretch(by: Vec): void {
    const { mask, home } = this;
    if (this.grip === 'rests' && by.length < PULLS) return;
    this.grip = 'pulls';
    this.softening?.stop();
    this.snapping?.stop();
    mask.position = home.plus(by.times(0.5));
    mask.scaleX = 1 + Math.abs(by.x) / mask.width;
    mask.scaleY = 1 + Math.abs(by.y) / mask.height;
    if (by.length > SLIPS) this.snapBack();
  }

  private snapBack(): void {
    const { mask, home, goddess } = this;
    this.grip = 'slipped';
    this.snapping = mask.run(
      together(moveTo(0.08, home), scaleTo(0.08, 1)),
      call(() => this.play('kwibo_vut_collide')),
      this.say(goddess, OUCH[Math.min(this.snaps++, OUCH.length - 1)]),
    );
  }
}
