/*
 * Runs the login scene against a fresh set of servers and a stubbed platform, taps its buttons and
 * checks the page, the tips and whether `Game.onLogin` has gone false, which marks a player who
 * got in. The variables below are shared and set anew before each test. The stubs read `platform`
 * and `knowsAccount` when they are called, so a test can open the scene first and change the
 * outcome afterwards. Tests that need the finished scene go through `openScene`; those about an
 * earlier or cut-off opening add the panel themselves and wait for their own sign.
 */
import { beforeEach, expect, it, onTestFinished, vi } from 'vitest';
import { advance, expectReport, tap, texts, until } from '../../../../tests/kit';
import { panel, settled } from '../../../../tests/kit/game';
import { freshServers, server } from '../../../../tests/kit/servers';
import { stage } from '../../../engine';
import { boot } from '../../../framework/boot';
import { FW } from '../../../framework/FW';
import type { SdkBase } from '../../../framework/sdk/SdkBase';
import type { CmdUser, CmdUserBanInfo, CmdUserLoginRspMsg } from '../../../netProto/accounts';
import type { Component } from '../../../uikit';
import { AntiAddictionUtil } from '../../AntiAddictionUtil';
import { Game } from '../../Game';
import { PanelAwaitQueue } from '../server/PanelAwaitQueue';
import { PanelBeforeLoginTip } from '../tip/PanelBeforeLoginTip';
import { LoginUtil } from './LoginUtil';
import { SceneLogin } from './SceneLogin';

const ACCOUNT = { openId: '1001', userType: 0, token: '' };

/**
 * Its `servers` are what a request for the list brings; while they are undefined, the scene keeps
 * asking or gives up.
 */
let world: Awaited<ReturnType<typeof freshServers>>;
/**
 * Keys in the order of playing. The scene starts its music late in the opening, so a filled list
 * also tells that the views are known and buttons no longer answer with a waiting tip.
 */
let music: string[];
/** Which account the platform brings, and what the servers do with it. */
let platform: typeof ACCOUNT | undefined;
/**
 * The same object that the scene reads through `Game.AppSdk.sdk`, so an account set or cleared
 * here counts for its next tap.
 */
let sdk: SdkBase;
let knowsAccount: boolean;
/**
 * Resolves to undefined when the player may go on, or to a word that says why not, such as
 * 'server_queue'.
 */
const enterGameAfterLogin = vi.fn(async (): Promise<string | undefined> => undefined);
const enterMainCity = vi.fn(async () => {});

beforeEach(async () => {
  world = await freshServers();
  // Server 1 is open and selected. Server 2 is closed and brings the warning that a refused player
  // gets to read.
  world.servers = [server(1), server(2, { state: 3, warning: 'Back at noon' })];
  world.model.selectServerId = 1;
  music = [];
  platform = ACCOUNT;
  knowsAccount = true;
  ({ sdk } = Game.AppSdk);
  sdk.accountInfo = undefined;
  // The reset also drops answers queued with `Once` and implementations of an earlier test, and
  // sets the call counts back to zero.
  for (const each of [enterGameAfterLogin, enterMainCity]) each.mockReset().mockResolvedValue(undefined);
  // An unknown account gets undefined and leaves `cmdUser` as it was, so a test that needs it gone
  // must clear it itself.
  vi.spyOn(LoginUtil.instance, 'userLogin').mockImplementation(async () => {
    if (!knowsAccount) return undefined;
    world.model.cmdUser = { id: 7n } as CmdUser;
    return {} as CmdUserLoginRspMsg;
  });
  // The account is set before the callback runs, and the callback is awaited, so what the scene
  // does with the account is over when this resolves.
  Object.assign(Game.AppSdk, {
    async showSdkLogin(callback: (success: boolean) => unknown, caller: object) {
      sdk.accountInfo = platform;
      await callback.call(caller, !!platform);
    },
  });
  Object.assign(Game.AppNetwork, {
    initNetworkBaseInfo: async () => {},
    checkNetIsOK: async () => true,
  });
  Object.assign(Game.GameUtil, { enterGameAfterLogin, enterMainCity });
  Object.assign(Game.CtrlMgr.CtrlMusic, { playMusic: (key: string) => music.push(key) });
  // Both flags are static and outlive a scene. With the first one true, the opening waits for the
  // server list without a limit of tries; left false by an earlier test, it would go on after
  // three.
  SceneLogin.isFirstGetServerList = true;
  SceneLogin._hadPlayMusicBg = false;
});

