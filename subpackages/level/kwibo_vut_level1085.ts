/** He raises his head to the moon, then lowers it, and thinks of? Not of home: he is there. Tap what his phone says. */
import { call, forever, node, wait } from '../../engine/index.ts';
import { StateMachine } from './frame/StateMachine.ts';
import { reveal } from './kit/motions.ts';

/** The minutes that are left, as his phone has them, and his face with each. */
const MINUTES: [string, string][] = [
  ['3', 'noto:grinning-face'],
  ['2', 'noto:star-struck'],
  ['5', 'noto:weary-face'],
];

export class kwibo_vut_level1085 extends StateMachine {
  redCircleNode = node();
  minutesNode = node();
  faceNode = node();
  mealNode = node();

  override onLoad(): void {
    super.onLoad();
    const { minutesNode: minutes, faceNode: face } = this;
    minutes.run(
      forever(
        ...MINUTES.flatMap(([left, look]) => [
          call(() => {
            minutes.text = `还有${left}分钟`;
            face.pic = look;
          }),
          wait(2),
        ]),
      ),
    );
  }

  onText(): void {
    if (!this.open) return;
    this.click();
    this.minutesNode.stopAll();
    this.solve(reveal(this.redCircleNode), wait(0.5));
  }
}
