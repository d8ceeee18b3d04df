/** What counts as the same word, and when the box invites to type. */
import { expect, test } from 'vitest';
import { EditBox } from '../../engine/index.ts';
import type { AnswerBox } from '../../subpackages/level/kit/answerBox.ts';
import { openLevel } from '../support/level.ts';

const open = async () => {
  const player = await openLevel<AnswerBox>(84);
  return { ...player, box: player.level.node.getAll(EditBox)[0], invites: () => player.level.inputBgNode.active };
};

test.each([
  { typed: ' 三分钟\n', right: true },
  { typed: '\u3000\u00a03分钟\t\ufeff', right: true },
  { typed: '三 分钟', right: false },
  { typed: '\uff13分钟', right: false },
  { typed: '  ', right: false },
])('$typed', async ({ typed, right }) => {
  const { box, step, ...player } = await open();
  box.typed(typed);
  player.do('tap okBtn', 'tap okBtn');
  step(1);
  expect(player.times('game_success1')).toHaveLength(right ? 1 : 0);
  expect(player.times('game_quake')).toHaveLength(right ? 0 : 1);
  expect(box.text).toBe(typed);
});

test('the box invites to type only while it is empty and nobody types', async () => {
  const { box, step, invites } = await open();
  step(0.1);
  expect(invites()).toBe(true);
  box.isFocused = true;
  step(0.1);
  expect(invites()).toBe(false);
  box.typed('三');
  box.isFocused = false;
  step(0.1);
  expect(invites()).toBe(false);
  box.typed('');
  step(0.1);
  expect(invites()).toBe(true);
});
