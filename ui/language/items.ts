import { tapArea } from './content';
import type { Atlas, Picture } from './names';
import { column } from './pieces';
import type { ChildOptions, Piece } from './pieces';

/** Items of a package beside its components. */
export type Item =
  | { readonly item: 'picture'; readonly picture: Picture }
  | ClipItem
  | { readonly item: 'font'; readonly font: FontOptions };

export interface ClipItem {
  readonly item: 'clip';
  readonly atlas: Atlas;
  readonly pictures: string;
  readonly interval: number;
  readonly only?: readonly [first: number, last: number];
}

/** A picture that code reaches by an address. */
export const image = (picture: Picture): Item => ({ item: 'picture', picture });

/** Pictures of an atlas whose names begin so, in the order of their numbers, or some of them; `interval` in milliseconds. */
export const frames = (atlas: Atlas, pictures: string, interval: number, only?: ClipItem['only']): Item => ({
  item: 'clip',
  atlas,
  pictures,
  interval,
  only,
});

export interface FontOptions {
  /** Part of the address after the package's id, where code knows the font by it. */
  id?: string;
  size: number;
  /** Pictures by their characters. */
  glyphs: Record<string, Picture>;
}

export const font = (options: FontOptions): Item => ({ item: 'font', font: options });

/**
 * A place that code reads from a package, such as "com_battle": where the middle of a picture lies in its view. The
 * component is called by the key + "_config".
 */
export const position = (x: number, y: number, options: Pick<ChildOptions, 'scale' | 'pivot' | 'anchor'> = {}): Piece =>
  column({ width: 0, height: 0 }, [tapArea('pos_config', { ...options, width: 0, height: 0, pin: { left: x, top: y } })]);
