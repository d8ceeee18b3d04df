/** Rules of the drag levels that their own solutions do not show: bounds, pieces still held, and what goes home. */
import { describe, expect, test, vi } from 'vitest';
import { Label, node, onFault, registerComponents, touches, vec, view } from '../../engine/index.ts';
import { Level } from '../../subpackages/level/frame/Level.ts';
import { find, openLevel } from '../support/level.ts';

const solvedBy = async (design: number, ...gestures: string[]) => {
  const level = await openLevel(design);
  level.do(...gestures);
  level.step(1.5);
  return level.times('game_success1').length > 0;
};

describe('where a piece counts as being there', () => {
  test.each([
    [
      4,
      'the last leaf only touches the cane',
      [
        'drag leaf1 to 70,70',
        'drag leaf2 to 70,0',
        'drag leaf3 to 70,-90',
        'drag leaf4 to 70,-200',
        'drag leaf5 to 122,-300',
      ],
      false,
    ],
    [12, 'the other way round', ['drag pig2 to plate2+0,60', 'drag pig1 to plate1+0,40'], true],
    [12, 'both on one plate', ['drag pig2 to plate1+-40,60', 'drag pig1 to plate1+40,40'], false],
    [12, 'below the plate', ['drag pig2 to plate1+0,60', 'drag pig1 to plate2+0,-51'], false],
    [13, 'on the ring itself', ['drag textBtn to redCircle+80,0'], false],
    [14, 'a little too far off', ['drag btn4 to btn1+77,-65'], false],
    [14, 'the trapezium brought to the triangle', ['drag btn1 to btn4+-77,10'], true],
    [17, 'beneath the hen, but not on the stool', ['drag btn2 to 150,-50'], false],
    [18, 'two noughts in one place', ['drag num2 to frame1+-5,0', 'drag num7 to frame1+5,0', 'tap okBtn'], false],
    [20, 'at the edge', ['hold 130,60', 'move 130,60 to -290,60', 'lift'], false],
    [20, 'behind the others', ['drag btn1 to btn2', 'drag btn3 to btn2'], false],
    [42, 'a floor too low', ['drag text to pos+0,-3'], false],
    [116, 'her head over the line', ['drag angel to -80,290'], false],
    [116, 'her halo a fingertip below the line', ['drag angel to -80,155'], true],
    [116, 'behind the pole', ['drag angel to 156,218'], false],
    [118, 'beside the blank', ['drag drag to 97,206', 'tap startBtn', 'wait 3'], false],
    [118, 'a fingertip below the blank', ['drag drag to 99,150', 'tap startBtn', 'wait 3'], true],
    [243, 'a ring that flies home past the stone', ['drag ring to stone+10,160'], false],
    [288, 'the pear on the shade itself', ['drag pear to -90,265'], true],
    [905, 'the watch right before his eyes', ['drag watch to -105,60', 'wait 1'], true],
    [244, 'a roof that was lifted too high and comes home past the legs', ['drag btn1 by 0,450'], false],
  ])('level %i: %s', async (design, _what, gestures, expected) => {
    expect(await solvedBy(design, ...gestures)).toBe(expected);
  });

  test.each([
    [
      18,
      'the OK button on which a digit was put down',
      ['drag num3 to okBtn', 'drag num2 to frame1', 'drag num7 to frame2', 'tap okBtn'],
    ],
    [
      882,
      'the word once laid on the coat',
      ['drag text to clothes', 'drag clothes+0,80 by 60,60', 'wait 0.5', 'drag text by 600,-40'],
    ],
    [
      891,
      'the princess behind the ladder at her window',
      ['drag ladder to princess1', 'tap princess1', 'wait 0.6', 'tap princess2', 'wait 1'],
    ],
  ])('level %i: %s can still be reached', async (design, _what, gestures) => {
    expect(await solvedBy(design, ...gestures)).toBe(true);
  });

  test.each([
    [375, 'book', -1],
    [379, 'pole', 1],
    [753, 'sun', 1],
    [882, 'text', 1],
  ])(
    'level %i: a quick finger, felt for the last time just before the glass ends, takes the %s out',
    async (design, name, way) => {
      const { level, step } = await openLevel(design);
      const { x, y } = find(level, name)
        .worldBox()
        .center.plus(30 * way, 0);
      const finger = touches.start(vec(x, y));
      touches.move(finger, vec(x + 60 * way, y));
      touches.move(finger, vec(375 + (375 - 35) * way, y));
      touches.end(finger);
      step(1);
      expect(find(level, name).active).toBe(false);
    },
  );

  test('level 45 leaves outside what lies on the edge of the box', async () => {
    const { level, step } = await openLevel(45);
    const { x, y } = find(level, 'box');
    const places = { item1: vec(x + 130, y), item2: vec(x, y - 40), item3: vec(x + 129, y - 39) };
    for (const [name, at] of Object.entries(places)) find(level, name).position = at;
    step(1);
    expect(Object.keys(places).map(name => find(level, name).active)).toEqual([true, true, false]);
  });
});

