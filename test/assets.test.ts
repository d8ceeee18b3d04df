/** Pictures, font and sounds: what is used gets shipped, and what is wrong is named. */
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';
import { afterEach, beforeEach, expect, test } from 'vitest';
import widths from '../engine/font-widths.json' with { type: 'json' };
import { filesBelow } from '../tools/assets/files.ts';
import { fontSlices } from '../tools/assets/font.ts';
import { labelWidths, missingGlyphs } from '../tools/assets/glyphs.ts';
import { tunes } from '../tools/assets/notes.ts';
import { packTemplates } from '../tools/assets/packs.ts';
import { missingPictures, pictureSize, pictureSvg, usedPictures } from '../tools/assets/pictures.ts';
import { playTune, tuneSeconds } from '../tools/assets/score.ts';
import { cutsOf } from '../tools/check/drawings.ts';

const levels = 'resources/kwibo_vut/prefab/level';
let root: string;

function write(file: string, content: unknown) {
  mkdirSync(dirname(join(root, file)), { recursive: true });
  writeFileSync(join(root, file), typeof content === 'string' ? content : JSON.stringify(content));
}

beforeEach(() => {
  root = mkdtempSync(join(tmpdir(), 'assets-'));
});
afterEach(() => rmSync(root, { recursive: true }));

test('pictures are found at any depth of a template and in code', () => {
  write(`${levels}/kwibo_vut_level1.json`, {
    pic: 'road',
    nodes: [
      { pic: 'car', nodes: [{ pics: ['wheel', 'noto:key'] }] },
      { text: 'noto:not-shown', pic: '' },
    ],
  });
  write('script/home.ts', "show('noto:key', pic('grass-hill')); // noto:nothing");
  expect([...usedPictures(root)]).toEqual([
    ['road', [`${levels}/kwibo_vut_level1.json`]],
    ['car', [`${levels}/kwibo_vut_level1.json`]],
    ['wheel', [`${levels}/kwibo_vut_level1.json`]],
    ['noto:key', [`${levels}/kwibo_vut_level1.json`, 'script/home.ts']],
    ['grass-hill', ['script/home.ts']],
  ]);
});

test('an unknown picture is told with its file, its node and the nearest names', () => {
  const nodes = [{ name: 'fruit', pic: 'noto:red-aple' }, { pic: 'noto:red-apple' }];
  write(`${levels}/kwibo_vut_level2.json`, { nodes });
  write('subpackages/level/kwibo_vut_level2.ts', "this.pic = pic('weel');");
  const [emoji, drawing, ...others] = missingPictures(root);
  expect(emoji).toMatch(/kwibo_vut_level2\.json: node "fruit": no picture "noto:red-aple"; nearest: noto:red-apple\b/);
  expect(drawing).toMatch(/kwibo_vut_level2\.ts: no picture "weel"; nearest: .*\bwheel\b/);
  expect(others).toEqual([]);
});

test('a broken template is told by its file and line', () => {
  write(`${levels}/kwibo_vut_level2.json`, '{\n  "nodes": [\n    { "name": "hat", }\n  ]\n}');
  expect(() => usedPictures(root)).toThrow(/kwibo_vut_level2\.json: .*\bline 3\b/);
});

