/** What solved levels earn, as a player comes to see it: houses, students on their seats, eggs. */
import { existsSync } from 'node:fs';
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { device, director, loop, memoryStore, Node, resetDevice, resources } from '../engine/index.ts';
import { fw, Platform } from '../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { allStudents, figureOf, regularStudents, variants } from '../script/common/growthStudents.ts';
import { titles } from '../script/common/growthTitles.ts';
import { kwibo_vut_growthLineCommon as growth } from '../script/common/kwibo_vut_growthLineCommon.ts';
import { initLocalStorageData } from '../script/startup/wib_rek_StartUp_DataIniter.ts';
import { kwibo_vut_figure } from '../script/ui/base/kwibo_vut_figure.ts';
import { useFiles } from '../tools/host.ts';
import { cleared, stored } from './support/record.ts';

/** A player with that record; without one, a new player. */
function playerWith(record: Record<string, unknown> = {}): void {
  device.store = memoryStore(stored(record));
  fw.lsd = initLocalStorageData();
}

const clearTo = (levels: number) => playerWith({ clearLv: cleared(levels) });
const earned = (...ids: number[]) => ids.map(studentId => ({ studentId, lv: -1 }));
const seats = (...students: number[]) => students.map((studentId, i) => ({ seatId: i + 1, studentId }));
const seated = () => growth.growthLineStudentSeatList.map(s => s.studentId);
const flying = () => growth.growthLineStudentFlySeatList.map(s => s.studentId);
const waiting = () => growth.growthLineStudentWaitingForGetArr.map(s => s.studentId);
const got = () => growth.growthLineStudentGetArr.map(s => s.studentId);
const full = [0, 3, 4, 5, 6, 7, 9, 10, 11, 12, 13];
/** The fourteen whose number of 14 says that the classroom is complete with the next one. */
const fourteen = regularStudents.map(s => s.studentId).filter(id => id < 100);

beforeEach(() => {
  vi.unstubAllGlobals();
  vi.spyOn(console, 'log').mockImplementation(() => {});
  resetDevice();
  fw.pf = undefined;
  playerWith();
});

describe('titles and houses', () => {
  test.each([
    [0, 1, '乡村秀才', 3],
    [2, 1, '乡村秀才', 1],
    [3, 1, '知名举人', 15],
    [7, 1, '知名举人', 11],
    [8, 2, '知名举人', 10],
    [372, 14, '盛世皇帝', 1],
    [373, 14, '', 0],
    [382, 14, '', 0],
    [383, 15, '', 0],
    [600, 15, '', 0],
  ])('after %i levels house %i stands, and "%s" is %i levels away', (levels, house, title, left) => {
    clearTo(levels);
    expect(growth.getCurGrowthLineRoomTitle().lv).toBe(house);
    const foretold = growth.getlevelupForeshow();
    expect(foretold !== '').toBe(title !== '');
    expect(foretold).toContain(title);
    expect(Number(/\d+/.exec(foretold)?.[0] ?? 0)).toBe(left);
  });

  test('houses earned on the way are moved into one by one', () => {
    clearTo(7);
    expect([growth.addRoomWaiting(8), growth.addRoomWaiting(9)]).toEqual([true, false]);
    fw.lsd.clearLv.value = cleared(24);
    expect([growth.addRoomWaiting(25), growth.addRoomWaiting(8)]).toEqual([true, false]);
    fw.lsd.clearLv.value = cleared(25);
    const seen = [1, 2, 3].map(() => {
      const house = growth.getCurGrowthLineRoomTitle().title;
      growth.deleteRoomWaiting();
      return house;
    });
    expect(seen).toEqual(['茅草屋', '小瓦屋', '青瓦小宅']);
    expect(growth.addRoomWaiting(25)).toBe(false);
  });

  test('a title is announced once', () => {
    expect(growth.getGrowthLineLvState(3)).toBe(true);
    growth.saveGrowthLineLvState(3);
    fw.lsd = initLocalStorageData();
    expect([growth.getGrowthLineLvState(3), growth.getGrowthLineLvState(18)]).toEqual([false, true]);
  });
});

