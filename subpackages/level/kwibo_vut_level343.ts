/** He is locked out, and under the flowerpot lies no key. The player has some: tap those in the bar at the top. */
import {
  Button,
  bus,
  call,
  fadeIn,
  fadeOut,
  fadeTo,
  moveTo,
  type Node,
  node,
  nodes,
  scaleTo,
  together,
  vec,
} from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';
import { keyBar } from './kit/keyBar.ts';
import { on, swap } from './kit/motions.ts';

/** The keyhole, seen from the middle of the door. */
const KEYHOLE = vec(-100, -30);

export class kwibo_vut_level343 extends TouchSetup {
  override finished = true;
  /** Lies unseen over the keys in the bar of the game scene, and takes their taps. */
  sunNode = node();
  /** The door, and how it looks shut and open. */
  mountainSprite = node();
  mountainSpriteFrame = nodes(2);
  /** Stands where a key is kept, on a note. */
  plant = node();
  slip = node();
  /** What else could be tapped in the bar. */
  private barButtons: Button[] = [];

  override onLoad(): void {
    super.onLoad();
    const { sunNode: keys } = this;
    keys.opacity = 0;
    const bar = keyBar(this.node);
    if (!bar) return;
    this.fit(() => {
      keys.setSize(bar.width, bar.height);
      keys.scale = bar.scale;
      keys.position = this.node.placeOf(bar);
    });
    this.barButtons = bar.getAll(Button);
    this.letThrough(true);
    // It is the bar of the level-cleared panel as well, also after a skip.
    bus.on('game_success2', () => this.letThrough(false), this);
  }

  override onDisable(): void {
    super.onDisable();
    this.letThrough(false);
  }

  /** The bar lies over the level, and its buttons would keep the taps. */
  private letThrough(on: boolean): void {
    for (const button of this.barButtons) button.enabled = !on;
  }

  /** Whoever pulls the plant aside finds another note than whoever takes it for the answer. */
  override pulledAt(thing: Node): void {
    super.pulledAt(thing === this.plant ? this.slip : thing);
  }

  /** Nobody opens the door without a key. */
  protected override solveByItself(): void {}

  /** One key flies down, unlocks the door, and goes back to the others. */
  protected override succeed(): void {
    const { sunNode: keys, mountainSprite: door, mountainSpriteFrame } = this;
    const [shut, open] = mountainSpriteFrame;
    const [key] = keys.children;
    const { position: home } = keys;
    const { position: inBar } = key;
    keys.run(
      fadeTo(0, 255),
      together(moveTo(0.5, door.position.plus(KEYHOLE)), on(key, together(moveTo(0.5, vec()), scaleTo(0.5, 2)))),
      fadeOut(0.2),
      swap(shut, open),
      call(() => this.showRightOn(door)),
      fadeIn(0.1),
      together(moveTo(0.5, home), on(key, together(moveTo(0.5, inBar), scaleTo(0.5, 1)))),
      fadeOut(0.1),
    );
  }
}
