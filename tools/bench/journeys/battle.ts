import type { boot } from '../../../src/framework/boot';
import type * as Framework from '../../../src/framework/FW';
import type * as Client from '../../../src/script/Game';
import type { Journey } from '../journey';
import { middle } from '../middle';
import { scriptClock } from '../scriptTime';
import { visitVeteran } from '../visit';

// In the page
declare const myrequireObj: NonNullable<typeof boot.myrequireObj>;

/** Of a 60 Hz screen. */
const FRAME = 1000 / 60;
/** A look takes so many frames, which is long enough for a blow with all that it sets off. */
const FRAMES = 30;
const LOOKS = 20;
/** Until the effects have been shown once, as in a fight before. */
const WARM_UP = 240;

export const journey: Journey = {
  name: 'The busiest half second of a fight of nine sites against nine at double speed, on a phone, and a 60 Hz frame',
  aim: 1,
  async run(browser, address) {
    const { page } = await visitVeteran(browser, address);
    await page.evaluate(async () => {
      const { Game } = myrequireObj.modules['script/Game']!.exports as typeof Client;
      const { FW } = myrequireObj.modules['framework/FW']!.exports as typeof Framework;
      await FW.GamePanelMgr.removeAllGamePanel();
      await Game.ModelMgr.ModelLocalGameCache.saveLocalGameCache('BattleTimeType', '2');
      await (await Game.CtrlMgr.getCtrlBattle())?.playTestBattle();
    });
    const pass = (frames: number): Promise<void> =>
      page.evaluate(async (count) => {
        for (let i = 0; i < count; i++) await new Promise(requestAnimationFrame);
      }, frames);
    await pass(WARM_UP);
    const spent = await scriptClock(page);
    const looks: number[] = [];
    for (let i = 0; i < LOOKS; i++) {
      const before = await spent();
      await pass(FRAMES);
      looks.push(((await spent()) - before) / FRAMES);
    }
    await page.context().close();
    const usual = middle(looks);
    return { ours: Math.max(...looks), raw: FRAME, note: `usually ${usual.toFixed(1)} ms` };
  },
};
