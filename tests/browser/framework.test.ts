import type { Browser } from 'playwright-core';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { serveSite } from '../../localserver/site';
import type { Site } from '../../localserver/site';
import type * as Kit from '../../src/uikit';
import { launch } from './browser';
import { frames } from './engine';
import { tracesScript } from './traces';

declare const UIKIT: typeof Kit;

let browser: Browser;
let site: Site;

beforeAll(async () => {
  [browser, site] = await Promise.all([launch(), serveSite('build/site')]);
});
afterAll(() => Promise.all([browser.close(), site.close()]));

/** Where the top-most visible object of a name, or with these words, lies on the page; or whether there is none any more. */
function look({ words, gone = false }: { words: string; gone?: boolean }): { x: number; y: number } | boolean {
  const search = (object: Kit.UIObject): Kit.UIObject | undefined => {
    if (!object.visible || !object.shownByPage) return undefined;
    if (object.name === words || object.text === words) return object;
    if (!(object instanceof UIKIT.Component)) return undefined;
    for (const child of object.children.toReversed()) {
      const found = search(child);
      if (found) return found;
    }
    return undefined;
  };
  const found = search(UIKIT.Root.instance);
  if (!found || gone) return gone && !found;
  const { x, y } = ENGINE.stage.pageTransform.apply(found.localToGlobal(found.width / 2, found.height / 2));
  return { x, y };
}

it('opens, turns, scrolls and closes the panels of the example, and leaves nothing behind', async () => {
  const page = await browser.newPage({ viewport: { width: 640, height: 1136 } });
  const reports: string[] = [];
  page.on('pageerror', (error) => reports.push(error.message));
  page.on('console', (message) => {
    if (['error', 'warning'].includes(message.type())) reports.push(message.text());
  });
  await page.goto(`${site.address}framework.html`);
  await page.waitForSelector('body[data-ready]');
  await page.addScriptTag({ path: await tracesScript() });

  // Panels load their packages first
  const see = async (words: string): Promise<{ x: number; y: number }> => {
    const spot = await page.waitForFunction(look, { words });
    await frames(page);
    return (await spot.jsonValue()) as { x: number; y: number };
  };
  const gone = (words: string): Promise<unknown> => page.waitForFunction(look, { words, gone: true });
  const tap = async (words: string): Promise<void> => {
    const { x, y } = await see(words);
    await page.mouse.click(x, y, { delay: 50 });
  };
  const before = await page.evaluate(() => TRACES.leftovers());
  await tap('任务');
  const { x, y } = await see('将城堡升到5级');
  await page.mouse.move(x, y);
  await page.mouse.down();
  await page.mouse.move(x, y - 600, { steps: 5 });
  await page.mouse.up();
  await gone('将城堡升到2级');
  await tap('全部领取');
  await see('按钮_取消');
  // Beside the box
  await page.mouse.click(320, 200);
  await gone('按钮_取消');
  await tap('背包');
  await gone('全部领取');
  await tap('按钮_关闭');
  await gone('按钮_关闭');
  expect(await page.evaluate(() => TRACES.leftovers())).toEqual(before);
  expect(reports).toEqual([]);
});
