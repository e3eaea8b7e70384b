import { mkdir } from 'node:fs/promises';
import type { Browser, BrowserContextOptions, Page, Route } from 'playwright-core';
import { afterAll, afterEach, beforeAll, expect, it } from 'vitest';
import { PAGE_EDITIONS } from '../../boot/editions';
import { serveSite } from '../../localserver/site';
import type { Site } from '../../localserver/site';
import type { BootGlobals } from '../../src/framework/boot';
import { launch } from './browser';
import { frames } from './engine';

// oxlint-disable-next-line no-shadow-restricted-names -- the page's
declare const globalThis: BootGlobals;

let browser: Browser;
let site: Site;

beforeAll(async () => {
  [browser, site] = await Promise.all([launch(), serveSite('build/site')]);
  await mkdir('build/pictures', { recursive: true });
});
afterEach(() => Promise.all(browser.contexts().map((context) => context.close())));
afterAll(() => Promise.all([browser.close(), site.close()]));

const MAIN = 'require_main: Main';
const BACKGROUND = 'loading/img_login_bg_1';

/** A new player's page, with what it has asked for and told. */
async function openPage(
  options: BrowserContextOptions = {},
): Promise<{ page: Page; files: string[]; log: string[]; faults: string[] }> {
  const page = await browser.newPage({ viewport: { width: 640, height: 1136 }, ...options });
  const files: string[] = [];
  const log: string[] = [];
  const faults: string[] = [];
  page.on('request', (request) => {
    const name = request.url().replace(site.address, '');
    if (request.resourceType() === 'script' || name.startsWith(BACKGROUND)) files.push(name.replace(/\?.*/, ''));
  });
  page.on('console', (message) => (message.type() === 'error' ? faults : log).push(message.text()));
  page.on('pageerror', (error) => faults.push(error.message));
  return { page, files, log, faults };
}

/** Opens what apps show, without their shell. */
async function openPackage(page: Page): Promise<void> {
  const tmConfigUrl = { 2: [`${site.address}infocenter/static/upgrade/json/{0}.json`] };
  const start = { gameUrl: site.address + PAGE_EDITIONS.overseas.starts['en-US'], tmConfigUrl };
  await page.addInitScript((globals) => void Object.assign(globalThis, globals), start);
  await page.goto(site.address, { waitUntil: 'commit' });
}

const mainHasRun = (page: Page): Promise<unknown> =>
  page.waitForFunction((flag) => globalThis._tmLoadTime?.[flag]?.end !== undefined, MAIN);

/** Keeps the first request for a file waiting, and answers it when it comes. */
const hold = (page: Page, file: string): Promise<Route> =>
  new Promise((held) => {
    let isFirst = true;
    void page.route(
      ({ pathname }) => pathname === `/${file}`,
      (route) => {
        if (!isFirst) return route.continue();
        isFirst = false;
        held(route);
      },
    );
  });

it('loads everything in its order, and the game last', async () => {
  const { page, files, log, faults } = await openPage();
  await page.goto(site.address);
  await mainHasRun(page);
  expect(files.slice(0, 15)).toEqual([
    'index.js',
    'firstConfig.js',
    'qudaoConfig.js',
    'versionFileInfo.js',
    'libs/engine.js',
    'firstLanguage_en-US.js',
    'appVersionInfo.js',
    'firstLoading.js',
    `${BACKGROUND}.jpg`,
    'libs/uikit.js',
    'libs/other/fflate.js',
    'texts_en-US.js',
    'libs/other/myrequire.js',
    'libs/app/bundleframework.js',
    'libs/app/bundle.js',
  ]);
  expect(log.filter((line) => line.startsWith(MAIN))).toHaveLength(1);
  expect(faults).toEqual([]);
});

it.each(['index.js', 'firstConfig.js', 'libs/app/bundle.js'])(
  'asks again for %s when it is lost, and runs the game once',
  async (file) => {
    const { page, log, faults } = await openPage();
    await page.clock.install();
    const lost = hold(page, file);
    await page.goto(site.address, { waitUntil: 'commit' });
    const first = await lost;
    await page.clock.fastForward(31_000);
    await mainHasRun(page);

    // Now it arrives twice
    const arrived = page.waitForEvent('requestfinished', (request) => request === first.request());
    await first.continue();
    await arrived;
    await frames(page);
    expect(await page.evaluate(() => globalThis.myrequireObj!.modules['script/Game']!.isready)).toBe(true);
    expect(log.filter((line) => line.startsWith(MAIN))).toHaveLength(1);
    expect(faults).toEqual([]);
  },
);

it('tries scripts again at once that the network has refused', async () => {
  const { page } = await openPage();
  const refused = new Set(['/index.js', '/firstConfig.js', '/libs/engine.js']);
  await page.route(
    ({ pathname }) => refused.delete(pathname),
    (route) => route.abort('connectionreset'),
  );
  await page.goto(site.address);
  await mainHasRun(page);
  expect(refused.size).toBe(0);
});

it('keeps what the client has turned when the switches of its edition arrive once more', async () => {
  const { page, faults } = await openPage();
  await page.clock.install();
  const lost = hold(page, 'overseas/qudaoConfig.js');
  await openPackage(page);
  const first = await lost;
  await page.clock.fastForward(9000);
  await mainHasRun(page);
  const switches = (): Promise<unknown> => page.evaluate(() => [globalThis._noLoginView_, globalThis.__sdkType]);
  expect(await switches()).toEqual([undefined, undefined]);
  const arrived = page.waitForEvent('requestfinished', (request) => request === first.request());
  await first.continue();
  await arrived;
  await frames(page);
  expect(await switches()).toEqual([undefined, undefined]);
  expect(faults).toEqual([]);
});

it.each([
  ['en-US', '?lang=zh-CN'],
  ['zh-CN', ''],
])('speaks Chinese in a browser for %s at "%s"', async (locale, address) => {
  const { page, files, faults } = await openPage({ locale });
  await page.goto(site.address + address);
  await mainHasRun(page);
  expect(files).toContain(`${BACKGROUND}_zh-CN.jpg`);
  expect(files).not.toContain(`${BACKGROUND}.jpg`);
  const translated = await page.evaluate(() => Object.keys(globalThis._language_translate_ ?? {}));
  expect(translated.filter((text) => /\p{Script=Han}/u.test(text))).toEqual([]);
  expect(await page.evaluate(() => globalThis.gVersionInfo?.language)).toBe('zh-CN');
  expect(faults).toEqual([]);
});

it('shows its progress in the edition of the apps, which starts in a browser too', async () => {
  const { page, faults } = await openPage();
  const bundle = hold(page, 'libs/app/bundle.js');
  await openPackage(page);
  const held = await bundle;
  await page.waitForFunction(() => (globalThis.firstLoadingPrgValue ?? 0) >= 30);
  const { bar, runner, number } = await page.evaluate(() => {
    const { firstLoadingBar1, loadingMaAin, firstLoadingLabel } = globalThis;
    return { bar: firstLoadingBar1!.value, runner: loadingMaAin!.x / 640, number: firstLoadingLabel!.value / 100 };
  });
  expect(bar).toBeCloseTo(number - 0.03);
  expect(runner).toBeCloseTo(number, 1);
  await page.screenshot({ path: 'build/pictures/loading.png' });
  await held.continue();
  await mainHasRun(page);
  expect(faults).toEqual([]);
});
