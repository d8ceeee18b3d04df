/** A rock that breaks when it falls the second time. */
import { expect, test } from 'vitest';
import type { kwibo_vut_level374 } from '../../subpackages/level/kwibo_vut_level374.ts';
import { openLevel } from '../support/level.ts';

test('lifted again while it falls, the rock still breaks only once', async () => {
  const { level, step, ...player } = await openLevel<kwibo_vut_level374>(374);
  const pieces = () => level.contentNode.children.filter(piece => piece.active);
  player.do('drag stone by 0,200');
  step(1);
  expect(pieces()).toHaveLength(0);
  player.do('drag stone by 0,200', 'drag stone by 0,100');
  step(2);
  expect(pieces()).toHaveLength(2);
});