describe('students come', () => {
  test('once for their level, until they are recruited and after', () => {
    expect([growth.addStudentWaiting(12), growth.addStudentWaiting(13), growth.addStudentWaiting(13)]).toEqual([
      false,
      true,
      false,
    ]);
    growth.deleteStudentWaitingByStudentId(7);
    expect([growth.addStudentWaiting(13), got(), waiting()]).toEqual([false, [7], []]);
  });

  test('in theme mode 5 one is earned, the other comes for a video', () => {
    expect([growth.addNationalDayStudentWaiting(8), growth.addNationalDayStudentWaiting(8)]).toEqual([true, false]);
    growth.addVideoStudent(302);
    growth.addVideoStudent(302);
    growth.deleteStudentWaitingByStudentId(301);
    expect([got(), seated().slice(0, 4)]).toEqual([
      [302, 301],
      [0, 302, 301, 0],
    ]);
    expect(growth.addNationalDayStudentWaiting(8)).toBe(false);
  });

  interface Case {
    got?: number[];
    on?: number[];
    fly?: number[];
    waits: number[];
    recruit: number;
    result: [replace: boolean, who: number, to: number];
    now?: number[];
    flyNow?: number[];
    all?: boolean;
  }
  test.each<[string, Case]>([
    ['the first takes the first ordinary seat', { waits: [7], recruit: 7, result: [false, -1, 1], now: [0, 7] }],
    [
      'the next free seat is filled',
      { on: [0, 3, 0, 4], waits: [7], recruit: 7, result: [false, -1, 2], now: [0, 3, 7, 4] },
    ],
    [
      'a full room moves one off',
      { on: full, waits: [1], recruit: 1, result: [true, 3, 1], now: [0, 1, ...full.slice(2)] },
    ],
    [
      'the last of the set takes the recruit seat',
      {
        got: fourteen,
        on: full,
        waits: [105],
        recruit: 105,
        result: [false, -1, 0],
        now: [105, ...full.slice(1)],
        all: true,
      },
    ],
    [
      'who comes later takes it over',
      {
        got: [...fourteen, 105],
        on: [105, 3],
        waits: [102, 103],
        recruit: 102,
        result: [true, 105, 0],
        now: [102, 3],
        all: true,
      },
    ],
    ['one of the crowd is picked', { waits: [7, 3, 14], recruit: 3, result: [false, -1, 1], now: [0, 3] }],
    ['one who flies', { fly: [202], waits: [201], recruit: 201, result: [false, 201, -1], flyNow: [202, 201] }],
    ['nobody waits', { waits: [], recruit: 7, result: [false, -1, -1] }],
    ['another one waits', { waits: [3], recruit: 7, result: [false, -1, -1] }],
  ])(
    'recruiting: %s',
    (_, { got: before = [], on = [], fly = [], waits, recruit, result, now = on, flyNow = fly, all }) => {
      playerWith({
        growthLineStudentGetArr: earned(...before),
        growthLineStudentSeatList: seats(...on),
        growthLineStudentFlySeatList: seats(...fly),
        growthLineStudentWaitingForGetArr: earned(...waits),
      });
      const [replace, replaceStudentId, toSeatIndex] = result;
      expect(growth.deleteStudentWaitingByStudentId(recruit)).toEqual({ replace, replaceStudentId, toSeatIndex });
      // What a closed tab leaves behind is what counts.
      fw.lsd = initLocalStorageData();
      const came = waits.includes(recruit);
      expect(seated()).toEqual([...now, ...Array(11 - now.length).fill(0)]);
      expect(flying()).toEqual([...flyNow, ...Array(2 - flyNow.length).fill(0)]);
      expect(got()).toEqual([...before, ...(came ? [recruit] : [])]);
      expect(waiting()).toEqual(waits.filter(id => id !== recruit));
      expect(growth.m_studentGetAllFlag).toBe(!!all);
    },
  );

  test('everyone can be earned and recruited, in any order', () => {
    const ids = allStudents.map(s => s.studentId).reverse();
    for (const id of ids) expect(growth.addStudentWaitingByStudentId(id)).toBe(true);
    for (const _ of ids) growth.deleteStudentWaitingByStudentId(waiting()[0]);
    expect(got()).toEqual(ids);
    expect(flying()).toEqual([202, 201]);
    expect(growth.getNextGetStudentId()).toBe(-1);
  });
});

