let depth = 0;

/**
 * Runs what nobody has tapped for, such as a renewal by the clock. What it sends at once takes no touches away, though the same
 * code does so after a tap.
 */
export function quietly<R>(work: () => R): R {
  depth++;
  try {
    return work();
  } finally {
    depth--;
  }
}

export const isQuiet = (): boolean => depth > 0;