test('every drawing of ours has a size and refers only to what it holds', () => {
  for (const file of filesBelow('resources/kwibo_vut/texture', '', '.svg')) {
    const key = file.replace('.svg', '');
    const svg = pictureSvg(key);
    const [width, height] = pictureSize(key);
    expect(svg, file).toContain(`width="${width}" height="${height}"`);
    for (const [, id] of svg.matchAll(/(?:href="|url\()#([\w-]+)/g)) expect(svg, file).toContain(`id="${id}"`);
  }
});

test.each([
  ['a disc that fills its frame', '<circle cx="100" cy="50" r="50"/>', []],
  ['a box on the ground', '<path d="M40 20h120v80H40z"/>', []],
  ['a disc that is too high', '<circle cx="100" cy="40" r="50"/>', ['sticks out of its frame at the top']],
  ['a branch without an end', '<path d="M20 50 200 40v20z"/>', ['ends flat at the right of its frame']],
])('%s is cut off where it should not be: %s', (_what, shape, cuts) => {
  expect(cutsOf(`<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 200 100">${shape}</svg>`)).toEqual(cuts);
});

test('the font slices hold each character once, those of the first screens first', () => {
  const word = (from: number) => String.fromCharCode(...Array.from({ length: 40 }, (_, i) => 0x4e00 + from + i));
  write('script/home.ts', "const start = '开始游戏';");
  write('resources/kwibo_vut/prefab/scene/quimbel_splash.json', { text: '加载' });
  write('resources/kwibo_vut/prefab/scene/home.json', { nodes: [{ use: 'greeting' }] });
  write('resources/kwibo_vut/prefab/piece/greeting.json', { nodes: [{ use: 'sign' }] });
  write('resources/kwibo_vut/prefab/piece/sign.json', { text: '商店' });
  for (let level = 1; level <= 30; level++)
    write(`${levels}/kwibo_vut_level${level}.json`, { question: `${word(level * 30)}开始` });
  const [launch, ...slices] = fontSlices(root);
  const all = launch + slices.join('');
  expect(launch).toBe('加载');
  expect(new Set(all).size).toBe(all.length);
  expect(slices.length).toBeGreaterThan(2);
  const first = slices[0] + slices[1];
  for (const char of `开始商店？9z${word(90)}`) if (!missingGlyphs(char).length) expect(first).toContain(char);
  const last = word(900);
  expect([...last].filter(char => !all.includes(char))).toEqual(missingGlyphs(last));
  expect(first).not.toContain(slices[2][0]);
});

test('the engine measures labels with the widths of the font', () => {
  expect(widths, 'run `npx tsx tools/assets/glyphs.ts`').toEqual(labelWidths());
});

test.each(Object.entries(tunes))('%s goes round without a seam', (_name, tune) => {
  const rate = 8000;
  const lead = 3;
  const { samples } = playTune(tune, rate, lead);
  const from = lead * rate;
  const again = from + Math.round(tuneSeconds(tune) * rate);
  let strongest = 0;
  for (let i = -rate / 20; i < rate / 20; i++)
    strongest = Math.max(strongest, Math.abs(samples[from + i] - samples[again + i]));
  expect(strongest).toBeLessThan(0.002);
});

test('a template is shipped with the pictures, pieces and code pictures that it shows, and without its solution', () => {
  const prefab = 'resources/kwibo_vut/prefab';
  write(`${levels}/kwibo_vut_level1.json`, {});
  write(`${prefab}/scene/quimbel_start.json`, { pic: 'noto:key' });
  write(`${prefab}/scene/quimbel_game.json`, { nodes: [] });
  write(`${prefab}/piece/tree.json`, { nodes: [{ pic: 'noto:deciduous-tree' }, { use: 'nest' }] });
  write(`${prefab}/piece/nest.json`, { pic: 'noto:egg' });
  write(`${levels}/kwibo_vut_level2.json`, {
    nodes: [{ use: 'tree' }, { pic: 'noto:key' }],
    play: { right: ['tap egg'] },
  });
  write('subpackages/level/kwibo_vut_level2.ts', "this.egg.pic = 'noto:hatching-chick';");
  for (const figure of ['egg1', 'title1', 'room1', 'student1', 'student201', 'student202'])
    write(`${prefab}/figure/${figure}.json`, {});
  const { brings, play } = JSON.parse(packTemplates(root).get(`${levels}/kwibo_vut_level2.json`)!);
  expect(play).toBeUndefined();
  expect(Object.keys(brings.pieces)).toEqual(['tree', 'nest']);
  // The key is known from the home scene.
  expect(Object.keys(brings.pictures)).toEqual(['noto:deciduous-tree', 'noto:egg', 'noto:hatching-chick']);
});
