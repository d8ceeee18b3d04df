/**
 * The whole game as a new player goes through it: from the first egg to the last level, through every theme mode, with
 * everything that is offered on the way. Whoever plays here looks at the screen and does what stands uppermost there.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { bus, device, director, loop, type Node, onFault, touches, vec, view } from '../engine/index.ts';
import { fw } from '../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { eggs } from '../script/common/growthEggs.ts';
import { rooms } from '../script/common/growthRooms.ts';
import { allStudents } from '../script/common/growthStudents.ts';
import { titles } from '../script/common/growthTitles.ts';
import { levelPath, levels } from '../script/common/levels.ts';
import { kwibo_vut_Common as shared } from '../script/kwibo_vut_Common.ts';
import type { quimbel_game } from '../script/quimbel_game.ts';
import { readTemplate } from '../tools/host.ts';
import { useFilms } from '../tools/play/films.ts';
import { Player } from '../tools/play/player.ts';
import { CLEAR_MAPS } from '../script/startup/wib_rek_StartUp_DataIniter.ts';
import { type Game, startGame } from './support/game.ts';

const MODES = [0, 1, 2, 3, 4, 5, 6, 7];
/** Seconds until a panel or a button has arrived, and those after which a player gives up. */
const ARRIVAL = 0.8;
const PATIENCE = 20;

afterEach(() => void vi.restoreAllMocks());

const pathOf = (n?: Node): string => (n ? `${pathOf(n.parent)}/${n.name}` : "");
class Journey {
  /** Keys that the player must have by now. */
  keys = 1;
  readonly faults: string[] = [];
  private day = 0;
  private readonly player = new Player(director.world);
  /** What there is to find, besides what has been earned. */
  private readonly hunts = [
    () => this.player.do('drag house by -80,0'),
    () => this.player.do('drag roomNameBg by 0,-60'),
    () => this.tap('easterEggUIBtn'),
    () => this.tap('guankaBtn'),
  ];
  private endTaps = 5;
  private crownTaps = 2;

  constructor(private readonly game: Game) {
    this.sleep();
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
    this.game.step(ARRIVAL);
    const hit = () => touches.under(this.find(...names)?.worldBox().center ?? vec());
    const isFree = () => [...(this.find(...names)?.all() ?? [])].includes(hit()!);
    this.until(() => `"${names}" cannot be tapped: "${pathOf(hit())}" lies there`, isFree);
    touches.end(touches.start(this.find(...names)!.worldBox().center));
    this.game.step(ARRIVAL);
  }

  /** Plays until nothing is left to do. */
  play(): void {
    while (this.goOn());
  }

  private goOn(): boolean {
    const panel = Object.keys(this.panels).find(name => this.find(name));
    process.stderr.write(`${loop.time.toFixed(1)} ${director.sceneName} ${panel}\n`);
    if (panel) this.panels[panel]();
    else if (director.sceneName === 'quimbel_start') return this.atHome();
    else if (director.sceneName === 'quimbel_level') this.atLevelSelect();
    else if (director.sceneName === 'quimbel_game') this.solve();
    else this.game.step(0.1);
    return true;
  }

  // ---- what a player does about the panels, the uppermost first

  private readonly panels: Record<string, () => void> = {
    easterEggGetNode: () => this.tap('m_btnVideo'),
    easterEggItemShowNode: () => this.tap('m_btnOK'),
    easterEggUINode: () => this.tap(this.find('m_videoNode') ? 'm_videoNode' : 'm_btnClose'),
    kwibo_vut_moreGameSelect: () => this.tap(`$newGame${this.begun}Btn`),
    kwibo_vut_signInPanel: () => {
      const day = Object.keys(fw.lsd.signInState.value).length;
      this.keys += 2 * [1, 1, 2, 2, 3][day - 1];
      this.tap('$videoGet1Btn');
      this.game.step(2);
    },
    treasurePanel: () => {
      this.until(() => 'the chest stays shut', () => !!this.find('videoBtn'));
      this.keys += Number(this.find('energy')!.text.slice(2));
      this.tap('videoBtn');
      this.game.step(1);
    },
    newGameOpenNode: () => this.tap('m_btnOpen'),
    kwibo_vut_promote: () => this.tap('okBtn'),
    kwibo_vut_growthLineRoomLevelShow: () => this.tap('m_btnHome'),
    // The second student of a level comes first, who is only there now.
    kwibo_vut_growthLineStudentGetShow: () =>
      this.tap(this.find('m_btnGetRole') ? 'm_btnGetRole' : this.find('m_btnHome', 'm_btnOK')!.name),
    successUI: () => {
      if (this.crownTaps-- > 0) this.tap('imgCrown');
      else if (fw.bb.canSignIn.value) this.tap('taskBtn');
      else this.tap('nextBtnNode', 'backBtnNode');
    },
  };

