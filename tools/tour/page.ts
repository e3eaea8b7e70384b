import { clock, forgetComplaints } from '../../src/engine';
import type { UIObject } from '../../src/uikit';
import { FW, Game } from './client';
import { faultsOf } from './faults';
import { forgetWishes, missed, noteWishes } from './named';
import { during, pass, settled, STEP } from './time';
import { findWays } from './ways';

// Runs in the page of the running game, beside it

export { pass };

// Milliseconds of the game
/** Within which a screen has come in, with all that it does meanwhile. */
const ENTRANCE = 600;
/** After which nothing will open any more. */
const PATIENCE = 10_000;

const ways = findWays();

export const screens = [...ways.keys()];

/** Opens a screen and answers what is wrong with it. What the game reports meanwhile others hear. */
export async function visit(name: string): Promise<string[]> {
  forgetComplaints();
  forgetWishes();
  const before = new Set(views());
  const opened = (): UIObject[] => views().filter((view) => !before.has(view));
  await during(ways.get(name)!());
  // Unless the screen is about them
  const own = new Set(opened());
  await settled();
  const isOther = (view: UIObject): boolean => isNews(view) && !own.has(view);
  for (let waited = 0; opened().every(isOther) && waited < PATIENCE; waited += STEP) await pass(STEP);
  await pass(ENTRANCE);
  await settled();
  const top = FW.GamePanelMgr.getRunningGamePanel()?.container;
  // What lies beneath a panel is meant to be hidden
  const seen = top ? [top] : opened();
  if (!seen.length) return ['Nothing has opened'];
  const faults = await faultsOf(seen);
  const left = opened();
  if (!left.length) return ['What has opened is gone again', ...faults];
  const isSceneNew = left.some((view) => view.parent === FW.GameSceneMgr.gcomponent);
  return [...missed(isSceneNew), ...faults];
}

/** They may run over the screen at any time. */
const isNews = (view: UIObject): boolean => view.parent === FW.GameSceneMgr.scrollNoticeRoot;

/** Waits until all is there that comes with the city, such as news, and puts it away. */
export async function arrive(): Promise<void> {
  // From now on time passes only where it is told to: also what goes away by itself can be looked at, however long that takes
  clock.scale = 0;
  noteWishes();
  while (!Game.GameUtil.isAfterEnterScene) await pass(STEP);
  // It lies over other buttons for a moment once a day, on whichever screen comes first
  Game.ModelMgr.ModelActivity.isCloseCommanderTips = true;
  await leave();
}

/** Goes back to the city. Some windows open once those before them have closed, such as the next of several rewards. */
export async function leave(): Promise<void> {
  do {
    await during(goHome());
    while (FW.GameSceneMgr.topRoot.numChildren) await pass(ENTRANCE);
    await settled();
  } while (FW.GamePanelMgr.getRunningGamePanel());
}

async function goHome(): Promise<void> {
  await FW.GamePanelMgr.removeAllGamePanel();
  // Its next turns would come into others' pictures
  Game.ModelMgr.ModelScrollNotice.clearNotice();
  if (!Game.onMainCity) await Game.CtrlMgr.CtrlMainCity.loadSceneMainCity();
  // The whole HUD: screens that are about it bring it back
  await Game.CtrlMgr.CtrlUI.onExitGame();
}

/** Scenes, parts of the HUD, panels, and what lies above them. */
const views = (): UIObject[] => {
  const { GameSceneMgr, GameUIMgr, GamePanelMgr } = FW;
  const { scrollNoticeRoot, topRoot } = GameSceneMgr;
  const layers = [GameSceneMgr.gcomponent, GameUIMgr.gcomponent, GamePanelMgr.gcomponent, scrollNoticeRoot, topRoot];
  return layers.flatMap(({ children }) => children);
};