test.each([
  [844, ['drag curtain by -200,0', 'wait 0.4', 'tap valve']],
  [846, ['drag remote to draught+45,-370', 'wait 0.8', 'tap remote']],
  [850, ['drag turtle by 280,0']],
])('level %i is solved as ever after the phone was unfolded', async (design, right) => {
  view.resize(375, 812);
  const player = await openLevel(design);
  view.resize(375, 500);
  player.do(...right, 'wait 2');
  view.resize(750, 1334);
  expect(player.times('game_success1')).toHaveLength(1);
});

describe('pieces in the hand', () => {
  test.each([
    [4, 'leaf1', 'leaf5'],
    [15, 'apple1', 'apple6'],
    [18, 'num1', 'num7'],
  ])('level %i: %s passes over %s', async (design, piece, other) => {
    const { level, ...player } = await openLevel(design);
    player.do(`hold ${piece}`, `move ${piece} to ${other}`);
    expect(find(level, piece).siblingIndex).toBeGreaterThan(find(level, other).siblingIndex);
  });

  test('level 12 waits until both are let go', async () => {
    const { step, times, ...player } = await openLevel(12);
    player.do('drag pig2 to plate1+0,60', 'hold pig1', 'move pig1 to plate2+0,40');
    step(1);
    expect(times('game_success1')).toEqual([]);
    player.do('lift');
    step(0.2);
    expect(times('game_success1')).toHaveLength(1);
  });

  test('level 4 takes the last leaf from the finger', async () => {
    const { level, step, times, ...player } = await openLevel(4);
    for (const name of ['leaf1', 'leaf2', 'leaf3', 'leaf4']) find(level, name).x = find(level, 'leaf0').x;
    player.do('hold leaf5', 'move leaf5 to leaf0+0,-500');
    step(0.2);
    expect(times('game_success1')).toHaveLength(1);
    const { position } = find(level, 'leaf5');
    player.do('move leaf5 by 200,0');
    expect(find(level, 'leaf5').position).toEqual(position);
  });

  test('level 34 keeps the street in its bed and waits for the finger to lift', async () => {
    const { level, step, times, ...player } = await openLevel(34);
    const road = find(level, 'road');
    player.do('hold road', 'move road by 0,300');
    expect(road.y).toBeLessThan(60);
    player.do('move road by -400,0');
    step(0.5);
    expect(times('game_success1')).toEqual([]);
    player.do('lift');
    step(0.2);
    expect(times('game_success1')).toHaveLength(1);
  });
});

test('level 16 sends the photo home, and takes the right word on the way', async () => {
  const { level, step, times, ...player } = await openLevel(16);
  const photo = find(level, 'photo2');
  const home = photo.position;
  player.do('drag photo2 to photoFrame');
  step(1.6);
  expect(times('game_quake')).toHaveLength(1);
  player.do('drag photo1 to photoFrame');
  step(1);
  expect(times('game_success1')).toHaveLength(1);
  expect(photo.position).toEqual(home);
});

