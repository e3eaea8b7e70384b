/** Values by any key, objects and functions by identity, in the order of their first setting. */
export class TMap<K, V> {
  private readonly map = new Map<K, V>();

  get length(): number {
    return this.map.size;
  }

  get keys(): K[] {
    return [...this.map.keys()];
  }

  get values(): V[] {
    return [...this.map.values()];
  }

  /** The entries one by one: those added meanwhile are reached, those removed are not. */
  entries(): IterableIterator<[K, V]> {
    return this.map.entries();
  }

  get(key: K): V | undefined {
    return this.map.get(key);
  }

  has(key: K): boolean {
    return this.map.has(key);
  }

  set(key: K, value: V): void {
    this.map.set(key, value);
  }

  remove(key: K): void {
    this.map.delete(key);
  }

  clear(): void {
    this.map.clear();
  }

  /** Visits every entry without making lists. */
  work(visit: (value: V, key: K) => void): void {
    this.map.forEach(visit);
  }

  /** The same with the key first. */
  work2(visit: (key: K, value: V) => void): void {
    this.map.forEach((value, key) => visit(key, value));
  }
}
