/*
 * Runs the game against a simulated shell of the native app and checks what both tell each other:
 * login, change of account, start, ads, store links and payment. openApp installs the shell and
 * sets the edition before a test starts the game, and init then connects the two. Tests steer the
 * shell in three ways: by the mocks in backing, by fixed replies or bad manners for a message, and
 * by messages pushed to the client. Time goes by the engine's clock, so that the long patience of
 * a request or an ad passes by advance.
 */
import { expect, it, onTestFinished, vi } from 'vitest';
import type { PlatformLogin } from '../../../localserver/hosts/Backing';
import { NativeShell } from '../../../localserver/hosts/nativeShell';
import type { ShellOptions } from '../../../localserver/hosts/nativeShell';
import type { Accounts } from '../../../localserver/accounts';
import { advance, expectReport, tap, until } from '../../../tests/kit';
import { enterGame, settled, startGame } from '../../../tests/kit/game';
import { clock } from '../../engine';
import { BaseImpl } from '../../framework/base/BaseImpl';
import { logSink } from '../../framework/base/log';
import { boot } from '../../framework/boot';
import { EngineUtil } from '../../framework/EngineUtil';
import { FW } from '../../framework/FW';
import { SdkEventType } from '../../framework/sdk/SdkBase';
import { Root } from '../../uikit';
import { EventCenterEventType } from '../controller/EventCenter';
import { Game } from '../Game';
import { earnByVideo, VideoAdType } from './videos';

/** The publisher's app on a shell whose player logs in as a test wants it. */
function openApp(
  options?: ShellOptions,
  sdkType: string | undefined = 'Dravo_app',
): {
  shell: NativeShell;
  backing: Record<'signIn' | 'buy' | 'watchAd', ReturnType<typeof vi.fn>>;
} {
  // Unless a test says otherwise, purchases succeed and ads are watched to the end. signIn has no
  // answer of its own, so tests that log in through it set one.
  const backing = { signIn: vi.fn(), buy: vi.fn(async () => true), watchAd: vi.fn(async () => 'watched' as const) };
  // The shell's delays run on the engine's clock, which advance moves. The options come last and
  // may replace that.
  const shell = new NativeShell(backing, { later: (call, time) => clock.unscaledOnce(time, null, call), ...options }).install();
  boot.__sdkType = sdkType;
  vi.spyOn(EngineUtil, 'onNative', 'get').mockReturnValue(true);
  onTestFinished(() => {
    // boot outlives a test. Without this the next one would find the former shell and edition.
    for (const key of ['nativeRuntime', '_clientMessage_', '__sdkType']) Reflect.deleteProperty(boot, key);
  });
  return { shell, backing };
}

const init = (): Promise<unknown> => Game.AppSdk.sdk.init();

/** A login of a new account that the operator's service knows. */
function accountOf(accounts: Accounts, username: string): PlatformLogin {
  const account = accounts.add(username);
  // The token is also the signature that the shell hands over. Its prefix is what the test of the
  // log searches for.
  account.token = `secret-${username}`;
  return { uid: account.key, sign: account.token, timeStamp: 1, username };
}

it('begins the login anew after a tap beside it, and never lets the former player in', async () => {
  const { backing } = openApp();
  const { accounts } = await startGame();
  await init();
  const [mira, nerea] = [accountOf(accounts, 'Mira 2'), accountOf(accounts, 'Nerea')];
  // Replaced by the resolve function of the first login's promise, so that the test decides when
  // that login is answered.
  let answerLate = (_login: PlatformLogin): void => {};
  backing.signIn.mockReturnValueOnce(new Promise((resolve) => (answerLate = resolve)));
  backing.signIn.mockResolvedValueOnce(nerea);

  const ends: boolean[] = [];
  void Game.AppSdk.showSdkLogin((success) => ends.push(success));
  await until(() => backing.signIn.mock.calls.length === 1);
  // Hits the cover beside the shell's view. That ends the first login with 979, which begins it
  // again, and the second signIn answers with Nerea.
  await tap({ x: 20, y: 20 });
  await until(() => ends.length === 1);
  // The first view answers after all. Its promise has been settled by the tap, so this must change
  // neither the account nor the number of endings.
  answerLate(mira);
  await advance(2000);
  expect(ends).toEqual([true]);
  expect(Game.AppSdk.getAccountInfo()).toMatchObject({ openId: nerea.uid, username: 'Nerea', userType: 100 });
  expect(Game.AppSdk.getSdkUserId()).toBe(nerea.uid);
  // Nothing lies over the game any more
  expect(Root.instance.getChild('nativeLogin')).toBeUndefined();
});

