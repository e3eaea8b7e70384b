/*
 * Serves portraits that misbehave, each in its own way, and loads them with the engine next to a
 * picture of the game. The server's side notes in `asked` and `sent` what was requested and how
 * much went out; the page's side measures times and tells which textures exist. The test then
 * compares both.
 */
import type { ServerResponse } from 'node:http';
import type { Browser } from 'playwright-core';
import sharp from 'sharp';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { serveSite } from '../../localserver/site';
import type { Site } from '../../localserver/site';
import { launch } from './browser';
import { openEngine } from './engine';

let browser: Browser;
let site: Site;
/**
 * Names in the order of the requests, with one entry for each, so a second request for a picture
 * shows up as a duplicate.
 */
const asked: string[] = [];
/** Bytes of the picture without an end. */
let sent = 0;

const PART = Buffer.alloc(100_000);

/** Sends until nobody listens. */
function flood(response: ServerResponse): void {
  if (response.destroyed) return;
  sent += PART.length;
  // A false answer means that the buffer is full, so the next part waits until it has drained and
  // nothing piles up here. Otherwise setImmediate lets other requests have their turn in between.
  if (response.write(PART)) setImmediate(flood, response);
  else response.once('drain', () => flood(response));
}

/**
 * Sends a space every three seconds and never ends, so the connection stays busy without getting
 * anywhere.
 */
function drip(response: ServerResponse): void {
  const timer = setInterval(() => response.write(' '), 3000);
  response.on('close', () => clearInterval(timer));
}

beforeAll(async () => {
  const draw = (size: number): Promise<Buffer> =>
    sharp({ create: { width: size, height: size, channels: 3, background: 'red' } })
      .png()
      .toBuffer();
  // 12,000 by 12,000 are 144 million pixels, about 576 MB at four bytes each, though the file of
  // one colour is small.
  const [small, huge] = await Promise.all([draw(100), draw(12_000)]);
  const answers: Record<string, (response: ServerResponse) => unknown> = {
    small: (response) => response.end(small),
    huge: (response) => response.end(huge),
    gone: (response) => response.writeHead(410).end(),
    endless: flood,
  };
  [browser, site] = await Promise.all([
    launch(),
    serveSite('build/site', {
      first({ url = '' }, response, next) {
        // `/players/slow1.png` gives `slow1`, which has no entry in `answers` and so gets `drip`.
        // Other addresses go on to the site.
        const [, name] = /^\/players\/(\w+)/.exec(url) ?? [];
        if (!name) return next();
        asked.push(name);
        (answers[name] ?? drip)(response);
      },
    }),
  ]);
});
afterAll(() => Promise.all([browser.close(), site.close()]));

it('lets no picture of a stranger hold up the game, fill the memory or come again and again', async () => {
  const page = await openEngine(browser, site, { viewport: { width: 320, height: 568 } });
  const names = ['endless', 'huge', 'gone', 'slow1', 'slow2', 'slow3', 'slow4', 'small'];
  const result = await page.evaluate(async (pictures) => {
    const { loader, stage } = ENGINE;
    await stage.start();
    const addresses = pictures.map((name) => `${location.origin}/players/${name}.png`);
    const load = (): Promise<unknown> => Promise.all(addresses.map((address) => loader.load(address)));
    const begun = performance.now();
    const all = load();
    await loader.load('res/public/img_tx_01.png');
    const own = (performance.now() - begun) / 1000;
    await all;
    const seconds = (performance.now() - begun) / 1000;
    // Loads everything a second time, which mustn't lead to new requests, not even for those that
    // failed.
    await load();
    return { own, seconds, shown: pictures.filter((_, i) => loader.texture(addresses[i]!)) };
  }, names);
  expect(result.shown).toEqual(['small']);
  expect(asked.toSorted()).toEqual(names.toSorted());
  // The sockets on the way hold some of it
  expect(sent).toBeLessThan(20_000_000);
  // Four slow ones take ten seconds each, two at a time
  expect(result.seconds).toBeLessThan(60);
  // If the slow ones take about 20 seconds, the game's own picture must be there within 10, so it
  // can't have queued behind them.
  expect(result.own).toBeLessThan(result.seconds / 2);
});
