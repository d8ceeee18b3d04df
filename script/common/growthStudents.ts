/** Everyone who can join the classroom: who they are, what earns them, and which picture shows them. */
export interface Student {
  studentId: number;
  /** Epithet, shown under the name. */
  name2: string;
  name: string;
  /** Section of the student list. */
  kindName: '欢度国庆' | '彩蛋角色' | '群芳争艳' | '人才辈出' | '调兵遣将';
  /** Level that earns the student, in the main line or in theme mode 5; nothing reads it for those from eggs. */
  lv: number;
  img: string;
  /** Theme mode 5 only: earned by the level itself, not by a video. */
  free?: boolean;
}

/** Earned in the main line. The order is that in which the classroom announces who comes next. */
export const regularStudents: Student[] = [
  { studentId: 1, name2: '诗仙', name: '李白', kindName: '人才辈出', lv: 183, img: 'tongxue/2-4' },
  { studentId: 2, name2: '美若天仙', name: '西施', kindName: '群芳争艳', lv: 393, img: 'tongxue/1-6' },
  { studentId: 3, name2: '三国战神', name: '吕布', kindName: '调兵遣将', lv: 63, img: 'tongxue/3-1' },
  { studentId: 4, name2: '神机妙算', name: '诸葛亮', kindName: '人才辈出', lv: 213, img: 'tongxue/2-1' },
  { studentId: 5, name2: '投机取巧', name: '甄机灵', kindName: '人才辈出', lv: 123, img: 'tongxue/2-7' },
  { studentId: 6, name2: '一代佳人', name: '小乔', kindName: '群芳争艳', lv: 153, img: 'tongxue/1-3' },
  { studentId: 7, name2: '空前绝后', name: '翠花', kindName: '群芳争艳', lv: 13, img: 'tongxue/1-10' },
  { studentId: 105, name2: '奇丑无比', name: '钟无艳', kindName: '群芳争艳', lv: 93, img: 'tongxue/1-8' },
  { studentId: 9, name2: '五虎上将', name: '赵云', kindName: '调兵遣将', lv: 243, img: 'tongxue/3-2' },
  { studentId: 10, name2: '诗圣', name: '杜甫', kindName: '人才辈出', lv: 273, img: 'tongxue/2-6' },
  { studentId: 11, name2: '樱桃小口', name: '杜十娘', kindName: '群芳争艳', lv: 303, img: 'tongxue/1-4' },
  { studentId: 12, name2: '爱财如命', name: '和大人', kindName: '人才辈出', lv: 333, img: 'tongxue/2-8' },
  { studentId: 13, name2: '半人半仙', name: '刘伯温', kindName: '人才辈出', lv: 363, img: 'tongxue/2-2' },
  { studentId: 14, name2: '独树一帜', name: '小树姐', kindName: '群芳争艳', lv: 33, img: 'tongxue/1-9' },
  { studentId: 15, name2: '倾国倾城', name: '杨贵妃', kindName: '群芳争艳', lv: 400, img: 'tongxue/1-5' },
];

/** Idle: offered during a level for a video. There are none in this edition. */
export const videoStudents: Student[] = [];

export const nationalDayStudents: Student[] = [
  { studentId: 301, name2: '月宫仙子', name: '嫦娥', kindName: '欢度国庆', lv: 8, img: 'tongxue/5-1', free: true },
  { studentId: 302, name2: '可爱如我', name: '玉兔', kindName: '欢度国庆', lv: 8, img: 'tongxue/5-2', free: false },
  { studentId: 303, name2: '祖国花朵', name: '少先队员', kindName: '欢度国庆', lv: 16, img: 'tongxue/5-3', free: true },
  { studentId: 304, name2: '航天英雄', name: '宇航员', kindName: '欢度国庆', lv: 16, img: 'tongxue/5-4', free: false },
];

export const eggStudents: Student[] = [
  { studentId: 201, name2: '莲花童子', name: '哪吒', kindName: '彩蛋角色', lv: 0, img: 'tongxue/4-4' },
  { studentId: 202, name2: '东海太子', name: '敖丙', kindName: '彩蛋角色', lv: 0, img: 'tongxue/4-3' },
  { studentId: 102, name2: '绝色美人', name: '貂蝉', kindName: '彩蛋角色', lv: 23, img: 'tongxue/1-1' },
  { studentId: 106, name2: '风度翩翩', name: '花木兰', kindName: '彩蛋角色', lv: 237, img: 'tongxue/1-7' },
  { studentId: 8, name2: '绝代佳人', name: '大乔', kindName: '彩蛋角色', lv: 184, img: 'tongxue/1-2' },
  { studentId: 101, name2: '江南才子', name: '唐伯虎', kindName: '彩蛋角色', lv: 4, img: 'tongxue/2-3' },
  { studentId: 104, name2: '诗神', name: '苏轼', kindName: '彩蛋角色', lv: 128, img: 'tongxue/2-5' },
  { studentId: 103, name2: '忠勇无敌', name: '关羽', kindName: '彩蛋角色', lv: 68, img: 'tongxue/3-3' },
];

export const allStudents = [...regularStudents, ...videoStudents, ...eggStudents, ...nationalDayStudents];

/** They fly about the classroom and have seats of their own. */
export const flyingStudents = [201, 202];

/** A second look that a student can be given for a video. */
export interface Variant {
  changeImg: 0 | 1;
  img: string;
}

export const variants = (): Record<string, Variant> => ({
  7: { changeImg: 0, img: 'tongxue/1-10_2' },
  105: { changeImg: 0, img: 'tongxue/1-8_2' },
  14: { changeImg: 0, img: 'tongxue/1-9_2' },
});

/** The figure that draws a picture of these tables: "tongxue/1-10_2" is the second look of student 7, "student7_2". */
export function figureOf(img: string): string {
  const [own, second] = img.split('_');
  const { studentId = 0 } = allStudents.find(s => s.img === own) ?? {};
  return `student${studentId}${second ? `_${second}` : ''}`;
}
