/** The road is fresh concrete, and the stone has a ring on its head. Lift and drop it four times: a manhole cover. */
import { bus, call, moveTo, node, pic, vec } from '../../engine/index.ts';
import { Drive } from './kit/car.ts';
import { dragWithin, onLift, watchHeld } from './kit/gestures.ts';

/** Heights at which the stone lies: at first, and after each drop. */
const DEPTHS = [-240, -258, -307, -334.6, -367];
/** Dropped from above this height it sinks in. */
const HIGH = 0;
/** How far it pushes itself up out of the concrete again after each drop, in its own units; the last one holds it. */
const PEEPS = [0, 0, 22, 30, 0];
/** In the end the lid lies in the road, and fills the pit: its place on the stone, and its size beside the old one. */
const SHUT = { y: 84, size: 1.2 };

export class kwibo_vut_level163 extends Drive {
  override reach = 0;
  /** Wet concrete round the stone. */
  groundNode = node();
  groundImages = [pic('concrete-1'), pic('concrete-2'), pic('concrete-3'), pic('concrete-4')];
  noticeNode = node();
  lidNode = node();
  featuresNode = node();
  bodyNode = node();
  private stoneDarpIndex = 0;
  private isHeld = () => false;

  override onLoad(): void {
    super.onLoad();
    const { stoneNode: stone } = this;
    const liftable = () => this.open && !this.started && !this.free;
    this.isHeld = watchHeld(stone);
    dragWithin(stone, { along: 'y', bottom: -250, top: 170, while: liftable });
    const letGo = () => {
      if (liftable()) this.drop();
      else if (this.open && !this.free) this.node.run(this.say(stone, '等车停了！'));
    };
    onLift(stone, letGo);
  }

  override onCarBtn(): void {
    if (!this.isHeld()) super.onCarBtn();
  }

  /** The stone falls; from high enough it goes in deeper than it lay. */
  private drop(): void {
    const { stoneNode: stone, stonePosNode: place } = this;
    const sinks = stone.y > HIGH;
    if (sinks) {
      place.y = DEPTHS[++this.stoneDarpIndex];
      this.free = this.stoneDarpIndex === this.groundImages.length;
      const up = PEEPS[this.stoneDarpIndex] - PEEPS[this.stoneDarpIndex - 1];
      for (const part of [this.lidNode, this.featuresNode, this.bodyNode]) part.y += up;
      if (this.free) Object.assign(this.lidNode, { y: SHUT.y, scale: SHUT.size });
      this.knock = { turn: 0, slide: 0 };
      this.calm = pic('eyes-open');
      this.look();
    } else this.react({ target: this.lidNode });
    stone.run(
      moveTo(0.3, vec(place.x, place.y)),
      call(() => sinks && this.splash()),
    );
  }

  private splash(): void {
    this.groundNode.pic = this.groundImages[this.stoneDarpIndex - 1];
    this.react({ target: this.noticeNode });
    bus.emit('game_quake');
  }

  protected override arrives(): boolean {
    return !this.isHeld() && super.arrives();
  }
}
