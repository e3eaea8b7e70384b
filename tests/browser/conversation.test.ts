import type { Browser } from 'playwright-core';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { newOperator } from '../../localserver/routes';
import { serveSite } from '../../localserver/site';
import { launch } from './browser';
import { newVisitor, SELDOM } from './visitor';
import type { Visitor } from './visitor';

let browser: Browser;
beforeAll(async () => {
  browser = await launch();
});
afterAll(() => browser.close());

async function say(visitor: Visitor, words: string): Promise<void> {
  await visitor.write('文本_输入', words);
  await visitor.tap('按钮_发送');
  await visitor.see(words);
}

it('brings what one player writes into the window of another', async () => {
  const operator = newOperator();
  const site = await serveSite('build/site', { routes: operator });
  const visit = async (name: string): Promise<Visitor> => {
    const visitor = await newVisitor(browser, SELDOM);
    await visitor.page.goto(site.address);
    await visitor.fillIn(name);
    await visitor.tap('按钮_注册');
    await visitor.see('Your account is ready');
    operator.accounts.byName(name)!.playsTutorial = false;
    await visitor.logIn();
    await visitor.enter();
    await visitor.tap('按钮_点击');
    return visitor;
  };
  const [mira, tom] = await Promise.all([visit('Mira'), visit('Tom')]);
  await say(mira, 'Good morning to all');
  await tom.see('Good morning to all');
  await say(tom, 'Who brings soup?');
  await mira.see('Who brings soup?');

  expect([await mira.allFaults(), await tom.allFaults()]).toEqual([[], []]);
  for (const { page } of [mira, tom]) await page.context().close();
  for (const door of (await operator.servers()).doors.values()) door.close();
  await site.close();
});
