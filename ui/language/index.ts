export { all, any, pages } from './conditions';
export type { Condition, Page, Pages, PagesOf } from './conditions';
export { clip, digits, icon, input, loader, picture, rectangle, rich, skin, tapArea, text } from './content';
export type * from './content';
export type { Data } from './data';
export { font, frames, image, position } from './items';
export type { ClipItem, Item } from './items';
export type * from './names';
export { column, grid, row } from './pieces';
export type * from './pieces';
export { list, part, use, view } from './view';
export type * from './view';

import type { Item } from './items';
import type { Piece } from './pieces';
import type { View } from './view';

/** What a file in `ui/` exports: the items of its package by name. */
export type Package = Record<string, Piece | View | Item>;
