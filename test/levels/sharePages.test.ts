/** Pages that ask to share the game, or to save a picture of it: only what really happened is thanked. */
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { bus, type Component, type Node } from '../../engine/index.ts';
import { fw, Platform } from '../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { SdkMgr } from '../../packages/fw-rek/FrameWork/fw_rek_framework/sdk/fw_rek_SdkMgr.ts';
import { kwibo_vut_Common } from '../../script/kwibo_vut_Common.ts';
import HostShareCtrler from '../../script/sdk/base/HostShareCtrler.ts';
import { openLevel } from '../support/level.ts';

/** A page of an earlier test would still hear what is meant for this one. */
let page: Node | undefined;

const open = async (design: number) => {
  const opened = await openLevel(design);
  page = opened.level.node;
  return opened;
};

const shown = (level: Component) => ['btn1', 'btn2', 'btn3'].filter(name => level.node.find(name)!.active);

beforeEach(() => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
});
afterEach(() => {
  page?.destroy();
  fw.pf = undefined;
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

describe.each([206, 208])('page %i', design => {
  test('a share that did not happen changes nothing; one that did is thanked at once and for good', async () => {
    const share = vi.spyOn(kwibo_vut_Common, 'toQQPlayShare').mockImplementation(done => done(0));
    const { level, step, times, ...player } = await open(design);
    player.do('tap btn1');
    bus.emit('share0');
    expect(shown(level)).toEqual(['btn1']);
    share.mockImplementation(done => done(1));
    player.do('tap btn1');
    expect(shown(level)).toEqual(['btn1', 'btn3']);
    step(7);
    expect(shown(level)).toEqual(['btn1', 'btn3']);
    player.do('tap btn3', 'tap btn3', 'tap btn1');
    step(4);
    expect(share).toHaveBeenCalledTimes(2);
    expect(times('game_success2')).toHaveLength(1);
  });

  test('one can go on after 6 s, and a late answer does not change the page that is being left', async () => {
    const { level, step, times, ...player } = await open(design);
    step(5.9);
    expect(shown(level)).toEqual(['btn1']);
    step(0.2);
    player.do('tap btn2');
    bus.emit('share1');
    expect(shown(level)).toEqual(['btn1', 'btn2']);
    expect(times('game_success1')).toHaveLength(1);
  });
});

test('in WeChat the card says what the backend wants it to, and only a share that went out counts', async () => {
  const shareAppMessage = vi.fn();
  let back = () => {};
  vi.stubGlobal('wx', { shareAppMessage, onShow: (came: () => void) => (back = came) });
  const report = vi.spyOn(kwibo_vut_Common, 'sendStatistics').mockImplementation(() => {});
  const { level, step, ...player } = await open(206);
  fw.pf = Platform.WECHAT_GAME;
  fw.sdk = new SdkMgr({ shareCtrler: new HostShareCtrler() });
  const getCard = vi.spyOn(kwibo_vut_Common, 'getShareInfo').mockReturnValue(null);
  player.do('tap btn1');
  expect(shareAppMessage.mock.lastCall![0]).toMatchObject({ title: '把快乐传递下去？', query: undefined });
  getCard.mockReturnValue({ position: 3, id: 7, title: 'card', imageUrl: 'card.png' });
  player.do('tap btn1');
  expect(shareAppMessage.mock.lastCall![0]).toMatchObject({
    title: 'card',
    query: 'share_position=3&share_id=7&share_title=card',
  });

  // Whoever only looked at the sheet comes back as well.
  back();
  step(1.1);
  expect([shown(level), report.mock.calls.length]).toEqual([['btn1'], 0]);
  player.do('tap btn1');
  shareAppMessage.mock.lastCall![0].success();
  expect([shown(level), report.mock.lastCall]).toEqual([
    ['btn1', 'btn3'],
    [5, { position: 3, id: 7, title: 'card' }],
  ]);
});

test.each([
  { saved: 2, before: ['btn1'] },
  { saved: 9, before: ['btn1', 'btn3'] },
])('a picture saved after $saved s is confirmed for 3 s, then one can go on', async ({ saved, before }) => {
  const wx = {
    getSetting: ({ success }: any) => success({ authSetting: { 'scope.writePhotosAlbum': true } }),
    downloadFile: ({ success }: any) => success({ tempFilePath: 'picture' }),
    saveImageToPhotosAlbum: vi.fn(({ success }: any) => success()),
  };
  vi.stubGlobal('wx', wx);
  const { level, step, ...player } = await open(209);
  player.do('tap btn1');
  expect(wx.saveImageToPhotosAlbum).not.toHaveBeenCalled();
  fw.pf = Platform.WECHAT_GAME;
  step(saved);
  expect(shown(level)).toEqual(before);
  player.do('tap btn1');
  expect(shown(level)).toContain('btn2');
  step(2.7);
  player.do('tap btn3');
  expect(player.times('game_success1')).toEqual([]);
  step(0.3);
  expect(shown(level)).toEqual(['btn1', 'btn3']);
  expect(level.node.find('btn3')!.child('text')!.text).toBe('非常感谢\n下一关');
  player.do('tap btn3');
  expect(player.times('game_success1')).toHaveLength(1);
});
