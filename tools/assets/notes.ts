/**
 * The game's music and sounds, written as notes. Change them, start the game, and listen.
 *
 * `|` parts the bars, and the signs of one bar share its time evenly: four signs are quarters, eight are eighths,
 * twelve are swinging triplets. `C5`, `F#4`, `Bb4` strike a note, `-` lets it sound on, `.` is silence,
 * `C4+E4` are struck together, `x` and `o` are a strong and a soft shake or knock.
 * Accompaniments are written in steps of the bar's chord: 1 root, 3 third, 5 fifth, 8 the root above, 10 the third
 * above it. Parts that are shorter than their section start again until it ends.
 */
import type { InstrumentName } from './synth.ts';

export interface Part {
  with: InstrumentName;
  volume: number;
  /** Octave in which chord steps are played. */
  octave?: number;
  notes: string;
}

export interface Section {
  chords: string;
  parts: Part[];
}

export interface Tune {
  beatsPerMinute: number;
  beatsPerBar: number;
  /** Loudness in dB. */
  loudness: number;
  sections: Section[];
}

const bass = (notes: string): Part => ({ with: 'bass', volume: 0.3, octave: 2, notes });
const strum = (notes: string): Part => ({ with: 'ukulele', volume: 0.11, octave: 3, notes });
const shaker = (notes: string): Part => ({ with: 'shaker', volume: 0.15, notes });
const marimba = (notes: string): Part => ({ with: 'marimba', volume: 0.42, notes });
const box = (notes: string): Part => ({ with: 'music box', volume: 0.2, notes });

/** Sunny and unhurried: the school yard in the morning. */
const home: Tune = {
  beatsPerMinute: 100,
  beatsPerBar: 4,
  loudness: -25,
  sections: [
    {
      chords: 'G Em C D G Em Am D',
      parts: [
        marimba(`
          D5 - B4 D5 G5 - D5 - | E5 - D5 B4 G4 - . .  | C5 - E5 D5 C5 - G4 - | A4 - B4 C5 D5 - . . |
          D5 - B4 D5 G5 - D5 - | E5 - G5 E5 D5 - B4 - | C5 - A4 C5 E5 - C5 - | D5 - C5 A4 F#4 - . .`),
        strum('. . 3+5+8 . . . 3+5+8 .'),
        bass('1 - - . 5 - - .'),
      ],
    },
    {
      chords: 'G Em C D G Em D G',
      parts: [
        marimba(`
          D5 - B4 D5 G5 - D5 - | E5 - D5 B4 G4 - . .  | C5 - E5 G5 E5 - C5 -  | D5 - C5 B4 A4 - . . |
          B4 - D5 B4 G5 - D5 - | E5 - G5 E5 B5 - G5 - | F#5 - E5 D5 A4 - F#4 - | G4 - B4 D5 G5 - . .`),
        box(`
          . . . . . . . . | . . . . . . D6 B5 | . . . . . . . . | . . . . . . F#6 A5 |
          . . . . . . . . | . . . . . . . .   | . . . . . . . . | . . . . . . D6 G6`),
        strum('. . 3+5+8 . . . 3+5+8 3+5+8'),
        bass('1 - - . 5 - - . | 1 - - . 5 - 3 -'),
        shaker('. . o . . . x .'),
      ],
    },
    {
      chords: 'Em Bm C G Am Em C D',
      parts: [
        box(`
          G5 - - - B5 - - - | F#5 - - - D5 - - - | E5 - - - G5 - F#5 E5 | D5 - - - - - . .     |
          C5 - - - E5 - - - | B5 - - - G5 - - -  | A5 - G5 - E5 - D5 -  | D5 - E5 - F#5 - A5 -`),
        { with: 'marimba', volume: 0.15, octave: 3, notes: '1 5 8 5 10 5 8 5' },
        bass('1 - - - - - - .'),
        shaker('. . o . . . o .'),
      ],
    },
  ],
};

