/*
 * Measures how long flagged stages take, in rounded milliseconds since this module ran. Both
 * functions fill one table, which is exported with them.
 */
import { logSink } from '../../src/framework/base/log';
import type { LoadTime } from '../../src/framework/boot';

const begun = performance.now();
const now = (): number => Math.round(performance.now() - begun);

const times: Record<string, LoadTime> = {};

/** The first start and the first end of a flag count. */
function setLoadTimeStart(flag: string): void {
  if (flag) times[flag] ??= { flag, start: now(), costTime: 0 };
}

function setLoadTimeEnd(flag: string): void {
  if (!flag) return;
  if (!times[flag]) logSink.write('error', `setLoadTimeEnd null: ${flag}`);
  const time = (times[flag] ??= { flag, costTime: 0 });
  if (time.end !== undefined) return;
  time.end = now();
  // Started at 120 and ended at 450, a stage costs 330; one that never started costs 0.
  time.costTime = time.end - (time.start ?? time.end);
}

export const timing = { _tmLoadTime: times, setLoadTimeStart, setLoadTimeEnd };
