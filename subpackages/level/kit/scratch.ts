/** A coat that a finger scratches off, as on a lottery ticket: it no longer shows where the finger has passed. */
import { Mask, type Node, Paint, type Vec } from '../../../engine/index.ts';

/**
 * Everything inside the node can be scratched away from now on. Gives the stroke that does it, from one place of
 * the screen to another; the radius is half its breadth.
 */
export function scratchOff(coat: Node, radius: number): (from: Vec, to: Vec) => void {
  coat.addComponent(Mask, mask => mask.set({ shape: 'paint', inverted: true }));
  const gaps = coat.addComponent(Paint);
  return (from, to) => {
    // A finger that rests leaves a round dot.
    const places = from.distance(to) ? [from, to] : [to];
    gaps.draw({ points: places.map(p => coat.pointFromWorld(p)), width: 2 * radius, color: '#ffffff' });
  };
}
