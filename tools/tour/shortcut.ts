import { FW, Game } from './client';
import { findWays } from './ways';

// Runs in pages of `npm start` whose address has "?as=veteran&open=heroes/list", as soon as the client has begun

const BUNDLE = 'libs/app/bundletour.js';
/** The accounts that are there from the start take any. */
const PASSWORD = 'any';

const wishes = new URLSearchParams(location.search);

/** Logs in without a form, and only once: whoever leaves the game can log in as somebody else. */
function logIn(name: string): void {
  const { CtrlLogin } = Game.CtrlMgr;
  const { showPanalLogin } = CtrlLogin;
  CtrlLogin.showPanalLogin = async ({ callback, callbackCaller }) => {
    CtrlLogin.showPanalLogin = showPanalLogin;
    const failure = await Game.AppSdk.login(name, PASSWORD);
    if (failure) Game.showTip(failure);
    await callback?.call(callbackCaller, !failure);
  };
}

/** The operator's news would wait for a tap, and clouds would lie over the screen. */
async function enter(): Promise<void> {
  const { CtrlTip, CtrlUI } = Game.CtrlMgr;
  const { showPanelNotice } = CtrlTip;
  const { showChangeLoadingAni } = CtrlUI;
  CtrlTip.showPanelNotice = async () => false;
  CtrlUI.showChangeLoadingAni = async () => {};
  Game.GameUtil.isNeedShowNotice = false;
  await FW.Task.waitUntil(() => Game.GameUtil.isAfterEnterScene && !Game.onLogin);
  Object.assign(CtrlTip, { showPanelNotice });
  Object.assign(CtrlUI, { showChangeLoadingAni });
}

async function open(screen: string): Promise<void> {
  const script = Object.assign(document.createElement('script'), { src: BUNDLE });
  const loaded = new Promise((resolve, reject) => Object.assign(script, { onload: resolve, onerror: reject }));
  document.head.append(script);
  await loaded;
  const ways = findWays();
  const way = ways.get(screen);
  if (!way) throw new Error(`There is no screen "${screen}". These are: ${[...ways.keys()].join(', ')}`);
  await way();
}

async function go(): Promise<void> {
  logIn(wishes.get('as')!);
  await enter();
  const screen = wishes.get('open');
  if (screen) await open(screen);
}

void go();
