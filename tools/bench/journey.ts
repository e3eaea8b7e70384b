import type { Browser } from 'playwright-core';

/** Milliseconds with our client, and of the least that any client would have to do. */
export interface Turn {
  ours: number;
  raw: number;
  note?: string;
}

interface Named {
  name: string;
  /** Largest ratio of the two times that is good enough; without one they only stand side by side. */
  aim?: number;
}

interface Whole extends Named {
  run(browser: Browser, address: string): Promise<Turn>;
}

interface Prepared extends Named {
  /** Goes there once, and answers what is timed again and again. */
  begin(browser: Browser, address: string): Promise<() => Promise<Turn>>;
}

/** A way through the whole client, timed from outside. A file in `journeys` exports one of these as `journey`. */
export type Journey = Whole | Prepared;
