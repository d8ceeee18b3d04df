/** Things that only tempt, and a street full of people who can be tapped and pushed. */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { touches } from '../../engine/index.ts';
import { kwibo_vut_Common } from '../../script/kwibo_vut_Common.ts';
import { openLevel } from '../support/level.ts';

beforeEach(() => touches.reset());
afterEach(() => vi.restoreAllMocks());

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

test.each([
  { gesture: 'drag bucket by 0,200', offered: true, films: 0, crosses: 0 },
  { gesture: 'tap bucket', offered: true, films: 1, crosses: 0 },
  { gesture: 'drag bucket by 0,200', offered: false, films: 0, crosses: 1 },
])('$gesture with a film offered: $offered asks for $films films', async ({ gesture, offered, films, crosses }) => {
  vi.spyOn(kwibo_vut_Common, 'getConditionByTag').mockReturnValue(offered);
  const lookVideo = vi.fn();
  vi.spyOn(kwibo_vut_Common, 'gameScene', 'get').mockReturnValue({ lookVideo } as never);
  const { step, clips, ...player } = await openLevel(945);
  player.do(gesture);
  step(1);
  expect([lookVideo.mock.calls.length, clips.filter(clip => clip === 'kwibo_vut_error').length]).toEqual([
    films,
    crosses,
  ]);
});
