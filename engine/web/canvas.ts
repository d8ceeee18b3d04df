/** Draws without WebGL; loaded only where there is none. */
export { CanvasRenderer } from 'pixi.js';
