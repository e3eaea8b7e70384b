import { RefCache } from '../../framework/ref/RefCache';
import type { RefCacheBase, RefField, RefRow } from '../../framework/ref/RefCacheBase';
import { RefJson } from '../../framework/ref/RefJson';
import { RefListCache } from '../../framework/ref/RefListCache';

/** The name in the archive of what the game reads as "RefSoldier": "soldier". */
export const tableName = (accessor: string): string => accessor.charAt(3).toLowerCase() + accessor.slice(4);

/** Makes what reads the table of this name. A table with a class of its own is declared by such a function, too. */
type Maker<T extends RefCacheBase> = (name: string) => T;

/** What a file in `rows` declares: tables by the names under which the game reads them. */
export type Declared = Readonly<Record<string, Maker<RefCacheBase>>>;

export type Tables<D extends Declared> = { readonly [N in keyof D]: ReturnType<D[N]> };

/** A table with one row for each key; a key may have several fields. Nobody writes to rows. */
export const table =
  <Row extends object>(...keys: RefField<RefJson<Row>>[]): Maker<RefCache<RefJson<Row>>> =>
  (name) =>
    new RefCache(name, keys, RefJson<Row>);

/** The same with a class for its rows, which tells more of them than their values. */
export const tableOf =
  <Row extends RefRow>(rowClass: new () => Row, ...keys: RefField<Row>[]): Maker<RefCache<Row>> =>
  (name) =>
    new RefCache(name, keys, rowClass);

/** A table whose rows share keys: each key has a list. */
export const lists =
  <Row extends object>(...keys: RefField<RefJson<Row>>[]): Maker<RefListCache<RefJson<Row>>> =>
  (name) =>
    new RefListCache(name, keys, RefJson<Row>);

/** A table of settings, each with a type of its own: `S` has their values by their keys. */
export class Settings<S extends object> extends RefCache<RefJson<{ key: string; value: unknown }>> {
  static override readonly __cname: string = 'Settings';

  /** What the operator has decided; nothing if he left it out, which is reported unless `warn` is false. */
  setting<K extends keyof S & string>(key: K, warn = true): S[K] | undefined {
    return this.getData(key, warn)?.value as S[K] | undefined;
  }
}

export const settings =
  <S extends object>(): Maker<Settings<S>> =>
  (name) =>
    new Settings<S>(name, ['key'], RefJson<{ key: string; value: unknown }>);

/** Reads a table of another name, such as one that is read by several keys. */
export const of =
  <T extends RefCacheBase>(name: string, make: Maker<T>): Maker<T> =>
  () =>
    make(name);
