/** From the question to the next level: what the game scene does around a riddle. */
import { afterEach, describe, expect, test, vi } from 'vitest';
import { bus, device, director, effects, loop, type Node, resources, touches, vec, view } from '../engine/index.ts';
import { fw, Platform } from '../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { levelMaps } from '../script/common/levelMaps.ts';
import { cst } from '../script/config/wib_rek_const.ts';
import { kwibo_vut_Common as shared } from '../script/kwibo_vut_Common.ts';
import { playAt, standIn } from './support/gameScene.ts';

const FRAME = 1 / 60;

afterEach(() => {
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
  view.resize(375, 667);
});

/** Every video is watched to its end, and pays at once. */
const payVideos = () =>
  vi.spyOn(shared, 'QQPlayLookVideo').mockImplementation((_type, done) => {
    done?.(1);
  });

describe('levels', () => {
  test('a solved level is recorded, and "next" brings the following one within a tenth of a second', async () => {
    const game = await playAt({ level: 1 });
    expect([game.levels(), game.scene.levelLabel.text]).toEqual([['kwibo_vut_level1'], '1']);
    game.step(1.1);
    game.solve();
    expect([game.shows('nextBtnNode'), fw.lsd.clearLv.value]).toEqual([true, { 1: 1 }]);
    game.step(1);
    game.tap('nextBtnNode');
    for (let t = FRAME; t < 0.1; t += FRAME) if (!game.levels().length) game.step(FRAME);
    expect([game.levels(), game.scene.levelLabel.text]).toEqual([['kwibo_vut_level2'], '2']);
    expect([game.shows('nextBtnNode'), game.scene.successState]).toEqual([false, 0]);
    game.solve();
    game.tap('replayBtn');
    game.step(0.1);
    expect(game.levels()).toEqual(['kwibo_vut_level2']);
  });

  test('however often and late templates arrive, only the one asked for last is placed', async () => {
    const game = await playAt({ level: 1 });
    for (let i = 0; i < 5; i++) game.tap('restartBtn');
    game.step(0.1);
    expect(game.levels()).toEqual(['kwibo_vut_level1']);

    const { source } = resources;
    const late: (() => void)[] = [];
    resources.source = (path, answer) => void late.push(() => source(path, answer));
    for (const level of [4, 5]) {
      fw.cls.lvIndex.jumpToLv(level);
      bus.emit('game_initLevel');
    }
    for (const arrive of late.reverse()) {
      arrive();
      game.step(0.1);
    }
    expect(game.levels()).toEqual(['kwibo_vut_level5']);
  });

  test.each([
    [375, 667],
    [390, 844],
    [768, 1024],
  ])('at %i x %i the balloon covers neither the question nor the bar', async (width, height) => {
    view.resize(width, height);
    for (const design of [3, 60]) {
      const { scene, help } = await playAt({ level: levelMaps.levelMap2.indexOf(design) + 1 });
      const { levelNode, node } = scene;
      const { balloon } = help;
      expect(balloon.active).toBe(true);
      expect(balloon.worldBox().top).toBeLessThanOrEqual(node.child('topBar')!.worldBox().bottom);
      expect(balloon.siblingIndex).toBeLessThan(levelNode.siblingIndex);
    }
  });

  test('a level that does not load says so, and restarting tries again', async () => {
    const game = await playAt({ level: 1 });
    const { source } = resources;
    resources.source = (_path, answer) => answer(new Error('offline'));
    const music = vi.spyOn(fw.cls.audio, 'play_music');
    fw.cls.lvIndex.jumpToLv(3);
    bus.emit('game_initLevel');
    game.step(0.1);
    expect([game.levels(), shared.sceneMgr.tipsUI.active, music.mock.calls]).toEqual([[], true, []]);
    resources.source = source;
    game.tap('restartBtn');
    game.step(0.1);
    expect(game.levels()).toEqual(['kwibo_vut_level3']);
  });

  test('while a level is solved its buttons rest, but it may have itself reloaded', async () => {
    const game = await playAt();
    const [first] = game.scene.levelNode.children;
    bus.emit('game_success1');
    game.tap('restartBtn');
    bus.emit('onRestartBtn');
    bus.emit('game_quake');
    game.scene.onBackBtn();
    game.step(0.5);
    expect([game.scene.levelNode.children[0] === first, director.sceneName]).toEqual([true, 'quimbel_game']);
    bus.emit('game_initLevel');
    game.step(0.1);
    expect([game.scene.levelNode.children[0] === first, game.levels().length]).toEqual([false, 1]);
  });

  test('a level that says twice that it is over ends once; after the last one the way leads home', async () => {
    // Whatever number the last level has, nothing comes before its panel.
    const config = { isGrowthLine: 0, isNewGameMode: 0, winbox: 0 };
    const game = await playAt({ config, before: () => standIn('quimbel_start') });
    const shown = vi.spyOn(game.scene, 'showSuccessUI');
    game.solve();
    game.solve();
    expect(shown).toHaveBeenCalledOnce();
    fw.cls.lvIndex.jumpToLv(Number.POSITIVE_INFINITY);
    bus.emit('game_initLevel');
    game.scene.successUINode.active = false;
    game.solve();
    expect([game.shows('nextBtnNode'), game.shows('backBtnNode')]).toEqual([false, true]);
  });

  test('a skipped level is not solved by a phone that is shaken later', async () => {
    let shake = (_held: boolean) => {};
    const machine: Partial<typeof device> = {
      watchPose: (_pose, held) => {
        shake = held;
      },
      stopWatchingPose: () => {
        shake = () => {};
      },
    };
    const game = await playAt({ level: levelMaps.levelMap2.indexOf(53) + 1, machine });
    game.solve();
    const buzz = vi.spyOn(shared, 'addVibrate');
    shake(true);
    game.step(1);
    expect(buzz).not.toHaveBeenCalled();
  });

  test.each([
    ['begin anew', ['man'], 1.4],
    ['be solved', ['clickArea', 'clickArea', 'man'], 0.5],
  ])('a level that is about to %s when it is skipped is over all the same', async (_what, taps, seconds) => {
    const game = await playAt({ level: levelMaps.levelMap2.indexOf(192) + 1, levels: [192] });
    for (const name of taps) {
      game.tap(name);
      game.step(0.4);
    }
    game.step(seconds - 0.4);
    game.solve();
    const [level] = game.scene.levelNode.children;
    game.step(2);
    expect([game.scene.successState, game.scene.levelNode.children[0] === level]).toEqual([2, true]);
  });

  test.each<[number, Platform | undefined, string, number]>([
    [0, undefined, 'Pertolo', 2],
    [0, Platform.NV_IPHONE, 'Lindrax', 2],
    [0, Platform.H5_DAREN, 'Moxarel', 2],
    [4, undefined, '一起爬山', 3],
    [6, undefined, '圣诞狂欢', 3],
  ])('mode %i on platform %s is called %s, and a skip costs %i keys there', async (mode, platform, name, price) => {
    const game = await playAt({
      mode,
      before: () => {
        fw.pf = platform;
      },
    });
    expect([game.scene.gameName.text, game.scene.skipKeyNeed, game.scene.tipsKeyNeed]).toEqual([name, price, 1]);
    const bar = { 0: 'barBg0', 4: 'barBg4', 6: 'barBg2' }[mode];
    const bars = game.scene.node.child('topBar')!.children;
    expect(bars.filter(b => b.active).map(b => b.name)).toEqual([bar]);
  });

  test.each<[string, string[]]>([
    ['ZJTD', ['restartBtn', 'getKeyBtn', 'balloon', 'shareVideoBtn', 'jinxiBtn']],
    ['WECHAT_GAME', ['restartBtn', 'getKeyBtn', 'balloon', 'lookVideoBtn', 'jinxiBtn']],
    ['QQ_MINI', ['restartBtn', 'getKeyBtn', 'balloon', 'lookVideoBtn', 'jinxiBtn']],
    ['NV_IPHONE', ['restartBtn', 'getKeyBtn', 'balloon', 'lookVideoBtn', 'jinxiBtn']],
    ['NV_ANDROID_OPPO', ['restartBtn', 'getKeyBtn', 'balloon', 'lookVideoBtn', 'jinxiBtn']],
    ['H5_QTT', ['restartBtn', 'getKeyBtn', 'balloon', 'lookVideoBtn', 'qttCoinTitle']],
    ['review', ['restartBtn', 'lookVideoBtn']],
    ['review on NV_IPHONE', ['restartBtn', 'getKeyBtn', 'lookVideoBtn', 'jinxiBtn']],
  ])('on every host a level leads to the next one, with the buttons of %s', async (host, expected) => {
    const game = await playAt({
      level: 3,
      record: { unlockGrowthLineLv: { 3: 1 } },
      before: () => {
        fw.pf = Platform[host.replace(/^review( on )?/, '') as keyof typeof Platform];
        shared.isAuditing = host.startsWith('review') ? 1 : 0;
        vi.stubGlobal('tt', { getGameRecorderManager: () => {} });
      },
    });
    const known = ['restartBtn', 'getKeyBtn', 'balloon', 'shareVideoBtn', 'lookVideoBtn', 'jinxiBtn', 'qttCoinTitle'];
    const playing = known.filter(game.shows);
    game.solve();
    const shown = known.filter(name => playing.includes(name) || game.shows(name));
    expect(shown).toEqual(expected);
    game.step(1.1);
    game.tap('nextBtnNode');
    game.step(0.1);
    expect(game.levels()).toEqual(['kwibo_vut_level4']);
  });

  test('the bar makes room on tall phones, also when the window changes', async () => {
    const { scene } = await playAt();
    const top = () =>
      Math.round(scene.node.height / 2 - scene.keyBarNode.y - (scene.keyBarNode.height * scene.keyBarNode.scale) / 2);
    const look = () => [view.fit, scene.keyBarNode.scale, top(), Math.round(shared.screenWidth)];
    expect(look()).toEqual(['height', 1, 30, 750]);
    view.resize(1000, 1900);
    expect(look()).toEqual(['width', 0.8, 55, 750]);
    view.resize(1000, 1850);
    expect(look()).toEqual(['height', 1, 30, 721]);
  });
});

