/*
 * Runs the way into the game, out of it and back after a lost connection against local servers,
 * and checks what is left after success and failure. Before each test a fresh game starts, and a
 * model and a controller module write their hook calls into `hooks`, so that order and absence can
 * be compared. Tests bring about failures through a server's `misbehaviour`, its state or a mocked
 * method. They then compare `state()` with `INSIDE` or `OUTSIDE`, and name the errors that they
 * expect with `expectReport`.
 */
import { beforeEach, describe, expect, it, onTestFinished, vi } from 'vitest';
import type { GameServer } from '../../localserver/game/GameServer';
import type { Accounts } from '../../localserver/accounts';
import { expectReport, until } from '../../tests/kit';
import { settled, sleep, startGame } from '../../tests/kit/game';
import { clock } from '../engine';
import type { BaseImpl } from '../framework/base/BaseImpl';
import { GameCacheMgr } from '../framework/cache/GameCacheMgr';
import { FW } from '../framework/FW';
import { GamePanel } from '../framework/gsm/GamePanel';
import { ProtoHttp } from '../framework/net/ProtoHttp';
import { CacheSubEnum, CmdTaskStatusEnum } from '../netProto/CmdInterface';
import { LoginUtil } from './controller/login/LoginUtil';
import { Game } from './Game';
import type { GameUtil } from './GameUtil';
import { ServerState } from './model/serverList';
import { GameMgrImpl } from './utils/AppMgrImpl';
import type { LifecycleHooks } from './utils/AppMgrImpl';

/**
 * Only these hooks are recorded by `watched`; a new one has to be added here before a test can see
 * it.
 */
const HOOKS = ['onInitGame', 'onEnterGame', 'onExitGame', 'onEnterInApp', 'onExitInApp', 'onReconnectStart', 'onReconnectEnd'];

let accounts: Accounts;
let servers: readonly GameServer[];
let server: GameServer;
let game: GameUtil;
let hooks: string[];
let tips: string[];
let openLogin: ReturnType<typeof vi.fn<() => Promise<undefined>>>;
/** A controller of the game; tests let its hooks fail. */
let controller: BaseImpl & LifecycleHooks;

/**
 * Gives no URL of a component, so that tests need to fill in only the step whose timing matters to
 * them.
 */
class PanelBare extends GamePanel {
  override notLoadCom = true;
  getComUrl(): undefined {}
  init(): void {}
}

/**
 * Puts a recorder for each hook on the instance itself. The recorders read the variable `hooks`
 * when they are called, so a test that assigns a new array begins a new record without adding the
 * modules again.
 */
function watched(owner: string): BaseImpl & LifecycleHooks {
  const module = new GameMgrImpl();
  return Object.assign(module, Object.fromEntries(HOOKS.map((hook) => [hook, () => void hooks.push(`${owner} ${hook}`)])));
}

beforeEach(async () => {
  ({ accounts, servers, server, tips } = await startGame());
  game = Game.GameUtil;
  hooks = [];
  controller = watched('controller');
  Game.ModelMgr.addModule(watched('model'));
  Game.CtrlMgr.addModule(controller);
  // Takes the place of the login scene. The number of its calls tells whether a way out ended at
  // the login or led straight back into the game.
  openLogin = vi.fn(async () => undefined);
  Game.CtrlMgr.CtrlLogin.loadSceneLogin = openLogin;
});

const isVeiled = (): boolean => Game.CtrlMgr.CtrlLoading.isShowLoading();

/**
 * Changes only what the platform answers about the account. The game isn't told: it has to notice
 * by itself, or the test calls `changeAccount`.
 */
const signIn = (openId: string): void => void (Game.AppSdk.sdk.accountInfo = { openId, userType: 0, token: '' });

/**
 * Selects the role that the account has on that server. Where it has none, the player id becomes
 * undefined, so that an id from another server can't stay selected.
 */
function choose(serverId: number): void {
  const { ModelServer } = Game.ModelMgr;
  ModelServer.selectServerId = serverId;
  ModelServer.selectPlayerId = ModelServer.getLastCmdUserPlayerByServerId(serverId)?.playerId;
}

/**
 * The two stages of an entry. The first answers undefined on success and otherwise the reason as a
 * text, so the assertion stops a test whose login has already failed.
 */
