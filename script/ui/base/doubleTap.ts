/** Whoever taps twice means what was there the first time, not what has come up under the finger since. */
import { type Component, director, loop, Node, TouchBlocker, type TouchEvent, touches } from '../../../engine/index.ts';

/** Seconds after a tap in which its double may follow; how near that comes, and how far a tap may stray, in units. */
const SOON = 0.4;
const NEAR = 50;
const STILL = 20;

/** The keeper's node hears every touch before what lies beneath does. */
export function catchDoubleTaps(keeper: Component): void {
  const { node } = keeper;
  const cover = new Node('doubleTap');
  cover.setSize(2 * NEAR, 2 * NEAR);
  cover.addComponent(TouchBlocker);
  cover.active = false;
  node.add(cover);
  let hit: Node | undefined;
  let tapped = Number.NEGATIVE_INFINITY;

  node.on('touch-start', ({ location }: TouchEvent) => {
    const under = touches.under(location);
    hit = undefined;
    // Whoever goes on tapping means it.
    if (under === cover) return;
    tapped = Number.NEGATIVE_INFINITY;
    cover.active = false;
    // In a level things come and go under quick fingers, also where nothing was.
    const level = director.scene?.child('levelNode');
    if (touches.count === 1 && under !== node && !(level && under?.isInside(level))) hit = under;
  });
  node.on('touch-end', ({ location, startLocation }: TouchEvent) => {
    if (!hit || location.distance(startLocation) > STILL) return;
    tapped = loop.time;
    cover.position = node.pointFromWorld(location);
  });
  keeper.schedule(() => {
    if (loop.time - tapped > SOON) cover.active = false;
    else if (!cover.active) {
      const under = touches.under(node.pointToWorld(cover.position));
      // One button may take the place of another in its row.
      cover.active = under !== hit && under?.parent !== hit?.parent;
    }
  });
}
