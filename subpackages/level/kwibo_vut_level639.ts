/** He calls down lightning if he ate the cake, and has cream round his mouth. Push one cloud into the other: it comes. */
import {
  fadeOut,
  forever,
  jumpBy,
  moveTo,
  type Node,
  node,
  nodes,
  pic,
  scaleTo,
  vec,
  wait,
} from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';
import { growsPressed } from './kit/gestures.ts';
import { swap } from './kit/motions.ts';
import { fencedArea } from './kit/ways.ts';

export class kwibo_vut_level639 extends TouchSetup {
  override rightAt = vec(25, -350);
  /** The two clouds first. */
  bagArray = nodes();
  lightning = node();
  cloudSpriteFrame = pic('noto:cloud-with-lightning');
  /** Both people, before and after. */
  manSprite = node();
  manSpriteFrame = node();
  womanSprite = node();
  womanSpriteFrame = node();
  fallAudio = 'kwibo_vut_collide';

  override onLoad(): void {
    super.onLoad();
    const area = fencedArea();
    const [, , ...others] = this.bagArray;
    for (const piece of this.bagArray) growsPressed(piece, piece, () => !this.solved);
    for (const cloud of this.bagArray.slice(0, 2))
      this.setUpTouch(cloud, 2, {
        way: (to, from) => area(vec(to.x, from.y), from),
        lifted: () => this.letGo(cloud),
      });
    for (const thing of others)
      this.setUpTouch(thing, 2, {
        way: area,
        lifted: () => {
          if (this.solved) return;
          this.play(this.btnAudio);
          this.onBtn({ target: thing }, 2);
        },
        back: 0.5,
      });
  }

  private letGo(cloud: Node): void {
    if (this.solved) return;
    this.play(this.btnAudio);
    const met = this.bagArray.find(o => o !== cloud && o.active && cloud.sizeBox().overlaps(o.sizeBox(0.25)));
    if (!met) {
      this.react({ target: cloud });
      return;
    }
    met.active = false;
    this.win(cloud);
  }

  protected override goHome(thing: Node, seconds = 0.2): void {
    super.goHome(thing, seconds);
  }

  protected override succeed(cloud = this.bagArray[0]): void {
    const { lightning, manSprite: man } = this;
    this.play(this.fallAudio);
    cloud.pic = this.cloudSpriteFrame;
    cloud.run(scaleTo(0.2, 1.1));
    lightning.position = cloud.position;
    lightning.scale = 0;
    lightning.active = true;
    lightning.run(forever(scaleTo(0.05, 0.9), scaleTo(0.05, 1)));
    lightning.run(wait(0.2), scaleTo(0.1, 1), moveTo(0.3, man.position), fadeOut(0.1));
    this.scheduleOnce(() => this.strike(), 0.7);
  }

  private strike(): void {
    const { manSprite, manSpriteFrame, womanSprite, womanSpriteFrame } = this;
    this.lightning.stopAll();
    this.play(this.btnAudio);
    this.node.run(swap([manSprite, womanSprite], [manSpriteFrame, womanSpriteFrame]));
    manSpriteFrame.run(jumpBy(0.3, vec(), 50, 2));
    this.showRightOn();
  }
}
