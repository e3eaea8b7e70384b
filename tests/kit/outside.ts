/** Files that are read and messages on their way. */
let running = 0;
/** Those of them that are messages. */
let messages = 0;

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

const isReading = (): boolean => running > messages;

/**
 * The time that a message takes: files that are read meanwhile come first. Otherwise that would depend on the machine, and a
 * test that relies on a message without waiting for it would fail on some of them only.
 */
export async function messageTime(): Promise<void> {
  messages++;
  do await new Promise(setImmediate);
  while (isReading());
  messages--;
}

export const isQuiet = (): boolean => !running;

/** Ends when nothing is under way outside. */
export async function untilQuiet(): Promise<void> {
  do await new Promise(setImmediate);
  while (!isQuiet());
}
