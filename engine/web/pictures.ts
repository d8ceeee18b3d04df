/** Draws SVG pictures as sharp as they are shown, and once for all nodes that show them. */
import type { Cut, Drawn } from './painter.ts';
import { fetched, Missing } from './request.ts';
import { sheets } from './sheets.ts';
import { drawn } from './svg.ts';

/** How many screens full of pictures that nothing shows are kept for the next level. */
const SPARE = 2.7;
const LARGEST = 2048;
/** A drawing may be this much larger than needed before a node gets one of its own. */
const ROOMY = 1.7;
/** Seconds after which a picture that got lost on the way is asked for anew, as long as something shows it. */
const ANEW = 3;
/** The pictures of the home scene are kept beside them, until so many screens full have been drawn since. */
const RETURN = 15;
/** So are those that were drawn ahead, for a shorter time: what has just gone from the screen must not push them out. */
const AHEAD = 4;
/** Larger ones, as a share of the screen, would take too much room for that. */
const LARGE = 0.2;

/** A picture to be drawn at one size. */
export class Drawing {
  users = 0;
  lastUse = performance.now();
  /** It waits to be shown until so many dots have been drawn in all. */
  keptUntil = 0;
  private laid?: Cut;

  constructor(
    /** Kept only until it is drawn. */
    private draw: (() => Drawn) | undefined,
    readonly dots: number,
    /** Dots for one pixel of the picture. */
    readonly scale: number,
    /** Whether it can repeat itself. */
    readonly tiles: boolean,
  ) {}

  /** Drawn when it is first shown, if there was no quiet moment before. */
  get cut(): Cut {
    this.laid ??= sheets.add(this.draw!(), this.tiles ? 'tile' : 'picture');
    this.draw = undefined;
    return this.laid;
  }

  free(): void {
    if (this.laid) sheets.free(this.laid);
    this.draw = undefined;
  }
}

interface Picture {
  key: string;
  svg: string;
  width: number;
  height: number;
  /** Dots beyond which its longer side gains nothing: soft light needs few. */
  finest: number;
  drawings: Drawing[];
  /** Drawings on their way, with those who wait for them. */
  coming: { scale: number; tiles: boolean; made: Promise<boolean> }[];
}

/** Milliseconds after which a page without quiet moments draws all the same: until then images pile up. */
const BUSY = 50;
/** Where browsers do not tell of quiet moments, a little later will do. */
export const whenIdle = (work: () => void) =>
  'requestIdleCallback' in globalThis ? requestIdleCallback(work, { timeout: BUSY }) : setTimeout(work, 50);

/** How many dots one pixel of the picture needs, once the picture's own size is known. */
type Want = (width: number, height: number) => number;

/** Pictures from the network are named by their address. */
export const isAddress = (key: string): boolean => /^https?:/.test(key);

/** A drawing that shows nothing but a photo. */
async function framed(photo: Blob): Promise<string> {
  const { width, height } = await createImageBitmap(photo);
  const data = await new Promise(done => {
    const reader = new FileReader();
    reader.onload = () => done(reader.result);
    reader.readAsDataURL(photo);
  });
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}"><image href="${data}" width="100%" height="100%"/></svg>`;
}

class Pictures {
  private readonly all = new Map<string, Picture>();
  private readonly loads = new Map<string, Promise<Picture>>();
  /** Pictures that the host has, but that did not arrive. */
  private readonly lost = new Set<string>();
  /** How many have been drawn so far. */
  private dots = 0;

  /** Takes in pictures that came together with a template. */
  know(svgs: Record<string, string>): void {
    for (const [key, svg] of Object.entries(svgs)) if (!this.all.has(key)) this.read(key, svg);
  }

  /** The best drawing at hand. When it is not sharp enough, a better one is made and `arrived` tells of it. */
  take(key: string, want: Want, arrived: () => void, tiles = false): { drawing?: Drawing; waits: boolean } {
    const picture = this.all.get(key);
    const fit = picture && fitting(picture, want(picture.width, picture.height), tiles);
    if (!fit)
      this.prepare(key, want, tiles).then(made => {
        if (made) whenIdle(arrived);
        else if (this.lost.has(key)) setTimeout(arrived, ANEW * 1000);
      });
    const drawing = fit ?? picture?.drawings.findLast(each => each.tiles === tiles);
    if (drawing) drawing.users++;
    return { drawing, waits: !fit };
  }

  release(drawing: Drawing, returns = false): void {
    drawing.users--;
    drawing.lastUse = performance.now();
    if (returns) this.keep(drawing, RETURN);
  }

