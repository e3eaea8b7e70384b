import { readdirSync } from 'node:fs';
import { onTestFinished, vi } from 'vitest';
import type { GameServer } from '../../localserver/game/GameServer';
import type { Session } from '../../localserver/game/Session';
import { versionRecord } from '../../localserver/documents';
import { READY } from '../../localserver/ownAccounts';
import type { Accounts } from '../../localserver/accounts';
import type { Misbehaviour } from '../../localserver/web';
import { newOperator } from '../../localserver/routes';
import { clock, host, loader, stage } from '../../src/engine';
import { BaseImpl } from '../../src/framework/base/BaseImpl';
import { forgetAll } from '../../src/framework/base/only';
import { boot } from '../../src/framework/boot';
import type { BootGlobals } from '../../src/framework/boot';
import { FW } from '../../src/framework/FW';
import { Http } from '../../src/framework/net/Http';
import { NetSocket } from '../../src/framework/net/NetSocket';
import { PackageMgr } from '../../src/framework/packages/PackageMgr';
import { RefLoader } from '../../src/framework/ref/RefLoader';
import { TimeUtil } from '../../src/framework/utils/TimeUtil';
import { LoginUtil } from '../../src/script/controller/login/LoginUtil';
import { Game } from '../../src/script/Game';
import { PoolCacheSkeleton } from '../../src/script/pool/PoolCacheSkeleton';
import { preload } from '../../src/script/singletons';
import { ViewMgr } from '../../src/script/view/ViewMgr';
import { createObject, forgetClasses } from '../../src/uikit';
import type { Component, ViewAddress, ViewAt } from '../../src/uikit';
import { settled, tidyUp } from './framework';
import { outside } from './outside';
import { advance, runClock, until } from './player';
import { loadProtocols } from './protocol';
import { watchRefusals } from './refusals';
import { reach } from './wire';

export { open, panel, settled } from './framework';

/** A Wednesday, at noon by the clock of the servers. */
const START = Date.UTC(2030, 4, 15, 4);

/** Milliseconds in which toasts and the like end by themselves. */
const LAST_WORDS = 2000;

const SITE = 'http://local.test';
/** What the boot scripts tell the client. Bundles are there already, and only have to be run. */
const BOOT: Partial<BootGlobals> = {
  _mergeBackground_: 1,
  _is_vscode_: 1,
  _code_module_: 0,
  featureBundles: readdirSync('src').filter((name) => name.startsWith('module')),
  gVersionInfo: versionRecord('zh-CN'),
  tmConfigUrl: { 2: [`${SITE}/infocenter/static/upgrade/json/{0}.json`] },
  require_main: runBundle,
};

export interface Client {
  /** In the order of the server list. The player enters the first. */
  readonly servers: readonly GameServer[];
  readonly server: GameServer;
  readonly accounts: Accounts;
  /** Of files, documents and the account server. */
  readonly misbehaviour: Misbehaviour;
  /** Keys of the sounds that were played, and the toasts that were shown. */
  readonly sounds: string[];
  readonly tips: string[];
}

/**
 * The whole client with an account that has logged in, before a local server of the test's own. Time passes while a test
 * waits, equally for the client and for its servers.
 */
export async function startGame(name = 'Mira'): Promise<Client> {
  const operator = newOperator();
  const account = operator.accounts.add(name);
  account.isTester = true;
  begin();
  const servers = await reach(operator);
  READY.get(name)?.(account, servers);
  for (const server of servers) {
    watchRefusals(server);
    speakEnglish(server);
  }
  tidyUp(leave, forget);

  preload();
  // Read once for all tests
  await RefLoader.init();
  const { PackageMgr: packages, SdkConfig } = FW;
  const { AppNetwork, AppSdk, CtrlMgr, GameUtil, ModelMgr } = Game;
  // Nothing is drawn here: no screen could go dark, and pictures that were freed wouldn't come back
  Game.instance.startNoSleep = () => {};
  ModelMgr.ModelPoolCache.clearResoureImage = () => {};
  loader.expires = () => false;
  const [sounds, tips] = [heard(CtrlMgr.CtrlMusic), seen(CtrlMgr.CtrlTip)];
  await SdkConfig.initLocalVersionData();
  await SdkConfig.loadGameInfo(SdkConfig.getChannelName());
  loadProtocols();
  await AppNetwork.initNetworkBaseInfo();
  await packages.initAheadData();
  await packages.addUIPackage('commonAhead');
  await packages.init();
  ViewMgr.instance.initViewExtension();
  await Promise.all(['commonFirst', 'common', 'uncompressed'].map((each) => packages.addUIPackage(each)));
  await GameUtil.loadSubLibBeforeEnter();
  await ModelMgr.ModelServer.getServerList(false, true);
  ModelMgr.ModelServer.selectDefaultServer();
  AppSdk.sdk.accountInfo = { openId: account.key, userType: 0, token: '' };
  await LoginUtil.instance.userLogin();
  return { servers, server: servers[0]!, accounts: operator.accounts, misbehaviour: operator.misbehaviour, sounds, tips };
}

/** The client of tests says that it is Chinese, as its code and views are; tables and people are English there. */
function speakEnglish({ answers }: GameServer): void {
  const { CmdPlayerLoginReqMsg: login, CmdPlayerRegistReqMsg: regist } = answers;
  const langue = 'en-US';
  answers.CmdPlayerLoginReqMsg = (request, session) => login!({ ...request, langue }, session);
  answers.CmdPlayerRegistReqMsg = (request, session) => regist!({ ...request, langue }, session);
}

