/** Rules of the riddles in steps that their own solutions do not show. */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { type Component, type Node, touches, type Vec, vec } from '../../engine/index.ts';
import { kwibo_vut_Common } from '../../script/kwibo_vut_Common.ts';
import { bounded } from '../../subpackages/level/kit/ways.ts';
import { find, openLevel } from '../support/level.ts';

const crosses = (of: Node) => of.children.filter(n => n.name === 'wrong' && n.active);

/** Glides end within a millionth of a unit. */
const standsAt = (thing: Node, place: Vec) => thing.position.distance(place) < 0.001;

/** One finger, and a frame after each of its moves. */
const finger = (step: (seconds: number) => void, at: Vec) => {
  const id = touches.start(at);
  return {
    move(to: Vec) {
      touches.move(id, to);
      step(1 / 60);
    },
    lift: () => touches.end(id),
  };
};

beforeEach(() => touches.reset());

describe('the steps', () => {
  test('come one after another, and each only once', async () => {
    const { level, step, ...player } = await openLevel(748);
    const [wand, frog, prince] = ['magicWandk', 'frog', 'prince'].map(name => find(level, name));
    const home = wand.position;
    player.do('drag frog to mermaid', 'tap tail', 'tap tail', 'drag magicWandk to mermaid');
    step(0.2);
    expect([wand.active, frog.active, prince.active]).toEqual([true, true, false]);
    expect(standsAt(wand, home)).toBe(true);
    player.do('drag magicWandk to frog', 'tap tail');
    expect([wand.active, frog.active, prince.active]).toEqual([false, false, true]);
    player.do('drag prince to clock');
    step(1);
    expect(player.times('game_success1')).toEqual([]);
    expect(player.clips).not.toContain('kwibo_vut_error');
    player.do('drag prince to mermaid', 'tap mermaid');
    step(5);
    expect(player.times('game_success2')[0] - player.times('game_success1')[0]).toBeCloseTo(1.4, 1);
    expect(player.clips).not.toContain('kwibo_vut_error');
  });

  test('what a mermaid craves has to wait until her costume is off', async () => {
    const { level, step, ...player } = await openLevel(752);
    player.do('drag fishhook to pool', 'drag fish to sun', 'drag driedFish to girlNode1');
    step(0.5);
    expect(find(level, 'driedFish').active).toBe(true);
    player.do('tap girlNode2', 'wait 0.5', 'drag driedFish to girlNode1');
    step(3);
    expect(player.times('game_success1')).toHaveLength(1);
  });

  test('a wrong button gets a cross where it stands, without a quake; the code 2 is not wrong', async () => {
    const { level, step, ...player } = await openLevel<Component & { onBtn(answer: object, code: string): void }>(748);
    const mermaid = find(level, 'mermaid');
    level.onBtn({ target: mermaid }, '2');
    expect(crosses(level.node)).toEqual([]);
    player.do('tap mermaid');
    expect(crosses(level.node).map(cross => cross.position)).toEqual([mermaid.position]);
    step(1);
    expect(crosses(level.node)).toEqual([]);
    expect(player.times('game_quake')).toEqual([]);
  });

  test('the video item goes home and offers a film, or gets a cross when there is none', async () => {
    const lookVideo = vi.fn();
    kwibo_vut_Common.gameScene = { lookVideo } as unknown as typeof kwibo_vut_Common.gameScene;
    const videos = vi.spyOn(kwibo_vut_Common, 'getConditionByTag').mockReturnValue(true);
    const { level, step, ...player } = await openLevel(748);
    const phone = find(level, 'phone');
    const home = phone.position;
    player.do('drag phone to mermaid');
    expect(lookVideo).toHaveBeenCalledTimes(1);
    videos.mockReturnValue(false);
    player.do('drag phone to mermaid');
    expect(lookVideo).toHaveBeenCalledTimes(1);
    expect(crosses(phone)).toHaveLength(1);
    step(0.2);
    expect(standsAt(phone, home)).toBe(true);
    videos.mockRestore();
    kwibo_vut_Common.gameScene = undefined;
  });
});

test('a bounded piece is put back at the border, and that step is lost', () => {
  const to = vec(30, 400);
  expect(bounded(to, vec(20, 350))).toEqual(to);
  expect(bounded(to, vec(20, 351))).toEqual(vec(20, 340));
  expect(bounded(to, vec(20, -411))).toEqual(vec(20, -400));
  expect(bounded(to, vec(-380, 0))).toEqual(vec(-375, 0));
});

