/**
 * Three shadows, but only a bottle and a snail. The snail's hat is the cap of the bottle, which wears a top hat instead:
 * each thing to its shadow.
 */
import { fadeOut, moveTo, type Node, node, part, type Vec } from '../../engine/index.ts';
import { Level } from './frame/Level.ts';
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
  /** The bottle has its cap on, and takes it along. */
  private capped = false;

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
    this.hatNode.on('touch-start', () => this.takeHat());
    this.poll(0.1, () => {
      for (const each of pieces) this.judge(each);
      if (!this.solved && pieces.every(({ placed }) => placed)) this.showRight();
    });
    this.watchHat(pieces[1], pieces[2]);
  }

  override update(dt: number): void {
    super.update(dt);
    if (this.capped) this.bottleCapNode.node.position = this.bottleNode.node.position.plus(0, NECK);
  }

  private judge(piece: Piece): void {
    const { dragger, shape, start } = piece;
    const { node: thing } = dragger;
    if (piece.placed || dragger.getMoveState() || thing.isMoving) return;
    const isCap = dragger === this.bottleCapNode;
    if (isCap && this.capped) return;
    const moved = thing.position.distance(start) > 0;
    const closes = isCap && moved && meet(thing, this.bottleNode.node);
    if (meet(thing, shape) || (closes && this.pieces[0].placed)) this.place(piece);
    else if (closes) this.close();
    else if (moved) {
      if (isCap && meet(thing, this.snailNode.node)) this.node.run(this.say(this.snailNode.node, '其实是瓶子的……'));
      if (dragger === this.bottleNode && !this.pieces[2].placed && meet(thing, this.bottleCapNode.node)) this.close();
      thing.run(moveTo(GLIDE, start));
    }
  }

  private close(): void {
    this.capped = true;
    this.takeHat();
  }

  private place(piece: Piece): void {
    const { dragger, shape, place } = piece;
    piece.placed = true;
    dragger.stopMove();
    shape.run(fadeOut(GLIDE));
    dragger.node.run(moveTo(GLIDE, place));
    if (dragger !== this.bottleNode) return;
    if (this.capped) this.place(this.pieces[2]);
    this.capped = false;
    this.takeHat();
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
      if (!hat.placed && !this.capped) this.node.run(this.say(snail.dragger.node, '我的帽子！'));
      this.capped = false;
    });
    let alone = false;
    snail.dragger.node.on('touch-move', () => {
      const gone = snail.dragger.node.position.distance(snail.start) > BAREHEADED;
      if (gone && !alone && !hat.placed && !this.capped) this.node.run(this.say(hat.dragger.node, '人呢？'));
      alone = gone;
    });
  }
}
