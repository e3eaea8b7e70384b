import { readFile } from 'node:fs/promises';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { runInThisContext } from 'node:vm';
import { expect, onTestFinished, vi } from 'vitest';
import { WebSocket, WebSocketServer } from 'ws';
import { GameServer } from '../../localserver/game/GameServer';
import { readProtocol } from '../../localserver/protocol';
import { clock, host } from '../../src/engine';
import type { Socket } from '../../src/engine';
import { BaseImpl } from '../../src/framework/base/BaseImpl';
import { GameCacheMgr } from '../../src/framework/cache/GameCacheMgr';
import { ProtoCoder } from '../../src/framework/net/ProtoCoder';
import { later } from '../../src/script/later';
import { leftovers } from './traces';

const protocol = readProtocol();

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

/** A game server of the test's own on a real socket, the protocol loaded, and a clock that runs by itself. */
export async function startGameServer(): Promise<GameServer> {
  await freshCaches();
  const game = new GameServer((await protocol).game);
  const http = createServer();
  const sockets = new WebSocketServer({ server: http, path: '/server' });
  sockets.on('connection', game.connect);
  await new Promise<void>((ready) => void http.listen(0, '127.0.0.1', ready));

  const { openSocket } = host;
  const { getServerInfoById } = later.servers;
  const { showLog } = BaseImpl;
  host.openSocket = (address) => new WebSocket(address) as unknown as Socket;
  later.servers.getServerInfoById = () => ({ address: '127.0.0.1', port: (http.address() as AddressInfo).port });
  BaseImpl.showLog = false;
  const frames = setInterval(() => clock.advance(16), 4);

  const { timers } = leftovers();
  onTestFinished(async () => {
    // Whatever a front still waits for must end by itself
    await vi.waitFor(() => expect(leftovers().timers).toBeLessThanOrEqual(timers), 2000);
    for (const socket of sockets.clients) socket.terminate();
    sockets.close();
    await new Promise((closed) => void http.close(closed));
    clearInterval(frames);
    host.openSocket = openSocket;
    later.servers.getServerInfoById = getServerInfoById;
    BaseImpl.showLog = showLog;
  });
  return game;
}
