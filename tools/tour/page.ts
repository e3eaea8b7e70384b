import { hiddenWords } from '../../boot/gallery/hiddenWords';
import { smallTexts } from '../../boot/gallery/smallTexts';
import { clock, forgetComplaints, loader } from '../../src/engine';
import type * as Framework from '../../src/framework/FW';
import { boot } from '../../src/framework/boot';
import type * as Client from '../../src/script/Game';
import type { Screens } from '../../src/script/screens';
import { Button, Component } from '../../src/uikit';
import type { UIObject } from '../../src/uikit';
import { coverOf, whyUnseen } from '../../tests/kit/sight';
import { texts } from '../../tests/kit/texts';

// Runs in the page of the running game, beside it: the game's own modules come from its loader

/** Milliseconds of the game within which a screen has come in, with all that it does meanwhile, and between two looks. */
const ENTRANCE = 600;
const STEP = 50;
/** Frames until what has arrived is drawn. */
const DRAWN = 2;

const { modules, myrequire } = boot.myrequireObj!;
const exportsOf = <T extends object>(id: string): T => modules[id]!.exports as T;
const { FW } = exportsOf<typeof Framework>('framework/FW');
const { Game } = exportsOf<typeof Client>('script/Game');

const ways = new Map<string, () => unknown>(
  Object.keys(modules).flatMap((id) => {
    const feature = /([^/]+)\.tour$/.exec(id)?.[1];
    if (!feature) return [];
    // Another one may have needed it
    if (!modules[id]!.isready) myrequire([id]);
    const own = Object.entries(exportsOf<{ screens: Screens }>(id).screens);
    return own.map(([name, open]) => [`${feature}/${name}`, open] as const);
  }),
);

export const screens = [...ways.keys()];

/** Opens a screen and answers what is wrong with it. What the game reports meanwhile others hear. */
export async function visit(name: string): Promise<string[]> {
  forgetComplaints();
  const before = new Set(views());
  await ways.get(name)!();
  // From now on time passes only here: also what goes away by itself can be looked at, however long that takes
  clock.scale = 0;
  await settled();
  await pass(ENTRANCE);
  await settled();
  const opened = views().filter((view) => !before.has(view));
  const top = FW.GamePanelMgr.getRunningGamePanel()?.container;
  if (!opened.length) return ['Nothing has opened'];
  // What lies beneath a panel is meant to be hidden
  const seen = top ? [top] : opened;
  return seen.flatMap((view) => [...smallTexts(view), ...hiddenWords(view), ...chineseWords(view), ...coveredButtons(view)]);
}

/** The Chinese edition has no translations. */
const isEnglish = !!Object.keys(FW.tmLanguageTranslate).length;

/** Other players write in any language, and name their leagues so. */
const CHAT = 'UIMainChat';
const LEAGUE = /^\[[A-Z]+\]/;

const chineseWords = (view: UIObject): string[] =>
  (view.name === CHAT ? [] : texts(view))
    .filter((words) => isEnglish && /\p{Script=Han}/u.test(words) && !LEAGUE.test(words))
    .map((words) => `"${words}" isn't English`);

function coveredButtons(view: UIObject): string[] {
  const inside = view instanceof Component ? view.children.flatMap(coveredButtons) : [];
  const cover = view instanceof Button && view.touchable && !whyUnseen(view) ? coverOf(view) : undefined;
  return cover ? [...inside, `${view.describe} can't be tapped under ${cover}`] : inside;
}

/** Waits until all is there that comes with the city, such as news, and puts it away. */
export async function arrive(): Promise<void> {
  while (!Game.GameUtil.isAfterEnterScene) await pass(STEP);
  // It lies over other buttons for a moment once a day, on whichever screen comes first
  Game.ModelMgr.ModelActivity.isCloseCommanderTips = true;
  await leave();
}

/** Goes back to the city. */
export async function leave(): Promise<void> {
  clock.scale = 1;
  await FW.GamePanelMgr.removeAllGamePanel();
  // Its next turns would come into others' pictures
  Game.ModelMgr.ModelScrollNotice.clearNotice();
  if (!Game.onMainCity) await Game.CtrlMgr.CtrlMainCity.loadSceneMainCity();
  // The whole HUD: screens that are about it bring it back
  await Game.CtrlMgr.CtrlUI.onExitGame();
  while (FW.GameSceneMgr.topRoot.numChildren) await pass(ENTRANCE);
  await settled();
}

/** Scenes, parts of the HUD, panels, and what lies above them. */
const views = (): UIObject[] => {
  const { GameSceneMgr, GameUIMgr, GamePanelMgr } = FW;
  const { scrollNoticeRoot, topRoot } = GameSceneMgr;
  const layers = [GameSceneMgr.gcomponent, GameUIMgr.gcomponent, GamePanelMgr.gcomponent, scrollNoticeRoot, topRoot];
  return layers.flatMap(({ children }) => children);
};

/** Waits until nothing comes or is asked for any more. */
async function settled(): Promise<void> {
  const drawn = (): Promise<void> => new Promise((done) => clock.frameOnce(DRAWN, null, done, [], false));
  for (await drawn(); isBusy(); await drawn()) await pass(STEP);
}

const isBusy = (): boolean => FW.GamePanelMgr.isWorking() || loader.running > 0 || Game.CtrlMgr.CtrlLoading.isShowLoading();

async function pass(milliseconds: number): Promise<void> {
  const { scale } = clock;
  for (let left = milliseconds; left > 0; left -= STEP) {
    clock.scale = 1;
    clock.advance(STEP);
    clock.scale = scale;
    await new Promise((resolve) => setTimeout(resolve));
  }
}
