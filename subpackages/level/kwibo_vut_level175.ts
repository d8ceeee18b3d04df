/**
 * Noughts and crosses once more, and now the cat watches the board for a second finger. The question has a nought to
 * spare: drag it onto the board, then press the other free cell of its line.
 */
import { moveTo, node, part, scaleTo, vec } from '../../engine/index.ts';
import { isTap } from './kit/gestures.ts';
import { kwibo_vut_TouchDragger } from './kit/kwibo_vut_TouchDragger.ts';
import { Noughts, THREATS } from './kit/noughts.ts';
import { meet } from './kit/places.ts';

export class kwibo_vut_level175 extends Noughts {
  /** The nought in the question. */
  ciruleNode1 = part(kwibo_vut_TouchDragger);
  catNode = node();
  private home = vec();
  /** The cell that it has come to lie on. */
  private spot = -1;

  override onLoad(): void {
    super.onLoad();
    this.home = this.ciruleNode1.node.position;
    // It answers while a finger covers its eyes, not after.
    const { node: spare } = this.ciruleNode1;
    spare.on('touch-end', touch => {
      if (!this.solved && this.spot < 0 && isTap(touch)) this.refused(undefined, '= touched');
    });
    this.catNode.on('touch-start', () => this.react({ target: this.catNode }));
  }

  protected override judge(): void {
    const { node: spare } = this.ciruleNode1;
    const isLetGo = !this.ciruleNode1.getMoveState() && !spare.isMoving && spare.position.distance(this.home) > 0;
    if (this.spot < 0 && isLetGo) this.settle();
    if (this.open && this.held.filter(isHeld => isHeld()).length > 1) this.refused(undefined, '= 2');
    super.judge();
  }

  /** The spare nought lies on the board for good, or goes back into the question. */
  private settle(): void {
    const { node: spare } = this.ciruleNode1;
    this.spot = this.btnNode.findIndex(cell => meet(spare, cell));
    const cell = this.ciruleNode[this.spot];
    if (!cell) {
      this.react({ target: spare });
      spare.run(moveTo(0.3, this.home));
      return;
    }
    spare.run(moveTo(0.3, spare.parent!.placeOf(cell)));
    this.ciruleNode1.stopMove();
    this.refused(undefined, '= ○');
    cell.opacity = 0;
    const [ring] = spare.children;
    ring.run(scaleTo(0.3, cell.width / ring.width));
  }

  protected override wins(cells: number[]): boolean {
    return cells.includes(this.spot) && cells.every(i => i === this.spot || this.held[i]());
  }

  protected override isTaken(cell: number): boolean {
    return cell === this.spot || super.isTaken(cell);
  }

  protected override put(cell: number): void {
    if (cell === this.spot) return;
    this.ciruleNode1.stopMove();
    super.put(cell);
  }

  /** With two noughts the cat can be stopped. It is a bad loser. */
  protected override answer(): void {
    if (!THREATS.every(i => this.isTaken(i))) {
      super.answer();
      return;
    }
    this.play(this.btnAudio);
    this.refused(undefined, '= ○○');
  }

  /** The photo shows the board without the question: the spare nought belongs to the board now. */
  protected override ending(): void {
    const cell = this.ciruleNode[this.spot];
    if (cell) cell.opacity = 255;
    this.ciruleNode1.node.active = !cell;
    super.ending();
  }

  protected override playAgain(): void {
    this.startOver(0);
  }
}
