/** Counts what there is of something. */
export const addTo = <K>(counts: Map<K, number>, key: K, number = 1): Map<K, number> =>
  counts.set(key, (counts.get(key) ?? 0) + number);
