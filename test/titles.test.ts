/** Titles: the panel that brings a new one, the list of all of them, and the player's own on the home scene. */
import { afterEach, describe, expect, test, vi } from 'vitest';
import { director, Label } from '../engine/index.ts';
import { fw } from '../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { titles } from '../script/common/growthTitles.ts';
import { levelMaps } from '../script/common/levelMaps.ts';
import { kwibo_vut_Common as shared } from '../script/kwibo_vut_Common.ts';
import { kwibo_vut_figure } from '../script/ui/base/kwibo_vut_figure.ts';
import { find } from './support/game.ts';
import { playAt } from './support/gameScene.ts';
import { cleared } from './support/record.ts';

const mainLine = [...levelMaps.levelMap2];

const textOn = (name: string) => find(name).getAll(Label)[0].text;

/** A main line that is long enough for every title. */
const longLine = () => levelMaps.levelMap2.splice(0, Number.POSITIVE_INFINITY, ...Array.from({ length: 400 }, () => 1));

afterEach(() => {
  vi.restoreAllMocks();
  levelMaps.levelMap2.splice(0, Number.POSITIVE_INFINITY, ...mainLine);
});

describe('a new title', () => {
  const earn = async (level: number, config = {}) => {
    longLine();
    const game = await playAt({ level, record: { clearLv: cleared(level - 1) }, config });
    game.solve();
    game.step(0.3);
    return game;
  };

  test.each([
    [3, 2, '乡\n村\n秀\n才'],
    [18, 3, '知\n名\n举\n人'],
    [373, 15, '盛\n世\n皇\n帝'],
  ])('comes with level %i, which counts as cleared by then', async (level, rank, name) => {
    const game = await earn(level);
    expect([textOn('gradeLabel'), textOn('titlesLabel')]).toEqual([`Lv.${rank}`, name]);
    expect(find('growthLineImg').get(kwibo_vut_figure)!.figure).toBe(`title${rank}`);
    expect(fw.lsd.clearLv.value[level]).toBe(1);
    game.tap('okBtn');
    expect(game.shows('nextBtnNode')).toBe(true);
  });

  test('puts on its hat', async () => {
    const game = await earn(3);
    const hat = () => find('growthLineImg').find('hat')!;
    expect([hat().opacity, hat().y > 200]).toEqual([0, true]);
    game.step(2);
    expect([hat().opacity, Math.round(hat().y), Math.round(hat().angle)]).toEqual([255, 0, 0]);
  });

  test('offers a key for a video from the second one on; without the video the panel stays', async () => {
    const first = await earn(3, { videoSelect: 1 });
    expect(first.shows('selectBtnRoot')).toBe(false);
    first.tap('okBtn');
    expect(first.shows('nextBtnNode')).toBe(true);

    const game = await earn(18, { videoSelect: 1 });
    const video = vi.spyOn(shared, 'QQPlayLookVideo').mockImplementation((_type, done) => done?.(0));
    game.tap('okBtn');
    game.step(2);
    expect([game.shows('okBtn'), fw.lsd.keyCount.value]).toEqual([true, 1]);
    video.mockImplementation((_type, done) => done?.(1));
    game.tap('okBtn');
    expect([game.shows('okBtn'), fw.lsd.keyCount.value]).toEqual([true, 2]);
    game.step(1.1);
    expect([game.shows('okBtn'), game.shows('nextBtnNode')]).toEqual([false, true]);
  });
});

describe('the list of titles', () => {
  const open = async (levels: number) => {
    longLine();
    const game = await playAt({ level: 2, record: { clearLv: cleared(levels) } });
    game.tap('titlesBtn2');
    game.step(0.5);
    return game;
  };
  const rows = () => find('contentNode').children;

  test.each([
    [43, 0],
    [103, 280],
    [223, 700],
  ])('after %i levels it opens %i units further down', async (levels, way) => {
    await open(levels);
    const view = find('scrollViewNode').ownBox;
    expect(Math.round(find('contentNode').parentBox().top - view.top)).toBe(way);
  });

  test('after the last title it ends with the last row', async () => {
    await open(373);
    expect(Math.round(find('contentNode').parentBox().bottom)).toBe(Math.round(find('scrollViewNode').ownBox.bottom));
  });

  test('shows titles that are held, and nothing comes after them', async () => {
    const game = await open(18);
    const toast = vi.spyOn(shared.sceneMgr, 'showTipsUI');
    const texts = rows().map(row => [row.child('titleLabel')!.text, row.child('subTitleLabel')!.text]);
    expect([texts.length, texts[0], texts[2]]).toEqual([15, ['Lv.1  智慧学童', ''], ['Lv.3  知名举人', '完成18关']]);
    rows()[3].name = 'locked';
    game.tap('locked');
    expect([toast.mock.lastCall, game.shows('okBtn')]).toEqual([['未解锁等级'], false]);
    rows()[1].name = 'held';
    game.tap('held');
    game.step(0.5);
    expect([textOn('gradeLabel'), game.shows('selectRoot')]).toEqual(['Lv.2', false]);
    game.tap('okBtn');
    expect([game.shows('contentNode'), game.shows('nextBtnNode')]).toEqual([true, false]);
  });
});

describe('on the home scene', () => {
  const home = async (levels: number, record = {}) => {
    longLine();
    const game = await playAt({ record: { clearLv: cleared(levels), firstTimeToPlay: false, ...record } });
    director.loadScene('quimbel_start');
    game.step(0.1);
    return game;
  };

  test('the player says one thing after another, and goes on there on the next visit', async () => {
    shared.growthLineCommon.growthLineWitticismsIndex = 0;
    const game = await home(0);
    const said = () => find('witticismsLabel').text.replaceAll('\n', '');
    expect([textOn('titleLvLabel'), textOn('titlesLabel'), find('witticismsBg').scale]).toEqual([
      'Lv.1',
      '智慧学童',
      0,
    ]);
    expect(find('witticismsBg').y).toBe(225);
    game.step(6.3);
    expect([said(), find('witticismsBg').scale, game.shows('LvTipWordLabel')]).toEqual([titles[0].quips[1], 1, true]);
    game.step(4);
    expect(find('witticismsBg').scale).toBe(0);
    game.step(4.1);
    expect(said()).toBe(titles[0].quips[2]);
    director.loadScene('quimbel_start');
    game.step(6.4);
    expect(said()).toBe(titles[0].quips[3]);
  });

  test('with the last title nothing is left to foretell, and a shorter list starts anew', async () => {
    shared.growthLineCommon.growthLineWitticismsIndex = 4;
    const game = await home(373);
    expect(game.shows('LvTipWordLabel')).toBe(false);
    game.step(6.4);
    expect(find('witticismsLabel').text.replaceAll('\n', '')).toBe(titles[14].quips[1]);
  });

  test('who flies wanders about at its own pace, and never leaves the scene', async () => {
    const seats = [
      { seatId: 1, studentId: 201 },
      { seatId: 2, studentId: 0 },
    ];
    const game = await home(1, { growthLineStudentFlySeatList: seats });
    const flyer = find('m_imgNeZhaFly');
    const places = Array.from({ length: 120 }, () => {
      game.step(0.5);
      return { at: flyer.position, ...flyer.worldBox() };
    });
    const ways = places.slice(1).map(({ at }, i) => at.distance(places[i].at));
    expect(Math.max(...ways)).toBeLessThan(50.1);
    expect(Math.min(...ways.slice(10))).toBeGreaterThan(0);
    const { left, right } = director.scene!.worldBox();
    expect(places.every(box => box.left >= left - 1 && box.right <= right + 1)).toBe(true);
  });
});
