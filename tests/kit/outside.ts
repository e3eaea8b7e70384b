/** Files that are read and messages on their way. */
let running = 0;

/**
 * Does something outside the client's own time. The frames of a test wait for it, so that the client finds files and
 * servers equally fast on every machine.
 */
export async function outside<T>(work: () => T | Promise<T>): Promise<T> {
  running++;
  try {
    return await work();
  } finally {
    // Whoever has waited goes on first
    setImmediate(() => running--);
  }
}

export const isQuiet = (): boolean => !running;

/** Ends when nothing is under way outside. */
export async function untilQuiet(): Promise<void> {
  do await new Promise(setImmediate);
  while (!isQuiet());
}
