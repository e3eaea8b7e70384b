import { stat } from 'node:fs/promises';

/** Something made of files that this process has read. */
export interface Made {
  sources: readonly string[];
  /** When it began to read them. */
  at: number;
}

/** File systems stamp changes up to a few milliseconds early. */
const COARSE = 10;

/** Whether all that it was made of is still the same. */
export async function isFresh(made: Made | undefined): Promise<boolean> {
  if (!made) return false;
  const changes = await Promise.all(made.sources.map((source) => stat(source).catch(() => undefined)));
  return changes.every((change) => change && change.ctimeMs < made.at - COARSE);
}