/**
 * Waiting for the panel alone isn't enough: `init` doesn't await `start`, so the view, the
 * packages and the login come after `addGamePanel` has resolved.
 */
async function openScene(): Promise<SceneLogin> {
  const scene = await FW.GamePanelMgr.addGamePanel(SceneLogin);
  await until(() => music.includes('dengluyinyue'));
  return scene!;
}

/**
 * '准备' is the ready page with the enter button, '加载' the one with the progress bar.
 */
const pageOf = (scene: SceneLogin): string => scene.com.tmc('状态').selectedPage;

it('leads a player whom the platform knows into the city', async () => {
  const scene = await openScene();
  expect([scene.com.tm('按钮_服务器').text, pageOf(scene)]).toEqual(['S1', '准备']);
  const pages: string[] = [];
  // Climbs from whatever is hit in the upper half of the stage to its parents. Reaching the
  // scene's container means that the scene lies on top; running out of parents means that it
  // doesn't.
  const isCovered = (): boolean => {
    let hit = stage.hit(stage.width / 2, stage.height / 4);
    while (hit && hit !== scene.container) hit = hit.above;
    return !!hit;
  };
  // Both are noted at the moment the city is entered, since the scene may be gone by the time of
  // the check.
  enterMainCity.mockImplementation(async () => void pages.push(pageOf(scene), isCovered() ? 'covers the city' : ''));
  await tap(scene.com, '按钮_进入');
  await advance(900);
  expect([pages, Game.onLogin]).toEqual([['加载', 'covers the city'], false]);
});

it.each([
  { switches: {}, shown: [] },
  { switches: { _showVersion_: 1 }, shown: ['Play in moderation', 'Licence 7\nPublisher'] },
  { switches: { _showVersion_: 1, _firstShowVersion_: 1 }, shown: ['Licence 7\nPublisher'] },
])('says who has licensed the edition: $switches', async ({ switches, shown }) => {
  const words = { _showVersion_1_: 'Play in moderation', _showVersion_3_: 'Licence 7', _showVersion_4_: 'Publisher' };
  // The first case leaves `boot` without words, so both texts stay off. In the third,
  // `_firstShowVersion_` turns off the advice and keeps the licence, whose two parts are joined by
  // a line break.
  Object.assign(boot, shown.length ? words : {}, switches);
  // `boot` is shared between tests, and this clean-up runs even when an expectation fails.
  onTestFinished(() => {
    for (const key of [...Object.keys(words), '_showVersion_', '_firstShowVersion_']) delete boot[key as '_showVersion_'];
  });
  const { com } = await openScene();
  expect(texts(com)).toEqual([...shown, 'S1', '进入游戏']);
});

it('has a player wait who taps before other views can be opened', async () => {
  let load: (() => void) | undefined;
  // The scene calls this twice: at the start without waiting, and again in `loadRest`, which does
  // wait. `load` holds the resolver of the latest call.
  Game.AppNetwork.initNetworkBaseInfo = () => new Promise((resolve) => (load = resolve));
  const wait = vi.spyOn(Game, 'showTipWait').mockReturnValue();
  const scene = (await FW.GamePanelMgr.addGamePanel(SceneLogin))!;
  await until(() => !!scene.com);
  for (const button of ['按钮_服务器', '按钮_进入', '按钮_公告'] as const) await tap(scene.com, button);
  // One waiting tip for each of the three buttons, and no account yet, because the login comes
  // after `loadRest`.
  expect([wait.mock.calls.length, sdk.accountInfo]).toEqual([3, undefined]);
  load!();
  await until(() => music.length > 0);
  await tap(scene.com, '按钮_进入');
  await advance(900);
  expect(Game.onLogin).toBe(false);
});

