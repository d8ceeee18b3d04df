/**
 * He takes pictures of himself and will not give the toy camera back. It squirts water: hold it until he gives in, then
 * the cameras can change places, and more than that does.
 */
import { call, moveTo, node, type Run, scaleTo, together, wait } from '../../engine/index.ts';
import { onHold, onLift } from './kit/gestures.ts';
import { on } from './kit/motions.ts';
import { Strip } from './kit/strip.ts';

/** Seconds that he can take it. */
const ENOUGH = 1.5;

export class kwibo_vut_level961 extends Strip {
  /** His camera, and the toy that he holds. */
  cameraNode1 = node();
  cameraNode2 = node();
  /** The water that comes out of it. */
  sprayNode = node();
  /** Comes when he gives in. */
  swapBtnNode = node();

  override onLoad(): void {
    super.onLoad();
    const { cameraNode1, cameraNode2: toy, sprayNode, swapBtnNode } = this;
    const { scale } = toy;
    let swelling: Run | undefined;
    const press = (isDown: boolean) => () => {
      if (!this.open) return;
      swelling?.stop();
      if (isDown) {
        this.click();
        this.react({ target: sprayNode });
        sprayNode.scale = 0.6;
        swelling = sprayNode.run(scaleTo(ENOUGH, 1.6));
      }
      toy.scale = isDown ? 1 : scale;
      sprayNode.active = isDown;
    };
    this.draggable(cameraNode1, () => {
      if (swapBtnNode.active) {
        this.react({ target: swapBtnNode });
        this.sendHome(cameraNode1);
      } else this.miss(cameraNode1);
    });
    toy.on('touch-start', press(true));
    onLift(toy, press(false));
    onHold(toy, {
      seconds: ENOUGH,
      while: () => this.open && !swapBtnNode.active,
      released: () => this.react({ target: toy }),
      done: () => {
        swapBtnNode.active = true;
        this.react({ target: swapBtnNode });
        this.acts.man = { man: { say: '按“两人互换”！' } };
      },
    });
  }

  onSwapBtn(): void {
    if (!this.open) return;
    const { cameraNode1, cameraNode2, swapBtnNode, sprayNode, homes } = this;
    const [there, here] = [cameraNode2.position, homes.get(cameraNode1)!];
    this.solve(
      call(this.click),
      call(() => {
        swapBtnNode.active = false;
        sprayNode.active = false;
      }),
      together(on(cameraNode1, moveTo(0.1, there)), on(cameraNode2, moveTo(0.1, here))),
      wait(0.1),
    );
  }
}
