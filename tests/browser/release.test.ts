import type { Browser } from 'playwright-core';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { serveSite } from '../../localserver/site';
import type { Site } from '../../localserver/site';
import { launch } from './browser';

let browser: Browser;
let site: Site;

beforeAll(async () => {
  [browser, site] = await Promise.all([launch(), serveSite('build/release')]);
});
afterAll(() => Promise.all([browser.close(), site.close()]));

it.each(['en-US', 'zh-CN'])('starts in %s from files under their published names', async (language) => {
  const page = await browser.newPage({ viewport: { width: 640, height: 1136 } });
  const faults: string[] = [];
  page.on('pageerror', (error) => faults.push(error.message));
  page.on('response', (response) => {
    if (!response.ok()) faults.push(`${response.status()} ${response.url()}`);
  });
  const started = page.waitForEvent('console', (message) => message.text().startsWith('startGame'));
  await page.goto(`${site.address}?lang=${language}`);
  await started;

  // From here on the game's own list has the names
  const picture = page.waitForResponse(/res\/public\/icons\/gold_zq_[\da-f]{32}\.png/);
  await page.evaluate(() => ENGINE.loader.load('res/public/icons/gold.png'));
  expect((await picture).ok()).toBe(true);
  expect(faults).toEqual([]);
});
