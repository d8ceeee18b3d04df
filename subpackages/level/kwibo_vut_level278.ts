/** The fridge is too small for the elephant. Spread it with two fingers, like a photo, and he goes in with room to spare. */
import { moveBy, moveTo, type Node, node, type TouchEvent, vec } from '../../engine/index.ts';
import { ClickEvent } from './frame/ClickEvent.ts';
import { onPinch } from './kit/pinch.ts';
import { touch } from './kit/places.ts';

/** Scale of the fridge when it can grow no more. */
const FULL = 1.5;
/** Way of the penguin out of the fridge. */
const OUT = 190;
/** How far to the side, down and up the full fridge may stand and still be seen whole. */
const SEEN = { aside: 155, down: -190, up: 50 };

export class kwibo_vut_level278 extends ClickEvent {
  elephant = node();
  belly = node();
  frige = node();
  /** Where the food lies. */
  inside = node();
  penguin = node();
  /** They show how the fridge wants to be held, to whoever has squeezed the elephant in vain twice. */
  arrows = node();
  /** Scale of the fridge when the fingers came down: it never gets smaller than that, however near they come. */
  private least = 0;
  private size = 0;
  /** Two fingers have been on the fridge, or on the elephant; the one that is left carries nothing off. */
  private isSpread = false;
  private isPinched = false;
  private squeezed = 0;

  override onLoad(): void {
    super.onLoad();
    const { elephant, frige } = this;
    const judgeElephant = (tapped: boolean) => {
      if (this.isPinched) return;
      if (tapped) this.refuse({ target: elephant });
      else this.squeeze();
    };
    this.draggable(elephant, judgeElephant, {
      way: (to, from) => (this.isPinched ? from : to),
      taken: () => {
        this.isPinched = false;
      },
    });
    onPinch(elephant, ratio => {
      this.isPinched = true;
      // Who makes him larger hears from his belly.
      this.react({ target: ratio < 1 ? elephant : this.belly });
    });

    // Fingers may spread it that have come down beside it.
    this.size = this.least = frige.scale;
    let start = frige.position;
    /** Another finger than this one is on the fridge. */
    const isHeld = ({ touch, touches }: TouchEvent) =>
      touches.some(other => other !== touch && other.targets.some(target => target.node === frige));
    /** Another finger moves as well: they mean the elephant, and one of them came down here. */
    const isPair = ({ touch, touches }: TouchEvent) =>
      touches.some(other => other !== touch && other.location.distance(other.startLocation) >= this.tap);
    const judgeFridge = (_tapped: boolean, event: TouchEvent) => {
      // Fingers that only close have done nothing to it.
      const grown = this.isSpread && (frige.scale > this.least || frige.scale >= FULL);
      if (isHeld(event) || grown || this.isPinched) return;
      if (frige.position.distance(start) < this.tap) this.refuse({ target: frige });
      else if (touch(elephant, frige)) this.squeeze();
      else this.react({ target: frige });
    };
    this.draggable(frige, judgeFridge, {
      way: (_to, from) => from,
      taken: event => {
        if (isHeld(event)) return;
        this.isPinched = false;
        start = frige.position;
        this.size = this.least = frige.scale;
        this.isSpread = false;
      },
      moved: event => {
        const { location, startLocation } = event;
        if (this.isSpread || isHeld(event) || isPair(event) || location.distance(startLocation) < this.tap) return;
        frige.worldPosition = location;
      },
    });
    onPinch(frige, (_ratio, _way, apart) => this.spread(apart));
  }

  protected override refused(thing?: Node): void {
    if (thing === this.frige && thing.scale >= FULL) super.refused(undefined, '= full');
    else super.refused(thing);
  }

  private spread(apart: number): void {
    const { frige } = this;
    this.isSpread = true;
    if (!this.open || frige.scale >= FULL) return;
    this.size *= apart;
    frige.scale = Math.min(FULL, Math.max(this.least, this.size));
    if (frige.scale < FULL) return;
    this.arrows.active = false;
    // He may have stood there before there was room for him, and wants to be put in.
    if (this.fits()) this.node.run(this.say(this.elephant, '我还在门外！'));
  }

  /** He draws in his belly, and must let go again. */
  private squeeze(): void {
    const { arrows, elephant, frige } = this;
    if (this.fits()) this.moveIn();
    else if (touch(elephant, frige)) {
      this.refused(elephant);
      this.squeezed++;
      arrows.active = this.squeezed > 1 && frige.scale < FULL;
    }
  }

  private fits(): boolean {
    const { left, bottom, right, top } = this.elephant.worldBox();
    const room = this.frige.worldBox();
    return room.contains(vec(left, bottom)) && room.contains(vec(right, top));
  }

  /** He stands on the floor of the fridge, and drives out who lived there. */
  private moveIn(): void {
    const { elephant, frige, inside, penguin, rightNode } = this;
    const { aside, down, up } = SEEN;
    const { x, y } = frige;
    const way = vec(Math.max(-aside, Math.min(aside, x)) - x, Math.max(down, Math.min(up, y)) - y);
    frige.run(moveBy(0.2, way));
    rightNode.position = elephant.position.minus(vec(0, elephant.height / 2)).plus(way);
    elephant.moveInto(inside, true);
    elephant.run(moveTo(0.2, vec(0, (elephant.height * elephant.scale - inside.height) / 2)));
    // He comes out when the door is shut.
    penguin.run(moveBy(0.4, vec(frige.x > 0 ? -OUT : OUT, 0)));
    this.solve();
  }
}
