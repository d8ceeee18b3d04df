/** The client of the maker's statistics: nothing is lost before the player is known, and nothing is told twice. */
import { beforeEach, expect, test, vi } from 'vitest';
import { device, director, loop } from '../engine/index.ts';
import { settings } from '../script/config/settings.ts';
import { TavrinSDK } from '../script/statistics/TavrinSDK.ts';
import { kwibo_vut_md5 } from '../script/util/kwibo_vut_md5.ts';

let sent: { url: string; params: Record<string, string> }[] = [];
let answer: unknown;

function client(): TavrinSDK {
  settings.makerStatistics = { test: 'https://test', release: 'https://release' };
  return new TavrinSDK(3, 'game', true);
}
const events = () => sent.map(({ params }) => params.event);
const wait = (seconds: number) => {
  for (let t = 0; t < seconds; t += 0.25) loop.step(0.25);
};

beforeEach(() => {
  for (const say of ['log', 'error', 'warn'] as const) vi.spyOn(console, say).mockImplementation(() => {});
  loop.reset();
  sent = [];
  device.request = ({ url, params }, heard) => {
    sent.push({ url, params: params as Record<string, string> });
    heard(answer);
  };
});

test('reports wait for the player, a hundred at most, and then go out one by one under the right name', () => {
  const sdk = client();
  sdk.init('source');
  sdk.init('other');
  for (let i = 0; i < 100; i++) sdk.statevent(`event${i}`);
  sdk.setLogin({ open_id: '' });
  wait(3);
  expect(sent).toEqual([]);
  expect(console.warn).toHaveBeenCalledWith(expect.stringContaining('最大容量[100]'));
  sdk.setLogin({ open_id: 'open-1' });
  wait(1.1);
  expect(events()).toEqual(['start_up', 'event0']);
  wait(60);
  expect([sent.length, events().at(-1)]).toEqual([100, 'event98']);
  expect(sent[0]).toEqual({
    url: 'https://test/statistics/user_behavior_log',
    params: {
      event: 'start_up',
      param: '{"source":"source","path":"","share_enter":{}}',
      app_name: 'game',
      open_id: 'open-1',
      platform_name: 'qq',
    },
  });
  expect(vi.mocked(console.log).mock.calls.flat().join()).not.toContain('open-1');
});

test("the player's data goes out when it has changed, later changes every half minute", () => {
  const sdk = client();
  sdk.setLogin({ open_id: 'open-1' });
  for (const level of [1, 1, 2, 3]) sdk.updatePlayerInfo({ level });
  expect(sent).toHaveLength(1);
  wait(61);
  expect(sent.map(({ params }) => JSON.parse(params.param).level)).toEqual([1, 3]);
});

test('other games and cards are asked for once, and chosen by flag and place', () => {
  const sdk = client();
  const heard = vi.fn();
  answer = { code: '0', data: { list: [{ id: 1, flag: 'sdk_suspend_ads' }, { id: 2 }] } };
  for (let i = 0; i < 2; i++) sdk.getSuspendAds(heard);
  expect([sent.length, heard.mock.calls[1]]).toEqual([1, [[{ id: 1, flag: 'sdk_suspend_ads' }]]]);
  answer = { code: 0, data: { list: [{ position: '3' }, { position: 4 }, { position: 3 }] } };
  sdk.setLogin({ open_id: 'open-1' });
  sdk.shoreInfo(3, heard);
  expect(heard.mock.lastCall).toEqual([[{ position: '3' }, { position: 3 }]]);
  sdk.statAdShow({ id: '7', flag: 'x' });
  sdk.statAdShow({ id: '7' });
  expect([events().at(-1), JSON.parse(sent.at(-1)!.params.param).ad_id, sent.length]).toEqual(['ad', 7, 3]);
  expect(() => new TavrinSDK(8, 'game', true)).toThrow('未支持渠道');
});

test.each<[number, object, string]>([
  [1, { wx: { canIUse: true }, getCurrentPages: () => [{ route: 'pages/a' }, { route: 'pages/b' }] }, 'pages/b'],
  [1, { wx: { canIUse: true, getSystemInfoSync: () => ({ benchmarkLevel: 20 }) } }, 'quimbel_game'],
  [2, {}, 'quimbel_game'],
  [3, {}, ''],
])('channel %i tells the page that it has', (channel, host, page) => {
  for (const [name, value] of Object.entries(host)) vi.stubGlobal(name, value);
  director.sceneName = 'quimbel_game';
  settings.makerStatistics = { test: 'https://test', release: 'https://release' };
  const sdk = new TavrinSDK(channel, 'game', false);
  sdk.setLogin({ open_id: 'open-1' });
  sdk.pageShow();
  expect([sent[0].url.split('/')[2], JSON.parse(sent[0].params.param)]).toEqual(['release', { page }]);
  vi.unstubAllGlobals();
});

test.each([
  ['', true, '缺少参数app_name'],
  ['game', undefined, '缺少参数isDebug'],
  ['game', 'yes', '参数isDebug类型错误'],
])('a client for "%s" with the flag %s says what is wrong, and sends nothing', (name, flag, wrong) => {
  const sdk = new TavrinSDK(3, name, flag as boolean);
  sdk.setLogin({ open_id: 'open-1' });
  sdk.statevent('event');
  expect(console.log).toHaveBeenCalledWith('tavrin sdk', `统计SDK初始化失败，${wrong}`);
  expect(sent).toEqual([]);
});

test.each([
  ['', 'd41d8cd98f00b204e9800998ecf8427e'],
  ['message digest', 'f96b697d7cb7938d525a2f31aaf161d0'],
  [
    '12345678901234567890123456789012345678901234567890123456789012345678901234567890',
    '57edf4a22be3c955ac49da2e2107b67a',
  ],
])('the digest of "%s"', (text, digest) => {
  expect(kwibo_vut_md5(text)).toBe(digest);
});
