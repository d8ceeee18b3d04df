/**
 * Two reindeer, and one of them is a donkey. Pointing at him proves nothing: pull off his antlers, and up come his ears.
 * Whoever is no reindeer need not pull, and so the real one would rather be a donkey, too.
 */
import { Collider, call, node, parts, scaleTo, type TouchEvent, wait } from '../../engine/index.ts';
import { HolidayScene } from './frame/ClickEvent.ts';
import { hops, on, swap } from './kit/motions.ts';
import { isInside } from './kit/places.ts';

export class kwibo_vut_level1250 extends HolidayScene {
  /** The two by their outlines; the second is the impostor. */
  human = parts(Collider, 2);
  headArea = node();
  horn = node();
  ears = node();
  /** He as he wants to be seen, and as he is. */
  coat = node();
  donkey = node();

  override onLoad(): void {
    super.onLoad();
    for (const figure of this.human) this.pokable(figure);
    const { horn, ears } = this;
    const judge = (tapped: boolean) => {
      if (!this.isOn(horn, this.headArea)) return this.unmask();
      ears.active = false;
      if (tapped) this.miss(horn);
      else {
        this.sendHome(horn);
        this.react({ target: horn });
      }
    };
    const moved = () => {
      ears.active = true;
    };
    this.draggable(horn, judge, { moved });
  }

  /** Swells under the finger; beside its outline it feels nothing. */
  private pokable(figure: Collider): void {
    const { node } = figure;
    const hit = ({ location }: TouchEvent) => this.open && isInside(figure.corners, location);
    const shrink = () => node.run(scaleTo(0.1, 1));
    node.on('touch-start', event => hit(event) && node.run(scaleTo(0.1, 1.2)));
    node.on('touch-end', event => {
      if (hit(event)) this.refuse(event);
      shrink();
    });
    node.on('touch-cancel', shrink);
  }

  private unmask(): void {
    this.horn.active = false;
    this.solve(
      call(this.click),
      swap(this.coat, this.donkey),
      wait(0.3),
      on(this.human[1].node, hops(2, 50, 0.1, this.click)),
      wait(0.1),
    );
  }
}
