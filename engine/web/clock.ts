/** Beats the time of the game with the screen's own frames, at most about sixty a second. */

const PERIOD = 1000 / 60;
/** Seconds after which a frame was no slow one, but a pause, from which the game goes on where it was. */
const PAUSE = 1;
/** Longest step of the game, in seconds: what a slow frame missed is made up for without anything falling through. */
const STEP = 0.1;
/** Screens slower than this (milliseconds a frame) get every frame, also when they run a little fast. */
const SCREEN = 15;

/** Decides which of the screen's frames the game takes, and how much time each stands for. */
export class Pace {
  private last?: number;
  private shown?: number;
  private due = 0;
  /** Usual time between two frames of the screen. */
  private usual = PERIOD;

  /** Seconds to step the game by at this moment, or 0 when the frame is left out. */
  next(now: number): number {
    const gap = now - (this.shown ?? now - PERIOD);
    this.shown = now;
    if (gap > 0 && gap < 50) this.usual += (gap - this.usual) * 0.05;
    if (this.usual < SCREEN && now < this.due - 1) return 0;
    // Running on from the time that was due keeps the average; after a pause it starts afresh.
    this.due = Math.max(this.due + PERIOD, now);
    const passed = (now - (this.last ?? now - PERIOD)) / 1000;
    this.last = now;
    return passed > PAUSE ? PERIOD / 1000 : Math.max(passed, 0.001);
  }
}

export function runClock(step: (seconds: number) => void, draw: (seconds: number) => void): void {
  const pace = new Pace();
  const beat = (now: number) => {
    requestAnimationFrame(beat);
    const seconds = pace.next(now);
    if (!seconds) return;
    for (let rest = seconds; rest > 0; rest -= STEP) step(Math.min(rest, STEP));
    draw(seconds);
  };
  requestAnimationFrame(beat);
}
