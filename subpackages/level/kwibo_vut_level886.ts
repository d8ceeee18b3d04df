/** The princess tries on a secret costume. The dark does not stop a cat: pull the curtain of the booth shut, to the left. */
import { call, node, wait } from '../../engine/index.ts';
import { StateMachine } from './frame/StateMachine.ts';
import { directionOf } from './kit/gestures.ts';
import { swap } from './kit/motions.ts';

export class kwibo_vut_level886 extends StateMachine {
  /** Pushed aside, and closed. */
  curtainNode1 = node();
  curtainNode2 = node();

  override onLoad(): void {
    super.onLoad();
    const { curtainNode1: aside, curtainNode2: closed } = this;
    aside.on('touch-move', event => {
      if (this.open && directionOf(event) === 'left') this.solve(call(this.click), swap(aside, closed), wait(1));
    });
    aside.on('touch-cancel', () => this.react({ target: aside }));
  }
}
