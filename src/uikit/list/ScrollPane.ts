import type { Component } from '../Component';
import type { ScrollData } from '../format';

/** Moves the content of a component under the player's finger. */
export class ScrollPane {
  constructor(
    readonly owner: Component,
    readonly data: ScrollData,
  ) {}
}