  private keep(drawing: Drawing, screens: number): void {
    if (drawing.dots < LARGE * this.screen)
      drawing.keptUntil = Math.max(drawing.keptUntil, this.dots + screens * this.screen);
  }

  /** Loads and draws a picture; answers false when it cannot be shown. */
  async prepare(key: string, want: Want, tiles = false): Promise<boolean> {
    let picture = this.all.get(key);
    try {
      picture ??= await this.load(key);
    } catch {
      return false;
    }
    const scale = limited(picture, want(picture.width, picture.height));
    const known = fitting(picture, scale, tiles);
    if (known) {
      this.keep(known, AHEAD);
      return true;
    }
    const near = picture.coming.find(c => c.tiles === tiles && c.scale >= scale && c.scale <= scale * ROOMY);
    return near?.made ?? this.draw(picture, scale, tiles);
  }

  /** Waits until everything that has been asked for is there, or cannot be had. */
  async settled(): Promise<void> {
    const coming = () => [...this.all.values()].flatMap(picture => picture.coming.map(each => each.made));
    while (this.loads.size || coming().length) await Promise.allSettled([...this.loads.values(), ...coming()]);
  }

  /** The graphics card has lost all drawings. */
  forget(): void {
    for (const picture of this.all.values()) picture.drawings = [];
  }

  private load(key: string): Promise<Picture> {
    const known = this.loads.get(key);
    if (known) return known;
    this.lost.delete(key);
    const load = fetched(isAddress(key) ? key : `pic/${key.replace(':', '/')}.svg`)
      .catch(error => {
        if (!(error instanceof Missing)) this.lost.add(key);
        throw error;
      })
      .then(file => (isAddress(key) ? framed(file) : file.text()))
      // It may have come with a template in the meantime.
      .then(svg => this.all.get(key) ?? this.read(key, svg));
    load.catch(error => console.error(`[picture] "${key}" did not load:`, error)).then(() => this.loads.delete(key));
    this.loads.set(key, load);
    return load;
  }

  private read(key: string, svg: string): Picture {
    const [, width, height] = /^<svg[^>]* width="([\d.]+)" height="([\d.]+)"/.exec(svg) ?? [];
    if (!height) throw new Error('this is not a drawing with a size');
    const [, finest = LARGEST] = /^<svg[^>]* data-finest="(\d+)"/.exec(svg) ?? [];
    const picture = { key, svg, width: +width, height: +height, finest: +finest, drawings: [], coming: [] };
    this.all.set(key, picture);
    return picture;
  }

  private draw(picture: Picture, scale: number, tiles: boolean): Promise<boolean> {
    const width = Math.ceil(picture.width * scale);
    const height = Math.ceil(picture.height * scale);
    const made = drawn(picture.svg, width, height).then(
      draw => {
        const drawing = new Drawing(draw, width * height, scale, tiles);
        picture.drawings.push(drawing);
        this.dots += drawing.dots;
        this.keep(drawing, AHEAD);
        whenIdle(() => picture.drawings.includes(drawing) && drawing.cut);
        picture.drawings.sort((a, b) => a.scale - b.scale);
        this.tidy();
        return true;
      },
      () => {
        console.error(`[picture] "${picture.key}" is not a drawing that the browser can show`);
        return false;
      },
    );
    const way = { scale, tiles, made };
    picture.coming.push(way);
    made.then(() => picture.coming.splice(picture.coming.indexOf(way), 1));
    return made;
  }

  private get screen(): number {
    const { width, height } = sheets.painter.canvas;
    return width * height;
  }

  /** Lets go of what has not been shown for longest, once too much lies about. */
  private tidy(): void {
    const spare = [...this.all.values()]
      .flatMap(picture => picture.drawings.map(drawing => ({ picture, drawing })))
      .filter(({ drawing }) => !drawing.users && drawing.keptUntil < this.dots)
      .sort((a, b) => b.drawing.lastUse - a.drawing.lastUse);
    let dots = 0;
    for (const { picture, drawing } of spare) {
      // The newest stays however large it is: somebody waits for it.
      const stays = dots < SPARE * this.screen;
      dots += drawing.dots;
      if (stays) continue;
      drawing.free();
      picture.drawings.splice(picture.drawings.indexOf(drawing), 1);
    }
  }
}

const limited = (picture: Picture, scale: number) =>
  Math.max(0.05, Math.min(scale, picture.finest / Math.max(picture.width, picture.height)));

function fitting(picture: Picture, wanted: number, tiles: boolean): Drawing | undefined {
  const scale = limited(picture, wanted);
  return picture.drawings.find(d => d.tiles === tiles && d.scale >= scale * 0.95 && d.scale <= scale * ROOMY);
}

export const pictures = new Pictures();
