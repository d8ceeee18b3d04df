/** The classroom as a player uses it: recruit whoever waits, choose who sits there, look at everyone else. */
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { director, Node, resources, touches } from '../engine/index.ts';
import { fw } from '../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { actUp, habits } from '../script/anime/habits.ts';
import { allStudents, figureOf, flyingStudents } from '../script/common/growthStudents.ts';
import { kwibo_vut_Common as shared } from '../script/kwibo_vut_Common.ts';
import { initLocalStorageData } from '../script/startup/wib_rek_StartUp_DataIniter.ts';
import { kwibo_vut_figure } from '../script/ui/base/kwibo_vut_figure.ts';
import { kwibo_vut_growthLineStudentItem } from '../script/ui/item/kwibo_vut_growthLineStudentItem.ts';
import { kwibo_vut_growthLineStudentList } from '../script/ui/panel/kwibo_vut_growthLineStudentList.ts';
import { type Game, startGame, strict } from './support/game.ts';
import { type At, playAt } from './support/gameScene.ts';
import { stored } from './support/record.ts';

const EVERYONE = allStudents.map(s => s.studentId);
const FULL = [0, 3, 4, 5, 6, 7, 9, 10, 11, 12, 13];

const earned = (ids: number[]) => ids.map(studentId => ({ studentId, lv: -1 }));
const seats = (ids: number[]) => ids.map((studentId, i) => ({ seatId: i + 1, studentId }));

interface Class {
  got?: number[];
  waits?: number[];
  on?: number[];
  fly?: number[];
  more?: Record<string, unknown>;
}

/** The home scene of a player with those students. */
async function classroom({ got = [], waits = [], on = [], fly = [], more = {} }: Class): Promise<Game> {
  const record = {
    firstTimeToPlay: false,
    growthLineStudentGetArr: earned(got),
    growthLineStudentWaitingForGetArr: earned(waits),
    growthLineStudentSeatList: seats(on),
    growthLineStudentFlySeatList: seats(fly),
    ...more,
  };
  const game = await startGame({ storage: stored(record), until: 'quimbel_start' });
  game.step(0.2);
  return game;
}

const visible = (name: string) => [...director.world.all()].filter(n => n.name === name && n.isActiveInTree);
const figureOn = (node: Node) => node.getAll(kwibo_vut_figure)[0];
/** Who can be seen on the seats, as figures; a shadow counts as nobody. */
const seen = () =>
  Array.from({ length: 11 }, (_, i) => {
    const { figure, node } = figureOn(visible(`seat${i + 1}`)[0]);
    const isShadow = i === 0 && !shared.growthLineCommon.growthLineStudentSeatList[0].studentId;
    return node.opacity && !isShadow ? Number(figure.replace('student', '')) : 0;
  });
const flying = () => flyingStudents.filter((_, i) => visible(['m_imgNeZhaFly', 'm_imgAoBingFly'][i]).length);

/** What a closed tab leaves behind. */
function kept() {
  fw.lsd = initLocalStorageData();
  const { growthLineCommon: growth } = shared;
  return {
    on: growth.growthLineStudentSeatList.map(s => s.studentId),
    fly: growth.growthLineStudentFlySeatList.map(s => s.studentId),
    got: growth.growthLineStudentGetArr.map(s => s.studentId),
    waits: growth.growthLineStudentWaitingForGetArr.map(s => s.studentId),
  };
}

/** Opens the list from a seat, at the row of that student, and gives the cell. */
function cellOf(game: Game, studentId: number): kwibo_vut_growthLineStudentItem {
  if (!game.shows('m_scrollView')) game.tap('seat3');
  game.step(0.5);
  const [list] = director.world.getAll(kwibo_vut_growthLineStudentList);
  list.initData({ seatId: 1, studentId });
  game.step(0.1);
  return list.node.getAll(kwibo_vut_growthLineStudentItem).find(cell => cell.m_studentId === studentId)!;
}

