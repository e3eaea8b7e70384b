import { reportFault } from './faults';

interface Entry {
  readonly owner: object | null;
  readonly handler: (...args: never[]) => unknown;
  readonly bound: readonly unknown[];
}

/** Handler arguments: those bound at registration first, the event last. `void` events may be left out. */
type Args<B extends unknown[], E> = [...B, E];

/**
 * Listeners by event type, each belonging to an owner. `E` maps event types to what their listeners are given.
 * Lists are replaced and never changed, so listeners may come and go while an event is under way: those that come wait
 * for the next one, those taken off aren't called any more.
 */
export class Emitter<E extends object> {
  private lists: Map<keyof E, readonly Entry[]> | undefined;

  on<K extends keyof E, T extends object | null, B extends unknown[]>(
    type: K,
    owner: T,
    handler: (this: T, ...args: Args<B, E[K]>) => unknown,
    ...bound: B
  ): this {
    this.lists ??= new Map();
    this.lists.set(type, [...(this.lists.get(type) ?? []), { owner, handler: handler, bound }]);
    return this;
  }

  /** Takes off the listeners of this owner with this handler. */
  off<K extends keyof E>(type: K, owner: object | null, handler: (...args: never[]) => unknown): this {
    return this.keep(type, (entry) => entry.owner !== owner || entry.handler !== handler);
  }

  /** Takes off all that belongs to an owner; without one, everything. */
  offAll(owner?: object): this {
    if (owner) for (const type of this.lists?.keys() ?? []) this.keep(type, (entry) => entry.owner !== owner);
    else this.lists = undefined;
    return this;
  }

  hears(type: keyof E): boolean {
    return this.lists?.has(type) ?? false;
  }

  get hearsAny(): boolean {
    return !!this.lists?.size;
  }

  /** For those who look for listeners that were left behind. */
  get listenerCount(): number {
    let count = 0;
    for (const list of this.lists?.values() ?? []) count += list.length;
    return count;
  }

  emit<K extends keyof E>(type: K, ...event: E[K] extends void ? [] : [E[K]]): void {
    const list = this.lists?.get(type);
    if (!list) return;
    for (const entry of list) {
      // One of the former may have taken it off
      const left = this.lists?.get(type);
      if (left !== list && !left?.includes(entry)) continue;
      try {
        (entry.handler as (...args: unknown[]) => unknown).call(entry.owner, ...entry.bound, ...event);
      } catch (error) {
        reportFault(error);
      }
    }
  }

  private keep(type: keyof E, wanted: (entry: Entry) => boolean): this {
    const left = this.lists?.get(type)?.filter(wanted);
    if (left?.length) this.lists!.set(type, left);
    else this.lists?.delete(type);
    return this;
  }
}
