import { afterEach, describe, expect, test, vi } from 'vitest';
import { director, Label, type Node, touches, vec } from '../engine/index.ts';
import { fw } from '../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { levelMaps } from '../script/common/levelMaps.ts';
import { kwibo_vut_Common, LevelMark } from '../script/kwibo_vut_Common.ts';
import type { quimbel_level } from '../script/quimbel_level.ts';
import { type Game, startGame } from './support/game.ts';
import { cleared } from './support/record.ts';

const FRAME = 1 / 60;
const LOCKED = '该关卡未解锁';
const mainLine = [...levelMaps.levelMap2];
const secondMode = [...levelMaps.levelMap_newGame2];

const fill = (map: number[], count: number) => {
  map.length = 0;
  for (let n = 1; n <= count; n++) map.push(n);
};

let game: Game;
const scene = () => director.scene!.components.find(c => 'bigIndex' in c) as quimbel_level;
const lists = () => scene().pages;
const content = () => lists().content;
const tile = (name: string) => content().child(name);
const shown = (node: Node | undefined, names: string[]) => names.filter(name => node?.find(name)?.isActiveInTree);
const toast = () => kwibo_vut_Common.sceneMgr.tipsUI.getAll(Label)[0].text;

/** Opens level select in a main line of so many levels, of which some are cleared. */
async function open(levels: number, done: Record<number, number>, play?: number): Promise<void> {
  fill(levelMaps.levelMap2, levels);
  game = await startGame({
    storage: { lsd_clearLv: JSON.stringify(done), lsd_firstTimeToPlay: 'false' },
    until: 'quimbel_start',
  });
  if (play) fw.cls.lvIndex.jumpToLv(play);
  game.tap('guankaBtn');
  game.step(1);
  expect(director.sceneName).toBe('quimbel_level');
}

/** A finger that draws the list along, so many units to the side in all. */
function swipe(way: number, seconds = 0.15): void {
  const from = vec(375 - way / 2, 667);
  const finger = touches.start(from);
  const frames = Math.round(seconds / FRAME);
  for (let i = 1; i <= frames; i++) {
    touches.move(finger, from.plus((way * i) / frames));
    game.step(FRAME);
  }
  touches.end(finger);
}

afterEach(() => {
  director.scene?.destroy();
  levelMaps.levelMap2.splice(0, Number.POSITIVE_INFINITY, ...mainLine);
  levelMaps.levelMap_newGame2.splice(0, Number.POSITIVE_INFINITY, ...secondMode);
});

