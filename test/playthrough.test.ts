/**
 * The whole game as a new player goes through it: from the first egg to the last level, through every theme mode, with
 * all that is offered on the way. Whoever plays here looks at the screen and does what lies uppermost.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { Button, bus, device, director, loop, type Node, onFault, touches, vec, view } from '../engine/index.ts';
import { fw } from '../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { eggs } from '../script/common/growthEggs.ts';
import { rooms } from '../script/common/growthRooms.ts';
import { allStudents } from '../script/common/growthStudents.ts';
import { titles } from '../script/common/growthTitles.ts';
import { levelPath, levels } from '../script/common/levels.ts';
import { kwibo_vut_Common as shared } from '../script/kwibo_vut_Common.ts';
import type { quimbel_game } from '../script/quimbel_game.ts';
import { CLEAR_MAPS } from '../script/startup/wib_rek_StartUp_DataIniter.ts';
import { KEYS_BY_DAY } from '../script/ui/panel/kwibo_vut_signInPanel.ts';
import { readTemplate } from '../tools/host.ts';
import { useFilms } from '../tools/play/films.ts';
import { Player } from '../tools/play/player.ts';
import { type Game, startGame } from './support/game.ts';

const MODES = [...CLEAR_MAPS.keys()];
/** Seconds that a player looks at something new, and those after which he gives up. */
const LOOK = 0.8;
const PATIENCE = 20;
/** Not every game of luck is won at once. */
const TRIES = 3;
/** Nothing that a player does leads round in circles for so long. */
const ACTIONS = 5000;
/** The level that greets with a key. */
const GIFT_LEVEL = 61;

class Journey {
  /** Keys that the player must have by now. */
  keys = 1;
  readonly faults: string[] = [];
  private day = 0;
  private crownTaps = 2;
  private endTaps = 5;
  private tries = 0;
  private readonly player = new Player(director.world);
  /** Where eggs hide on the home scene, and the way to the one in level select. */
  private readonly hunts = [
    () => this.player.do('drag house by -80,0'),
    () => this.player.do('drag roomNameBg by 0,-60'),
    () => this.tap('easterEggUIBtn'),
    () => this.tap('guankaBtn'),
  ];

  constructor(private readonly game: Game) {
    onFault((error, where) => this.fault(`${where}: ${error}`));
    this.sleep();
  }

  /** Plays until nothing is left to do, or until there is no way on. */
  play(): void {
    try {
      for (let i = 0; this.goOn(); i++) if (i > ACTIONS) throw new Error('the way leads round in circles');
    } catch (error) {
      this.fault((error as Error).message);
    }
  }

  private fault(what: string): void {
    const { currentGameIndex: mode, currentLevel: level } = fw.cls.lvIndex;
    this.faults.push(`${director.sceneName}, mode ${mode}, level ${level} (${shared.setLevelMap(level - 1)}): ${what}`);
  }

  /** The phone is put away until the next morning. */
  private sleep(): void {
    view.events.emit('hide');
    const begin = new Date(2027, 0, ++this.day, 9).getTime() - loop.time * 1000;
    device.now = () => new Date(begin + loop.time * 1000);
    view.events.emit('show');
  }

  /** The uppermost of those that can be seen. */
  private find(...names: string[]): Node | undefined {
    return [...director.world.all()].findLast(n => names.includes(n.name) && n.isActiveInTree);
  }

  private until(what: () => string, isSo: () => boolean): void {
    for (let t = 0; !isSo(); t += 0.1) {
      if (t > PATIENCE) throw new Error(what());
      this.game.step(0.1);
    }
  }

  private tap(...names: string[]): void {
    const hit = () => touches.under(this.find(...names)?.worldBox().center ?? vec());
    const isFree = () => {
      const [node, top] = [this.find(...names), hit()];
      return !!node && !!top && ([...node.all()].includes(top) || (!!top.get(Button) && [...top.all()].includes(node)));
    };
    this.game.step(LOOK);
    this.until(() => `"${names}" cannot be tapped, "${hit()?.name}" lies there`, isFree);
    touches.end(touches.start(this.find(...names)!.worldBox().center));
    this.game.step(LOOK);
  }

