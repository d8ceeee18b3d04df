/** The little orchestra that plays the game's notes: everything is added up from fading sines and a bit of noise. */

/** A string that has been struck: how high over the note it sounds, how loud, and how many seconds it rings. */
type Partial = [ratio: number, loudness: number, seconds: number];

interface Instrument {
  partials: Partial[];
  /** Seconds until a struck note is at its loudest. */
  attack: number;
  /** Seconds in which a note dies once it is let go; without it, it rings on. */
  release?: number;
}

const instruments = {
  marimba: {
    attack: 0.003,
    partials: [
      [1, 1, 0.55],
      [3.93, 0.22, 0.12],
      [9.3, 0.05, 0.04],
    ],
  },
  'music box': {
    attack: 0.002,
    partials: [
      [1, 0.8, 1.3],
      [2, 0.16, 0.7],
      [3.01, 0.1, 0.35],
      [5.4, 0.06, 0.12],
    ],
  },
  ukulele: {
    attack: 0.004,
    release: 0.08,
    partials: [
      [1, 0.8, 0.5],
      [2, 0.4, 0.3],
      [3, 0.2, 0.18],
      [4, 0.1, 0.1],
    ],
  },
  bass: {
    attack: 0.012,
    release: 0.09,
    partials: [
      [1, 1, 1.1],
      [2, 0.4, 0.6],
      [3, 0.14, 0.3],
    ],
  },
  bell: {
    attack: 0.002,
    partials: [
      [1, 0.7, 1.1],
      [2.01, 0.4, 0.7],
      [2.76, 0.3, 0.5],
      [5.4, 0.18, 0.25],
      [8.9, 0.08, 0.1],
    ],
  },
  wood: {
    attack: 0.001,
    partials: [
      [1, 1, 0.05],
      [2.6, 0.35, 0.025],
    ],
  },
} satisfies Record<string, Instrument>;

export type InstrumentName = keyof typeof instruments | 'shaker';

/** The same "random" numbers in every run, so that a sound only changes when its notes do. */
export function dice(seed = 1): () => number {
  return () => {
    seed = (Math.imul(seed, 1664525) + 1013904223) >>> 0;
    return seed / 2 ** 32;
  };
}

export class Recording {
  readonly samples: Float32Array;

  constructor(
    readonly rate: number,
    readonly seconds: number,
  ) {
    this.samples = new Float32Array(Math.round(rate * seconds));
  }

  /** Adds what `wave` gives for each moment (in seconds after `start`) until `length` seconds have passed. */
  add(start: number, length: number, wave: (time: number) => number): void {
    const first = Math.round(start * this.rate);
    const last = Math.min(this.samples.length, first + Math.round(length * this.rate));
    for (let i = Math.max(0, first); i < last; i++) this.samples[i] += wave((i - first) / this.rate);
  }

  note(name: InstrumentName, frequency: number, start: number, length: number, volume: number): void {
    if (name === 'shaker') {
      this.noise({ start, length: 0.07, from: 6500, volume: volume * 0.9, attack: 0.018 });
      return;
    }
    const { partials, attack, release }: Instrument = instruments[name];
    // High notes ring shorter, as on the real thing.
    const ring = Math.min(1.6, (440 / frequency) ** 0.35);
    for (const [ratio, loudness, seconds] of partials) {
      const pitch = frequency * ratio;
      if (pitch > this.rate * 0.45) continue;
      const fade = (seconds * ring) / 3;
      const turn = 2 * Math.PI * pitch;
      const heard = release ? Math.min(length + release, fade * 7) : fade * 7;
      this.add(start, heard, time => {
        const letGo = release && time > length ? 1 - (time - length) / release : 1;
        const struck = time < attack ? time / attack : 1;
        return volume * loudness * struck * letGo * Math.exp(-time / fade) * Math.sin(turn * time);
      });
    }
  }

