/*
 * Sets up PixiJS to draw with canvases, images and contexts taken from the host's API where there
 * is no DOM. The adapter is set on import, and must be before surface.ts loads, which asks it for
 * the screen's canvas at once.
 */
import { DOMAdapter } from 'pixi.js';
import type { Adapter, ICanvas, ICanvasRenderingContext2D, ImageLike } from 'pixi.js';
import 'pixi.js/unsafe-eval';
import { platform } from '../platform';
import { api } from './api';

const refuse = (): never => {
  throw new Error('This host has no such thing');
};

/** PixiJS listens to its canvases for events that only pages send. */
function createCanvas(width = 0, height = 0): ICanvas {
  const canvas = Object.assign(api.createCanvas(), { width, height }) as unknown as ICanvas;
  canvas.addEventListener ??= () => {};
  canvas.removeEventListener ??= () => {};
  return canvas;
}

/** Tells the two versions of WebGL apart; hosts don't name their classes. */
const webGL1 = { [Symbol.hasInstance]: (context: object) => !('texStorage2D' in context) };

let brush: { prototype: ICanvasRenderingContext2D } | undefined;

DOMAdapter.set({
  createCanvas,
  createImage: () => api.createImage() as unknown as ImageLike,
  // Made only when first asked for: a canvas created while this module loads would come before the
  // one in surface.ts and be the screen.
  getCanvasRenderingContext2D: () => (brush ??= { prototype: createCanvas(1, 1).getContext('2d')! }),
  getWebGLRenderingContext: () => webGL1 as unknown as typeof WebGLRenderingContext,
  getNavigator: () => ({ userAgent: platform.userAgent, gpu: null }),
  getBaseUrl: () => '',
  getFontFaceSet: () => null,
  fetch: refuse,
  parseXML: refuse,
} satisfies Adapter);
