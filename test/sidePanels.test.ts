/** Panels beside the levels: old answer panel, answer card, leaderboard, official account, lucky wheel, daily tasks. */
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import {
  bus,
  buttonOf,
  director,
  instantiate,
  Label,
  memoryStore,
  type Node,
  type Request,
  registerComponents,
  touches,
} from '../engine/index.ts';
import { fw } from '../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { levelText } from '../script/common/levels.ts';
import { themes } from '../script/common/themeModes.ts';
import { settings } from '../script/config/settings.ts';
import { kwibo_vut_Common as shared } from '../script/kwibo_vut_Common.ts';
import { panel } from '../script/ui/base/panels.ts';
import { ScenePanels } from '../script/ui/base/ScenePanels.ts';
import { kwibo_vut_rank_item } from '../script/ui/item/kwibo_vut_rank_item.ts';
import { type At, playAt } from './support/gameScene.ts';
import { cleared } from './support/record.ts';

afterEach(() => {
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

const keys = () => fw.lsd.keyCount.value;
const toast = () => shared.sceneMgr.tipsUI.getAll(Label)[0].text;
const noon = (day: number) => () => new Date(2030, 0, day, 12);

/** The game at a level, with a way to open one panel over it and to use it. */
async function over(name: string, at: At = {}, template?: string) {
  const game = await playAt({ level: 2, record: { keyCount: 5 }, ...at });
  const panels = new ScenePanels();
  const wanted = panel(name, template);
  let top: Node;
  const find = (node: string) => [...top.all()].find(n => n.name === node && n.isActiveInTree);
  const open = () => {
    // One of them stands in the scene.
    const standing = director.scene!.child(name);
    if (standing) {
      top = standing;
      top.active = true;
    } else panels.open(wanted, director.scene!, { opened: ({ node }) => (top = node) });
    game.step(0.5);
  };
  open();
  return {
    ...game,
    open,
    find,
    tap(node: string) {
      const target = find(node);
      if (!target) throw new Error(`there is no "${node}" to tap`);
      touches.end(touches.start(target.worldBox().center));
      game.step(1 / 60);
    },
    says: (node: string) => find(node)?.getAll(Label)[0].text,
    get isOpen() {
      return !top.isGone && top.active;
    },
  };
}

/** Videos that are watched to their end, or broken off. */
const videos = (earned: 0 | 1 = 1) =>
  vi.spyOn(shared, 'QQPlayLookVideo').mockImplementation((_type, done) => done?.(earned));

test.each<[string, string | undefined, string[], string, number]>([
  ['tipUI', undefined, [], 'closeBtn', -5],
  ['kwibo_vut_AnswerCard', undefined, [], 'closeBtn', 0],
  ['kwibo_vut_publiceUI', undefined, [], 'closeBtn', 0],
  ['kwibo_vut_Rank', 'kwibo_vut_rankUI', ['nextBtn', 'nextBtn', 'lastBtn'], 'closeBtn', 0],
  ['kwibo_vut_LuckDialMsg', undefined, ['luckDialBtn', 'startBtn'], 'backBtn', 0],
  ['kwibo_vut_Task', undefined, ['dayBtn1', 'dayBtn1', 'btn2'], 'closeBtn', 1],
])('%s can be opened, used and closed ten times', async (name, template, uses, close, gain) => {
  const game = await over(name, { machine: { random: () => 0, now: noon(1) } }, template);
  const nodes = () => [...director.world.all()].length;
  const left: number[] = [];
  for (let times = 1; times <= 10; times++) {
    if (times > 1) game.open();
    for (const use of uses) if (game.find(use)) game.tap(use);
    game.step(2);
    game.tap(close);
    game.step(0.1);
    expect(game.isOpen).toBe(false);
    left.push(nodes());
  }
  expect(new Set(left).size).toBe(1);
  expect(keys()).toBe(5 + gain);
});

describe('the old answer panel', () => {
  test('costs a key each time, as long as there is one, and nothing after a video', async () => {
    const game = await over('tipUI', { record: { keyCount: 1 } });
    expect([keys(), game.says('imgKeyBg'), !!game.find('title1')]).toEqual([0, '-1', true]);
    expect(game.says('tipLabel')).not.toBe('');
    game.tap('closeBtn');
    game.open();
    expect([keys(), game.find('imgKeyBg')]).toEqual([0, undefined]);
    game.tap('closeBtn');
    shared.setKeyCount(3);
    shared.tipUIOpenType = 1;
    game.open();
    expect([keys(), !!game.find('title2'), game.find('title1')]).toEqual([3, true, undefined]);
  });

  test('has nothing but the hint for the very last level', async () => {
    const mode = [0, ...themes].find(each => shared.mapOf(each)?.includes(2000))!;
    const game = await over('tipUI', { mode, level: shared.mapOf(mode)!.indexOf(2000) + 1 });
    expect(game.says('tipLabel')!.replaceAll('\n', '')).toBe(levelText(2000).hint);
  });

  test('in review there is a second way out, and one shop in place of the video', async () => {
    const before = () => {
      shared.isAuditing = 1;
    };
    const game = await over('tipUI', { before });
    game.tap('shopBtn');
    game.step(0.1);
    expect(game.find('shopNode')!.children.length).toBe(1);
    game.find('shopNode')!.destroyChildren();
    game.tap('continueBtn');
    expect(game.isOpen).toBe(false);
  });
});

test('the leaderboard falls from page to page, ends with the tenth, and stays where it was left', async () => {
  const game = await over('kwibo_vut_Rank', { record: { clearLv: { 1: 1, 2: 1, 7: 1 } } }, 'kwibo_vut_rankUI');
  const levels = () => [1, 2, 3, 4, 5].map(i => Number(game.find(`item${i}`)!.find('level')!.text.match(/\d+/)![0]));
  expect([game.says('selfLevel'), !!game.find('lastBtn'), !!game.find('image1')]).toEqual(['第7关', false, true]);
  const all = levels();
  for (let page = 2; page <= 10; page++) {
    game.tap('nextBtn');
    all.push(...levels());
  }
  expect(all).toEqual([...all].sort((a, b) => b - a));
  expect([all[5], all[6] < 1800, all[49] >= 413 && all[49] <= 420]).toEqual([1800, true, true]);
  expect([game.find('nextBtn'), game.find('image1')]).toEqual([undefined, undefined]);
  game.tap('closeBtn');
  game.open();
  expect(levels()).toEqual(all.slice(45));
});

describe('the official account', () => {
  const account = {
    slot: 'ssgonghao',
    appId: '',
    path: '',
    icon: 'https://a.test/i.png',
    image: 'https://a.test/c.png',
  };
  const inWeChat = async (title: string, wx: object = {}) => {
    const asked: string[] = [];
    const image = { src: '', onload: () => {} };
    const canvas = { getContext: () => ({ drawImage() {} }), toTempFilePathSync: () => 'code.png' };
    vi.stubGlobal('wx', {
      getSystemInfoSync: () => ({}),
      createImage: () => image,
      createCanvas: () => canvas,
      setClipboardData: ({ data }: { data: string }) => asked.push(`copy ${data}`),
      saveImageToPhotosAlbum: ({ filePath, success }: { filePath: string; success(): void }) => {
        asked.push(`save ${filePath}`);
        success();
      },
      ...wx,
    });
    const before = () => {
      shared.adsList = [{ ...account, title }];
    };
    const game = await over('kwibo_vut_publiceUI', { before });
    return { game, asked, image };
  };

  test.each(['name=脑力&id=abc_1', 'id=abc_1&name=脑力'])('reads "%s" and copies the id', async title => {
    const { game, asked } = await inWeChat(title);
    expect([game.says('nameLabel'), game.says('idLabel')]).toEqual(['脑力', '公号id：abc_1']);
    game.tap('copyBtn');
    expect(asked).toEqual(['copy abc_1']);
  });

  test('saves the code once it is there, also when the player allows it only in the settings', async () => {
    const settings = (allowed: boolean) => ({ authSetting: { 'scope.writePhotosAlbum': allowed } });
    const { game, asked, image } = await inWeChat('name=脑力&id=abc', {
      getSetting: ({ success }: any) => success(settings(false)),
      authorize: ({ fail }: any) => fail(),
      showModal: ({ success }: any) => success({ confirm: true }),
      openSetting: ({ success }: any) => success(settings(true)),
    });
    game.tap('saveBtn');
    expect(asked).toEqual([]);
    image.onload();
    game.tap('saveBtn');
    expect([asked, toast()]).toEqual([['save code.png'], '公众号二维码保存成功']);
  });
});

describe('the lucky wheel', () => {
  beforeEach(() => {
    settings.api = 'https://game/';
  });
  afterEach(() => {
    settings.api = '';
  });

  const wheel = async (at: At & { times?: number } = {}) => {
    const sent: Request[] = [];
    const request = (asked: Request, answer: (json?: unknown) => void) => {
      if (!asked.url.includes('sb/user')) return;
      sent.push(asked);
      answer(asked.method === 'GET' && at.times ? { data: { times: at.times } } : undefined);
    };
    const game = await over('kwibo_vut_LuckDialMsg', { ...at, machine: { random: () => 0.5, request, ...at.machine } });
    const turn = () => {
      game.tap('startBtn');
      game.step(16);
    };
    return Object.assign(game, { sent, turn, disc: () => game.find('disc')!.angle });
  };

  test('the third turn brings a key for sure; then there are no more until the next day', async () => {
    const storage = memoryStore({ lsd_keyCount: '5' });
    let day = 1;
    const machine = { now: () => noon(day)() };
    let game = await wheel({ storage, machine });
    game.tap('luckDialBtn');
    const earned = [1, 2, 3, 4].map(() => {
      const before = keys();
      game.turn();
      return keys() - before;
    });
    expect([earned, game.says('luckDialCountLabel')]).toEqual([[0, 0, 1, 0], '0']);
    expect(Math.abs((game.disc() % 360) - 360)).toBeLessThan(20);
    game = await wheel({ storage, machine });
    expect(game.says('countLabel')).toBe('今天剩余0次机会');
    day = 2;
    game = await wheel({ storage, machine });
    expect(game.says('countLabel')).toBe('今天剩余3次机会');
  });

  test.each([
    [0.5, 0, [60, 180, 300]],
    [0.95, 3, [240]],
    [0.99, 5, [120]],
  ])('with luck %f it stops at %i keys', async (luck, gain, places) => {
    const game = await wheel({ machine: { random: () => luck } });
    game.tap('luckDialBtn');
    game.turn();
    expect(keys()).toBe(5 + gain);
    expect(Math.min(...places.map(at => Math.abs(at - (game.disc() % 360))))).toBeLessThan(20);
  });

  test("friends' turns come after those of the day, and the backend learns of each", async () => {
    const game = await wheel({ times: 2, storage: memoryStore({ kwibo_vut_luckDialCount: '1' }) });
    shared.userLoginData.openId = 'a&b=c';
    expect(game.says('countLabel')).toBe('今天剩余3次机会');
    game.step(1.1);
    expect(game.says('countLabel')).toBe('今天剩余3次机会');
    game.tap('luckDialBtn');
    for (let turns = 0; turns < 4; turns++) game.turn();
    expect(game.sent.filter(({ method }) => method === 'POST').map(({ params }) => params)).toEqual([
      { open_id: 'a&b=c' },
      { open_id: 'a&b=c' },
    ]);
    expect(game.find('luckDialNode')!.find('tipsLabel')!.text).toBe('次数已经用完');
  });

  test('while the backend is silent the panel says nothing, and offers the wheel after a second', async () => {
    const game = await over('kwibo_vut_LuckDialMsg', { machine: { request: () => {} } });
    const shown = () => [game.says('countLabel'), game.says('tipsLabel'), !!game.find('luckDialBtn')];
    expect(shown()).toEqual(['', '', false]);
    game.step(0.6);
    expect(shown()).toEqual(['今天剩余3次机会', '', true]);
  });

  test('who leaves while it turns leaves the prize behind', async () => {
    const game = await wheel({ machine: { random: () => 0.99 } });
    game.tap('luckDialBtn');
    game.tap('startBtn');
    game.step(1);
    game.tap('backBtn');
    game.step(10);
    expect([keys(), game.isOpen]).toEqual([5, false]);
  });
});

describe('the daily tasks', () => {
  const STEP = { fly: 1.5 };
  const row = (game: Awaited<ReturnType<typeof over>>, i: number) => {
    const name = (part: string) => game.find(`dailyTaskBtn${i}`)!.find(part)!;
    return {
      title: () => name('title').text,
      state: () => [1, 2, 3].find(n => name(`btn${n}`).active)! - 1,
      tap(button: number) {
        touches.end(touches.start(name(`btn${button}`).worldBox().center));
        game.step(0.1);
      },
    };
  };

  test('seven days of signing in give 12 keys, one day after the other', async () => {
    const storage = memoryStore({ lsd_keyCount: '0' });
    const earned: number[] = [];
    for (let day = 1; day <= 7; day++) {
      const game = await over('kwibo_vut_Task', { storage, machine: { now: noon(day) } });
      const before = keys();
      if (day === 3) {
        game.tap('dayBtn5');
        expect(toast()).toBe('请先领取前面的奖励吧！');
      }
      // Twice in a row, by either way.
      if (day % 2) row(game, 1).tap(2);
      else game.tap(`dayBtn${day}`);
      game.tap(`dayBtn${day}`);
      game.step(0.7 + STEP.fly);
      earned.push(keys() - before);
      expect([game.says('dayTip'), row(game, 1).state()]).toEqual([`已累计签到${day}天`, 2]);
      if (day < 7) {
        game.tap(`dayBtn${day + 1}`);
        expect([toast(), keys()]).toEqual(['等明天再来签到吧！', before + earned.at(-1)!]);
      }
    }
    expect(earned).toEqual([1, 1, 1, 2, 2, 2, 3]);
  });

  test('friends are invited by ones, twos and threes, and no goal is paid twice', async () => {
    const storage = memoryStore({ lsd_keyCount: '0' });
    const at = {
      storage,
      config: { share: 1 },
      machine: { now: noon(1), share: (_what: unknown, done: (shared: boolean) => void) => done(true) },
    };
    let game = await over('kwibo_vut_Task', at);
    const earned: number[] = [];
    for (const friends of [1, 2, 3]) {
      expect(row(game, 3).title()).toBe(`3.邀请${friends}个好友`);
      for (let i = 0; i < friends; i++) {
        expect(row(game, 3).state()).toBe(0);
        row(game, 3).tap(1);
        // The native shell tells of the same share.
        bus.emit('share1');
      }
      const before = keys();
      row(game, 3).tap(2);
      earned.push(keys() - before);
      // The game is closed before the next goal shows.
      game = await over('kwibo_vut_Task', at);
    }
    expect([earned, row(game, 3).state()]).toEqual([[1, 2, 3], 2]);
  });

  test('in WeChat a card goes to a group, and counts only when it arrives', async () => {
    const queries: string[] = [];
    let arrives = false;
    vi.stubGlobal('wx', {
      getSystemInfoSync: () => ({}),
      shareAppMessage({ query, success, fail }: { query: string; success(): void; fail(): void }) {
        queries.push(query);
        if (arrives) success();
        else fail();
      },
    });
    const before = () => {
      shared.shareList = [{ position: 4, id: 7, title: '来试试', imageUrl: '' }];
    };
    const game = await over('kwibo_vut_Task', { before });
    row(game, 4).tap(1);
    game.step(4);
    expect([toast(), row(game, 4).state()]).toEqual(['同一个群一天只能分享一次，\n换个群吧！', 0]);
    arrives = true;
    row(game, 4).tap(1);
    game.step(4);
    expect([queries.at(-1), row(game, 4).state()]).toEqual(['share_position=4&share_id=7&share_title=来试试', 1]);
  });

  test('five videos at a time are paid once each, and one more whenever the panel opens, until none is left', async () => {
    const storage = memoryStore({ lsd_keyCount: '0' });
    const game = await over('kwibo_vut_Task', { storage, machine: { now: noon(1) } });
    videos();
    const watchAll = () => {
      for (let i = 0; i < 9 && row(game, 5).state() === 0; i++) {
        row(game, 5).tap(1);
        bus.emit('unityAds1');
        row(game, 5).tap(2);
        game.step(STEP.fly);
        bus.emit('unityAds1');
      }
      game.tap('closeBtn');
      game.open();
      return keys();
    };
    expect([watchAll(), watchAll(), storage.read('kwibo_vut_shopLookVideoCount')]).toEqual([5, 6, '5']);
    storage.write('kwibo_vut_shopLookVideoCount', '0');
    game.tap('closeBtn');
    game.open();
    expect([row(game, 5).state(), row(game, 5).title()]).toEqual([2, '3.每日看短片领取钥匙']);
  });

  test('a video that is broken off, or that another panel asked for, earns nothing', async () => {
    const game = await over('kwibo_vut_Task');
    videos(0);
    row(game, 5).tap(1);
    shared.isShopLookVideo = 6;
    bus.emit('unityAds1');
    expect(row(game, 5).state()).toBe(0);
  });

  test.each([0, 1])('other games open in WeChat alone, and once: %i', async times => {
    if (times) vi.stubGlobal('wx', { getSystemInfoSync: () => ({}) });
    const game = await over('kwibo_vut_Task');
    const opens = vi.spyOn(shared, 'toOtherSmallGame').mockImplementation(() => {});
    vi.spyOn(shared, 'getAdsInfo').mockReturnValue({ appId: 'a' } as ReturnType<typeof shared.getAdsInfo>);
    // The row lies below what is seen of the list.
    const press = (button: number) => buttonOf(game.find('dailyTaskBtn6')!.find(`btn${button}`)!).click();
    press(1);
    expect(row(game, 6).state()).toBe(times);
    press(1);
    expect(opens).toHaveBeenCalledTimes(times);
  });

  test('each target of levels is paid once', async () => {
    const game = await over('kwibo_vut_Task', { record: { clearLv: cleared(21), keyCount: 0 } });
    const titles: string[] = [];
    while (row(game, 2).state() === 1 && titles.length < 9) {
      titles.push(row(game, 2).title());
      row(game, 2).tap(2);
      game.tap('closeBtn');
      game.step(STEP.fly);
    }
    expect([titles, keys(), row(game, 2).title()]).toEqual([['2.通关达到10关', '2.通关达到20关'], 2, '2.通关达到50关']);
    row(game, 2).tap(1);
    expect(toast()).toBe('已经完成了21关卡，加油吧！');
  });
});

describe('rows without a panel', () => {
  const text = (name: string) => ({ name, text: name });

  test('a ranked player shows a medal up to the third place', () => {
    registerComponents({ kwibo_vut_rank_item });
    const parts = ['nameLabel', 'levelLabel', 'numLabel', 'titleLabel'].map(text);
    const medals = [1, 2, 3].map(i => ({ name: `numImg${i}` }));
    const nodes = [...parts, ...medals, { name: 'avatorImg', pic: 'noto:panda' }];
    const row = instantiate({ component: 'kwibo_vut_rank_item', nodes });
    const player = { nick: '阿飞', score: 12, not: '第2名', titleStr: '秀才', url: 'https://a.test/p' };
    const medalsAt = (rankNum: number) => {
      row.get(kwibo_vut_rank_item)!.Init({ ...player, rankNum });
      return medals.map(({ name }) => row.find(name)!.active);
    };
    expect([2, 4].map(medalsAt)).toEqual([
      [false, true, false],
      [false, false, false],
    ]);
    expect([...parts.map(({ name }) => row.find(name)!.text), row.find('avatorImg')!.pic]).toEqual([
      '阿飞',
      '闯过12关',
      '第2名',
      '秀才',
      'https://a.test/p?aa=1.jpg',
    ]);
  });

  test('withdrawals roll by at 80 units a second, one line after the other', async () => {
    const game = await playAt();
    const lines = [1, 2].map(i => ({ name: `m_node${i}`, nodes: [text(i === 1 ? 'm_lbStr' : 'm_lbStr2')] }));
    const amounts = [0, 1, 2, 3].map(i => ({ name: `moneyCount${i}`, text: '60元' }));
    const strip = director.scene!.add(instantiate({ component: 'withdrawRollNode', nodes: [...lines, ...amounts] }));
    const at = () => lines.map(({ name }) => Math.round(strip.find(name)!.x / 10) * 10);
    game.step(1);
    expect(at()).toEqual([620, 1320]);
    const before = strip.find('m_lbStr')!.text;
    expect(before).toMatch(/^\S{1,7} {4}\S+ {2}60元(提现申请中\.\.\.|提现成功)$/);
    game.step(17);
    expect([at(), strip.find('m_lbStr')!.text === before]).toEqual([[660, -40], false]);
  });
});
