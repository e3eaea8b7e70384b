import { BigNumberUtil } from '../../src/framework/utils/BigNumberUtil';
import type { CmdPlayer } from '../../src/netProto/messages';
import type { GoodsList, PlayerProperty } from '../../src/script/ref/rows/goods';
import { rowsOf } from '../tables';
import type { Store } from './Store';

const properties = new Map(rowsOf<PlayerProperty>('playerProperty').map(({ id, key }) => [id, key as keyof CmdPlayer]));

/** Changes what a player has some of, which his row has as a number or, where it grows large, as a text. */
export function addProperty(store: Store, key: keyof CmdPlayer, number: number): void {
  const before = store.get('CmdPlayer')?.[key];
  const after = BigNumberUtil.add(before, number);
  store.put('CmdPlayer', { [key]: typeof before === 'string' ? after : Number(after) });
}

/** Gives a player properties and items. */
export function grant(store: Store, goods: GoodsList): void {
  for (const { refId, number } of goods) {
    const property = properties.get(refId);
    if (property) addProperty(store, property, number);
    else store.put('CmdItem', { refId, number: (store.get('CmdItem', String(refId))?.number ?? 0) + number }, refId);
  }
}
