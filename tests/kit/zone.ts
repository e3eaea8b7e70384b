import { onTestFinished, vi } from 'vitest';

/** Gives the device the clock of a place such as "Asia/Kolkata" for this test. */
export function liveIn(place: string): void {
  vi.stubEnv('TZ', place);
  onTestFinished(() => void vi.unstubAllEnvs());
}
