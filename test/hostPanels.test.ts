/** Panels that only some hosts and players have: opened, used and closed again and again, and nobody is paid twice. */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { bus, device, director, EditBox, loop, type Node, type Request } from '../engine/index.ts';
import { fw } from '../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { regularStudents, videoStudents } from '../script/common/growthStudents.ts';
import { settings } from '../script/config/settings.ts';
import { cst } from '../script/config/wib_rek_const.ts';
import { kwibo_vut_Common as shared } from '../script/kwibo_vut_Common.ts';
import { openPanel } from '../script/ui/base/openPanel.ts';
import { find, type Game, startGame, strict } from './support/game.ts';
import { playAt } from './support/gameScene.ts';
import { cleared, stored } from './support/record.ts';

const plain = { ...settings };

beforeEach(() => {
  strict();
});

afterEach(() => {
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
  Object.assign(settings, plain);
  videoStudents.length = 0;
});

/** A friend's day on Douyin Lite, as the backend tells it; `grants` are the flags for which it paid gold. */
const friends = { today: [{ pic_url: 'https://a.test/1' }], helped_today: 3, invited: 3, claimed: 0 };
const grants: string[] = [];
const backend = ({ url, params }: Request, answer: (json?: unknown) => void) => {
  if (url.endsWith('douyin_friends')) answer({ data: friends });
  else if (url.endsWith('douyin_gold')) {
    grants.push(String(params?.flag));
    answer({ data: { granted: true } });
  } else answer();
};

async function home(host: string, record: Record<string, unknown> = {}): Promise<Game> {
  grants.length = 0;
  settings.api = 'https://backend.test/';
  if (host.startsWith('APPLINK')) settings.platform = host;
  else if (host) vi.stubGlobal('tt', { getSystemInfoSync: () => ({ appName: host }), shareAppMessage: vi.fn() });
  const storage = stored({ firstTimeToPlay: false, clearLv: cleared(24), ...record });
  const game = await startGame({ storage, until: 'quimbel_start', machine: { request: backend } });
  Object.assign(shared.lauchConfig, { feedbackBtn: 1 });
  director.loadScene('quimbel_start');
  game.step(0.2);
  return game;
}

/** All that is there, runs, waits or listens, and what still moves though it is gone. */
function standing(): Record<string, number> {
  const { components, acting, hostTimers } = loop as unknown as Record<string, Set<unknown> & unknown[]>;
  const { listeners } = bus as unknown as { listeners: Map<string, unknown[]> };
  return {
    nodes: [...director.world.all()].length,
    components: components.size,
    ghosts: [...(acting as Set<Node>)].filter(node => node.isGone).length,
    timers: hostTimers.length,
    listeners: [...listeners.values()].flat().length,
  };
}

test.each<[panel: string, host: string, button: string, uses: string, close: string, keys: number]>([
  ['cash', '', 'cashBtn', '$commitBtn $infoBtn $infoCloseBtn $complaintBtn $complaitCloseBtn', '$backBtn', 0],
  [
    'older cash',
    '',
    'kwibo_vut/prefab/ui/cashUI',
    'getMoneyBtn cashBtnGroup1 getMoneyBtn recordBtn infoBtn okBtn complainBtn m_btnClose',
    'backBtn',
    0,
  ],
  ['red-bag list', '', 'rewardBtn', '', 'm_btnClose', 0],
  ['feedback', '', 'complaintBtn', 'commitBtn', 'm_btnClose', 0],
  ['coins', 'APPLINK_QTT', 'qttCoinBtn', '$withdrawBtn $completedBtn', '$closeBtn', 0],
  ['account', 'Douyin', 'trillBtn', 'm_btnCopy', 'm_btnClose', 0],
  ['help tasks', 'douyin_lite', 'douyinLiteHelpfulBtn', '$rewardBtn $completeBtn $uncompleteBtn', '$closeBtn', 2],
  ['invite tasks', 'douyin_lite', 'douyinLiteInviteGiftBtn', '$rewardBtn $inviteBtn $completeBtn', '$closeBtn', 3],
  ['level gift', 'douyin_lite', 'douyinLiteLevelGiftBtn', '$inviteBtn $coverBtn', '$closeBtn', 0],
])('%s: ten times over, nothing is left behind or paid twice', async (_panel, host, button, uses, close, keys) => {
  const game = await home(host, { isRedbagPlayer: !host, cashMoney: 5, getQttCoinLevel: { 10: true } });
  const before = fw.lsd.keyCount.value;
  let first: Record<string, number> | undefined;
  for (let round = 0; round < 10; round++) {
    // No button leads to a panel that is given by its path.
    if (button.includes('/')) openPanel(button, director.scene);
    else game.tap(button);
    game.step(0.5);
    for (const use of uses.split(' ').filter(Boolean)) {
      // The last reward leaves no button to claim.
      if (use !== '$rewardBtn' || game.shows(use)) game.tap(use);
      game.step(0.5);
    }
    game.tap(close);
    expect(game.shows(close)).toBe(false);
    // A toast fades by then.
    game.step(2.5);
    first ??= standing();
  }
  expect(standing()).toEqual(first);
  expect([fw.lsd.keyCount.value - before, fw.lsd.cashMoney.value, fw.lsd.getQttCoin.value]).toEqual([keys, 5, 0]);
  expect([grants.length, new Set(grants).size]).toEqual([keys, keys]);
});

