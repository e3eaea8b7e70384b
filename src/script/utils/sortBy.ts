/** Sorts a list in place: ascending by the first of the items' values, those that are equal by the next one. */
export function sortBy<T>(list: T[], valuesOf: (item: T) => readonly number[]): T[] {
  const values = new Map(list.map((item) => [item, valuesOf(item)]));
  return list.sort((a, b) => compare(values.get(a)!, values.get(b)!));
}

function compare(a: readonly number[], b: readonly number[]): number {
  const at = a.findIndex((value, i) => value !== b[i]);
  if (at < 0) return 0;
  return a[at]! < b[at]! ? -1 : 1;
}
