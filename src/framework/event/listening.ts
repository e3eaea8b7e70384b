interface Source {
  /** Forgets whoever listens, also while it tells of something. */
  drop(listener: object): void;
}

/** Sources by whoever listens to them; functions without caller stand for themselves. */
const sources = new Map<object, Set<Source>>();

export function noteListener(listener: object, source: Source): void {
  const all = sources.get(listener);
  if (all) all.add(source);
  else sources.set(listener, new Set([source]));
}

export function forgetListener(listener: object, source: Source): void {
  const all = sources.get(listener);
  all?.delete(source);
  if (!all?.size) sources.delete(listener);
}

/** From now on nobody hears of anything in this one's name, from whatever source. */
export function stopListening(listener: object): void {
  for (const source of sources.get(listener) ?? []) source.drop(listener);
}

/** Whoever listens to any source now. */
export const listening = (): readonly object[] => [...sources.keys()];
