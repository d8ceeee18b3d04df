/** Wet matches, and a cake without a light. A lens lets the sun burn the homework, and that will light the candle. */
import { call, fadeIn, moveTo, type Node, node, nodes, show, vec, wait } from '../../engine/index.ts';
import { FlagLock } from './frame/FlagLock.ts';
import { isTap, onLift } from './kit/gestures.ts';
import { homing } from './kit/homing.ts';
import { kwibo_vut_TouchDragger } from './kit/kwibo_vut_TouchDragger.ts';
import { isWithin, meet } from './kit/places.ts';

/** Seconds that things take for their way. */
const GLIDE = 0.4;
/** Where the lens is held, seen from the sheet, and the burning sheet, seen from the candle. */
const OVER_SHEET = vec(-30, -66);
const AT_CANDLE = vec(35, 76);

export class kwibo_vut_level203 extends FlagLock {
  /** Lens, matches, candle and the sheet of homework. */
  btnNode = nodes(4);
  fireNode = node();
  private isBurning = false;

  override onLoad(): void {
    const [lens, , candle, sheet] = this.btnNode;
    const glass = lens.get(kwibo_vut_TouchDragger)!;
    const look = homing(
      glass,
      GLIDE,
      () => isWithin(sheet, lens) && this.burn(glass),
      () => this.refused(lens),
    );
    this.poll(0.1, () => this.isBurning || look());
    lens.on('touch-end', event => {
      if (!this.isBurning && isTap(event)) this.refused(undefined, '= tapped');
    });
    onLift(sheet, event => {
      if (this.isBurning) meet(sheet, candle) || this.hurry();
      else if (isTap(event)) this.refused(sheet);
      else this.refused(undefined, '= pulled');
    });
  }

  /** The fire goes to the candle, and not the other way round. */
  private hurry(): void {
    if (!this.solved) this.refused(undefined, '= burning');
  }

  override react(touched: { target?: Node }): void {
    if (this.isBurning) this.hurry();
    else super.react(touched);
  }

  private burn(glass: kwibo_vut_TouchDragger): true {
    const [lens, , candle, sheet] = this.btnNode;
    this.isBurning = true;
    this.giveClue();
    glass.stopMove();
    lens.run(
      moveTo(GLIDE, sheet.position.plus(OVER_SHEET)),
      wait(0.3),
      call(() => {
        this.fireNode.opacity = 1;
        this.fireNode.run(show(), fadeIn(0.5));
        glass.canMove = true;
        sheet.toFront();
        const paper = sheet.addComponent(kwibo_vut_TouchDragger);
        const look = homing(paper, GLIDE, () => meet(sheet, candle) && this.light(paper));
        this.poll(0.1, look);
      }),
    );
    return true;
  }

  private light(paper: kwibo_vut_TouchDragger): true {
    this.solved = true;
    paper.stopMove();
    paper.node.run(
      moveTo(GLIDE, this.btnNode[2].position.plus(AT_CANDLE)),
      wait(0.3),
      call(() => this.showRight()),
    );
    return true;
  }
}
