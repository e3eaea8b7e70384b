import { BigNumberUtil } from '../../src/framework/utils/BigNumberUtil';
import type { CmdPlayer } from '../../src/netProto/messages';
import type { PlayerProperty } from '../../src/script/ref/rows/goods';
import { rowsOf } from '../tables';
import { rise } from './levels';
import type { Store } from './Store';

export const properties = new Map(rowsOf<PlayerProperty>('playerProperty').map(({ id, key }) => [id, key as keyof CmdPlayer]));

/** Changes what a player has some of, which his row has as a number or, where it grows large, as a text. */
export function addProperty(store: Store, key: keyof CmdPlayer, number: number): void {
  const before = store.get('CmdPlayer')?.[key];
  const after = BigNumberUtil.add(before, number);
  store.put('CmdPlayer', { [key]: typeof before === 'string' ? after : Number(after) });
  if (key === 'exp') rise(store);
}
