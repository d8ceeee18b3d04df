/** The scene graph keeps its promises on time, touches, steps and life-cycle. */
import { beforeEach, describe, expect, test } from 'vitest';
import {
  bezierTo,
  buttonOf,
  Collider,
  Component,
  call,
  collision,
  director,
  fadeIn,
  forever,
  instantiate,
  loop,
  moveBy,
  moveTo,
  Node,
  node,
  nodes,
  onFault,
  registerComponents,
  repeat,
  resources,
  rotateBy,
  ScrollView,
  scaleTo,
  sequence,
  together,
  touches,
  vec,
  wait,
} from '../engine/index.ts';

const frame = 1 / 60;
const run = (seconds: number) => {
  for (let t = 0; t < seconds - 1e-6; t += frame) loop.step(frame);
};

function box(name: string, x: number, y: number, size = 100, parent: Node = director.world): Node {
  const n = new Node(name);
  n.setSize(size, size);
  n.position = vec(x, y);
  return parent.add(n);
}

beforeEach(() => {
  loop.reset();
  touches.reset();
  collision.reset();
  onFault((error, where) => {
    throw new Error(`${where}: ${error}`);
  });
  director.start();
});

describe('life-cycle', () => {
  test('load and enable run inside the assignment that activates, parents first; disable inside the one that ends', () => {
    const log: string[] = [];
    class Noisy extends Component {
      override onLoad() {
        log.push(`${this.node.name} load`);
      }
      override onEnable() {
        log.push(`${this.node.name} enable`);
      }
      override onDisable() {
        log.push(`${this.node.name} disable`);
      }
    }
    const parent = new Node('parent');
    const child = parent.add(new Node('child'));
    child.addComponent(Noisy);
    parent.addComponent(Noisy);
    expect(log).toEqual([]);
    director.world.add(parent);
    expect(log.splice(0)).toEqual(['parent load', 'child load', 'parent enable', 'child enable']);
    parent.active = false;
    expect(log.splice(0)).toEqual(['parent disable', 'child disable']);
    parent.active = true;
    expect(log.splice(0)).toEqual(['parent enable', 'child enable']);
    parent.destroy();
    expect(log).toEqual(['parent disable', 'child disable']);
    expect([parent.isValid, parent.isGone]).toEqual([true, true]);
    run(frame);
    expect(parent.isValid).toBe(false);
  });

  test('timers pause with their component and a longer period counts anew from the frame in which it fired', () => {
    class Ticking extends Component {}
    const n = box('n', 0, 0);
    const ticking = n.addComponent(Ticking);
    let count = 0;
    ticking.schedule(() => count++, 0.1);
    for (let i = 0; i < 5; i++) loop.step(0.06);
    expect(count).toBe(2);
    n.active = false;
    run(1);
    expect(count).toBe(2);
    n.active = true;
    run(0.15);
    expect(count).toBe(3);
    // Many periods in one slow frame, of which the first ends it all.
    ticking.unscheduleAll();
    ticking.schedule(() => {
      count++;
      n.destroy();
    }, 0.01);
    loop.step(0.1);
    expect(count).toBe(4);
  });
});

describe('steps', () => {
  test('steps without duration act at once, the rest keeps the total time', () => {
    const n = box('n', 0, 0);
    const log: string[] = [];
    const at = loop.time;
    n.run(
      call(() => log.push('now')),
      fadeIn(0.1),
      repeat(10, together(wait(0.01), wait(0.03))),
      wait(2),
      call(() => log.push((loop.time - at).toFixed(2))),
    );
    expect(log).toEqual(['now']);
    run(3);
    expect(log[1]).toBe('2.40');
  });

  test('a glide does not pin a piece that is moved meanwhile, and a later moveTo takes over the way', () => {
    const n = box('n', 0, 0);
    n.run(moveBy(1, vec(100, 0)));
    run(0.5);
    n.y += 40;
    run(0.6);
    expect([n.x, n.y].map(Math.round)).toEqual([100, 40]);
    let first = 0;
    n.run(
      moveTo(1, vec(500, 0)),
      call(() => first++),
    );
    run(0.5);
    n.run(moveTo(0.2, vec(0, 0)));
    run(1);
    expect([n.x + 0, n.y + 0, first]).toEqual([0, 0, 1]);
  });

  test('endless rounds turn on; a round without duration does not hang the game', () => {
    const n = box('n', 0, 0);
    n.run(forever(rotateBy(1, 360)));
    n.run(forever(call(() => {})));
    run(2.5);
    expect(Math.round(n.angle / 10)).toBe(90);
    n.run(bezierTo(0.5, vec(50, 100), vec(100, 100), vec(150, 0)));
    run(0.6);
    expect(Math.round(n.x)).toBe(150);
  });

  test('a node that destroys itself in its own steps ends them', () => {
    const n = box('n', 0, 0);
    let after = 0;
    n.run(
      wait(0.1),
      call(() => n.destroy()),
      call(() => after++),
    );
    n.run(
      sequence(
        wait(0.2),
        call(() => after++),
      ),
    );
    run(1);
    expect(after).toBe(0);
  });
});