/** Curious and full of gaps, so that it never talks over a thought. */
const game: Tune = {
  beatsPerMinute: 100,
  beatsPerBar: 4,
  loudness: -27,
  sections: [
    {
      chords: 'F F Bb C F Dm Gm C',
      parts: [
        marimba(`
          C5 - A4 F4 - . A4 - . C5 - . | . . . . . . . . . . . .      |
          D5 - Bb4 F4 - . Bb4 - . D5 - . | E5 - . . . . . . . . . .   |
          C5 - A4 F4 - . A4 - . C5 - . | D5 - F5 D5 - . A4 - . . . .  |
          Bb4 - D5 G5 - . F5 - . D5 - . | C5 - . . . . E4 - G4 C5 - .`),
        box(`
          . . . . . . . . . . . . | . . . A5 - C6 F6 - - . . . |
          . . . . . . . . . . . . | . . . . . . G5 - C6 E6 - - |
          . . . . . . . . . . . . | . . . . . . . . . . . .    |
          . . . . . . . . . . . . | . . . . . . . . . . . .`),
        { with: 'wood', volume: 0.07, notes: '. . . x . . . . . o . .' },
        bass('1 - - . . . 5 - - . . .'),
      ],
    },
    {
      chords: 'Dm Gm C F Bb Gm C C',
      parts: [
        marimba(`
          F5 - . E5 - . D5 - . A4 - .  | Bb4 - . . . . D5 - . . . . |
          E5 - . D5 - . C5 - . G4 - .  | A4 - . . . . C5 - . . . .  |
          D5 - . F5 - . Bb5 - . A5 - G5 | G5 - . D5 - . Bb4 - . . . . |
          C5 - D5 E5 - . G5 - . E5 - . | C5 - . . . . . . . . . .`),
        strum('. . . 5+8 . . . . . 5+8 . .'),
        { with: 'wood', volume: 0.07, notes: '. . . x . . . . . o . o' },
        bass('1 - - . . . 5 - - . . .'),
      ],
    },
    {
      chords: 'F Am Bb F Bb Am Gm C',
      parts: [
        box(`
          F5 - - A5 - - C6 - - A5 - -  | E5 - - A5 - - C6 - - - - -  |
          D5 - - F5 - - Bb5 - - F5 - - | C5 - - F5 - - A5 - - - - -  |
          D6 - - C6 - - Bb5 - - F5 - - | C6 - - A5 - - E5 - - - - -  |
          Bb5 - - G5 - - D5 - - G5 - - | G5 - - E5 - - C5 - - - - -`),
        { with: 'marimba', volume: 0.14, octave: 3, notes: '1 - . 5 - . 8 - . 5 - .' },
        bass('1 - - - - - - - - - . .'),
      ],
    },
  ],
};

/** Hurrah! Bright from its first note, since most players soon go on. */
const cleared: Tune = {
  beatsPerMinute: 125,
  beatsPerBar: 4,
  loudness: -24,
  sections: [
    {
      chords: 'C F G C Am F G C',
      parts: [
        marimba(`
          G4 C5 E5 G5 - E5 G5 - | A5 - G5 F5 A5 - . .   | B5 - A5 G5 D5 - G5 -  | E5 - G5 - C6 - . . |
          C6 - A5 E5 A5 - C6 -  | A5 - G5 F5 C5 - F5 -  | D5 E5 F5 G5 - A5 B5 - | C6 - G5 E5 C5 - . .`),
        box(`
          . . . . . . . . | . . . . . . C6 F6 | . . . . . . . . | . . . . . . G6 C7 |
          . . . . . . . . | . . . . . . . .   | . . . . . . . . | . . . . . . E6 G6`),
        strum('. . 3+5+8 . . . 3+5+8 3+5+8'),
        bass('1 - . . 5 - . . | 1 - . . 5 - 3 -'),
        shaker('x . o . x . o o'),
      ],
    },
    {
      chords: 'F C Dm G F C Dm G',
      parts: [
        marimba(`
          A4 - C5 F5 - C5 A5 - | G5 - E5 C5 - . . .   | F5 - A5 F5 - D5 A4 -  | B4 - D5 G5 - . . .   |
          A5 A5 - G5 F5 - C5 - | G5 G5 - F5 E5 - C5 - | D5 - F5 - A5 - G5 F5  | G5 - - . G4 A4 B4 .`),
        box(`
          . . . . . . . . | . . . . . G5 C6 E6 | . . . . . . . . | . . . . . D6 G6 B6 |
          . . . . . . . . | . . . . . . . .    | . . . . . . . . | . . . . . . . .`),
        strum('. . 3+5+8 . . . 3+5+8 .'),
        bass('1 - . . 5 - . .'),
        shaker('x . o . x . o .'),
      ],
    },
  ],
};

/** By file name in `resources/kwibo_vut/audio/`. */
export const tunes: Record<string, Tune> = {
  kwibo_vut_bgmusic: home,
  kwibo_vut_game_bgmusic: game,
  kwibo_vut_gamepass: cleared,
};
