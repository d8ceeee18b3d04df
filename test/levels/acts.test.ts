/** The stage answers as its template says: what a wrong answer changed is put back, what the right one did stays. */
import { expect, test } from 'vitest';
import type { Component, Template } from '../../engine/index.ts';
import { openLevel } from '../support/level.ts';

const stage: Template = {
  frame: 'ClickEvent',
  fields: { decoys: ['bone'] },
  question: '谁饿了？',
  nodes: [
    { name: 'cat', pic: 'noto:cat', at: [-200, 0], size: 150, tap: 'onRight' },
    { name: 'dog', pic: 'noto:dog', at: [200, 0], size: 150, tap: 'onWrong' },
    { name: 'bone', pic: 'noto:bone', at: [0, -300], size: 100 },
  ],
  acts: {
    dog: { dog: { pic: 'noto:dog-face', by: [0, 50], say: '我吃过了' } },
    'bone on cat': { cat: { pic: 'noto:pouting-cat' } },
    bone: { bone: { angle: 90 } },
    wrong: { cat: { do: 'shake' } },
    right: { cat: { pic: 'noto:grinning-cat' }, dog: [{ hidden: true }] },
  },
};

const open = async () => {
  const opened = await openLevel<Component>(stage);
  const node = (name: string) => opened.level.node.find(name)!;
  return { ...opened, node, bubbles: () => opened.level.node.children.filter(n => n.name === 'says').length };
};

test('a refused thing answers for a moment, and twice tapped is not moved twice', async () => {
  const { node, bubbles, step, ...player } = await open();
  player.do('tap dog', 'tap dog');
  step(0.4);
  expect([node('dog').pic, Math.round(node('dog').y), bubbles()]).toEqual(['noto:dog-face', 50, 1]);
  step(2.5);
  expect([node('dog').pic, Math.round(node('dog').y), bubbles()]).toEqual(['noto:dog', 0, 0]);
});

test('a drawn bubble that makes room for an answer comes back after it, not over it', async () => {
  const boast = { name: 'boast', use: 'speech', at: [200, 150] as [number, number] };
  const acts = { dog: { dog: { say: '三碗饭都下肚了，真的不饿！' }, boast: { hidden: true } } };
  const { level, ...player } = await openLevel<Component>({ ...stage, nodes: [...stage.nodes!, boast], acts });
  const isSeen = () => level.node.find('boast')!.active;
  player.do('tap dog', 'wait 1.5', 'tap dog', 'wait 1.5');
  expect(isSeen()).toBe(false);
  player.do('wait 1.5');
  expect(isSeen()).toBe(true);
});

test('a clue comes with the first wrong answer, once, and stays', async () => {
  const acts = { ...stage.acts, tried: { cat: { by: [0, 50] as [number, number] } } };
  const { level, step, ...player } = await openLevel<Component>({ ...stage, acts });
  const height = () => Math.round(level.node.find('cat')!.y);
  player.do('drag dog by 0,300', 'wait 1');
  expect(height()).toBe(0);
  player.do('tap dog', 'wait 3', 'tap dog', 'wait 3');
  expect(height()).toBe(50);
});

test('a bait that is no wrong answer can bring the clue, tapped or pulled', async () => {
  for (const gesture of ['tap rat', 'drag rat by 0,200']) {
    const rat = { name: 'rat', pic: 'noto:rat', at: [0, 200] as [number, number], size: 100, tap: 'react' };
    const tried = { cat: { pic: 'noto:cat-face' }, rat: { angle: 90 } };
    const acts = { rat: { rat: { say: '不是我', clue: true as const, pic: 'noto:mouse' } }, tried };
    const { level, ...player } = await openLevel<Component>({ ...stage, nodes: [...stage.nodes!, rat], acts });
    player.do(gesture, 'wait 4');
    const [cat, thing] = ['cat', 'rat'].map(name => level.node.find(name)!);
    expect([cat.pic, thing.pic, thing.angle]).toEqual(['noto:cat-face', 'noto:rat', 90]);
  }
});

