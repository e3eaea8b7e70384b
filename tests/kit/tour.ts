import path from 'node:path';
import { onTestFinished, vi } from 'vitest';
import { testConsole } from '../../localserver/console';
import { DAY, dayOf, weekdayOf } from '../../localserver/game/calendar';
import { now } from '../../localserver/protocol';
import { clock, loader } from '../../src/engine';
import { FW } from '../../src/framework/FW';
import { Game } from '../../src/script/Game';
import type { Screens } from '../../src/script/screens';
import { WEEKDAYS, weekdayFor } from '../../tools/tour/days';
import { sleep } from './game';
import type { Player } from './game';
import { untilQuiet } from './outside';

const files = import.meta.glob<{ screens?: Screens }>('../../src/**/*.tour.ts');

/** All that have screens in the tour. */
export const features = Object.entries(files).map(([file, load]) => ({ file, feature: path.basename(file, '.tour.ts'), load }));

/** Ways begin activities by the page for developers. */
export function serveConsole({ servers }: Player): void {
  const routes = testConsole(async () => servers);
  vi.stubGlobal('fetch', async (address: string) => {
    const { pathname, searchParams: query } = new URL(address, 'http://local.test');
    await routes[pathname]!({ path: pathname, query, headers: {}, body: Buffer.from('') });
  });
  onTestFinished(() => void vi.unstubAllGlobals());
}

/** The longest frame that the game's clock believes, in milliseconds. */
const FRAME = 250;

/** Nobody looks at what moves meanwhile. */
export async function pass(milliseconds: number): Promise<void> {
  for (let left = milliseconds; left > 0; left -= FRAME) {
    clock.advance(Math.min(left, FRAME));
    await untilQuiet();
  }
}

/** Until no view comes or goes any more. */
export async function rest(): Promise<void> {
  do await pass(FRAME);
  while (FW.GamePanelMgr.isWorking() || loader.running);
}

export async function leave(): Promise<void> {
  await FW.GamePanelMgr.removeAllGamePanel();
  if (!Game.onMainCity) await Game.CtrlMgr.CtrlMainCity.loadSceneMainCity();
  await rest();
}

const WEEK = 7;

/** Goes on at the same hour of a day from 1, Monday. */
async function sleepUntil(weekday: number): Promise<void> {
  sleep(((weekday - weekdayOf(dayOf(now())) + WEEK) % WEEK) * DAY * 1000);
  await Game.ModelMgr.ModelTime.syncTimeByServer();
}

/** Opens each screen of the tour on a day that has it, and looks at it. It tells of what fails on the way there. */
export async function visitAll(look: (screen: string, failure?: unknown) => void): Promise<void> {
  for (const weekday of WEEKDAYS) {
    await sleepUntil(weekday);
    for (const { feature, load } of features.filter((each) => weekdayFor(each.feature) === weekday)) {
      const { screens = {} } = await load();
      for (const [name, way] of Object.entries(screens)) {
        const failure = await Promise.resolve()
          .then(way)
          .then(
            () => undefined,
            (error: unknown) => error ?? 'nothing',
          );
        await rest();
        look(`${feature}/${name}`, failure);
        await leave();
      }
    }
  }
}
