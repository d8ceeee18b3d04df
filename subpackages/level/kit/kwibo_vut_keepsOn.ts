/** A button that goes on clicking while a finger rests on it: nobody taps a plus twenty times. */
import { buttonOf, Component, call, forever, type Run, wait } from '../../../engine/index.ts';
import { onLift } from './gestures.ts';

/** Seconds until the second click, and between all that follow. */
const REST = 0.4;
const PACE = 0.09;

export class kwibo_vut_keepsOn extends Component {
  override onLoad(): void {
    const { node } = this;
    const button = buttonOf(node);
    let clicking: Run | undefined;
    node.on('touch-start', () => {
      button.interactable = true;
      const click = () => {
        // The finger has clicked already when it leaves.
        button.interactable = false;
        button.click();
      };
      clicking = node.run(wait(REST), forever(call(click), wait(PACE)));
    });
    onLift(node, () => clicking?.stop());
  }
}
