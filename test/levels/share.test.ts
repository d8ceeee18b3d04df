/** Level 61: its key is really given, and only shares that count are ticked. */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { bus, type Component, memoryStore, type Node, resetDevice } from '../../engine/index.ts';
import { fw, Platform } from '../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { SdkMgr } from '../../packages/fw-rek/FrameWork/fw_rek_framework/sdk/fw_rek_SdkMgr.ts';
import { kwibo_vut_Common } from '../../script/kwibo_vut_Common.ts';
import HostShareCtrler from '../../script/sdk/base/HostShareCtrler.ts';
import { initLocalStorageData } from '../../script/startup/wib_rek_StartUp_DataIniter.ts';
import { openLevel } from '../support/level.ts';

type Sharing = Component & { rightFlagNode: Node[]; tipNode: Node };

beforeEach(() => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  resetDevice();
  fw.lsd = initLocalStorageData();
});
afterEach(() => {
  fw.pf = undefined;
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

const ticks = (level: Sharing) => level.rightFlagNode.map(tick => Number(tick.active)).join('');
const says = (level: Sharing) => level.tipNode.active && level.tipNode.child('text')!.text;

test('the first visit ever gives a key that can be used', async () => {
  const store = memoryStore();
  const { keyCount } = fw.lsd;
  const before = keyCount.value;
  const first = await openLevel<Sharing>(61, { store });
  expect(says(first.level)).toBe('已送你一把钥匙，要好好利用哦！');
  expect(keyCount.value).toBe(before + 1);
  expect(store.read('kwibo_vut_givenKey')).toBe('1');
  expect(store.read('kwibo_vut_keyCount')).toBe(String(kwibo_vut_Common.keyCount));
  const second = await openLevel<Sharing>(61, { store });
  expect(says(second.level)).toBe('不会过关，可以看提示哦！');
  expect(keyCount.value).toBe(before + 1);
});

test('all six must hear of the game, each once', async () => {
  const { level, step, ...player } = await openLevel<Sharing>(61);
  player.do('tap btn1 3', 'tap btn2', 'tap btn3', 'tap btn4', 'tap btn5');
  step(1);
  expect(ticks(level)).toBe('111110');
  expect(player.times('game_success1')).toEqual([]);
  player.do('tap btn6');
  step(4);
  expect(player.times('game_success1')).toHaveLength(1);
  expect(player.times('game_success2')).toHaveLength(1);
});

test('a native shell tells by itself that a share is done', async () => {
  const { level, ...player } = await openLevel<Sharing>(61, { share: () => {} });
  bus.emit('share1');
  expect(ticks(level)).toBe('000000');
  player.do('tap btn4');
  bus.emit('share0');
  expect(ticks(level)).toBe('000000');
  bus.emit('share1');
  expect(ticks(level)).toBe('000100');
});

test('in WeChat only a message that was sent counts', async () => {
  const shareAppMessage = vi.fn();
  let back = () => {};
  vi.stubGlobal('wx', { shareAppMessage, onShow: (came: () => void) => (back = came) });
  const report = vi.spyOn(kwibo_vut_Common, 'sendStatistics').mockImplementation(() => {});
  const card = { position: 3, id: 7, title: 'card', imageUrl: 'card.png' };
  vi.spyOn(kwibo_vut_Common, 'getShareInfo').mockReturnValueOnce(null).mockReturnValue(card);
  const { level, step, ...player } = await openLevel<Sharing>(61);
  fw.pf = Platform.WECHAT_GAME;
  fw.sdk = new SdkMgr({ shareCtrler: new HostShareCtrler() });

  player.do('tap btn2');
  step(0.5);
  const [plain] = shareAppMessage.mock.lastCall!;
  expect(plain).toMatchObject({ title: '一路走来，感谢一直有你陪伴。', query: undefined });
  expect(plain.imageUrl).toMatch(/kwibo_vut_share/);
  plain.fail();
  expect(ticks(level)).toBe('000000');

  player.do('tap btn2');
  const [told] = shareAppMessage.mock.lastCall!;
  expect(told).toMatchObject({ imageUrl: 'card.png', query: 'share_position=3&share_id=7&share_title=card' });
  told.success();
  expect(ticks(level)).toBe('010000');
  expect(report.mock.calls).toEqual([[5, { position: 3, id: 7, title: 'card' }]]);

  // Newer ones do not tell.
  player.do('tap btn3');
  back();
  step(1.1);
  expect(ticks(level)).toBe('011000');
});
