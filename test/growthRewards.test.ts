/** The cash, coins and friends of particular hosts: what is paid, when, and never twice. */
import { beforeEach, expect, test, vi } from 'vitest';
import {
  Component,
  device,
  director,
  instantiate,
  loop,
  memoryStore,
  Node,
  registerComponents,
  resetDevice,
  resources,
} from '../engine/index.ts';
import { Entry } from '../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_BlackBoard.ts';
import { fw } from '../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { kwibo_vut_redbagCommon as schedule } from '../script/common/kwibo_vut_redbagCommon.ts';
import { douyinLiteGoldCtrler } from '../script/ctrler/wib/wib_jqz_douyinLiteGoldCtrler.ts';
import QttCoins from '../script/ctrler/wib/wib_jqz_qttCoinCtrler.ts';
import RedBags from '../script/ctrler/wib/wib_jqz_redBagCtrler.ts';
import { kwibo_vut_Common as shared } from '../script/kwibo_vut_Common.ts';
import { clearDailyLSD, initLocalStorageData } from '../script/startup/wib_rek_StartUp_DataIniter.ts';
import { cleared } from './support/record.ts';

const clearTo = (levels: number) => {
  fw.lsd.clearLv.value = cleared(levels);
};
const bubbles = (count: number) => instantiate({ nodes: Array.from({ length: count }, () => ({})) });
const shown = (root: Node) => root.children.filter(n => n.active).length;

beforeEach(() => {
  resetDevice();
  loop.reset();
  resources.reset();
  device.store = memoryStore();
  fw.lsd = initLocalStorageData();
  fw.bb.sys_openId = new Entry<string | undefined>('me');
});

test.each([
  [-3, 10, 5, 0],
  [10, 10, 5, 0],
  [11, 20, 5, 10],
  [400, 400, 5, 380],
  [401, 420, 10, 400],
  [420, 440, 20, 420],
  [1000, 1020, 310, 1000],
])('level %i leads to the red bag of level %i with %i yuan', (level, lv, money, lastLv) => {
  expect(schedule.getInfoByLevel(level)).toEqual({ lv, money, lastLv });
});

test('the countdown has two digits a place', () => {
  expect([172800, 21600, 59, 360061].map(schedule.getCashLeftTimeText)).toEqual([
    '48:00:00',
    '06:00:00',
    '00:00:59',
    '100:01:01',
  ]);
  expect([schedule.getInfoByLevel(Number.NaN), schedule.checkGetRedbag(400), schedule.checkGetRedbag(420)]).toEqual([
    undefined,
    true,
    false,
  ]);
});

test('each red bag is paid once, also when several have gathered', () => {
  const bags = new RedBags();
  const root = bubbles(3);
  expect([bags.updateRedbagData(), bags.checkLevelRedbag(), bags.getNextTargetInfo()]).toEqual([
    0,
    false,
    { level: 10, money: 5 },
  ]);
  clearTo(45);
  bags.setCoinUi(root);
  expect([shown(root), bags.getNextTargetInfo()]).toEqual([3, { level: 60, money: 3 }]);
  expect([1, 2, 3, 4].map(() => bags.updateRedbagData())).toEqual([5, 5, 4, 0]);
  const again = new RedBags();
  again.setCoinUi(root);
  expect([again.getCashMoney(), again.checkLevelRedbag(), shown(root)]).toEqual([14, false, 0]);
  clearTo(419);
  expect(bags.getNextTargetInfo()).toEqual({ level: 420, money: 10 });
  clearTo(420);
  expect(bags.getNextTargetInfo()).toEqual({ level: 440, money: 20 });
});

test('coins stop at the limit of the day, and unpaid levels are paid another day', () => {
  const coins = new QttCoins();
  const root = bubbles(2);
  coins.setCoinUi(root);
  clearTo(105);
  coins.checkLevelQttCoin();
  coins.checkLevelQttCoin();
  expect([coins.coin_balance, shown(root), coins.canShowForeShow, coins.getNextTargetInfo().level]).toEqual([
    200,
    2,
    true,
    110,
  ]);
  coins.updateQttCoinData();
  coins.updateQttCoinData();
  coins.updateQttCoinData();
  // The bubbles stay, and say that today's coins are gone.
  expect([coins.coin_balance, shown(root), coins.canShowForeShow]).toEqual([240, 2, false]);
  expect(fw.lsd.getQttCoinCoinCountOneDay.value).toBe(240);
  clearTo(110);
  coins.checkLevelQttCoin();
  expect(coins.coin_balance).toBe(240);

  clearDailyLSD();
  coins.checkLevelQttCoin();
  expect([coins.coin_balance, fw.lsd.getQttCoinOneDay.value]).toEqual([260, 20]);
});

test('coins fly to the balance that is on the screen', () => {
  const aims: unknown[] = [];
  class quimbel_goldFlyNode extends Component {
    setTargetPos = (target?: Node) => aims.push(target);
  }
  registerComponents({ quimbel_goldFlyNode });
  director.start();
  director.scene = director.world.add(new Node('Canvas'));
  resources.source = (_path, answer) => answer(null, { component: 'quimbel_goldFlyNode' });
  const coins = new QttCoins();
  coins.qttCoinFlyTarget = director.scene.add(new Node('title'));
  coins.showGoldFlyNode();
  for (let i = 0; i < 3; i++) loop.step(0.02);
  expect([aims.map(aim => aim === coins.qttCoinFlyTarget), director.scene.children.length]).toEqual([[true], 2]);
  for (let i = 0; i < 20; i++) loop.step(0.1);
  expect(director.scene.children.length).toBe(1);
});

test('friends and their gold come from the backend; without one nothing is granted', () => {
  const gold = new douyinLiteGoldCtrler();
  const done = vi.fn();
  gold.refreshAllShareConfig();
  gold.addGold(100, 'invite1', 'new_user', done);
  loop.step(0.02);
  expect([done.mock.calls, gold.keyAddition, gold.friendHelpToday]).toEqual([[[false]], 0, 0]);

  const path = shared.url.path;
  shared.url.path = 'backend/';
  const friend = { pic_url: 'a' };
  const answers: Record<string, unknown> = {
    douyin_friends: { today: [friend, 5, friend, {}, friend, friend], helped_today: 2, invited: 'many', claimed: 1 },
    douyin_gold: { granted: true },
  };
  device.request = ({ url }, answer) => answer({ data: answers[url.replace('backend/', '')] });
  gold.refreshAllShareConfig();
  gold.addGold(100, 'invite1', 'new_user', done);
  shared.url.path = path;
  expect([gold.friendHelpToday, gold.keyAddition, gold.helpFriendTodayCount]).toEqual([4, 1.5, 2]);
  expect([gold.friendHelpTotal, gold.friendHelpRewardTotal, done.mock.calls]).toEqual([0, 1, [[false], [true]]]);
});