describe('the player chooses who sits', () => {
  test('a student taken off lets the others move up; the choice is kept at once', () => {
    playerWith({ growthLineStudentSeatList: seats(0, 3, 4, 5), growthLineStudentFlySeatList: seats(201, 202) });
    growth.removeSeatByStudentId(4);
    growth.removeSeatByStudentId(999);
    growth.removeFlySeatByStudentId(201);
    fw.lsd = initLocalStorageData();
    expect([seated().slice(0, 4), growth.getSeatStudentCount(), flying()]).toEqual([[0, 3, 5, 0], 2, [0, 202]]);
    expect([growth.addSeatByStudentId(4), growth.addFlySeatByStudentId(201)]).toEqual([true, true]);
    fw.lsd = initLocalStorageData();
    expect([seated().slice(0, 4), flying()]).toEqual([
      [0, 3, 5, 4],
      [201, 202],
    ]);
    expect([growth.addSeatByStudentId(4), growth.getSeatStudentCount()]).toEqual([true, 3]);
  });

  test.each([
    [false, [], false],
    [true, [1], false],
    [true, [], true],
  ])('the recruit seat is free to choose when all are there (%s) and nobody waits (%j)', (all, waits, free) => {
    playerWith({
      growthLineStudentSeatList: seats(...full),
      growthLineStudentGetAllFlag: all,
      growthLineStudentWaitingForGetArr: earned(...waits),
    });
    expect([growth.addSeatByStudentId(2), seated()[0]]).toEqual([free, free ? 2 : 0]);
  });
});

describe('eggs', () => {
  /** Inside an app that records the screen. */
  const records = () => {
    fw.pf = Platform.ZJTD;
    vi.stubGlobal('tt', { getGameRecorderManager: () => {} });
  };
  const wall = () => {
    const { sortList, eggIconBeginIndex } = growth.sortItemList();
    return [sortList.map(e => e.id).join(''), eggIconBeginIndex];
  };

  test('found, hatched, and their guest waits', () => {
    records();
    expect([growth.checkGetEasterEggById('6'), growth.checkGetEasterEggById('1'), wall()]).toEqual([
      2,
      0,
      ['61234578', 1],
    ]);
    expect([growth.addEasterEggGet('1'), growth.addEasterEggGet('1')]).toEqual([true, false]);
    expect([growth.checkGetEasterEggById('1'), wall()]).toEqual([2, ['16234578', 2]]);
    expect([growth.addEasterEggGetUnlockCount('1'), waiting(), wall()]).toEqual([true, [102], ['16234578', 2]]);
    expect(growth.addEasterEggGetUnlockCount('1')).toBe(true);
    expect([growth.checkGetEasterEggById('1'), waiting()]).toEqual([1, [102]]);
    // A guest who came another way counts as an egg that has hatched.
    growth.addStudentWaitingByStudentId(8);
    expect([growth.checkGetEasterEggById('2'), growth.addEasterEggGet('2')]).toEqual([1, false]);
  });

  test('egg 8 hatches at the third shared recording, or for a video where nothing can be recorded', () => {
    expect([growth.getUnlockAllCountById('8'), wall()]).toEqual([1, ['68123457', 2]]);
    records();
    playerWith();
    const shares = [1, 2, 3].map(() => [growth.addEasterEggGetUnlockCount('8'), growth.checkGetEasterEggById('8')]);
    expect([shares, growth.getUnlockCountById('8'), waiting()]).toEqual([
      [
        [false, 2],
        [false, 2],
        [true, 1],
      ],
      3,
      [201],
    ]);
  });

  test('an egg that does not exist is never found', () => {
    expect([
      growth.addEasterEggGet('9'),
      growth.addEasterEggGetUnlockCount('9'),
      growth.getUnlockAllCountById('9'),
    ]).toEqual([false, false, 0]);
    expect([growth.checkGetEasterEggById('9'), growth.easterEggGetArr[9]]).toEqual([0, undefined]);
  });
});

