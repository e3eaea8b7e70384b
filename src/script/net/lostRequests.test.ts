/*
 * Loses single requests while a player logs in, plays, reconnects or asks the account server, and
 * checks that he gets on each time. A `Loss` silences one kind of request and can tell when that
 * has been met: `over` matches addresses with a pattern on the client's side, `ofGame` takes a
 * message name on the game server's side. A test arms its loss before the action that is to run
 * into it, then lets the clock run until the client has recovered. One more test slows the answers
 * down instead of losing them.
 */
import { expect, it, onTestFinished } from 'vitest';
import { advance, expectReport, tap, until } from '../../../tests/kit';
import { enterGame, panel, reconnect, settled, startGame } from '../../../tests/kit/game';
import type { Client } from '../../../tests/kit/game';
import { clock, loader } from '../../engine';
import { FW } from '../../framework/FW';
import { SceneLogin } from '../controller/login/SceneLogin';
import { Game } from '../Game';
import type { RequestName } from './messages';

interface Loss {
  /** Loses the next request of a kind. */
  lose(client: Client): void;
  /**
   * True once `silent` is empty again. With `over` nothing here empties it, so that is left to the
   * kit, when a request matches; with `ofGame` the loop below does it.
   */
  wasLost(client: Client): boolean;
  report?: string;
}

const over = (silent: RegExp): Loss => ({
  lose: ({ misbehaviour }) => void (misbehaviour.silent = silent),
  wasLost: ({ misbehaviour }) => !misbehaviour.silent,
});

const ofGame = (name: RequestName, report?: string): Loss => ({
  lose({ server }) {
    const { misbehaviour, received } = server;
    misbehaviour.silent = name;
    // An earlier request of the same name would otherwise count as the lost one, and the silence
    // would end before anything was lost.
    received.length = 0;
    // Looks once a second whether the request has arrived. The server lists it in `received`
    // though it stays silent, and from then on a repeated request gets its answer.
    const next = (): void => {
      if (received.includes(name)) misbehaviour.silent = undefined;
      // Whatever the player does, others go on
      server.pushAll('CmdPlayerBroMsg', {});
    };
    clock.unscaledLoop(1000, null, next);
    // Without this the loop would go on pushing messages to the server of a finished test.
    onTestFinished(() => clock.clear(null, next));
  },
  wasLost: ({ server }) => !server.misbehaviour.silent,
  ...(report && { report }),
});

it.each<[what: string, loss: Loss]>([
  ['a file of data', over(/^res\/.*\.(txt|json)/)],
  ['a picture', over(/\.(webp|png)/)],
  ['the server list', over(/^https?:.*\.json/)],
  ['the account', over(/\/center\b/)],
  ['the login', ofGame('CmdPlayerLoginReqMsg')],
  ['the state of the role', ofGame('CmdPlayerEnterReqMsg')],
  ['other rows', ofGame('CmdCacheSubReqMsg', '请求超时')],
])('a player comes in although a request for %s is lost', async (_, loss) => {
  const client = await startGame();
  Game.GameUtil.isNeedShowNotice = false;
  Game.ModelMgr.ModelServer.cmdUser = undefined;
  // Reports success to the callback at once, so that the login goes on without anybody at a
  // dialog.
  Game.AppSdk.showSdkLogin = async (callback, caller) => {
    await callback?.call(caller as object, true);
  };
  loss.lose(client);
  // Taken from the game's clock, which `advance` moves on, so the limit of 20 seconds below
  // doesn't depend on the speed of the machine.
  const begun = clock.unscaledNow;
  await Game.CtrlMgr.CtrlLogin.loadSceneLogin();
  while (!Game.onMainCity) {
    await advance(100);
    const com = FW.GamePanelMgr.getGamePanelByClass(SceneLogin)?.com;
    // Whenever he can, he tries again
    if (com?.tmc('状态').selectedPage === '准备') await tap(com, '按钮_进入');
  }
  const seconds = (clock.unscaledNow - begun) / 1000;
  // The city may be there before the login panel has gone.
  await until(() => !FW.GamePanelMgr.getGamePanelByClass(SceneLogin));
  await settled();
  expect(loss.wasLost(client)).toBe(true);
  // Only a loss with a report goes further, so the limit of 20 seconds holds for "other rows"
  // alone.
  if (!loss.report) return;
  expectReport(loss.report);
  expect(seconds).toBeLessThan(20);
});

