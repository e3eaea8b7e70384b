import { list, use } from '../language';
import type { ChildOptions, Piece } from '../language';

/** One thing that can be owned, `size` wide. */
export const goods = <N extends string = '组件_通用_物品'>(
  name = '组件_通用_物品' as N,
  size = 96,
  options?: ChildOptions,
): Piece<N> => use(name, 'ui://common/组件_通用_物品', { width: size, height: size, ...options });

/** Goods cells side by side. */
export const rewards = <N extends string>(name: N, size: number, options?: ChildOptions): Piece<N> =>
  list(name, 'ui://common/组件_通用_物品', { flow: 'row', cell: size, gap: 8, height: size, scroll: 'horizontal', ...options });

/** Chooses how many. */
export const chooser = <N extends string = '组件_数量选择'>(name = '组件_数量选择' as N, options?: ChildOptions): Piece<N> =>
  use(name, 'ui://common/组件_数量选择_滑动条', options);