test('a second look stays', () => {
  expect(growth.getUglyWomanImgByStudentId(7)).toBe('');
  growth.setUglyWomanChangeImgByStudentId(7);
  growth.setUglyWomanChangeImgByStudentId(1);
  fw.lsd = initLocalStorageData();
  expect([growth.getUglyWomanImgByStudentId(7), growth.getUglyWomanImgByStudentId(1)]).toEqual(['tongxue/1-10_2', '']);
});

test('a record with things that the tables do not know blocks nobody', () => {
  playerWith({
    growthLineRoomWaitingForGetArr: [9],
    growthLineStudentWaitingForGetArr: [null, { studentId: 999, lv: 5 }, { studentId: 7, lv: 13 }],
    growthLineStudentGetArr: [null, 5, { studentId: 998, lv: 1 }],
    growthLineStudentSeatList: [
      { seatId: 2, studentId: 999 },
      null,
      ...seats(0, 3, 4, 4),
      { seatId: 40, studentId: 5 },
    ],
    easterEggGetArr: { 9: { unlock: 0, count: 0 }, 2: null, 3: { unlock: 0, count: 0 } },
    uglyWomanChangeImgList: { 7: 5 },
  });
  expect([waiting(), seated().slice(0, 5), got()]).toEqual([[7], [0, 3, 4, 0, 0], [998]]);
  expect(growth.getCurGrowthLineRoomTitle().lv).toBe(1);
  expect(growth.sortItemList().sortList).toHaveLength(8);
  expect([growth.checkGetEasterEggById('2'), growth.checkGetEasterEggById('3')]).toEqual([0, 2]);
  expect(growth.getUglyWomanInfoByStudentId(7)).toEqual(variants()[7]);
  expect(growth.deleteStudentWaitingByStudentId(7).toSeatIndex).toBe(3);
});

test('all that can be shown has a figure, and quips fit their bubble', () => {
  const pictures = [...allStudents, ...Object.values(variants())].map(s => figureOf(s.img));
  const numbered = (kind: string, count: number) => Array.from({ length: count }, (_, i) => `${kind}${i + 1}`);
  const figures = [...pictures, ...numbered('title', 15), ...numbered('room', 15), ...numbered('egg', 6)];
  expect(figures.filter(name => !existsSync(`resources/kwibo_vut/prefab/figure/${name}.json`))).toEqual([]);
  expect(titles.map(t => t.quips.length)).toEqual([5, 5, 5, 5, 5, 5, 5, 5, 5, 5, 5, 4, 4, 5, 4]);
  expect(titles.flatMap(t => t.quips).filter(quip => quip.length < 8 || quip.length > 25)).toEqual([]);
});

test('a figure fills its place, and only the last one asked for is shown', async () => {
  await useFiles([]);
  loop.reset();
  resources.reset();
  director.start();
  const place = director.world.add(new Node('seat'));
  place.setSize(80, 130);
  const figure = place.addComponent(kwibo_vut_figure);
  const shown = () => {
    for (let i = 0; i < 3; i++) loop.step(0.02);
    return place.children.map(n => [n.width, n.scale]);
  };
  figure.figure = 'student3';
  figure.show('egg1', true);
  expect(shown()).toEqual([[160, 0.5]]);
  const drawings = place.children[0].children.filter(n => !n.text);
  expect(new Set(drawings.map(n => n.color))).toEqual(new Set(['#000000']));
  figure.show('student2');
  figure.show('nobody');
  expect(shown()).toEqual([[160, 0.5]]);
  figure.figure = '';
  expect(shown()).toEqual([]);
});