  private goOn(): boolean {
    const panel = Object.keys(this.panels).find(name => this.find(name));
    if (panel) this.panels[panel]();
    else if (director.sceneName === 'quimbel_start') return this.atHome();
    else if (director.sceneName === 'quimbel_level') this.atLevelSelect();
    else if (director.sceneName === 'quimbel_game') this.atLevel();
    else this.game.step(0.1);
    return true;
  }

  /** What may lie over a scene, the uppermost first, and what there is to tap. */
  private readonly panels: Record<string, () => void> = {
    easterEggGetNode: () => this.tap('m_btnVideo'),
    easterEggItemShowNode: () => this.tap('m_btnOK'),
    easterEggUINode: () => this.tap(this.find('m_videoNode') ? 'm_videoNode' : 'm_btnClose'),
    kwibo_vut_moreGameSelect: () => this.tap(`$newGame${this.begun}Btn`),
    kwibo_vut_signInPanel: () => {
      this.keys += 2 * KEYS_BY_DAY[Object.keys(fw.lsd.signInState.value).length - 1];
      this.tap('$videoGet1Btn');
      this.game.step(2);
    },
    treasurePanel: () => {
      this.until(
        () => 'the chest stays shut',
        () => !!this.find('energy'),
      );
      this.keys += Number(this.find('energy')!.text.replace('x ', ''));
      this.tap('videoBtn');
      this.game.step(1);
    },
    kwibo_vut_tipsGuidPanel: () => this.tap('$closeBtn'),
    newGameOpenNode: () => this.tap('m_btnOpen'),
    kwibo_vut_promote: () => this.tap('okBtn'),
    kwibo_vut_growthLineRoomLevelShow: () => this.tap('m_btnHome'),
    // What can be had for a video comes first.
    kwibo_vut_growthLineStudentGetShow: () =>
      this.tap(['m_btnGetRole', 'm_btnBeautiful', 'm_btnHome', 'm_btnOK'].find(name => this.find(name))!),
    successUI: () => {
      if (this.crownTaps-- > 0) this.tap('imgCrown');
      else if (fw.bb.canSignIn.value) this.tap('taskBtn');
      else this.tap('nextBtnNode', 'backBtnNode');
    },
  };

  /** A theme mode that was left before its end. */
  private get begun(): number | undefined {
    const hasBegun = (mode: number) => Object.keys(fw.lsd[CLEAR_MAPS[mode]].value).length > 0;
    return MODES.slice(1).find(mode => hasBegun(mode) && !shared.checkIfNewGameAllCompleted(mode));
  }

  /** False once everything is done. */
  private atHome(): boolean {
    this.game.step(LOOK);
    this.player.root = director.world;
    const earned = ['m_imgEgg1', 'm_btnUpgrade', 'btnGet'].find(name => this.find(name));
    // A house that was dragged opens the list of all of them.
    if (this.find('ladder')) this.tap('m_btnClose');
    else if (earned) this.tap(earned);
    else if (fw.lsd.clearLv.value[1] && this.hunts.length) this.hunts.shift()!();
    else if (this.begun) this.tap('newGameBtn2');
    else if (MODES.every(mode => shared.checkIfNewGameAllCompleted(mode))) return false;
    else {
      this.sleep();
      this.tap('startBtn');
    }
    return true;
  }

  /** Five quick taps on the end of the list find an egg. */
  private atLevelSelect(): void {
    const end = () => this.find(`chapter${Math.ceil(shared.maxLevel / 24) + 1}`);
    this.player.root = director.world;
    if (this.endTaps === 0) this.tap('backBtn');
    else if ((end()?.worldBox().center.x ?? view.width) >= view.width) this.player.do('swipe 600,600 left 400');
    else {
      this.endTaps--;
      this.game.tap(end()!.name);
    }
  }

