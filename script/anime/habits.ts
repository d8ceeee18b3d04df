/** What each student does now and then, so that nobody in the classroom moves like another. */
import {
  type Action,
  ease,
  jumpBy,
  moveBy,
  type Node,
  repeat,
  rotateBy,
  scaleTo,
  sequence,
  vec,
  wait,
} from '../../engine/index.ts';

/** Waves to both sides; degrees. */
const wave = (degrees: number, times = 3): Action =>
  repeat(times, rotateBy(0.1, degrees), rotateBy(0.2, -2 * degrees), rotateBy(0.1, degrees));
/** Holds it up for a moment; units. */
const lift = (height: number): Action =>
  sequence(moveBy(0.2, vec(0, height), ease.sineOut), wait(0.5), moveBy(0.2, vec(0, -height), ease.sineIn));
const toss = (height: number): Action => repeat(2, jumpBy(0.45, vec(), height));
const nod = repeat(2, moveBy(0.15, vec(0, -7)), moveBy(0.15, vec(0, 7)));
const spin = rotateBy(0.8, 360, ease.sineInOut);
const swell = repeat(2, scaleTo(0.2, 1.25, ease.sineInOut), scaleTo(0.2, 1, ease.sineInOut));

/** Parts of the figure by name, "all" for the whole of it, and what they do side by side. */
const habits: Record<string, Record<string, Action>> = {
  student1: { prop: lift(26), all: wave(4, 2) },
  student2: { prop: wave(22) },
  student3: { prop: lift(18), ornament: wave(4) },
  student4: { prop: wave(18, 2) },
  student5: { prop: sequence(toss(24), spin) },
  student6: { prop: wave(14, 4), ornament: spin },
  student7: { prop: toss(34), face: wave(14, 2) },
  student8: { prop: swell },
  student9: { prop: wave(12), spear: lift(14) },
  student10: { face: nod, 'leaf-fluttering-in-wind': wave(30) },
  student11: { prop: toss(16), face: swell },
  student12: { prop: swell, face: nod },
  student13: { all: lift(26), prop: spin },
  student14: { prop: wave(24), ornament: wave(8) },
  student15: { prop: lift(20), face: nod },
  student101: { face: swell, prop: wave(10) },
  student102: { prop: lift(22), behind: lift(-30), ornament: wave(20) },
  student103: { guandao: lift(16), face: nod },
  student104: { prop: lift(24), face: nod },
  student105: { prop: lift(34) },
  student106: { prop: wave(12, 2), 'bow-and-arrow': wave(14) },
  student201: { 'fire-wheel': spin, all: toss(14) },
  student202: { prop: spin, 'water-wave': lift(10) },
  student301: { prop: lift(18), ornament: spin },
  student302: { prop: lift(18), face: nod, all: toss(22) },
  student303: { prop: wave(24), all: toss(18) },
  student304: { prop: toss(70) },
};

/** Lets whoever stands on the node do it, unless it is at it already. A second look keeps the habits of the first. */
export function actUp(holder: Node): void {
  const [figure] = holder.children;
  const own = habits[figure?.name.split('_')[0]];
  if (!own) return;
  const moves = [...figure.all()].flatMap(part => {
    const move = own[part === figure ? 'all' : part.name];
    return move ? [{ part, move }] : [];
  });
  if (moves.some(({ part }) => part.isMoving)) return;
  for (const { part, move } of moves) part.run(move);
}