function touch(game: Game, node: Node): void {
  touches.end(touches.start(node.worldBox().center));
  game.step(0.6);
}

beforeEach(() => {
  strict();
});

afterEach(() => void vi.restoreAllMocks());

describe('recruiting', () => {
  test('everyone who waits comes, one after the other, also over a taken first seat', async () => {
    const game = await classroom({ waits: EVERYONE });
    for (const id of EVERYONE) {
      game.tap('btnGet');
      game.step(0.6);
      expect(game.shows('m_infoNode')).toBe(true);
      game.tap('m_btnOK');
      game.step(3.5);
      expect([...seen(), ...flying()]).toContain(id);
    }
    expect(game.shows('btnGet')).toBe(false);
    const { on, fly, got, waits } = kept();
    expect([got, waits]).toEqual([EVERYONE, []]);
    expect([seen(), flying().length]).toEqual([on, fly.length]);
  });

  test('in a full room the recruit hops in while the one who sat there leaves', async () => {
    const game = await classroom({ waits: [1], on: FULL });
    game.tap('btnGet');
    game.step(0.5);
    game.tap('m_btnOK');
    game.step(0.5);
    const [comer, leaver] = [visible('m_imgCurWaitGetStudent')[0], visible('m_imgToWaitGetStudent')[0]];
    expect([figureOn(comer).figure, figureOn(leaver).figure]).toEqual(['student1', 'student3']);
    expect(seen()[1]).toBe(0);
    game.step(1);
    expect([comer.active, leaver.active, seen()]).toEqual([false, false, [0, 1, ...FULL.slice(2)]]);
  });

  test('one tap recruits one student, however quickly others follow, and whatever lies beneath the card', async () => {
    const game = await classroom({ waits: [7, 14, 3] });
    const button = visible('btnGet')[0].worldBox().center;
    for (let i = 0; i < 40; i++) {
      touches.end(touches.start(button));
      game.step(0.05);
    }
    expect(kept().got).toEqual([7]);
  });

  test('when the card cannot be had, the student is there all the same, and the next one can be recruited', async () => {
    const game = await classroom({ waits: [7, 14] });
    const { source } = resources;
    resources.source = (path, answer) =>
      path.endsWith('StudentGetShow') ? answer(new Error('offline')) : source(path, answer);
    game.tap('btnGet');
    game.step(1);
    expect(kept()).toMatchObject({ got: [7], waits: [14] });
    resources.source = source;
    for (const _ of [7, 14]) {
      game.tap('btnGet');
      game.step(0.6);
      game.tap('m_btnOK');
      game.step(2);
    }
    expect(kept()).toMatchObject({ got: [7, 14], waits: [] });
  });
});