describe('the star of 749', () => {
  test('takes a shake of more than 0.2 s', async () => {
    const { level, ...player } = await openLevel(749);
    player.do('pose SHAKE 0.15', 'wait 0.1', 'pose SHAKE 0.15');
    expect(find(level, 'dizzy').active).toBe(false);
    player.do('pose SHAKE 0.3');
    expect(find(level, 'dizzy').active).toBe(true);
  });

  test("the tester's button brings it out, but not once the level is solved", async () => {
    const button = vi.spyOn(kwibo_vut_Common, 'createResult');
    const { level, step, ...player } = await openLevel(749);
    const [{ fn }] = button.mock.lastCall!;
    const star = find(level, 'dizzy');
    fn();
    expect(star.active).toBe(true);
    player.do('drag dizzy to necklackNode1', 'drag necklackNode2 to mermaid');
    fn();
    expect(star.active).toBe(false);
    step(3);
    expect(player.times('game_success1')).toHaveLength(1);
    button.mockRestore();
  });
});

describe('rubbing', () => {
  test('one long stroke clears the sand of 750 where many short ones do not', async () => {
    const { level, step, times, ...player } = await openLevel(750);
    const at = find(level, 'skirt').worldPosition;
    const stroke = (moves: number) => {
      const hand = finger(step, at);
      for (let i = 1; i <= moves; i++) hand.move(at.plus(i % 2 ? 10 : 0, 0));
      hand.lift();
    };
    stroke(60);
    player.do('tap shoe');
    for (let i = 0; i < 45; i++) stroke(1);
    stroke(43);
    expect(times('game_success1')).toEqual([]);
    stroke(45);
    expect(times('game_success1')).toHaveLength(1);
  });

  test('a finger that stays on a V of 234 rubs it away', async () => {
    const { times, ...player } = await openLevel(234);
    player.do('hold v', 'move v by 40,0');
    for (let i = 0; i < 5; i++) player.do('move v by -80,0', 'move v by 80,0');
    player.do('wait 1');
    expect(times('game_success1')).toHaveLength(1);
  });

  test.each([
    {
      design: 751,
      on: 'brushNode2',
      first: ['drag bowl to mermaidNode1', 'drag brushNode1 to mermaidNode2'],
      beyond: 80,
      moves: 85,
    },
    { design: 1081, on: 'touch', first: [], beyond: 30, moves: 51 },
  ])(
    'level $design takes $moves moves more than $beyond from the start',
    async ({ design, on, first, beyond, moves }) => {
      const { level, step, times, ...player } = await openLevel(design);
      player.do(...first);
      const thing = find(level, on);
      if (design === 751) thing.worldPosition = find(level, 'boardNode2').worldPosition;
      const at = thing.worldPosition;
      const hand = finger(step, at);
      const rub = (times: number, way: number) => {
        for (let i = 0; i < times; i++) hand.move(at.plus(0, i % 2 ? way : way - 4));
      };
      rub(20, beyond);
      rub(moves - 1, beyond + 5);
      step(2);
      expect(times('game_success1')).toEqual([]);
      rub(1, beyond + 5);
      step(2);
      expect(times('game_success1')).toHaveLength(1);
    },
  );
});

describe('the pills of 1079', () => {
  test('merge only with what has been delivered, and the last one leaves the golden pill', async () => {
    const { level, step, ...player } = await openLevel(1079);
    const [pill1, pill2, gold] = ['pill1', 'pill2', 'goldPill'].map(name => find(level, name));
    const home = pill1.position;
    const order = () => player.do('tap girlNode1', 'wait 0.4');
    order();
    player.do('drag pill1 to pill2', 'wait 0.2');
    expect(standsAt(pill1, home)).toBe(true);
    order();
    order();
    order();
    const clicks = player.clips.length;
    order();
    expect(player.clips).toHaveLength(clicks);
    player.do('drag pill3 to pill1', 'drag pill1 to pill2', 'wait 0.5', 'drag goldPill to man', 'wait 0.2');
    expect(standsAt(gold, pill2.position)).toBe(true);
    player.do('drag goldPill to girlNode1');
    step(1.3);
    expect(player.times('game_success1')).toEqual([]);
    step(0.2);
    expect(player.times('game_success1')).toHaveLength(1);
  });
});

test('in 1080 only fingers that close show the moon', async () => {
  const { level, step, ...player } = await openLevel(1080);
  const far = find(level, 'sceneNode2');
  player.do('pinch sceneNode1 out', 'swipe sceneNode1 left', 'wait 1');
  expect(far.active).toBe(false);
  const at = find(level, 'sceneNode1').worldPosition;
  const [first, second] = [touches.start(at), touches.start(at.plus(8, 0))];
  touches.move(second, at);
  step(1 / 60);
  touches.end(first);
  touches.end(second);
  step(1);
  expect(far.active).toBe(false);
  player.do('pinch sceneNode1 in', 'wait 1');
  expect(far.active).toBe(true);
});

test('in 871 the fight shows what it costs both', async () => {
  const { level, step, ...player } = await openLevel(871);
  const losses = ['textNode1', 'textNode2'].map(name => find(level, name));
  const seen = new Set<Node>();
  player.do('tap children');
  for (let t = 0; t < 2; t += 0.05) {
    step(0.05);
    for (const loss of losses) if (loss.active) seen.add(loss);
  }
  expect([...seen]).toEqual(losses);
});
