/**
 * Turns the written notes into the MP3 files that the game plays. Made once and again only when the notes
 * or the orchestra change.
 */
import { fork } from 'node:child_process';
import { readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { Mp3Encoder } from '@breezystack/lamejs';
import { effects } from './effects.ts';
import { cached, filesBelow, projectRoot } from './files.ts';
import { tunes } from './notes.ts';
import { playTune, tuneSeconds } from './score.ts';
import { Recording } from './synth.ts';

export const audioFolder = 'resources/kwibo_vut/audio';
const script = fileURLToPath(import.meta.url);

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

/** Lets another process make some sounds, so that nobody waits for them here. */
const makeElsewhere = (names: string[]) =>
  new Promise<Record<string, Buffer>>((done, fail) => {
    const maker = fork(script, names, { cwd: projectRoot, execArgv: ['--import', 'tsx'], serialization: 'advanced' });
    maker.on('message', sounds => done(sounds as Record<string, Buffer>));
    maker.on('exit', () => fail(new Error(`these sounds could not be made: ${names.join(', ')}`)));
  });

/** Every sound by its path below the audio folder, as soon as it is there. */
export function makeSounds(): Map<string, Promise<Buffer>> {
  const source = filesBelow(projectRoot, 'tools/assets', '.ts')
    .filter(file => /\/(notes|effects|score|synth|sounds)\.ts$/.test(file))
    .map(file => readFileSync(join(projectRoot, file), 'utf8'))
    .join('');
  const sounds = new Map<string, Promise<Buffer>>();
  // A tune takes longer than all effects together.
  for (const names of [...Object.keys(tunes).map(name => [name]), Object.keys(effects)]) {
    let made: ReturnType<typeof makeElsewhere> | undefined;
    for (const name of names) {
      const make = async () => {
        made ??= makeElsewhere(names);
        return (await made)[name];
      };
      const sound = cached('sounds', name + source, make).then(([content]) => content);
      // Told to whoever takes the sound, not to the process.
      sound.catch(() => {});
      sounds.set(`${name in tunes ? '' : 'effect/'}${name}.mp3`, sound);
    }
  }
  writeLoops();
  return sounds;
}

/** The game must know where a tune's loop begins and ends before it has the tune. */
function writeLoops(): void {
  const loops = Object.entries(tunes).map(([name, tune]) => {
    return [`${name}.mp3`, { loopStart: loopLead, loopEnd: Number((loopLead + tuneSeconds(tune)).toFixed(6)) }];
  });
  const file = join(projectRoot, audioFolder, 'loops.json');
  const text = `${JSON.stringify(Object.fromEntries(loops), null, 2)}\n`;
  if (readFileSync(file, 'utf8') !== text) writeFileSync(file, text);
}

if (process.argv[1] === script)
  process.send!(
    Object.fromEntries(process.argv.slice(2).map(name => [name, name in tunes ? makeTune(name) : makeEffect(name)])),
    // Nobody waits any more if the game was closed meanwhile.
    () => {},
  );
