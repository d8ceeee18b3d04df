/** Which level is played when: the main line and the theme modes, with what waits after a level. */
import { levels } from './levels.ts';
import { numbered, span, themeModes, themes } from './themeModes.ts';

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

const apart = Object.values(themeModes).flatMap(mode => (mode.alsoInMainLine ? [] : mode.levels));
/** By their numbers, as far as nothing above says otherwise. */
const mainLine = levels.filter(n => !apart.includes(n) && !PROMOTED.includes(n)).map(n => traded.get(n) ?? n);

/** Every tenth level, shifted by the mode: the record keeps one list of offered chests for all of them. */
const everyTenth = (shift: number, last: number) => span(1, Math.ceil(last / 10)).map(n => n * 10 - shift);

const themeMaps = Object.fromEntries(
  themes.flatMap(mode => {
    const { levels } = themeModes[mode];
    return [
      [`levelMap_newGame${mode}`, levels],
      [`treasureMap_newGame${numbered(mode)}`, everyTenth(mode, levels.length)],
    ];
  }),
) as Record<`levelMap_newGame${number}` | `treasureMap_newGame${number | ''}`, number[]>;

/** The shared object has them as well, so they are changed in place and never replaced. */
export const levelMaps = Object.freeze(
  Object.assign(themeMaps, {
    /** In review mode; the same order, since an answer may switch between them while a level is played. */
    levelMap1: [...mainLine],
    levelMap2: [...mainLine],
    levelMap3: [97],
    levelMap4: [97],
    treasureMap: everyTenth(0, mainLine.length).filter(n => n !== 400),
    /** Main-line levels that are marked as hard. */
    difficultyMap: [12, 30, 44, 60, 89, 108, 134, 157, 188, 214, 246, 277, 309, 342, 371, 405, 438, 466],
    guessSongMap: [35, 85, 135],
    guessSongOpenLevel: 35,
    /** Design numbers in which the game scene keeps its lower edge free. */
    hideBottomBanner: [] as number[],
  }),
);

/** Levels of a mode after which the treasure chest is offered. */
export const chestsOf = (mode: number): number[] =>
  mode === 0 ? levelMaps.treasureMap : levelMaps[`treasureMap_newGame${numbered(mode)}`];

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
