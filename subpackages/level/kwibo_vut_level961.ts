/**
 * He will not give the toy camera back, although it squirts into his own face. Hold it until he gives in, then take him at his
 * word: the cameras change places.
 */
import { call, moveTo, node, together, wait } from '../../engine/index.ts';
import { onHold } from './kit/gestures.ts';
import { on } from './kit/motions.ts';
import { Strip } from './kit/strip.ts';

/** Seconds that he can take it. */
const ENOUGH = 1.5;
/** Size of the toy in his hand, of what it is under a finger. */
const REST = 0.8;

export class kwibo_vut_level961 extends Strip {
  /** His camera, and the toy that he holds. */
  cameraNode1 = node();
  cameraNode2 = node();
  /** The water that comes out of it. */
  sprayNode = node();
  /** He gives in. */
  swapBtnNode = node();

  override onLoad(): void {
    super.onLoad();
    const { cameraNode1, cameraNode2: toy, sprayNode, swapBtnNode } = this;
    const press = (isDown: boolean) => () => {
      if (!this.open) return;
      if (isDown) {
        this.click();
        this.react({ target: sprayNode });
      }
      toy.scale = isDown ? 1 : REST;
      sprayNode.active = isDown;
    };
    this.draggable(cameraNode1);
    toy.on('touch-start', press(true));
    toy.on('touch-end', press(false));
    toy.on('touch-cancel', press(false));
    onHold(toy, {
      seconds: ENOUGH,
      while: () => this.open && !swapBtnNode.active,
      released: () => this.react({ target: toy }),
      done: () => {
        swapBtnNode.active = true;
        this.react({ target: swapBtnNode });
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