  // ---- scenes

  /** A theme mode that was left before its end. */
  private get begun(): number | undefined {
    return MODES.slice(1).find(
      mode => Object.keys(fw.lsd[CLEAR_MAPS[mode]].value).length && !shared.checkIfNewGameAllCompleted(mode),
    );
  }

  /** False once everything is done. */
  private atHome(): boolean {
    this.game.step(ARRIVAL);
    this.player.root = director.world;
    const button = this.find('m_imgEgg1') ?? this.find('m_btnUpgrade') ?? this.find('btnGet');
    if (button) this.tap(button.name);
    else if (fw.lsd.clearLv.value[1] && this.hunts.length) this.hunts.shift()!();
    else if (this.begun) this.tap('newGameBtn2');
    else if (MODES.every(mode => shared.checkIfNewGameAllCompleted(mode))) return false;
    else {
      this.sleep();
      this.tap('startBtn');
    }
    return true;
  }

  private atLevelSelect(): void {
    const end = `chapter${Math.ceil(shared.maxLevel / 24) + 1}`;
    this.player.root = director.world;
    if (this.endTaps-- <= 0) this.tap('backBtn');
    else {
      while (this.find(end)!.worldBox().center.x > view.width) this.player.do('swipe 0,0 left 300');
      this.game.tap(end);
    }
  }

  private solve(): void {
    const { levelNode, successState } = shared.gameScene as quimbel_game;
    const { currentGameIndex: mode, currentLevel: level } = fw.cls.lvIndex;
    const name = `kwibo_vut_level${shared.setLevelMap(level - 1)}`;
    this.game.step(ARRIVAL);
    if (successState || levelNode.children[0]?.name !== name || this.find(...Object.keys(this.panels))) return;
    const t0 = performance.now();
    try {
      this.answer(name);
    } catch (error) {
      this.faults.push(`level ${level} of mode ${mode}, ${name}: ${(error as Error).message}; ${[...this.player.remarks]}`);
      for (const event of ['game_success1', 'game_success2']) bus.emit(event);
    }
    this.player.remarks.clear();
    if (fw.lsd.keyCount.value !== this.keys) {
      this.faults.push(`${name}: ${fw.lsd.keyCount.value} ${this.keys}`);
      this.keys = fw.lsd.keyCount.value;
    }
  }

  private answer(name: string): void {
    const scene = shared.gameScene as quimbel_game;
    const { right, chance } = readTemplate(levelPath(Number(name.slice(15)))).play!;
    const { now } = device;
    this.player.root = scene.levelNode.children[0];
    for (const line of right) if (!chance || !scene.successState) this.player.do(line);
    for (const line of ['lift', 'pose none']) this.player.do(line);
    device.now = now;
    this.until(() => 'it is not solved', () => scene.successState === 2);
  }
}

test('every level of every mode brings what it promises, and nothing is left behind', { timeout: 120_000 }, async () => {
  for (const say of ['log', 'error', 'warn'] as const) vi.spyOn(console, say).mockImplementation(() => {});
  const game = await startGame({ levels, until: 'quimbel_start' });
  useFilms();
  const journey = new Journey(game);
  onFault((error, where) => void journey.faults.push(`${where}: ${error}`));
  try { journey.play(); } catch (e) { 
    process.stderr.write(`${journey.faults.join('\n')}\n`);
    const dump = (n: Node, d: number): void => { if (d < 4 || /[eE]gg/.test(n.name)) { process.stderr.write(`${' '.repeat(d)}${n.name} ${n.active} ${n.opacity}\n`);} for (const c of n.children) dump(c, d + 1); }; dump(director.world, 0);
process.stderr.write(`${director.sceneName} ${fw.cls.lvIndex.currentGameIndex} ${fw.cls.lvIndex.currentLevel} ${(e as Error).stack}\n`); throw e; }
  process.stderr.write(`${journey.faults.join('\n')}\n`);
  expect(journey.faults).toEqual([]);
});
