/** Easter eggs as a player meets them: found, hatched for videos, hung on the wall, and looked for. */
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { director, type Node, touches } from '../engine/index.ts';
import { fw } from '../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { eggs } from '../script/common/growthEggs.ts';
import { kwibo_vut_Common as shared } from '../script/kwibo_vut_Common.ts';
import { kwibo_vut_figure } from '../script/ui/base/kwibo_vut_figure.ts';
import { easterEggItem } from '../script/ui/item/easterEggItem.ts';
import { kwibo_vut_growthLineStudentItem } from '../script/ui/item/kwibo_vut_growthLineStudentItem.ts';
import { kwibo_vut_growthLineStudentList } from '../script/ui/panel/kwibo_vut_growthLineStudentList.ts';
import { find, type Game, startGame, strict } from './support/game.ts';
import { stored } from './support/record.ts';

/** Seconds until the egg has bounced, wobbled, lit up and burst. */
const BURST = 3;

beforeEach(() => {
  strict();
});
afterEach(() => void vi.restoreAllMocks());

async function home(found: Record<string, number[]> = {}): Promise<Game> {
  const easterEggGetArr = Object.fromEntries(
    Object.entries(found).map(([id, [unlock, count]]) => [id, { unlock, count }]),
  );
  const record = { firstTimeToPlay: false, easterEggGetArr };
  return startGame({ storage: stored(record), until: 'quimbel_start' });
}

/** From now on videos are watched to their end, or not. */
const watches = (earned: 0 | 1) =>
  vi.spyOn(shared, 'QQPlayLookVideo').mockImplementation((_type, done) => done?.(earned));
const touch = (game: Game, node: Node) => {
  touches.end(touches.start(node.worldBox().center));
  game.step(0.7);
};
const toast = () => find('tipsUI')?.children[0].text.replaceAll('\n', '');
const waiting = () => shared.growthLineCommon.growthLineStudentWaitingForGetArr.map(s => s.studentId);

describe('an egg is found', () => {
  test('it bursts, shows its guest, and lets the player go on once', async () => {
    const game = await home();
    const goOn = vi.fn();
    shared.getEasterEggById('3', goOn);
    game.step(BURST - 0.3);
    expect([game.shows('m_eggAnimationNode'), game.shows('m_btnClose')]).toEqual([true, false]);
    game.step(0.8);
    expect([game.shows('m_eggAnimationNode'), find('m_lbName')?.text]).toEqual([false, '唐伯虎']);
    watches(1);
    game.tap('m_btnVideo');
    game.tap('m_btnClose');
    game.step(0.5);
    expect([goOn.mock.calls.length, game.shows('m_getNode'), waiting()]).toEqual([1, false, [101]]);
  });

  test('a video brings the guest; without one the egg waits, and can be found again', async () => {
    const game = await home();
    const video = watches(0);
    const open = () => {
      shared.getEasterEggById('3');
      game.step(BURST + 0.5);
    };
    open();
    game.tap('m_btnVideo');
    game.step(0.6);
    expect([toast(), game.shows('m_getNode'), waiting()]).toEqual(['播放中途退出', true, []]);
    game.tap('m_btnClose');
    open();
    video.mockImplementation((_type, done) => done?.(1));
    game.tap('m_btnVideo');
    game.step(0.5);
    expect([toast(), waiting()]).toEqual(['恭喜你获得唐伯虎，请在彩蛋页面点击查看', [101]]);
    open();
    expect(game.shows('m_getNode')).toBe(false);
  });

  test('a film brings the guest of the egg for which it was asked, also when another egg is found before it ends', async () => {
    const game = await home();
    const video = vi.spyOn(shared, 'QQPlayLookVideo').mockImplementation(() => {});
    shared.getEasterEggById('3');
    game.step(BURST + 0.5);
    game.tap('m_btnVideo');
    game.tap('m_btnClose');
    shared.getEasterEggById('1');
    game.step(BURST + 0.5);
    video.mock.lastCall![1]!(1);
    game.step(0.5);
    expect([waiting(), game.shows('m_getNode')]).toEqual([[101], true]);
  });

  test('the first press on the egg button finds one, and the wall follows it', async () => {
    const game = await home();
    game.tap('easterEggUIBtn');
    game.step(BURST + 0.5);
    expect([find('m_lbName')?.text, game.shows('m_scrollView')]).toEqual(['关羽', false]);
    game.tap('m_btnClose');
    game.step(0.5);
    expect(game.shows('m_scrollView')).toBe(true);
  });
});

