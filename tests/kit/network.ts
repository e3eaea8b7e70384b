import { readFile } from 'node:fs/promises';
import { runInThisContext } from 'node:vm';
import { expect, onTestFinished, vi } from 'vitest';
import { WebSocket } from 'ws';
import { CHANNEL_PATH } from '../../localserver/documents';
import type { GameServer } from '../../localserver/game/GameServer';
import type { People } from '../../localserver/people';
import { newOperator } from '../../localserver/routes';
import { serveSite } from '../../localserver/site';
import { clock, host } from '../../src/engine';
import type { Socket } from '../../src/engine';
import { BaseImpl } from '../../src/framework/base/BaseImpl';
import { boot } from '../../src/framework/boot';
import { GameCacheMgr } from '../../src/framework/cache/GameCacheMgr';
import { FW } from '../../src/framework/FW';
import { Http } from '../../src/framework/net/Http';
import { ProtoCoder } from '../../src/framework/net/ProtoCoder';
import { ProtoHttp } from '../../src/framework/net/ProtoHttp';
import { SdkConfig } from '../../src/framework/sdk/SdkConfig';
import { Game } from '../../src/script/Game';
import type { GameUtil } from '../../src/script/GameUtil';
import { ModelMgr } from '../../src/script/model/ModelMgr';
import { ModelServer } from '../../src/script/model/ModelServer';
import { ModuleMgr } from '../../src/script/ModuleMgr';
import { leftovers } from './traces';

/** The protocol of the built client, with caches that last as long as the test. */
export async function freshCaches(): Promise<GameCacheMgr> {
  runInThisContext(await readFile('build/site/subproto/protoCompiled.js', 'utf8'));
  ProtoCoder.init();
  const caches = GameCacheMgr.instance;
  onTestFinished(() => caches.destroy());
  await caches.loadProtoCache();
  caches.init();
  return caches;
}

/** These tests have no views. */
const noVeil = new Proxy({}, { get: () => () => {} });

/** Nobody is in the game, so a new connection has nothing to renew. */
const nobody = () => ({
  reconnectServerEasy: async () => undefined,
  reconnectCrossServer: async () => undefined,
  onReconnectEnd: async () => {},
  onReconnectEnd1: async () => {},
  exitGameToLogin: async () => {},
});

export interface LocalServers {
  /** In the order of the server list. */
  readonly games: readonly GameServer[];
  /** There is one account, "Mira", with the id "1001". */
  readonly people: People;
}

/**
 * A local server of the test's own, of which the client has read the channel's configuration and the server list; the
 * protocols are loaded, and the clock runs by itself.
 */
export async function startServers(): Promise<LocalServers> {
  const operator = newOperator();
  operator.people.add('Mira');
  const site = await serveSite('build/site', { routes: operator });
  const { games, doors } = await operator.servers();

  const { openSocket, fetch: readFiles } = host;
  const { showLog } = BaseImpl;
  const { _mergeBackground_ } = boot;
  host.openSocket = (address) => new WebSocket(address) as unknown as Socket;
  host.fetch = (address, options) => (address.startsWith('http') ? fetch(address, options) : readFiles(address, options));
  BaseImpl.showLog = false;
  const frames = setInterval(() => clock.advance(16), 4);
  const { timers } = leftovers();
  onTestFinished(async () => {
    // Whatever a front still waits for must end by itself
    await vi.waitFor(() => expect(leftovers().timers).toBeLessThanOrEqual(timers));
    for (const { sessions } of games) for (const { socket } of sessions) socket.terminate();
    for (const door of doors.values()) door.close();
    await site.close();
    clearInterval(frames);
    Object.assign(host, { openSocket, fetch: readFiles });
    BaseImpl.showLog = showLog;
    boot._mergeBackground_ = _mergeBackground_;
    Object.assign(ModelServer.instance, new ModelServer());
  });

  await freshCaches();
  runInThisContext(await readFile('build/site/subproto/gcprotoCompiled.js', 'utf8'));
  ProtoHttp.init();
  boot._mergeBackground_ = 1;
  FW.Http = Http.instance;
  FW.SdkConfig = new SdkConfig();
  FW.SdkConfig.parseBackgroundData(await FW.SdkConfig.getBackgroundDataByUrl(new URL(CHANNEL_PATH, site.address).href));
  Game.ModelMgr = ModelMgr.instance;
  Game.ModuleMgr = ModuleMgr.instance;
  Game.GameUtil = nobody() as unknown as GameUtil;
  const { CtrlMgr } = Game;
  Game.CtrlMgr = { CtrlLoading: noVeil } as unknown as typeof CtrlMgr;
  onTestFinished(() => void (Game.CtrlMgr = CtrlMgr));
  await ModelServer.instance.getServerList(false, true);
  ModelServer.instance.selectDefaultServer();
  return { games, people: operator.people };
}

/** The first server of the list, for tests that need no other. */
export const startGameServer = async (): Promise<GameServer> => (await startServers()).games[0]!;
