/*
 * Plays the overseas apps against a local game server and a native shell, and checks purchases,
 * logins, account links and reports. openApp sets the edition and installs the shell, which has to
 * happen before the game starts; enterApp also brings a player in and initialises the adapter. The
 * purchase tests follow three traces: lock messages at the server, revenue events at the shell,
 * and tips to the player. Tests of waiting move the time on with advance.
 */
import { expect, it, onTestFinished, vi } from 'vitest';
import type { PlatformLogin } from '../../../localserver/hosts/Backing';
import { NativeShell } from '../../../localserver/hosts/nativeShell';
import type { Accounts } from '../../../localserver/accounts';
import { advance, expectReport, tap, until } from '../../../tests/kit';
import { enterGame, panel, startGame } from '../../../tests/kit/game';
import type { Player } from '../../../tests/kit/game';
import { clock } from '../../engine';
import { BaseImpl } from '../../framework/base/BaseImpl';
import { logSink } from '../../framework/base/log';
import { boot } from '../../framework/boot';
import { EngineUtil } from '../../framework/EngineUtil';
import type { PayOrder } from '../../framework/sdk/records';
import { PanelPlayerBindAccount } from '../controller/player/accounts/PanelPlayerBindAccount';
import { PanelPlayerSwitchAccount } from '../controller/player/accounts/PanelPlayerSwitchAccount';
import { Game } from '../Game';

type Os = 'android' | 'ios';

const LOCK = 'CmdRechargeGoodsLockReqMsg';

/** An overseas app whose player logs in and pays as a test wants it. */
function openApp(os: Os = 'android') {
  // Unless a test says otherwise, purchases succeed and ads are watched, while signIn gives
  // undefined.
  const backing = { signIn: vi.fn(), buy: vi.fn(async () => true), watchAd: vi.fn(async () => 'watched' as const) };
  // The shell's delays run on the engine clock, the same one that the last purchase test with q3
  // clears.
  const shell = new NativeShell(backing, { os, later: (call, time) => clock.unscaledOnce(time, null, call) }).install();
  // AppSdkConfig reads this when it is constructed, so it must be set before the game starts.
  boot.__sdkType = `haiwai_${os}`;
  vi.spyOn(EngineUtil, 'onNative', 'get').mockReturnValue(true);
  onTestFinished(() => {
    // boot outlives a test. A switch or shell left on it would reach the next one.
    for (const key of ['nativeRuntime', '_clientMessage_', '__sdkType']) Reflect.deleteProperty(boot, key);
  });
  return { shell, backing };
}

async function enterApp(os?: Os) {
  const app = openApp(os);
  const game = await enterGame();
  await Game.AppSdk.sdk.init();
  // Tips from entering the game would otherwise satisfy a later wait for a tip.
  game.tips.length = 0;
  return { ...app, game };
}

/** A login of a new account that the operator's service knows. */
function accountOf(accounts: Accounts, username: string): PlatformLogin {
  const account = accounts.add(username);
  // The word "secret" is what the log test searches for, so it has to be part of the token.
  account.token = `secret-${username}`;
  return { uid: account.key, sign: account.token, timeStamp: 1, username };
}

// ---- Purchases ----

const LEVEL_PACK = '{"fromType":"rechargeLevel","id":1}';
const FIRST_PACK = '{"fromType":"rechargeFirst","id":1}';

/**
 * Goes straight to the adapter with a queryId already given, past the checks and the order
 * creation of PayingSdk.
 */
const buy = (queryId: string, payExtra?: string, payRefId = 9): Promise<unknown> => {
  const playerId = String(Game.ModelMgr.ModelPlayer.getCmdPlayer()!.id);
  return Game.AppSdk.sdk.pay({ queryId, payExtra, payRefId, playerId, price: 6, linkId: 'p9', serverid: 1 } as PayOrder);
};

/** The game server has delivered. */
const deliver = ({ player }: Player, payExtra = ''): void =>
  player.push('CmdPayResultBroMsg', () => ({ tlCmdPayResult: [{ payDiamond: 0, extraDiamond: 0, payExtra }] }));

/**
 * Counts purchases reported as revenue; other events sent by adjustEvent carry no USD.
 */
