/*
 * Holds values in memory under text keys, in the order of their first setting. The manager makes
 * one for each name at first use and clears it along with the other caches.
 */
import { BaseImpl } from '../base/BaseImpl';

/** Values that the server keeps for the client, by plain keys and without events. */
export class LocalGameCache extends BaseImpl {
  static override readonly __cname: string = 'LocalGameCache';

  private readonly values = new Map<string, unknown>();

  constructor(readonly cacheName: string) {
    super();
  }

  get(key: string): unknown {
    return this.values.get(key);
  }

  getValues(): unknown[] {
    // A new array, so changing it leaves the cache as it is.
    return [...this.values.values()];
  }

  update(key: string, value: unknown): void {
    this.values.set(key, value);
  }

  delete(key: string): void {
    this.values.delete(key);
  }

  deleteMany(keys: readonly string[]): void {
    for (const key of keys) this.delete(key);
  }

  clear(): void {
    this.values.clear();
  }
}
