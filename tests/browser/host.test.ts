/*
 * Plays the built site as the Android host sees it, with the questions of the device answered by
 * clicks on the page. A first round goes from the login to a purchase; a second changes the
 * language, lets the page load again and checks that the globals name the other package. The steps
 * build on each other, since the reload and the restart keep what the page has stored.
 */
import { expect, it, onTestFinished } from 'vitest';
import { LivePages } from '../../localserver/live';
import { newOperator } from '../../localserver/routes';
import { serveSite } from '../../localserver/site';
import { buildHostPage } from '../../tools/buildHostPage';
import type { BootGlobals } from '../../src/framework/boot';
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
  // The match is on the exact text, so a longer label that contains the words isn't clicked.
  const answer = (words: string): Promise<void> => visitor.page.click(`.host-question button:text-is("${words}")`);
  await visitor.page.goto(`${site.address}?host=android`);
  await answer('beginner');
  await visitor.tap('OK');
  await visitor.enter();
  await visitor.tap('钻石');
  await visitor.tap('$0.99');
  await answer('Pay');
  await visitor.see('Rewards');

  // Another language is another package, which the app keeps in mind when it is closed
  await visitor.page.reload();
  await answer('beginner');
  await visitor.tap('OK');
  await visitor.enter();
  for (const button of ['头像', '按钮_设置', '按钮_语言切换', '中文', '按钮_确定']) await visitor.tap(button);
  // Listening starts before the tap, as the load could otherwise be over before anybody waits for
  // it.
  const restarted = visitor.page.waitForEvent('load');
  await visitor.tap('Yes');
  await restarted;
  await answer('beginner');
  await visitor.tap('确定');
  await visitor.enter();
  // This runs inside the page, so it may use globals there but nothing from the test around it.
  const edition = (): unknown[] => {
    const { __sdkType, _app_language_, channel_name } = globalThis as BootGlobals;
    return [_app_language_, __sdkType, channel_name];
  };
  expect(await visitor.page.evaluate(edition)).toEqual(['zh-CN', 'haiwai_android', 'channel_android']);
  expect(await visitor.allFaults()).toEqual([]);
});