  private atLevel(): void {
    const scene = shared.gameScene as quimbel_game;
    const design = shared.setLevelMap(fw.cls.lvIndex.currentLevel - 1)!;
    const stands = () => scene.levelNode.children[0]?.name === `kwibo_vut_level${design}`;
    this.game.step(LOOK);
    // A panel may have come meanwhile.
    if (scene.successState || !stands() || this.find(...Object.keys(this.panels))) return;
    const { now } = device;
    this.tries++;
    try {
      // Some answers count the seconds from the moment at which the level stands.
      if (this.tries > 1) this.game.tap('restartBtn');
      this.game.step(0.1);
      this.answer(scene, design);
      this.tries = 0;
    } catch (error) {
      if (this.tries === TRIES) this.giveUp(error as Error);
    }
    for (const line of ['lift', 'pose none']) this.player.do(line);
    device.now = now;
    this.player.remarks.clear();
    this.countKeys(design);
  }

  /** The rest of the game can be played all the same. */
  private giveUp(error: Error): void {
    this.tries = 0;
    this.fault([error.message, ...this.player.remarks].join('; '));
    for (const event of ['game_success1', 'game_success2']) bus.emit(event);
  }

  private answer(scene: quimbel_game, design: number): void {
    const { right, chance } = readTemplate(levelPath(design)).play!;
    this.player.root = scene.levelNode.children[0];
    for (const line of right) if (!chance || !scene.successState) this.player.do(line);
    this.until(
      () => 'it is not solved',
      () => scene.successState === 2,
    );
  }

  private countKeys(design: number): void {
    if (design === GIFT_LEVEL && !this.tries) this.keys++;
    const { value } = fw.lsd.keyCount;
    if (value !== this.keys) this.fault(`the player has ${value} keys in place of ${this.keys}`);
    this.keys = value;
  }
}

/** What the engine would still serve, seen or not. */
function inMemory() {
  const { components, hostTimers } = loop as unknown as { components: Set<unknown>; hostTimers: unknown[] };
  const heard = [bus, director.events, view.events, touches.events].flatMap(events => {
    const { listeners } = events as unknown as { listeners: Map<string, { owner?: { isGone: boolean } }[]> };
    return [...listeners].flatMap(([event, list]) => list.flatMap(l => (l.owner?.isGone ? [] : event)));
  });
  const nodes = [...director.world.all()].length;
  return { nodes, components: components.size, timers: hostTimers.length, fingers: touches.count, heard: heard.sort() };
}

afterEach(() => void vi.restoreAllMocks());

test('a new player gets through all of it, wins everything, and leaves nothing behind', {
  timeout: 300_000,
}, async () => {
  for (const say of ['log', 'error', 'warn'] as const) vi.spyOn(console, say).mockImplementation(() => {});
  const game = await startGame({ levels, until: 'quimbel_start' });
  useFilms();
  const { heard } = inMemory();
  const journey = new Journey(game);
  journey.play();
  expect(journey.faults).toEqual([]);

  const { lsd } = fw;
  const ids = (students: { studentId: number }[]) => students.map(s => s.studentId).sort((a, b) => a - b);
  expect({
    titles: Object.keys(lsd.unlockGrowthLineLv.value).map(Number),
    house: shared.growthLineCommon.getCurGrowthLineRoomTitle().lv,
    students: ids(lsd.growthLineStudentGetArr.value),
    secondLooks: Object.values(lsd.uglyWomanChangeImgList.value).map(look => look.changeImg),
    eggs: Object.entries(lsd.easterEggGetArr.value).flatMap(([id, egg]) => (egg.unlock ? id : [])),
    keys: lsd.keyCount.value,
  }).toEqual({
    titles: titles.slice(1).map(t => t.lv),
    house: rooms.length,
    students: ids(allStudents),
    secondLooks: [1, 1, 1],
    eggs: Object.keys(eggs),
    keys: journey.keys,
  });

  // The same player comes back to a game that has just started.
  const end = inMemory();
  expect(end.heard).toEqual(heard);
  const again = await startGame({ levels, storage: device.store, until: 'quimbel_start' });
  again.step(2);
  expect(end).toEqual(inMemory());
});
