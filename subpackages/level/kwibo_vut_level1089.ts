/**
 * The goalkeeper fills the whole goal: he is being filmed from very near. Pinch the picture, and there is room for a
 * hundred balls beside him.
 */
import {
  call,
  forever,
  moveBy,
  moveTo,
  node,
  scaleTo,
  type TouchEvent,
  together,
  vec,
  wait,
} from '../../engine/index.ts';
import { StateMachine } from './frame/StateMachine.ts';
import { emerge, on } from './kit/motions.ts';
import { onPinch } from './kit/pinch.ts';

/** A finger that has gone less than this has tapped, in units. */
const TAP = 20;
/** The keeper from afar. */
const FAR = { scale: 1.5, at: vec(0, 78) };

export class kwibo_vut_level1089 extends StateMachine {
  /** The picture from near, and all that lies around it. */
  bg1 = node();
  bg2 = node();
  keeperNode = node();
  faceNode = node();

  override onLoad(): void {
    super.onLoad();
    const { faceNode: face } = this;
    const look = (pic: string) => call(() => Object.assign(face, { pic }));
    // He knows where the camera is.
    face.run(forever(wait(1.2), look('noto:winking-face'), wait(0.5), look('noto:smiling-face-with-sunglasses')));
    onPinch(this.bg1, ratio => {
      if (ratio < 1) this.zoomOut();
      else if (ratio > 1) this.react({ target: this.bg1 });
    });
    this.shortcut(() => this.zoomOut());
  }

  /** Fingers that have spread on him have not tapped him. */
  override onBtn(answer: TouchEvent, code: string): void {
    if (answer.location.distance(answer.startLocation) < TAP) super.onBtn(answer, code);
  }

  private zoomOut(): void {
    if (!this.open) return;
    this.click();
    this.keeperNode.run(together(moveTo(0.3, FAR.at), scaleTo(0.3, FAR.scale)));
    this.solve(
      on(this.bg1, together(moveBy(0.3, vec(180, -160)), scaleTo(0.3, 0.6))),
      emerge(this.bg2, 0.2),
      wait(0.3),
    );
  }
}