export interface Player extends Client {
  /** The role as its server has it: changes rows and tells the client. */
  readonly player: Session;
}

/** The same with a role in the city: a new one, or that of the "veteran", who has something of everything. */
export async function enterGame(name?: string): Promise<Player> {
  const client = await startGame(name);
  // It would lie over the city
  Game.GameUtil.isNeedShowNotice = false;
  const failure = await Game.GameUtil.enterGameAfterLogin();
  if (failure) throw new Error(`Nobody can enter: ${failure}`);
  // So would the celebration of each level that a test gives, and what the shop offers then; `mockRestore` brings them back
  vi.spyOn(Game.CtrlMgr.CtrlPlayer, 'showPanelPlayerLevelUp').mockReturnValue();
  vi.spyOn(Game.CtrlMgr.CtrlUI, 'offerFirstPurchase').mockResolvedValue();
  await Game.GameUtil.enterMainCity();
  // Most channels end the log here; a test that fails later tells the last of it
  BaseImpl.showLog = true;
  await settled();
  const server = client.servers.find(({ sessions }) => sessions.size)!;
  const [player] = server.sessions;
  return { ...client, server, player: player! };
}

/** Drops the player's connection, and answers the next one, once the client has renewed all over it. */
export async function reconnect({ player, server }: Player, meanwhile?: () => unknown): Promise<Session> {
  player.socket.terminate();
  await meanwhile?.();
  const isBack = (): boolean => [...server.sessions].some(({ role }) => role) && !Game.CtrlMgr.CtrlLoading.isShowLoading();
  await until(isBack);
  return server.sessionOf(player.role!)!;
}

/** Above all parts of the HUD. */
const TOP = 10_000;

/** A view of its own over the city. Its package must be loaded. */
export function overCity<A extends ViewAddress>(address: A): ViewAt<A> {
  const view = createObject(address)!;
  view.sortingOrder = TOP;
  FW.GameUIMgr.gcomponent.addChild(view as Component);
  return view;
}

/** Milliseconds that the device has slept in this test. */
let slept = 0;

/** The device sleeps or shows another app: no frames come, but the time of day goes on. */
export const sleep = (milliseconds: number): void => void (slept += milliseconds);

let runs = 0;

/** Runs a bundle's main module, anew for each test: by a new address it counts as another one. */
function runBundle(id = ''): void {
  Reflect.deleteProperty(globalThis, `${id.slice(id.indexOf('/') + 1)}_LibReadyFlag`);
  void outside(() => import(/* @vite-ignore */ `../../src/${id}.ts?${++runs}`));
}

/** Views of tests without the game's classes are plain ones. */
function emptyPool(): void {
  for (const views of PackageMgr.getUIPool().values) for (const view of views.splice(0)) view.dispose();
}

/** Has the client begin with nothing: no instance, no stored setting, and a time that is the same for every test. */
function begin(): void {
  const statics = [FW, Game, TimeUtil].map((type) => [type, Object.assign({}, type)]);
  const { openStorage } = host;
  const { now } = Date;
  // At a fraction of a millisecond, some things would end a frame later than in other tests
  const begun = (clock.now = Math.ceil(clock.now));
  const stored = new Map<string, string>();
  const store = {
    getItem: (key: string) => stored.get(key) ?? null,
    setItem: (key: string, text: string) => void stored.set(key, text),
    removeItem: (key: string) => void stored.delete(key),
  };
  host.openStorage = () => store as Storage;
  slept = 0;
  Date.now = () => START + slept + Math.round(clock.now - begun);
  Object.assign(boot, BOOT);
  const stopClock = runClock();
  forgetAll();
  emptyPool();
  onTestFinished(() => {
    stopClock();
    for (const key of Object.keys(BOOT)) Reflect.deleteProperty(boot, key);
    Date.now = now;
    host.openStorage = openStorage;
    for (const [type, values] of statics) Object.assign(type!, values);
  });
}

/** Brings the player out as the game does. */
async function leave(): Promise<void> {
  vi.restoreAllMocks();
  Game.CtrlMgr.CtrlLogin.loadSceneLogin = async () => {};
  await Game.GameUtil.exitGameToLogin();
  await advance(LAST_WORDS);
}

/** Ends what lasts as long as the client. */
function forget(): void {
  forgetClasses();
  emptyPool();
  for (const { pool } of FW.PoolMgr.getTlPoolCache(PoolCacheSkeleton) ?? []) for (const figure of pool) figure.destroy();
  for (const { msgEventProxy } of [NetSocket, Http]) msgEventProxy.removeAll();
  // Descriptions that have come ahead of their packages
  FW.PackageMgr.getUIPackageProxyMap().work((each) => loader.drop(each.getDescFileUrl()));
  for (const each of [...forgetAll().reverse(), Game]) {
    if (each instanceof BaseImpl) each.destroy();
    clock.clearAll(each);
    stage.offAll(each);
  }
}

type Music = typeof Game.CtrlMgr.CtrlMusic;
function heard(music: Music): string[] {
  const keys: string[] = [];
  const { playSound } = music;
  music.playSound = (key, loops) => {
    if (key) keys.push(key);
    return playSound.call(music, key, loops);
  };
  return keys;
}

function seen(tip: typeof Game.CtrlMgr.CtrlTip): string[] {
  const texts: string[] = [];
  const { showTip } = tip;
  tip.showTip = (text, hasMarkup) => {
    if (text) texts.push(text);
    return showTip.call(tip, text, hasMarkup);
  };
  return texts;
}
