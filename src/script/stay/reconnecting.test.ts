import { expect, it, vi } from 'vitest';
import { expectReport, tap, texts, until } from '../../../tests/kit';
import { enterGame, panel } from '../../../tests/kit/game';
import type { Player } from '../../../tests/kit/game';
import { Game } from '../Game';
import { PanelTip4 } from '../controller/tip/boxes/PanelTip4';

it.each<[what: string, words: string, spoil: (client: Player) => void]>([
  ['has been started anew', '登录已失效，请重新登录', ({ accounts }) => void (accounts.all.length = 0)],
  ['has the role no more', '该服务器上已没有你的角色', ({ accounts }) => void (accounts.all[0]!.roles.length = 0)],
  [
    'refuses the login',
    'Go away',
    ({ server }) => (server.misbehaviour.refuse = { name: 'CmdPlayerLoginReqMsg', content: 'Go away' }),
  ],
  [
    'refuses the state',
    'Later',
    ({ server }) => (server.misbehaviour.refuse = { name: 'CmdPlayerEnterReqMsg', content: 'Later' }),
  ],
])('a server that %s leads to the login, with a word why', async (_, words, spoil) => {
  const client = await enterGame();
  const login = vi.spyOn(Game.CtrlMgr.CtrlLogin, 'loadSceneLogin').mockResolvedValue(undefined);
  spoil(client);
  client.player.socket.terminate();
  const { com } = await panel(PanelTip4);
  expectReport('重连失败');
  expect([texts(com).includes(words), login.mock.calls.length]).toEqual([true, 0]);
  await tap(com, '按钮_确定');
  await until(() => login.mock.calls.length === 1);
  expect([Game.AppSdk.getAccountInfo(), Game.AppNetwork.isShowingReconnect()]).toEqual([undefined, false]);
});
