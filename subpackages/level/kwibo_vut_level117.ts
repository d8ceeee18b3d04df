/**
 * Three shadows, but only a bottle and a snail. The snail's hat is the cap of the bottle, which wears a top hat instead:
 * each thing to its shadow.
 */
import { fadeOut, moveTo, type Node, node, part, type Vec } from '../../engine/index.ts';
import { Level } from './frame/Level.ts';
import { onLift } from './kit/gestures.ts';
import { homing } from './kit/homing.ts';
import { kwibo_vut_TouchDragger } from './kit/kwibo_vut_TouchDragger.ts';
import { meet } from './kit/places.ts';

/** From the middle of the bottle to the cap on it, in units. */
const NECK = 137;
/** How far the snail must have gone until its hat notices. */
const BAREHEADED = 70;
const GLIDE = 0.2;

interface Piece {
  dragger: kwibo_vut_TouchDragger;
  shape: Node;
  start: Vec;
  place: Vec;
  placed?: true;
}

export class kwibo_vut_level117 extends Level {
  bottleNode = part(kwibo_vut_TouchDragger);
  snailNode = part(kwibo_vut_TouchDragger);
  bottleCapNode = part(kwibo_vut_TouchDragger);
  bottleShapeNode = node();
  snailshapeNode = node();
  bottleCapShapeNode = node();
  /** What the bottle wears, and where that lies when it has come off. */
  hatNode = node();
  looseHatNode = node();
  private pieces: Piece[] = [];

  override onLoad(): void {
    const { bottleShapeNode: bottle, snailshapeNode: snail, bottleCapShapeNode: cap } = this;
    const piece = (dragger: kwibo_vut_TouchDragger, shape: Node, place = shape.position): Piece => ({
      dragger,
      shape,
      start: dragger.node.position,
      place,
    });
    const pieces = [
      piece(this.bottleNode, bottle),
      piece(this.snailNode, snail),
      piece(this.bottleCapNode, cap, bottle.position.plus(0, NECK)),
    ];
    this.pieces = pieces;
    // The bottle may be pulled by it, so it comes off when the finger leaves.
    onLift(this.hatNode, () => this.takeHat());
    for (const each of pieces) {
      const { dragger } = each;
      const missed = () => dragger === this.bottleCapNode && this.tryOn(dragger.node);
      this.poll(
        0.1,
        homing(dragger, GLIDE, () => this.place(each), missed),
      );
    }
    this.goal(() => pieces.every(({ placed }) => placed));
    this.watchHat(pieces[1], pieces[2]);
  }

  /** The cap is the bottle's, but first each thing goes to its shadow. */
  private tryOn(cap: Node): void {
    const { node: bottle } = this.bottleNode;
    const { node: snail } = this.snailNode;
    if (meet(cap, bottle)) this.node.run(this.say(bottle, '影子里见！'));
    else if (meet(cap, snail)) this.node.run(this.say(snail, '其实是瓶子的……'));
  }

  /** A thing that touches its shadow takes its place. */
  private place(piece: Piece): boolean {
    const { dragger, shape, place } = piece;
    if (!meet(dragger.node, shape)) return false;
    piece.placed = true;
    dragger.stopMove();
    shape.run(fadeOut(GLIDE));
    dragger.node.run(moveTo(GLIDE, place));
    if (dragger === this.bottleNode) this.takeHat();
    return true;
  }

  /** A top hat closes no bottle, and has no shadow here. */
  private takeHat(): void {
    if (!this.hatNode.active) return;
    this.hatNode.active = false;
    this.looseHatNode.active = true;
    if (!this.pieces.every(({ placed }) => placed)) this.node.run(this.say(this.looseHatNode, '我不是瓶盖！'));
  }

  /** The snail misses its hat; when it goes without it, the hat hangs in the air. */
  private watchHat(snail: Piece, hat: Piece): void {
    hat.dragger.node.on('touch-start', () => {
      if (!hat.placed) this.node.run(this.say(snail.dragger.node, '我的帽子！'));
    });
    let alone = false;
    snail.dragger.node.on('touch-move', () => {
      const gone = snail.dragger.node.position.distance(snail.start) > BAREHEADED;
      if (gone && !alone && !hat.placed) this.node.run(this.say(hat.dragger.node, '人呢？'));
      alone = gone;
    });
  }
}