it('gives up after three verifications, and writes no secret to the log', async () => {
  const { shell, backing } = openApp();
  const { accounts, tips } = await startGame();
  await init();
  const lines: string[] = [];
  vi.spyOn(logSink, 'write').mockImplementation((...parts) => void lines.push(JSON.stringify(parts)));
  // Switched on so that the log lines which might hold a signature are really written.
  BaseImpl.showLog = true;
  const login = accountOf(accounts, 'Nerea');
  // The account exists but the signature is wrong, so that verification fails at every try.
  backing.signIn.mockResolvedValue({ ...login, sign: 'secret-forged' });
  const verify = vi.spyOn(Game.AppSdk.sdk, 'verifyAccount');
  expect(await Game.AppSdk.login()).toBe('Account verification failed: 0');
  expect(verify).toHaveBeenCalledTimes(3);
  // The second tip is the outcome itself. Both are shown once although three tries have failed.
  expect(tips).toEqual(['账号验证失败', 'Account verification failed: 0']);
  expect(Game.AppSdk.getAccountInfo()).toBeUndefined();

  // Keeps the change of account from going any further than the verification, which is all that is
  // wanted here.
  vi.spyOn(Game.GameUtil, 'changeAccount').mockResolvedValue();
  shell.push('switchAccount', { result: 0, ...login });
  await until(() => !!Game.AppSdk.getAccountInfo());
  // Proves that lines were captured at all. Without it the next check would also pass on an empty
  // log.
  expect(lines.join('\n')).toContain('msgType =switchAccount');
  expect(lines.join('\n')).not.toContain('secret');
});

// A result given as text counts like the number. One that is missing leaves the outcome without a
// number at its end.
it.each([
  { result: 979, outcome: 'resetLogin' },
  { result: '979', outcome: 'resetLogin' },
  { result: 5, outcome: 'sdk login fail5' },
  { outcome: 'sdk login fail' },
])('ends a login with result $result as "$outcome"', async ({ result, outcome }) => {
  const { shell } = openApp();
  const { tips } = await startGame();
  await init();
  shell.replies.set('login', { result });
  expect(await Game.AppSdk.login()).toBe(outcome);
  // To begin again is the player's own wish, so no failure is shown for it.
  expect(tips).toEqual(outcome === 'resetLogin' ? [] : ['登录失败']);
});

it('goes on with the account that the player changes to, also when two changes overtake each other', async () => {
  const { shell } = openApp();
  const { accounts } = await enterGame();
  await init();
  const logins = [accountOf(accounts, 'Nerea'), accountOf(accounts, 'Odwin')] as const;
  const first = Game.ModelMgr.ModelPlayer.getCmdPlayer()!.id;
  const { sdk } = Game.AppSdk;
  const verifyAccount = sdk.verifyAccount.bind(sdk);
  // Holds the first verification for 500 milliseconds, so that the second change arrives while it
  // is still under way.
  vi.spyOn(sdk, 'verifyAccount').mockImplementationOnce(async (...login) => {
    await advance(500);
    return verifyAccount(...login);
  });
  const change = vi.spyOn(Game.GameUtil, 'changeAccount');
  for (const login of logins) shell.push('switchAccount', { result: 0, chanelId: 'c7', ...login });
  await until(() => change.mock.results.length === 1);
  await change.mock.results[0]!.value;
  await settled();
  // Nerea's change finds that a newer login has come and stops, so that the game changes once,
  // straight to Odwin.
  expect(change).toHaveBeenCalledTimes(1);
  expect(Game.ModelMgr.ModelPlayer.getCmdPlayer()!.id).not.toBe(first);
  expect(Game.AppSdk.getAccountInfo()?.username).toBe('Odwin');
  expect(Game.ModelMgr.ModelServer.userOpenId).toBe(logins[1].uid);
  // The shell's chanelId is stored under this name by changeTo.
  expect(FW.SdkConfig.nativeDeviceData?.partnerUid).toBe('c7');
});

