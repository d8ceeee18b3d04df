/** Small motions that make the home scene a place: people who breathe and look about, clouds that drift. */
import {
  type Action,
  Component,
  device,
  ease,
  forever,
  moveBy,
  moveTo,
  type Node,
  place,
  rotateTo,
  scaleTo,
  vec,
  view,
  wait,
} from '../../engine/index.ts';

/** Seconds of one breath in, how much the chest grows, and how far the head goes up with it. */
const BREATH = { seconds: 1.6, chest: 1.025, head: 3 };
/** Seconds between two glances, how far the face turns to the side, and how many degrees the head leans. */
const GLANCE = { least: 1, most: 5, face: 7, lean: 3 };

const between = (least: number, most: number) => least + device.random() * (most - least);

/** On a person, or on a node that shows one as soon as it has arrived. */
export class kwibo_vut_lively extends Component {
  override onLoad(): void {
    this.enliven(this.node);
    this.node.on('child-added', person => {
      this.enliven(person);
      const size = person.scale;
      person.scale = 0;
      person.run(scaleTo(0.35, size, ease.backOut));
    });
  }

  private enliven(person: Node): void {
    const [body, head] = [person.child('body'), person.child('head')];
    const face = head?.child('face');
    if (!body || !head || !face) return;
    const calmly = ease.sineInOut;

    // Nobody breathes in step with the others.
    const pace = BREATH.seconds * between(0.85, 1.15);
    body.run(forever(scaleTo(pace, 1, calmly, BREATH.chest), scaleTo(pace, 1, calmly)));
    head.run(forever(moveBy(pace, vec(0, BREATH.head), calmly), moveBy(pace, vec(0, -BREATH.head), calmly)));

    const rests = [0, 1, 2, 3].map(() => between(GLANCE.least, GLANCE.most));
    const glances = (turn: (side: number) => Action) =>
      forever(...[1, 0, -1, 0].flatMap((side, i) => [wait(rests[i]), turn(side)]));
    const ahead = face.position;
    head.run(glances(side => rotateTo(0.3, side * GLANCE.lean, calmly)));
    face.run(glances(side => moveTo(0.3, ahead.plus(side * GLANCE.face), calmly)));
  }
}

/** Crosses the sky from left to right, over and over. */
export class kwibo_vut_drift extends Component {
  /** Units a second. */
  speed = 12;

  override onLoad(): void {
    const { node, speed } = this;
    const edge = (view.width + node.width) / 2;
    const cross = (way: number) => moveBy(way / speed, vec(way));
    node.run(cross(edge - node.x), forever(place(vec(-edge, node.y)), cross(2 * edge)));
  }
}
