import { column, icon, list, row, use } from '../language';
import type { ChildOptions, Page, Piece } from '../language';

/** One thing that can be owned, `size` wide. */
export const goods = <N extends string = '组件_通用_物品'>(
  name = '组件_通用_物品' as N,
  size = 96,
  options?: ChildOptions,
): Piece<N> => use(name, 'ui://common/组件_通用_物品', { width: size, height: size, ...options });

/** Where a thing can be put on or learned. The pages of `state` mean that it is there, that the place is free, and locked. */
export const slot = <N extends string = '组件_通用_物品'>(
  state: { readonly each: readonly [Page, Page, Page] },
  size = 96,
  name = '组件_通用_物品' as N,
): Piece<N> => {
  const [full, free, locked] = state.each;
  const sign = Math.round(size * 0.55);
  return column([
    goods(name, size, { shown: full }),
    row({ skin: 'cell.empty', width: size, shown: free }, [icon('plus', sign)]),
    row({ skin: 'cell.1', width: size, shown: locked }, [icon('lock', sign)]),
  ]);
};

/** Goods cells side by side. */
export const rewards = <N extends string>(name: N, size: number, options?: ChildOptions): Piece<N> =>
  list(name, 'ui://common/组件_通用_物品', { flow: 'row', cell: size, gap: 8, height: size, scroll: 'horizontal', ...options });

/** Goods in lines of four, such as those of a reward. */
export const heap = <N extends string>(name: N, options?: ChildOptions): Piece<N> =>
  list(name, 'ui://common/组件_通用_物品', {
    columns: 4,
    cell: 104,
    gap: 12,
    lineGap: 12,
    along: 'center',
    maxHeight: 400,
    scroll: 'vertical',
    ...options,
  });

/** Chooses how many. */
export const chooser = <N extends string = '组件_数量选择'>(name = '组件_数量选择' as N, options?: ChildOptions): Piece<N> =>
  use(name, 'ui://common/组件_数量选择_滑动条', options);
