import type { Browser, Page } from 'playwright-core';
import type { boot } from '../../../src/framework/boot';
import type * as Framework from '../../../src/framework/FW';
import type * as Client from '../../../src/script/Game';
import type * as Kit from '../../../src/uikit';
import { newVisitor } from '../../../tests/browser/visitor';
import type { Journey } from '../journey';
import { scriptClock } from '../scriptTime';

// In the page
declare const myrequireObj: NonNullable<typeof boot.myrequireObj>;

/** Filling pixels is not the script's work. */
const SMALL = { viewport: { width: 320, height: 568 } };
const GOODS = 500;
const FRAMES = 200;
const OPENINGS = 10;
/** Of a 60 Hz screen, and what an opening may take. Milliseconds. */
const FRAME = 1000 / 60;
const OPENING = 50;

async function enter(browser: Browser, address: string): Promise<Page> {
  const visitor = await newVisitor(browser, SMALL);
  const { page } = visitor;
  await page.goto(address);
  await visitor.logIn('veteran');
  await visitor.enter();
  await page.waitForTimeout(5000);
  await page.evaluate(fill, GOODS);
  await openBag(page);
  return page;
}

/** The veteran has fewer kinds of things: some come several times. */
function fill(count: number): void {
  const { Game } = myrequireObj.modules['script/Game']!.exports as typeof Client;
  const { ModelItem } = Game.ModelMgr;
  const special = ModelItem.getUsefulTlCmdItem().filter(({ refId }) => ModelItem.isHeldBy(0, refId));
  const goods = Array.from({ length: count }, (_, i) => special[i % special.length]!);
  ModelItem.getTlCmdItem = () => goods.slice();
}

const openBag = (page: Page): Promise<void> =>
  page.evaluate(async () => {
    const { FW } = myrequireObj.modules['framework/FW']!.exports as typeof Framework;
    const { Game } = myrequireObj.modules['script/Game']!.exports as typeof Client;
    await FW.GamePanelMgr.removeAllGamePanel();
    await (await Game.CtrlMgr.getCtrlBag())!.showPanelBag(0);
    for (let i = 0; i < 20; i++) await new Promise(requestAnimationFrame);
  });

/** Through all goods; answers when so many frames are over. */
async function scroll(frames: number): Promise<void> {
  const { FW } = myrequireObj.modules['framework/FW']!.exports as typeof Framework;
  const view = FW.GamePanelMgr.getRunningGamePanel()!.getRunningGameTab()!.com as Kit.ViewAt<'ui://bag/组件_背包_列表'>;
  const pane = view.tm('列表_道具').scrollPane!;
  pane.scrollTop();
  for (let i = 0; i < frames; i++) {
    // A quick flick
    pane.scrollY += 60;
    await new Promise(requestAnimationFrame);
  }
}

export const journey: Journey = {
  name: 'A frame of scrolling through a bag of 500 goods, on a phone, and of a 60 Hz screen',
  aim: 1,
  async run(browser, address) {
    const page = await enter(browser, address);
    const spent = await scriptClock(page);
    await page.evaluate(scroll, FRAMES);
    const before = await spent();
    await page.evaluate(scroll, FRAMES);
    const ours = ((await spent()) - before) / FRAMES;
    await page.context().close();
    return { ours, raw: FRAME };
  },
};

export const opening: Journey = {
  name: 'Opening a bag of 500 goods on a phone, and what that may take',
  aim: 1,
  async run(browser, address) {
    const page = await enter(browser, address);
    const spent = await scriptClock(page);
    await openBag(page);
    const before = await spent();
    for (let i = 0; i < OPENINGS; i++) await openBag(page);
    const ours = ((await spent()) - before) / OPENINGS;
    await page.context().close();
    return { ours, raw: OPENING };
  },
};
