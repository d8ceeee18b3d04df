/** The game's short sounds, each a few strokes on the little orchestra. */

import { pitchOf } from './score.ts';
import type { Recording } from './synth.ts';
import { dice } from './synth.ts';

interface Effect {
  seconds: number;
  /** Loudness in dB. */
  loudness: number;
  play: (on: Recording) => void;
}

/** One note after another, `every` so many seconds; the last one may be a chord. */
function run(on: Recording, instrument: 'marimba' | 'music box' | 'bell', notes: string, every: number, volume = 0.5) {
  notes.split(' ').forEach((chord, i) => {
    for (const note of chord.split('+')) on.note(instrument, pitchOf(note), i * every, 1, volume);
  });
}

/** By file name in `resources/kwibo_vut/audio/effect/`. */
export const effects: Record<string, Effect> = {
  /** A button of the frame: a soft wooden tock. */
  kwibo_vut_clickstage: {
    seconds: 0.16,
    loudness: -24,
    play: on => {
      run(on, 'marimba', 'E5', 0, 0.8);
      on.slide({ length: 0.03, from: 1900, to: 900, volume: 0.25 });
    },
  },
  /** A button inside a level: lighter and higher. */
  kwibo_vut_click: {
    seconds: 0.12,
    loudness: -26,
    play: on => {
      run(on, 'marimba', 'B5', 0, 0.8);
      on.slide({ length: 0.02, from: 2600, to: 1300, volume: 0.2 });
    },
  },
  kwibo_vut_gift: {
    seconds: 1.3,
    loudness: -21,
    play: on => {
      run(on, 'music box', 'G5 B5 D6 G6 B6+D7', 0.085);
      on.noise({ start: 0.3, length: 0.7, from: 7000, volume: 0.05, attack: 0.2 });
      on.room(0.35);
    },
  },
  /** A handful of coins falling into a purse. */
  kwibb_vut_gold_collectcoin: {
    seconds: 0.9,
    loudness: -21,
    play: on => {
      const random = dice(5);
      ['A6', 'C#7', 'E6', 'F#7', 'A6', 'C#7', 'A7'].forEach((note, i) => {
        on.note('bell', pitchOf(note) * (1 + random() * 0.01), i * 0.062 + random() * 0.02, 1, 0.3);
      });
      on.room(0.2);
    },
  },
  kwibo_vut_addKey: {
    seconds: 0.9,
    loudness: -21,
    play: on => {
      run(on, 'bell', 'D6 A6+F#7', 0.11, 0.4);
      on.room(0.25);
    },
  },
  /** The answer was wrong: a coconut drops on a wooden floor. */
  kwibo_vut_error: {
    seconds: 0.62,
    loudness: -22,
    play: on => {
      on.note('marimba', pitchOf('E4'), 0, 1, 0.6);
      on.note('marimba', pitchOf('A3'), 0.13, 1, 0.9);
      on.slide({ start: 0.13, length: 0.42, from: 330, to: 170, volume: 0.4, wobble: 0.09 });
    },
  },
  /** The answer was right: ta-ta-ta-taa. */
  kwibo_vut_right: {
    seconds: 1.15,
    loudness: -20,
    play: on => {
      run(on, 'marimba', 'G5 C6 E6 G6+C6+E6', 0.095, 0.5);
      run(on, 'music box', 'G6 C7 E7 G7+C7', 0.095, 0.16);
      on.room(0.25);
    },
  },
  /** A small car meets a big stone. */
  kwibo_vut_collide: {
    seconds: 0.6,
    loudness: -19,
    play: on => {
      on.slide({ length: 0.28, from: 210, to: 62, volume: 1 });
      on.noise({ length: 0.16, from: 1500, to: 300, volume: 0.9 });
      on.note('bell', 620, 0.01, 1, 0.1);
      [0.2, 0.29, 0.36, 0.41].forEach((start, i) => {
        on.note('wood', 900 + 170 * i, start, 1, 0.3 - 0.05 * i);
      });
    },
  },
  kwibo_vut_pop: {
    seconds: 0.12,
    loudness: -20,
    play: on => on.slide({ length: 0.09, from: 320, to: 1150, volume: 0.8 }),
  },
  kwibo_vut_whoosh: {
    seconds: 0.5,
    loudness: -24,
    play: on => on.noise({ length: 0.48, from: 500, to: 2600, volume: 0.8, attack: 0.22 }),
  },
  /** Somebody has met a ghost. */
  kwibo_vut_scream: {
    seconds: 0.8,
    loudness: -21,
    play: on => {
      on.slide({ length: 0.2, from: 520, to: 1150, volume: 0.5 });
      on.slide({ start: 0.06, length: 0.7, from: 1050, to: 1250, volume: 0.7, wobble: 0.05 });
      on.slide({ start: 0.06, length: 0.7, from: 2100, to: 2500, volume: 0.25, wobble: 0.05 });
      on.room(0.15);
    },
  },
  kwibo_vut_splash: {
    seconds: 0.85,
    loudness: -21,
    play: on => {
      on.noise({ length: 0.5, from: 2600, to: 700, volume: 0.7, attack: 0.02 });
      const random = dice(3);
      for (let i = 0; i < 9; i++) {
        const pitch = 420 + 700 * random();
        on.slide({
          start: 0.1 + 0.07 * i * random() + 0.03 * i,
          length: 0.07,
          from: pitch,
          to: pitch * 1.9,
          volume: 0.3,
        });
      }
    },
  },
  /** The bell on a counter. */
  kwibo_vut_bell: {
    seconds: 1.5,
    loudness: -21,
    play: on => {
      run(on, 'bell', 'C7', 0, 0.5);
      on.room(0.2);
    },
  },
};
