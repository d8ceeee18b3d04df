/** A computer mouse races by under the cat's paw. Strike as soon as it shows: beneath the paw it is too late. */
import { call, forever, moveBy, moveTo, node, pic, place, vec, view } from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';

/** How far the paw comes down, and in how many seconds. */
const STRIKE = { by: vec(0, -300), seconds: 0.1 };
/** Seconds in which the mouse crosses the screen. */
const RUN = 0.8;
/** So much lower the mouse lies when it is caught. */
const SQUASHED = 50;
/** Where the cross stands after a miss. */
const MISSED = vec(25, -300);

export class kwibo_vut_level408 extends TouchSetup {
  override rightAt = vec(-205, -205);
  override crossOn = 'finger' as const;
  /** The paw. */
  sunNode = node();
  mountainNode = node();
  mountainSprire = node();
  /** The mouse on the run, and caught. */
  mountainSpriteFrame = [pic('mouse-running'), pic('mouse-caught')];
  private isRuning = false;

  override onLoad(): void {
    super.onLoad();
    const { mountainNode: mouse } = this;
    const edge = (view.width + mouse.width) / 2;
    mouse.run(forever(place(vec(-edge, mouse.y)), moveTo(RUN, vec(edge, mouse.y))));
  }

  footAnimation(): void {
    if (this.isRuning || this.solved) return;
    this.isRuning = true;
    this.sunNode.run(
      moveBy(STRIKE.seconds, STRIKE.by),
      call(() => this.strike()),
    );
  }

  private strike(): void {
    const { sunNode: paw, mountainNode: mouse } = this;
    const way = mouse.position.minus(paw.position);
    if (Math.abs(way.x) < paw.width * 0.375 && Math.abs(way.y) < paw.height / 2) this.win();
    else this.onBtn({ location: this.node.pointToWorld(MISSED) }, this.right);
    paw.run(
      moveBy(STRIKE.seconds, STRIKE.by.times(-1)),
      call(() => {
        this.isRuning = false;
      }),
    );
  }

  protected override refused(): void {
    super.refused(undefined, this.mountainNode.x < this.sunNode.x ? '= early' : '= late');
  }

  protected override succeed(): void {
    const { mountainNode: mouse } = this;
    mouse.stopAll();
    mouse.y -= SQUASHED;
    this.mountainSprire.pic = this.mountainSpriteFrame[1];
    this.showRightOn();
  }
}
