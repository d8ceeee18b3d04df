/** Where keys are spent and earned around a level: skipping, the shop, and signing in. */
import { afterEach, describe, expect, test, vi } from 'vitest';
import { bus, Label, memoryStore, type Node, touches, view } from '../engine/index.ts';
import { fw, Platform } from '../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { kwibo_vut_Common as shared } from '../script/kwibo_vut_Common.ts';
import { type At, type Playing, playAt } from './support/gameScene.ts';

afterEach(() => {
  vi.restoreAllMocks();
  view.resize(375, 667);
});

const toast = () => shared.sceneMgr.tipsUI.getAll(Label)[0].text.replaceAll('\n', '');
const keys = () => fw.lsd.keyCount.value;

/** The stand-in for a video, watched to its end. */
function watch(game: Playing): void {
  game.step(1.1);
  game.tap('yesBtnNode');
  game.step(0.3);
}

/** The game scene has buttons of the same names. */
function tapIn(panel: Node, name: string): void {
  touches.end(touches.start(panel.find(name)!.worldBox().center));
}

describe('skipping', () => {
  const openSkip = async (at: At) => {
    const game = await playAt({ level: 2, ...at });
    game.tap('skipBtn');
    game.step(0.4);
    return game;
  };

  test.each([
    [0, 2, 0],
    [0, 9, 7],
    [6, 3, 0],
  ])('in mode %i with %i keys the next level is at hand and %i keys are left', async (mode, keyCount, left) => {
    const game = await openSkip({ mode, record: { keyCount } });
    expect(game.help.skipNode.find('tipText')!.text).toBe(`消耗${keyCount - left}把钥匙跳过本关，\n是否跳过？`);
    game.tap('payBtn');
    expect([keys(), fw.lsd.clearLv_agency.value[2], game.help.skipNode.children]).toEqual([left, 1, []]);
    game.step(1);
    game.tap('nextBtnNode');
    game.step(0.1);
    expect([game.scene.levelLabel.text, game.levels().length]).toEqual(['3', 1]);
  });

  test('with too few keys nothing happens; a video earns one, and the level goes on', async () => {
    const game = await openSkip({ record: { keyCount: 1 } });
    const [panel] = game.help.skipNode.children;
    tapIn(panel, 'payBtn');
    expect([toast(), keys(), game.scene.successState]).toEqual(['钥匙不够2把了', 1, 0]);
    tapIn(panel, 'getKeyBtn');
    watch(game);
    game.step(1.5);
    expect([keys(), panel.isGone]).toEqual([2, false]);
    game.tap('m_btnClose');
    expect([panel.isGone, game.levels()]).toEqual([true, ['kwibo_vut_level2']]);
  });

  test('a level that was solved behind the panel is not paid for', async () => {
    const game = await openSkip({ record: { keyCount: 5 } });
    const [panel] = game.help.skipNode.children;
    bus.emit('game_success1');
    game.tap('payBtn');
    expect([keys(), panel.isGone]).toEqual([5, true]);
  });

  test('in review there is a second way out, and the shop in place of the video', async () => {
    const before = () => {
      shared.isAuditing = 1;
    };
    const game = await openSkip({ before });
    game.step(1.2);
    game.tap('continueBtn1');
    expect(game.help.skipNode.children).toEqual([]);
    game.tap('skipBtn');
    game.step(0.4);
    game.tap('getKeyBtn');
    game.step(0.1);
    expect([game.help.skipNode.children.length, game.shows('lookBtn')]).toEqual([0, true]);
  });
});

describe('the shop', () => {
  const openShop = async (at: At = {}) => {
    const game = await playAt({ level: 2, record: { keyCount: 0 }, ...at });
    game.tap('addKeyBtnNode');
    game.step(0.4);
    return game;
  };

  test('gives a key for every video, shows it, and leaves the level as it was', async () => {
    const game = await openShop();
    for (let videos = 1; videos <= 3; videos++) {
      game.tap('lookBtn');
      watch(game);
      expect([keys(), toast(), game.scene.shopNode.find('keyLabel')!.text]).toEqual([
        videos,
        '成功+1钥匙',
        `${videos}`,
      ]);
    }
    game.tap('m_btnClose');
    game.step(0.1);
    expect([game.scene.shopNode.children, game.help.keyLabel.text, game.levels()]).toEqual([
      [],
      '3',
      ['kwibo_vut_level2'],
    ]);
  });

  test('cannot be left in the moment before a film', async () => {
    const game = await openShop();
    const [shop] = game.scene.shopNode.children;
    game.tap('lookBtn');
    game.tap('m_btnClose');
    expect(shop.isGone).toBe(false);
  });

  test('two shares a day give a key each, and a new day brings two more', async () => {
    let day = 1;
    let shares = true;
    const storage = memoryStore({ lsd_keyCount: '0' });
    const open = () =>
      openShop({
        storage,
        config: { share: 1 },
        machine: {
          now: () => new Date(2030, 0, day, 12),
          share: (_what, done) => done(shares),
        },
      });
    let game = await open();
    const share = () => {
      game.tap('shareBtn');
      game.step(0.1);
      return [keys(), toast()];
    };
    shares = false;
    expect(share()).toEqual([0, '分享失败，请稍后再试']);
    shares = true;
    expect([share()[0], share()[0]]).toEqual([1, 2]);
    expect(share()).toEqual([2, '每天两次机会已经达到，请明天再来']);
    game = await open();
    expect(share()[0]).toBe(2);
    day = 2;
    game = await open();
    expect([share()[0], share()[0], share()[0]]).toEqual([3, 4, 4]);
  });

  test('its key bar makes room for the camera of tall phones', async () => {
    view.resize(390, 844);
    const game = await openShop();
    const bar = game.scene.shopNode.find('keyBar')!;
    expect(Math.round(game.scene.shopNode.height / 2 - bar.parentBox().top)).toBe(100);
    expect(game.shows('shareNode')).toBe(false);
  });
});

