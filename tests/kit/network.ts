import { readFile } from 'node:fs/promises';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { runInThisContext } from 'node:vm';
import { onTestFinished } from 'vitest';
import { WebSocket, WebSocketServer } from 'ws';
import { GameServer } from '../../localserver/game/GameServer';
import { readProtocol } from '../../localserver/protocol';
import { clock, host } from '../../src/engine';
import type { Socket } from '../../src/engine';
import { BaseImpl } from '../../src/framework/base/BaseImpl';
import { GameCacheMgr } from '../../src/framework/cache/GameCacheMgr';
import { ProtoCoder } from '../../src/framework/net/ProtoCoder';
import { later } from '../../src/script/later';

const protocol = readProtocol();

/** A game server of the test's own on a real socket, the protocol loaded, and a clock that runs by itself. */
export async function startGameServer(): Promise<GameServer> {
  runInThisContext(await readFile('build/site/subproto/protoCompiled.js', 'utf8'));
  ProtoCoder.init();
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
  await GameCacheMgr.instance.loadProtoCache();
  GameCacheMgr.instance.init();

  onTestFinished(async () => {
    for (const socket of sockets.clients) socket.terminate();
    sockets.close();
    await new Promise((closed) => void http.close(closed));
    clearInterval(frames);
    GameCacheMgr.instance.destroy();
    host.openSocket = openSocket;
    later.servers.getServerInfoById = getServerInfoById;
    BaseImpl.showLog = showLog;
  });
  return game;
}