describe('the wall', () => {
  const places = () => director.world.getAll(easterEggItem).filter(item => item.node.isActiveInTree);
  const shown = () =>
    places().map(({ node }) => {
      const picture = node.getAll(kwibo_vut_figure).find(f => f.figure)!.figure;
      const text = [...node.all()].filter(n => n.isActiveInTree && n.text).map(n => n.text);
      return [picture, ...text].join(' ');
    });

  async function wall(found: Record<string, number[]>, records = false): Promise<Game> {
    vi.spyOn(fw, 'hasScreenRecording', 'get').mockReturnValue(records);
    const game = await home({ 5: [0, 0], ...found });
    game.tap('easterEggUIBtn');
    game.step(0.5);
    return game;
  }

  const tapPlace = (game: Game, index: number) => touch(game, places()[index].node);

  test('shows guests, eggs to hatch, and those that hide, in this order', async () => {
    await wall({ 2: [1, 1], 6: [0, 0], 8: [0, 2] }, true);
    const hidden = [1, 2, 3, 4].map(n => `egg${n} 彩蛋解锁`);
    const hatching = ['student103 关羽 彩蛋解锁 解锁', 'egg2 解锁', 'student201 哪吒 彩蛋解锁 分享录屏 2/3'];
    expect(shown()).toEqual(['student8 大乔 彩蛋解锁 已获得', ...hatching, ...hidden]);
  });

  test('an egg hatches for a video; its guest is shown and waits, and comes first the next time', async () => {
    const game = await wall({});
    watches(1);
    tapPlace(game, 0);
    expect([find('m_lbName2')?.text, waiting()]).toEqual(['忠勇无敌', [103]]);
    game.tap('m_btnOK');
    tapPlace(game, 0);
    expect(game.shows('m_btnOK')).toBe(true);
  });

  test('an egg that wants recordings says so', async () => {
    const game = await wall({ 8: [0, 0] }, true);
    tapPlace(
      game,
      shown().findIndex(s => s.includes('分享录屏')),
    );
    expect(toast()).toBe('分享游戏录屏3次可解锁');
  });

  test('where an egg hides is told for a video, each time anew', async () => {
    const game = await wall({ 1: [1, 1], 2: [1, 1] });
    const hint = shown().findIndex(s => /^egg.*彩蛋解锁/.test(s));
    const video = watches(1);
    for (const times of [1, 2]) {
      tapPlace(game, hint);
      expect(game.shows('m_lbOperation')).toBe(false);
      touch(game, find('m_getHintNode')!.need('m_btnVideo'));
      game.step(0.5);
      const told = find('m_lbOperation')!.text.replaceAll('\n', '');
      expect([told, video.mock.calls.length]).toEqual([eggs[3].operation, times]);
      game.tap('okBtn');
      game.step(0.5);
    }
    // The list is made later than the hint, and yet lies beneath it.
    game.tap('m_btnClose');
    game.tap('seat3');
    game.step(0.5);
    const list = director.world.getAll(kwibo_vut_growthLineStudentList)[0];
    list.initData({ seatId: 1, studentId: eggs[3].studentId });
    const cells = list.node.getAll(kwibo_vut_growthLineStudentItem);
    const { node } = cells.find(cell => cell.m_studentId === eggs[3].studentId)!;
    touch(game, node);
    touch(game, find('easterEggHintNode')!.find('m_btnVideo')!);
    expect(game.shows('m_lbOperation')).toBe(true);
  });

  test('a film that outlasts the panel brings it back with the hint, and pays for no other', async () => {
    const game = await wall({ 1: [1, 1], 2: [1, 1] });
    const hint = shown().findIndex(s => /^egg.*彩蛋解锁/.test(s));
    const video = vi.spyOn(shared, 'QQPlayLookVideo').mockImplementation(() => {});
    tapPlace(game, hint);
    touch(game, find('m_getHintNode')!.need('m_btnVideo'));
    touch(game, find('easterEggHintNode')!.need('m_btnClose'));
    video.mock.lastCall![1]!(1);
    game.step(0.5);
    expect(game.shows('m_lbOperation')).toBe(true);
    touch(game, find('easterEggHintNode')!.need('m_btnClose'));
    tapPlace(game, hint);
    expect(game.shows('m_lbOperation')).toBe(false);
  });
});