async function enter(): Promise<void> {
  expect(await game.enterGameAfterLogin()).toBeUndefined();
  await game.enterMainCity();
}

/**
 * Read anew at each call. The player comes from the cache, so `OUTSIDE` means that the cached role
 * has gone as well as the connection.
 */
const state = () => ({
  isConnected: Game.AppNetwork.isCanSendSocket(),
  player: GameCacheMgr.instance.get('CmdPlayer')?.name,
});
const OUTSIDE = { isConnected: false, player: undefined };
const INSIDE = { isConnected: true, player: 'Mira' };

describe('entering', () => {
  it('makes a role for who has none, and brings it into the city with all that it has', async () => {
    const submitted = vi.spyOn(Game.AppSdk, 'submitData');
    await enter();
    // Cut to three because the entry may ask for more afterwards; only the order of login,
    // registration and entering matters here.
    expect(server.received.slice(0, 3)).toEqual(['CmdPlayerLoginReqMsg', 'CmdPlayerRegistReqMsg', 'CmdPlayerEnterReqMsg']);
    // The arguments of all calls are laid in one list, of which only the texts, the event names,
    // are kept.
    const events = submitted.mock.calls.flat().filter((each) => typeof each === 'string');
    expect(events).toEqual(['CreateRole', 'RoleUplevel', 'EnterGame']);
    expect(state()).toEqual(INSIDE);
    expect(Game.onMainCity).toBe(true);
    expect(Game.CtrlMgr.CtrlUI.tlMainCityUI.every((part) => part.isVisible())).toBe(true);
    const { ModelServer } = Game.ModelMgr;
    expect([ModelServer.selectPlayerId, ModelServer.getLastSelectServerId()]).toEqual([900_001n, 1]);
    expect(hooks).toEqual(inOrder('onInitGame', 'onEnterGame', 'onEnterInApp'));
  });

  it.each([
    { case: 'the server is closed', failure: 'fail, server fix', spoil: () => choose(4) },
    {
      case: 'the server has closed since',
      failure: '服务器维护中',
      spoil: () => void (server.state = ServerState.closed),
    },
    { case: 'the server is full', failure: 'server_queue', spoil: () => choose(3) },
    { case: 'the account was changed', failure: 'fail account switch', spoil: () => signIn('1002') },
    {
      case: 'the account is changed meanwhile',
      failure: 'fail account switch',
      // Wraps the server's own answer to switch the account while the registration is on its way.
      // A check at the start of the entry alone would miss this; the game has to compare the
      // accounts again later.
      spoil() {
        const { answers } = server;
        const { CmdPlayerRegistReqMsg: register } = answers;
        answers.CmdPlayerRegistReqMsg = (request, session) => {
          signIn('1002');
          return register!(request, session);
        };
      },
    },
    {
      case: 'the login is refused',
      failure: 'Come back later',
      spoil: () => void (server.misbehaviour.refuse = { name: 'CmdPlayerLoginReqMsg', content: 'Come back later' }),
    },
    {
      case: 'the state is refused',
      failure: '进入失败',
      spoil: () => void (server.misbehaviour.refuse = { name: 'CmdPlayerEnterReqMsg', content: '' }),
    },
    {
      case: 'the war between servers can’t be joined',
      failure: 'connectCrossServerAndLogin fail',
      spoil: () => vi.spyOn(Game.ModelMgr.ModelCrossService, 'checkConnectCrossServerAndLogin').mockResolvedValue(false),
    },
  ])('leaves neither a connection nor state behind when $case', async ({ failure, spoil }) => {
    spoil();
    expect(await game.enterGameAfterLogin()).toBe(failure);
    expect(state()).toEqual(OUTSIDE);
    expect(Game.AppNetwork.isManualClose).toBe(true);
  });

  it('lets the player in whatever a hook does, and makes up for a failed start at the next entry', async () => {
    const broken = Object.assign(watched('broken'), { onInitGame: fail, onEnterGame: fail, onEnterInApp: fail });
    // Put in front of the other models, so that each of its failures comes before the hooks that
    // have to run in spite of it.
    Game.ModelMgr.tlModule.unshift(broken);
    await enter();
    for (let i = 0; i < 3; i++) expectReport('broken');
    expect([hooks, state()]).toEqual([inOrder('onInitGame', 'onEnterGame', 'onEnterInApp'), INSIDE]);

    await game.exitGameToLogin();
    // The hook works now. Of the two entries that follow, the first makes up for the failed start
    // and the second finds it done, hence one call. The empty `hooks` shows that modules whose
    // start succeeded aren't started again.
    const start = (broken.onInitGame = vi.fn());
    Object.assign(broken, { onEnterGame: undefined, onEnterInApp: undefined });
    hooks = [];
    for (let entry = 0; entry < 2; entry++) await game.enterGameAfterLogin();
    expect([start.mock.calls.length, hooks]).toEqual([1, []]);
  });

  it('ends what has begun when the player doesn’t arrive, while its data is still there', async () => {
    const seen: unknown[] = [];
    // Notes the player at the moment of the hook: `Mira` proves that the caches are emptied only
    // afterwards. This replaces the controller's recorder, which is why the last recorded hook
    // below is the model's.
    controller.onExitGame = () => seen.push(state().player);
    vi.spyOn(Game.CtrlMgr.CtrlMainCity, 'loadSceneMainCity').mockRejectedValueOnce(new Error('broken'));
    await expect(enter()).rejects.toThrow('broken');
    expect([seen, hooks.at(-1), state()]).toEqual([['Mira'], 'model onExitGame', OUTSIDE]);
  });

  it.each(['CmdPlayerLoginReqMsg', 'CmdPlayerRegistReqMsg', 'CmdPlayerEnterReqMsg'] as const)(
    'gives up on a server that never answers %s, and tells the player to log in again',
    async (silent) => {
      server.misbehaviour.silent = silent;
      const begun = clock.unscaledNow;
      expect(await game.enterGameAfterLogin()).toMatch(/失败$/);
      expect([tips, state()]).toEqual([['网络异常，请检查网络，重新登录游戏哦!'], OUTSIDE]);
      // The entry has to give up by itself within 15 seconds of the unscaled clock, whichever of
      // the three answers is missing.
      expect(clock.unscaledNow - begun).toBeLessThan(15_000);
      server.misbehaviour.silent = undefined;
      // The same game gets in once the server answers again, so the failed try has left nothing
      // behind that blocks the next.
      expect(await game.enterGameAfterLogin()).toBeUndefined();
    },
  );

  it('begins anew when the connection is lost on the way, but not before the first try has given up', async () => {
    let goOn: (() => void) | undefined;
    // Holds the first try inside a hook until the test calls `goOn`. The same trick is used below
    // wherever something has to happen in the middle of an entry or a reconnect.
    controller.onInitGame = () => new Promise<void>((resolve) => (goOn = resolve));
    const first = game.enterGameAfterLogin();
    await until(() => expect(goOn).toBeDefined());
    const second = game.exitGameToLogin(true);
    // Time in which the second try could overtake the first, which still hangs in its hook.
    await FW.Task.delay(1000);
    goOn!();
    expect(await first).toBe('角色登录失败');
    await second;
    // The first three requests make one unbroken entry, so the two tries haven't mixed.
    expect(server.received.slice(0, 3)).toEqual(['CmdPlayerLoginReqMsg', 'CmdPlayerRegistReqMsg', 'CmdPlayerEnterReqMsg']);
    expect([openLogin.mock.calls.length, state()]).toEqual([0, INSIDE]);
  });

  it('doesn’t go on when the player is brought out again on the way into the city', async () => {
    let goOn: (() => void) | undefined;
    controller.onEnterGame = () => new Promise<void>((resolve) => (goOn = resolve));
    const arrival = enter();
    await until(() => expect(goOn).toBeDefined());
    await game.exitGameToLogin();
    // Cleared after the way out, whose own hooks don't count here. Whatever is recorded from now
    // on would come from the entry that should have ended.
    hooks = [];
    goOn!();
    await arrival;
    expect([hooks, Game.onMainCity, state()]).toEqual([[], false, OUTSIDE]);
  });

  it('keeps the place in the queue, and forgets it once the player is let in', async () => {
    const { ModelServer } = Game.ModelMgr;
    choose(3);
    await game.enterGameAfterLogin();
    expect(ModelServer).toMatchObject({ cmdPlayerWait: { waitIndex: 3 }, waitServerId: 3 });
    sleep(60_000);
    // The entry that ended in the queue has left no connection, so the request for the place needs
    // a new one.
    await Game.AppNetwork.connectServer(3);
    await Game.AppNetwork.send('CmdPlayerWaitReqMsg', { userId: Game.ModelMgr.ModelServer.cmdUser!.id });
    expect(await game.enterGameAfterLogin()).toBeUndefined();
    expect(ModelServer).toMatchObject({ cmdPlayerWait: undefined, waitServerId: undefined });
  });

  it('leaves the queue alone when the connection is lost that asks for the place in it', async () => {
    choose(3);
    await game.enterGameAfterLogin();
    // The login scene is never really loaded, because `openLogin` replaces it, so the getter has
    // to claim that the player is there.
    vi.spyOn(Game, 'onLogin', 'get').mockReturnValue(true);
    // Does nothing but count: a lost connection must not bring the player out while he waits at
    // the login.
    const leave = vi.spyOn(game, 'exitGameToLogin').mockResolvedValue();
    servers[2]!.misbehaviour.drop = 'CmdPlayerWaitReqMsg';
    await Game.AppNetwork.connectServer(3);
    expect(await Game.AppNetwork.send('CmdPlayerWaitReqMsg', { userId: Game.ModelMgr.ModelServer.cmdUser!.id })).toBeUndefined();
    expect([Game.AppNetwork.isManualClose, leave.mock.calls]).toEqual([true, []]);
  });

  it('tells of helpers in the league, and the advertisers of a new player’s second day', async () => {
    const told = vi.spyOn(Game.AppSdk, 'sendAdjustEvent');
    await enter();
    server.pushAll('CmdLeagueHelpBroMsg', { helpPlayer: { name: '[Noor]' } });
    await until(() => expect(tips).toEqual(['盟友[Noor]帮助了你']));

    const task = { refId: 1_402_002, tlCmdTaskCondition: [], cmdTaskStatusEnum: CmdTaskStatusEnum.TaskStatus_complete };
    const ask = vi.spyOn(Game.AppNetwork, 'sendQuiet').mockResolvedValue({ tlCmdTaskSevenDay: [task] });
    const flags = Game.ModelMgr.ModelActivity.cmdGameActivity!;
    Object.assign(flags, { taskSevenDay: false });
    await game.sdkAdjust_2ndDayLogin();
    // With the flag off the server isn't even asked. With it on, the completed task in the mocked
    // answer leads to `2ndDayLogin`.
    expect(ask).not.toHaveBeenCalled();
    Object.assign(flags, { taskSevenDay: true });
    await game.sdkAdjust_2ndDayLogin();
    expect(told.mock.calls).toEqual([['Open_D'], ['2ndDayLogin']]);
  });

  it.each([
    { level: 3, notices: 0, tutorials: 1 },
    { level: 4, notices: 1, tutorials: 0 },
  ])('shows a player of level $level $notices notices, which lead to the tutorial', async ({ level, notices, tutorials }) => {
    const notice = vi.spyOn(Game.CtrlMgr.CtrlTip, 'showPanelNotice').mockResolvedValue(true);
    const tutorial = vi.spyOn(game, 'autoStartGuide');
    await game.enterGameAfterLogin();
    // Set between the two stages: the login has filled the cache by now, and the way into the city
    // reads the level from it. At 3 the tutorial follows at once, at 4 the notice comes first.
    Object.assign(GameCacheMgr.instance.get('CmdPlayer')!, { level });
    await game.enterMainCity();
    expect([notice.mock.calls.length, tutorial.mock.calls.length]).toEqual([notices, tutorials]);
  });

  it('begins the tutorial when no popup wants to be seen before it', async () => {
    const start = vi.spyOn(Game.CtrlMgr.CtrlGuide, 'start');
    // One release too many, on purpose. If it took the count to -1, the retain after it would only
    // bring it back to 0, and the tutorial would begin although a popup holds it.
    game.guildeStartRelease();
    game.guildeStartRetain();
    const begun = game.autoStartGuide();
    await FW.Task.delay(100);
    expect([start.mock.calls.length, isVeiled()]).toEqual([0, true]);
    game.guildeStartRelease();
    await begun;
    expect([start.mock.calls.length, isVeiled()]).toEqual([1, false]);
  });

  it('begins the tutorial once, also when the player has left while a popup held it back', async () => {
    // Holds the tutorial back for as long as it is open: `init` retains, and `release` lets go
    // when the panel is removed, also when that happens on the way out.
    class PanelOffer extends PanelBare {
      static override readonly __cname: string = 'PanelOffer';
      override init = () => game.guildeStartRetain();
      override release = () => game.guildeStartRelease();
    }
    const start = vi.spyOn(Game.CtrlMgr.CtrlGuide, 'start');
    await enter();
    await until(() => expect(start).toHaveBeenCalledOnce());
    await FW.GamePanelMgr.addGamePanel(PanelOffer);
    const held = game.autoStartGuide();
    // Makes the way out last 100 ms, so that the held tutorial, let go by the closing panel, would
    // have time to begin for a player who is leaving. The count has to stay at 1 until the next
    // entry.
    vi.spyOn(Game.CtrlMgr.CtrlUI, 'showChangeLoadingAni').mockImplementation(() => FW.Task.delay(100));
    await game.exitGameToLogin();
    await held;
    expect([start.mock.calls.length, isVeiled()]).toEqual([1, false]);
    await enter();
    await until(() => expect([start.mock.calls.length, isVeiled()]).toEqual([2, false]));
  });
});