describe('the list', () => {
  test('everyone can be seated and taken off, and the choice is kept at once', async () => {
    const game = await classroom({ got: EVERYONE, on: [0, 7] });
    for (const id of EVERYONE.filter(each => each !== 7)) {
      const toggle = () => touch(game, cellOf(game, id).m_btnSelect);
      toggle();
      expect([...seen(), ...flying()], `${id} sits`).toContain(id);
      expect([...kept().on, ...kept().fly]).toContain(id);
      toggle();
      expect([...seen(), ...flying()], `${id} is off`).not.toContain(id);
      expect([...kept().on, ...kept().fly]).not.toContain(id);
    }
    expect(kept().on).toEqual([0, 7, ...Array(9).fill(0)]);
  });

  test.each([
    ['the last one stays', { got: [7], on: [0, 7] }, 7, '至少显示1位'],
    ['a full room takes nobody', { got: [7, 14, ...FULL], on: FULL }, 14, '没有空闲位置'],
  ])('%s', async (_, students, id, says) => {
    const game = await classroom(students);
    const before = kept();
    touch(game, cellOf(game, id).m_btnSelect);
    expect([kept(), visible('tipsUI')[0].children.map(c => c.text)]).toEqual([before, [says]]);
  });

  test('opens at its top from an empty seat, and at the student from a taken one', async () => {
    const game = await classroom({ got: [7], on: [0, 7] });
    const fromTop = (studentId: number) => {
      game.step(0.5);
      const cells = director.world.getAll(kwibo_vut_growthLineStudentItem);
      const cell = cells.find(each => each.m_studentId === studentId)!.node.worldBox();
      return visible('m_scrollView')[0].worldBox().top - cell.top;
    };
    game.tap('seat3');
    expect(fromTop(301)).toBeLessThan(120);
    game.tap('m_btnClose');
    game.tap('seat2');
    expect(Math.round(fromTop(7))).toBe(14);
    // Their section is seen whole, whoever of them is wanted.
    director.world.getAll(kwibo_vut_growthLineStudentList)[0].initData({ seatId: 1, studentId: 304 });
    expect(fromTop(301)).toBeLessThan(120);
  });

  test('whoever could not be drawn is there when it opens again', async () => {
    const game = await classroom({ got: [3] });
    const { source } = resources;
    resources.reset();
    resources.source = (path, answer) =>
      path.includes('/figure/') ? answer(new Error('offline')) : source(path, answer);
    const { node } = cellOf(game, 3);
    expect(figureOn(node).node.children).toEqual([]);
    resources.source = source;
    game.tap('m_btnClose');
    expect(figureOn(cellOf(game, 3).node).node.children).toHaveLength(1);
  });

  test('tells of everyone how they are won', async () => {
    const eggs = { 1: { unlock: 0, count: 0 }, 8: { unlock: 0, count: 1 } };
    const game = await classroom({ got: [7], waits: [14], more: { easterEggGetArr: eggs } });
    const says = (id: number) =>
      [...cellOf(game, id).node.all()]
        .filter(n => n.isActiveInTree && n.text && n.text !== '?')
        .map(n => n.text)
        .slice(1)
        .join();
    const students = {
      7: '已获得,显示',
      14: '待招募',
      3: '完成第63关',
      301: '国庆模式获得',
      302: '免费获得',
      102: '解锁',
    };
    for (const [id, text] of Object.entries({ ...students, 101: '彩蛋解锁' })) expect(says(Number(id))).toBe(text);
  });

  test('a second look, chosen for a video, is seen in the list and on the seat', async () => {
    const game = await classroom({ got: [7], on: [0, 7] });
    vi.spyOn(shared, 'QQPlayLookVideo').mockImplementation((_type, done) => done?.(1));
    touch(game, cellOf(game, 7).m_imgIcon.node);
    game.step(1);
    game.tap('m_btnBeautiful');
    game.step(0.5);
    expect(game.shows('m_btnBeautiful')).toBe(false);
    game.tap('m_btnOK');
    const second = figureOf('tongxue/1-10_2');
    expect([cellOf(game, 7).m_imgIcon.figure, figureOn(visible('seat2')[0]).figure]).toEqual([second, second]);
  });
});

test('everyone has a habit, and is at rest again after it', async () => {
  const game = await classroom({});
  for (const id of EVERYONE) {
    const holder = director.world.add(new Node('place'));
    holder.setSize(200, 260);
    holder.addComponent(kwibo_vut_figure).figure = `student${id}`;
    game.step(0.1);
    const [figure] = holder.children;
    const parts = [...figure.all()];
    const stand = () => parts.map(p => [p.x, p.y, p.angle % 360, p.scale].map(n => Math.round(n * 100) / 100 + 0));
    const rest = stand();
    actUp(holder);
    const moving = parts.filter(p => p.isMoving).map(p => (p === figure ? 'all' : p.name));
    expect(new Set(moving), `student ${id}`).toEqual(new Set(Object.keys(habits[`student${id}`])));
    game.step(3);
    expect(stand(), `student ${id}`).toEqual(rest);
    holder.destroy();
  }
});

