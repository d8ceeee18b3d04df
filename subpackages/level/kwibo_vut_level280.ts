/** A coconut pays the barber by the hair. Turn its chair with a stroke sideways: there are 14 more hairs behind. */
import { type Node, node, type TouchEvent, vec } from '../../engine/index.ts';
import { OpenCounter } from './kit/counter.ts';
import { directionOf } from './kit/gestures.ts';

/** Way of the finger that turns the chair, in units. */
const TURN = 200;
/** How far its face goes with the finger before that, as a share of the way. */
const FOLLOWS = 0.35;

export class kwibo_vut_level280 extends OpenCounter {
  override number = '29';
  override hold = 1.5;
  /** Where the finger turns the chair. */
  touchNode = node();
  /** From the front and from behind. */
  boy1 = node();
  boy2 = node();
  /** Many will want to look under it. */
  cape = node();
  crab = node();
  /** Its face. */
  looks = node();
  /** Shows that the chair turns, once somebody has counted wrong or tapped it who has not found out. */
  turn = node();
  private hasTurned = false;
  private isClicked = false;
  private moveX = 0;
  private ahead = vec();

  override onLoad(): void {
    super.onLoad();
    const { touchNode } = this;
    this.ahead = this.looks.position;
    touchNode.on('touch-start', () => {
      if (this.open) this.isClicked = true;
    });
    touchNode.on('touch-move', event => {
      if (!this.open || !this.isClicked) return;
      if (directionOf(event) === 'down' && this.isOnCape(event)) this.react({ target: this.cape });
      this.moveX += event.delta.x;
      this.lookAside();
      if (Math.abs(this.moveX) > TURN) this.turnRound();
    });
    touchNode.on('touch-end', event => {
      if (!this.open) return;
      // The right way, but not far enough.
      if (this.isClicked && ['left', 'right'].includes(directionOf(event) ?? ''))
        this.node.run(this.say(this.crab, '再使点劲！'));
      this.letGo();
      if (!directionOf(event)) {
        this.react({ target: this.isOnCape(event) ? this.cape : touchNode });
        this.showTurn();
      }
      this.play(this.btnAudio);
    });
  }

  private isOnCape({ startLocation }: TouchEvent): boolean {
    return this.cape.isActiveInTree && this.cape.worldBox().contains(startLocation);
  }

  /** The chair gives a little. */
  private lookAside(): void {
    this.endWays(this.looks);
    this.stage.land(this.looks);
    this.looks.position = this.ahead.plus(this.moveX * FOLLOWS, 0);
  }

  private letGo(): void {
    this.isClicked = false;
    this.moveX = 0;
    this.lookAside();
  }

  private showTurn(): void {
    this.turn.active = !this.hasTurned;
  }

  private turnRound(): void {
    const { boy1, boy2 } = this;
    this.hasTurned = true;
    this.turn.active = false;
    this.letGo();
    [boy1.active, boy2.active] = [boy2.active, boy1.active];
  }

  protected override refused(thing?: Node): void {
    super.refused(thing);
    this.showTurn();
  }
}
