/*
 * Opens a city for each pair of account and screen height, lets the page itself drag things about,
 * and expects neither a failed drag nor a complaint at the visit's end.
 */
import type { Browser } from 'playwright-core';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { refill } from '../kit/cityThings';
import { launch } from './browser';
import type * as CityPage from './cityPage';
import { CityVisit } from './CityVisit';
import { NEVER } from './drawing';
import { PHONE } from './visitor';

declare const CITY: typeof CityPage;

const DRAGS = 50;
/** Milliseconds of the game, until all stands there. */
const SETTLED = 4000;

let browser: Browser;
beforeAll(async () => {
  browser = await launch();
});
afterAll(() => browser.close());

// The cases run side by side, so each keeps its visit in a constant of its own.
it.concurrent.each([
  { name: 'beginner', height: 1136 },
  { name: 'beginner', height: 1386 },
  { name: 'veteran', height: 1136 },
  { name: 'veteran', height: 1386 },
])('does what a drag was meant for, near all edges: $name, $height pixels', async ({ height, name }) => {
  // The stage needn't be drawn, since a drag is judged by what it asks the server for.
  const visit = await CityVisit.begin(browser, name, { ...PHONE, viewport: { width: 640, height }, drawsEvery: NEVER });
  const { page } = visit.visitor;
  if (name === 'beginner') {
    refill(visit.session);
    visit.session.put('CmdPlayer', { level: 6 });
    await page.evaluate((time) => CITY.pass(time), SETTLED);
  }
  // An open panel would lie over the map and catch the drags.
  await page.evaluate(() => CITY.clear());
  const failures = await page.evaluate((count) => CITY.dragAround(count), DRAGS);
  expect([failures, await visit.end()]).toEqual([[], []]);
});
