/** Which level is played when: the main line and the seven theme modes, with what waits after a level. */
import { levels } from './levels.ts';

const span = (from: number, to: number) => Array.from({ length: to - from + 1 }, (_, i) => from + i);

/**
 * Design numbers of the theme modes in playing order. Whoever cannot pass the last level cannot skip it either: a mouse
 * must do for it, and its answer must be a text.
 */
const MODES: Record<number, number[]> = {
  /** 解救美人鱼 */
  1: [...span(748, 759), 481, 827, ...span(839, 853)],
  /** Superheroes */
  2: [...span(828, 838), ...span(871, 877)],
  /** 老司机; these stay in the main line as well. 176 takes two fingers, so it is not the last. */
  3: [39, 60, 89, ...span(158, 163), 176, 164],
  /** 一起爬山 */
  4: span(957, 962),
  /** National Day; it ends at home, since the last one by number takes quick hands. */
  5: [...span(1079, 1094), 1096, 1097, 1098, 1095],
  /** Christmas */
  6: span(1249, 1268),
  /** Spring Festival */
  7: span(1319, 1338),
};
const SHARED_WITH_MAIN_LINE = '3';

/** Lead to other games of ours. They are played only where a host can open those. */
export const PROMOTED = [179, 180];

/** Pairs that trade places, so that neighbours never ask for the same trick, such as shaking the phone. */
const TRADES = [
  [13, 33],
  [23, 36],
  [47, 64],
  [48, 72],
  [49, 76],
  [51, 88],
  [52, 92],
  [54, 68],
  [55, 84],
  [56, 96],
  [59, 98],
  [80, 86],
  [111, 121],
  [149, 156],
  [173, 183],
  [229, 235],
  [236, 242],
  [278, 283],
  [287, 292],
  [316, 321],
  [332, 339],
  [336, 346],
  [338, 341],
  [349, 352],
  [356, 362],
  [365, 373],
  [367, 377],
  [369, 387],
  [403, 404],
];
const traded = new Map(
  TRADES.flatMap(([a, b]) => [
    [a, b],
    [b, a],
  ]),
);

const apart = Object.entries(MODES).flatMap(([mode, own]) => (mode === SHARED_WITH_MAIN_LINE ? [] : own));
/** By their numbers, as far as nothing above says otherwise. */
const mainLine = levels.filter(n => !apart.includes(n) && !PROMOTED.includes(n)).map(n => traded.get(n) ?? n);

/** Every tenth level, shifted by the mode: the record keeps one list of offered chests for all of them. */
const everyTenth = (shift: number, last: number) => span(1, Math.ceil(last / 10)).map(n => n * 10 - shift);

export const levelMaps = {
  /** In review mode; the same order, since an answer may switch between them while a level is played. */
  levelMap1: [...mainLine],
  levelMap2: [...mainLine],
  levelMap3: [97],
  levelMap4: [97],
  levelMap_newGame1: MODES[1],
  levelMap_newGame2: MODES[2],
  levelMap_newGame3: MODES[3],
  levelMap_newGame4: MODES[4],
  levelMap_newGame5: MODES[5],
  levelMap_newGame6: MODES[6],
  levelMap_newGame7: MODES[7],
  /** Levels after which the treasure chest is offered. */
  treasureMap: everyTenth(0, mainLine.length).filter(n => n !== 400),
  treasureMap_newGame: everyTenth(1, 30),
  treasureMap_newGame3: everyTenth(3, 20),
  treasureMap_newGame4: everyTenth(4, 10),
  treasureMap_newGame5: everyTenth(5, 20),
  treasureMap_newGame6: everyTenth(6, 20),
  treasureMap_newGame7: everyTenth(7, 20),
  /** Main-line levels that are marked as hard. */
  difficultyMap: [12, 30, 44, 60, 89, 108, 134, 157, 188, 214, 246, 277, 309, 342, 371, 405, 438, 466],
  guessSongMap: [35, 85, 135],
  guessSongOpenLevel: 35,
  /** Design numbers in which the game scene keeps its lower edge free. */
  hideBottomBanner: [] as number[],
};

/** For the host that can open the games behind them. */
export function addPromotedLevels(): void {
  for (const map of [levelMaps.levelMap1, levelMaps.levelMap2])
    for (const level of PROMOTED)
      if (levels.includes(level) && !map.includes(level))
        map.splice(
          map.findIndex(n => n > level),
          0,
          level,
        );
}
