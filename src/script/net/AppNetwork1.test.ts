import { beforeEach, expect, it, onTestFinished, vi } from 'vitest';
import type { GameServer } from '../../../localserver/game/GameServer';
import { startGameServer } from '../../../tests/kit/network';
import { clock } from '../../engine';
import { logSink } from '../../framework/base/log';
import { NetSocket } from '../../framework/net/NetSocket';
import { Game } from '../Game';
import { AppNetwork } from './AppNetwork';
import { AppNetwork1 } from './AppNetwork1';

let home: AppNetwork;
let cross: AppNetwork1;
let server: GameServer;
let answeredBy: unknown[];

beforeEach(async () => {
  answeredBy = [];
  const { write } = logSink;
  logSink.write = () => {};
  const listener = (_: unknown, socketName?: string): unknown => answeredBy.push(socketName);
  NetSocket.msgEventProxy.addFunctionListener('CmdSystemSyncTimeRspMsg', listener);
  onTestFinished(() => {
    vi.restoreAllMocks();
    logSink.write = write;
    NetSocket.msgEventProxy.removeFunctionListener('CmdSystemSyncTimeRspMsg', listener);
  });
  vi.spyOn(Game, 'onLogin', 'get').mockReturnValue(false);
  server = await startGameServer();
  home = AppNetwork.instance;
  cross = AppNetwork1.instance;
  for (const front of [home, cross]) {
    expect(await front.connectServer(1)).toBeUndefined();
    onTestFinished(() => front.destroy());
  }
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
  await vi.waitFor(() => expect(server.sessions.size).toBe(1));
  expect([cross.isConnectedState(), home.isConnectedState()]).toEqual([false, true]);
  cross.setAutoCloseDelayTime();
  cross.showNetTip(true);
  await vi.waitFor(() => expect(cross.isCanSendAndNotReconnecting()).toBe(true));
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
  await vi.waitFor(() => expect(server.received).toHaveLength(1));
  await vi.waitFor(() => expect(cross.netSocket.isDisconnect).toBe(true));
  clock.advance(6000);
  await vi.waitFor(() => expect(ended).toHaveBeenCalledWith(false));
});

it('says nothing of a reconnect that another connection has overtaken', async () => {
  const ended = vi.spyOn(Game.GameUtil, 'onReconnectEnd1');
  const login = vi.spyOn(Game.GameUtil, 'reconnectCrossServer').mockImplementationOnce(async () => {
    await cross.connectServer(1);
    return 'fail';
  });
  cross.showNetTip(true);
  await vi.waitFor(() => expect(cross.isCanSendAndNotReconnecting()).toBe(true));
  expect([login.mock.calls.length, ended.mock.calls.length]).toEqual([1, 0]);
});
