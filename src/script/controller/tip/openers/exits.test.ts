/*
 * Checks how pushes from the server bring a player out to the login, and how he goes on with the
 * app of another package. `loadSceneLogin` is replaced by a counter, so `logins` says how often he
 * was brought out while no scene is loaded. Pushes come through the test server or, where two must
 * meet, straight from `NetSocket.msgEventProxy`.
 */
import { beforeEach, expect, it, onTestFinished, vi } from 'vitest';
import { expectReport, tap, until } from '../../../../../tests/kit';
import { enterGame, open, panel, settled } from '../../../../../tests/kit/game';
import type { Player } from '../../../../../tests/kit/game';
import { boot } from '../../../../framework/boot';
import { FW } from '../../../../framework/FW';
import { NetSocket } from '../../../../framework/net/NetSocket';
import { Game } from '../../../Game';
import { PanelTip } from '../boxes/PanelTip';
import { PanelTip4 } from '../boxes/PanelTip4';
import { PanelNotice } from '../notices/PanelNotice';

let game: Player;
let logins: number;
beforeEach(async () => {
  game = await enterGame();
  logins = 0;
  vi.spyOn(Game.CtrlMgr.CtrlLogin, 'loadSceneLogin').mockImplementation(async () => {
    logins++;
  });
});

it('lets the player read that somebody else has logged in, before it brings him out', async () => {
  const told = vi.spyOn(Game.AppSdk, 'playerOffline');
  // An open notice must neither keep the box from appearing nor be left over once he is out.
  await open(PanelNotice, { id: 7, content: 'News', needOpenSound: false });
  game.player.push('CmdPlayerOfflineBroMsg', { type: 1 });
  const { com } = await panel(PanelTip4);
  // The sockets are closed before the box opens, so no session is left, while the login still
  // waits for his tap.
  expect([game.server.sessions.size, game.tips, logins]).toEqual([0, [], 0]);
  await tap(com, '按钮_确定');
  await until(() => logins === 1 && FW.GamePanelMgr.isNoPanel());
  expect([game.tips, told.mock.calls.length]).toEqual([[], 1]);
});

it('lets him read it while he comes back after a lost connection, too', async () => {
  const { AppNetwork } = Game;
  // Slow answers stretch the reconnecting, so that the push can arrive in the middle of it.
  game.server.misbehaviour.delay = 500;
  game.player.socket.terminate();
  await until(() => AppNetwork.reconnects > 0 && AppNetwork.isCanRemoveLoading() && AppNetwork.isSocketBusy());
  // To all sessions, because the socket that the player entered with is gone.
  game.server.pushAll('CmdPlayerOfflineBroMsg', { type: 1 });
  await tap((await panel(PanelTip4)).com, '按钮_确定');
  await until(() => logins === 1);
});

// A kick of type 2 isn't a login elsewhere with a box to read, so it brings him out at once, with
// a tip. Status 3 is maintenance and does the same; status 2 changes nothing. With both, two tips
// appear but he is brought out once.
it.each([
  { kick: 2, status: undefined, tips: ['该账号在其它地方登录'] },
  { kick: undefined, status: 3, tips: ['服务器维护中'] },
  { kick: undefined, status: 2, tips: [] },
  { kick: 2, status: 3, tips: ['服务器维护中', '该账号在其它地方登录'] },
])('brings the player out once with $tips', async ({ kick, status, tips }) => {
  // Both arrive before either has closed the connection
  const { msgEventProxy } = NetSocket;
  if (status) msgEventProxy.dispatchEvent('CmdServerStatusBroMsg', { serverStatus: status, serverId: 1 });
  if (kick) msgEventProxy.dispatchEvent('CmdPlayerOfflineBroMsg', { type: kick });
  await until(() => game.tips.length === tips.length);
  // A second login would come late, so everything is given time to finish before counting.
  await settled();
  await until(() => !Game.CtrlMgr.CtrlLoading.isShowLoading());
  expect([game.tips, logins]).toEqual([tips, tips.length ? 1 : 0]);
});

it('goes on with the app of a server’s package once the player agrees', async () => {
  const [former, formerLanguages] = [boot._new_custom_language_info, boot._former_custom_language_info];
  // `boot` is shared with the other tests, so its addresses are put back even if this one fails.
  onTestFinished(() => {
    boot._new_custom_language_info = former;
    boot._former_custom_language_info = formerLanguages;
  });
  const steps: unknown[] = [];
  const { AppSdk } = Game;
  vi.spyOn(AppSdk, 'setItemLocal').mockImplementation(async (...item) => void steps.push(item));
  vi.spyOn(AppSdk, 'exitApp').mockImplementation(() => void steps.push('exit'));
  const agree = async (): Promise<void> => {
    Game.CtrlMgr.CtrlTip.showSwitchPackageTips(2);
    await tap((await panel(PanelTip)).com, '按钮_确定');
    await settled();
  };
  // With both undefined there is no address, whichever of them the server's number selects. The
  // choice then ends in a report, and nothing is stored.
  boot._new_custom_language_info = boot._former_custom_language_info = undefined;
  await agree();
  expectReport('No package for the server 2');
  expect(steps).toEqual([]);
  boot._new_custom_language_info = { 'zh-CN': { url: 'http://new.test' } };
  await agree();
  await until(() => steps.length === 2);
  // The address must be stored before the app ends, since the next start reads it. The app exits
  // here because it can't restart itself.
  expect(steps).toEqual([['gameUrl', 'http://new.test'], 'exit']);
});