test('level 19: a digit tapped again goes home, and the next one takes the first free place', async () => {
  const { level, times, step, ...player } = await openLevel(19);
  const at = (piece: string, place: string) => find(level, piece).position.distance(find(level, place).position) === 0;
  player.do('tap num3', 'tap num2', 'tap num3');
  expect(at('num3', 'pos3')).toBe(true);
  player.do('tap num1', 'tap num3');
  expect([at('num1', 'frame1'), at('num2', 'frame2'), at('num3', 'frame3')]).toEqual([true, true, true]);
  player.do('drag num4 to frame4+16,0', 'tap okBtn');
  step(1);
  expect(times('game_quake')).toHaveLength(1);
  player.do('drag num4 by -1,0', 'tap okBtn');
  expect(times('game_success1')).toHaveLength(1);
});

describe('a word of the question', () => {
  class Asks extends Level {
    wordNode = node();
  }
  const open = (question: string, word = '小汽车') => {
    registerComponents({ Asks });
    return openLevel({ component: 'Asks', question, nodes: [{ name: 'word', text: word }] });
  };

  test.each(['把[小汽车]放进红圈里', '这一行字很长很长很长很长，所以[小汽车]在第二行', '[小汽车]'])(
    'stands in its gap: %s',
    async question => {
      const { level } = await open(question);
      const title = find(level, 'title').get(Label)!;
      const word = find(level, 'word');
      const plain = question.replace(/[[\]]/g, '');
      expect(title.text).not.toContain('[');
      expect(title.text.replace(/ +/, '小汽车')).toBe(plain);
      const { center, width } = title.node.worldBox();
      expect(Math.abs(word.worldPosition.x - center.x)).toBeLessThan(width / 2);
      const rows = title.lines.findIndex(line => line.includes('  '));
      const height = title.lineHeight * title.font;
      expect(word.worldPosition.y).toBeCloseTo(title.node.worldBox().top - (rows + 0.5) * height);
      expect(Math.min(word.width, word.height)).toBeGreaterThanOrEqual(88);
    },
  );

  test('that no node says is told as a fault', async () => {
    const report = vi.fn();
    onFault(report);
    await open('把[大汽车]放进红圈里');
    onFault();
    expect(String(report.mock.calls[0][0])).toContain('大汽车');
  });
});

test.each<[number, string[]]>([
  [292, ['drag slideBar by 230,0', 'wait 2', 'drag arrowBtn by -90,0']],
  [294, ['drag boxOpen by 0,300', 'wait 2', 'drag boxOpen by 0,-200']],
])(
  'level %i does not count the wrong way of a finger that has left against the right one',
  async (design, gestures) => {
    expect(await solvedBy(design, ...gestures)).toBe(true);
  },
);

test('the door of 294 stays where a finger that has left it pulled it, and the next one pulls on', async () => {
  expect(await solvedBy(294, 'drag 0,-180 by 0,-80', 'wait 1', 'drag 0,-180 by 0,-80')).toBe(true);
});

test.each<[number, string, string[]]>([
  [170, 'held by her head', ['drag 0,213 by 0,-150', 'drag 0,213 by 0,-150']],
  [259, 'left of his face', ['drag tallBoy to smallBoy', 'wait 0.6', 'tap -125,20', 'wait 2']],
  [261, 'from the top of the dust, and by the title', ['rub touchNode1 0.5', 'drag 80,80 by 180,-200', 'tap 172,-240']],
  [298, 'taken by its near side', ['drag heap+80,0 to 370,-200']],
])('level %i is solved wherever a finger takes what is seen: %s', async (design, _where, gestures) => {
  expect(await solvedBy(design, ...gestures)).toBe(true);
});

test('a stroke that has left the chair of 280 adds to the next one, and one that ends on it does not', async () => {
  const { level, ...player } = await openLevel(280);
  player.do('drag touchNode by 150,0', 'drag touchNode by 100,0');
  expect(find(level, 'boy1').active).toBe(true);
  player.do('drag touchNode by 150,-400', 'drag touchNode by 100,0');
  expect(find(level, 'boy1').active).toBe(false);
});

test('what is pulled once more while it goes keeps nothing else in the heap', async () => {
  const pulls = ['newspaper by 240,0', 'newspaper by 0,200', 'pillow by -200,0', 'pizza by 120,0', 'socks by -120,0'];
  expect(await solvedBy(190, ...pulls.flatMap(pull => [`drag ${pull}`, 'wait 0.25']), 'wait 0.5', 'tap control')).toBe(
    true,
  );
});
