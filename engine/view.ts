/** The frame through which the game is seen, in design units. */
import { EventBus } from './events.ts';

export const DESIGN = { width: 750, height: 1334 };

class View {
  /** Height divided by width of the portrait frame that the window gives. */
  ratio = DESIGN.height / DESIGN.width;
  /** The same of the whole screen, also where the app around the game keeps the lower end of it. */
  screenRatio = this.ratio;
  /** Which side of the design fills the frame; scenes choose it. */
  fit: 'width' | 'height' = 'height';
  /** "resize"; "hide" when the player looks elsewhere, after which the game may not be heard of again; else "show". */
  readonly events = new EventBus();

  get width(): number {
    return this.fit === 'width' ? DESIGN.width : DESIGN.height / this.ratio;
  }

  get height(): number {
    return this.fit === 'width' ? DESIGN.width * this.ratio : DESIGN.height;
  }

  /** The frame has another shape. The screen is higher than it where an app keeps the lower end. */
  resize(width: number, height: number, screenHeight = height): void {
    this.ratio = height / width;
    this.screenRatio = screenHeight / width;
    this.events.emit('resize');
  }

  fitTo(side: 'width' | 'height'): void {
    if (side === this.fit) return;
    this.fit = side;
    this.events.emit('resize');
  }
}

export const view = new View();
