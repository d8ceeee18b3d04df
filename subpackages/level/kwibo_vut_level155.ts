/** The panda house has no panda. Ink and sunglasses make none, but a bear and a cat do: that is how it is written. */
import { call, moveTo, parts, pic, place, vec, wait } from '../../engine/index.ts';
import { Level } from './frame/Level.ts';
import { kwibo_vut_TouchDragger } from './kit/kwibo_vut_TouchDragger.ts';
import { touch } from './kit/places.ts';

/** How near they must come, sideways and in height, in units. */
const NEAR = 100;
/** Seconds after which the ink is poured out. */
const POURED = 0.6;
/** The bear's eyes, seen from his middle. */
const EYES = vec(0, 44);
/** Where the panda begins its shift. */
const POST = vec(10, -150);

export class kwibo_vut_level155 extends Level {
  /** Ink, sunglasses, the bear and the cat. */
  pictures = parts(kwibo_vut_TouchDragger, 4);
  star = pic('panda-cat');

  override onLoad(): void {
    const [{ node: ink }, { node: sunglasses }, bear, cat] = this.pictures;
    const shelf = ink.position;
    for (const { node: thing } of this.pictures)
      thing.on('touch-end', () => !this.solved && !this.haveMet && this.refused(thing));
    // Once it is poured out, unseen, the bottle goes back: it would stand before somebody's face.
    ink.on('touch-end', () => {
      if ([bear, cat].some(({ node: animal }) => touch(ink, animal)))
        this.scheduleOnce(() => ink.run(place(shelf)), POURED);
    });
    sunglasses.on('touch-end', () => {
      if (touch(sunglasses, bear.node)) sunglasses.position = bear.node.position.plus(EYES);
    });
    this.poll(0.1, () => {
      if (!this.solved && !bear.getMoveState() && !cat.getMoveState() && this.haveMet) this.join();
    });
  }

  private get haveMet(): boolean {
    const [, , { node: bear }, { node: cat }] = this.pictures;
    return Math.abs(bear.x - cat.x) <= NEAR && Math.abs(bear.y - cat.y) <= NEAR;
  }

  private join(): void {
    const [, , { node: bear }, { node: cat }] = this.pictures;
    this.solved = true;
    for (const picture of this.pictures) picture.stopMove();
    bear.toFront();
    cat.toFront();
    cat.run(
      moveTo(0.4, bear.position.plus(12, -1)),
      wait(0.4),
      call(() => {
        this.play('kwibo_vut_pop');
        bear.active = false;
        cat.pic = this.star;
        cat.setSize(290, 283);
      }),
      moveTo(0.4, POST),
      call(() => this.showRight()),
    );
  }
}
