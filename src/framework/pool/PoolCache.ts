import { BaseImpl } from '../base/BaseImpl';
import { TMap } from '../collection/TMap';

/**
 * Keeps objects of one kind for reuse; `A` is what they are asked for with. Housekeeping destroys those that have lain here
 * for long, and takes them out of `pool` and `pushTime`.
 */
export abstract class PoolCache<T extends object = object, A extends unknown[] = []> extends BaseImpl {
  static override readonly __cname: string = 'PoolCache';

  /** The free objects; the last one is handed out first. */
  readonly pool: T[] = [];
  /** When each free object came back, in milliseconds of the wall clock. */
  readonly pushTime = new TMap<T, number>();
  readonly outOfPoolMap = new TMap<T, true>();

  getFromPool(...args: A): T {
    const object = this.pool.pop() ?? this.onCreate(...args);
    this.pushTime.remove(object);
    this.outOfPoolMap.set(object, true);
    this.onGet(object, ...args);
    return object;
  }

  /** Takes back what this pool has handed out, and nothing else. */
  returnToPool(object: T | null | undefined): void {
    if (!object) {
      this.error('returnToPool null');
    } else if (this.outOfPoolMap.has(object)) {
      this.outOfPoolMap.remove(object);
      this.pushTime.set(object, Date.now());
      this.pool.push(object);
      this.onRemove(object);
    } else {
      this.warn('池中没有此对象');
      const address = (object as { texture?: { label?: string } }).texture?.label;
      if (address) this.warn(address);
    }
  }

  /** Forgets an object that its owner has destroyed instead of returning it. */
  clearToPool(object: T): void {
    this.outOfPoolMap.remove(object);
  }

  /** The objects themselves stay as they are. */
  override destroy(): void {
    this.outOfPoolMap.clear();
    this.pushTime.clear();
    this.pool.length = 0;
    super.destroy();
  }

  protected abstract onCreate(...args: A): T;

  /** Prepares an object for its use: shows it, or gives it what it was asked for with. */
  protected onGet(_object: T, ..._args: A): void {}

  /** Puts an object away: hides it and takes it off the display. */
  protected onRemove(_object: T): void {}
}
