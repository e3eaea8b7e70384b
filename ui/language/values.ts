import theme from '../../assets/ui/theme.json';
import type { Edges } from '../../src/uikit';
import type { Colour, Shown } from './names';
import type { Pad } from './pieces';

export const hex = (colour: Colour | undefined): string | undefined => colour && theme.color[colour];

export function edges(pad: Pad | undefined): Edges | undefined {
  if (pad === undefined) return undefined;
  if (typeof pad === 'number') return [pad, pad, pad, pad];
  return pad.length === 2 ? [pad[0], pad[1], pad[0], pad[1]] : pad;
}

/** Packages that show pictures of the world. */
const WORLD = /^(zc_build|sj_build|soldier)_\w+\//;

/** All pictures have an address among the public files. Those too large for the shared atlases lie there as WebP. */
export function address(shown: Shown): string {
  if (shown.startsWith('ui://')) return shown;
  const name = shown.includes('/') || shown.startsWith('img_') ? shown.replace(WORLD, 'world/') : `icons/${shown}`;
  return `res/public/${name}.${/^(backdrops|badges|cards|colours|emoji|flags|frames|goods|halves)\//.test(name) ? 'webp' : 'png'}`;
}
