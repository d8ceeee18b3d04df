/**
 * Five animals with their weights. Three seem to weigh 28 together, but the pig has stuck a plaster over a digit.
 * The scales say what it weighs. Put the right three on them, then OK.
 */
import {
  Button,
  call,
  ease,
  fadeOut,
  hide,
  jumpBy,
  Label,
  label,
  moveBy,
  moveTo,
  type Node,
  node,
  nodes,
  rotateBy,
  Sprite,
  scaleTo,
  together,
  vec,
  wait,
} from '../../engine/index.ts';
import { SingleLock } from './frame/FlagLock.ts';
import { pulses } from './kit/motions.ts';

const TOTAL = 28;
const PIG = 4;
/** Opacity of an animal's place while it stands on the scales. */
const AWAY = 90;
/** How much larger an animal is on the scales. */
const LARGER = 1.25;
/** Where the plaster flies when it is pulled off. */
const PEELED = vec(120, -160);
/** How the scales give way in the end, and where their plate is then. */
const SAG = { by: vec(0, -260), seconds: 0.25 };
const FLOOR = -82;
/** How much larger the pig is when it breathes out, and how far from the middle the others are then. */
const BREATH = { x: 3.4, y: 2.9 };
const EDGE = 288;
/** Where they land, beside the scales. */
const GROUND = -262;
/** What the scales say then. */
const EXHALED = '280斤';

export class kwibo_vut_level27 extends SingleLock {
  btnNode = nodes(5);
  /** Who was picked first, second and third, and where each stands on the scales. */
  numNode = nodes(3);
  posNode = nodes(3);
  /** It hides a digit of the pig's weight. */
  plasterNode = node();
  scalesNode = node();
  /** What the scales say. */
  totalLabel = label();
  private picked: number[] = [];

  onBtn(_event: unknown, code: string): void {
    if (!this.open) return;
    this.play(this.btnAudio);
    const animal = +code - 1;
    if (this.picked.includes(animal)) this.picked = this.picked.filter(other => other !== animal);
    else if (this.picked.length < this.numNode.length) this.picked.push(animal);
    this.btnNode.forEach((button, i) => {
      button.opacity = this.picked.includes(i) ? AWAY : 255;
    });
    this.numNode.forEach((marker, i) => {
      marker.active = i < this.picked.length;
      if (marker.active) this.stand(marker, this.posNode[i], this.btnNode[this.picked[i]].getAll(Sprite)[0]);
    });
    this.totalLabel.text = `${this.weight}斤`;
    if (animal === PIG && this.picked.includes(PIG)) this.node.run(this.say(this.placeOf(PIG), '我吸着气呢！', 1.4));
  }

  /** Who is tapped on the scales, or pulled down from them, gets off. */
  onStanding(_event: unknown, place: string): void {
    const animal = this.picked[+place];
    if (animal !== undefined) this.onBtn(undefined, String(animal + 1));
  }

  /** Everybody wants to know what is below it. */
  onPlaster(): void {
    const { plasterNode: plaster } = this;
    if (!this.open) return;
    this.play('kwibo_vut_pop');
    plaster.get(Button)!.enabled = false;
    plaster.run(together(jumpBy(0.6, PEELED, 120), rotateBy(0.6, 300), fadeOut(0.6)), hide());
    this.node.run(this.say(this.btnNode[PIG], '哎哟！轻点！'));
  }

  protected override refused(thing?: Node): void {
    const missing = this.numNode.length - this.picked.length;
    if (missing) this.node.run(this.say(this.totalLabel.node, `还差${missing}只！`));
    else super.refused(thing);
  }

  private placeOf(animal: number): Node {
    return this.numNode[this.picked.indexOf(animal)];
  }

  private stand(marker: Node, place: Node, { pic, node: { width } }: Sprite): void {
    const size = width * LARGER;
    marker.pic = pic;
    marker.setSize(size, size);
    marker.position = place.position.plus(0, size / 2);
  }

  private get weight(): number {
    const weights = this.picked.map(i => Number.parseInt(this.btnNode[i].getAll(Label)[0].text, 10));
    return weights.reduce((sum, weight) => sum + weight, 0);
  }

  protected override isRight(): boolean {
    return this.picked.length === this.numNode.length && this.weight === TOTAL;
  }

  /** The pig has held its breath all the time, and lets go: the others get what room is left. */
  protected override solve(): void {
    const pig = this.placeOf(PIG);
    const others = this.numNode.filter(marker => marker !== pig);
    for (const button of this.btnNode) button.active = false;
    for (const thing of [this.scalesNode, this.totalLabel.node, ...this.numNode])
      thing.run(moveBy(SAG.seconds, SAG.by));
    pig.zOrder = -1;
    pig.run(
      wait(SAG.seconds),
      together(
        moveTo(0.25, vec(0, FLOOR + (pig.height * BREATH.y) / 2 - 12), ease.backOut),
        scaleTo(0.25, BREATH.x, ease.backOut, BREATH.y),
      ),
    );
    others.forEach((other, i) => {
      const side = i ? 1 : -1;
      other.run(wait(SAG.seconds), moveTo(0.2, vec(side * EDGE, GROUND + other.height / 2)));
    });
    this.node.run(
      wait(0.5),
      call(() => {
        this.totalLabel.text = EXHALED;
        this.totalLabel.node.run(pulses(2, 0.12, 1.15));
      }),
      this.say(pig, '呼——', 2),
    );
    super.solve();
  }
}
