/** Reads written notes and plays them. */
import type { Part, Tune } from './notes.ts';
import { dice, Recording } from './synth.ts';

const letters: Record<string, number> = { C: 0, D: 2, E: 4, F: 5, G: 7, A: 9, B: 11 };

/** Frequency of "A4", "F#5" or "Bb3". */
export function pitchOf(note: string): number {
  const [, letter, sign, octave] = note.match(/^([A-G])([#b]?)(\d)$/) ?? [];
  if (!letter) throw new Error(`"${note}" is no note: write C5, F#4 or Bb3`);
  const key = letters[letter] + (sign === '#' ? 1 : sign === 'b' ? -1 : 0) + 12 * (Number(octave) + 1);
  return 440 * 2 ** ((key - 69) / 12);
}

/** Frequency of a step over a chord such as "G" or "Em". */
function stepPitch(step: string, chord: string, octave: number): number {
  const [, root, minor] = chord.match(/^([A-G][#b]?)(m?)$/) ?? [];
  if (!root) throw new Error(`"${chord}" is no chord: write G or Em`);
  const third = minor ? 3 : 4;
  const halftones = { 1: 0, 3: third, 5: 7, 8: 12, 10: 12 + third, 12: 19 }[step];
  if (halftones === undefined) throw new Error(`"${step}" is no step of a chord: write 1, 3, 5, 8, 10 or 12`);
  return pitchOf(root + octave) * 2 ** (halftones / 12);
}

interface Stroke {
  part: Part;
  frequency: number;
  start: number;
  length: number;
  volume: number;
}

const barSeconds = (tune: Tune) => (60 / tune.beatsPerMinute) * tune.beatsPerBar;
export const tuneSeconds = (tune: Tune) =>
  barSeconds(tune) * tune.sections.reduce((bars, section) => bars + section.chords.split(' ').length, 0);

function strokesOf(tune: Tune): Stroke[] {
  const random = dice(11);
  const strokes: Stroke[] = [];
  let sectionStart = 0;
  for (const section of tune.sections) {
    const chords = section.chords.split(' ');
    for (const part of section.parts) {
      const bars = part.notes
        .trim()
        .split('|')
        .map(bar => bar.trim().split(/\s+/));
      if (chords.length % bars.length)
        throw new Error(`${part.with}: ${bars.length} bars do not fill the ${chords.length} of "${section.chords}"`);
      let held: Stroke[] = [];
      chords.forEach((chord, b) => {
        const signs = bars[b % bars.length];
        const length = barSeconds(tune) / signs.length;
        signs.forEach((sign, i) => {
          if (sign === '-') {
            for (const stroke of held) stroke.length += length;
            return;
          }
          held = [];
          if (sign === '.') return;
          // Nobody strikes every note at the same strength, nor on the very moment.
          const start = sectionStart + b * barSeconds(tune) + i * length + random() * 0.008;
          const touch = (i === 0 ? 1.1 : 1) * (0.88 + 0.2 * random());
          held = sign.split('+').map((one, finger) => ({
            part,
            frequency: /^[xo]$/.test(one)
              ? 1050
              : /^\d/.test(one)
                ? stepPitch(one, chord, part.octave ?? 4)
                : pitchOf(one),
            start: start + finger * 0.012,
            length,
            volume: part.volume * touch * (one === 'o' ? 0.5 : 1),
          }));
          strokes.push(...held);
        });
      });
    }
    sectionStart += chords.length * barSeconds(tune);
  }
  return strokes;
}

/**
 * Plays a tune once and a little further: what is heard from `lead` seconds after its end on equals
 * what was heard from `lead` on, so that a player can jump back there without a seam.
 */
export function playTune(tune: Tune, rate: number, lead: number): Recording {
  const length = tuneSeconds(tune);
  const recording = new Recording(rate, length + lead + 0.2);
  const strokes = strokesOf(tune);
  for (const round of [0, length])
    for (const { part, frequency, start, length: held, volume } of strokes)
      if (start + round < recording.seconds) recording.note(part.with, frequency, start + round, held, volume);
  recording.room(0.22);
  recording.level(tune.loudness);
  return recording;
}
