/** Lets the player drag a piece about with one finger. It knows no borders, but none stays under the game's own buttons. */
import { Component, type TouchEvent } from '../../../engine/index.ts';
import { clearButtons } from './homing.ts';

/** Seconds that a level has to take a piece elsewhere when it was let go. */
const REST = 0.2;

export class kwibo_vut_TouchDragger extends Component {
  canMove = true;
  private finger = -1;

  override onLoad(): void {
    const { node } = this;
    node.yields = true;
    node.on('touch-start', e => this.grab(e), this);
    node.on('touch-move', e => this.follow(e), this);
    node.on('touch-end', e => this.letGo(e), this);
    node.on('touch-cancel', e => this.letGo(e), this);
  }

  override onDisable(): void {
    this.finger = -1;
  }

  override onDestroy(): void {
    for (const event of ['touch-start', 'touch-move', 'touch-end', 'touch-cancel'])
      this.node.off(event, undefined, this);
  }

  private grab(event: TouchEvent): void {
    if (this.canMove && this.finger < 0) this.finger = event.id;
  }

  private follow(event: TouchEvent): void {
    const touch = event.touches.find(t => t.id === this.finger);
    if (!touch || !this.canMove || !this.node.parent) return;
    const { parent } = this.node;
    const from = parent.pointFromWorld(touch.location.minus(touch.delta));
    this.node.position = this.node.position.plus(parent.pointFromWorld(touch.location).minus(from));
  }

  private letGo(event: TouchEvent): void {
    if (event.id !== this.finger) return;
    this.finger = -1;
    this.scheduleOnce(() => this.rest(), REST);
  }

  private rest(): void {
    if (!this.canMove || this.getMoveState()) return;
    if (this.node.isMoving) this.scheduleOnce(() => this.rest(), REST);
    else clearButtons(this.node);
  }

  /** True while a finger drags the piece. */
  getMoveState(): boolean {
    return this.finger >= 0;
  }

  /** Takes the piece from the finger and keeps it where it is, until `canMove` is set again. */
  stopMove(): void {
    this.canMove = false;
    this.finger = -1;
  }
}
