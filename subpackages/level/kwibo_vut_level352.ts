/** A crocodile at the dentist. Press its teeth from 1 to 8; after the third the numbers are gone, so remember them. */
import { type Node, node, type TouchEvent } from '../../engine/index.ts';
import { ClickScene } from './frame/ClickEvent.ts';

/** Right teeth after which the numbers vanish. */
const SEEN = 3;

export class kwibo_vut_level352 extends ClickScene {
  /** The open mouth; its children are the teeth, by the name of their numbers. */
  head1 = node();
  /** The mouth that has snapped shut. */
  head2 = node();
  private pressed = 0;

  onTooth({ target: tooth }: TouchEvent): void {
    if (!this.open) return;
    if (+tooth.name !== this.pressed + 1) {
      this.snap();
      return;
    }
    this.click();
    tooth.active = false;
    this.pressed++;
    if (this.pressed === SEEN) this.showNumbers(false);
    if (this.pressed === this.head1.children.length) this.solve();
  }

  /** It has not come to lose them. */
  override pulledAt(tooth: Node): void {
    if (this.open && tooth.parent === this.head1) this.refused(undefined, '= pulled');
  }

  private snap(): void {
    this.busy = true;
    this.head1.active = false;
    this.head2.active = true;
    this.refuse({ target: this.head2 });
    this.scheduleOnce(() => this.reopen(), 0.5);
  }

  private reopen(): void {
    this.busy = false;
    this.pressed = 0;
    this.head2.active = false;
    this.head1.active = true;
    for (const tooth of this.head1.children) tooth.active = true;
    this.showNumbers(true);
  }

  private showNumbers(visible: boolean): void {
    for (const tooth of this.head1.children) tooth.child('lb')!.active = visible;
  }
}
