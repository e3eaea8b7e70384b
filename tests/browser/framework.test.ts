/*
 * One browser and one server of the built site, started together, carry a single pass over the
 * example page. The test reads TRACES before the first tap and again after the last panel has
 * gone, and the two results must be equal. The first reading has to come after the page is ready,
 * or the start itself would count as a leftover.
 */
import type { Browser } from 'playwright-core';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { serveSite } from '../../localserver/site';
import type { Site } from '../../localserver/site';
import { launch } from './browser';
import { tracesScript } from './traces';
import { newVisitor, SELDOM } from './visitor';

let browser: Browser;
let site: Site;

beforeAll(async () => {
  [browser, site] = await Promise.all([launch(), serveSite('build/site')]);
});
afterAll(() => Promise.all([browser.close(), site.close()]));

it('opens, turns, scrolls and closes the panels of the example, and leaves nothing behind', async () => {
  const visitor = await newVisitor(browser, SELDOM);
  const { page } = visitor;
  await page.goto(`${site.address}framework.html`);
  await page.waitForSelector('body[data-ready]');
  await page.addScriptTag({ path: await tracesScript() });
  const before = await page.evaluate(() => TRACES.leftovers());
  await visitor.tap('任务');
  const { x, y } = await visitor.see('将城堡升到5级');
  await page.mouse.move(x, y);
  await page.mouse.down();
  // Five steps send moves in between, so the page sees a drag of 600 pixels upwards and not one
  // jump.
  await page.mouse.move(x, y - 600, { steps: 5 });
  await page.mouse.up();
  await visitor.gone('将城堡升到2级');
  await visitor.tap('全部领取');
  await visitor.see('按钮_取消');
  // Beside the box
  await page.mouse.click(320, 200);
  await visitor.gone('按钮_取消');
  await visitor.tap('背包');
  await visitor.gone('全部领取');
  await visitor.tap('按钮_关闭');
  await visitor.gone('按钮_关闭');
  expect(await page.evaluate(() => TRACES.leftovers())).toEqual(before);
  expect(await visitor.allFaults()).toEqual([]);
});
