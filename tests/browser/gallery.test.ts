/*
 * Opens the built gallery in a browser and works it in two ways: through its global object, which
 * shows one view after another and answers with problems, and through its search field, links and
 * buttons as a user would. Both tests start from `open`, which gives a fresh page on the shared
 * browser and site.
 */
import type { Browser, Page } from 'playwright-core';
import { afterAll, beforeAll, expect, it } from 'vitest';
import type { Gallery } from '../../boot/gallery';
import { serveSite } from '../../localserver/site';
import type { Site } from '../../localserver/site';
import { launch } from './browser';

declare const gallery: Gallery;

let browser: Browser;
let site: Site;

beforeAll(async () => {
  [browser, site] = await Promise.all([launch(), serveSite('build/site')]);
});
afterAll(() => Promise.all([browser.close(), site.close()]));

async function open(): Promise<Page> {
  const page = await browser.newPage({ viewport: { width: 1300, height: 800 } });
  await page.goto(`${site.address}gallery.html?view=__test_fn_examples/cell`);
  // The tests read the global by name inside the page, which would throw before the gallery has
  // set it.
  await page.waitForFunction(() => 'gallery' in globalThis);
  return page;
}

it('shows the examples of everything that the kit can do', async () => {
  const page = await open();
  const examples = (await page.evaluate(() => gallery.views)).filter((view) => view.startsWith('__test_fn_examples/'));
  expect(examples.length).toBeGreaterThan(15);
  const problems: string[] = [];
  // The views follow one another in the same page, and problems are gathered so that a failure
  // lists those of all views.
  for (const view of examples) problems.push(...(await page.evaluate((name) => gallery.show({ view: name }), view)).problems);
  expect(problems).toEqual([]);
});

it('finds a view, turns its pages, and shows the same after a reload', async () => {
  const page = await open();
  const problems = page.locator('.problems');
  await page.getByPlaceholder('Search').fill('组件_通用提示弹窗');
  await page.getByRole('link', { name: '组件_通用提示弹窗', exact: true }).click();
  const pressed = (name: string): Promise<string | null> =>
    page.getByRole('button', { name, exact: true }).getAttribute('aria-pressed');
  for (const name of ['反双按钮', 'en', '852x1136']) await page.getByRole('button', { name, exact: true }).click();
  // Waits for the last press to take effect, so that the reload doesn't come before it.
  await expect.poll(() => pressed('852x1136')).toBe('true');
  await page.reload();
  await page.waitForFunction(() => 'gallery' in globalThis);
  for (const name of ['反双按钮', 'en', '852x1136']) expect(await pressed(name)).toBe('true');
  expect(await problems.textContent()).toBe('');
});
