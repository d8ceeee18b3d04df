/**
 * The theme modes. A new one is a row here; the newest has a button of its own on the home scene, a list the others. The
 * build reads this file to send their pictures along with that list (`tools/assets/packs.ts`).
 */
import { pic } from '../../engine/index.ts';
import { fw } from '../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';

/** The first of each kind of field bears no number. */
export const numbered = (n: number) => (n === 1 ? '' : n);

/** Where the record keeps a mode. The first three were announced in another order. */
const kept = (mode: number, announcement = mode) =>
  ({
    cleared: mode === 1 ? 'clearLv_fakeMry' : `clearLv_newGame${mode}`,
    opened: `hasOpenNewGame${numbered(mode)}`,
    entered: `hasGotoNewGame${numbered(mode)}`,
    announced: `hasShowNewGame${numbered(announcement)}`,
  }) as const;

export interface ThemeMode extends ReturnType<typeof kept> {
  title: string;
  /** Its name in the statistics, if that is another one. */
  reportedAs?: string;
  pic: string;
  /** What lies behind the top of the screen while its levels are played. */
  bar: 'barBg1' | 'barBg2' | 'barBg3' | 'barBg4' | 'barBg5';
  /** The main-line level that announces it, and opens it unless it is never locked. */
  announcedAfter: number;
  neverLocked?: true;
  /**
   * Design numbers in playing order. Whoever cannot pass the last level cannot skip it either: a mouse must do for it,
   * and its answer must be a text.
   */
  levels: number[];
  alsoInMainLine?: true;
}

export const span = (from: number, to: number) => Array.from({ length: to - from + 1 }, (_, i) => from + i);

export const themeModes: Record<number, ThemeMode> = {
  1: {
    title: '解救美人鱼',
    pic: 'noto:mermaid',
    bar: 'barBg1',
    announcedAfter: fw.newGame3UnlockLv,
    neverLocked: true,
    levels: [...span(748, 759), 481, 827, ...span(839, 853)],
    ...kept(1, 3),
  },
  2: {
    title: '超人学院',
    pic: 'noto:superhero',
    bar: 'barBg2',
    announcedAfter: fw.newGame2UnlockLv,
    neverLocked: true,
    levels: [...span(828, 838), ...span(871, 877)],
    ...kept(2),
  },
  3: {
    title: '老司机',
    pic: 'noto:oncoming-taxi',
    bar: 'barBg3',
    announcedAfter: fw.newGame1UnlockLv,
    neverLocked: true,
    // 176 takes two fingers, so it is not the last.
    levels: [39, 60, 89, ...span(158, 163), 176, 164],
    alsoInMainLine: true,
    ...kept(3, 1),
  },
  4: {
    title: '一起爬山',
    pic: pic('mountains'),
    bar: 'barBg4',
    announcedAfter: fw.newGame4UnlockLv,
    levels: span(957, 962),
    ...kept(4),
  },
  5: {
    title: '欢度国庆',
    pic: 'noto:moon-cake',
    bar: 'barBg5',
    announcedAfter: fw.newGame5UnlockLv,
    // It ends at home, since the last one by number takes quick hands.
    levels: [...span(1079, 1094), 1096, 1097, 1098, 1095],
    ...kept(5),
  },
  6: {
    title: '圣诞狂欢',
    reportedAs: '圣诞关卡',
    pic: 'noto:christmas-tree',
    bar: 'barBg2',
    announcedAfter: fw.newGame6UnlockLv,
    levels: span(1249, 1268),
    ...kept(6),
  },
  7: {
    title: '春节联欢',
    pic: 'noto:firecracker',
    bar: 'barBg2',
    announcedAfter: fw.newGame7UnlockLv,
    levels: span(1319, 1338),
    ...kept(7),
  },
};

/** The numbers of all of them, of the newest, and of those before it. */
export const themes = Object.keys(themeModes).map(Number);
export const newest = themes[themes.length - 1];
export const earlier = themes.slice(0, -1);
