import { CanvasRenderer, isWebGLSupported, WebGLRenderer } from 'pixi.js';
import type { Renderer, ViewSystemOptions } from 'pixi.js';
import { host } from '../net/host';
// What PixiJS may draw. Its events and accessibility stay out: touches are ours, and a canvas has no elements to focus
import 'pixi.js/filters';
import 'pixi.js/graphics';
import 'pixi.js/text';

/**
 * Draws with the graphics processor, or on a plain canvas where there is none to be had. A canvas that gets its size later gets
 * new memory, too.
 */
export async function createRenderer(
  canvas: HTMLCanvasElement,
  size: Required<Pick<ViewSystemOptions, 'width' | 'height' | 'resolution'>>,
): Promise<Renderer> {
  const renderer = isWebGLSupported() ? new WebGLRenderer() : new CanvasRenderer();
  // The fine pixels of phones need no smoothing of edges
  await renderer.init({ canvas, ...size, antialias: host.surface.pixelRatio < 2, skipExtensionImports: true });
  // PixiJS itself forgets what it had bound to 16 units only, and leaves the others without a texture
  if (renderer instanceof WebGLRenderer)
    renderer.runners.contextChange.add({ contextChange: () => renderer.texture.resetState() });
  return renderer;
}

/** Whether it takes textures that are compressed in this way, as some phones do. */
export const readsPvrtc = (renderer: Renderer | undefined): boolean =>
  renderer instanceof WebGLRenderer && !!renderer.context.extensions.pvrtc;
