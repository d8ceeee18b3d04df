/** Fetches whom the home scene will show, so that the player, the house and the class stand there from the first moment. */
import { loop, resources } from '../../engine/index.ts';
import { fw } from '../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { kwibo_vut_Common } from '../kwibo_vut_Common.ts';
import { figurePath } from '../ui/base/kwibo_vut_figure.ts';
import { lookOf } from '../ui/base/students.ts';

/** Seconds that the launch picture waits for them. */
const PATIENCE = 1;

function homeFigures(): string[] {
  // A newcomer sees nothing but the egg.
  if (fw.lsd.firstTimeToPlay.value) return [];
  const { growthLineCommon: growth } = kwibo_vut_Common;
  const [waiting] = growth.growthLineStudentWaitingForGetArr;
  const seats = [...growth.growthLineStudentSeatList, ...growth.growthLineStudentFlySeatList];
  const students = [waiting?.studentId ?? growth.getNextGetStudentId(), ...seats.map(seat => seat.studentId)];
  const looks = students.flatMap(id => growth.getStudentInfoByStudentId(id) ?? []).map(lookOf);
  return [
    'egg1',
    `title${kwibo_vut_Common.getCurrentTitle() + 1}`,
    `room${growth.getCurGrowthLineRoomTitle().lv}`,
    ...looks,
  ];
}

/** Goes on when all have answered, or after a moment; whoever is late comes into the picture by themselves. */
export function fetchHomeFigures(done = () => {}): void {
  let isWaiting = true;
  const goOn = () => {
    if (isWaiting) done();
    isWaiting = false;
  };
  const figures = new Set(homeFigures());
  if (!figures.size) goOn();
  for (const figure of figures)
    resources.load(figurePath(figure), () => {
      figures.delete(figure);
      if (!figures.size) goOn();
    });
  loop.after(PATIENCE, goOn);
}
