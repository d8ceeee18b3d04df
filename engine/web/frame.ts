/** The frame of the game in the browser's window: its size, its turn, and where a finger is in it. */
import { DESIGN, device, type Vec, vec, view } from '../index.ts';

/** Screens at least this wide and high (CSS pixels) are large: they are no phones, and need fewer dots per pixel. */
const LARGE = 700;

class Frame {
  readonly page = document.createElement('div');
  /** Holds the canvas and whatever lies over it; turned against the phone when that is turned. */
  readonly element = document.createElement('div');
  width = 0;
  height = 0;
  /** Quarter turns as degrees by which the frame is turned clockwise in the window. */
  turn = 0;
  /** The way up of the game, as degrees by which the device is turned from its natural one when the game is upright. */
  upright = 0;
  onResize: () => void = () => {};
  /** Degrees by which a player at a desk pretends to turn the phone. */
  private pretended = 0;
  /** While something watches how the device is held, its turns must not turn the game, not even on a tablet. */
  private heldAngle?: number;
  private seenWidth = 0;
  /** What the app around the game keeps below it, as a share of the window's width. */
  private kept = 0;

  open(): void {
    this.page.id = 'page';
    this.element.id = 'frame';
    this.page.append(this.element);
    document.body.append(this.page);
    new ResizeObserver(() => this.fit()).observe(this.page);
    // Older iPhones tell of a turn in the second way alone.
    screen.orientation?.addEventListener('change', () => this.fit());
    addEventListener('orientationchange', () => this.fit());
    this.lockOrientation();
    this.fit();
  }

  /** CSS pixels in one unit of the design. */
  get scale(): number {
    return this.width / view.width;
  }

  /** Dots of the screen in one CSS pixel, as far as they are worth drawing. */
  get dots(): number {
    return Math.min(devicePixelRatio || 1, Math.min(innerWidth, innerHeight) >= LARGE ? 2 : 3);
  }

  /** World place of a point in the window; points beside the frame count as on its edge. */
  place(clientX: number, clientY: number): Vec {
    // Where it stands by now: a keyboard may have squeezed the page around it, and the browser may have scrolled it.
    const box = this.element.getBoundingClientRect();
    const x = clientX - box.left - box.width / 2;
    const y = clientY - box.top - box.height / 2;
    const turn = rad(this.turn + this.pretended);
    const [cos, sin] = [Math.round(Math.cos(turn)), Math.round(Math.sin(turn))];
    const right = (x * cos + y * sin) / this.width + 0.5;
    const down = (y * cos - x * sin) / this.height + 0.5;
    const within = (share: number) => Math.min(1, Math.max(0, share));
    return vec(within(right) * view.width, (1 - within(down)) * view.height);
  }

  /** Keeps the game upright in the device's own frame until it is released. */
  hold(on: boolean): void {
    this.heldAngle = on ? (this.heldAngle ?? angle()) : undefined;
    this.fit();
  }

  /** Turns the picture as the phone would be turned. */
  pretendTurn(degrees: number): void {
    if (degrees === this.pretended) return;
    this.pretended = degrees;
    this.fit();
  }

  /** In units of the design. */
  endAbove(height: number): void {
    this.kept = height / DESIGN.width;
    this.page.style.bottom = `${this.kept * 100}vw`;
    this.fit();
  }

  private fit(): void {
    // In fractions of a pixel, since the page may end on one.
    const page = this.page.getBoundingClientRect();
    if (!page.width || !page.height) return;
    // A keyboard that squeezes the page must not squeeze the game.
    const typing = document.activeElement instanceof HTMLInputElement;
    if (typing && page.width === this.seenWidth) return;
    this.seenWidth = page.width;
    // A phone is always played upright. A tablet may lie either way, but not turn while its pose matters; its browser
    // may have only a part of the screen.
    const isSmall = Math.min(screen.width, screen.height) < LARGE && !liesByNature();
    this.upright = device.isPhone && isSmall ? 0 : (this.heldAngle ?? angle());
    this.turn = (((this.upright - angle()) % 360) + 360) % 360;
    const sideways = this.turn % 180 !== 0;
    const [across, along] = sideways ? [page.height, page.width] : [page.width, page.height];
    // The shape of the whole screen decides, not what an app leaves of it.
    const kept = sideways ? 0 : this.kept * page.width;
    const fills = (along + kept) / across >= 4 / 3;
    const width = fills ? across : Math.min(across, (along * DESIGN.width) / DESIGN.height);
    const height = fills ? along : (width * DESIGN.height) / DESIGN.width;
    // Browsers round where a box lies, but not where a transform takes it: so the game never stands between two dots.
    const [left, top] = [(page.width - width) / 2, (page.height - height) / 2];
    const [x, y] = [left, top].map(Math.floor);
    const rest = fills ? `translate(${left - x}px, ${top - y}px)` : '';
    Object.assign(this.element.style, {
      left: `${x}px`,
      top: `${y}px`,
      width: `${width}px`,
      height: `${height}px`,
      transform: `${rest} rotate(${this.turn + this.pretended}deg)`,
    });
    this.page.classList.toggle('roomy', !fills);
    if (width / height !== this.width / this.height) view.resize(width, height, height + (fills ? kept : 0));
    this.width = width;
    this.height = height;
    this.onResize();
  }

  private lockOrientation(): void {
    const lock = (screen.orientation as unknown as { lock?: (to: string) => Promise<void> })?.lock;
    // Only installed or full-screen pages may lock; all others are turned back above.
    if (device.isPhone) lock?.call(screen.orientation, 'portrait').catch(() => {});
  }
}

const rad = (degrees: number) => (degrees * Math.PI) / 180;

/** How far the device is turned from its natural way up. */
function angle(): number {
  return screen.orientation?.angle ?? (window.orientation as number | undefined) ?? 0;
}

/** Some small tablets, and phones that unfold, are made to lie: they are upright a quarter turn from their natural way up. */
function liesByNature(): boolean {
  const type = screen.orientation?.type;
  return !!type && type.startsWith('portrait') === (angle() % 180 !== 0);
}

export const frame = new Frame();
