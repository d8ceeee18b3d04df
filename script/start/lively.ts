/**
 * Small motions that make the home scene a place: people who breathe and look about, clouds that drift.
 * They are so slow that a few steps a second are enough, and the frames between cost nothing.
 */
import { Component, device, ease, loop, type Node, scaleTo, view } from '../../engine/index.ts';

/** Seconds. All steps fall into the same frames. */
const STEP = 1 / 12;
/** Seconds of a whole breath, how much the chest grows, and how far the head goes up with it. */
const BREATH = { seconds: 3.2, chest: 0.025, head: 3 };
/** One after another: to the right, ahead, to the left, ahead. */
const SIDES = [1, 0, -1, 0];
/** Seconds between two glances and of the turn itself, how far the face goes, and how many degrees the head leans. */
const GLANCE = { least: 1.5, most: 4, turn: 0.3, face: 7, lean: 3 };

const between = (least: number, most: number) => least + device.random() * (most - least);

/** On a person, or on a node that shows one as soon as it has arrived. */
export class kwibo_vut_lively extends Component {
  private live = (_seconds: number): void => {};

  override onLoad(): void {
    this.enliven(this.node);
    const begin = loop.time;
    this.node.on('child-added', person => {
      this.enliven(person);
      // Who was there from the start does not spring up.
      if (loop.time === begin) return;
      const size = person.scale;
      person.scale = 0;
      person.run(scaleTo(0.35, size, ease.backOut));
    });
    this.schedule(() => this.live(loop.time), STEP);
  }

  private enliven(person: Node): void {
    const [body, head] = [person.child('body'), person.child('head')];
    const face = head?.child('face');
    if (!body || !head || !face) return;
    const rest = { head: head.y, face: face.x };
    // Nobody moves in step with the others.
    const breath = BREATH.seconds * between(0.85, 1.15);
    const pause = between(GLANCE.least, GLANCE.most);
    this.live = seconds => {
      const air = (1 - Math.cos((2 * Math.PI * seconds) / breath)) / 2;
      body.scaleY = 1 + air * BREATH.chest;
      head.y = rest.head + air * BREATH.head;

      const glance = Math.floor(seconds / pause);
      const turned = ease.smooth(Math.min(1, (seconds - glance * pause) / GLANCE.turn));
      const [from, to] = [SIDES[(glance + 3) % 4], SIDES[glance % 4]];
      const side = from + (to - from) * turned;
      head.angle = side * GLANCE.lean;
      face.x = rest.face + side * GLANCE.face;
    };
  }
}

/** Crosses the sky from left to right, over and over. */
export class kwibo_vut_drift extends Component {
  /** Units a second. */
  speed = 12;

  override onLoad(): void {
    const { node } = this;
    this.schedule(() => {
      const edge = (view.width + node.width) / 2;
      node.x = node.x > edge ? -edge : node.x + this.speed * STEP;
    }, STEP);
  }
}
