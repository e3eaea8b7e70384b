import type { Browser, Page } from 'playwright-core';
import { heroes, putHero } from '../../../localserver/game/heroes';
import { routes } from '../../../localserver/routes';
import type { boot } from '../../../src/framework/boot';
import type * as Framework from '../../../src/framework/FW';
import type { PanelWorldMarch } from '../../../src/moduleBattle/deployment/PanelWorldMarch';
import { CmdSoldierStatus } from '../../../src/netProto/CmdInterface';
import type * as Client from '../../../src/script/Game';
import type * as Engine from '../../../src/engine';
import type { Journey } from '../journey';
import { middle } from '../middle';
import { scriptClock } from '../scriptTime';
import { visitVeteran } from '../visit';

// In the page
declare const myrequireObj: NonNullable<typeof boot.myrequireObj>;
declare const ENGINE: typeof Engine;

/** Of a 60 Hz screen. */
const FRAME = 1000 / 60;
/** Frames in which all has come that a step sets off. */
const FRAMES = 12;
/** Until the tips have gone that tell what the heroes add. */
const TIPS = 150;
/** Until the closed panel has faded. */
const FADING = 30;
/** The first openings load what the panel shows. */
const SETTLING = 10;
/** Openings in a turn. */
const OPENINGS = 12;

const SOLDIERS = 200;
/** Numbers of the first soldier of each type, and how many levels there are. */
const TYPES = [200_001, 201_001, 202_001] as const;
const LEVELS = 7;
/** Begins beyond those that the player has. */
const FIRST_ID = 500_000;

/** In their order, with the frames that each gets. */
const OPENING = { map: FRAMES, open: FRAMES, rest: FRAMES, close: FADING };
const FILLING = { map: FRAMES, open: FRAMES, rest: FRAMES, fill: FRAMES, tips: TIPS, full: FRAMES, close: FADING };
type Step = keyof typeof FILLING;

/** How many frames of a step have shown the map, and how many the panel, empty or full. While it rises, they show both. */
interface Shown {
  map: number;
  rest: number;
  full: number;
}

/** Runs in the page: one step, while so many frames pass. Nothing new happens on the map, or while the panel rests. */
async function pass({ frames, step }: { readonly step: Step; readonly frames: number }): Promise<Shown> {
  const { FW } = myrequireObj.modules['framework/FW']!.exports as typeof Framework;
  const { Game } = myrequireObj.modules['script/Game']!.exports as typeof Client;
  const panel = FW.GamePanelMgr.getGamePanelByClassName('PanelWorldMarch') as PanelWorldMarch | undefined;
  if (step === 'open') {
    const worldItem = [...Game.ModelMgr.ModelWorldItem.getWorldItems()].find(
      (item) => item.getCmdWorldPoint().worldType === 201,
    )!;
    const { minX, minY, worldType } = worldItem.getCmdWorldPoint();
    void Game.CtrlMgr.CtrlWorld!.testCmdMarch(minX, minY, worldType, false, undefined, { worldItem });
  } else if (step === 'close') {
    // The next time it opens without soldiers
    ENGINE.storage.set('marchOneSet', '0');
    void panel!.closePanel();
  } else if (step === 'fill') {
    const { x, y } = panel!.com.tm('组件_布阵', '按钮_一键上阵').localToGlobal(20, 20);
    ENGINE.stage.fingers.press(x, y);
    ENGINE.stage.fingers.release(x, y);
  }
  const shown = { map: 0, rest: 0, full: 0 };
  for (let i = 0; i < frames; i++) {
    await new Promise(requestAnimationFrame);
    if (FW.GameSceneMgr.getRunningGameScene()!.isVisible()) shown.map++;
    const open = FW.GamePanelMgr.getGamePanelByClassName('PanelWorldMarch') as PanelWorldMarch | undefined;
    if (open) shown[open.isComplete() ? 'full' : 'rest']++;
  }
  return shown;
}

/** A player with many soldiers and all heroes looks at the map. */
async function prepare(browser: Browser, address: string): Promise<Page> {
  const { page } = await visitVeteran(browser, address);
  const { games } = await routes.servers();
  const session = [...games[0]!.sessions].at(-1)!;
  const { store } = session;
  session.change(() => {
    for (const id of heroes.keys()) putHero(store, id);
    for (let i = 0; i < SOLDIERS; i++) {
      const level = 1 + (i % LEVELS);
      const id = FIRST_ID + i;
      store.put('CmdSoldier', { id, refId: TYPES[i % 3]! + level - 1, level, status: CmdSoldierStatus.remaining }, id);
    }
  });
  await page.evaluate(async () => {
    const { FW } = myrequireObj.modules['framework/FW']!.exports as typeof Framework;
    const { Game } = myrequireObj.modules['script/Game']!.exports as typeof Client;
    await FW.GamePanelMgr.removeAllGamePanel();
    await Game.CtrlMgr.CtrlUI.goToWorld();
    await FW.Task.waitUntil(() =>
      [...Game.ModelMgr.ModelWorldItem.getWorldItems()].some((item) => item.getCmdWorldPoint().worldType === 201),
    );
  });
  return page;
}

/**
 * Map and panel take their time in each frame anyway. A difference of both could vanish in what else the machine does, so that
 * is no part of the result: it stands on the other side, with the frame that the step may take.
 */
const timed = (what: string, step: Step, steps: Partial<Record<Step, number>>): Journey => ({
  name: `${what} with ${SOLDIERS} soldiers and ${heroes.size} heroes on a phone, and the same time at rest with a 60 Hz frame more`,
  aim: 1,
  async begin(browser, address) {
    const page = await prepare(browser, address);
    const spent = await scriptClock(page);
    const openOnce = async (): Promise<{ times: Map<Step, number>; shown: Shown }> => {
      const times = new Map<Step, number>();
      let shown: Shown | undefined;
      for (const [each, frames] of Object.entries(steps) as [Step, number][]) {
        const before = await spent();
        const seen = await page.evaluate(pass, { step: each, frames });
        times.set(each, (await spent()) - before);
        if (each === step) shown = seen;
      }
      return { times, shown: shown! };
    };
    for (let i = 0; i < SETTLING; i++) await openOnce();
    return async () => {
      const openings: Awaited<ReturnType<typeof openOnce>>[] = [];
      while (openings.length < OPENINGS) openings.push(await openOnce());
      // The middle of all: garbage comes with some and not with others
      const usual = (each: Step): number => middle(openings.map(({ times }) => times.get(each) ?? 0));
      const resting = openings.map(
        ({ shown: { full, map, rest } }) => (map * usual('map') + rest * usual('rest') + full * usual('full')) / FRAMES,
      );
      return { ours: usual(step), raw: middle(resting) + FRAME };
    };
  },
});

export const journey = timed('Opening the choice of troops', 'open', OPENING);
export const filling = timed('Filling the choice of troops by one tap', 'fill', FILLING);
