/*
 * Opens the built page once, waits until it calls itself ready, leaves a picture of it on disk and
 * expects no errors.
 */
import { mkdir } from 'node:fs/promises';
import type { Browser } from 'playwright-core';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { serveSite } from '../../localserver/site';
import type { Site } from '../../localserver/site';
import { launch } from './browser';

let browser: Browser;
let site: Site;

beforeAll(async () => {
  [browser, site] = await Promise.all([launch(), serveSite('build/site')]);
  await mkdir('build/pictures', { recursive: true });
});
afterAll(() => Promise.all([browser.close(), site.close()]));

it('shows the built page without an error', async () => {
  const page = await browser.newPage({ viewport: { width: 640, height: 1136 } });
  const errors: string[] = [];
  // Uncaught exceptions and console errors arrive as different events. Both listeners must be
  // there before the page opens.
  page.on('pageerror', (error) => errors.push(error.message));
  page.on('console', (message) => {
    if (message.type() === 'error') errors.push(message.text());
  });
  await page.goto(site.address);
  await page.waitForSelector('body[data-ready]');
  // Taken before the check, so that there is a picture even when errors fail the test.
  await page.screenshot({ path: 'build/pictures/page.png' });
  expect(errors).toEqual([]);
});