const openMail = async (): Promise<unknown> => (await Game.CtrlMgr.getCtrlMail())!.showPanelMail();
/**
 * A picture that is already loaded would cause no request, and the loss would never be met.
 */
async function openTurntable(): Promise<void> {
  // Other tests may have loaded it already
  loader.drop('res/ui/bagTurntable_atlas0.webp');
  await (await Game.CtrlMgr.getCtrlBag())!.showPanelTurntable(0);
}

it.each<[what: string, name: string, open: () => Promise<unknown>, loss: Loss]>([
  ['a file of data', 'PanelMail', openMail, over(/^res\/.*\.(txt|json)/)],
  ['a picture', 'PanelTurntable', openTurntable, over(/^res\/.*\.(webp|png)/)],
  ['an answer of the game server', 'PanelMail', openMail, ofGame('CmdMailListReqMsg', '请求超时')],
])('a player in the game gets on although %s is lost', async (_, name, open, loss) => {
  const client = await enterGame();
  loss.lose(client);
  // Not awaited, since the opening may hang on the very request that is lost.
  void open();
  await until(() => loss.wasLost(client));
  // A lost answer costs the connection: the test waits for a second one that is ready to send,
  // then opens the panel anew. After a lost file the first opening has to get there by itself.
  if (loss.report) {
    const { AppNetwork } = Game;
    await until(() => AppNetwork.netSocket.connection > 1 && AppNetwork.isCanSendAndNotReconnecting());
    expectReport(loss.report);
    void open();
  }
  await panel(name);
  // A panel that stands under a veil that stays would be of no use to the player.
  expect(Game.CtrlMgr.CtrlLoading.isShowLoading()).toBe(false);
});

it('a player gets on although an answer is lost that the client waits for after a reconnect', async () => {
  const client = await enterGame();
  const loss = ofGame('CmdSystemSyncTimeReqMsg');
  // Handed over as a callback, since the request to be lost is one that the reconnect itself
  // brings about.
  const session = await reconnect(client, () => loss.lose(client));
  expect([loss.wasLost(client), session.role]).toEqual([true, client.player.role]);
  expectReport('请求超时');
  expect(Game.AppNetwork.isCanSendAndNotReconnecting()).toBe(true);
});

it('a player on a weak line comes back although he taps the veil', async () => {
  const { player, server } = await enterGame();
  const { AppNetwork, CtrlMgr } = Game;
  const { netSocket } = AppNetwork;
  const { connection } = netSocket;
  // Set before the line is cut, so that the new connection already meets the slow answers.
  server.misbehaviour.delay = 3000;
  player.socket.terminate();
  await until(() => netSocket.connection > connection && AppNetwork.isCanRemoveLoading());
  await tap(FW.GameSceneMgr.loadingRoot.children[0]!);
  await until(() => !CtrlMgr.CtrlLoading.isShowLoading() && AppNetwork.isCanSend());
  // Exactly one more: the tap on the veil must not begin another connection beside the one that is
  // just coming up.
  expect(netSocket.connection).toBe(connection + 1);
});

it('a lost answer of the account server doesn’t hold up the next ones', async () => {
  const { misbehaviour } = await startGame();
  misbehaviour.silent = /\/center\b/;
  const ask = () => Game.AppNetwork.sendHttp('CmdUserPlayerInfoReqMsg', { userId: Game.ModelMgr.ModelServer.cmdUser!.id });
  // Both are asked at once, but only the first meets the silence. It ends with undefined instead
  // of rejecting, or `Promise.all` would fail as a whole.
  const [lost, next] = await Promise.all([ask(), ask()]);
  expect([lost, !!next]).toEqual([undefined, true]);
});
