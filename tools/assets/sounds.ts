/**
 * Turns the written notes into the MP3 files that the game plays. Made once and again only when the notes
 * or the orchestra change. Run as a script it tells what it made:
 *   npx tsx tools/assets/sounds.ts
 */
import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { Mp3Encoder } from '@breezystack/lamejs';
import { effects } from './effects.ts';
import { cached, filesBelow, projectRoot } from './files.ts';
import { tunes } from './notes.ts';
import { playTune, tuneSeconds } from './score.ts';
import { Recording } from './synth.ts';

export const audioFolder = 'resources/kwibo_vut/audio';

/** Seconds after which nothing of a tune's end still rings, so that its loop may begin. */
const loopLead = 3;
const tuneRate = 24000;
const tuneKbps = 48;
const effectRate = 44100;
const effectKbps = 64;

function encode({ samples, rate }: Recording, kbps: number): Buffer {
  const encoder = new Mp3Encoder(1, rate, kbps);
  const rounded = Int16Array.from(samples, sample => Math.round(sample * 32767));
  return Buffer.concat([encoder.encodeBuffer(rounded), encoder.flush()].map(part => Buffer.from(part)));
}

function makeTune(name: string): Buffer {
  return encode(playTune(tunes[name], tuneRate, loopLead), tuneKbps);
}

function makeEffect(name: string): Buffer {
  const { seconds, loudness, play } = effects[name];
  const recording = new Recording(effectRate, seconds);
  play(recording);
  recording.level(loudness);
  return encode(recording, effectKbps);
}

/** Writes what is missing or out of date below the audio folder, and returns all files by their path there. */
export async function makeSounds(): Promise<Map<string, Buffer>> {
  const source = filesBelow(projectRoot, 'tools/assets', '.ts')
    .filter(file => /\/(notes|effects|score|synth|sounds)\.ts$/.test(file))
    .map(file => readFileSync(join(projectRoot, file), 'utf8'))
    .join('');
  const files = new Map<string, Buffer>();
  for (const name in tunes) files.set(`${name}.mp3`, (await cached('sounds', name + source, () => makeTune(name)))[0]);
  for (const name in effects)
    files.set(`effect/${name}.mp3`, (await cached('sounds', name + source, () => makeEffect(name)))[0]);
  const loops = Object.entries(tunes).map(([name, tune]) => {
    return [`${name}.mp3`, { loopStart: loopLead, loopEnd: Number((loopLead + tuneSeconds(tune)).toFixed(6)) }];
  });
  files.set('loops.json', Buffer.from(`${JSON.stringify(Object.fromEntries(loops), null, 2)}\n`));

  for (const [path, content] of files) {
    const file = join(projectRoot, audioFolder, path);
    if (existsSync(file) && readFileSync(file).equals(content)) continue;
    mkdirSync(dirname(file), { recursive: true });
    writeFileSync(file, content);
  }
  return files;
}

if (process.argv[1] === fileURLToPath(import.meta.url))
  for (const [path, content] of await makeSounds()) console.log(`${path} ${(content.length / 1024).toFixed(1)} KB`);
