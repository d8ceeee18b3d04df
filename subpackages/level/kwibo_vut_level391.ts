/** One look at the bill, and he has fainted. Press the spot under his nose, as every grandma does, until he comes to. */
import { forever, node, type Run } from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';
import { onHold } from './kit/gestures.ts';
import { sways } from './kit/motions.ts';

export class kwibo_vut_level391 extends TouchSetup {
  override crossOn = 'thing' as const;
  /** The spot. */
  homeBtnNode = node();
  /** What is black before his eyes. */
  blackNode = node();
  private flutter?: Run;

  override onLoad(): void {
    super.onLoad();
    const { blackNode } = this;
    const { position } = blackNode;
    onHold(this.homeBtnNode, {
      seconds: 1,
      while: () => !this.solved,
      pressed: () => {
        this.flutter = blackNode.run(forever(sways(1, 6, 0.04)));
      },
      released: () => {
        this.flutter?.stop();
        blackNode.position = position;
        this.react({ target: this.homeBtnNode });
      },
      done: () => this.win(),
    });
  }

  /** Nothing but pressing wakes him. */
  protected override solveByItself(): void {}

  protected override succeed(): void {
    this.play(this.btnAudio);
    this.blackNode.active = false;
    super.succeed();
  }
}