describe('leaving', () => {
  it('ends on the login scene, and doesn’t tell of an end what has never begun', async () => {
    // Nothing has been entered yet, so no hook may run, but the login scene is opened all the
    // same. That is why two calls are awaited further down.
    await game.exitGameToLogin();
    expect(hooks).toEqual([]);
    await enter();
    hooks = [];
    await settled();
    void game.exitGameToLogin();
    await until(() => expect(openLogin).toHaveBeenCalledTimes(2));
    // Leaving undoes the entry backwards: what began last, `onEnterInApp`, is ended first.
    expect(hooks).toEqual(inOrder('onExitInApp', 'onExitGame'));
    expect([state(), isVeiled()]).toEqual([OUTSIDE, false]);
    await enter();
    expect(state()).toEqual(INSIDE);
    expect(hooks).not.toContain('model onInitGame');
  });

  it('takes panels along that are only just opening', async () => {
    class PanelSlow extends PanelBare {
      static override readonly __cname: string = 'PanelSlow';
      /**
       * Still opening when the player leaves. The panel must not turn up in the manager when its
       * 100 ms are over.
       */
      override initAsync = () => FW.Task.delay(100);
    }
    await enter();
    const opening = FW.GamePanelMgr.addGamePanel(PanelSlow);
    await game.exitGameToLogin();
    await opening;
    expect(FW.GamePanelMgr.getGamePanelByClass(PanelSlow)).toBeUndefined();
  });

  it('ends there also when a hook throws', async () => {
    await enter();
    controller.onExitInApp = vi.fn().mockImplementationOnce(fail);
    await game.exitGameToLogin();
    expectReport('broken');
    // The last hook of the way out has run, so the one that threw has cut nothing short.
    expect(hooks.at(-1)).toBe('controller onExitGame');
    expect(openLogin).toHaveBeenCalledOnce();
    expect([state(), isVeiled()]).toEqual([OUTSIDE, false]);
  });

  it('can lead back into the game at once, or to the login scene when that fails', async () => {
    await enter();
    await game.exitGameToLogin(true);
    expect([openLogin.mock.calls.length, state(), game.isNeedShowNotice]).toEqual([0, INSIDE, false]);
    // Fails a single time, on the way back into the game. This is the case in which the login
    // scene has to open although the player was to return at once.
    vi.spyOn(Game.CtrlMgr.CtrlMainCity, 'loadSceneMainCity').mockRejectedValueOnce(new Error('broken'));
    await game.exitGameToLogin(true);
    expectReport('broken');
    expectReport('broken');
    expect([openLogin.mock.calls.length, state(), isVeiled()]).toEqual([1, OUTSIDE, false]);
  });

  it('can lead to a role on another server', async () => {
    const { ModelServer } = Game.ModelMgr;
    await enter();
    choose(2);
    await game.exitGameAndEnterNewRole();
    expect([ModelServer.selectPlayerId, ModelServer.getLastSelectServerId()]).toEqual([1_800_001n, 2]);
    expect([openLogin.mock.calls.length, state()]).toEqual([0, INSIDE]);
    // Without a server the player gets a word and stays where he is: the choice is checked before
    // anything is closed.
    ModelServer.selectServerId = undefined;
    await game.exitGameAndEnterNewRole();
    expect([tips, state()]).toEqual([['请选择服务器'], INSIDE]);
  });

  it.each([
    { silent: 'that server', report: '角色登录失败', hold: () => (servers[1]!.misbehaviour.silent = 'CmdPlayerLoginReqMsg') },
    {
      silent: 'the account server',
      report: 'fail, UserLogin',
      // A promise that never settles stands for the silence. Only the next post is affected, so
      // later requests go through.
      hold: () => vi.spyOn(ProtoHttp, 'post').mockReturnValueOnce(new Promise(() => {})),
    },
  ])('leads to the login, with a word why, when $silent never answers', async ({ hold, report }) => {
    await enter();
    choose(2);
    hold();
    const begun = clock.unscaledNow;
    await game.exitGameAndEnterNewRole();
    expectReport(report);
    expect([tips, openLogin.mock.calls.length, state()]).toEqual([['网络异常，请检查网络，重新登录游戏哦!'], 1, OUTSIDE]);
    expect(clock.unscaledNow - begun).toBeLessThan(15_000);
  });

  it.each<[what: string, words: string, spoil: () => unknown]>([
    ['has closed since', '服务器维护中', () => (servers[1]!.state = ServerState.closed)],
    ['refuses', 'Go away', () => (servers[1]!.misbehaviour.refuse = { name: 'CmdPlayerRegistReqMsg', content: 'Go away' })],
  ])('leads to the login, with a word why, when that server %s', async (_, words, spoil) => {
    await enter();
    choose(2);
    spoil();
    await game.exitGameAndEnterNewRole();
    expectReport(words);
    // The player reads the server's own reason once, not the general words about the network that
    // a silent server leads to.
    expect([tips, openLogin.mock.calls.length, state()]).toEqual([[words], 1, OUTSIDE]);
  });

  it('follows the platform to another account, once at a time', async () => {
    const { key } = accounts.add('Noor');
    await enter();
    signIn(key);
    const change = game.changeAccount(false);
    // Comes while the first change is still running, and is turned away with a report instead of
    // starting a second one.
    await game.changeAccount(false);
    expectReport('_hangeAccountIng');
    await change;
    expect(state()).toEqual({ isConnected: true, player: 'Noor' });
    // With `true` the account itself is given up, so the way ends at the login scene with no
    // account left.
    await game.changeAccount(true);
    expect([Game.AppSdk.getAccountInfo(), openLogin.mock.calls.length, state()]).toEqual([undefined, 1, OUTSIDE]);
  });

  it('follows him also when he is just going over to another server', async () => {
    const { key } = accounts.add('Noor');
    await enter();
    choose(2);
    const { received, misbehaviour } = servers[1]!;
    misbehaviour.silent = 'CmdPlayerLoginReqMsg';
    const change = game.exitGameAndEnterNewRole();
    // Waits until the login request has reached the silent server, so that the account changes in
    // the middle of the move.
    await until(() => expect(received).toHaveLength(1));
    signIn(key);
    await Promise.all([change, game.changeAccount(false)]);
    expectReport('角色登录失败');
    // The overtaken move fails and is reported, but must not open the login scene: the change of
    // account has taken over and brings the new player in.
    expect([openLogin.mock.calls.length, state(), isVeiled()]).toEqual([0, { isConnected: true, player: 'Noor' }, false]);
  });
});

