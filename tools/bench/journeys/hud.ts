/*
 * Measures script time in a resting city. `journey` compares a page with its HUD to a second page
 * where it has been taken away; `changes` finds what a burst of resource updates adds and holds
 * that against one 60 Hz frame. Both start from `rest`, which brings a visitor in, closes the
 * panels and hands back the page, its script clock and the server session. That setup happens once
 * in `begin`; the function it returns is a single turn and can be repeated on the same pages.
 */
import type { Browser, Page } from 'playwright-core';
import type { Session } from '../../../localserver/game/Session';
import { routes } from '../../../localserver/routes';
import type { boot } from '../../../src/framework/boot';
import type * as Framework from '../../../src/framework/FW';
import type * as Client from '../../../src/script/Game';
import type { Journey } from '../journey';
import { scriptClock } from '../scriptTime';
import { visitVeteran } from '../visit';

// In the page
declare const myrequireObj: NonNullable<typeof boot.myrequireObj>;

/** Milliseconds until all is there that comes with the city. */
const ARRIVED = 5000;
const FRAMES = 120;
const CHANGES = 20;
/** Milliseconds in which a change has come and all that it sets off is over. */
const PAUSE = 1000;
/** Of a 60 Hz screen. */
const FRAME = 1000 / 60;

interface Visit {
  readonly page: Page;
  readonly session: Session;
  /** Milliseconds that the scripts take for each of so many frames. */
  readonly frame: (count: number) => Promise<number>;
  readonly spent: () => Promise<number>;
}

/** A player who has something of everything, in his resting city. */
async function rest(browser: Browser, address: string): Promise<Visit> {
  const { page } = await visitVeteran(browser, address);
  await page.waitForTimeout(ARRIVED);
  await page.evaluate(async () => {
    const { FW } = myrequireObj.modules['framework/FW']!.exports as typeof Framework;
    await FW.GamePanelMgr.removeAllGamePanel();
  });
  const spent = await scriptClock(page);
  const frame = async (count: number): Promise<number> => {
    // The clock is read before and after, and the difference is shared among the frames: 60 ms
    // over 120 frames give 0.5 ms.
    const before = await spent();
    await page.evaluate(async (frames) => {
      for (let i = 0; i < frames; i++) await new Promise(requestAnimationFrame);
    }, count);
    return ((await spent()) - before) / count;
  };
  // The result is dropped, so that work left over from removing the panels stays out of the first
  // turn.
  await frame(FRAMES);
  const { games } = await routes.servers();
  // The last session of the first game is taken for this visitor's, so a second visit must not
  // start before this one has returned.
  return { page, frame, spent, session: [...games[0]!.sessions].at(-1)! };
}

export const journey: Journey = {
  name: 'A frame of a resting city with its HUD, and without',
  aim: 1.3,
  async begin(browser, address) {
    const ours = await rest(browser, address);
    const raw = await rest(browser, address);
    await raw.page.evaluate(async () => {
      const { Game } = myrequireObj.modules['script/Game']!.exports as typeof Client;
      await Game.CtrlMgr.CtrlUI.onExitGame();
    });
    await raw.frame(FRAMES);
    return async () => ({ ours: await ours.frame(FRAMES), raw: await raw.frame(FRAMES) });
  },
};

/** All in one row, whose listeners hear of it together. */
const tenResources = (i: number) => ({
  gold: `${1_000_000 + i}`,
  diamond: 50_000 + i,
  supplies: `${2000 + i}`,
  oil: `${3000 + i}`,
  exp: `${400 + i}`,
  fightPower: `${900_000 + i}`,
  stamina: 50 + i,
  vipExp: 600 + i,
  exploit: 70 + i,
  socialTimes: 8 + i,
});

export const changes: Journey = {
  name: 'Ten resources that change at once, on a phone, and a 60 Hz frame',
  aim: 1,
  async begin(browser, address) {
    const { page, spent, session } = await rest(browser, address);
    const during = async (change: (i: number) => void): Promise<number> => {
      const before = await spent();
      for (let i = 0; i < CHANGES; i++) {
        change(i);
        await page.waitForTimeout(PAUSE / CHANGES);
      }
      return ((await spent()) - before) / CHANGES;
    };
    return async () => {
      const still = await during(() => {});
      // What the same waiting costs without changes is taken off: 5 ms a step against 2 ms at rest
      // leave 3 ms. A turn ends with i = 19 and the next begins with 0, so its first values differ
      // from the last ones put.
      const ours = (await during((i) => session.put('CmdPlayer', tenResources(i)))) - still;
      return { ours, raw: FRAME };
    };
  },
};