test('a piece that is tapped while it still hops or shakes comes home all the same', async () => {
  const acts = { dog: { bone: { do: 'shake' as const } }, bone: { bone: { do: 'hop' as const } } };
  const { level, step, ...player } = await openLevel<Component>({ ...stage, acts });
  const bone = level.node.find('bone')!;
  for (const first of ['tap dog', 'tap bone']) {
    player.do(first, 'tap bone');
    step(3);
    expect([bone.x, bone.y]).toEqual([0, -300]);
  }
});

test.each([
  [13, 'car'],
  [34, 'grandma'],
  [190, 'newspaper'],
  [202, 'strayRoof'],
  [308, 'strip'],
])('level %i: %s, tapped while it shakes, stands in its place afterwards', async (design, name) => {
  const { level, ...player } = await openLevel(design);
  const thing = level.node.find(name)!;
  const { x, y } = thing;
  player.do(`tap ${name}`, `tap ${name}`, 'wait 3');
  expect([thing.x, thing.y]).toEqual([x, y]);
});

test('what a piece is dropped on can answer in its place', async () => {
  const { node, step, ...player } = await open();
  player.do('drag bone to cat');
  expect([node('cat').pic, node('bone').angle]).toEqual(['noto:pouting-cat', 0]);
  step(3);
  player.do('drag bone by 0,60', 'wait 0.3');
  expect([node('cat').pic, node('bone').angle]).toEqual(['noto:cat', 90]);
});

test('who still answers one thing leaves it for the next, and is as before in the end', async () => {
  const acts = { ...stage.acts, 'bone on dog': { cat: { pic: 'noto:weary-cat', by: [0, 50] as [number, number] } } };
  const { level, ...player } = await openLevel<Component>({ ...stage, acts });
  const cat = level.node.find('cat')!;
  player.do('drag bone to cat', 'wait 0.3', 'drag bone to dog', 'wait 0.3');
  expect(cat.pic).toBe('noto:weary-cat');
  player.do('wait 3');
  expect([cat.pic, Math.round(cat.y)]).toEqual(['noto:cat', 0]);
});

test('acts that overlap leave a thing as it was, and newer words alone', async () => {
  const acts: Template['acts'] = {
    dog: { cat: { do: 'swell' }, note: { text: '嗯？' } },
    rat: { cat: { do: 'swell' } },
  };
  const more: Template['nodes'] = [
    { name: 'rat', pic: 'noto:rat', at: [0, 200], size: 100, tap: 'react' },
    { name: 'note', text: '……', at: [0, 300] },
  ];
  const { level, ...player } = await openLevel<Component>({ ...stage, nodes: [...stage.nodes!, ...more], acts });
  const [cat, note] = ['cat', 'note'].map(name => level.node.find(name)!);
  for (let i = 0; i < 4; i++) player.do('tap dog', 'wait 0.1', 'tap rat', 'wait 0.1');
  note.text = '够了！';
  player.do('wait 3');
  expect([cat.scaleX, cat.scaleY, note.text]).toEqual([1, 1, '够了！']);
});

test('a hidden thing does not save up its motions for when it appears', async () => {
  const { level, step, ...player } = await openLevel<Component>(749);
  const star = level.node.find('dizzy')!;
  const { x } = star;
  player.do('tap mermaid', 'wait 1.5', 'tap mermaid', 'wait 1.5');
  star.active = true;
  step(0.05);
  expect(star.x).toBe(x);
});

test('the right answer ends every other act, and its own stays', async () => {
  const { node, step, times, ...player } = await open();
  player.do('tap dog', 'tap cat');
  expect([node('cat').pic, node('dog').active]).toEqual(['noto:grinning-cat', false]);
  step(5);
  expect([node('cat').pic, node('dog').active, node('dog').pic]).toEqual(['noto:grinning-cat', false, 'noto:dog']);
  expect([times('game_success1').length, times('game_success2').length]).toEqual([1, 1]);
});

