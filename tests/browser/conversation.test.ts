/*
 * Tests a served site with real pages: two players who write to each other, and a login by touch
 * on a phone that is turned and whose page shifts under the keyboard. The tests share one browser,
 * but each serves a site with an operator of its own and closes its pages before the site.
 */
import type { Browser } from 'playwright-core';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { newOperator } from '../../localserver/routes';
import { serveSite } from '../../localserver/site';
import { launch } from './browser';
import { newVisitor, PHONE, SELDOM } from './visitor';
import type { Visitor } from './visitor';

let browser: Browser;
beforeAll(async () => {
  browser = await launch();
});
afterAll(() => browser.close());

/** Runs before the page's own scripts: moves the page while a field is open, as the keyboard of some phones does. */
function moveWithKeyboard(): void {
  // Has to stand inside: the function is sent to the page as text and can't reach anything around
  // it.
  const isWriting = (): boolean => document.activeElement instanceof HTMLInputElement;
  addEventListener('DOMContentLoaded', () => {
    // Twice the window's height gives the page something to scroll. The strip takes no touches,
    // and it waits for the document because there is no body yet when this runs.
    const room = document.createElement('div');
    room.style.cssText = 'position: absolute; top: 0; width: 1px; height: 200vh; pointer-events: none';
    document.body.append(room);
  });
  // Once the tap is over
  addEventListener('focus', () => setTimeout(() => isWriting() && scrollTo(0, 300), 50), true);
  // Asks a microtask later, so that a script moving straight from one field to another doesn't
  // send the page back in between. Focus and blur don't bubble, hence the capturing listeners.
  addEventListener('blur', () => queueMicrotask(() => isWriting() || scrollTo(0, 0)), true);
}

/**
 * Returns once the writer's own window shows the words.
 */
async function say(visitor: Visitor, words: string): Promise<void> {
  await visitor.write('文本_输入', words);
  await visitor.tap('按钮_发送');
  await visitor.see(words);
}

it('brings what one player writes into the window of another', async () => {
  const operator = newOperator();
  const site = await serveSite('build/site', { routes: operator });
  // The tutorial is switched off between registering and logging in: before that there is no
  // account to change, and afterwards the player would already be in the game.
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

it('logs in on a phone that was turned since, whose keyboard moves the page: each touch counts, fields take it at their edges', async () => {
  const site = await serveSite('build/site', { routes: newOperator() });
  // The viewport comes last so that it wins over one from the spread options. The phone starts
  // lying on its side and is set upright once the login shows.
  const visitor = await newVisitor(browser, { ...SELDOM, ...PHONE, viewport: { width: 844, height: 340 } });
  const { page } = visitor;
  await page.addInitScript(moveWithKeyboard);
  await page.goto(site.address);
  await visitor.see('按钮_登录');
  await page.setViewportSize({ width: 390, height: 844 });
  // The second number is the width's scale divided by the height's; 1 means that the turned stage
  // isn't stretched.
  const shape = () => page.evaluate(() => [innerWidth, ENGINE.stage.pageTransform.a / ENGINE.stage.pageTransform.d]);
  await expect.poll(shape).toEqual([390, 1]);

  // Places are given from the top of the page, but a tap counts from the top of the window. With
  // the page moved by 300, a field at 500 touched 12 above is tapped at 188.
  const touch = async (words: string, above = 0): Promise<void> => {
    const { x, y } = await visitor.see(words);
    await page.touchscreen.tap(x, y - above - (await page.evaluate(() => scrollY)));
  };
  for (const [field, words] of [
    ['文本输入_账号', 'beginner'],
    ['文本输入_密码', 'golden'],
  ] as const) {
    // Above its line
    await touch(field, 12);
    // The page moves a little after the focus; without waiting, the next touch could be worked out
    // from the old position.
    await page.waitForFunction(() => scrollY > 0);
    await page.keyboard.type(words);
  }
  await touch('按钮_登录');
  await visitor.gone('按钮_登录');

  expect(await visitor.allFaults()).toEqual([]);
  await page.context().close();
  await site.close();
});
