/** The fridge is too small for the elephant. Spread it with two fingers, like a photo, and he goes in with room to spare. */
import { moveBy, moveTo, node, touches, vec } from '../../engine/index.ts';
import { ClickEvent } from './frame/ClickEvent.ts';
import { onPinch } from './kit/pinch.ts';
import { touch } from './kit/places.ts';

/** Scale of the fridge when it can grow no more. */
const FULL = 1.5;
/** How far towards the middle it grows, so that it stays on the screen. */
const INWARDS = 100;
/** Way of the penguin out of the fridge. */
const OUT = 190;

export class kwibo_vut_level278 extends ClickEvent {
  elephant = node();
  frige = node();
  /** Where the food lies. */
  inside = node();
  door = node();
  penguin = node();
  /** They show how the fridge wants to be held, to whoever has squeezed the elephant in vain. */
  arrows = node();
  /** Scale of the fridge when the fingers came down: it never gets smaller than that. */
  private least = 0;
  private isSpread = false;

  override onLoad(): void {
    super.onLoad();
    const { elephant, frige } = this;
    let start = frige.position;
    this.least = frige.scale;

    this.draggable(elephant, tapped => (tapped ? this.refuse({ target: elephant }) : this.judge()), {
      way: (to, from) => (touches.count > 1 ? from : to),
      taken: () => {
        this.least = frige.scale;
      },
    });
    this.draggable(
      frige,
      () => (frige.position.distance(start) < this.tap ? this.refuse({ target: frige }) : this.judge()),
      {
        way: (_to, from) => from,
        taken: () => {
          start = frige.position;
          this.least = frige.scale;
          this.isSpread = false;
        },
        moved: ({ location }) => {
          this.isSpread ||= touches.count > 1;
          if (!this.isSpread) frige.worldPosition = location;
        },
      },
    );
    onPinch(frige, ratio => this.spread(ratio));
    onPinch(elephant, ratio => {
      if (touch(elephant, frige)) this.spread(ratio);
      else this.react({ target: elephant });
    });
  }

  /** The fridge grows, and keeps its feet on the floor. */
  private spread(ratio: number): void {
    const { frige } = this;
    if (!this.open || frige.scale >= FULL) return;
    const grown = Math.min(FULL, Math.max(this.least, frige.scale * ratio)) - frige.scale;
    frige.scale += grown;
    frige.position = frige.position.plus(vec(-INWARDS * Math.sign(frige.x), frige.height / 2).times(grown));
    if (frige.scale >= FULL) this.arrows.active = false;
  }

  private judge(): void {
    const { elephant, frige } = this;
    const { left, bottom, right, top } = elephant.worldBox();
    const room = frige.worldBox();
    if (room.contains(vec(left, bottom)) && room.contains(vec(right, top))) this.moveIn();
    else if (touch(elephant, frige)) {
      this.refused(elephant);
      this.arrows.active = frige.scale < FULL;
    }
  }

  /** He stands on the floor of the fridge, and drives out who lived there. */
  private moveIn(): void {
    const { elephant, frige, inside, penguin, rightNode } = this;
    rightNode.position = elephant.position.minus(vec(0, elephant.height / 2));
    elephant.moveInto(inside, true);
    elephant.run(moveTo(0.2, vec(0, (elephant.height * elephant.scale - inside.height) / 2)));
    // He comes out when the door is shut.
    penguin.run(moveBy(0.4, vec(frige.x > 0 ? -OUT : OUT, 0)));
    this.solve();
  }
}
