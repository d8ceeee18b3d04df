/** Canvases that nobody sees: there drawings are made, and taken from, before they are put on a sheet. */
import type { Drawn } from './painter.ts';

export function newPen(width: number, height: number): CanvasRenderingContext2D {
  const canvas = document.createElement('canvas');
  canvas.width = width;
  canvas.height = height;
  return canvas.getContext('2d', { willReadFrequently: true })!;
}

/** Copies a part of an image. */
export function copied(
  from: HTMLImageElement | HTMLCanvasElement,
  x: number,
  y: number,
  width: number,
  height: number,
) {
  const pen = newPen(width, height);
  pen.drawImage(from, -x, -y);
  return pen.canvas;
}

/** Browsers that guard against being told apart answer with noise when a canvas is read. */
let readsNoise: boolean | undefined;

function findNoise(): boolean {
  const pen = newPen(1, 1);
  pen.fillStyle = '#f00';
  pen.fillRect(0, 0, 1, 1);
  return String(pen.getImageData(0, 0, 1, 1).data) !== '255,0,0,255';
}

/** Takes what has been drawn on a part of a canvas. */
export function taken(pen: CanvasRenderingContext2D, x: number, y: number, width: number, height: number): Drawn {
  readsNoise ??= findNoise();
  return readsNoise ? copied(pen.canvas, x, y, width, height) : pen.getImageData(x, y, width, height);
}
