import { beforeEach, expect, test } from 'vitest';
import { touches, vec, type Node } from '../../engine/index.ts';
import { openLevel } from '../support/level.ts';
beforeEach(() => touches.reset());
for (const frames of [1, 3, 10, 40])
  for (const way of [135, 160, 200, 320])
    test(`${frames} frames, ${way}`, async () => {
      const { level, step, clips, times, ...p } = await openLevel(1321);
      const find = (n: string): Node => level.node.find(n)!;
      const pull = (n: string, dx = 0, dy = -1) => {
        const from = find(n).worldBox().center;
        const f = touches.start(from);
        for (let i = 1; i <= frames; i++) { touches.move(f, from.plus(vec(dx * way * i / frames, dy * way * i / frames))); step(1 / 60); }
        touches.end(f);
        step(0.7);
      };
      pull('cloth2', 0, 1); // stuck
      pull('shoes1', 0, 1); pull('cloth1');
      const before = clips.filter(c => c.endsWith('error')).length;
      pull('shoes2', 1, 0);
      pull('cloth2', 0, -1);
      step(5);
      expect([before, clips.filter(c => c.endsWith('error')).length, times('game_success1').length]).toEqual([0, 0, 1]);
    });
