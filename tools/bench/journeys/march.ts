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
const STEPS = { map: FRAMES, open: FRAMES, rest: FRAMES, fill: FRAMES, tips: TIPS, full: FRAMES, close: FADING };
type Step = keyof typeof STEPS;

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

export const journey: Journey = {
  name: `Opening the choice of troops with ${SOLDIERS} soldiers and ${heroes.size} heroes or filling it by one tap, on a phone, and a 60 Hz frame`,
  aim: 1,
  async begin(browser, address) {
    const page = await prepare(browser, address);
    const spent = await scriptClock(page);
    const times = new Map<Step, number[]>();
    /** Without what map and panel take in each frame by themselves. */
    const own = new Map<Step, number[]>();
    const add = (to: Map<Step, number[]>, step: Step, time: number): void => void to.set(step, [...(to.get(step) ?? []), time]);
    const usual = (step: Step): number => middle(times.get(step) ?? [0]) / FRAMES;
    const openOnce = async (): Promise<void> => {
      for (const [step, frames] of Object.entries(STEPS) as [Step, number][]) {
        const before = await spent();
        const shown = await page.evaluate(pass, { step, frames });
        const time = (await spent()) - before;
        add(times, step, time);
        add(own, step, time - shown.map * usual('map') - shown.rest * usual('rest') - shown.full * usual('full'));
      }
    };
    for (let i = 0; i < SETTLING; i++) await openOnce();
    own.clear();
    return async () => {
      for (let i = 0; i < OPENINGS; i++) await openOnce();
      // The middle of all: garbage comes with some and not with others
      const [open, fill] = [middle(own.get('open')!), middle(own.get('fill')!)];
      return { ours: Math.max(open, fill), raw: FRAME, note: `${open.toFixed(0)} ms to open and ${fill.toFixed(0)} ms to fill` };
    };
  },
};
