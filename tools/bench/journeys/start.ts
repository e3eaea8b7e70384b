/*
 * Times a first visit from opening the page to the end of the start, against a bare page that
 * fetches the same files and draws one picture with PixiJS. `visit` gives both sides a browser
 * context of their own, so neither finds what the other has cached. The game's side has to run
 * first, since the list of files it returns is what `loadBare` fetches.
 */
import type { Browser, Page } from 'playwright-core';
import type * as Pixi from 'pixi.js';
import type { boot } from '../../../src/framework/boot';
import type { Journey } from '../journey';

declare const PIXI: typeof Pixi;

const END = 'game_initVersionFileList';
const BARE = '/bench.html';

/** A page of a player who has never been here. */
async function visit<R>(browser: Browser, address: string, run: (page: Page) => Promise<R>): Promise<R> {
  const context = await browser.newContext({ viewport: { width: 640, height: 1136 } });
  const page = await context.newPage();
  // Goes on as soon as the navigation is committed, so `run` starts its waiting while the page
  // still loads.
  await page.goto(address, { waitUntil: 'commit' });
  const result = await run(page);
  await context.close();
  return result;
}

/** Milliseconds since the page was opened, and the files that it has asked for. */
async function startGame(page: Page): Promise<{ time: number; files: string[]; bytes: number }> {
  // Checked every 5 ms, so the time read afterwards can be a few milliseconds late. That time
  // counts from the page's navigation, not from this wait.
  await page.waitForFunction((end) => (globalThis as typeof boot)._tmLoadTime?.[end]?.end !== undefined, END, { polling: 5 });
  return page.evaluate(() => {
    const time = performance.now();
    const entries = performance.getEntriesByType('resource') as PerformanceResourceTiming[];
    return {
      time,
      files: entries.map(({ name }) => name).filter((name) => !name.endsWith('/live')),
      bytes: entries.reduce((sum, { encodedBodySize }) => sum + encodedBodySize, 0),
    };
  });
}

/** The same files without our code: PixiJS shows the largest picture when all are there. */
async function loadBare(page: Page, files: readonly string[]): Promise<number> {
  await page.waitForFunction(() => 'PIXI' in globalThis, undefined, { polling: 5 });
  return page.evaluate(async (addresses) => {
    const blobs = await Promise.all(addresses.map(async (address) => (await fetch(address)).blob()));
    // The largest comes first after sorting. At least one of the files must be an image, or there
    // is nothing to draw.
    const picture = blobs.filter(({ type }) => type.startsWith('image/')).sort((a, b) => b.size - a.size)[0]!;
    const { autoDetectRenderer, Container, Sprite, Texture } = PIXI;
    const renderer = await autoDetectRenderer({ width: 640, height: 1136, preference: 'webgl' });
    const stage = new Container();
    stage.addChild(new Sprite(Texture.from(await createImageBitmap(picture))));
    document.body.append(renderer.canvas);
    renderer.render(stage);
    return performance.now();
  }, files);
}

export const journey: Journey = {
  name: 'From opening the page to the end of the start',
  aim: 1.5,
  async run(browser, address) {
    const ours = await visit(browser, address, startGame);
    const raw = await visit(browser, new URL(BARE, address).href, (page) => loadBare(page, ours.files));
    return { ours: ours.time, raw, note: `${(ours.bytes / 2 ** 20).toFixed(1)} MB in ${ours.files.length} files` };
  },
};
