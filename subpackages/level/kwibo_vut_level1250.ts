/**
 * Two reindeer, and one of them is a donkey. Pointing at him proves nothing: pull off his antlers, and up come his ears.
 * Then he pulls the sledge, as he has always pulled the mill: round and round.
 */
import {
  Collider,
  call,
  moveTo,
  type Node,
  node,
  parts,
  repeat,
  scaleTo,
  type TouchEvent,
  together,
  vec,
  wait,
} from '../../engine/index.ts';
import { HolidayScene } from './frame/ClickEvent.ts';
import { hops, on, swap } from './kit/motions.ts';
import { isInside } from './kit/places.ts';

/** The way round the mill: its middle, half its width and height, and the seconds for one of its steps. */
const MILL = { middle: vec(-20, -300), width: 180, height: 75, steps: 16, seconds: 0.15, rounds: 3 };
/** Size of whoever goes there. */
const SMALL = 0.55;

export class kwibo_vut_level1250 extends HolidayScene {
  /** The two by their outlines; the second is the impostor. */
  human = parts(Collider, 2);
  headArea = node();
  horn = node();
  ears = node();
  /** He as he wants to be seen, and as he is. */
  coat = node();
  donkey = node();
  ride = node();
  track = node();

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
    const shrink = () => {
      node.stopAll();
      node.run(scaleTo(0.1, 1));
    };
    node.on('touch-start', event => hit(event) && node.run(scaleTo(0.1, 1.2)));
    node.on('touch-end', event => {
      if (hit(event)) this.refuse(event);
      shrink();
    });
    node.on('touch-cancel', shrink);
  }

  protected override ending(): void {
    this.track.active = true;
    this.goRound(this.ride, 0, 42);
    this.goRound(this.human[1].node, 3, 140);
    super.ending();
  }

  /** Goes round the mill, so many steps ahead; `height` is how far the thing reaches below its own place. */
  private goRound(thing: Node, ahead: number, height: number): void {
    const { middle, width, height: depth, steps, seconds, rounds } = MILL;
    const at = (step: number) => {
      const turn = (2 * Math.PI * (step + ahead)) / steps;
      return middle.plus(vec(width * Math.cos(turn), depth * Math.sin(turn) + height));
    };
    const way = Array.from({ length: steps }, (_, step) => [
      call(() => {
        thing.scaleX = at(step + 1).x < at(step).x ? SMALL : -SMALL;
        if (at(step + 1).y < middle.y + height) thing.toFront();
      }),
      moveTo(seconds, at(step + 1)),
    ]);
    thing.run(together(moveTo(0.3, at(0)), scaleTo(0.3, SMALL)), repeat(rounds, ...way.flat()));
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
