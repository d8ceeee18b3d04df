/** Brings the game into a browser: drawing, fingers, sound, storage and all else that the engine asks of its machine. */
import { isWebGLSupported, type Renderer, Ticker, WebGLRenderer } from 'pixi.js';
// Masks with soft edges are filters.
import 'pixi.js/filters';
import {
  bus,
  device,
  director,
  guard,
  instantiate,
  loop,
  registerLooks,
  registerPieces,
  resources,
  touches,
  view,
} from '../index.ts';
import { runClock } from './clock.ts';
import { claimPointer, offerHelp, watchKeys } from './desk.ts';
import { watchFingers } from './fingers.ts';
import { frame } from './frame.ts';
import { stopWatchingPose, watchPose } from './motion.ts';
import { pictures } from './pictures.ts';
import { request } from './request.ts';
import { copy, openPage, share } from './sharing.ts';
import { browserSound } from './sound.ts';
import { type Modules, webSource } from './source.ts';
import { Stage } from './stage.ts';
import { browserStore } from './store.ts';
import { allowTyping, followTyping } from './typing.ts';
import type { Pieces } from './wants.ts';

export { showNote } from './notes.ts';

/** Seconds between two looks for what the graphics card no longer needs. */
const TIDY = 10;

export interface Content {
  /** Pieces and box looks that templates refer to, by name. */
  pieces: Pieces;
  looks: Parameters<typeof registerLooks>[0];
  /** Components that are loaded when a template names them. */
  modules: Modules;
}

/** Opens the frame and starts the clock; scenes can be loaded once it has answered. */
export async function openWeb(content: Content): Promise<void> {
  fillDevice();
  registerPieces(content.pieces);
  registerLooks(content.looks);
  resources.source = webSource(content.modules, content.pieces);
  frame.open();
  const renderer = await openRenderer();
  const stage = new Stage(renderer);
  // The renderer has a clock of its own, on which it only throws away what is no longer shown.
  Ticker.system.autoStart = false;
  Ticker.system.stop();
  setInterval(() => Ticker.system.update(), TIDY * 1000);
  const resize = () => {
    renderer.resize(frame.width, frame.height, frame.dots);
    stage.resize(frame.height, frame.scale, frame.dots);
  };
  frame.onResize = resize;
  view.events.on('resize', resize);
  frame.element.prepend(renderer.canvas as HTMLCanvasElement);
  renderer.canvas.addEventListener?.('webglcontextrestored', () => stage.restart());

  document.addEventListener('visibilitychange', () => view.events.emit(document.hidden ? 'hide' : 'show'));

  director.start();
  resize();
  allowTyping();
  watchFingers(claimPointer);
  if (!device.isPhone) {
    watchKeys();
    offerHelp();
  }
  runClock(seconds => {
    guard(() => loop.step(seconds), 'frame');
    guard(followTyping, 'typing');
    guard(() => stage.draw(seconds), 'drawing');
  });
  // Read by the PixiJS devtools.
  Object.assign(globalThis, { __PIXI_APP__: { stage: stage.root, renderer, canvas: renderer.canvas } });
  if (import.meta.env.DEV || 'dev' in device.launchQuery)
    Object.assign(globalThis, { game: { bus, loop, touches, director, view, device, resources, instantiate, stage } });
}

async function openRenderer(): Promise<Renderer> {
  const options = {
    width: frame.width,
    height: frame.height,
    resolution: frame.dots,
    autoDensity: true,
    backgroundAlpha: 0,
    // On fine screens smooth edges cost more than they show.
    antialias: frame.dots < 2,
    skipExtensionImports: true,
  };
  if (isWebGLSupported()) {
    const renderer = new WebGLRenderer();
    await renderer.init(options);
    // Few pictures in one draw call keep its shader short, which slow graphics chips feel more than a call more.
    renderer.limits.maxBatchableTextures = Math.min(4, renderer.limits.maxBatchableTextures);
    pictures.upload = source => renderer.texture.initSource(source);
    return renderer;
  }
  const { CanvasRenderer } = await import('./canvas.ts');
  const renderer = new CanvasRenderer();
  await renderer.init(options);
  return renderer as unknown as Renderer;
}

function fillDevice(): void {
  const isPhone = matchMedia('(pointer: coarse)').matches;
  Object.assign(device, {
    store: browserStore(),
    sound: browserSound(),
    request,
    watchPose,
    stopWatchingPose,
    vibrate: (milliseconds: number) => void navigator.vibrate?.(milliseconds),
    share,
    copy,
    openPage,
    restart: () => location.reload(),
    isPhone,
    // Browsers give sensor readings to secure pages only.
    hasMotionSensors: isPhone && isSecureContext && 'DeviceMotionEvent' in globalThis,
    launchQuery: Object.fromEntries(new URLSearchParams(location.search)),
  } satisfies Partial<typeof device>);
}