const revenueOf = (shell: NativeShell): number => shell.sentOf('adjustEvent').filter(({ currency }) => currency === 'USD').length;
/**
 * Taking an offer and ending its purchase use the same message. When the player has paid, both
 * even carry result true, so the tests must count them: 1 is under way, 2 is ended.
 */
const locksOf = ({ server }: Player): number => server.received.filter((name) => name === LOCK).length;

it.each([
  { end: 'with the delivery', isPaid: true, isDelivered: true, waits: 0 },
  { end: 'after ten seconds without one', isPaid: true, isDelivered: false, waits: 10_000 },
  { end: 'when the store refuses', isPaid: false, isDelivered: false, waits: 0 },
])('keeps a limited offer for the player until he pays, and lets go of it $end', async ({ isDelivered, isPaid, waits }) => {
  const { backing, game, shell } = await enterApp();
  const locked = { type: 'rechargeLevel', payActionQueryId: 'q1' };
  backing.buy.mockImplementation(async () => {
    // Checked inside the store's call, which proves that the offer is locked before the player is
    // asked for money.
    expect(game.server.lastRequest(LOCK)).toEqual({ ...locked, result: true });
    return isPaid;
  });
  // The answer is the same for a refusal. How the purchase went shows in the tip.
  expect(await buy('q1', LEVEL_PACK)).toBe('payfinish');
  await until(() => game.tips.includes(isPaid ? '充值成功' : '充值取消'));
  if (isDelivered) deliver(game, LEVEL_PACK);
  if (waits) {
    // For a wait of 10,000 ms this moves on by 9,000, when nothing may have ended yet. The next
    // 1,500 make 10,500 and pass the limit.
    await advance(waits - 1000);
    expect([locksOf(game), revenueOf(shell)]).toEqual([1, 0]);
    await advance(1500);
  } else await advance(500);
  expect(game.server.lastRequest(LOCK)).toEqual({ ...locked, result: isPaid });
  // Revenue depends on the payment alone: paid without a delivery gives 1, refused gives 0.
  expect([locksOf(game), revenueOf(shell)]).toEqual([2, Number(isPaid)]);
});

it('knows a delivery that came before the store had answered', async () => {
  const { backing, game, shell } = await enterApp();
  backing.buy.mockImplementation(async () => {
    // The goods arrive while the store's answer is still pending. The purchase has to remember
    // them, or it would wait its ten seconds.
    deliver(game, LEVEL_PACK);
    await advance(500);
    return true;
  });
  await buy('q1', LEVEL_PACK);
  await until(() => game.tips.includes('充值成功'));
  // Far less than ten seconds, so the end can only come from the early delivery.
  await advance(500);
  expect([locksOf(game), revenueOf(shell)]).toEqual([2, 1]);
});

it('tells two purchases apart that are under way at once', async () => {
  const { game, shell } = await enterApp();
  await buy('q1', LEVEL_PACK);
  await buy('q2', FIRST_PACK);
  await until(() => game.tips.filter((tip) => tip === '充值成功').length === 2);
  // Delivered in the opposite order, so a purchase must be matched by its payExtra and not by its
  // turn.
  deliver(game, FIRST_PACK);
  await advance(500);
  // The one lock message belongs to LEVEL_PACK, which is still open. FIRST_PACK sends none, but
  // its revenue is counted.
  expect([locksOf(game), revenueOf(shell)]).toEqual([1, 1]);
  deliver(game, LEVEL_PACK);
  await advance(500);
  expect([locksOf(game), revenueOf(shell)]).toEqual([2, 2]);
});

