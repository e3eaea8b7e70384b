import { beforeEach, expect, it, vi } from 'vitest';
import type { GameServer } from '../../../localserver/game/GameServer';
import { expectReport, until } from '../../../tests/kit';
import { startGame } from '../../../tests/kit/game';
import { clock } from '../../engine';
import { NetSocket } from '../../framework/net/NetSocket';
import { Game } from '../Game';
import type { AppNetwork } from './AppNetwork';
import type { AppNetwork1 } from './AppNetwork1';

let home: AppNetwork;
let cross: AppNetwork1;
let server: GameServer;
let answeredBy: (string | undefined)[];

beforeEach(async () => {
  ({ server } = await startGame());
  ({ AppNetwork: home, AppNetwork1: cross } = Game);
  vi.spyOn(Game.GameUtil, 'reconnectCrossServer').mockResolvedValue(undefined);
  for (const front of [home, cross]) expect(await front.connectServer(1)).toBeUndefined();
  answeredBy = [];
  NetSocket.msgEventProxy.addListener('CmdSystemSyncTimeRspMsg', home, (_, socketName) => answeredBy.push(socketName));
});

it('takes what is meant for the cross server, by request, by name or while the war runs', async () => {
  await home.send('CmdSystemSyncTimeReqMsg', { crossServerId: 3 });
  home.setMessageNameSendSocket(['CmdSystemSyncTimeReqMsg'], 1);
  await home.send('CmdSystemSyncTimeReqMsg');
  await home.send('CmdSystemSyncTimeReqMsg', { crossServerId: 0 });
  home.setMessageNameSendSocket(undefined);
  await home.send('CmdSystemSyncTimeReqMsg');
  expect(answeredBy).toEqual(['socket1', 'socket1', 'default', 'default']);
  home.messageNameWorldSceneUseNetSocket1 = true;
  expect(home.getNetSocketIndex('CmdWorldMapInfoReqMsg')).toBe(1);
  home.messageNameWorldSceneUseNetSocket1 = false;
});

it('closes after a quiet time, and comes back when the war wants it', async () => {
  const login = vi.spyOn(Game.GameUtil, 'reconnectCrossServer');
  cross.setAutoCloseDelayTime(800);
  await until(() => expect(server.sessions.size).toBe(1));
  expect([cross.isConnectedState(), home.isConnectedState()]).toEqual([false, true]);
  cross.setAutoCloseDelayTime();
  cross.showNetTip(true);
  await until(() => expect(cross.isCanSendAndNotReconnecting()).toBe(true));
  expect(login).toHaveBeenCalledOnce();
  await cross.send('CmdSystemSyncTimeReqMsg');
  expect(answeredBy).toEqual(['socket1']);
});

it('gives up on a login that stays without an answer', async () => {
  const ended = vi.spyOn(Game.GameUtil, 'onReconnectEnd1');
  vi.spyOn(Game.GameUtil, 'reconnectCrossServer').mockImplementationOnce(async () => {
    await cross.sendNow('CmdSystemSyncTimeReqMsg');
    return 'fail';
  });
  server.misbehaviour.drop = 'CmdSystemSyncTimeReqMsg';
  cross.showNetTip(true);
  await until(() => expect(server.received).toHaveLength(1));
  await until(() => expect(cross.netSocket.isDisconnect).toBe(true));
  clock.advance(6000);
  await until(() => expect(ended).toHaveBeenCalledWith(false));
  expectReport('重连失败');
});

it('says nothing of a reconnect that another connection has overtaken', async () => {
  const ended = vi.spyOn(Game.GameUtil, 'onReconnectEnd1');
  const login = vi.spyOn(Game.GameUtil, 'reconnectCrossServer').mockImplementationOnce(async () => {
    await cross.connectServer(1);
    return 'fail';
  });
  cross.showNetTip(true);
  await until(() => expect(cross.isCanSendAndNotReconnecting()).toBe(true));
  expect([login.mock.calls.length, ended.mock.calls.length]).toEqual([1, 0]);
});
