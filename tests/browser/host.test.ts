import { expect, it, onTestFinished } from 'vitest';
import { LivePages } from '../../localserver/live';
import { newOperator } from '../../localserver/routes';
import { serveSite } from '../../localserver/site';
import { buildHostPage } from '../../tools/buildHostPage';
import { launch } from './browser';
import { newVisitor, SELDOM } from './visitor';

it('runs in the native app: resources, login, city, and a purchase in the store of the device', async () => {
  const live = new LivePages('build/site', undefined, await buildHostPage());
  const [browser, site] = await Promise.all([launch(), serveSite('build/site', { routes: newOperator(), first: live.handle })]);
  onTestFinished(async () => {
    await browser.close();
    await site.close();
  });
  const visitor = await newVisitor(browser, SELDOM);
  const answer = (words: string): Promise<void> => visitor.page.click(`.host-question button:text-is("${words}")`);
  await visitor.page.goto(`${site.address}?host=android`);
  await answer('beginner');
  await visitor.tap('OK');
  await visitor.enter();
  await visitor.tap('钻石');
  await visitor.tap('$0.99');
  await answer('Pay');
  await visitor.see('Rewards');
  expect(await visitor.allFaults()).toEqual([]);
});
