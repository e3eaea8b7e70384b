export type PlainKey = string | number;

const LAST_DIGIT = '9'.charCodeAt(0);

/** 5, 5n and "5" are one key. It stands as a number where it is a whole one, so that finding it makes no text. */
export function plainKey(key: unknown): PlainKey {
  // The usual ones first: small numbers, and names
  if (typeof key === 'number' && (key | 0) === key) return key;
  if (typeof key === 'string' && !(key.charCodeAt(0) <= LAST_DIGIT)) return key;
  const number = Number(key);
  if (!Number.isSafeInteger(number)) return String(key);
  // "05" is another key than "5", and so is null than 0
  return typeof key === 'number' || typeof key === 'bigint' || String(number) === key ? number : String(key);
}

/** Values by text or number, in the order of their first setting. 5 and "5" are one key. */
export class TDic<V, K extends string | number | bigint = string | number | bigint> {
  private readonly map = new Map<PlainKey, V>();

  get length(): number {
    return this.map.size;
  }

  get keys(): string[] {
    return Array.from(this.map.keys(), String);
  }

  get values(): V[] {
    return [...this.map.values()];
  }

  /** A copy as a record without a prototype, to walk its keys. */
  get dict(): Readonly<Record<string, V>> {
    const dict = Object.create(null) as Record<string, V>;
    for (const [key, value] of this.map) dict[key] = value;
    return dict;
  }

  get(key: K): V | undefined {
    return this.map.get(plainKey(key));
  }

  has(key: K): boolean {
    return this.map.has(plainKey(key));
  }

  set(key: K, value: V): void {
    this.map.set(plainKey(key), value);
  }

  remove(key: K): void {
    this.map.delete(plainKey(key));
  }

  clear(): void {
    this.map.clear();
  }

  /** Visits every entry without making lists. */
  work(visit: (value: V, key: string) => void): void {
    this.map.forEach((value, key) => visit(value, String(key)));
  }

  /** The same with the key first. */
  work2(visit: (key: string, value: V) => void): void {
    this.map.forEach((value, key) => visit(String(key), value));
  }
}
