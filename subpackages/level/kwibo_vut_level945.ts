/**
 * Which of the two wears no make-up? Send the tired sun off at the side of the screen, rub the scrawl off the bottle, which
 * works only at night, and clean both faces: one of them was painted on an alien.
 */
import {
  call,
  hide,
  jumpTo,
  moveBy,
  moveTo,
  type Node,
  node,
  nodes,
  pic,
  repeat,
  type Vec,
  vec,
  view,
  wait,
} from '../../engine/index.ts';
import { onLift } from './kit/gestures.ts';
import { hops, on, swap } from './kit/motions.ts';
import { FilmDecoy } from './kit/tempting.ts';

/** The way that a finger rubs in one go until the scrawl is off, and until it could not be seen at all, in units. */
const ENOUGH = 300;
const ALL = 350;

export class kwibo_vut_level945 extends FilmDecoy {
  override quakes = false;
  goddess2 = node();
  /** Their faces without make-up, and the places on which a pad cleans them. */
  face = nodes(2);
  faceEventArea = nodes(2);
  makeupRemover = nodes(2);
  makeupWater = node();
  /** Of the man who has made up his mind already. */
  suitorFace = node();
  /** The scrawl on the bottle. */
  characterHua = node();
  sun = node();
  moon = node();
  day = node();
  night = node();
  private isNight = false;
  private rubbed = 0;

  override onLoad(): void {
    super.onLoad();
    const { sun, makeupWater: bottle, makeupRemover } = this;
    this.draggable(sun, () => {
      this.click();
      if (Math.abs(sun.x) >= (view.width - sun.width) / 2) this.nightfall();
      else this.miss(sun);
    });
    bottle.on('touch-move', ({ delta }) => this.rub(delta));
    onLift(bottle, ({ location }) => {
      if (!this.isNight) this.onWrong({ target: bottle, location });
      else if (this.open && bottle.active) this.node.run(this.say(bottle, '一口气擦掉！'));
      this.rubbed = 0;
    });
    for (const pad of makeupRemover)
      this.draggable(pad, tapped => {
        this.click();
        const side = this.faceEventArea.findIndex(area => !area.active && this.isOn(pad, area));
        if (tapped || side < 0) this.miss(pad);
        else this.clean(pad, side);
      });
  }

  private nightfall(): void {
    const { sun, moon, day, night, homes } = this;
    this.keep(sun);
    this.node.run(
      on(sun, moveBy(0.2, vec(sun.x > 0 ? 200 : -200))),
      swap([sun, day], [moon, night]),
      call(this.click),
      on(moon, jumpTo(0.2, homes.get(sun)!, 300)),
      call(() => {
        this.isNight = true;
      }),
    );
  }

  private rub({ x, y }: Vec): void {
    const { makeupWater: bottle, makeupRemover } = this;
    if (!this.open || !this.isNight || !bottle.active) return;
    this.rubbed += Math.abs(x) + Math.abs(y);
    this.characterHua.opacity = 255 * (1 - this.rubbed / ALL);
    if (this.rubbed < ENOUGH) return;
    this.click();
    this.node.run(swap(bottle, makeupRemover));
    for (const pad of makeupRemover) pad.run(hops(2, 50, 0.1));
  }

  private clean(pad: Node, side: number): void {
    const area = this.faceEventArea[side];
    const bare = this.face[side];
    this.keep(pad);
    area.active = true;
    pad.run(
      moveTo(0.2, pad.parent!.placeOf(area).minus(vec(40))),
      repeat(3, moveBy(0.2, vec(80)), moveBy(0.2, vec(-80))),
      hide(),
      swap(bare.parent!.child('face')!, bare),
      call(() => {
        if (side === 0) this.suitorFace.pic = pic('noto:face-screaming-in-fear');
        if (this.face.every(face => face.active)) this.solve(on(this.goddess2, hops(2, 50, 0.15)), wait(0.4));
      }),
    );
  }
}
