import type { Browser } from 'playwright-core';

/** A way through the whole client, timed from outside. A file in `journeys` exports one of these as `journey`. */
export interface Journey {
  name: string;
  /** Largest ratio of the two times that is good enough; without one they only stand side by side. */
  aim?: number;
  /** Milliseconds of one way with our client, and of the least that any client would have to do. */
  run(browser: Browser, address: string): Promise<{ ours: number; raw: number; note?: string }>;
}