test('a record with students, seats and eggs that nobody knows opens all the same', async () => {
  const game = await classroom({
    got: [999, 7],
    waits: [998, 14],
    on: [997, 7, 7, 201],
    fly: [996, 7],
    more: { easterEggGetArr: { 99: { unlock: 1, count: 1 }, 1: null }, uglyWomanChangeImgList: { 7: null, 999: {} } },
  });
  expect(seen()).toEqual([0, 7, 0, 201, ...Array(7).fill(0)]);
  cellOf(game, 7);
});

describe('a student is won by a level', () => {
  const level = (more: At = {}) => playAt({ level: 13, ...more });
  const cleared = () => fw.lsd.clearLv.value[13];

  test('the card comes first, the level counts, and closing it leads on', async () => {
    const game = await level();
    game.solve();
    game.step(0.5);
    expect([game.shows('m_lbGame1'), game.shows('successUI'), cleared()]).toEqual([true, false, 1]);
    expect(shared.growthLineCommon.growthLineStudentWaitingForGetArr.map(s => s.studentId)).toEqual([7]);
    game.tap('m_btnClose');
    expect([game.shows('m_lbGame1'), game.shows('successUI')]).toEqual([false, true]);
  });

  test.each([
    ['without the tick', false, 1, 'quimbel_start', 0],
    ['with the tick and a video', true, 1, 'quimbel_start', 1],
    ['with the tick but no video', true, 0, 'quimbel_game', 0],
  ] as const)('the way home %s', async (_, ticked, earns, scene, keys) => {
    const game = await level();
    vi.spyOn(shared, 'getConditionByTag').mockImplementation(tag => ticked && tag === 'videoSelect');
    vi.spyOn(shared, 'QQPlayLookVideo').mockImplementation((_type, done) => done?.(earns));
    const before = fw.lsd.keyCount.value;
    game.solve();
    game.step(0.5);
    expect(game.shows('selectRoot')).toBe(ticked);
    game.tap('m_btnHome');
    game.step(3);
    expect([director.sceneName, fw.lsd.keyCount.value - before]).toEqual([scene, keys]);
  });

  test('in theme mode 5 a second one comes for a video, and is presented in turn', async () => {
    const game = await level();
    vi.spyOn(shared, 'QQPlayLookVideo').mockImplementation((_type, done) => done?.(1));
    vi.spyOn(fw.cls.lvIndex, 'currentGameIndex', 'get').mockReturnValue(5);
    vi.spyOn(fw.cls.lvIndex, 'currentLevel', 'get').mockReturnValue(8);
    director.events.emit('kwibo_vut_showStudentLevel');
    game.step(0.5);
    const name = () => visible('m_lbName')[0].text;
    expect([name(), game.shows('m_btnGetRole')]).toEqual(['嫦娥', true]);
    game.tap('m_btnGetRole');
    game.step(0.5);
    expect([name(), game.shows('m_btnGetRole')]).toEqual(['玉兔', false]);
    expect(kept()).toMatchObject({ got: [302], on: [0, 302, ...Array(9).fill(0)] });
  });

  test('the film for the second one may end in the next level, which goes on', async () => {
    const game = await playAt({ level: 8, mode: 5 });
    let end = (_earned: 0 | 1) => {};
    vi.spyOn(shared, 'QQPlayLookVideo').mockImplementation((_type, done) => {
      end = done!;
    });
    game.solve();
    game.step(0.5);
    for (const button of ['m_btnGetRole', 'm_btnClose', 'nextBtnNode']) {
      game.tap(button);
      game.step(1);
    }
    end(1);
    game.step(1);
    expect([game.shows('m_lbName'), fw.lsd.clearLv_agency.value, kept().got]).toEqual([false, { 8: 1 }, [302]]);
  });
});
