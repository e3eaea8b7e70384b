import type { Browser } from 'playwright-core';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { LivePages } from '../../localserver/live';
import { serveSite } from '../../localserver/site';
import type { Site } from '../../localserver/site';
import type { BootGlobals } from '../../src/framework/boot';
import type * as Framework from '../../src/framework/FW';
import { buildHostPage } from '../../tools/buildHostPage';
import { launch } from './browser';

let browser: Browser;
let site: Site;

beforeAll(async () => {
  const live = new LivePages('build/release', undefined, await buildHostPage());
  [browser, site] = await Promise.all([launch(), serveSite('build/release', { first: live.handle })]);
});
afterAll(() => Promise.all([browser.close(), site.close()]));

it.each([
  ['?lang=en-US', 'desktop-01 2 en-US'],
  ['?lang=zh-CN', 'desktop-01 2 zh-CN'],
  ['?host=android&lang=en-US', 'android-01 2 en-US'],
  ['?host=ios&lang=zh-CN', 'ios-01 2 zh-CN'],
  ['?host=android&sdk=Dravo_app', 'native-1 2 zh-CN'],
  ['publisher.html?host=dravo', 'publisher-01 2 zh-CN'],
])('starts %s from files under their published names, as %s', async (address, build) => {
  const page = await browser.newPage({ viewport: { width: 640, height: 1136 } });
  const faults: string[] = [];
  page.on('pageerror', (error) => faults.push(error.message));
  page.on('response', (response) => {
    if (response.status() >= 400) faults.push(`${response.status()} ${response.url()}`);
  });
  const started = page.waitForEvent('console', (message) => message.text().startsWith('startGame'));
  await page.goto(site.address + address);
  await started;

  const found = await page.evaluate(() => {
    const { exports } = (globalThis as BootGlobals).myrequireObj!.modules['framework/FW']!;
    return (exports as typeof Framework).FW.SdkConfig.getChannelNameAndType();
  });
  expect(found).toBe(build);

  // From here on the game's own list has the names
  const picture = page.waitForResponse(/res\/public\/icons\/gold_zq_[\da-f]{32}\.png/);
  await page.evaluate(() => ENGINE.loader.load('res/public/icons/gold.png'));
  expect((await picture).ok()).toBe(true);
  expect(faults).toEqual([]);
  // Its line for news of later builds would keep others from theirs
  await page.close();
});
