/** Things that grow a little while a finger is on them. */
import { type Node, scaleTo } from '../../../engine/index.ts';

const MORE = 0.05;

/** The thing grows as the finger comes, and is as before when it leaves; it may be larger than what feels the finger. */
export function growsPressed(felt: Node, thing = felt, wants = () => true): void {
  const { scaleX, scaleY } = thing;
  const grow = (more: number) =>
    thing.run(scaleTo(0.1, scaleX + Math.sign(scaleX) * more, undefined, scaleY + Math.sign(scaleY) * more));
  felt.on('touch-start', () => wants() && grow(MORE));
  felt.on('touch-end', () => grow(0));
  felt.on('touch-cancel', () => grow(0));
}
