/** A chest that falls out of the sky, rattles under every tap, and bursts. */
import {
  Component,
  call,
  ease,
  fadeIn,
  fadeTo,
  forever,
  moveBy,
  moveTo,
  node,
  repeat,
  rotateBy,
  rotateTo,
  scaleTo,
  sequence,
  together,
  type Vec,
  vec,
  wait,
} from '../../../engine/index.ts';
import { burst } from '../../anime/entrances.ts';
import { playClip } from '../../ctrler/wib/wib_jqz_audioCtrler.ts';

/** Units that it falls, and seconds. */
const FALL = { height: 1100, seconds: 0.4 };
/** How far the lid jumps under a tap, from the first to the last, in units. */
const LID = { first: 14, last: 74 };
/** How far the keys come up when the lid is gone. */
const HOARD = 52;

export class treasureChest extends Component {
  lid = node();
  /** The keys on their velvet. */
  hoard = node();
  secondKey = node();
  /** Light from inside. */
  shine = node();
  private places!: { chest: Vec; lid: Vec; hoard: Vec };
  private side = 1;

  override onLoad(): void {
    this.places = { chest: this.node.position, lid: this.lid.position, hoard: this.hoard.position };
  }

  /** Closed, at its place, and at rest. */
  reset(): void {
    const { node, lid, hoard, shine, places } = this;
    for (const part of [node, lid, hoard, shine]) part.stopAll();
    node.position = places.chest;
    lid.position = places.lid;
    hoard.position = places.hoard;
    for (const part of [node, lid]) {
      part.angle = 0;
      part.scale = 1;
      part.opacity = 255;
    }
    shine.opacity = 0;
  }

  fill(keys: number): void {
    this.secondKey.active = keys > 1;
  }

  /** Lands with a thud, and something inside wants to get out. */
  fall(): void {
    this.reset();
    const { node, places } = this;
    node.position = places.chest.plus(0, FALL.height);
    node.run(
      moveTo(FALL.seconds, places.chest, ease.inRate(2)),
      call(() => playClip('kwibo_vut_collide')),
      scaleTo(0.07, 1.12, ease.sineOut, 0.82),
      scaleTo(0.25, 1, ease.backOut),
      forever(wait(0.5), this.tremble(2, 3)),
    );
  }

  private tremble(degrees: number, times: number) {
    return sequence(repeat(times, rotateTo(0.05, degrees), rotateTo(0.05, -degrees)), rotateTo(0.05, 0));
  }

  /** `share` is how much of the work is done, from 0 to 1. */
  rattle(share: number): void {
    const { node, lid, shine, places } = this;
    this.side = -this.side;
    node.stopAll();
    node.position = places.chest;
    node.angle = this.side * (5 + 7 * share);
    node.scale = 1.06 + 0.08 * share;
    node.run(together(rotateTo(0.22, 0, ease.backOut), scaleTo(0.22, 1 + 0.06 * share, ease.backOut)));
    lid.stopAll();
    lid.position = places.lid.plus(0, LID.first + (LID.last - LID.first) * share);
    lid.angle = this.side * -8 * share;
    lid.run(together(moveTo(0.3, places.lid, ease.bounceOut), rotateTo(0.3, 0)));
    shine.opacity = 230 * share;
  }

  /** It can hold no longer. */
  swell(seconds: number): void {
    const { node, shine } = this;
    node.stopAll();
    node.run(scaleTo(seconds, 1.18, ease.inRate(2)));
    node.run(forever(this.tremble(4, 3)));
    shine.run(fadeTo(seconds, 255));
  }

  /** The lid flies away, and a rain of stars with it. */
  burst(): void {
    const { node, lid, hoard, shine } = this;
    playClip('kwibo_vut_pop');
    node.stopAll();
    node.angle = 0;
    node.run(scaleTo(0.1, 1.25), scaleTo(0.35, 1, ease.backOut));
    lid.run(together(moveBy(0.7, vec(260, 1100), ease.sineOut), rotateBy(0.7, 400)));
    hoard.run(moveBy(0.35, vec(0, HOARD), ease.backOut));
    shine.run(fadeIn(0.1));
    const mouth = node.position.plus(0, 40);
    burst(node.parent!, mouth, ['noto:star', 'noto:glowing-star', 'noto:sparkles'], 22, 74);
  }
}
