/** Four people in a pilot's cap. Shake the phone: all get dizzy but the one who really flies. */
import { nodes, pick, type TouchEvent, vec, wait } from '../../engine/index.ts';
import { ClickScene } from './frame/ClickEvent.ts';

export class kwibo_vut_level349 extends ClickScene {
  /** The pilots; the first child of each shows that he is dizzy. */
  pilotGroup = nodes();
  private pilot!: typeof this.node;

  override onLoad(): void {
    super.onLoad();
    this.pilot = pick(this.pilotGroup);
    this.onPose('SHAKE', 0.2, () => {
      for (const other of this.pilotGroup) other.children[0].active = other !== this.pilot;
      this.markPilot(80, -80);
      this.solve(wait(1));
    });
    this.shortcut(() => {
      this.pose!.held = true;
    });
  }

  /** A guess is only right while everything shakes. */
  onPilot({ target }: TouchEvent): void {
    if (!this.open) return;
    if (target === this.pilot && this.pose!.held) {
      this.markPilot(0, -target.height / 2);
      this.solve();
    } else this.refuse({ target });
  }

  private markPilot(x: number, y: number): void {
    this.rightNode.worldPosition = this.pilot.pointToWorld(vec(x, y));
  }
}
