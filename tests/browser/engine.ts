import { createHash } from 'node:crypto';
import type { Browser, BrowserContextOptions, Page } from 'playwright-core';
import type { Site } from '../../localserver/site';
import type * as Engine from '../../src/engine';

declare global {
  const ENGINE: typeof Engine;
}

/** A page with nothing but the engine's script; `ENGINE` and `PIXI` are its globals. */
export async function openEngine(browser: Browser, site: Site, options: BrowserContextOptions): Promise<Page> {
  const page = await browser.newPage(options);
  const address = `${site.address}engine.html`;
  const head =
    '<meta name="viewport" content="width=device-width"><body style="margin: 0"><script src="libs/engine.js"></script>';
  await page.route(address, (route) => route.fulfill({ contentType: 'text/html', body: head }));
  await page.goto(address);
  return page;
}

export const frames = (page: Page): Promise<void> =>
  page.evaluate(() => new Promise<void>((done) => ENGINE.clock.frameOnce(3, null, done)));

/** Equal for equal pictures. */
export const look = async (page: Page): Promise<string> =>
  createHash('sha256')
    .update(await page.screenshot())
    .digest('hex');

/** Takes the graphics processor away and gives it back empty. */
export async function loseGraphics(page: Page): Promise<void> {
  await page.evaluate(async () => {
    const canvas = document.querySelector('canvas')!;
    const lost = canvas.getContext('webgl2')!.getExtension('WEBGL_lose_context')!;
    lost.loseContext();
    // Nothing can be restored while the loss is still being told
    await new Promise((done) => canvas.addEventListener('webglcontextlost', () => setTimeout(done), { once: true }));
    lost.restoreContext();
  });
  await frames(page);
}
