/** What is shown to those who add their first level can be pasted as it stands. */
import { readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { checkTemplate } from '../../tools/check/template.ts';
import { useFiles } from '../../tools/host.ts';
import { prove, useLevels } from '../../tools/play/proof.ts';

test('the plainest level of the page passes every check and is solved', async () => {
  const page = readFileSync('subpackages/level/README.md', 'utf8');
  const [, file] = /level\/(kwibo_vut_level\d+\.json)/.exec(page)!;
  const template = JSON.parse(/^ {4}\{\n[\s\S]*?^ {4}\}$/m.exec(page)![0]);
  await useFiles([]);
  useLevels();
  expect(checkTemplate(`level/${file}`, template)).toEqual([]);
  prove(+/\d+/.exec(file)![0], template);
});