it('covers the city that the player has left while the servers are asked for', async () => {
  // A promise that never settles holds the opening before its view, so the picture can come only
  // from the early `showBackground`.
  vi.spyOn(world.model, 'getServerList').mockReturnValue(new Promise(() => {}));
  const scene = await FW.GamePanelMgr.addGamePanel(SceneLogin);
  // The ground layer is added before the top one and is therefore the first child.
  const [ground] = scene!.container.children as Component[];
  await until(() => ground!.displayObject!.children.length > 0);
});

it.each([
  { case: 'without an account', fails: () => void (sdk.accountInfo = platform = undefined), tips: [] },
  {
    case: 'unknown to the account server',
    fails() {
      world.model.cmdUser = undefined;
      knowsAccount = false;
    },
    tips: ['用户登录失败'],
  },
  {
    case: 'who has changed to an account unknown there',
    // Without `accountInfo` the platform is asked again and brings the other account. The failure
    // tip is expected twice here, against once above.
    fails() {
      sdk.accountInfo = undefined;
      platform = { ...ACCOUNT, openId: '1002' };
      knowsAccount = false;
    },
    tips: ['用户登录失败', '用户登录失败'],
  },
  { case: 'without a server', fails: () => (world.model.selectServerId = undefined), tips: ['请选择服务器'] },
  { case: 'before a closed server', fails: () => (world.model.selectServerId = 2), tips: ['Back at noon'] },
  { case: 'before a missing server', fails: () => (world.model.selectServerId = 9), tips: ['服务器信息异常'] },
  {
    case: 'when minors must sleep',
    fails() {
      const minors = AntiAddictionUtil.instance;
      vi.spyOn(minors, 'isNeedAntiAddiction').mockReturnValue(true);
      vi.spyOn(minors, 'isHadCheckAntiAddiction').mockReturnValue(true);
      // Refuses the first try only, so that the second tap gets in with nothing to undo.
      vi.spyOn(minors, 'antiAddictionCanLogin').mockReturnValueOnce(false).mockReturnValue(true);
    },
    tips: [],
  },
  { case: 'when the server refuses him', fails: () => enterGameAfterLogin.mockResolvedValueOnce('fail playerLogin'), tips: [] },
  {
    case: 'when the way in breaks',
    fails: () => enterGameAfterLogin.mockRejectedValueOnce(new Error('broken entry')),
    tips: [],
    report: 'broken entry',
  },
  {
    case: 'when the city breaks',
    fails: () => enterMainCity.mockRejectedValueOnce(new Error('broken city')),
    tips: [],
    report: 'broken city',
  },
])('keeps a player $case on the ready page, and lets him in afterwards', async ({ fails, tips, report }) => {
  const scene = await openScene();
  // Spied on after the opening, so only calls caused by the tap count. The curtain has to be
  // opened again only where the city itself breaks.
  const openCurtain = vi.spyOn(Game.CtrlMgr.CtrlUI, 'closeChangeLoadingAni');
  fails();
  world.tips.length = 0;
  await tap(scene.com, '按钮_进入');
  await advance(100);
  if (report) expectReport(report);
  expect([world.tips, pageOf(scene), Game.onLogin]).toEqual([tips, '准备', true]);
  expect(openCurtain).toHaveBeenCalledTimes(report === 'broken city' ? 1 : 0);

  // Undoes what `fails` changed; failures queued with `Once` are used up by now.
  platform = ACCOUNT;
  knowsAccount = true;
  world.model.selectServerId = 1;
  await tap(scene.com, '按钮_进入');
  await advance(900);
  expect(Game.onLogin).toBe(false);
});

