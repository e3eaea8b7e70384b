import path from 'node:path';
import type { Browser } from 'playwright-core';
import { afterAll, beforeAll, expect, it, onTestFinished } from 'vitest';
import { addSoldier } from '../../localserver/game/city/buildings';
import { freeCell } from '../../localserver/game/city/ground';
import type { Session } from '../../localserver/game/Session';
import { newOperator } from '../../localserver/routes';
import { serveSite } from '../../localserver/site';
import { CmdSoldierStatus } from '../../src/netProto/CmdInterface';
import { BELOW_PAGES, buildScript } from '../../tools/build/scripts';
import { root } from '../../tools/paths';
import { refill } from '../kit/cityThings';
import { launch } from './browser';
import type * as CityPage from './cityPage';
import { newVisitor, SELDOM } from './visitor';

declare const CITY: typeof CityPage;

const SCRIPT = path.join(root, 'build/tests/city.js');
const LAD = 200_001;
/** Of each thing on the screen. */
const POINTS = 10;
/**
 * Share of touches that may go wrong. Outlines are a little coarser than pictures, and few soldiers are seen at once, of whom one
 * may stand where closed land reaches further than its clouds. One more is luck.
 */
const MOST = 0.2;

let browser: Browser;
beforeAll(async () => {
  [browser] = await Promise.all([
    launch(),
    buildScript({ input: 'tests/browser/cityPage.ts', global: 'CITY', reads: BELOW_PAGES }, SCRIPT, true),
  ]);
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

it.each([
  { name: 'beginner', prepare: grow },
  { name: 'veteran', prepare: () => {} },
])('gives the $name what he sees at his finger', async ({ name, prepare }) => {
  const operator = newOperator();
  const site = await serveSite('build/site', { routes: operator });
  onTestFinished(() => site.close());
  const visitor = await newVisitor(browser, SELDOM);
  const { page } = visitor;
  await page.goto(`${site.address}?lang=en-US`);
  await visitor.logIn(name);
  await visitor.refuseNews();
  await visitor.enter();
  await page.addScriptTag({ path: SCRIPT });
  prepare([...(await operator.servers()).games[0]!.sessions][0]!);
  for (const look of ['comeHome', 'lookAtSoldiers'] as const) {
    await page.evaluate(async (way) => {
      await CITY[way]();
      await CITY.rest();
      await CITY.clear();
    }, look);
    const misses = await page.evaluate((points) => CITY.misses(points), POINTS);
    const much = Object.entries(misses).filter(([, { of, wrong }]) => wrong > MOST * of + 1);
    expect({ look, much }).toEqual({ look, much: [] });
    expect(Object.keys(misses)).toEqual(expect.arrayContaining(['soldier', 'building', 'sign']));
  }
  expect(await visitor.allFaults()).toEqual([]);
});
