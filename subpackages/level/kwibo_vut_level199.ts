/**
 * A letter says "I don't like you", and on it lies a bouquet. Move the flowers aside: the sentence goes on, and in the
 * end one sees who wrote it.
 */
import { fadeOut, moveBy, moveTo, node, remove, rotateBy, scaleTo, together, vec } from '../../engine/index.ts';
import { Level } from './frame/Level.ts';
import { dragWithin, onLift, watchHeld } from './kit/gestures.ts';

/** Share of the bouquet, and of the words, that counts: their edges are air. */
const CORE = 0.28;
/** Who moves a finger further than this on the letter wants to pull it out, in units. */
const PULL = 40;
/** Where the boy hugs the flowers in the end, and how small they are there. */
const HUGGED = { at: vec(262, 85), size: 0.44 };

export class kwibo_vut_level199 extends Level {
  /** The letter and the bouquet. */
  picture1 = node();
  picture2 = node();
  text4 = node();
  glassesNode = node();
  /** Where they speak. */
  flowersNode = node();
  petalNode = node();
  private petals = 0;

  override onLoad(): void {
    const { picture1: letter, picture2: flowers, text4: rest, glassesNode: glasses } = this;
    const isHeld = watchHeld(flowers);
    const open = () => !this.solved;
    dragWithin(flowers, { while: open, tap: () => open() && this.pluck() });
    dragWithin(glasses, { while: open });
    glasses.on('touch-end', () => open() && this.refused(glasses));
    onLift(letter, ({ location, startLocation }) => {
      if (!open()) return;
      if (location.distance(startLocation) > PULL) this.refused(undefined, '= pulled');
      else this.refused(letter);
    });
    this.goal(() => !isHeld() && !flowers.sizeBox(CORE).overlaps(rest.sizeBox(CORE)));
  }

  protected override ending(): void {
    const { picture2: flowers } = this;
    flowers.run(together(moveTo(0.4, HUGGED.at), scaleTo(0.4, HUGGED.size)));
    super.ending();
  }

  /** She loves me, she loves me not. */
  private pluck(): void {
    const petal = this.node.add(this.petalNode.copy());
    petal.position = this.picture2.position.plus(40, 60);
    petal.active = true;
    petal.run(together(moveBy(1, vec(90, -260)), rotateBy(1, 300)), fadeOut(0.2), remove());
    this.node.run(this.say(this.flowersNode, this.petals++ % 2 ? '不喜欢……' : '喜欢！'));
  }
}
