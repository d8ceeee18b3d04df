/**
 * He stands in for Father Christmas, and the suit is far too wide. Feed him three times; then it fits, and he is so heavy
 * that the reindeer goes up at the other end of the sledge.
 */
import {
  call,
  fadeOut,
  moveBy,
  moveTo,
  node,
  nodes,
  rotateBy,
  scaleTo,
  show,
  together,
  vec,
  wait,
} from '../../engine/index.ts';
import { HolidayScene } from './frame/ClickEvent.ts';
import { hops, on, swap } from './kit/motions.ts';

/** Where the food waits, seen from the mouth. */
const BITE = vec(100, -100);

export class kwibo_vut_level1258 extends HolidayScene {
  shakeAudio = 'kwibo_vut_pop';
  human = node();
  mouth = node();
  /** His face at rest and eating. */
  face1 = node();
  face2 = node();
  /** From thin to fat, and in the suit. */
  body = nodes(5);
  cap = node();
  dialog = node();
  cloth = node();
  food = node();
  /** Those that wait on the plate. */
  leg = nodes(2);
  /** The sign on his chest. */
  strip = node();
  /** How often he has been fed. */
  private humanState = 0;

  override onLoad(): void {
    super.onLoad();
    const { food } = this;
    this.draggable(food, () => (this.isOn(food, this.mouth) ? this.feed() : this.miss(food)));
  }

  private feed(): void {
    const { food, face1, face2 } = this;
    const mouth = food.parent!.placeOf(this.mouth);
    this.busy = true;
    food.position = mouth.plus(BITE);
    this.node.run(
      call(this.click),
      swap(face1, face2),
      wait(0.3),
      on(food, together(moveTo(0.3, mouth), scaleTo(0.3, 0))),
      this.sound(this.shakeAudio),
      wait(0.5),
      swap(face2, face1),
      call(() => this.fatten()),
    );
  }

  private fatten(): void {
    const { body, food } = this;
    this.humanState++;
    this.node.run(swap(body[this.humanState - 1], body[this.humanState]));
    if (this.humanState === 3) {
      this.dress();
      return;
    }
    this.react({ target: body[this.humanState] });
    this.leg[this.humanState - 1].active = false;
    food.position = this.homes.get(food)!;
    food.run(scaleTo(0.1, 1));
    this.busy = false;
  }

  private dress(): void {
    const { human, cloth, cap, dialog, strip } = this;
    const [, , , fat, dressed] = this.body;
    strip.run(together(moveBy(0.5, vec(240, 160)), rotateBy(0.5, 400), fadeOut(0.5)));
    this.solve(
      wait(0.6),
      on(cloth, moveTo(0.1, cloth.parent!.placeOf(fat))),
      swap([cloth, fat], [dressed, cap]),
      call(this.click),
      wait(0.4),
      on(human, hops(2, 50, 0.1, this.click)),
      wait(0.1),
      on(dialog, scaleTo(0, 0), show(), scaleTo(0.15, 1)),
      wait(0.35),
    );
  }
}
