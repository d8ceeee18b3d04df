/** A handful of paper flies up from a place and flutters down. */
import {
  bezierTo,
  device,
  ease,
  fadeOut,
  Node,
  Panel,
  remove,
  rotateBy,
  together,
  type Vec,
  vec,
  wait,
} from '../../engine/index.ts';

const COLORS = ['#ff7052', '#ffc838', '#43c59e', '#5fb3e8', '#f291b5'];
const PIECES = 14;
/** Seconds in the air. */
const FLIGHT = 1.7;

/** `side` is 1 for a throw to the right, -1 for one to the left. */
export function throwConfetti(holder: Node, from: Vec, side: number): void {
  const between = (low: number, high: number) => low + device.random() * (high - low);
  for (let i = 0; i < PIECES; i++) {
    const piece = holder.add(new Node('confetti'));
    piece.setSize(between(14, 24), between(10, 18));
    piece.addComponent(Panel, p => p.set({ fill: COLORS[i % COLORS.length], radius: i % 3 ? 3 : 9 }));
    piece.position = from;
    const reach = side * between(40, 420);
    const top = vec(from.x + reach * 0.6, from.y + between(220, 520));
    const end = vec(from.x + reach, from.y - between(150, 420));
    piece.run(
      together(bezierTo(FLIGHT, top, vec(end.x, top.y), end, ease.outRate(1.6)), rotateBy(FLIGHT, between(-720, 720))),
      remove(),
    );
    piece.run(wait(FLIGHT * 0.65), fadeOut(FLIGHT * 0.35));
  }
}
