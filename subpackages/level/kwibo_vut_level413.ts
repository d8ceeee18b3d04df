/**
 * A hamburger as tall as on the poster. Its layers weave down from above one after another, to be caught with the bun.
 * But the one on the poster steams: it is real, and can be taken down.
 */
import {
  call,
  forever,
  moveBy,
  moveTo,
  type Node,
  node,
  nodes,
  randomInt,
  scaleTo,
  together,
  vec,
  wait,
} from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';
import { playArea } from './kit/ways.ts';

/** Units in a second. */
const FALL = 240;
/** Share of its way aside that a layer goes in a sixtieth of a second. */
const WEAVE = 0.1;
/** So far above its place a layer weaves no more. */
const CALM = 160;
/** How far beside the one below its middle may be, and how deep it may have sunk, when it lands. */
const BESIDE = 110;
const SUNK = 45;
/** Where layers come from: the upper edge of the lowest screen. */
const TOP = 667;
/** Width of the snack bar. */
const BAR = 700;
/** So much of it, at the right end, is the guest's: nothing falls past his face. */
const GUEST = 190;
/** How far the hamburger must be pulled off the poster. */
const OFF = 100;

export class kwibo_vut_level413 extends TouchSetup {
  override hold = 1.5;
  override rightAt = vec(25, -350);
  /** From the lower half of the bun up, as they lie in the finished hamburger. */
  bagArray = nodes();
  bottomNode = node();
  /** The shadow of the falling layer. */
  shade = node();
  /** The hamburger on the poster. */
  sampleNode = node();
  steamNode = node();
  /** How high each of them lies above the bun. */
  private heights: number[] = [];
  private falling?: Node;
  /** Where the falling layer is heading, sideways. */
  private aim = 0;
  /** Layers that have landed or are falling. */
  private startNum = 0;
  /** The kitchen waits while the poster is being robbed. */
  private waits = false;

  override onLoad(): void {
    super.onLoad();
    const [bun, ...layers] = this.bagArray;
    this.heights = this.bagArray.map(layer => layer.y - bun.y);
    for (const layer of layers) layer.active = false;
    this.setUpTouch(bun, 2, {
      way: ({ x }, from) => (Math.abs(x) <= this.room(bun) ? vec(x, from.y) : from),
      lifted: () => this.play(this.btnAudio),
    });
    this.offerSample();
    // Whoever still looks around misses nothing: the kitchen begins when somebody reaches for the bun.
    const begin = () => {
      bun.off('touch-start', begin);
      this.scheduleOnce(() => this.productFn(), 1);
    };
    bun.on('touch-start', begin);
  }

  private offerSample(): void {
    const { sampleNode: sample } = this;
    const home = sample.position;
    this.steamNode.run(forever(moveBy(0.9, vec(0, 14)), moveBy(0.9, vec(0, -14))));
    this.setUpTouch(sample, this.right, {
      way: playArea(),
      moved: () => {
        this.waits = true;
      },
      lifted: tapped => {
        this.waits = false;
        if (this.solved) return;
        if (sample.position.distance(home) > OFF) this.serve();
        else {
          this.goHome(sample, 0.2);
          if (tapped) this.react({ target: sample });
        }
      },
    });
  }

  /** It comes to stand on the counter, in place of what lies there. */
  private serve(): void {
    const { sampleNode: sample, bagArray } = this;
    const [bun] = bagArray;
    this.solved = true;
    this.shade.active = false;
    for (const layer of bagArray) layer.active = false;
    sample.run(
      together(moveTo(0.3, vec(bun.x, bun.y + sample.height / 2 - bun.height / 2)), scaleTo(0.3, 1)),
      call(() => this.showRightOn()),
    );
  }

  override update(dt: number): void {
    super.update(dt);
    if (this.falling && !this.solved && !this.waits) this.fall(this.falling, dt);
  }

  /** How far to the side a layer can go. */
  private room(layer: Node): number {
    return (BAR - layer.width) / 2;
  }

  private anywhere(layer: Node): number {
    const room = this.room(layer);
    return randomInt(2 * room + 1 - GUEST) - room;
  }

  /** The next layer, or the end when there is none. */
  private productFn(): void {
    if (this.solved) return;
    const layer = this.bagArray[++this.startNum];
    this.falling = layer;
    this.shade.active = !!layer;
    if (!layer) {
      this.win();
      return;
    }
    layer.position = vec(this.anywhere(layer), TOP);
    layer.active = true;
    this.aim = this.anywhere(layer);
  }

  private fall(layer: Node, dt: number): void {
    const [bun] = this.bagArray;
    const below = this.bagArray[this.startNum - 1];
    const place = bun.y + this.heights[this.startNum];
    layer.x += (this.aim - layer.x) * (1 - (1 - WEAVE) ** (60 * dt));
    if (Math.abs(this.aim - layer.x) < 1 && layer.y > place + CALM) this.aim = this.anywhere(layer);
    layer.y -= FALL * dt;
    this.shade.x = layer.x;
    const sunk = place - layer.y;
    const beside = Math.abs(layer.x - (below === bun ? 0 : below.x) - bun.x);
    if (sunk >= 0 && sunk < SUNK + FALL * dt && beside < BESIDE) this.land(layer);
    else if (layer.y - layer.height / 2 <= this.bottomNode.y) this.miss(layer);
  }

  /** It stays where it has landed, however crooked. */
  private land(layer: Node): void {
    layer.moveInto(this.bagArray[0], true);
    layer.y = this.heights[this.startNum];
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
}