  /** A tone that slides from one pitch to another: pops, bonks and thuds. */
  slide(o: { start?: number; length: number; from: number; to: number; volume: number; wobble?: number }): void {
    let phase = 0;
    this.add(o.start ?? 0, o.length, time => {
      const way = time / o.length;
      const pitch = o.from * (o.to / o.from) ** way * (1 + (o.wobble ?? 0) * Math.sin(2 * Math.PI * 17 * time));
      phase += (2 * Math.PI * pitch) / this.rate;
      return o.volume * Math.min(1, time / 0.004) * (1 - way) ** 1.6 * Math.sin(phase);
    });
  }

  /** Rushing air round a pitch that may slide; `attack` is the time until it is loudest. */
  noise(o: {
    start?: number;
    length: number;
    from: number;
    to?: number;
    volume: number;
    attack?: number;
    seed?: number;
  }): void {
    const random = dice(o.seed ?? 7);
    const attack = o.attack ?? 0.003;
    let low = 0;
    let band = 0;
    this.add(o.start ?? 0, o.length, time => {
      const pitch = o.from * ((o.to ?? o.from) / o.from) ** (time / o.length);
      const tuned = 2 * Math.sin((Math.PI * Math.min(pitch, this.rate / 6.5)) / this.rate);
      low += tuned * band;
      band += tuned * (random() * 2 - 1 - low - 0.9 * band);
      const loud = time < attack ? time / attack : (1 - (time - attack) / (o.length - attack)) ** 2;
      return o.volume * loud * band;
    });
  }

  /** A small wooden room round everything recorded so far. */
  room(share: number): void {
    const dry = this.samples.slice();
    const wet = new Float32Array(dry.length);
    for (const [delay, back] of [
      [0.0297, 0.74],
      [0.0371, 0.72],
      [0.0411, 0.7],
      [0.0437, 0.69],
    ]) {
      const ring = new Float32Array(Math.round(delay * this.rate));
      let soft = 0;
      for (let i = 0, at = 0; i < dry.length; i++, at = (at + 1) % ring.length) {
        const heard = ring[at];
        soft += 0.55 * (heard - soft);
        ring[at] = dry[i] + soft * back;
        wet[i] += heard / 4;
      }
    }
    for (const delay of [0.005, 0.0017]) {
      const ring = new Float32Array(Math.round(delay * this.rate));
      for (let i = 0, at = 0; i < wet.length; i++, at = (at + 1) % ring.length) {
        const heard = ring[at];
        ring[at] = wet[i] + 0.7 * heard;
        wet[i] = heard - 0.7 * ring[at];
      }
    }
    for (let i = 0; i < dry.length; i++) this.samples[i] = dry[i] + share * wet[i];
  }

  /** Brings the recording to a loudness in dB below full scale, with its peaks safely under it. */
  level(target: number): void {
    const gain = Math.min(10 ** ((target - loudness(this)) / 20), 0.84 / peak(this.samples));
    const fade = Math.round(this.rate * 0.006);
    const end = this.samples.length;
    for (let i = 0; i < end; i++) this.samples[i] *= gain * Math.min(1, (end - 1 - i) / fade);
  }
}

const peak = (samples: Float32Array) => samples.reduce((most, each) => Math.max(most, Math.abs(each)), 0);

/** Loudness in dB as a phone's small speaker gives it: little below 250 Hz, and pauses do not count. */
function loudness({ samples, rate }: { samples: Float32Array; rate: number }): number {
  const block = Math.round(rate * 0.1);
  const follow = 1 - Math.exp((-2 * Math.PI * 250) / rate);
  const powers: number[] = [];
  let low = 0;
  let sum = 0;
  for (let i = 0; i < samples.length; i++) {
    low += follow * (samples[i] - low);
    sum += (samples[i] - low) ** 2;
    if ((i + 1) % block && i + 1 < samples.length) continue;
    powers.push(sum / block);
    sum = 0;
  }
  const loudest = Math.max(...powers);
  const heard = powers.filter(power => power > loudest / 100);
  return 10 * Math.log10(heard.reduce((a, b) => a + b, 0) / heard.length);
}
