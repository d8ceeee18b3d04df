/** A hamburger as tall as on the poster. Its layers weave down from above one after another, to be caught with the bun. */
import { call, moveTo, type Node, node, nodes, randomInt, scaleTo, vec, view, wait } from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';
import { meet } from './kit/places.ts';

/** Units in a second. */
const FALL = 240;
/** Share of its way aside that a layer goes in a sixtieth of a second. */
const WEAVE = 0.1;
/** So far above its place it casts its shadow on the counter. */
const NEAR = 130;

export class kwibo_vut_level413 extends TouchSetup {
  override hold = 1.5;
  override rightAt = vec(25, -350);
  /** From the lower half of the bun up, as they lie in the finished hamburger. */
  bagArray = nodes();
  bottomNode = node();
  /** The shadow of the falling layer. */
  shade = node();
  /** How high each of them lies above the bun. */
  private heights: number[] = [];
  private falling?: Node;
  /** Where the falling layer is heading, sideways. */
  private aim = 0;
  /** Layers that have landed or are falling. */
  private startNum = 0;

  override onLoad(): void {
    super.onLoad();
    const [bun, ...layers] = this.bagArray;
    this.heights = this.bagArray.map(layer => layer.y - bun.y);
    for (const layer of layers) {
      layer.active = false;
      layer.passesTouches = true;
      layer.on('touch-start', () => layer === this.falling && this.react({ target: this.shade }));
    }
    this.setUpTouch(bun, 2, {
      way: ({ x }, from) => (Math.abs(x) <= this.room(bun) ? vec(x, from.y) : from),
      lifted: () => this.play(this.btnAudio),
    });
    this.scheduleOnce(() => this.productFn(), 1);
  }

  override update(dt: number): void {
    super.update(dt);
    if (this.falling && !this.solved) this.fall(this.falling, dt);
  }

  /** How far to the side a layer can go. */
  private room(layer: Node): number {
    return (view.width - layer.width) / 2;
  }

  private anywhere(layer: Node): number {
    const room = this.room(layer);
    return randomInt(2 * room + 1) - room;
  }

  /** The next layer, or the end when there is none. */
  private productFn(): void {
    if (this.solved) return;
    const layer = this.bagArray[++this.startNum];
    this.falling = layer;
    this.shade.active = false;
    if (!layer) {
      this.win();
      return;
    }
    layer.position = vec(this.anywhere(layer), view.height / 2);
    layer.active = true;
    this.aim = this.anywhere(layer);
  }

  private fall(layer: Node, dt: number): void {
    const [bun] = this.bagArray;
    const below = this.bagArray[this.startNum - 1];
    const place = bun.y + this.heights[this.startNum];
    layer.x += (this.aim - layer.x) * (1 - (1 - WEAVE) ** (60 * dt));
    if (Math.abs(this.aim - layer.x) < 1) this.aim = this.anywhere(layer);
    layer.y -= FALL * dt;
    this.shade.x = layer.x;
    this.shade.active = layer.y < place + NEAR;
    if (meet(layer, below)) this.land(layer);
    else if (layer.y - layer.height / 2 <= this.bottomNode.y) this.miss(layer);
  }

  /** It settles where it has landed, however crooked. */
  private land(layer: Node): void {
    layer.moveInto(this.bagArray[0], true);
    layer.run(moveTo(0.1, vec(layer.x, this.heights[this.startNum])));
    this.play(this.btnAudio);
    this.productFn();
  }

  private miss(layer: Node): void {
    this.falling = undefined;
    this.onBtn({ target: layer }, this.right);
  }

  /** The stack begins again from the bun. */
  protected override tryAgain(): void {
    if (this.solved) return;
    const [bun, ...layers] = this.bagArray;
    for (const layer of layers) {
      layer.active = false;
      layer.moveInto(this.node);
    }
    bun.x = 0;
    this.startNum = 0;
    this.scheduleOnce(() => this.productFn(), 1);
  }

  /** The crooked tower straightens itself, layer by layer. */
  protected override succeed(): void {
    this.bagArray.forEach((layer, i) => {
      layer.active = true;
      layer.run(
        wait(0.1 * i),
        call(() => layer.run(moveTo(0.2, vec(0, layer.y)))),
      );
    });
    this.scheduleOnce(() => this.showRightOn(), 0.1 * this.bagArray.length + 0.1);
  }

  /** However tall it is, it has to fit into a mouth: the guest slams it flat. */
  protected override ending(): void {
    this.bagArray[0].run(wait(0.8), scaleTo(0.1, 1.3, undefined, 0.42));
    super.ending();
  }
}
