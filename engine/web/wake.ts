/** Opens the drawing surface before the rest of the game has come: graphics cards take their time to get ready. */
import { CardPainter } from './card.ts';

/** Nothing where the browser lends no card. On fine screens smooth edges cost more than they show. */
export const card = CardPainter.open(document.createElement('canvas'), devicePixelRatio < 2);
card?.gl.flush();