describe('keys', () => {
  test('a key counts when it lands; buttons that spend keys wait for it', async () => {
    const game = await playAt({ record: { keyCount: 3 } });
    const video = payVideos();
    game.tap('getKeyBtn');
    game.step(1.2);
    expect([fw.lsd.keyCount.value, game.help.keyLabel.text]).toEqual([3, '3']);
    game.tap('getKeyBtn');
    game.help.onTipBtn();
    game.help.onSkipBtn();
    game.help.onAddBtn();
    expect([video.mock.calls.length, game.help.tipUINode.active, game.scene.shield.active]).toEqual([1, false, false]);
    game.step(0.3);
    expect([fw.lsd.keyCount.value, game.help.keyLabel.text]).toEqual([4, '4']);
  });

  test('no key is lost: another one, leaving, a video that outlasts the scene, a tab that is closed, a crash', async () => {
    const game = await playAt({ record: { keyCount: 0 } });
    game.help.addKeyEvent();
    game.step(0.5);
    game.help.addKeyEvent(2);
    expect(fw.lsd.keyCount.value).toBe(1);
    director.loadScene('quimbel_splash');
    game.step(0.1);
    expect([director.sceneName, fw.lsd.keyCount.value]).toEqual(['quimbel_splash', 3]);
    game.help.addKeyEvent();
    expect(fw.lsd.keyCount.value).toBe(4);

    const { help } = await playAt({ record: { keyCount: 0 } });
    help.addKeyEvent();
    view.events.emit('hide');
    expect(device.store.read('lsd_keyCount')).toBe('1');

    // The browser breaks down, and nothing is told to the game any more.
    help.addKeyEvent();
    await playAt({ storage: device.store });
    expect(fw.lsd.keyCount.value).toBe(2);

    // What it left behind cannot be read.
    device.store.write('kwibo_vut_flyingKeys', '1e308');
    await playAt({ storage: device.store });
    expect(fw.lsd.keyCount.value).toBe(2);
  });

  test.each([
    ['1', cst.VideoADType.GAME_GET_KEY],
    ['2', cst.VideoADType.SUCCEED_GEY_KEY],
    ['3', cst.VideoADType.SUCCEED_TAVRINFUL_BOX],
    ['7', cst.VideoADType.GAME_GET_KEY],
  ])('the get-key button with %s asks for the video %s', async (custom, type) => {
    const { help } = await playAt();
    const video = payVideos();
    help.getKeyEvent(undefined, custom);
    expect(video.mock.calls[0][0]).toBe(type);
  });

  test('however fast the finger is, one video is asked for at a time', async () => {
    const { help, step } = await playAt({ level: 3 });
    const ends: ((earned: 0 | 1) => void)[] = [];
    vi.spyOn(shared, 'QQPlayLookVideo').mockImplementation((_type, done) => void ends.push(done!));
    help.onBallloonBtn();
    help.onBallloonBtn();
    expect(ends).toHaveLength(1);
    ends[0](0);
    help.onBallloonBtn();
    expect(ends).toHaveLength(2);
    // A host may load it for half a minute. Later on nobody answers.
    step(25);
    help.onBallloonBtn();
    expect(ends).toHaveLength(2);
    step(5.1);
    help.onBallloonBtn();
    expect(ends).toHaveLength(3);
  });
});

