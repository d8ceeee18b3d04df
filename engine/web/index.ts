/** Brings the game into a browser: drawing, fingers, sound, storage and all else that the engine asks of its machine. */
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
import { CardPainter } from './card.ts';
import { runClock } from './clock.ts';
import { claimPointer, offerHelp, watchKeys } from './desk.ts';
import { watchFingers } from './fingers.ts';
import { frame } from './frame.ts';
import { askForMotion, stopWatchingPose, watchPose } from './motion.ts';
import type { Painter } from './painter.ts';
import { newPage, patiently, request } from './request.ts';
import { copy, openPage, share } from './sharing.ts';
import { browserSound } from './sound.ts';
import { type Modules, webSource } from './source.ts';
import { Stage } from './stage.ts';
import { browserStore } from './store.ts';
import { lettersReady } from './texts.ts';
import { allowTyping, followTyping } from './typing.ts';
import type { Pieces } from './wants.ts';

export interface Content {
  /** Pieces and box looks that templates refer to, by name. */
  pieces: Pieces;
  looks: Parameters<typeof registerLooks>[0];
  /** Components that are loaded when a template names them. */
  modules: () => Promise<Modules>;
}

/** Some graphics cards never come back. So many seconds on the screen without one, and the game does without as well. */
const LOST = 4;

/** Opens the frame and starts the clock; scenes can be loaded once it has answered. */
export async function openWeb(content: Content): Promise<void> {
  fillDevice();
  registerPieces(content.pieces);
  registerLooks(content.looks);
  Object.assign(resources, webSource(content.modules, content.pieces));
  frame.open();
  // The letters of the home scene are on their way before it asks for them.
  lettersReady('？');
  const stage = new Stage();
  const resize = () => {
    stage.resize(frame.width * frame.dots, frame.height * frame.dots, frame.scale * frame.dots);
  };
  const paintWith = (painter: Painter) => {
    stage.restart(painter);
    frame.element.querySelector('canvas')?.remove();
    frame.element.prepend(painter.canvas);
    resize();
  };
  const paintPlainly = async (isWanted = () => true) => {
    const { PlainPainter } = await patiently(() => import('./plain.ts'));
    if (isWanted()) paintWith(new PlainPainter());
  };
  // On fine screens smooth edges cost more than they show.
  const card = CardPainter.open(devicePixelRatio < 2);
  if (card) {
    let wait = 0;
    card.onRefused = paintPlainly;
    card.canvas.addEventListener('webglcontextlost', event => {
      event.preventDefault();
      // The card may be back before the other painter is here.
      wait = loop.after(LOST, () => paintPlainly(() => card.gl.isContextLost()));
    });
    card.canvas.addEventListener('webglcontextrestored', () => {
      loop.cancel(wait);
      card.setUp();
      paintWith(card);
    });
    paintWith(card);
  } else await paintPlainly();
  frame.onResize = resize;
  view.events.on('resize', resize);

  document.addEventListener('visibilitychange', () => view.events.emit(document.hidden ? 'hide' : 'show'));

  director.start();
  director.world.on('child-added', () => frame.element.classList.add('open'));
  // Comes after the frame has taken its new size: the empty canvas would be seen before the clock beats again.
  new ResizeObserver(() => guard(() => stage.draw(0), 'drawing')).observe(frame.page);
  allowTyping();
  watchFingers(claimPointer);
  if (!device.isPhone) {
    watchKeys();
    offerHelp();
  }
  let ratio = devicePixelRatio;
  runClock(
    seconds => guard(() => loop.step(seconds), 'frame'),
    seconds => {
      // A window that is taken to a finer screen may keep its size, and not every browser tells of it.
      if (ratio !== devicePixelRatio) resize();
      ratio = devicePixelRatio;
      guard(followTyping, 'typing');
      guard(() => stage.draw(seconds), 'drawing');
    },
  );
  if (import.meta.env.DEV || 'dev' in device.launchQuery)
    Object.assign(globalThis, { game: { bus, loop, touches, director, view, device, resources, instantiate, stage } });
}

function fillDevice(): void {
  const isPhone = matchMedia('(pointer: coarse)').matches;
  Object.assign(device, {
    store: browserStore(),
    sound: browserSound(),
    request,
    watchPose,
    stopWatchingPose,
    askForMotion,
    share,
    copy,
    openPage,
    endAbove: height => frame.endAbove(height),
    restart: () => location.reload(),
    async renew() {
      const page = await newPage().catch(() => undefined);
      if (page === location.href) location.reload();
      else if (page) location.replace(page);
    },
    isPhone,
    // Browsers give sensor readings to secure pages only.
    hasMotionSensors: isPhone && isSecureContext && 'DeviceMotionEvent' in globalThis,
    launchQuery: Object.fromEntries(new URLSearchParams(location.search)),
  } satisfies Partial<typeof device>);
}
