/** What the phone itself tells a level: how bright its screen is, and that it is shaken while a finger helps. */
import { afterEach, expect, test, vi } from 'vitest';
import type { Component } from '../../engine/index.ts';
import { fw, Platform } from '../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { openLevel } from '../support/level.ts';

const shown = (level: Component, name: string) => level.node.find(name)!.active;

afterEach(() => {
  fw.pf = undefined;
  vi.unstubAllGlobals();
});

test.each([
  ['iOS 17.2', 0.19, 0.2],
  ['Android 14', 0.05, 0.06],
])('level 200 on %s: the firefly glows at a brightness of %d, and not at %d', async (system, dark, bright) => {
  let value = bright;
  const offShow = vi.fn();
  fw.pf = Platform.WECHAT_GAME;
  vi.stubGlobal('wx', {
    getSystemInfoSync: () => ({ system }),
    getScreenBrightness: ({ success }: { success(answer: object): void }) => success({ value }),
    offShow,
  });
  const { level, step } = await openLevel(200);
  const glows = [bright, dark, bright].map(now => {
    value = now;
    step(0.2);
    return shown(level, 'glow');
  });
  expect(glows).toEqual([false, true, false]);
  // Others wait for the game to come back to the foreground.
  level.node.destroy();
  expect(offShow).not.toHaveBeenCalled();
});

test('level 287: without a finger on its mouth the tube spills, and is full again 1.5 s later', async () => {
  const { level, step, times, ...player } = await openLevel(287);
  player.do('hold touchNode', 'lift', 'pose SHAKE 0.3');
  expect([shown(level, 'emptyTube'), shown(level, 'unMixTube')]).toEqual([true, false]);
  step(1.5);
  expect([shown(level, 'emptyTube'), shown(level, 'unMixTube')]).toEqual([false, true]);
  expect(times('game_quake')).toHaveLength(1);
  player.do('hold touchNode', 'pose SHAKE 0.3');
  expect(shown(level, 'mixTube')).toBe(true);
});

test("in a phone's browser a tap wakes the boy, with its cross, and shakes the tube", async () => {
  const phone = { isPhone: true, hasMotionSensors: true };
  const boy = await openLevel(286, phone);
  boy.do('tap dream');
  boy.step(1.5);
  expect([boy.times('game_success1').length, boy.clips.includes('kwibo_vut_error')]).toEqual([1, true]);
  const tube = await openLevel(287, phone);
  tube.do('tap touchNode', 'tap title');
  tube.step(1.5);
  expect(tube.times('game_success1')).toHaveLength(1);
});
