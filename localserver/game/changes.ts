import type { FieldData } from '../../src/framework/net/Schema';
import type { CacheName, Changes } from './Store';

const ROWS = 'CacheAppMsg';

/** Puts changed rows where a message has fields for them, and takes them off the changes. What the maker has filled stays. */
export function withChanges(message: object, fields: readonly FieldData[], changes: Changes): object {
  const whole: Record<string, unknown> = { ...message };
  for (const [, name, type, rule] of fields) {
    if (!name.endsWith(ROWS)) continue;
    const cache = type.replace(ROWS, '') as CacheName;
    const cmdCacheOperaterList = changes.get(cache);
    changes.delete(cache);
    if (whole[name] !== undefined || (!cmdCacheOperaterList && rule !== 'required')) continue;
    const rows = { cmdCacheOperaterList: cmdCacheOperaterList ?? {} };
    whole[name] = rule === 'repeated' ? [rows] : rows;
  }
  return whole;
}
