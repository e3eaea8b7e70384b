import type { Browser, Page } from 'playwright-core';
import type { boot } from '../../src/framework/boot';
import type * as Framework from '../../src/framework/FW';
import type { Journey } from './journey';
import { scriptClock } from './scriptTime';
import { visitVeteran } from './visit';

// In the page
declare const myrequireObj: NonNullable<typeof boot.myrequireObj>;

/** Milliseconds until all is there that comes with the city. */
const ARRIVED = 5000;
const FRAMES = 200;
const OPENINGS = 10;
/** Of a 60 Hz screen, and what an opening may take. Milliseconds. */
const FRAME = 1000 / 60;
const OPENING = 50;

interface Screen {
  /** What there is to see. */
  readonly what: string;
  /** Runs once, in the page. */
  readonly prepare?: () => void;
  /** Runs in the page, and ends once the screen can be seen. */
  readonly open: () => Promise<void>;
}

/** Brings the veteran into his city. */
async function enter(browser: Browser, address: string, { prepare }: Screen): Promise<Page> {
  const { page } = await visitVeteran(browser, address);
  await page.waitForTimeout(ARRIVED);
  if (prepare) await page.evaluate(prepare);
  await page.evaluate(close);
  return page;
}

async function close(): Promise<void> {
  const { FW } = myrequireObj.modules['framework/FW']!.exports as typeof Framework;
  await FW.GamePanelMgr.removeAllGamePanel();
  for (let i = 0; i < 20; i++) await new Promise(requestAnimationFrame);
}

/** `scroll` runs in the page and ends after so many frames. */
export const scrolling = (screen: Screen, scroll: (frames: number) => Promise<void>): Journey => ({
  name: `A frame of scrolling through ${screen.what}, on a phone, and of a 60 Hz screen`,
  aim: 1,
  async run(browser, address) {
    const page = await enter(browser, address, screen);
    await page.evaluate(screen.open);
    const spent = await scriptClock(page);
    // All pictures have come by then
    await page.evaluate(scroll, FRAMES);
    const before = await spent();
    await page.evaluate(scroll, FRAMES);
    const ours = ((await spent()) - before) / FRAMES;
    await page.context().close();
    return { ours, raw: FRAME };
  },
});

export const opening = (screen: Screen): Journey => ({
  name: `Opening ${screen.what} on a phone, and what that may take`,
  aim: 1,
  async run(browser, address) {
    const page = await enter(browser, address, screen);
    await page.evaluate(screen.open);
    const spent = await scriptClock(page);
    let sum = 0;
    for (let i = 0; i < OPENINGS; i++) {
      await page.evaluate(close);
      const before = await spent();
      await page.evaluate(screen.open);
      sum += (await spent()) - before;
    }
    await page.context().close();
    return { ours: sum / OPENINGS, raw: OPENING };
  },
});
