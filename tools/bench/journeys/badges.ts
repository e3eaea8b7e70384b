import type { boot } from '../../../src/framework/boot';
import type * as Client from '../../../src/script/Game';
import type { Journey } from '../journey';
import { visitVeteran } from '../visit';

/** How many times slower than this machine the processor runs, to stand in for a phone. */
const SLOWED = 4;
/** Milliseconds of a frame that badges may take. */
const LIMIT = 2;

// In the page
declare const myrequireObj: NonNullable<typeof boot.myrequireObj>;

/**
 * The longest of the frames in which badges are counted: all anew, as when gold, items and research have just changed. The
 * median of many, since the machine does other things, too.
 */
function longestFrame(): number {
  const { Game } = myrequireObj.modules['script/Game']!.exports as typeof Client;
  const { ModelRedDot } = Game.ModelMgr;
  const thirds: number[][] = [[], [], []];
  for (let second = 0; second < 101; second++) {
    ModelRedDot.onExitGame();
    ModelRedDot.onEnterGame();
    for (const times of thirds) {
      const before = performance.now();
      ModelRedDot.timeUpdate();
      times.push(performance.now() - before);
    }
  }
  return Math.max(...thirds.map((times) => times.sort((a, b) => a - b)[50]!));
}

export const journey: Journey = {
  name: 'Counting badges with everything open, on a phone',
  aim: 1,
  async begin(browser, address) {
    const { page } = await visitVeteran(browser, address);
    const protocol = await page.context().newCDPSession(page);
    await protocol.send('Emulation.setCPUThrottlingRate', { rate: SLOWED });
    return async () => ({ ours: await page.evaluate(longestFrame), raw: LIMIT });
  },
};
