/**
 * The one place for errors that nobody catches: a listener, a timer or a frame that threw must not stop the others.
 * In a browser they end in `window.onerror` like any uncaught error.
 */
export const faults = {
  /** Replaced by tests, which fail on a report. */
  handle: (error: unknown): void => {
    if (typeof globalThis.reportError === 'function') globalThis.reportError(error);
    else
      setTimeout(() => {
        throw error;
      });
  },

  /** Told once for each text: what the compiler can't see, such as an address that leads nowhere. */
  complain: (text: string): void => {
    // oxlint-disable-next-line no-console
    console.warn(text);
  },
};

export const reportFault = (error: unknown): void => faults.handle(error);

const told = new Set<string>();

export function complain(text: string): void {
  if (told.has(text)) return;
  told.add(text);
  faults.complain(text);
}

/** Lets every complaint be heard again, as a test wants it that starts anew. */
export const forgetComplaints = (): void => told.clear();

/** Calls a function from outside its caller's hands; whatever it throws is reported and stops nothing. */
export function guarded<A extends unknown[]>(call: (...args: A) => unknown, owner: unknown, ...args: A): void {
  try {
    call.apply(owner, args);
  } catch (error) {
    reportFault(error);
  }
}
