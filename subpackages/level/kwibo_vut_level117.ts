/** Three shadows, but only a bottle and a snail. The snail's hat is the cap of the bottle: each thing to its shadow. */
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
    this.poll(0.1, () => {
      for (const each of pieces) this.judge(each);
      if (!this.solved && pieces.every(({ placed }) => placed)) this.showRight();
    });
    this.watchHat(pieces[1], pieces[2]);
  }

  private judge(piece: Piece): void {
    const { dragger, shape, start, place } = piece;
    const { node: thing } = dragger;
    if (piece.placed || dragger.getMoveState() || thing.isMoving) return;
    if (meet(thing, shape)) {
      piece.placed = true;
      dragger.stopMove();
      shape.run(fadeOut(GLIDE));
      thing.run(moveTo(GLIDE, place));
    } else if (thing.position.distance(start)) {
      if (dragger === this.bottleCapNode) this.advise(thing);
      thing.run(moveTo(GLIDE, start));
    }
  }

  /** The cap fits the bottle, but belongs to its shadow first; and the snail knows by now whose it is. */
  private advise(cap: Node): void {
    const [bottle, snail] = [this.bottleNode.node, this.snailNode.node];
    if (meet(cap, bottle)) this.node.run(this.say(bottle, '瓶盖先回影子！'));
    else if (meet(cap, snail)) this.node.run(this.say(snail, '其实是瓶子的……'));
  }

  /** The snail misses its hat; when it goes without it, the hat hangs in the air. */
  private watchHat(snail: Piece, hat: Piece): void {
    hat.dragger.node.on('touch-start', () => hat.placed || this.node.run(this.say(snail.dragger.node, '我的帽子！')));
    let alone = false;
    snail.dragger.node.on('touch-move', () => {
      const gone = snail.dragger.node.position.distance(snail.start) > BAREHEADED;
      if (gone && !alone && !hat.placed) this.node.run(this.say(hat.dragger.node, '人呢？'));
      alone = gone;
    });
  }
}
