/** Pages between the riddles: when one can go on, and how an offered film ends. */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { bus, type Node, touches } from '../../engine/index.ts';
import { kwibo_vut_Common } from '../../script/kwibo_vut_Common.ts';
import { find, openLevel } from '../support/level.ts';

/** Stands in for the way to a film; `end` tells how the last one went. */
function films() {
  const ask = vi.spyOn(kwibo_vut_Common, 'QQPlayLookVideo').mockImplementation(() => {});
  ask.mockClear();
  return {
    ask,
    end: (earned: 0 | 1) => (ask.mock.lastCall![0] as (earned: 0 | 1) => void)(earned),
  };
}

/** A page of an earlier test would still hear what is meant for this one. */
let page: Node | undefined;

const open = async (design: number) => {
  const opened = await openLevel(design);
  page = opened.level.node;
  return opened;
};

beforeEach(() => {
  page?.destroy();
  touches.reset();
  kwibo_vut_Common.isShopLookVideo = 1;
});

describe('the break', () => {
  test('offers its film after 8.4 s and the way on after 13.6 s, and can be left once', async () => {
    const { ask } = films();
    const { level, step, times, ...player } = await open(205);
    const [film, pass] = ['btn1', 'btn2'].map(name => find(level, name));
    step(8.2);
    player.do('tap btn1');
    expect(ask).not.toHaveBeenCalled();
    step(0.2);
    player.do('tap btn1', 'tap btn1');
    expect(ask).toHaveBeenCalledTimes(1);
    expect([film.active, pass.active]).toEqual([true, false]);
    step(5.1);
    player.do('tap btn2');
    step(4);
    player.do('tap btn2');
    step(4);
    expect(times('game_success1')).toHaveLength(1);
    expect(times('game_success2')[0] - times('game_success1')[0]).toBeCloseTo(2.3, 1);
  });

  test('says thanks for a film at once, and then nothing else', async () => {
    const { ask, end } = films();
    const { level, step, times, ...player } = await open(205);
    step(9);
    player.do('tap btn1');
    end(0);
    step(0.6);
    player.do('tap btn1');
    expect(ask).toHaveBeenCalledTimes(2);
    end(1);
    step(6);
    expect(['btn2', 'btn3'].map(name => find(level, name).active)).toEqual([false, true]);
    player.do('tap btn3');
    expect(times('game_success1')).toHaveLength(1);
  });

  test("hears the shell's answers only while they are meant for it", async () => {
    films();
    const { level, step, ...player } = await open(205);
    kwibo_vut_Common.isShopLookVideo = 7;
    bus.emit('unityAds1');
    expect([find(level, 'btn3').active, kwibo_vut_Common.isShopLookVideo]).toEqual([false, 7]);
    step(9);
    player.do('tap btn1');
    bus.emit('unityAds1');
    expect([find(level, 'btn3').active, kwibo_vut_Common.isShopLookVideo]).toEqual([true, 1]);
  });
});

describe('the button in the river', () => {
  test('a touch of less than 2 units asks for a film; a longer one only moves the button', async () => {
    const { ask } = films();
    const { level, ...player } = await open(207);
    player.do('drag btn1 by 2,0');
    expect(ask).not.toHaveBeenCalled();
    player.do('drag btn1 by 1,-1');
    expect(ask).toHaveBeenCalledTimes(1);
    player.do('hold btn1', 'move btn1 by 0,600');
    expect(find(level, 'btn1').y).toBeLessThanOrEqual(390);
  });

  test.each(['share1', 'a film'])('%s solves it, once', async way => {
    const { end } = films();
    const { step, times, ...player } = await open(207);
    player.do('tap btn2');
    if (way === 'a film') end(1);
    else bus.emit(way);
    bus.emit('share1');
    step(4);
    expect(times('game_success1')).toHaveLength(1);
    expect(times('game_success2')).toHaveLength(1);
  });
});