it('starts with a shell that answers badly at first, and then hears each message once', async () => {
  const exit = vi.fn();
  const { shell } = openApp({ exit, device: { isExitGame: true, channelId: '7', channelCode: 'tavern' } });
  const { tips } = await startGame();
  const { sdk } = Game.AppSdk;
  // One manner for each of the three starts: an answer that can't be read, none at all, and the
  // right one twice. The first two end when the patience of the start has run out.
  shell.manners.next('init', 'garbled', 'never', 'twice');
  expect([await init(), await init()]).toEqual(['init fail null', 'init fail null']);
  expectReport('ts fail, msgType null: init');
  expect(await init()).toBeUndefined();
  // The result comes from the start, the Android version from the getSysInfo that follows it.
  expect(FW.SdkConfig.nativeDeviceData).toMatchObject({ result: 0, androidVersion: 33 });
  expect(sdk.getGameChannelId()).toBe('tavern-7');
  shell.pressBack();
  expect(exit).not.toHaveBeenCalled();

  const ended = vi.fn();
  await sdk.showAd(VideoAdType.videoAdType_qd, null, ended);
  await until(() => ended.mock.calls.length > 0);
  // The first two of the three pushes arrive spoilt, so that 1 and 2 are lost and the 404 gets
  // through.
  shell.manners.next('push ad', 'garbled', 'empty');
  for (const result of [1, 2, '404']) shell.push('ad', { result });
  await until(() => ended.mock.calls.length > 1);
  await advance(500);
  // Two spoilt messages make two reports, although three starts have registered three listeners.
  for (let i = 0; i < 2; i++) expectReport('receiveMessageToClient unreadable');
  // 100 ended the ad that was shown. The later 404 still reaches the same callback, because the
  // request is kept after its end.
  expect(ended.mock.calls.map(([code]) => code)).toEqual([100, 404]);
  expect(tips).toEqual(['暂未找到新的广告']);
});

it('gives the end of an ad to whoever still waits for it', async () => {
  const { shell } = openApp();
  await startGame();
  await init();
  const { sdk } = Game.AppSdk;
  const finished = vi.fn();
  const panel = { destroyed: false, destroy: () => {}, take: vi.fn() };
  Game.addListener(EventCenterEventType.AdFinish, {}, finished);
  await sdk.showAd(VideoAdType.videoAdType_qd, panel, panel.take, 'gift');
  await until(() => finished.mock.calls.length === 1);
  // The callback gets the code first, then the parameter that was given with the request.
  expect(panel.take.mock.calls).toEqual([[100, 'gift']]);
  panel.destroyed = true;
  shell.push('ad', { result: 100 });
  // A push without a result is no end of an ad. Hence the event comes twice in all, not three
  // times.
  shell.push('ad');
  await advance(500);
  // The destroyed panel isn't called again, but the event goes out all the same for whoever else
  // listens.
  expect([panel.take.mock.calls.length, finished.mock.calls.length]).toEqual([1, 2]);
});

// Android tries the store first and falls back to the plain link when the result isn't 0. On iOS
// the link is opened directly, so that the reply set for openUrl2 plays no part.
it.each([
  { os: 'android', result: 0, opened: ['openUrl2'] },
  { os: 'android', result: 1, opened: ['openUrl2', 'openUrl'] },
  { os: 'ios', result: 1, opened: ['openUrl'] },
] as const)('leads to a new version on $os, where the store answers $result', async ({ os, result, opened }) => {
  const { shell } = openApp({ os });
  await startGame();
  await init();
  shell.replies.set('openUrl2', { result });
  // Drops the messages of the start, so that the comparison below sees those of the update alone.
  shell.sent.length = 0;
  Game.AppSdk.updateAppByUrl('https://store.example');
  await advance(500);
  expect(shell.sent).toEqual(opened.map((msgType) => ({ msgType, url: 'https://store.example' })));
});

