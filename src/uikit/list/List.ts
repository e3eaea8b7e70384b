import { Component } from '../Component';
import type { UIObject } from '../UIObject';
import type { ViewAt } from '../views';

/** Rows or cells of one kind. `A` is the address of its items. */
export class List<A extends string = string> extends Component {
  /** Fills an item: called with its index and the item. */
  itemRenderer: ((index: number, item: ViewAt<A>) => void) | undefined;
  /** Address of the items. */
  defaultItem: A | undefined;

  get numItems(): number {
    throw new Error('not built yet');
  }
  set numItems(_count: number) {
    throw new Error('not built yet');
  }

  /** Builds only the items on show from now on. */
  setVirtual(): void {
    throw new Error('not built yet');
  }

  initVirtualList<T extends object, D>(
    _caller: T,
    _renderer?: (this: T, index: number, item: ViewAt<A>, data: D) => void,
    _click?: (this: T, item: ViewAt<A>, index: number, data: D) => void,
  ): void {
    throw new Error('not built yet');
  }

  updateVirtualList(_data?: readonly unknown[], _show?: number, _least?: number, _extra?: number): void {
    throw new Error('not built yet');
  }

  childIndexToItemIndex(_index: number): number {
    throw new Error('not built yet');
  }

  itemIndexToChildIndex(_index: number): number {
    throw new Error('not built yet');
  }

  itemAt(_index: number): UIObject | undefined {
    throw new Error('not built yet');
  }
}
