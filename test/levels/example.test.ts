/** What is shown to those who add their first level can be pasted as it stands. */
import { readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { checkTemplate } from '../../tools/check/template.ts';
import { useFiles } from '../../tools/host.ts';
import { prove, useLevels } from '../../tools/play/proof.ts';

test('the plainest level of the page passes every check and is solved, unless its answer is out of reach', async () => {
  const page = readFileSync('subpackages/level/README.md', 'utf8');
  const [, file] = /level\/(kwibo_vut_level\d+\.json)/.exec(page)!;
  const template = JSON.parse(/^ {4}\{\n[\s\S]*?^ {4}\}$/m.exec(page)![0]);
  await useFiles([]);
  useLevels();
  expect(checkTemplate(`level/${file}`, template)).toEqual([]);
  const design = +/\d+/.exec(file)![0];
  prove(design, template);
  template.nodes.find(({ name }: { name?: string }) => name === 'hat2').at = [1750, 0];
  expect(() => prove(design, template)).toThrow('"hat2" lies outside the screen');
});
