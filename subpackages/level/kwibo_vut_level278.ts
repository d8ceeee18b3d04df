/** The fridge is too small for the elephant. Spread it with two fingers, like a photo, and he goes in with room to spare. */
import { moveBy, moveTo, type Node, node, type TouchEvent, vec } from '../../engine/index.ts';
import { ClickEvent } from './frame/ClickEvent.ts';
import { onPinch } from './kit/pinch.ts';
import { touch } from './kit/places.ts';

/** Scale of the fridge when it can grow no more. */
const FULL = 1.5;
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
  /** Its handles. */
  grips = node();
  /** Scale of the fridge when the fingers came down: it never gets smaller than that, however near they come. */
  private least = 0;
  private size = 0;
  /** Two fingers have spread something; the one that is left carries nothing off. */
  private isSpread = false;

  override onLoad(): void {
    super.onLoad();
    const { elephant, frige } = this;
    let start = frige.position;
    const taken = (event: TouchEvent) => {
      if (this.isHeld(event)) return;
      start = frige.position;
      this.size = this.least = frige.scale;
      this.isSpread = false;
    };
    const judgeElephant = (tapped: boolean, event: TouchEvent) => {
      if (this.isHeld(event)) return;
      if (this.isSpread) this.judge();
      else if (tapped) this.refuse({ target: elephant });
      else this.squeeze();
    };
    this.draggable(elephant, judgeElephant, { way: (to, from) => (this.isSpread ? from : to), taken });
    const judgeFridge = (_tapped: boolean, event: TouchEvent) => {
      if (this.isHeld(event)) return;
      if (frige.position.distance(start) < this.tap) this.refuse({ target: frige });
      else if (this.isSpread) this.judge();
      else if (touch(elephant, frige)) this.squeeze();
      else if (frige.scale < FULL) this.react({ target: this.grips });
    };
    this.draggable(frige, judgeFridge, {
      way: (_to, from) => from,
      taken,
      moved: event => {
        const { location, startLocation } = event;
        if (this.isSpread || this.isHeld(event) || location.distance(startLocation) < this.tap) return;
        frige.worldPosition = location;
      },
    });
    onPinch(frige, (_ratio, _way, apart) => this.spread(apart));
    onPinch(elephant, (_ratio, _way, apart) => {
      this.isSpread = true;
      if (touch(elephant, frige)) this.spread(apart);
      else this.react({ target: elephant });
    });
  }

  /** Another finger than this one is on the elephant or the fridge. */
  private isHeld({ touch, touches }: TouchEvent): boolean {
    const isOn = (thing: Node) => thing === this.elephant || thing === this.frige;
    return touches.some(other => other !== touch && other.targets.some(target => isOn(target.node)));
  }

  /** The fridge grows, and keeps its feet on the floor. */
  private spread(apart: number): void {
    const { frige } = this;
    this.isSpread = true;
    if (!this.open || frige.scale >= FULL) return;
    this.size *= apart;
    const grown = Math.min(FULL, Math.max(this.least, this.size)) - frige.scale;
    frige.scale += grown;
    frige.y += (grown * frige.height) / 2;
    if (frige.scale >= FULL) this.arrows.active = false;
  }

  /** He draws in his belly, and must let go again. */
  private squeeze(): void {
    const { arrows, elephant, frige } = this;
    this.judge();
    if (this.solved || !touch(elephant, frige)) return;
    this.refused(elephant);
    arrows.active = frige.scale < FULL;
  }

  private judge(): void {
    const { left, bottom, right, top } = this.elephant.worldBox();
    const room = this.frige.worldBox();
    if (room.contains(vec(left, bottom)) && room.contains(vec(right, top))) this.moveIn();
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
