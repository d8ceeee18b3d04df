/**
 * A dog barks at a child who has not got its bone: it has buried it itself. Dig where the muddy prints lead, and give the
 * bone back.
 */
import {
  forever,
  jumpBy,
  moveBy,
  moveTo,
  type Node,
  node,
  pic,
  place,
  rotateTo,
  scaleTo,
  together,
  type Vec,
  vec,
} from '../../engine/index.ts';
import { DropSetup } from './frame/TouchSetup.ts';

export class kwibo_vut_level654 extends DropSetup {
  /** The bone on the dog. */
  override right = 1;
  override movable = 2;
  override targets = 2;
  override rightScale = 0.75;
  override clicks = true;
  slopeSpriteFrame = pic('hole-ground');
  dogSpriteFrame = pic('dog-digger-glad');
  womanSprite = node();
  womaneSpriteFrame = pic('noto:grinning-face-with-smiling-eyes');
  /** Two barks. */
  sound1 = node();
  sound2 = node();

  override onLoad(): void {
    super.onLoad();
    this.bark(this.sound1, vec(100, 30));
    this.scheduleOnce(() => this.bark(this.sound2, vec(100, -30)), 0.15);
  }

  private bark(sound: Node, way: Vec): void {
    const mouth = sound.position;
    sound.run(forever(scaleTo(0, 0), place(mouth), together(moveBy(1, way), scaleTo(0.3, 1))));
  }

  /** Everything stays where it is dropped. */
  protected override goHome(): void {}

  protected override dropped(index: number, hits: number[]): boolean {
    const isDug = index === 0 && hits.includes(2);
    this.finished = index === 1 && hits.includes(3);
    if (isDug) this.dig();
    else if (!this.finished) this.react({ target: this.bagArray[index] });
    return false;
  }

  private dig(): void {
    const [shovel, bone, slope] = this.bagArray;
    shovel.active = false;
    const [earth, seedling] = slope.children;
    earth.pic = this.slopeSpriteFrame;
    seedling.active = false;
    bone.active = true;
    bone.scale = 0;
    bone.run(together(jumpBy(0.3, vec(50, 50), 100), scaleTo(0.1, 1)));
  }

  protected override succeed(bone = this.bagArray[1]): void {
    const dog = this.bagArray[3];
    const [bark1, bark2, picture] = dog.children;
    bark1.active = bark2.active = false;
    picture.pic = this.dogSpriteFrame;
    this.womanSprite.pic = this.womaneSpriteFrame;
    this.womanSprite.angle = 0;
    this.womanSprite.children[0].active = true;
    this.rightAt = bone.position.plus(25, -100);
    bone.run(together(rotateTo(0.1, -60), moveTo(0.1, dog.position)));
    this.showRightOn();
  }
}
