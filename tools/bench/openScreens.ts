import type { Browser } from 'playwright-core';
import type { boot } from '../../src/framework/boot';
import type * as Client from '../../src/script/Game';
import type * as Page from '../tour/page';
import { Tourist } from '../tour/Tourist';
import type { Outcome } from './Best';
import { weighHeap } from './heap';
import { middle } from './middle';

// In the page
declare const TOUR: typeof Page;
declare const myrequireObj: NonNullable<typeof boot.myrequireObj>;

/** After which all caches are full. */
const FILLING = 3;
/** Single rounds differ by a tenth of a megabyte: it takes several to tell growth from that. */
const ROUNDS = 12;
const MEGABYTE = 2 ** 20;
/** Megabytes that a round may add. Five pages that stay in memory once they are closed are more. */
const AIM = 0.04;
/** Milliseconds of the game after which nobody keeps pictures of views that have gone. */
const SWEPT = 65_000;

/** Views that wait in their pools for a minute are no leak. */
function emptyPools(): void {
  const { Game } = myrequireObj.modules['script/Game']!.exports as typeof Client;
  Game.ModelMgr.ModelPoolCache.clearUnusedResourcesTex();
}

/** The middle of the slopes between any two rounds: single odd ones don't count. */
function slopeOf(weights: readonly number[]): number {
  return middle(weights.flatMap((late, to) => weights.slice(0, to).map((early, from) => (late - early) / (to - from))));
}

/** Opens a screen of each feature in turn, again and again, and tells how much more the client then holds. */
export async function weighScreens(browser: Browser): Promise<Outcome> {
  const tourist = await Tourist.arrive(browser, { language: 'en', size: '640x1136', sharpness: 0.25 });
  // The first ones: later ones may need what an earlier visit has used up
  const features = new Map(tourist.screens.toReversed().map((screen) => [screen.split('/')[0], screen]));
  const page = tourist.page!;
  const protocol = await page.context().newCDPSession(page);
  const weights: number[] = [];
  for (let round = 1; round <= ROUNDS; round++) {
    for (const screen of features.values()) {
      const problems = await tourist.visit(screen);
      if (tourist.page !== page) throw new Error(`${screen} has ended the game:\n${problems.join('\n')}`);
    }
    if (round < FILLING) continue;
    await page.evaluate(emptyPools);
    await page.evaluate((time) => TOUR.pass(time), SWEPT);
    weights.push((await weighHeap(protocol)) / MEGABYTE);
  }
  await tourist.depart();
  const growth = slopeOf(weights);
  const rounds = weights.map((weight) => weight.toFixed(2)).join(' ');
  const text = `${growth.toFixed(3)} MB a round, aim ${AIM} MB (${rounds})`;
  return { name: `More memory after opening ${features.size} screens in turn`, text, isMissed: growth > AIM };
}
