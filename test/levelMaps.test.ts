/** In which order the levels are played. */
import { afterEach, expect, test } from 'vitest';
import { answerPicture } from '../script/common/answerPictures.ts';
import { rooms } from '../script/common/growthRooms.ts';
import { titles } from '../script/common/growthTitles.ts';
import { addPromotedLevels, levelMaps } from '../script/common/levelMaps.ts';
import { levelPath, levels } from '../script/common/levels.ts';
import { themeModes } from '../script/common/themeModes.ts';
import { readTemplate } from '../tools/host.ts';

const { levelMap1, levelMap2 } = levelMaps;
const themes = Object.values(themeModes).map(mode => mode.levels);
const mainLine = [...levelMap2];

afterEach(() => {
  for (const map of [levelMap1, levelMap2]) map.splice(0, map.length, ...mainLine);
});

test('the main line is the same in review, and every level is played somewhere', () => {
  expect(levelMap1).toEqual(levelMap2);
  const played = [...new Set([levelMap2, ...themes].flat()), 179, 180].sort((a, b) => a - b);
  expect(played).toEqual(levels);
});

test.each(['cleared', 'announcedAfter'] as const)('no two theme modes share what they say under "%s"', field => {
  const said = Object.values(themeModes).map(mode => mode[field]);
  expect(said).toEqual([...new Set<string | number>(said)]);
});

test('the hundredth level, whose answer is its number, is number 100; the last one earns no title and no house', () => {
  expect(levelMap2[99]).toBe(100);
  expect([...titles, ...rooms].map(({ lv }) => lv)).not.toContain(levelMap2.length);
});

test('in the first hundred nobody has to move the phone in the same way twice running', () => {
  const poses = levelMap2.slice(0, 100).map(design => {
    const { right } = readTemplate(levelPath(design)).play!;
    return right.flatMap(line => /^pose (?!none)(\w+)/.exec(line)?.[1] ?? []);
  });
  const repeated = levelMap2.filter((_, i) => poses[i]?.some(pose => poses[i + 1]?.includes(pose)));
  expect(repeated).toEqual([]);
});

test('the last level of each mode can be solved with a mouse, and its answer is a text', () => {
  for (const last of [levelMap2, ...themes].flatMap(map => map.at(-1) ?? [])) {
    expect([last, answerPicture(last)]).toEqual([last, undefined]);
    expect([last, readTemplate(levelPath(last)).play!.right.filter(line => line.startsWith('pose'))]).toEqual([
      last,
      [],
    ]);
  }
});

test('levels that lead to other games are played only where a host opens them', () => {
  const promoted = [179, 180].filter(n => levels.includes(n));
  expect(levelMap2.filter(n => n === 179 || n === 180)).toEqual([]);
  addPromotedLevels();
  addPromotedLevels();
  expect(levelMap2.filter(n => n === 179 || n === 180)).toEqual(promoted);
});
