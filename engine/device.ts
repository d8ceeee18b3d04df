/** What the game asks of the machine it runs on. Every service is harmless until the web layer or a test fills it in. */
import { loop } from './loop.ts';

export interface Store {
  read(key: string): string | null;
  write(key: string, text: string): void;
  remove(key: string): void;
  clear(): void;
}

/** Keeps texts for this run only; stands in where nothing can be stored. */
export function memoryStore(start: Record<string, string> = {}): Store {
  const texts = new Map(Object.entries(start));
  return {
    read: key => texts.get(key) ?? null,
    write: (key, text) => void texts.set(key, text),
    remove: key => void texts.delete(key),
    clear: () => texts.clear(),
  };
}

export interface Sound {
  /** Plays a clip by name; gives an id by which it can be stopped. */
  effect(clip: string, loops: boolean, volume?: number): number;
  stopEffect(id: number): void;
  /** One piece of music at a time; asked for before the first touch it waits for it. */
  music(path: string, loops: boolean, volume?: number): void;
  pauseMusic(): void;
  resumeMusic(): void;
  stopMusic(): void;
  readonly musicPlays: boolean;
}

/** How the phone is held or moved. */
export type Pose = 'SHAKE' | 'HANDSTAND' | 'ADOWN' | 'FRONT' | 'SIDE_LIE_TOWARD_RIGHT' | 'THROW';

export interface Request {
  url: string;
  method: 'GET' | 'POST';
  /** Sent as a query with GET, as a form with POST. */
  params?: Record<string, string | number>;
}

const silent: Sound = {
  effect: () => 0,
  stopEffect: () => {},
  music: () => {},
  pauseMusic: () => {},
  resumeMusic: () => {},
  stopMusic: () => {},
  musicPlays: false,
};

function defaults() {
  return {
    store: memoryStore(),
    sound: silent,
    /** Answers with the parsed JSON, or with nothing when the request failed in any way. */
    request: (_request: Request, answer: (json?: unknown) => void): void => void loop.after(0, () => answer()),
    /** Watches one pose: the callback hears true while it is held. A new watch replaces the old one. */
    watchPose: (_pose: Pose, _held: (on: boolean) => void): void => {},
    stopWatchingPose: (): void => {},
    /** Asks the player for the motion sensors where that is needed; best within the tap that leads to a pose. */
    askForMotion: (): void => {},
    /** Shares by whatever the device has, else copies the link; always answers. */
    share: (_what: { title: string; query?: string }, answer: (shared: boolean) => void): void =>
      void loop.after(0, () => answer(true)),
    copy: (_text: string, answer: (copied: boolean) => void): void => void loop.after(0, () => answer(false)),
    openPage: (_url: string): void => {},
    /** Ends the game so many units above the lower edge of the screen, where the app around it shows something. */
    endAbove: (_height: number): void => {},
    /** Starts the whole program anew. */
    restart: (): void => {},
    /** The same, if files are missing that nothing else can bring. */
    renew: (): void => {},
    random: Math.random as () => number,
    now: (): Date => new Date(),
    isPhone: false,
    /** False also where the player has refused them, or where they tell nothing. */
    hasMotionSensors: false,
    /** Address that opened the game, for its query. */
    launchQuery: {} as Record<string, string>,
  };
}

export const device = defaults();

export function resetDevice(): void {
  Object.assign(device, defaults());
}

/** A whole number from 0 up to, but not including, the limit. */
export const randomInt = (limit: number): number => Math.floor(device.random() * limit);

export const pick = <T>(list: readonly T[]): T => list[randomInt(list.length)];

/** Effects go through one function that the game may replace, to hear which clips are played. */
export const effects = {
  play: (clip: string, loops = false): number => device.sound.effect(clip, loops),
};
