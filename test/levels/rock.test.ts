/** A rock that breaks when it falls the second time. */
import { expect, test } from 'vitest';
import { touches } from '../../engine/index.ts';
import type { kwibo_vut_level374 } from '../../subpackages/level/kwibo_vut_level374.ts';
import { openLevel } from '../support/level.ts';

test('jerked up several times in a moment, the rock still breaks only once', async () => {
  const { level, step } = await openLevel<kwibo_vut_level374>(374);
  const jerk = () => {
    const { center } = level.stone.worldBox();
    const finger = touches.start(center);
    touches.move(finger, center.plus(0, 40));
    touches.end(finger, center.plus(0, 40));
    step(0.03);
  };
  for (let i = 0; i < 4; i++) jerk();
  step(2);
  expect(level.contentNode.children.filter(piece => piece.active)).toHaveLength(2);
});