describe('help', () => {
  const icon = (button: Node) => !!button.child('videoIcon')?.active;

  test.each<[string, Record<string, unknown>, unknown]>([
    ['a key', { keyCount: 1 }, { type: 0, videos: 0, signed: false }],
    ['nothing', { keyCount: 0 }, { type: 1, videos: 1, signed: true }],
    [
      'nothing, for a hint bought before',
      { keyCount: 0, unlockTips1Lv: { 2: 1 }, unlockTips2Lv: { 2: 1 } },
      { type: 0, videos: 0, signed: false },
    ],
    ['nothing, for half of the hints', { keyCount: 0, unlockTips1Lv: { 2: 1 } }, { type: 1, videos: 1, signed: true }],
  ])('a hint can be had for %s', async (_what, record, expected) => {
    const game = await playAt({ level: 3, record });
    const signed = icon(game.help.tipBtn);
    const video = payVideos();
    game.tap('tipBtn');
    expect(game.help.tipUINode.active).toBe(true);
    expect({ type: shared.tipUIOpenType, videos: video.mock.calls.length, signed }).toEqual(expected);
  });

  test.each([5, 1])('with %i keys, two fingers on the hint button buy one hint', async keyCount => {
    const game = await playAt({ level: 8, record: { keyCount } });
    const video = payVideos();
    const { center } = game.help.tipBtn.worldBox();
    for (const finger of [0, 1].map(() => touches.start(center))) touches.end(finger);
    expect([fw.lsd.keyCount.value, fw.lsd.unlockTips2Lv.value, video.mock.calls]).toEqual([keyCount - 1, {}, []]);
  });

  test('a film that help offers over an open hint brings the answer', async () => {
    const game = await playAt({ level: 3, record: { keyCount: 1 } });
    payVideos();
    game.tap('tipBtn');
    game.help.errorTimes = 2;
    effects.play('kwibo_vut_error');
    game.step(0.7);
    game.tap('$openBtn');
    expect(fw.lsd.unlockTips2Lv.value).toEqual({ 2: 1 });
  });

  test('the answer costs a video, or a share on early levels where shares are on', async () => {
    const share = vi.fn<typeof device.share>((_what, answer) => answer(true));
    const game = await playAt({ level: 60, config: { share: 1 }, machine: { share } });
    expect(icon(game.help.getAnswerBtn)).toBe(false);
    game.tap('getAnswerBtn');
    expect([share.mock.calls.length, game.help.tipUINode.active, shared.tipUIOpenType]).toEqual([1, true, 2]);
    game.help.tipUINode.active = false;
    game.step(0.5);
    const video = payVideos();
    fw.cls.lvIndex.jumpToLv(61);
    bus.emit('game_initLevel');
    game.tap('getAnswerBtn');
    expect([video.mock.calls[0][0], game.help.tipUINode.active]).toEqual([cst.VideoADType.GAME_GET_ANSWER, true]);
    shared.lauchConfig.share = 0;
  });

  test('any level but the last can be skipped', async () => {
    const game = await playAt({ before: () => standIn('kwibo_vut_Skip') });
    const { source } = resources;
    resources.source = (path, answer) => void loop.after(0.3, () => source(path, answer));
    // An impatient player gets one panel all the same.
    game.tap('skipBtn');
    game.tap('skipBtn');
    game.step(0.5);
    expect(game.help.skipNode.children).toHaveLength(1);
    fw.cls.lvIndex.jumpToLv(Number.POSITIVE_INFINITY);
    game.help.onSkipBtn();
    game.step(0.1);
    expect([game.help.skipNode.children.length, shared.sceneMgr.tipsUI.active]).toEqual([1, true]);
  });

  test.each<[string, number, string | undefined, boolean, boolean]>([
    ['game_tip1', 1, undefined, true, false],
    ['game_tip2', 1, undefined, false, false],
    ['game_tip1', 1, '1', false, false],
    ['game_tip2', 1, '1', true, false],
    ['game_tip3', 1, undefined, true, true],
    ['game_tip7', 1, undefined, true, true],
    ['game_tip3', 0, undefined, false, false],
  ])('%s with %i keys and "%s" stored: pulse %s, hand %s', async (event, keyCount, known, pulses, hand) => {
    const game = await playAt({ record: { keyCount } });
    if (known) device.store.write('kwibo_vut_1to5firstClickTipBtn', known);
    bus.emit(event);
    game.step(0.3);
    expect([game.help.tipBtn.scale > 1, game.shows('tipsHand')]).toEqual([pulses, hand]);
    game.solve();
    expect([game.help.tipBtn.scale, game.help.tipsHand.active]).toEqual([1, false]);
  });

  test('every third wrong answer offers help; quick ones count as one, and a new start forgets them', async () => {
    let now = 0;
    const game = await playAt({
      machine: { now: () => new Date(2025, 0, 1, 12, 0, 0, now) },
      before: () => standIn('kwibo_vut_tipsGuidPanel'),
    });
    const guides = () => game.scene.classOnePanelRoot.children.length;
    const wrong = (times: number, gap: number) => {
      for (let i = 0; i < times; i++) {
        now += gap;
        effects.play('kwibo_vut_error');
      }
      game.step(0.1);
    };
    wrong(1, 1100);
    wrong(2, 400);
    wrong(1, 1100);
    expect(guides()).toBe(0);
    game.tap('restartBtn');
    wrong(2, 1100);
    expect(guides()).toBe(0);
    wrong(1, 1100);
    expect(guides()).toBe(1);
    // The clock of the phone is put right.
    now = -3_600_000;
    wrong(1, 1100);
    expect(game.help.errorTimes).toBe(1);
    shared.lauchConfig.isBrainTipsPage = 0;
    wrong(6, 1100);
    shared.lauchConfig.isBrainTipsPage = 1;
    expect(guides()).toBe(1);
  });

  test('help that is offered never opens under a finger', async () => {
    let now = 0;
    const game = await playAt({
      machine: { now: () => new Date(2025, 0, 1, 12, 0, now) },
      before: () => standIn('kwibo_vut_tipsGuidPanel'),
    });
    const guides = () => game.scene.classOnePanelRoot.children.length;
    const wrongWhileDragging = () => {
      const finger = touches.start(vec(375, 667));
      for (let i = 0; i < 3; i++) {
        now += 2;
        effects.play('kwibo_vut_error');
      }
      game.step(1);
      expect(guides()).toBe(0);
      return finger;
    };
    const first = wrongWhileDragging();
    game.tap('restartBtn');
    touches.end(first);
    game.step(0.2);
    expect(guides()).toBe(0);
    touches.end(wrongWhileDragging());
    game.step(0.2);
    expect(guides()).toBe(1);
  });

  test('a tap that was meant for the level opens no film when help comes up under it', async () => {
    let now = 0;
    const game = await playAt({ machine: { now: () => new Date(2025, 0, 1, 12, 0, now) } });
    const video = vi.spyOn(shared, 'QQPlayLookVideo').mockImplementation(() => {});
    for (let i = 0; i < 3; i++) {
      now += 2;
      effects.play('kwibo_vut_error');
    }
    game.step(0.4);
    const finger = touches.start(game.scene.classOnePanelRoot.find('$openBtn')!.worldBox().center);
    game.step(0.2);
    touches.end(finger);
    expect(video).not.toHaveBeenCalled();
    game.tap('$openBtn');
    expect(video).toHaveBeenCalledOnce();
  });
});