describe('chapters', () => {
  test.each([
    { levels: 480, chapters: 20, pages: 7 },
    { levels: 500, chapters: 21, pages: 8 },
  ])('$levels levels are $chapters chapters on $pages pages', async ({ levels, chapters, pages }) => {
    await open(levels, cleared(levels), levels);
    expect(lists().pageCount).toBe(pages);
    // The page of the level that was played last.
    expect(content().x).toBe(-750 * Math.floor((levels - 1) / 72));
    expect(tile(`chapter${chapters}`)?.find('num2')?.text).toBe(String(levels));
    expect(shown(tile(`chapter${chapters}`), ['gray', 'select', 'tip'])).toEqual([]);
    lists().scrollToPage(pages - 1);
    game.step(0.5);
    expect(shown(tile(`chapter${chapters + 1}`), ['gray', 'select', 'tip', 'title'])).toEqual(['tip']);
  });

  test('the chapter of the next level is lit and opens, the one after it says that it is locked', async () => {
    await open(100, cleared(24));
    expect(['chapter1', 'chapter2', 'chapter3'].map(name => shown(tile(name), ['select', 'gray']))).toEqual([
      [],
      ['select'],
      ['gray'],
    ]);
    game.tap('chapter3');
    expect(toast()).toBe(LOCKED);
    expect(lists().type).toBe(0);
    game.tap('chapter2');
    expect(shown(tile('level25'), ['select', 'star0', 'star1', 'image1'])).toEqual(['select', 'star1']);
    expect(shown(tile('level26'), ['select', 'star0', 'star1', 'image1'])).toEqual(['image1']);
    game.tap('backBtn');
    expect(lists().type).toBe(0);
    game.tap('backBtn');
    game.step(0.1);
    expect(director.sceneName).toBe('quimbel_start');
  });

  test('a full tile takes only the first mark of each further level', async () => {
    await open(100, {});
    kwibo_vut_Common.LvTipAllMap = [
      [2, LevelMark.DIFFICULT],
      [3, LevelMark.TREASURE],
      [9, LevelMark.ROOM],
      [9, LevelMark.STUDENT],
      [12, LevelMark.TITLE],
    ];
    scene().showBigLevelUI();
    const icons = ['imgIconGuan', 'imgIconRoom', 'imgIconStudent'];
    expect(shown(tile('chapter1'), icons)).toEqual(['imgIconGuan', 'imgIconRoom']);
    game.tap('chapter1');
    expect(shown(tile('level9'), icons)).toEqual(['imgIconRoom']);
    expect(shown(tile('level2'), icons)).toEqual([]);
    kwibo_vut_Common.lauchConfig.isGrowthLine = 0;
    scene().showBigLevelUI();
    expect(shown(tile('chapter1'), icons)).toEqual([]);
    expect(game.shows('backBtn')).toBe(false);
  });

  test('five taps in a row on the end find an egg, and so does each further one', async () => {
    await open(24, {});
    const found = vi.spyOn(kwibo_vut_Common, 'getEasterEggById').mockImplementation(() => {});
    const tap = (times: number) => {
      for (let i = 0; i < times; i++) game.tap('chapter2');
    };
    tap(4);
    game.step(2.1);
    tap(4);
    expect(found).not.toHaveBeenCalled();
    tap(2);
    expect(found.mock.calls).toEqual([['4'], ['4']]);
    found.mockRestore();
  });
});

describe('levels', () => {
  test('what is cleared or next is played, whatever it looks like; the rest stays shut', async () => {
    await open(100, { ...cleared(4), 9: 1 });
    game.tap('chapter1');
    expect(tile('level9')?.find('num')?.text).toBe('09');
    expect(shown(tile('level9'), ['image1'])).toEqual(['image1']);
    game.tap('level8');
    expect(toast()).toBe(LOCKED);
    expect(director.sceneName).toBe('quimbel_level');
    game.tap('level9');
    game.step(0.5);
    expect(director.sceneName).toBe('quimbel_game');
    expect(fw.cls.lvIndex.currentLevel).toBe(9);
  });

  test('the arrows lead through all chapters, open or not', async () => {
    await open(490, {});
    game.tap('chapter1');
    const arrows = () => ['btn1', 'btn2'].filter(game.shows);
    expect(arrows()).toEqual(['btn2']);
    game.tap('btn2');
    expect(tile('level25')).toBeDefined();
    expect(arrows()).toEqual(['btn1', 'btn2']);
    for (let i = 0; i < 19; i++) game.tap('btn2');
    expect(arrows()).toEqual(['btn1']);
    // Ten levels are left for the last chapter: one page, which needs no dots.
    expect(content().children.map(t => t.name)).toEqual(Array.from({ length: 10 }, (_, i) => `level${481 + i}`));
    expect(game.shows('point1')).toBe(false);
  });

  test.each([
    [28, 2],
    [25, 2],
    [24, 1],
  ])('a theme mode opens on the page of level %i', async (level, page) => {
    fill(levelMaps.levelMap_newGame2, 30);
    await open(100, {});
    fw.cls.lvIndex.currentGameIndex = 2;
    fw.cls.lvIndex.jumpToLv(level);
    director.loadScene('quimbel_level');
    game.step(0.5);
    expect([lists().pageCount, lists().currentPageIndex, content().x]).toEqual([3, page, -750 * page]);
    expect(['btn1', 'btn2'].filter(game.shows)).toEqual([]);
    game.tap('backBtn');
    game.step(0.1);
    expect(director.sceneName).toBe('quimbel_start');
  });
});