test('whichever invitation is tapped, each is paid once, and a refused one can be claimed again', async () => {
  const game = await home('douyin_lite');
  const { douyinLiteGold } = fw.cls;
  const shown = (name: string) => [...director.world.all()].filter(n => n.name === name && n.isActiveInTree);
  game.tap('douyinLiteInviteGiftBtn');
  game.step(0.5);
  const waiting: ((json?: unknown) => void)[] = [];
  device.request = ({ params }, answer) => {
    grants.push(String(params?.flag));
    waiting.push(answer);
  };
  const claim = (which: number, answer?: object) => {
    const at = shown('$rewardBtn').at(which)!;
    // The answer takes its time, and the player taps again.
    for (let i = 0; i < 3; i++) at.components.find(c => 'click' in c && (c as unknown as { click(): void }).click());
    waiting.shift()!(answer);
  };
  claim(-1);
  expect([douyinLiteGold.friendHelpRewardTotal, shown('$rewardBtn').length]).toEqual([0, 3]);
  for (const left of [2, 1, 0]) {
    claim(-1, { data: { granted: true } });
    expect([shown('$rewardBtn').length, shown('$completeBtn').length]).toEqual([left, 3 - left]);
  }
  expect([grants, waiting.length]).toEqual([['invite1', 'invite1', 'invite2', 'invite3'], 0]);
});

test('a list of friends that overtakes the answer to a claim takes no invitation away', async () => {
  const game = await home('douyin_lite');
  const { douyinLiteGold } = fw.cls;
  game.tap('douyinLiteInviteGiftBtn');
  game.step(0.5);
  const waiting: ((json?: unknown) => void)[] = [];
  device.request = (_asked, answer) => void waiting.push(answer);
  game.tap('$rewardBtn');
  douyinLiteGold.refreshAllShareConfig();
  const [claim, list] = waiting;
  list({ data: { ...friends, claimed: 1 } });
  claim({ data: { granted: true } });
  expect(douyinLiteGold.friendHelpRewardTotal).toBe(1);
});

test.each<[taps: string, gold: number | undefined, paid: number]>([
  ['m_btnOk m_btnOk m_btnClose', 100, 100],
  ['m_btnClose m_btnVideo m_btnOk', 100, 100],
  ['m_btnVideo m_btnOk m_btnVideo', 100, 200],
  ['m_btnClose', undefined, 0],
  ['m_btnOk m_btnClose', undefined, 0],
])('the coin popup after "%s" of %s coins has paid %i, and is gone', async (taps, gold, paid) => {
  const game = await home('APPLINK_QTT');
  vi.spyOn(shared, 'QQPlayLookVideo').mockImplementation((_type, done) => done?.(1));
  let first: Record<string, number> | undefined;
  for (let round = 1; round <= 10; round++) {
    openPanel(cst.ResPath.QTT_COIN_GET, director.scene, popup => {
      const driver = popup.components.find(c => 'showOffLineIncome' in c) as unknown as {
        showOffLineIncome(gold: number): void;
      };
      if (gold) driver.showOffLineIncome(gold);
    });
    game.step(0.6);
    for (const name of taps.split(' ')) if (game.shows(name)) game.tap(name);
    game.step(3);
    expect([fw.cls.qttCoin.coin_balance, game.shows('m_btnClose')]).toEqual([paid * round, false]);
    first ??= standing();
  }
  expect(standing()).toEqual(first);
});

test('a coin bubble goes with its video, and once the day has paid all it says so', async () => {
  const game = await home('APPLINK_QTT');
  fw.lsd.getQttCoinOneDay.value = 180;
  const video = vi.spyOn(shared, 'QQPlayLookVideo').mockImplementation((_type, done) => done?.(1));
  const toast = vi.spyOn(shared.sceneMgr, 'showTipsUI');
  const bubbles = () => find('qttCoinRoot').children.filter(bubble => bubble.active);
  const left = [0, 0, 0].map(() => {
    game.tap(bubbles()[0].name);
    return bubbles().length;
  });
  expect([left, video.mock.calls.length, fw.cls.qttCoin.coin_balance]).toEqual([[2, 1, 1], 2, 60]);
  expect(toast).toHaveBeenCalledWith('今日金币已领完');
});

