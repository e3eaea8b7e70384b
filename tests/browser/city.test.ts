import path from 'node:path';
import type { Browser } from 'playwright-core';
import { afterAll, afterEach, beforeAll, beforeEach, expect, it } from 'vitest';
import { addBuilding, addSoldier } from '../../localserver/game/city/buildings';
import type { Session } from '../../localserver/game/Session';
import { newOperator } from '../../localserver/routes';
import type { Operator } from '../../localserver/routes';
import { serveSite } from '../../localserver/site';
import type { Site } from '../../localserver/site';
import { BELOW_PAGES, buildScript } from '../../tools/build/scripts';
import { root } from '../../tools/paths';
import { launch } from './browser';
import type * as CityPage from './cityPage';
import { newVisitor } from './visitor';
import type { Visitor } from './visitor';

declare const CITY: typeof CityPage;

interface Point {
  readonly x: number;
  readonly y: number;
}

const SCRIPT = path.join(root, 'build/tests/city.js');
const BARRACKS = 100_001;
const SWORDHAND = 200_003;

let browser: Browser;
let operator: Operator;
let site: Site;
let visitor: Visitor;
let session: Session;

beforeAll(async () => {
  [browser] = await Promise.all([
    launch(),
    buildScript({ input: 'tests/browser/cityPage.ts', global: 'CITY', reads: BELOW_PAGES }, SCRIPT, true),
  ]);
});
afterAll(() => browser.close());

beforeEach(async () => {
  operator = newOperator();
  site = await serveSite('build/site', { routes: operator });
  visitor = await newVisitor(browser, { hasTouch: true });
  const { page } = visitor;
  await page.goto(`${site.address}?lang=en-US`);
  await visitor.logIn('beginner');
  await visitor.enter();
  await page.addScriptTag({ path: SCRIPT });
  [session] = (await operator.servers()).games[0]!.sessions as unknown as [Session];
  [session] = [...(await operator.servers()).games[0]!.sessions] as [Session];
});

afterEach(async () => {
  const faults = await visitor.allFaults();
  await visitor.page.context().close();
  await site.close();
  expect(faults).toEqual([]);
});

const spotOf = (id: number): Promise<Point> =>
  visitor.page.waitForFunction((each) => CITY.spotOf(each), id).then((found) => found.jsonValue() as Promise<Point>);

it('plays the road', async () => {
  const { store } = session;
  const { page } = visitor;
  await visitor.picture('city 1 entered');
  const ids = session.change(() => [
    addBuilding(store, BARRACKS, 5, { x: 57, y: 35 }),
    addBuilding(store, BARRACKS, 5, { x: 59, y: 35 }),
    addSoldier(store, SWORDHAND, { x: 57, y: 37 }),
    addSoldier(store, SWORDHAND, { x: 59, y: 37 }),
  ]);
  const [a, b] = [await spotOf(ids[0]!), await spotOf(ids[1]!)];
  await visitor.picture('city 2 more');
  await page.mouse.move(b.x, b.y);
  await page.mouse.down();
  await page.mouse.move(a.x, a.y, { steps: 8 });
  await page.waitForTimeout(500);
  await visitor.picture('city 3 held');
  await page.mouse.up();
  await page.waitForTimeout(300);
  await visitor.picture('city 4 merging');
  await visitor.see('New level!');
  await page.waitForTimeout(500);
  await visitor.picture('city 5 new level');
});