it('asks nobody to pay for what is being paid already, and lets go when the shell breaks down', async () => {
  const { backing, game, shell } = await enterApp();
  let pay = (_isPaid: boolean): void => {};
  // Holds the store's first answer back until the test calls pay.
  backing.buy.mockReturnValueOnce(new Promise((resolve) => (pay = resolve)));
  await buy('q1', LEVEL_PACK);
  await until(() => backing.buy.mock.calls.length === 1);
  await buy('q2', LEVEL_PACK);
  // The second attempt adds one lock message, yet the store is not asked again.
  await until(() => locksOf(game) === 2);
  await advance(500);
  expect(backing.buy).toHaveBeenCalledTimes(1);
  pay(false);
  // The refusal of q1 adds the third message. Below, q3 adds two more, one to take the offer and
  // one to let go, which makes five.
  await until(() => locksOf(game) === 3);

  const { call } = boot._clientMessage_!;
  boot._clientMessage_!.call = (method, text, callback) => {
    // Breaks only the payment message; everything else still reaches the shell.
    if (text.includes('chongzhi')) throw new Error('The shell is gone');
    call(method, text, callback);
  };
  await buy('q3', LEVEL_PACK);
  await until(() => locksOf(game) === 5);
  expect(game.server.lastRequest(LOCK)).toMatchObject({ payActionQueryId: 'q3', result: false });
  // The one message is that of q1: q2 was never sent, and q3 threw before the shell saw it.
  expect(shell.sentOf('chongzhi')).toHaveLength(1);
  expectReport('pay exception');
  // The store might have answered for a long time yet
  clock.clearAll(Game.AppSdk.sdk);
});

it('lets go of an offer over a new connection', async () => {
  const { backing, game } = await enterApp();
  backing.buy.mockImplementation(async () => {
    // Cuts the connection while the store is open, so the release has to travel over a new one.
    game.player.socket.terminate();
    return false;
  });
  await buy('q1', LEVEL_PACK);
  await until(() => locksOf(game) === 2);
  expect(game.server.lastRequest(LOCK)).toMatchObject({ payActionQueryId: 'q1', result: false });
});

// Shows where the id comes from. A contentId of 7 replaces the id 0; without a contentId, the id 0
// gives way to the product, 9; without any payExtra the goods are "common" with the product's id.
it.each([
  { payExtra: undefined, goods: { fromType: 'common', id: 9 } },
  {
    payExtra: '{"fromType":"rechargeTaskToken","id":0,"contentId":7}',
    goods: { fromType: 'rechargeTaskToken', id: 7, contentId: 7 },
  },
  { payExtra: '{"fromType":"rechargeHarverster","id":0}', goods: { fromType: 'rechargeHarverster', id: 9 } },
])('names the goods of $payExtra for the payment service', async ({ goods, payExtra }) => {
  const { game, shell } = await enterApp();
  await buy('q1', payExtra);
  await until(() => game.tips.includes('充值成功'));
  // goodsId is JSON text within the JSON of outOrderid, hence the second parse.
  const { goodsId, queryId } = JSON.parse(shell.sentOf('chongzhi')[0]!.outOrderid as string) as Record<string, string>;
  expect([queryId, JSON.parse(goodsId!)]).toEqual(['q1', goods]);
  // Ends the purchase at once, so that it doesn't wait on after the test.
  deliver(game, payExtra);
  await until(() => revenueOf(shell) === 1);
});

it('starts without the store of the device, and tells why nobody can pay', async () => {
  const { shell } = openApp();
  const { tips } = await startGame();
  // With this code init still succeeds and shows one tip; with code 5, further down, it answers
  // "init fail".
  shell.replies.set('init', { result: 1, errCode: 89_998 });
  expect(await Game.AppSdk.sdk.init()).toBeUndefined();
  expect(shell.sentOf('showTip')).toHaveLength(1);
  shell.replies.set('chongzhi', { result: 3 });
  // startGame brings no player in, but buy needs the id of one.
  Game.ModelMgr.ModelPlayer.getCmdPlayer = () => ({ id: 1n, name: 'Mira' }) as never;
  await buy('q1');
  await until(() => tips.includes('充值失败'));
  expect(shell.sentOf('showTip')).toHaveLength(2);
  shell.replies.set('init', { result: 1, errCode: 5 });
  expect(await Game.AppSdk.sdk.init()).toBe('init fail');
});

// ---- Accounts ----