test('what is said last at the end stays, and everything before it goes', async () => {
  const cat = [
    { after: 0.2, say: '饱了' },
    { after: 2, say: '还有吗？' },
  ];
  const { level, step, ...player } = await openLevel<Component>({
    ...stage,
    acts: { dog: { cat: { say: '别急！' } }, right: { cat, dog: { say: '我呢？' } } },
  });
  const said = () => level.node.children.filter(n => n.name === 'says').map(n => n.child('words')!.text);
  player.do('tap dog', 'tap cat', 'wait 0.1');
  expect(said()).toEqual(['我呢？']);
  step(1.4);
  expect(said()).toEqual(['我呢？', '饱了']);
  step(9);
  expect(said()).toEqual(['还有吗？']);
});

test('a notice is rewritten at the end also while somebody is still speaking', async () => {
  const { level, ...player } = await openLevel(372);
  player.do('tap item3', 'tap seat', 'wait 3');
  expect(level.node.find('rule')!.child('words')!.text).toBe('教案被狗吃了！\n——老师');
});

test('a pull at what can only be tapped gets its answer, and is neither right nor wrong', async () => {
  const { bubbles, clips, times, ...player } = await open();
  player.do('drag dog by 0,300', 'wait 0.2', 'drag cat by 0,300', 'wait 0.5');
  expect([bubbles(), clips.includes('kwibo_vut_error'), times('game_success1').length]).toEqual([1, false, 0]);
});

test('a pull does not tell which option is right', async () => {
  const { level, ...player } = await openLevel<Component>(216);
  player.do('drag btn1 by 0,300', 'drag btn5 by 0,300', 'wait 0.2');
  expect(level.node.children.filter(n => n.name === 'says')).toEqual([]);
});

test('where the question asks for a pull, it is as good as a tap, or as wrong', async () => {
  const fields = { ...stage.fields, pulls: ['cat', 'dog'] };
  const { clips, times, ...player } = await openLevel<Component>({ ...stage, fields });
  player.do('drag dog by 0,300', 'wait 0.2');
  expect(clips).toContain('kwibo_vut_error');
  player.do('drag cat by 0,300', 'wait 0.5');
  expect(times('game_success1').length).toBe(1);
});

test('who pushes a wide scene on has not pulled at what the finger came down on', async () => {
  const { level, ...player } = await openLevel<Component>(258);
  player.do('swipe case3 left 900', 'wait 0.2');
  expect(level.node.children.filter(n => n.name === 'says')).toEqual([]);
});

test('who shakes the thing in place of the phone hears what leads on, beside the cross for a tap', async () => {
  const { level, times, ...player } = await openLevel<Component>(348);
  const words = () => level.node.children.filter(n => n.name === 'says').map(n => n.child('words')!.text);
  player.do('drag pig by 50,20', 'wait 1.5');
  expect([words(), times('game_quake').length]).toEqual([['就这点力气？\n晃不出来！'], 1]);
});

test('a pose that counts is seen, taken back when it ends too early, and stays once it has solved the level', async () => {
  const { level, times, ...player } = await openLevel<Component>(80);
  const [arm, cheeks] = ['armLeft', 'cheeks'].map(name => level.node.find(name)!);
  const look = () => [Math.round(arm.angle), cheeks.active, times('game_success1').length];
  const start = look();
  player.do('pose HANDSTAND', 'wait 0.5');
  expect(arm.angle - Number(start[0])).toBeGreaterThan(50);
  player.do('pose none', 'wait 2');
  expect(look()).toEqual(start);
  player.do('pose HANDSTAND 1.2', 'wait 1');
  expect(look()).toEqual([140, true, 1]);
});
