import type { Page } from 'playwright-core';

/** How many times slower than this machine the processor runs, to stand in for a phone. */
const SLOWED = 4;

/** Has the page run as on a phone, and answers what tells the milliseconds that its scripts have taken so far. */
export async function scriptClock(page: Page): Promise<() => Promise<number>> {
  const protocol = await page.context().newCDPSession(page);
  // Whatever else the machine does
  await protocol.send('Performance.enable', { timeDomain: 'threadTicks' });
  await protocol.send('Emulation.setCPUThrottlingRate', { rate: SLOWED });
  return async () => {
    const { metrics } = await protocol.send('Performance.getMetrics');
    return metrics.find(({ name }) => name === 'ScriptDuration')!.value * 1000;
  };
}