it('sells by the shell, and tells it of the role', async () => {
  const { shell, backing } = openApp();
  const { tips } = await enterGame();
  await init();
  await Game.AppSdk.pay(1, 'Pouch');
  await until(() => backing.buy.mock.calls.length === 1);
  expect(backing.buy.mock.calls).toEqual([[expect.stringMatching(/^order-/), 'Pouch']]);
  const { id, name } = Game.ModelMgr.ModelPlayer.getCmdPlayer()!;
  const role = { roleId: String(id), roleName: name, serverId: 1, roleLevel: '1' };
  expect(shell.sentOf('chongzhi')).toMatchObject([role]);
  Game.AppSdk.submitData(SdkEventType.enter_mainScene);
  Game.AppSdk.submitData('RoleUplevel');
  // The two events above lead to one message between them.
  expect(shell.sentOf('submitData')).toMatchObject([{ ...role, type: 4, extend2: expect.stringMatching(/^\d{10}$/) }]);
  expect(tips).toEqual([]);
  // From here on the player goes back in the store, which has to be told as called off and not as
  // a failure.
  backing.buy.mockResolvedValue(false);
  // The game gives the shell's view time to go
  await advance(500);
  await Game.AppSdk.pay(1, 'Pouch');
  await until(() => tips.length > 0);
  expect(tips).toEqual(['充值取消']);
});

it('tells the player when the shell finds no ad, and still takes one that comes late', async () => {
  const { shell, backing } = openApp();
  const { player, server, tips } = await enterGame();
  await init();
  // An ad whose end the shell doesn't tell.
  backing.watchAd.mockReturnValue(new Promise(() => {}));
  player.put('CmdPlayer', { gold: '0' });
  const [over, take] = [vi.fn(), vi.fn()];
  const request = 'CmdPlayerGoldWatchAdReqMsg';
  void earnByVideo(VideoAdType.videoAdType_wyjb, request, {}, take).then(over);
  // Most of it is the video itself, behind which the client goes on
  await advance(119_000);
  // After 119 seconds the limit of 120 hasn't been reached: no tip, and the caller still waits.
  // The next two seconds pass it, and the ad then counts as closed early.
  expect([tips, over.mock.calls.length]).toEqual([[], 0]);
  await advance(2000);
  expect([tips, over.mock.calls.length]).toEqual([['暂未找到新的广告', '您未成功观看视频，无法获得奖励'], 1]);
  // Without a watched ad the server isn't asked for the reward.
  expect(server.received).not.toContain(request);
  // Only the last two were watched to the end, for which shells have numbers of their own
  for (const result of [404, 405, 0, 0]) shell.push('ad', { result });
  await until(() => take.mock.calls.length === 1);
  await advance(500);
  // The end is told twice with 0, yet the reward is asked for once.
  expect(server.received.filter((each) => each === request)).toHaveLength(1);
});

// On this channel one kind of video is shown and the other isn't, and with isHaveAd at 0 the first
// isn't either.
it.each([
  { sdkType: 'Dravo_app', isHaveAd: 1, type: VideoAdType.videoAdType_mfzs, ads: 1 },
  { sdkType: 'Dravo_app', isHaveAd: 0, type: VideoAdType.videoAdType_mfzs, ads: 0 },
  { sdkType: 'Dravo_app', isHaveAd: 1, type: VideoAdType.videoAdType_wyjb, ads: 0 },
  // It can't play any
  { sdkType: '', isHaveAd: 1, type: VideoAdType.videoAdType_mfzs, ads: 0 },
])(
  'shows $ads videos on a channel without most of them: $sdkType, $isHaveAd, $type',
  async ({ sdkType, isHaveAd, type, ads }) => {
    // An empty sdkType is passed on as it is, since a default parameter replaces undefined alone.
    const { shell } = openApp({ device: { channelId: '335', isHaveAd } }, sdkType);
    await enterGame();
    await init();
    const earned = vi.fn();
    await earnByVideo(type, 'CmdPlayerGoldWatchAdReqMsg', {}, earned);
    // The callback is called even where no ad was shown, with isWatched false, so that the caller
    // isn't left without an answer.
    expect([shell.sentOf('ad').length, earned.mock.lastCall![0].isWatched]).toEqual([ads, !!ads]);
  },
);

it("starts with the game's own accounts whatever the shell says", async () => {
  const { shell } = openApp({}, '');
  await startGame();
  // A result of 1 would make the start fail in the shell's editions. Here it must not matter.
  shell.replies.set('init', { result: 1 });
  expect(await init()).toBeUndefined();
  // Just the three fields of getSysInfo are there, and nothing of the shell's answer to the start.
  expect(FW.SdkConfig.nativeDeviceData).toEqual({ androidVersion: 33, barHeight: 0, manufacturer: 'Example' });
  // The login asks for a password of the game's own instead of opening the shell's view.
  expect(await Game.AppSdk.sdk.login('Mira', '')).toBe('fail password null');
});
