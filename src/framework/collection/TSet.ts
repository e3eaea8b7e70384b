/**
 * Wraps a Set: objects count by identity, adding twice keeps one, and `values` answers a new array
 * in insertion order.
 */
export class TSet<V> {
  private readonly set = new Set<V>();

  get length(): number {
    return this.set.size;
  }

  get values(): V[] {
    return [...this.set];
  }

  add(value: V): void {
    this.set.add(value);
  }

  contain(value: V): boolean {
    return this.set.has(value);
  }

  remove(value: V): void {
    this.set.delete(value);
  }

  clear(): void {
    this.set.clear();
  }
}
