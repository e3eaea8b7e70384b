import { ColorMatrixFilter } from 'pixi.js';
import type { Container } from 'pixi.js';

let filter: ColorMatrixFilter | undefined;

/** Takes the colours out of a display object and all that it holds. One filter serves all objects. */
export function grey(node: Container, on: boolean): void {
  if (on && !filter) {
    filter = new ColorMatrixFilter({ resolution: 'inherit' });
    filter.blackAndWhite(false);
  }
  node.filters = on ? [filter!] : [];
}
