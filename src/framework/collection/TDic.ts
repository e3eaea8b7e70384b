/** Values by text or number, in the order of their first setting. 5 and "5" are one key. */
export class TDic<V, K extends string | number | bigint = string | number | bigint> {
  private readonly map = new Map<string, V>();

  get length(): number {
    return this.map.size;
  }

  get keys(): string[] {
    return [...this.map.keys()];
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
    return this.map.get(String(key));
  }

  has(key: K): boolean {
    return this.map.has(String(key));
  }

  set(key: K, value: V): void {
    this.map.set(String(key), value);
  }

  remove(key: K): void {
    this.map.delete(String(key));
  }

  clear(): void {
    this.map.clear();
  }

  /** Visits every entry without making lists. */
  work(visit: (value: V, key: string) => void): void {
    this.map.forEach(visit);
  }

  /** The same with the key first. */
  work2(visit: (key: string, value: V) => void): void {
    this.map.forEach((value, key) => visit(key, value));
  }
}
