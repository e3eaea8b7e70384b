import type { Browser, Page } from 'playwright-core';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { serveSite } from '../../localserver/site';
import type { Site } from '../../localserver/site';
import { launch } from './browser';
import { frames, look, loseGraphics, openEngine } from './engine';

/** More than PixiJS itself takes care of when the graphics processor is lost. */
const HOUSES = Array.from({ length: 20 }, (_, i) => `res/public/world/dwelling_${i + 1}.png`);
const PICTURES = ['res/public/title/en.png', 'res/public/world/landmarks.json', ...HOUSES];

let browser: Browser;
let site: Site;

beforeAll(async () => {
  [browser, site] = await Promise.all([launch(), serveSite('build/site')]);
});
afterAll(() => Promise.all([browser.close(), site.close()]));

const show = (page: Page, visible: boolean): Promise<void> =>
  page.evaluate((on) => {
    for (const layer of ENGINE.stage.root.children) layer.visible = on;
  }, visible);

/** The engine alone, with some pictures and one out of an atlas. */
async function openStage(): Promise<Page> {
  const page = await openEngine(browser, site, { viewport: { width: 320, height: 568 } });
  await page.evaluate(async ([title, atlas, ...houses]) => {
    const { loader, Sprite, stage } = ENGINE;
    const pictures = [title!, ...houses];
    await Promise.all([...pictures.map((each) => loader.load(each)), loader.load(atlas!, 'atlas'), stage.start()]);
    for (const [i, picture] of [...pictures, 'res/public/world/moneyTree.png'].entries()) {
      const sprite = new Sprite();
      sprite.drawPicture(picture);
      sprite.y = i * 40;
      stage.addLayer(sprite, 1);
    }
  }, PICTURES);
  await frames(page);
  return page;
}

it('draws pictures again whose memory was freed, and after the graphics processor has lost everything', async () => {
  const page = await openStage();
  const before = await look(page);

  await show(page, false);
  await page.evaluate((pictures) => {
    for (const picture of pictures) ENGINE.loader.free(picture);
  }, PICTURES);
  await frames(page);
  expect(await page.evaluate(() => ENGINE.loader.textureBytes)).toBe(0);
  expect(await look(page)).not.toBe(before);
  await show(page, true);
  await expect.poll(() => look(page)).toBe(before);

  await loseGraphics(page);
  await expect.poll(() => look(page)).toBe(before);
});