test('coins fly to the balance, the last one lands after 1.25 seconds, and a second burst calls the first back', async () => {
  const game = await home('APPLINK_QTT');
  let fly!: Node;
  openPanel(cst.ResPath.GOLD_FLY, director.scene, made => {
    fly = made;
  });
  game.step(0.05);
  const area = fly.find('m_goldNode')!;
  const driver = fly.components[0] as unknown as { setTargetPos(node: Node): void };
  driver.setTargetPos(find('qttCoinTitle'));
  game.step(0.6);
  const flying = area.children.length;
  fly.active = false;
  fly.active = true;
  expect([flying > 0 && flying < 40, area.children.length]).toEqual([true, 40]);
  const last = area.children[39];
  game.step(1.2);
  expect([area.children.length < 5, area.children.includes(last)]).toEqual([true, true]);
  game.step(0.1);
  expect([area.children.length, last.position.distance(area.placeOf(find('qttCoinTitle'))) < 1]).toEqual([0, true]);
});

test('feedback is sent before the player is thanked, and only once', async () => {
  const game = await home('');
  const steps: unknown[] = [];
  vi.spyOn(shared, 'sendStatistics').mockImplementation((_kind, { text }) => void steps.push(text));
  vi.spyOn(shared.sceneMgr, 'showTipsUI').mockImplementation(text => void steps.push(text.slice(0, 4)));
  game.tap('complaintBtn');
  game.step(0.6);
  game.tap('commitBtn');
  find('m_complaintEditBox').get(EditBox)!.typed('好');
  game.tap('commitBtn');
  expect([steps, game.shows('commitBtn')]).toEqual([['抱歉，需', '好', '提交成功'], false]);
});

test('every red bag that is due is paid by one look at it', async () => {
  const game = await home('', { isRedbagPlayer: true });
  for (const money of [5, 10]) {
    game.tap('red-envelope');
    game.step(0.5);
    expect([find('$money1_lbl').text, find('$money2_lbl').text]).toEqual(['5元', `余额：${money}元`]);
    game.tap('$backBtn');
  }
  expect(game.shows('red-envelope')).toBe(false);
  game.tap('cashBtn');
  game.step(0.5);
  expect([find('$money1_lbl').text, game.shows('$money2_lbl')]).toEqual(['10元', false]);
});

test('a solved level shows the red bag that it earns, and the next level waits behind it', async () => {
  const game = await playAt({
    level: 10,
    record: { isRedbagPlayer: true, clearLv: cleared(9) },
    config: { winbox: 0 },
  });
  game.scene.showSuccessUI();
  game.step(1);
  expect([find('$title_lbl').text, fw.lsd.cashMoney.value]).toEqual(['获得现金', 5]);
  game.tap('$backBtn');
  expect([game.shows('$title_lbl'), game.shows('nextBtnNode')]).toEqual([false, true]);
});

test.each([
  [[], false],
  [[{ slot: 'icon', adWxAppId: 'wx7' }], true],
])('in WeChat the games that the backend names (%j) are offered, before and after a panel: %s', async (adsList, is) => {
  settings.platform = 'WECHAT_GAME';
  vi.stubGlobal('wx', { getSystemInfoSync: () => ({}), navigateToMiniProgram: vi.fn() });
  const game = await playAt({ before: () => Object.assign(shared, { adsList }) });
  game.solve();
  const offered = [game.shows('moreGameBtnNode')];
  game.tap('taskBtn');
  game.step(0.5);
  offered.push(game.shows('moreGameBtnNode'));
  game.tap('$closeBtn');
  game.step(0.1);
  offered.push(game.shows('moreGameBtnNode'));
  expect(offered).toEqual([is, false, is]);
});

test('two shares open a closed red bag no further than one', async () => {
  const game = await home('', { isRedbagPlayer: true, hasOpenRedbag: true });
  shared.lauchConfig.share = 1;
  const shares: ((error?: string) => void)[] = [];
  vi.spyOn(fw.cls.sov, 'share').mockImplementation(done => void shares.push(done));
  openPanel('kwibo_vut/prefab/ui/redbagBgUI', director.scene);
  game.step(0.5);
  game.tap('openBtn');
  game.tap('openBtn');
  shares[0]('分享失败');
  expect(game.shows('openBtn')).toBe(true);
  shares[0]();
  shares[1]();
  expect([fw.lsd.cashMoney.value, find('getMoneyLabel').text, fw.lsd.getRedbagLevel.value]).toEqual([
    5,
    '5元',
    { 24: 1 },
  ]);
  game.step(2.2);
  game.tap('getRedbagBtn');
  expect(game.shows('getRedbagBtn')).toBe(false);
});

test('a student on the card joins for a video, and the card does not come back', async () => {
  const student = regularStudents[0];
  videoStudents.push({ ...student, lv: 2 });
  const game = await playAt({ level: 2 });
  expect(game.shows('cardNode')).toBe(true);
  vi.spyOn(shared, 'QQPlayLookVideo').mockImplementation((_type, done) => done?.(1));
  game.tap('cardNode');
  game.step(0.5);
  expect([game.shows('cardNode'), shared.growthLineCommon.checkInStudentGetArrByStudentId(student.studentId)]).toEqual([
    false,
    true,
  ]);
  bus.emit('game_initLevel');
  game.step(0.2);
  expect(game.shows('cardNode')).toBe(false);
});