describe('signing in', () => {
  /** One run of the game on that day of the month, up to the open panel. */
  const comeBack = async (storage: ReturnType<typeof memoryStore>, day: number, config = {}) => {
    const game = await playAt({
      level: 2,
      storage,
      config,
      machine: { now: () => new Date(2030, 0, day, 12) },
    });
    game.solve();
    game.step(0.5);
    game.tap('taskBtn');
    game.step(0.4);
    return game;
  };
  const taskNode = (game: Playing) => game.scene.node.find('taskNode')!;
  const marks = (game: Playing) =>
    taskNode(game)
      .find('$itemRoot')!
      .children.map(slot => {
        const shown = slot.children.filter(
          part => part.name.startsWith('#') && part.name.endsWith('Mark') && part.active,
        );
        return shown.map(mark => mark.name[1]).join();
      });

  test('five days of play give 1, 1, 2, 2 and 3 keys, however many days lie between them, and then no more', async () => {
    const storage = memoryStore({ lsd_keyCount: '0' });
    const earned: number[] = [];
    for (const day of [1, 2, 5, 6, 20]) {
      const game = await comeBack(storage, day, { istaskBackBtn: 0 });
      expect([marks(game)[earned.length], game.shows('$closeBtn')]).toEqual(['o', false]);
      const before = keys();
      game.tap('$directlyGet1Btn');
      earned.push(keys() - before);
      expect(marks(game)[earned.length - 1]).toBe('c');
      game.step(1.5);
      expect(taskNode(game).children).toEqual([]);
      game.tap('taskBtn');
      game.step(0.4);
      game.tap('$completedBtn');
      expect([toast(), keys()]).toEqual(['今日已完成，请明日再来', before + earned.at(-1)!]);
      game.tap('$closeBtn');
      expect(taskNode(game).children).toEqual([]);
    }
    expect(earned).toEqual([1, 1, 2, 2, 3]);
    const after = await comeBack(storage, 21);
    expect([marks(after).join(''), after.shows('$directlyGet1Btn')]).toEqual(['ccccc', false]);
  });

  test('a day is not lost by leaving before the claim', async () => {
    const storage = memoryStore({ lsd_signInState: '{"1":1}', lsd_keyCount: '0' });
    await playAt({ storage, machine: { now: () => new Date(2030, 0, 2, 8) } });
    const game = await comeBack(storage, 2);
    game.tap('$directlyGet1Btn');
    expect([keys(), fw.lsd.signInState.value]).toEqual([1, { 1: 1, 2: 1 }]);
  });

  test('who has claimed in another tab can go on in this one', async () => {
    const storage = memoryStore({ lsd_keyCount: '0' });
    const game = await comeBack(storage, 1, { istaskBackBtn: 0 });
    storage.write('lsd_signInState', '{"1":1}');
    fw.Util.loginClaimed();
    game.tap('$directlyGet1Btn');
    expect([keys(), game.shows('$completedBtn'), game.shows('$closeBtn')]).toEqual([0, true, true]);
  });

  test('a video doubles the keys; one that is broken off gives none', async () => {
    const game = await comeBack(
      memoryStore({ lsd_signInState: '{"1":1,"2":1,"3":1,"4":1,"5":2}', lsd_keyCount: '0' }),
      9,
      {
        istaskBackBtn: 1,
      },
    );
    game.tap('$videoGet1Btn');
    game.step(1.1);
    game.tap('noBtnNode');
    game.step(0.5);
    game.tap('noBtnNode');
    game.step(0.3);
    expect([keys(), marks(game)[4]]).toEqual([0, 'o']);
    game.tap('$videoGet1Btn');
    watch(game);
    expect([keys(), fw.lsd.signInState.value[5], fw.bb.canSignIn.value]).toEqual([6, 1, false]);
  });

  test('with the box, a tick means a video and twice the keys', async () => {
    for (const [ticked, gain] of [
      [true, 2],
      [false, 1],
    ] as const) {
      const game = await comeBack(memoryStore({ lsd_keyCount: '0' }), 1, { videoSelect: 1 });
      if (!ticked) game.tap('$selectBtn');
      game.tap('$directlyGet2Btn');
      if (ticked) watch(game);
      expect(keys()).toBe(gain);
    }
  });
});

test.each([
  [undefined, ['showBannerAd', 'hideBannerAd']],
  [Platform.H5_QTT, ['showFeedAd', 'hideFeedAd']],
  [Platform.OPPO_GAME, ['showNativeAd', 'hideNativeAd']],
  [Platform.NV_ANDROID_NORMAL, []],
])('on platform %s the hint panel advertises with %j', async (platform, expected) => {
  const game = await playAt({
    before: () => {
      fw.pf = platform;
    },
  });
  const asked: string[] = [];
  for (const name of [
    'showBannerAd',
    'hideBannerAd',
    'showFeedAd',
    'hideFeedAd',
    'showNativeAd',
    'hideNativeAd',
  ] as const)
    vi.spyOn(fw.sdk, name).mockImplementation(() => void asked.push(name));
  game.help.tipUINode.active = true;
  game.help.tipUINode.active = false;
  expect(asked).toEqual(expected);
});
