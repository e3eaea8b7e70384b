/** Characters that mean something in a pattern. */
const SPECIAL = /[$()*+.?[\\\]^{|}]/g;

type List = readonly unknown[];

function at(this: List | string, index: number): unknown {
  const place = Math.trunc(index) || 0;
  return this[place < 0 ? this.length + place : place];
}

/** What the client uses and the oldest browsers lack, by what holds it there. `tools/build/browsers.ts` names these browsers. */
export const missing = new Map<object, object>([
  [
    Array.prototype,
    {
      at,
      findLast(this: List, test: (item: unknown, index: number, list: List) => unknown): unknown {
        return this[this.findLastIndex(test)];
      },
      findLastIndex(this: List, test: (item: unknown, index: number, list: List) => unknown): number {
        let index = this.length;
        while (index-- && !test(this[index], index, this));
        return index;
      },
      toReversed(this: List): unknown[] {
        return [...this].reverse();
      },
      toSorted(this: List, compare?: (a: unknown, b: unknown) => number): unknown[] {
        return [...this].sort(compare);
      },
    },
  ],
  [
    String.prototype,
    {
      at,
      replaceAll(this: string, sought: string | RegExp, by: string): string {
        return this.replace(typeof sought === 'string' ? new RegExp(sought.replace(SPECIAL, '\\$&'), 'g') : sought, by);
      },
    },
  ],
  [Object, { hasOwn: (object: object, name: PropertyKey): boolean => Object.prototype.hasOwnProperty.call(object, name) }],
  [
    globalThis,
    {
      /** Holds on to it: there is no other way to have it back. */
      WeakRef: class {
        constructor(private readonly target: unknown) {}

        deref(): unknown {
          return this.target;
        }
      },
    },
  ],
]);

for (const [holder, things] of missing)
  for (const [name, value] of Object.entries(things))
    if (!(name in holder)) Object.defineProperty(holder, name, { value, configurable: true, writable: true });
