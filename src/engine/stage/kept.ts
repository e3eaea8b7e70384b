import { Matrix, RenderTexture } from 'pixi.js';
import type { Container, Renderer, Texture } from 'pixi.js';

// Pictures that only the graphics processor holds. It may lose them at any time, so they can all be drawn again.

const cached = new Set<Container>();
const taken = new Map<RenderTexture, Container>();
/** Those of `taken` that wait for being drawn. */
const stale = new Set<RenderTexture>();

/**
 * Draws what a node holds as one picture from now on: cheap when it is rich and still, and it fades without its layers
 * showing through each other. What changes in it shows after `redrawCached`.
 */
export function setCached(node: Container, on: boolean): void {
  if (on === cached.has(node)) return;
  node.cacheAsTexture(on);
  if (on) {
    cached.add(node);
    node.once('destroyed', forget);
  } else {
    cached.delete(node);
    node.off('destroyed', forget);
  }
}

export const redrawCached = (node: Container): void => node.updateCacheTexture();

/**
 * A texture that shows a node, from its own zero point on, as it is when the next frame is drawn. The node must live as
 * long as the texture.
 */
export function takePicture(node: Container, width: number, height: number, resolution = 2): Texture {
  const texture = RenderTexture.create({ width, height, resolution, antialias: true });
  taken.set(texture, node);
  stale.add(texture);
  texture.once('destroy', () => {
    taken.delete(texture);
    stale.delete(texture);
  });
  return texture;
}

/** Draws what was asked for since the last frame. */
export function drawKept(renderer: Renderer): void {
  for (const texture of stale) {
    stale.delete(texture);
    renderer.render({ container: taken.get(texture)!, target: texture, transform: new Matrix(), clear: true });
  }
}

/** For the renderer to call. */
export const keeper = {
  /** The graphics processor has lost everything. */
  contextChange(): void {
    keeper.resolutionChange();
    for (const texture of taken.keys()) stale.add(texture);
  },

  resolutionChange(): void {
    for (const node of cached) node.updateCacheTexture();
  },
};

const forget = (node: Container): void => void cached.delete(node);
