/*
 * Checks both sides of the age limit for browsers. Chromium 80 must come through the login into
 * the city without faults, while a current browser that is made to fail like an older one must get
 * the notice on each of the three pages. Each test serves its own site through `serve`, which also
 * sees to its closing.
 */
import { expect, it, onTestFinished } from 'vitest';
import { newOperator } from '../../localserver/routes';
import { serveSite } from '../../localserver/site';
import type { Site } from '../../localserver/site';
import { launch } from './browser';
import { launchOld, runsHere } from './oldChromium';
import { newVisitor, SELDOM } from './visitor';

async function serve(): Promise<Site> {
  const site = await serveSite('build/site', { routes: newOperator() });
  onTestFinished(() => site.close());
  return site;
}

it.skipIf(!runsHere)('comes into the city with Chromium 80, which there is only for Linux on x64', async () => {
  const [site, { browser, close }] = await Promise.all([serve(), launchOld()]);
  // This `close` also ends the relay and the process and removes the profile, which closing the
  // browser alone wouldn't do.
  onTestFinished(close);
  const visitor = await newVisitor(browser, SELDOM);
  await visitor.page.goto(site.address);
  await visitor.logIn('beginner');
  await visitor.enter();
  expect(await visitor.allFaults()).toEqual([]);
});

it.each(['index.html', 'publisher.html', 'gallery.html'])(
  'tells browsers that are too old on %s, and loads nothing',
  async (name) => {
    const [site, browser] = await Promise.all([serve(), launch()]);
    onTestFinished(() => browser.close());
    const page = await browser.newPage();
    // Runs before any script of the page, so code handed to `Function` fails as if its syntax were
    // unknown.
    await page.addInitScript(() => {
      globalThis.Function = class {
        constructor() {
          throw new SyntaxError("Unexpected token '?'");
        }
      } as unknown as FunctionConstructor;
    });
    await page.goto(site.address + name);
    const seen = page.locator('body');
    expect(await seen.innerText()).toMatch(/Chrome 80.*\n.*请更新浏览器/s);
    // One script element means that the page has added no others.
    expect(await page.evaluate(() => document.scripts.length)).toBe(1);
  },
);
