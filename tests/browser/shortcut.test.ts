import { expect, it, onTestFinished } from 'vitest';
import { LivePages } from '../../localserver/live';
import { newOperator } from '../../localserver/routes';
import { serveSite } from '../../localserver/site';
import { buildShortcut } from '../../tools/tour/buildShortcut';
import { launch } from './browser';
import { newVisitor, SELDOM } from './visitor';

it('leads straight to a screen that stands in the address, also after a reload', async () => {
  const live = new LivePages('build/site', await buildShortcut());
  const [browser, site] = await Promise.all([launch(), serveSite('build/site', { routes: newOperator(), first: live.handle })]);
  onTestFinished(async () => {
    await browser.close();
    await site.close();
  });
  const visitor = await newVisitor(browser, SELDOM);
  await visitor.page.goto(`${site.address}?as=beginner&open=box/boxes`);
  await visitor.see('Palace Box');
  await visitor.page.reload();
  await visitor.see('Palace Box');
  expect(await visitor.allFaults()).toEqual([]);
});
