/** Everybody presses the button. Push it away instead: a frog lies under it, and the princess makes a prince of him. */
import {
  call,
  ease,
  fadeOut,
  moveTo,
  type Node,
  node,
  scaleTo,
  show,
  together,
  vec,
  wait,
} from '../../engine/index.ts';
import { StateMachine } from './frame/StateMachine.ts';
import { hops, on, swap } from './kit/motions.ts';
import { offersVideo } from './kit/video.ts';
import { bounded } from './kit/ways.ts';

/** Pushed farther than this, the button is gone, in units. */
const AWAY = { x: 200, y: 90 };
/** How high the prince stands at first, of his full height. */
const FLAT = 0.45;

export class kwibo_vut_level884 extends StateMachine {
  override way = bounded;
  scaleAudio = 'kwibo_vut_gift';
  /** Bored, and kissed. */
  girlNode1 = node();
  girlNode2 = node();
  videoBtnNode = node();
  frogNode = node();
  mouthNode = node();
  heartNode = node();
  boyNode = node();

  override onLoad(): void {
    super.onLoad();
    this.videoBtnNode.children[1].text = offersVideo() ? '看视频' : '找朋友';
    // Where the button shows a film, a press on it is never wrong: the feet stick out from the start.
    if (offersVideo()) this.giveClue();
    const { frogNode: frog } = this;
    this.draggable(frog, () => (this.isOn(frog, this.girlNode1) ? this.kiss() : this.react({ target: frog })));
  }

  protected override dropped(button: Node): void {
    const { x, y } = button.position.minus(this.homes.get(button)!);
    if (Math.abs(x) > AWAY.x || Math.abs(y) > AWAY.y) {
      button.active = false;
      this.react({ target: this.frogNode });
    } else {
      if (Math.hypot(x, y) > this.tap) this.refused(undefined, '= budged');
      super.dropped(button);
    }
  }

  private kiss(): void {
    const { girlNode1, girlNode2: girl, frogNode: frog, heartNode: heart, boyNode: boy } = this;
    const hop = [hops(1, 50, 0.2), call(this.click)];
    const { scaleX, scaleY } = boy;
    this.solve(
      call(this.click),
      on(frog, moveTo(0.1, this.node.placeOf(this.mouthNode)), wait(0.1)),
      swap(girlNode1, girl),
      call(() => heart.run(show(), together(moveTo(0.3, vec(-100, 100)), scaleTo(0.3, 0.2)), fadeOut(0.1))),
      wait(0.3),
      on(frog, moveTo(0.2, boy.position.minus(vec(0, boy.height / 2)))),
      this.sound(this.scaleAudio),
      call(() => {
        boy.scaleY = FLAT * scaleY;
      }),
      swap(frog, boy),
      on(girl, ...hop, ...hop),
      call(this.click),
      on(boy, scaleTo(0.4, scaleX, ease.backOut, scaleY)),
      wait(0.6),
    );
  }
}
