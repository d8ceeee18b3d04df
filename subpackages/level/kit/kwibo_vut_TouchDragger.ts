/** Lets the player drag a piece about with one finger. It never moves the piece by itself and knows no borders. */
import { Component, type TouchEvent } from '../../../engine/index.ts';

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
    if (event.id === this.finger) this.finger = -1;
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