it('logs in at the second verification, and writes no secret to the log', async () => {
  const { shell, backing } = openApp();
  const { accounts } = await startGame();
  await Game.AppSdk.sdk.init();
  const lines: string[] = [];
  vi.spyOn(logSink, 'write').mockImplementation((...parts) => void lines.push(JSON.stringify(parts)));
  // Logging must be on, or the search for secrets would pass on an empty log.
  BaseImpl.showLog = true;
  const login = accountOf(accounts, 'Nerea');
  const account = accounts.byKey(login.uid)!;
  // Without its token the account fails the first verification. The token returns after the first
  // pair of codes, in time for the second.
  account.token = undefined;
  backing.signIn.mockResolvedValue(login);
  const codes = (): unknown[] => shell.sentOf('printGameEventLog').map(({ eventCode }) => eventCode);
  const outcome = Game.AppSdk.login();
  await until(() => codes().length === 2);
  await advance(300);
  account.token = login.sign;
  expect(await outcome).toBeUndefined();
  // One pair of codes for each verification, so two pairs mean that it took exactly one repeat.
  expect(codes()).toEqual(['10012', '10014', '10012', '10014']);
  expect(shell.sentOf('patch')).toHaveLength(1);
  expect(Game.AppSdk.getAccountInfo()).toMatchObject({ openId: login.uid, username: 'Nerea' });
  shell.push('firebaseToken', { token: 'secret-device' });
  // Waits until the log mentions the device's message; only then does the missing secret prove
  // anything.
  await until(() => lines.join('\n').includes('msgType =firebaseToken'));
  expect(lines.join('\n')).not.toContain('secret');
});

it.each(['android', 'ios'] as const)('ties the account to ways to sign in on %s, and changes to another one', async (os) => {
  const { backing, game, shell } = await enterApp(os);
  const first = Game.ModelMgr.ModelPlayer.getCmdPlayer()!.id;
  // A way that is bound already has to appear greyed out in the list.
  shell.bound.add('google');
  shell.taken.add('facebook');
  void Game.CtrlMgr.CtrlPlayer.showPanelPlayerBindAccount();
  const list = (await panel(PanelPlayerBindAccount)).com.tm('list');
  await until(() => list.tm('按钮_绑定Google').tmc('变灰').isOn);
  expect(list.tm('按钮_绑定GameCenter').visible).toBe(os === 'ios');
  await tap(list.tm('按钮_绑定Email'));
  await until(() => game.tips.includes('邮件 绑定成功'));

  const login = accountOf(game.accounts, 'Odwin');
  backing.signIn.mockResolvedValue(login);
  void Game.CtrlMgr.CtrlPlayer.showPanelPlayerSwitchAccount();
  const ways = (await panel(PanelPlayerSwitchAccount)).com.tm('list');
  await advance(300);
  await tap(ways.tm('按钮_切换Google'));
  // The id can be undefined during the change, so the wait excludes that as well as the first
  // player.
  await until(() => ![undefined, first].includes(Game.ModelMgr.ModelPlayer.getCmdPlayer()?.id));
  expect(Game.AppSdk.getAccountInfo()?.username).toBe('Odwin');

  const changes = vi.spyOn(Game.GameUtil, 'changeAccount');
  game.tips.length = 0;
  // signIn still gives Odwin, who is playing already, so the game shows a tip and changes nothing.
  await shell.changePlayer();
  await until(() => game.tips.includes('这是您的当前帐号'));
  expect(changes).not.toHaveBeenCalled();
});

it('tells the services who plays, and the game server how to reach his device', async () => {
  const { game, shell } = await enterApp();
  shell.push('firebaseToken', { token: 'device-7' });
  await until(() => game.server.lastRequest('CmdPlayerPushTokenUpdateReqMsg')?.token === 'device-7');
  for (const [vipLevel, desk] of [
    [1, 'showFAQs'],
    [2, 'showElva'],
  ] as const) {
    game.player.put('CmdPlayer', { vipLevel });
    // The desk is chosen from the client's own player data, so the new level must have arrived
    // first.
    await until(() => Game.ModelMgr.ModelPlayer.getCmdPlayer()!.vipLevel === vipLevel);
    expect(Game.AppSdk.openService()).toBe(true);
    // Level 1 leads to showFAQs and level 2 to showElva. Exactly one message at showElva also
    // shows that level 1 didn't go there.
    await until(() => shell.sentOf(desk).length === 1);
    expect(shell.sentOf(desk)[0]).toMatchObject({ vip: String(vipLevel), tracked_charged: '0', serverId: '1' });
  }
});
