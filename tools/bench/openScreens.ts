import type { Browser } from 'playwright-core';
import { Tourist } from '../tour/Tourist';
import type { Outcome } from './Best';

/** After which pools and caches are full. */
const FIRST_ROUNDS = 4;
/** What two rounds hold beside the next two: single ones differ by half a megabyte. */
const PAIR = 2;
/** Megabytes that a round may add. */
const AIM = 0.25;

const mean = (numbers: readonly number[]): number => numbers.reduce((sum, each) => sum + each, 0) / numbers.length;

/** Opens a screen of each feature in turn, again and again, and tells how much more the page then holds. */
export async function weighScreens(browser: Browser): Promise<Outcome> {
  const tourist = await Tourist.arrive(browser, { language: 'en', size: '640x1136', sharpness: 0.25 });
  const features = new Map(tourist.screens.map((screen) => [screen.split('/')[0], screen]));
  const page = tourist.page!;
  const protocol = await page.context().newCDPSession(page);
  const weights: number[] = [];
  for (let round = 0; round < FIRST_ROUNDS + 2 * PAIR; round++) {
    for (const screen of features.values()) {
      await tourist.visit(screen);
      if (tourist.page !== page) throw new Error(`${screen} has ended the game`);
    }
    await protocol.send('HeapProfiler.collectGarbage');
    weights.push((await protocol.send('Runtime.getHeapUsage')).usedSize / 2 ** 20);
  }
  await tourist.depart();
  const growth = (mean(weights.slice(-PAIR)) - mean(weights.slice(-2 * PAIR, -PAIR))) / PAIR;
  const text = `${growth.toFixed(2)} MB a round, aim ${AIM} MB (${weights.map(Math.round).join(', ')} MB)`;
  return { name: `More memory after opening ${features.size} screens in turn`, text, isMissed: growth > AIM };
}