describe('touches', () => {
  test('the topmost listener takes a touch, it rises to those above it, and never falls to siblings beneath', () => {
    const log: string[] = [];
    const holder = box('holder', 300, 300, 400);
    const below = box('below', 0, 0, 100, holder);
    const above = box('above', 20, 0, 100, holder);
    above.opacity = 0;
    for (const n of [holder, below, above]) n.on('touch-start', () => log.push(n.name));
    touches.end(touches.start(vec(310, 300)));
    expect(log.splice(0)).toEqual(['above', 'holder']);
    below.zOrder = 1;
    touches.end(touches.start(vec(310, 300)));
    expect(log.splice(0)).toEqual(['below', 'holder']);
    below.passesTouches = true;
    holder.off('touch-start');
    touches.end(touches.start(vec(310, 300)));
    expect(log.splice(0)).toEqual(['below', 'above']);
    // What only listened for something that has gone is no longer in the way.
    const visitor = box('visitor', 0, 0);
    box('lid', 310, 300).on('touch-end', () => {}, visitor);
    visitor.destroy();
    touches.end(touches.start(vec(310, 300)));
    expect(log).toEqual(['below', 'above']);
  });

  test('moves of one frame are one event; each finger keeps its number; end beside the node is a cancel', () => {
    const n = box('n', 300, 300, 200);
    const log: string[] = [];
    n.on('touch-move', e => log.push(`${e.id} ${e.touches.map(t => `${t.id}:${t.delta.x}`).join(' ')}`));
    n.on('touch-end', e => log.push(`end ${e.id} of ${e.touches.length}`));
    n.on('touch-cancel', e => log.push(`cancel ${e.id}`));
    const a = touches.start(vec(300, 300));
    const b = touches.start(vec(320, 300));
    touches.move(b, vec(330, 300));
    touches.move(b, vec(340, 300));
    run(frame);
    expect(log.splice(0)).toEqual(['1 0:0 1:20']);
    run(frame);
    expect(log).toEqual([]);
    touches.end(a);
    expect(touches.start(vec(900, 900))).toBe(0);
    touches.end(b, vec(700, 300));
    expect(log.filter(l => !/^\d/.test(l))).toEqual(['end 0 of 2', 'cancel 1']);
  });

  test('a touch ends once, also when that takes all fingers away', () => {
    const log: string[] = [];
    for (const x of [100, 300]) {
      const n = box(`${x}`, x, 300);
      n.on('touch-end', () => {
        log.push(`end ${x}`);
        touches.cancel();
      });
      n.on('touch-cancel', () => log.push(`cancel ${x}`));
    }
    touches.start(vec(100, 300));
    touches.end(touches.start(vec(300, 300)));
    expect([log, touches.count]).toEqual([['end 300', 'cancel 100'], 0]);
  });

  test('a button clicks wherever the finger has been, unless a scrolling area takes the touch over', () => {
    const view = box('view', 300, 300, 400);
    const content = box('content', 0, 0, 800, view);
    const button = box('button', 0, 0, 100, content);
    let clicks = 0;
    class Host extends Component {
      onTap() {
        clicks++;
      }
    }
    const host = view.addComponent(Host);
    view.addComponent(ScrollView);
    buttonOf(button).handlers = [
      { component: host, handler: 'onTap' },
      { component: host, handler: 'missing' },
    ];
    const tap = (dy: number) => {
      const id = touches.start(vec(300, 300));
      touches.move(id, vec(300, 300 + dy / 2));
      run(frame);
      touches.move(id, vec(300, 300 + dy));
      run(frame);
      touches.end(id);
    };
    tap(10);
    expect(clicks).toBe(1);
    tap(60);
    expect(clicks).toBe(1);
    expect(content.y).toBeGreaterThan(20);
    run(3);
    expect(content.y).toBeLessThanOrEqual(200);
    // What is shorter than the view goes back to its top.
    content.height = 100;
    tap(60);
    run(3);
    expect(content.parentBox().top).toBeCloseTo(200);
    // What was just filled begins at its top.
    content.arrange = { kind: 'column', wraps: true, live: true };
    box('more', 0, 0, 900, content);
    view.get(ScrollView)!.scrollToTop();
    run(frame);
    expect(content.parentBox().top).toBeCloseTo(200);
  });

  test('a list stays with its finger while another one comes and goes', () => {
    const view = box('view', 300, 300, 400);
    box('content', 0, 0, 800, view);
    let ends = 0;
    view.addComponent(ScrollView, v => Object.assign(v, { onScrollEnded: () => ends++ }));
    const finger = touches.start(vec(300, 300));
    touches.move(finger, vec(300, 360));
    run(frame);
    touches.end(touches.start(vec(400, 300)));
    run(1);
    expect(ends).toBe(0);
    touches.end(finger);
    run(1);
    expect(ends).toBe(1);
  });
});

