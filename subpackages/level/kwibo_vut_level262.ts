/**
 * Pop all blue balloons. Five can be seen; the sixth hides behind the red one, and after the fifth its string slips out
 * there.
 */
import { moveTo, type Node, node, type TouchEvent, vec } from '../../engine/index.ts';
import { ClickEvent } from './frame/ClickEvent.ts';

/** Answer code of the blue balloons, and how many there are. */
const BLUE = 3;
const COUNT = 6;

export class kwibo_vut_level262 extends ClickEvent {
  override crossOn: ClickEvent['crossOn'] = 'screen';
  override tap = 10;
  redNode = node();
  /** The one behind it. */
  blue6 = node();
  private popped = 0;
  /** How far the red balloon has been pushed about in all, in units. */
  private pushed = 0;

  override onLoad(): void {
    super.onLoad();
    const { redNode } = this;
    redNode.on('touch-start', () => this.react({ target: redNode }));
    redNode.on('touch-move', ({ delta }) => {
      this.pushed += Math.abs(delta.x) + Math.abs(delta.y);
    });
    redNode.on('touch-end', () => this.open && this.pushed < this.tap && this.fail(redNode));
  }

  onBtn({ target }: TouchEvent, code: string): void {
    if (!this.open) return;
    if (+code === BLUE) this.pop(target);
    else this.fail(target);
  }

  /** Wherever it was pushed, it turns blue in the middle. */
  protected override ending(): void {
    this.redNode.run(moveTo(0.4, vec()));
    super.ending();
  }

  private pop(balloon: Node): void {
    this.click();
    balloon.active = false;
    this.popped++;
    if (this.popped === COUNT) this.solve();
    else if (this.popped === COUNT - 1 && this.blue6.active) this.react({ target: this.blue6 });
  }

  private fail(target: Node): void {
    this.busy = true;
    this.refuse({ target });
    this.startOver(0.5);
  }
}