it('tells a player that he is banned, until when and why', async () => {
  const scene = await openScene();
  // Built in local time, where month 4 is May, and divided by 1000 because `banTime` counts
  // seconds.
  const end = new Date(2031, 4, 1, 12).getTime() / 1000;
  // An empty reason gives a standard wording by type. Otherwise `{time}` in the reason is
  // replaced, and a `banTime` of 0 reads as permanent.
  const bans: [Partial<CmdUserBanInfo>, string][] = [
    [{ type: 1, banReason: '' }, '账号已被封'],
    [{ type: 2, banReason: '' }, 'IP地址已被封'],
    [{ type: 1, banReason: 'Cheating until {time}' }, 'Cheating until 2031/05/01 12:00:00'],
    [{ type: 1, banReason: 'Until {time}', banTime: 0 }, 'Until 永久'],
  ];
  for (const [ban, words] of bans) {
    world.model.cmdUserBan = { banTime: end, ...ban } as CmdUserBanInfo;
    await tap(scene.com, '按钮_进入');
    const box = await panel(PanelBeforeLoginTip);
    // The standard wordings are pages of a controller, the others plain text, so both places are
    // searched.
    expect([box.com.tm('组件_内容').tmc('提示内容').selectedPage, ...texts(box.com)]).toContain(words);
    await box.closePanel();
  }
  expect(enterGameAfterLogin).not.toHaveBeenCalled();
  // A ban that ended a second ago no longer holds him back.
  world.model.cmdUserBan = { type: 1, banReason: '', banTime: Date.now() / 1000 - 1 };
  await tap(scene.com, '按钮_进入');
  await advance(900);
  expect(Game.onLogin).toBe(false);
});

it('shows a player his place in the queue who comes out of the game because of it', async () => {
  // `waitServerId` equals the selected server, which is what `onAccount` requires to show the
  // queue without a tap.
  Object.assign(world.model, { cmdPlayerWait: { waitIndex: 3, loginNumber: 50 }, waitServerId: 1, userOpenId: ACCOUNT.openId });
  await openScene();
  expect((await panel(PanelAwaitQueue)).com.tm('文本_序号').text).toBe('3');
});

it('puts a player into the queue of a full server and lets him in from there', async () => {
  const scene = await openScene();
  // Set after the opening, or `onAccount` could find it too early.
  world.model.cmdPlayerWait = { waitIndex: 3, loginNumber: 50 };
  // Only the first attempt is sent to the queue; the next one gets the usual undefined and
  // succeeds.
  enterGameAfterLogin.mockResolvedValueOnce('server_queue');
  await tap(scene.com, '按钮_进入');
  await settled();
  expect([pageOf(scene), !!FW.GamePanelMgr.getRunningGamePanelByClass(PanelAwaitQueue)]).toEqual(['准备', true]);
  world.send.mockResolvedValueOnce({ cmdPlayerWait: null });
  await advance(62_000);
  expect(Game.onLogin).toBe(false);
});

it('goes on by itself once the player has said who he is', async () => {
  const scene = await openScene();
  const minors = AntiAddictionUtil.instance;
  vi.spyOn(minors, 'isNeedAntiAddiction').mockReturnValue(true);
  vi.spyOn(minors, 'antiAddictionCanLogin').mockReturnValue(true);
  // Does nothing, so the check stays open until the test sets `isAntiAddictionOK` itself.
  const ask = vi.spyOn(minors, 'showAntiAddiction').mockReturnValue();
  await tap(scene.com, '按钮_进入');
  await tap(scene.com, '按钮_进入');
  await advance(500);
  expect([ask.mock.calls.length, pageOf(scene)]).toEqual([2, '准备']);
  minors.isAntiAddictionOK = true;
  await advance(1000);
  // Two taps were waiting, yet the player must enter only once.
  expect([Game.onLogin, enterGameAfterLogin.mock.calls.length]).toEqual([false, 1]);
});

