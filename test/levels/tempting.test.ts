/** Things that only tempt, and a street full of people who can be tapped and pushed. */
import { beforeEach, expect, test } from 'vitest';
import { touches } from '../../engine/index.ts';
import { openLevel } from '../support/level.ts';

beforeEach(() => touches.reset());

test.each([
  { way: 'tapped', gesture: 'tap bar', crosses: 1 },
  { way: 'pulled at', gesture: 'drag bar to maleDog', crosses: 0 },
])('a bone that is $way gets $crosses crosses and lies where it lay', async ({ gesture, crosses }) => {
  const { level, step, clips, ...player } = await openLevel(939);
  const bone = level.node.find('bar')!;
  const home = bone.position;
  player.do(gesture);
  step(1);
  expect(clips.filter(clip => clip === 'kwibo_vut_error')).toHaveLength(crosses);
  expect(bone.position).toEqual(home);
});

test('whoever takes the dog to push the street has not tapped him', async () => {
  const { level, step, clips, ...player } = await openLevel(939);
  player.do('drag maleDog by -99,0');
  step(1);
  expect(level.node.find('content')!.x).toBeCloseTo(-99);
  player.do('drag maleDog by -30,0');
  step(1);
  expect(level.node.find('content')!.x).toBeCloseTo(-250);
  expect(clips).not.toContain('kwibo_vut_error');
});
