/**
 * A salesman wants to powder her even more. She is his boss, as the portrait on the wall shows: put her headband on her, wet
 * the cloth, and wipe her face.
 */
import { call, jumpBy, moveBy, moveTo, node, pic, scaleTo, together, vec } from '../../engine/index.ts';
import { DropSetup } from './frame/TouchSetup.ts';
import { on, swap } from './kit/motions.ts';
import { fencedArea } from './kit/ways.ts';

/** Places in the list of pieces. */
const CLOTH = 0;
const HEADBAND = 1;

/** Where the wet cloth lies, and where it wipes. */
const WET = vec(30, -293);
const FACE = vec(-91, 186);

export class kwibo_vut_level839 extends DropSetup {
  /** The bucket and she herself stay where they are. */
  override movable = -2;
  override core = 0.5;
  override videoItem = 3;
  override area = fencedArea(-450);
  override rightAt = vec(25, -100);
  /** She without powder. */
  woman = node();
  man = node();
  /** How he looks at his boss. */
  shocked = 'noto:face-screaming-in-fear';
  /** Her hair over her face, until the headband holds it. */
  fringe = node();
  /** The cloth, dry and wet. */
  waterSpriteFrame = [pic('cloth-dry'), pic('cloth-wet')];
  private isChange = false;

  override onLoad(): void {
    super.onLoad();
    const cloth = this.bagArray[CLOTH];
    const bucket = this.bagArray.at(-2)!;
    cloth.on('touch-move', () => {
      if (!this.isChange && cloth.sizeBox().overlaps(bucket.sizeBox(0.25))) this.wet();
    });
  }

  private wet(): void {
    const cloth = this.bagArray[CLOTH];
    this.isChange = true;
    cloth.pic = this.waterSpriteFrame[1];
    cloth.position = this.bagArray.at(-2)!.position;
    this.homes.get(cloth)!.at = WET;
    this.play('kwibo_vut_splash');
  }

  protected override dropped(index: number, hits: number[]): boolean {
    const headband = this.bagArray[HEADBAND];
    const isOn = hits.length > 0;
    if (index === HEADBAND && isOn) {
      headband.active = this.fringe.active = false;
      this.bagArray.at(-1)!.children[0].active = true;
      return false;
    }
    this.finished = index === CLOTH && isOn && this.isChange && !headband.active;
    return isOn;
  }

  protected override succeed(): void {
    const { woman, man } = this;
    const cloth = this.bagArray[CLOTH];
    const painted = this.bagArray.at(-1)!;
    const wipe = (way: number) => moveBy(0.3, vec(way));
    cloth.toFront();
    this.node.run(
      on(cloth, moveTo(0.1, FACE), moveBy(0.15, vec(-50)), wipe(100), wipe(-100), wipe(100)),
      swap([painted, cloth], woman),
      call(() => {
        for (const seconds of [0.125, 0.25, 0.375, 0.5]) this.scheduleOnce(() => this.play(this.btnAudio), seconds);
      }),
      this.say(woman, '是你？'),
      call(() => {
        man.find('face')!.pic = this.shocked;
      }),
      on(man, together(scaleTo(0.1, -1, undefined, 1), jumpBy(1, vec(250), 50, 4))),
      call(() => this.showRightOn(painted)),
    );
  }
}
