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
import { kwibo_vut_figure } from '../ui/base/kwibo_vut_figure.ts';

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
export const habits: Record<string, Record<string, Action>> = {
  student1: { prop: lift(26), all: wave(4, 2) },
  student2: { prop: wave(22) },
  student3: { prop: lift(18), ornament: wave(4) },
  student4: { prop: wave(18, 2) },
  student5: { prop: sequence(toss(24), spin) },
  student6: { prop: wave(14, 4), ornament: spin },
  student7: { prop: toss(34), face: wave(14, 2) },
  student8: { prop: swell },
  student9: { prop: wave(12), 'figure/spear': lift(14) },
  student10: { face: nod, 'leaf-fluttering-in-wind': wave(30) },
  student11: { prop: toss(16), face: swell },
  student12: { prop: swell, face: nod },
  student13: { all: lift(26), prop: spin },
  student14: { prop: wave(24), ornament: wave(8) },
  student15: { prop: lift(20), face: nod },
  student101: { face: swell, prop: wave(10) },
  student102: { prop: lift(22), behind: lift(-30), ornament: wave(20) },
  student103: { 'figure/guandao': lift(16), face: nod },
  student104: { prop: lift(24), face: nod },
  student105: { prop: lift(34) },
  student106: { prop: wave(12, 2), 'bow-and-arrow': wave(14) },
  student201: { 'figure/fire-wheel': spin, all: toss(14) },
  student202: { prop: spin, 'water-wave': lift(10) },
  student301: { prop: lift(18), ornament: spin },
  student302: { prop: lift(18), face: nod, all: toss(22) },
  student303: { prop: wave(24), all: toss(18) },
  student304: { prop: toss(70) },
  title1: { prop: lift(26), face: nod },
  title2: { prop: wave(24) },
  title3: { prop: swell, face: nod },
  title4: { prop: wave(16), hat: wave(5) },
  // The telescope goes up to the eye, as do the lens and the tea.
  title5: { prop: lift(92), ornament: wave(6) },
  title6: { prop: swell, ornament: wave(8) },
  title7: { prop: lift(74), face: nod },
  title8: { prop: lift(94) },
  title9: { prop: lift(72), hat: wave(4) },
  title10: { prop: wave(8), beard: wave(6) },
  title11: { prop: toss(30) },
  title12: { prop: spin, ornament: wave(6) },
  title13: { prop: wave(30), ornament: wave(5) },
  title14: { prop: lift(24), face: nod },
  title15: { prop: swell, hat: wave(6) },
};

/** Lets whoever stands on the node do it, unless they are at it already. A second look changes no habits. */
export function actUp(holder: Node): void {
  const own = habits[holder.get(kwibo_vut_figure)?.figure.split('_')[0] ?? ''];
  const [figure] = holder.children;
  if (!own || !figure) return;
  const moves = [...figure.all()].flatMap(part => {
    const name = part === figure ? 'all' : part.name;
    return name in own ? [{ part, move: own[name] }] : [];
  });
  if (moves.some(({ part }) => part.isMoving)) return;
  for (const { part, move } of moves) part.run(move);
}
