/** What counts as a drawing: a gown is to be drawn on a girl, from her waist over both of her slippers. */
import { expect, test } from 'vitest';
import { openLevel } from '../support/level.ts';

/** One line through all corners. */
const line = (start: string, ...ways: string[]) => [
  `hold ${start}`,
  ...ways.map(way => `move ${start} by ${way}`),
  'lift',
];

test.each([
  ['a gown that goes round the slippers', line('-60,-200', '-140,-220', '270,10', '-130,200')],
  ['only its two sides', [...line('-110,-220', '-80,-200'), ...line('-10,-220', '90,-200')]],
  ['a crooked scribble', line('-140,-230', '170,-30', '-190,-50', '190,-30', '-180,-60', '200,0')],
  ['a gown with a slip over her chin', line('-60,-130', '-120,-270', '250,0', '-110,250')],
])('%s counts', async (_, gestures) => {
  const { times, clips, ...player } = await openLevel(922);
  player.do(...gestures, 'wait 2.5');
  expect(times('game_success1')).toHaveLength(1);
  expect(clips).not.toContain('kwibo_vut_error');
});

test('an unfinished gown is refused only when the hand rests, and then leaves nothing behind', async () => {
  const { times, clips, ...player } = await openLevel(922);
  player.do('drag -120,-250 to 10,-250', 'wait 1', 'drag -150,-300 to 20,-300', 'wait 1');
  expect(clips).not.toContain('kwibo_vut_error');
  player.do('wait 1');
  expect(clips.filter(clip => clip === 'kwibo_vut_error')).toHaveLength(1);
  player.do('drag -180,-390 to 60,-390', 'wait 4');
  expect(times('game_success1')).toEqual([]);
});

test('scribbling over everything is no gown, and a tap is no drawing', async () => {
  const { times, clips, ...player } = await openLevel(922);
  player.do('tap -60,-300', 'wait 2');
  expect(clips).not.toContain('kwibo_vut_error');
  player.do('rub pen 3', 'wait 3');
  expect(times('game_success1')).toEqual([]);
  expect(clips).toContain('kwibo_vut_error');
});
