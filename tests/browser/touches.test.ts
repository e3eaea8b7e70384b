import type { Browser } from 'playwright-core';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { addSoldier } from '../../localserver/game/city/buildings';
import { freeCell } from '../../localserver/game/city/ground';
import type { Session } from '../../localserver/game/Session';
import { CmdSoldierStatus } from '../../src/netProto/CmdInterface';
import { refill } from '../kit/cityThings';
import { launch } from './browser';
import type * as CityPage from './cityPage';
import { CityVisit } from './CityVisit';
import { NEVER, showNow } from './drawing';
import type { Misses } from './misses';
import { PHONE } from './visitor';

declare const CITY: typeof CityPage;

const LAD = 200_001;
/** Of each thing on the screen. Soldiers are fewer, and hide each other. */
const POINTS = { soldier: 25, building: 10, sign: 10, witch: 10, land: 25 };
/** Shares of them at which something else may answer: outlines are a little coarser than pictures. */
const MOST = { soldier: 0.08, building: 0.06, sign: 0.02, land: 0.06 };
/** Of each kind but land, of which a veteran has little left to open. */
const LEAST = 100;
const DRAGS = 50;
/** Milliseconds of the game, until all stands there. */
const SETTLED = 4000;

let browser: Browser;
beforeAll(async () => {
  browser = await launch();
});
afterAll(() => browser.close());

/** Has some of everything, and soldiers who wait for the witch. */
function grow(player: Session): void {
  refill(player);
  const { store } = player;
  player.change(() => {
    for (let i = 0; i < 5; i++) addSoldier(store, LAD, freeCell(store, LAD), { status: CmdSoldierStatus.damaging });
  });
  player.put('CmdPlayer', { level: 6 });
}

it.concurrent.each([
  { name: 'beginner', height: 1136 },
  { name: 'beginner', height: 1386 },
  { name: 'veteran', height: 1136 },
  { name: 'veteran', height: 1386 },
])('has the city obey the finger: $name, $height pixels', async ({ height, name }) => {
  const visit = await CityVisit.begin(browser, name, { ...PHONE, viewport: { width: 640, height }, drawsEvery: NEVER });
  const { page } = visit.visitor;
  if (name === 'beginner') grow(visit.session);
  await page.evaluate((time) => CITY.pass(time), SETTLED);

  // What is seen is touched
  const misses: Misses[] = [];
  for (const look of ['comeHome', 'lookAtSoldiers'] as const) {
    await page.evaluate(async (way) => {
      await CITY[way]();
      await CITY.rest();
      await CITY.clear();
    }, look);
    await showNow(page);
    misses.push(await page.evaluate((points) => CITY.misses(points), POINTS));
  }
  for (const kind of ['soldier', 'building', 'sign', 'land'] as const) {
    const [of, wrong] = (['of', 'wrong'] as const).map((key) => misses.reduce((sum, each) => sum + (each[kind]?.[key] ?? 0), 0));
    if (kind !== 'land') expect(of, kind).toBeGreaterThan(LEAST);
    expect(wrong, `${kind}s of ${of}`).toBeLessThanOrEqual(MOST[kind] * of!);
  }

  // Drags onto their like and to free ground, near all edges
  const failures = await page.evaluate((count) => CITY.dragAround(count), DRAGS);
  expect([failures, await visit.end()]).toEqual([[], []]);
});
