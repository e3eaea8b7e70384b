import type { boot } from '../../../src/framework/boot';
import type * as Client from '../../../src/script/Game';
import type * as Engine from '../../../src/engine';
import { newVisitor } from '../../../tests/browser/visitor';
import type { Journey } from '../journey';
import { scriptClock } from '../scriptTime';

// In the page
declare const ENGINE: typeof Engine;
declare const myrequireObj: NonNullable<typeof boot.myrequireObj>;

/** Milliseconds between two pictures of the screen. */
const LIMIT = 1000 / 60;
const FRAMES = 60;
/** Filling pixels is not the script's work. */
const SMALL = { viewport: { width: 320, height: 568 } };

/** The test fight, in which nine armies of each side stand in front. */
async function fight(): Promise<void> {
  const { Game } = myrequireObj.modules['script/Game']!.exports as typeof Client;
  await Game.ModelMgr.ModelLocalGameCache.saveLocalGameCache('BattleTimeType', '2');
  await (await Game.CtrlMgr.getCtrlBattle())!.playTestBattle();
}

export const journey: Journey = {
  name: 'A frame of a battle of nine armies against nine at double speed, on a phone',
  aim: 1,
  async run(browser, address) {
    const visitor = await newVisitor(browser, SMALL);
    const { page } = visitor;
    await page.goto(address);
    await visitor.logIn('veteran');
    await visitor.enter();
    await page.evaluate(fight);
    const spent = await scriptClock(page);
    const before = await spent();
    await page.evaluate((count) => new Promise<void>((done) => ENGINE.clock.frameOnce(count, null, done)), FRAMES);
    const ours = ((await spent()) - before) / FRAMES;
    await page.context().close();
    return { ours, raw: LIMIT };
  },
};