test('a live row closes up when a thing in it is hidden, grows or goes', () => {
  const cells = ['a', 'b', 'c'].map(name => ({ name, size: 100 }));
  const row = director.world.add(instantiate({ arrange: { kind: 'row', live: true }, nodes: cells }));
  const places = () => {
    run(frame);
    return row.children.filter(cell => cell.active).map(cell => cell.x);
  };
  expect(places()).toEqual([-100, 0, 100]);
  row.need('b').active = false;
  expect(places()).toEqual([-50, 50]);
  row.need('a').width = 200;
  expect(places()).toEqual([-50, 100]);
  row.need('a').run(scaleTo(1, 2), scaleTo(1, 1));
  run(1);
  row.need('b').active = true;
  expect(places()).toEqual([-100, 50, 150]);
  row.need('c').destroy();
  expect(places()).toEqual([-50, 100]);
  expect(() => row.need('c')).toThrow('no node "c"');
});

test('a fast piece does not pass a thin floor unseen', () => {
  const log: string[] = [];
  class Hit extends Component {
    onCollisionEnter() {
      log.push('enter');
    }
    onCollisionExit() {
      log.push('exit');
    }
  }
  const floor = box('floor', 300, 300, 100);
  floor.height = 4;
  const piece = box('piece', 300, 400, 10);
  for (const n of [floor, piece]) n.addComponent(Collider);
  piece.addComponent(Hit);
  collision.enabled = true;
  run(frame);
  piece.y = 200;
  run(3 * frame);
  expect(log).toEqual(['enter', 'exit']);
});

test('a piece that goes at its first contact meets nothing else', () => {
  const log: string[] = [];
  class Bubble extends Component {
    onCollisionEnter({ node: other }: Collider) {
      log.push(other.name);
      this.node.destroy();
    }
  }
  const [bubble] = ['bubble', 'thorn', 'thistle'].map(name => box(name, 300, 300));
  for (const n of director.world.children) n.addComponent(Collider);
  bubble.addComponent(Bubble);
  collision.enabled = true;
  run(3 * frame);
  expect(log).toEqual(['thorn']);
});

test('everybody who waits for a thing gets it, whatever the first does with it', () => {
  const faults: string[] = [];
  onFault((_error, where) => faults.push(where));
  resources.source = (_path, answer) => void loop.after(0.1, () => answer(null, 7));
  let got: unknown;
  resources.load('thing', () => {
    throw new Error('broken');
  });
  resources.load('thing', (_error, thing) => {
    got = thing;
  });
  run(0.3);
  expect([got, faults]).toEqual([7, ['answer of "thing"']]);
});

describe('templates', () => {
  class Riddle extends Component {
    appleNode = nodes(3);
    handNode = node();
    right = 1;
    onBtn() {}
  }
  registerComponents({ Riddle });
  const apples = [1, 2, 3].map(i => ({ name: `apple${i}`, size: 10 }));

  test('fields are bound by name or as told', () => {
    const root = instantiate({
      component: 'Riddle',
      fields: { handNode: 'finger', right: 3 },
      nodes: [...apples, { name: 'finger' }],
    });
    const riddle = root.get(Riddle)!;
    expect([riddle.appleNode.map(n => n.name), riddle.handNode.name, riddle.right]).toEqual([
      ['apple1', 'apple2', 'apple3'],
      'finger',
      3,
    ]);
    const copy = root.copy();
    expect(copy.get(Riddle)!.appleNode[0]).toBe(copy.children[0]);
  });

  const broken: [string, Parameters<typeof instantiate>[0], RegExp][] = [
    [
      'a missing node',
      { component: 'Riddle', nodes: apples },
      /level9\.json: Riddle\.handNode: name a node "handNode" or "hand"/,
    ],
    [
      'too few',
      { component: 'Riddle', nodes: [apples[0], { name: 'hand' }] },
      /appleNode: 3 nodes are wanted, the template gives 1/,
    ],
    [
      'one name for several',
      { component: 'Riddle', fields: { appleNode: 'apple1' }, nodes: [...apples, { name: 'hand' }] },
      /Riddle\.appleNode: "apple1" is no list/,
    ],
    ['an unknown component', { component: 'Ridle' }, /no component "Ridle"/],
    [
      'an unknown field',
      { component: 'Riddle', fields: { wrong: 1 }, nodes: [...apples, { name: 'hand' }] },
      /no field "wrong"/,
    ],
    [
      'a code in quotes',
      { component: 'Riddle', fields: { right: '2' }, nodes: [...apples, { name: 'hand' }] },
      /Riddle\.right: "2" is no number/,
    ],
    ['a tap nobody hears', { nodes: [{ name: 'a', tap: 'onNothing' }] }, /node "a" is bound to "onNothing"/],
  ];
  test.each(broken)('%s is told with file, node and remedy', (_what, template, line) => {
    const lines: string[] = [];
    instantiate(template, 'prefab/level9', l => lines.push(l));
    expect(lines.join('\n')).toMatch(line);
  });
});