test('the place of the ad covers nothing that can be tapped', async () => {
  await open(100, cleared(20));
  const beneath = () => {
    const ad = scene().nativeItemNode.worldBox();
    const lies = ({ left, right, top, bottom }: typeof ad) =>
      left < ad.right && right > ad.left && bottom < ad.top && top > ad.bottom;
    const tappable = [...director.scene!.all()].filter(node => node.isActiveInTree && node.listens);
    return [tappable.length > 3, tappable.filter(node => lies(node.worldBox())).map(node => node.name)];
  };
  expect(beneath()).toEqual([true, []]);
  game.tap('chapter1');
  game.step(0.5);
  expect(beneath()).toEqual([true, []]);
});

test('the list begins at its first page, and glides to that of the player', async () => {
  await open(480, cleared(150), 150);
  game.tap('chapter7');
  game.tap('backBtn');
  const seen = [0.05, 0.15, 0.3].map(seconds => {
    game.step(seconds);
    return content().x;
  });
  expect([seen[0], seen[1] < 0 && seen[1] > -1500, seen[2]]).toEqual([0, true, -1500]);
});

describe('paging', () => {
  const rests = () => {
    game.step(1);
    const page = lists().currentPageIndex;
    const lit = lists().pointNode.findIndex(dot => dot.active && !dot.child('black')!.active);
    expect([content().x, lit]).toEqual([0 - 750 * page, page]);
    return page;
  };

  test('a drag follows the finger and goes on by one page, however far it went', async () => {
    await open(480, {});
    const finger = touches.start(vec(600, 667));
    touches.move(finger, vec(400, 667));
    game.step(FRAME);
    expect(content().x).toBe(-200);
    touches.move(finger, vec(350, 667));
    game.step(FRAME);
    expect(content().x).toBe(-250);
    touches.end(finger);
    expect(rests()).toBe(1);
    swipe(-700);
    expect(rests()).toBe(2);
    swipe(60);
    expect(rests()).toBe(1);
    // One single move is a drag as well.
    swipe(-120, FRAME);
    expect(rests()).toBe(2);
  });

  test('past its ends the list comes back', async () => {
    await open(100, {});
    swipe(400);
    expect(rests()).toBe(0);
    swipe(-300);
    expect(rests()).toBe(1);
    swipe(-400);
    expect(rests()).toBe(1);
  });

  test.each([
    { levels: 100, dots: [-40, 10] },
    { levels: 150, dots: [-50, 0, 50] },
    { levels: 260, dots: [-90, -40, 10, 60] },
  ])('$levels levels have dots at $dots, which only show the page', async ({ levels, dots }) => {
    await open(levels, {});
    const shown = lists().pointNode.filter(dot => dot.active);
    expect(shown.map(dot => Math.round(dot.x))).toEqual(dots);
    const middle = (shown[0].worldPosition.x + shown.at(-1)!.worldPosition.x) / 2;
    expect(Math.round(middle)).toBe(375);
    game.tap('point2');
    expect(rests()).toBe(0);
  });

  test('a second flick catches the list on its way', async () => {
    await open(480, {});
    swipe(-200, 0.05);
    game.step(0.08);
    swipe(-200, 0.05);
    expect(rests()).toBe(2);
    swipe(-200, 0.05);
    game.step(0.08);
    swipe(200, 0.05);
    expect(rests()).toBe(2);
  });

  test.each([
    { x: -1505, page: 2, rest: -1505 },
    { x: -1495, page: 1, rest: -750 },
  ])('from page 2 a list that is left at $x rests at $rest', async ({ x, page, rest }) => {
    await open(480, {}, 150);
    expect(content().x).toBe(-1500);
    const finger = touches.start(vec(375, 667));
    touches.move(finger, vec(475, 667));
    game.step(FRAME);
    touches.move(finger, vec(375 + x + 1500, 667));
    game.step(3 * FRAME);
    touches.end(finger);
    game.step(1);
    expect([lists().currentPageIndex, content().x]).toEqual([page, rest]);
  });

  test('a mostly upright stroke leaves the page where it is, and a press that turns into a drag opens nothing', async () => {
    await open(480, {});
    const finger = touches.start(vec(375, 500));
    touches.move(finger, vec(390, 700));
    game.step(FRAME);
    touches.end(finger);
    expect(rests()).toBe(0);
    swipe(-200);
    expect(lists().type).toBe(0);
  });
});