describe('after a lost connection', () => {
  const TECH = CacheSubEnum.Sub_CmdTechEnum;
  const caches = () => GameCacheMgr.instance;
  // Numbers of rows that the client holds, items first. `CmdItem` comes with the entry, while
  // `CmdTech` has to be subscribed, so the two show both ways of renewal.
  const rows = () => (['CmdItem', 'CmdTech'] as const).map((name) => caches().getValues(name)?.length);

  beforeEach(async () => {
    // Makes the role
    await game.enterGameAfterLogin();
    const { store } = server;
    for (const refId of [1, 2]) {
      store.put('CmdItem', { refId, number: refId }, refId);
      store.put('CmdTech', { refId, level: refId }, refId);
    }
    // The rows were stored after the first login, so the client enters once more to have them.
    await enter();
    await settled();
    await Game.AppGameCacheMgr.getSubCache(TECH);
    expect(rows()).toEqual([2, 2]);
    hooks = [];
    server.received.length = 0;
  });

  it('the role has what the server has now, and rows that are still there stay the same objects', async () => {
    const item = caches().get('CmdItem', 1);
    // Cuts the connection from the server's side. The changes that follow are made while the
    // client is away, so only a renewal can bring them.
    for (const { socket } of server.sessions) socket.terminate();
    server.store.put('CmdItem', { number: 7 }, 1);
    server.store.remove('CmdItem', { refId: 2 }, 2);
    server.store.remove('CmdTech', { refId: 2 }, 2);
    await until(() => expect(hooks).toContain('controller onReconnectEnd'));
    expect(hooks).toEqual(inOrder('onReconnectStart', 'onReconnectEnd'));
    expect(rows()).toEqual([1, 1]);
    // The same object, with its number changed in place: code that kept a reference to the row
    // before the break goes on seeing current values.
    expect(caches().get('CmdItem', 1)).toBe(item);
    expect(item).toMatchObject({ number: 7 });
    expect(state()).toEqual(INSIDE);
  });

  it('the new one is watched, too, whatever a hook does', async () => {
    const { sessions } = server;
    // The second round is the real test: it breaks the connection made in the first, after a hook
    // has thrown there.
    for (const times of [1, 2]) {
      const end = vi.fn(fail);
      controller.onReconnectEnd = end;
      for (const { socket } of sessions) socket.terminate();
      await until(() => expect(end).toHaveBeenCalled());
      expectReport('broken');
      // `times` stands on both sides only to show in a failed comparison which round it was.
      await until(() => expect([times, state()]).toEqual([times, INSIDE]));
    }
  });

  it('the new one may be lost as well, with an answer that a hook waits for', async () => {
    const { sessions, misbehaviour, received } = server;
    misbehaviour.drop = 'CmdSystemSyncTimeReqMsg';
    for (const { socket } of sessions) socket.terminate();
    await until(() => expect(received).toContain('CmdSystemSyncTimeReqMsg'));
    misbehaviour.drop = undefined;
    const ends = (): number => hooks.filter((hook) => hook === 'controller onReconnectEnd').length;
    // Two ends, one for each reconnect: the lost answer doesn't leave the first hanging, and the
    // loading veil is gone after the second.
    await until(() => expect([ends(), state(), isVeiled()]).toEqual([2, INSIDE, false]));
  });

  it('a player who leaves before all is renewed stays outside', async () => {
    let goOn: (() => void) | undefined;
    controller.onReconnectEnd = () => new Promise<void>((resolve) => (goOn = resolve));
    for (const { socket } of server.sessions) socket.terminate();
    await until(() => expect(goOn).toBeDefined());
    await game.exitGameToLogin();
    goOn!();
    // Gives the interrupted reconnect time to go on, if it wrongly did, before the player is
    // checked to be outside still.
    await FW.Task.delay(1500);
    expect([Game.AppNetwork.isManualClose, state()]).toEqual([true, OUTSIDE]);
  });

  it('no row goes when the connection breaks again, until there is one', async () => {
    const { sessions, store, misbehaviour } = server;
    store.remove('CmdItem', { refId: 2 }, 2);
    misbehaviour.drop = 'CmdCacheSubReqMsg';
    for (const { socket } of sessions) socket.terminate();
    await until(() => expect(hooks).toContain('controller onReconnectEnd'));
    expectReport('重连失败');
    expect(rows()).toEqual([2, 2]);
    misbehaviour.drop = undefined;
    await Game.AppNetwork.netTipConnection();
    // Only now is the missing item believed to be gone. Both `CmdTech` rows stay because the
    // server still has them.
    expect(rows()).toEqual([1, 2]);
  });

  it.each([
    {
      case: 'the server refuses a renewal',
      result: undefined,
      // The entry itself succeeds, so the deleted item goes. The refused `CmdTech` keeps its two
      // rows, and the reconnect still counts as successful.
      spoil: ({ misbehaviour }: GameServer) => void (misbehaviour.refuse = { name: 'CmdCacheSubReqMsg', content: '' }),
      asked: 4,
      left: [1, 2],
    },
    {
      case: 'the role is gone',
      result: 'fail, reconnectServer player null',
      // The login finds no role. Unlike a first entry, a reconnect must not register a new one, so
      // it ends after one request and leaves the rows alone.
      spoil: () => void (accounts.all[0]!.roles.length = 0),
      asked: 1,
      left: [2, 2],
    },
    {
      case: 'the server has a queue now',
      result: 'server_queue',
      spoil: () =>
        vi.spyOn(LoginUtil.instance, 'playerLogin').mockResolvedValueOnce({
          rsp: { status: 0, sdkUserType: 0, sdkLinkKey: '', cmdPlayerWait: { waitIndex: 3, loginNumber: 50 } },
          errMsg: undefined,
        }),
      asked: 0,
      left: [2, 2],
    },
  ])('no row goes for want of an answer: $case', async ({ result, spoil, asked, left }) => {
    server.store.remove('CmdItem', { refId: 2 }, 2);
    spoil(server);
    expect(await game.reconnectServerEasy()).toBe(result);
    expect(rows()).toEqual(left);
    const requests = ['CmdPlayerLoginReqMsg', 'CmdPlayerEnterReqMsg', 'CmdTaskSevenDayInfoByDayReqMsg', 'CmdCacheSubReqMsg'];
    // The list is in the order of the way back, and `asked` tells how far it got: 4 for all, 1 for
    // the login only, 0 where the login is mocked. The set drops repeated requests.
    expect([...new Set(server.received)]).toEqual(requests.slice(0, asked));
    expect(isVeiled()).toBe(false);
  });

  it.each([
    { case: 'there is no war any more', isOpen: false, result: '没有跨服战了', logins: 0 },
    { case: 'the role has never gone there', mode: undefined, result: undefined, logins: 0 },
    { case: 'the player is at home', needed: false, result: undefined, logins: 0 },
    { case: 'the role fights there', result: undefined, logins: 1 },
    { case: 'the other server refuses', joins: false, result: 'checkConnectCrossServer fail', logins: 1 },
  ])('the war between servers goes on as it has to: $case', async ({ result, logins, ...war }) => {
    // The defaults are spread over by the row, not given in the destructuring: `mode: undefined`
    // has to stay undefined for a role that has never gone there, and a destructuring default
    // would turn it into 0.
    const { isOpen, mode, needed, joins } = { isOpen: true, mode: 0, needed: true, joins: true, ...war };
    const { ModelCrossService: crossServer } = Game.ModelMgr;
    vi.spyOn(crossServer, 'checkIsOpen').mockReturnValue(isOpen);
    vi.spyOn(crossServer, 'checkNeedReconnect').mockReturnValue(needed);
    const join = vi.spyOn(crossServer, 'checkConnectCrossServerAndLogin').mockResolvedValue(joins);
    crossServer.loginModeLst = mode;
    await Game.AppNetwork1.connectServer(2);
    expect([await game.reconnectCrossServer(), join.mock.calls.length]).toEqual([result, logins]);
  });

  it('the war waits for the home server, but not for ever, and as long in a fast battle', async () => {
    clock.scale = 2;
    // The clock is shared by the tests, so its speed is set back even if an assertion fails.
    onTestFinished(() => void (clock.scale = 1));
    const { ModelCrossService: crossServer } = Game.ModelMgr;
    vi.spyOn(crossServer, 'checkIsOpen').mockReturnValue(true);
    vi.spyOn(crossServer, 'checkNeedReconnect').mockReturnValue(true);
    crossServer.loginModeLst = 0;
    await Game.AppNetwork1.connectServer(2);
    const home = vi.spyOn(Game.AppNetwork.netSocket, 'isCanSendAndNotReconnecting').mockReturnValue(false);
    const start = clock.unscaledNow;
    expect(await game.reconnectCrossServer()).toBe('本服socket还没有连接');
    expect(home).toHaveBeenCalledTimes(11);
    // Eleven looks have ten waits between them. Waits of 666 ms that followed the doubled clock
    // would end after about 3330 ms, short of the 5994 asked for here.
    expect(clock.unscaledNow - start).toBeGreaterThan(9 * 666);
  });
});

function fail(): unknown {
  throw new Error('broken');
}

/**
 * `onInitGame` gives `model onInitGame` and then `controller onInitGame`: a hook has run through
 * both before the next one begins.
 */
const inOrder = (...names: string[]): string[] => names.flatMap((hook) => [`model ${hook}`, `controller ${hook}`]);
