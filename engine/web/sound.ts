/** Plays effects and one piece of music, as soon as the browser allows sound: mostly with the first touch. */
import loops from '../../resources/kwibo_vut/audio/loops.json' with { type: 'json' };
import type { Sound } from '../index.ts';
import { duringTaps } from './gesture.ts';

const FOLDER = 'resources/kwibo_vut/audio/';
/** An effect that would come later than this after its cause stays silent, in seconds. */
const TOO_LATE = 0.4;
/** The same effect again within so many seconds is not heard: at once they would only be louder, or hum. */
const AGAIN = 0.04;
/** Effects that are heard soon or in nearly every level. They are small, and ready before they are needed. */
const OFTEN = ['clickstage', 'gift', 'click', 'error', 'right', 'pop', 'whoosh'];

/** Seconds of silence that the encoder puts before every clip. */
const LEAD = 0.025;
/**
 * Seconds after which music that still waits for the first tap is made ready. Some browsers take two seconds for that, but
 * what the next screen needs comes first.
 */
const AHEAD = 1.5;
/** Samples a second at which tunes were recorded. Decoded finer they would take twice the memory. */
const TUNE_RATE = 24_000;

interface Tune {
  name: string;
  loops: boolean;
  volume: number;
  /** Seconds already played. */
  at: number;
}

interface Playing {
  source: AudioBufferSourceNode;
  volume: GainNode;
}

const tunes = loops as Record<string, { loopStart: number; loopEnd: number } | undefined>;
/** The game names sounds with or without folder and ending. */
const fileOf = (clip: string) =>
  `${clip
    .split('/')
    .pop()!
    .replace(/\.mp3$/, '')}.mp3`;

class BrowserSound implements Sound {
  private context?: AudioContext;
  private readonly clips = new Map<string, Promise<AudioBuffer | undefined>>();
  private readonly effects = new Map<number, Playing | undefined>();
  /** When each effect was last asked for. */
  private readonly asked = new Map<string, number>();
  private lastId = 0;
  private tune?: Tune;
  private tunePlays?: Playing & { since: number };
  private paused = false;

  constructor() {
    duringTaps(() => {
      this.open();
      if (!this.context) return true;
      if (this.context.state === 'running') this.startTune();
      else this.resume();
      // A call or an alarm may stop the sound at any time, and only a tap brings it back.
      return false;
    });
    document.addEventListener('visibilitychange', () => {
      if (document.hidden) this.context?.suspend().catch(() => {});
      else this.resume();
    });
  }

  private open(): void {
    if ('AudioContext' in globalThis && !this.context) {
      this.context = new AudioContext();
      this.prepare();
    }
    // The player may have left before there was any sound.
    if (document.hidden) this.context?.suspend().catch(() => {});
  }

  /** One after another, so that they keep nothing else waiting. */
  private async prepare(): Promise<void> {
    for (const clip of OFTEN) await this.load(`kwibo_vut_${clip}`);
  }

  private resume(): void {
    this.context
      ?.resume()
      .then(() => this.startTune())
      .catch(() => {});
  }

  effect(clip: string, loops: boolean, volume = 1): number {
    const id = ++this.lastId;
    const { context } = this;
    if (!context || document.hidden) return id;
    const asked = performance.now();
    if (!loops && asked - (this.asked.get(clip) ?? 0) < AGAIN * 1000) return id;
    this.asked.set(clip, asked);
    this.effects.set(id, undefined);
    this.load(clip).then(buffer => {
      const late = !loops && performance.now() - asked > TOO_LATE * 1000;
      if (!buffer || late || !this.effects.has(id)) {
        this.effects.delete(id);
        return;
      }
      const playing = this.play(buffer, volume);
      playing.source.loop = loops;
      playing.source.onended = () => this.effects.delete(id);
      playing.source.start(0, LEAD);
      this.effects.set(id, playing);
      // The first tap has only just woken the sound.
      if (!loops && context.state !== 'running')
        setTimeout(() => context.state === 'running' || this.stopEffect(id), TOO_LATE * 1000);
    });
    return id;
  }

  stopEffect(id: number): void {
    this.effects.get(id)?.source.stop();
    this.effects.delete(id);
  }

  /** The tune that is already playing goes on; one that was paused does so too. */
  music(path: string, loops: boolean, volume = 1): void {
    this.paused = false;
    const name = fileOf(path);
    if (this.tune?.name !== name) {
      this.stopMusic();
      this.tune = { name, loops, volume, at: 0 };
    }
    if (this.context) this.startTune();
    else
      setTimeout(() => {
        this.open();
        this.startTune();
      }, AHEAD * 1000);
  }

  pauseMusic(): void {
    this.paused = true;
    this.haltTune();
  }

  resumeMusic(): void {
    this.paused = false;
    this.startTune();
  }

  stopMusic(): void {
    this.haltTune();
    this.tune = undefined;
  }

  get musicPlays(): boolean {
    return !!this.tune && !this.paused;
  }

  private async startTune(): Promise<void> {
    const { tune, context } = this;
    if (!tune || !context || this.paused || this.tunePlays) return;
    const buffer = await this.load(tune.name);
    if (!buffer || tune !== this.tune || this.paused || this.tunePlays) return;
    const playing = this.play(buffer, tune.volume);
    const { source } = playing;
    const { loopStart = 0, loopEnd = buffer.duration } = tunes[tune.name] ?? {};
    Object.assign(source, { loop: tune.loops, loopStart, loopEnd });
    source.onended = () => {
      if (this.tunePlays?.source === source) this.stopMusic();
    };
    const at = tune.at < loopEnd ? tune.at : loopStart + ((tune.at - loopStart) % (loopEnd - loopStart));
    source.start(0, at);
    this.tunePlays = { ...playing, since: context.currentTime - at };
  }

  /** Stops the sound, but remembers how far it has come. */
  private haltTune(): void {
    const playing = this.tunePlays;
    if (!playing) return;
    this.tunePlays = undefined;
    if (this.tune) this.tune.at = this.context!.currentTime - playing.since;
    playing.source.stop();
  }

  private play(buffer: AudioBuffer, loudness: number): Playing {
    const source = new AudioBufferSourceNode(this.context!, { buffer });
    const volume = new GainNode(this.context!, { gain: loudness });
    source.connect(volume).connect(this.context!.destination);
    return { source, volume };
  }

  private load(clip: string): Promise<AudioBuffer | undefined> {
    const file = fileOf(clip);
    let loading = this.clips.get(file);
    if (!loading) {
      loading = this.fetch(file);
      this.clips.set(file, loading);
    }
    return loading;
  }

  private async fetch(file: string): Promise<AudioBuffer | undefined> {
    try {
      const response = await fetch(FOLDER + (tunes[file] ? '' : 'effect/') + file);
      if (!response.ok) throw new Error(`status ${response.status}`);
      const decoder = tunes[file] ? new OfflineAudioContext(1, 1, TUNE_RATE) : this.context!;
      return await decoder.decodeAudioData(await response.arrayBuffer());
    } catch (error) {
      console.warn(`[sound] "${file}" cannot be played:`, error);
      this.clips.delete(file);
      return undefined;
    }
  }
}

export const browserSound = (): Sound => new BrowserSound();
