/** Four pictures of a bus go by, then a question about them. At the third sign it did not stop: three stops. */
import { type Action, call, ease, hide, type Node, node, nodes, scaleTo, show, wait } from '../../engine/index.ts';
import { Counter } from './kit/counter.ts';
import { on, reveal, swap } from './kit/motions.ts';

/** Size at which each picture is shown, and for how many seconds. */
const SHOWN = [
  { size: 2, seconds: 1 },
  { size: 2, seconds: 1 },
  { size: 1, seconds: 1 },
  { size: 2, seconds: 2 },
];
/** Seconds in which a picture grows, and shrinks again. */
const ZOOM = 0.5;

export class kwibo_vut_level72 extends Counter {
  override number = '3';
  /** What can be seen after the pictures: the question, and the buttons to answer it. */
  node1 = node();
  imageList = nodes(4);
  /** The question, and what takes its place at the end. */
  textList = nodes(2);
  /** The cat that has missed the bus. */
  runnerNode = node();

  override onLoad(): void {
    this.node1.active = false;
    const pictures = this.imageList.map((picture, i) => on(picture, ...this.flash(SHOWN[i])));
    this.node.run(...pictures, reveal(this.node1));
  }

  private flash({ size, seconds }: (typeof SHOWN)[number]): Action[] {
    const small = call(picture => {
      picture.scale = 0;
    });
    return [small, show(), scaleTo(ZOOM, size, ease.out), wait(seconds), scaleTo(ZOOM, 0), hide()];
  }

  /** Who counts the signs gives the cat a fright. */
  protected override refused(thing?: Node): void {
    super.refused(thing ?? (this.countLabel.text === '4' ? this.runnerNode : undefined));
  }

  protected override reveal(): Action[] {
    const [question, answer] = this.textList;
    return [swap(question, answer), wait(this.hold)];
  }
}
