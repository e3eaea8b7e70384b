import type { Browser } from 'playwright-core';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { serveSite } from '../../localserver/site';
import type { Site } from '../../localserver/site';
import type { Sprite } from '../../src/engine';
import { launch } from './browser';
import { frames, look, loseGraphics, openEngine } from './engine';

let browser: Browser;
let site: Site;

beforeAll(async () => {
  [browser, site] = await Promise.all([launch(), serveSite('build/site')]);
});
afterAll(() => Promise.all([browser.close(), site.close()]));

it('shows texts, lines, masks and kept pictures again after the graphics processor has lost them', async () => {
  const page = await openEngine(browser, site, { viewport: { width: 320, height: 568 } });
  await page.evaluate(async () => {
    const { Caption, setCached, Sprite, stage, takePicture } = ENGINE;
    const put = (sprite: Sprite, y: number): void => {
      sprite.y = y;
      stage.addLayer(sprite, 1);
    };
    const masked = new Sprite();
    masked.graphics.rect(0, 0, 200, 200).fill('#ff4444');
    const shape = new Sprite();
    shape.graphics.poly([0, 100, 100, 0, 200, 100, 100, 200]).fill('#000000');
    masked.maskWith(shape);
    put(masked, 0);

    const cached = new Sprite();
    cached.addChild(new Caption('Cached', { size: 60, outline: '#3868cb', outlineWidth: 3 }));
    setCached(cached, true);
    put(cached, 250);

    const source = new Sprite();
    source.graphics.circle(50, 50, 50).fill('#33cc66');
    const taken = new Sprite();
    ENGINE.loader.put('taken', takePicture(source, 100, 100));
    taken.drawPicture('taken');
    put(taken, 400);
    await stage.start();
  });
  await frames(page);
  const before = await look(page);

  const show = (visible: boolean): Promise<void> => page.evaluate((on) => void (ENGINE.stage.root.alpha = Number(on)), visible);
  await show(false);
  await frames(page);
  expect(await look(page)).not.toBe(before);
  await show(true);

  await loseGraphics(page);
  expect(await look(page)).toBe(before);
});

it('stands upright in a phone on its side, and finds what a finger taps', async () => {
  const phone = { viewport: { width: 812, height: 375 }, hasTouch: true, isMobile: true, deviceScaleFactor: 2 };
  const userAgent = 'Mozilla/5.0 (Linux; Android 13) AppleWebKit/537.36 Chrome/120.0 Mobile Safari/537.36';
  const page = await openEngine(browser, site, { ...phone, userAgent });
  const size = await page.evaluate(async () => {
    const { client, fittedSize, Sprite, stage } = ENGINE;
    await stage.start({ ...fittedSize(client), scaleMode: 'stretch', upright: true });
    const button = new Sprite();
    button.width = button.height = 100;
    button.position.set(500, 20);
    button.events.on('click', null, ({ x, y, touches }) => {
      document.title = [x, y, touches.length].map(Math.round).join();
    });
    stage.addLayer(button, 1);
    return [stage.width, stage.height];
  });
  expect(size).toEqual([640, 1385]);
  // The upper right corner of the game is the lower right one of the page
  await page.touchscreen.tap(812 - 30, 320);
  expect(await page.title()).toBe('546,51,1');
});
