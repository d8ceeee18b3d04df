/** Draws SVG pictures as sharp as they are shown, and once for all nodes that show them. */
import { ImageSource, Texture } from 'pixi.js';

/** How many dots of pictures that nothing shows are kept for the next level. */
const SPARE_DOTS = 6e6;
const LARGEST = 2048;
/** A drawing may be this much larger than needed before a node gets one of its own. */
const ROOMY = 1.7;
/** Seconds before a picture that failed to load is asked for again. */
const RETRY = 10;

/** A picture drawn at one size. */
export interface Drawing {
  texture: Texture;
  /** Dots for one pixel of the picture. */
  scale: number;
  users: number;
  lastUse: number;
}

interface Picture {
  key: string;
  svg?: string;
  width: number;
  height: number;
  drawings: Drawing[];
  /** Drawings on their way, by scale, with those who wait for them. */
  coming: Map<number, Promise<boolean>>;
}

/** How many dots one pixel of the picture needs, once the picture's own size is known. */
export type Want = (width: number, height: number) => number;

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
  /** Sends a drawing to the graphics card before it is first shown. */
  upload: (source: ImageSource) => void = () => {};
  private readonly all = new Map<string, Picture>();
  private loads = new Map<string, Promise<Picture>>();

  /** The best drawing at hand. When it is not sharp enough, a better one is made and `arrived` tells of it. */
  take(key: string, want: Want, arrived: () => void): { drawing?: Drawing; waits: boolean } {
    const picture = this.all.get(key);
    const fit = picture && fitting(picture, want(picture.width, picture.height));
    if (!fit) this.prepare(key, want).then(made => made && arrived());
    const drawing = fit ?? picture?.drawings.at(-1);
    if (drawing) drawing.users++;
    return { drawing, waits: !fit };
  }

  release(drawing: Drawing): void {
    drawing.users--;
    drawing.lastUse = performance.now();
  }

  /** Loads and draws a picture; answers false when it cannot be shown. */
  async prepare(key: string, want: Want): Promise<boolean> {
    let picture: Picture;
    try {
      picture = await this.load(key);
    } catch {
      return false;
    }
    const scale = limited(picture, want(picture.width, picture.height));
    if (fitting(picture, scale)) return true;
    const near = [...picture.coming].find(([other]) => other >= scale && other <= scale * ROOMY);
    return near?.[1] ?? this.draw(picture, scale);
  }

  private load(key: string): Promise<Picture> {
    const known = this.loads.get(key);
    if (known) return known;
    const load = (async () => {
      const response = await fetch(isAddress(key) ? key : `pic/${key.replace(':', '/')}.svg`);
      const svg = !response.ok ? '' : isAddress(key) ? await framed(await response.blob()) : await response.text();
      const [, width, height] = /^<svg[^>]* width="([\d.]+)" height="([\d.]+)"/.exec(svg) ?? [];
      if (!height) throw new Error(`status ${response.status}`);
      const picture: Picture = { key, svg, width: +width, height: +height, drawings: [], coming: new Map() };
      this.all.set(key, picture);
      return picture;
    })();
    load.catch(error => {
      console.error(`[picture] "${key}" did not load:`, error);
      setTimeout(() => this.loads.delete(key), RETRY * 1000);
    });
    this.loads.set(key, load);
    return load;
  }

  private draw(picture: Picture, scale: number): Promise<boolean> {
    const width = Math.ceil(picture.width * scale);
    const height = Math.ceil(picture.height * scale);
    const made = new Promise<boolean>(done => {
      const image = new Image();
      image.onload = () => {
        const source = new ImageSource({
          resource: image,
          resolution: scale,
          autoGenerateMipmaps: true,
          scaleMode: 'linear',
          // Between two sizes the larger one is sharper than a mixture.
          mipmapFilter: 'nearest',
        });
        picture.drawings.push({ texture: new Texture({ source }), scale, users: 0, lastUse: performance.now() });
        picture.drawings.sort((a, b) => a.scale - b.scale);
        picture.coming.delete(scale);
        this.upload(source);
        this.tidy();
        done(true);
      };
      image.onerror = () => {
        console.error(`[picture] "${picture.key}" is not a drawing that the browser can show`);
        done(false);
      };
      // Browsers draw an image of this kind at the size that it tells, not at the one asked for.
      const sized = picture.svg!.replace(/ width="[^"]*" height="[^"]*"/, ` width="${width}" height="${height}"`);
      image.src = `data:image/svg+xml,${encodeURIComponent(sized)}`;
    });
    picture.coming.set(scale, made);
    return made;
  }

  /** Lets go of what has not been shown for longest, once too much lies about. */
  private tidy(): void {
    const spare = [...this.all.values()]
      .flatMap(picture => picture.drawings.map(drawing => ({ picture, drawing })))
      .filter(each => !each.drawing.users)
      .sort((a, b) => b.drawing.lastUse - a.drawing.lastUse);
    let dots = 0;
    for (const { picture, drawing } of spare) {
      const { pixelWidth, pixelHeight } = drawing.texture.source;
      dots += pixelWidth * pixelHeight;
      if (dots < SPARE_DOTS) continue;
      drawing.texture.destroy(true);
      picture.drawings.splice(picture.drawings.indexOf(drawing), 1);
      if (picture.drawings.length || picture.coming.size) continue;
      this.all.delete(picture.key);
      this.loads.delete(picture.key);
    }
  }
}

const limited = (picture: Picture, scale: number) =>
  Math.max(0.05, Math.min(scale, LARGEST / Math.max(picture.width, picture.height)));

function fitting(picture: Picture, wanted: number): Drawing | undefined {
  const scale = limited(picture, wanted);
  return picture.drawings.find(d => d.scale >= scale * 0.95 && d.scale <= scale * ROOMY);
}

export const pictures = new Pictures();
