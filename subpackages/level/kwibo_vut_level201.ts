/** A man so thirsty that the flower on his head has withered. One cup is too hot, the other full of ice: mix them. */
import {
  call,
  fadeIn,
  fadeOut,
  fadeTo,
  hide,
  moveBy,
  moveTo,
  type Node,
  node,
  parts,
  rotateTo,
  show,
  together,
  vec,
  wait,
} from '../../engine/index.ts';
import { Level } from './frame/Level.ts';
import { isTap } from './kit/gestures.ts';
import { homing } from './kit/homing.ts';
import { kwibo_vut_TouchDragger } from './kit/kwibo_vut_TouchDragger.ts';
import { appear, ready, vanish, wrongMark } from './kit/marks.ts';
import { on, swap } from './kit/motions.ts';
import { isNear, meet } from './kit/places.ts';

/** Seconds that a cup takes for its way to the mouth or home. */
const GLIDE = 0.3;
/** From so far away he blows at a hot cup, or shivers at a cold one. */
const NEAR = 270;

export class kwibo_vut_level201 extends Level {
  /** The hot cup, then the cold one. */
  pictures = parts(kwibo_vut_TouchDragger, 2);
  mouthNode = node();
  /** On his head; it does not want to be watered itself. */
  flowerNode = node();
  /** What he says; at first that it is too hot. */
  tipNode = node();
  wrongNode = wrongMark();
  /** The colour of water that is neither too hot nor too cold. */
  warmWater = '#9adcf0';
  /** The hot cup as it is seen, and what makes the cold one look cold, or pleasant. */
  pouringNode = node();
  iceNode = node();
  warmNode = node();

  override onLoad(): void {
    const [hot, cold] = this.pictures;
    const looks = [
      homing(hot, GLIDE, () => this.drinks(hot, this.tipNode.child('text')!.text) || this.mixes()),
      homing(cold, GLIDE, () => this.drinks(cold, '这杯水太冷，\n喝不下')),
    ];
    const mixed = homing(cold, GLIDE, () => this.drinks(cold, '这杯水\n好好喝啊', true));
    for (const { node: cup } of this.pictures)
      cup.on('touch-end', touch => {
        if (!this.solved && isTap(touch)) this.refused(undefined, '= tapped');
      });
    this.poll(0.1, () => {
      for (const look of this.isWarm ? [mixed] : looks) look();
      for (const cup of this.pictures) if (!this.isWarm && cup.getMoveState()) this.sense(cup.node);
    });
  }

  private get isWarm(): boolean {
    return this.warmNode.active;
  }

  /** He notices a cup that comes near. */
  private sense(cup: Node): void {
    if (isNear(cup, this.mouthNode, NEAR) && !meet(cup, this.mouthNode)) this.refused(cup);
  }

  /** A cup at his mouth is drunk, and he says what he thinks of it. */
  private drinks(cup: kwibo_vut_TouchDragger, words: string, tastes = false): boolean {
    const { mouthNode, flowerNode, tipNode: tip } = this;
    if (meet(cup.node, flowerNode)) this.react({ target: flowerNode });
    if (!meet(cup.node, mouthNode)) return false;
    for (const other of this.pictures) other.stopMove();
    cup.node.run(
      moveTo(GLIDE, mouthNode.position.plus(0, -88)),
      call(() => {
        tip.child('text')!.text = words;
        tip.run(show(), fadeTo(0, 0), fadeIn(0.5), wait(1), fadeOut(0.5));
        if (!tastes) this.refused(cup.node);
      }),
      wait(1.4),
      call(() => (tastes ? this.showRight() : this.spoil())),
    );
    return true;
  }

  /** The cross comes without a sound, and everything begins anew. */
  private spoil(): void {
    ready(this.wrongNode).run(
      appear(),
      vanish(),
      call(() => this.startOver(0)),
    );
  }

  /** The hot cup is poured into the cold one. */
  private mixes(): boolean {
    const [hot, cold] = this.pictures;
    if (!meet(hot.node, cold.node)) return false;
    for (const cup of this.pictures) cup.stopMove();
    this.pouringNode.run(together(moveBy(0.6, vec(60, 130)), rotateTo(0.6, -70)));
    hot.node.toFront();
    hot.node.run(
      moveTo(0.6, cold.node.position.plus(0, 22)),
      call(() => this.play('kwibo_vut_splash')),
      wait(0.3),
      on(cold.node, swap(this.iceNode, this.warmNode)),
      call(() => {
        cold.node.find('water2')!.color = this.warmWater;
        cold.canMove = true;
      }),
      hide(),
    );
    return true;
  }
}