it('enters without a tap where the edition has no login view, unless there is a notice', async () => {
  const askForNotice = vi.spyOn(Game.CtrlMgr.CtrlTip, 'showPanelNotice').mockResolvedValueOnce(true).mockResolvedValue(false);
  // Must be set before the scene opens: `init` reads the switch and deletes it, which is why the
  // second opening sets it again.
  boot._noLoginView_ = 1;
  const scene = await FW.GamePanelMgr.addGamePanel(SceneLogin);
  // Such an edition starts on the loading page, so the ready page shows that the notice has
  // stopped the automatic entry.
  await until(() => askForNotice.mock.calls.length > 0 && pageOf(scene!) === '准备');
  expect([Game.onLogin, boot._noLoginView_]).toEqual([true, undefined]);
  await FW.GamePanelMgr.removeAllGamePanel();

  boot._noLoginView_ = 1;
  await FW.GamePanelMgr.addGamePanel(SceneLogin);
  await until(() => !Game.onLogin);
  expect(enterMainCity).toHaveBeenCalledOnce();
});

it('asks for the servers until it has them at the start, and later behind the ready page', async () => {
  world.servers = undefined;
  void FW.GamePanelMgr.addGamePanel(SceneLogin);
  // More than three requests go beyond the limit of a later opening.
  await until(() => vi.mocked(FW.Http.get).mock.calls.length > 3);
  expect(music).toEqual([]);
  world.servers = [server(1)];
  await until(() => music.length > 0);
  await FW.GamePanelMgr.removeAllGamePanel();

  music.length = 0;
  // This opening is no longer the first, so it gives up after three tries, shows the ready page
  // and asks on every 3000 ms. The 3500 ms below cover one such pause.
  world.servers = undefined;
  const scene = await openScene();
  world.servers = [server(1, { name: 'Renamed' })];
  await advance(3500);
  expect(scene.com.tm('按钮_服务器').text).toBe('Renamed');
});

it('lets a player whose app is too old do nothing but get a new one', async () => {
  const { SdkConfig } = FW;
  vi.spyOn(SdkConfig, 'isUpdateApk').mockReturnValue(true);
  vi.spyOn(SdkConfig, 'getApkUrl').mockReturnValue('http://app');
  vi.spyOn(SdkConfig, 'tryAppUpdateTip', 'get').mockReturnValue('Get the new app');
  const updateAppByUrl = vi.fn();
  const setItemLocal = vi.fn();
  Object.assign(Game.AppSdk, { updateAppByUrl, setItemLocal });
  // `openScene` would wait in vain here: the opening ends at the tip, before login and music.
  await FW.GamePanelMgr.addGamePanel(SceneLogin);
  const { com } = await panel(PanelBeforeLoginTip);
  expect(texts(com)).toContain('Get the new app');
  // The second tap proves that the tip stays open after the first.
  for (const _ of [1, 2]) await tap(com, '按钮_确定');
  expect([updateAppByUrl.mock.calls, sdk.accountInfo]).toEqual([[['http://app'], ['http://app']], undefined]);
  // The items are emptied once, when the tip is shown, and not again with each tap.
  expect(setItemLocal.mock.calls).toEqual(['gameUrl', 'language', 'area'].map((item) => [item, '']));
});

it('offers other servers only while the selected one is closed', async () => {
  const scene = await openScene();
  await tap(scene.com, '按钮_服务器');
  await settled();
  expect(FW.GamePanelMgr.getRunningGamePanel()).toBe(scene);
  // Server 2 is closed, so `mayChooseServer` now allows the list that the tap before didn't open.
  world.model.selectServerId = 2;
  await tap(scene.com, '按钮_服务器');
  await settled();
  expect(FW.GamePanelMgr.getRunningGamePanel()?.className).toBe('PanelServerList');
  scene.selectServer(1);
  await settled();
  expect([scene.com.tm('按钮_服务器').text, FW.GamePanelMgr.getRunningGamePanel()]).toEqual(['S1', scene]);
});
