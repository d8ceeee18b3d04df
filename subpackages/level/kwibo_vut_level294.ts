/** She is coming in, and everything that could cover the ring has holes. Its box is a little garage: pull down the door. */
import { moveTo, type Node, node } from '../../engine/index.ts';
import { ClickEvent } from './frame/ClickEvent.ts';
import { onLift } from './kit/gestures.ts';
import { swap } from './kit/motions.ts';

/** Way of the finger that pulls the door shut, in units. */
const PULL = 150;
/** How small the pretzel can get, and how much he leaves each time. */
const LEAST = 0.5;
const BITE = 0.85;

export class kwibo_vut_level294 extends ClickEvent {
  override back = 0.3;
  override crossAfter = 0.2;
  boxOpen = node();
  boxClose = node();
  /** The door, rolled up; it hides the ring at the origin of its parent. */
  shutter = node();
  man = node();
  /** A pretzel. */
  candle = node();
  private moveY = 0;

  override onLoad(): void {
    super.onLoad();
    const { boxOpen, boxClose, shutter } = this;
    const up = shutter.position;
    let gone = 0;
    boxOpen.on('touch-start', () => {
      // Whoever has pulled the ring up before need not make up for it.
      this.moveY = Math.min(0, this.moveY);
    });
    boxOpen.on('touch-move', event => {
      event.stop();
      if (!this.open) return;
      gone += Math.abs(event.delta.x) + Math.abs(event.delta.y);
      this.moveY += event.delta.y;
      shutter.y = up.y * (1 - Math.min(1, Math.max(0, -this.moveY / PULL)));
      if (this.moveY < -PULL) this.solve(swap(boxOpen, boxClose));
    });
    onLift(boxOpen, ({ kind }) => {
      if (!this.open) return;
      // Half shut is a good beginning; who wants the ring out of there hears what else is to be done with it.
      if (gone >= this.tap)
        this.node.run(
          this.moveY < -this.tap
            ? this.say(boxOpen, '再往下！')
            : this.say(this.man, '别拿，往下藏！', undefined, 'left'),
        );
      // The door stays where a finger has slid off it, and the next one pulls on.
      if (kind === 'touch-cancel') return;
      if (gone < this.tap) this.refuse({ target: boxOpen });
      shutter.run(moveTo(0.2, up));
      gone = 0;
      this.moveY = 0;
    });
  }

  /** He is so nervous that he nibbles at the pretzel. */
  protected override sendHome(piece: Node): void {
    super.sendHome(piece);
    if (piece === this.candle) piece.scale = Math.max(LEAST, piece.scale * BITE);
  }
}
