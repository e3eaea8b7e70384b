import { beforeEach, expect, it, onTestFinished } from 'vitest';
import type { GameServer } from '../../localserver/game/GameServer';
import { startGameServer } from '../../tests/kit/network';
import { logSink } from '../framework/base/log';
import { GameCacheMgr } from '../framework/cache/GameCacheMgr';
import { CacheSubEnum } from '../netProto/CmdInterface';
import { AppGameCacheMgr } from './AppGameCacheMgr';
import { AppNetwork } from './net/AppNetwork';

const TECH = CacheSubEnum.Sub_CmdTechEnum;

let server: GameServer;
const manager = AppGameCacheMgr.instance;

beforeEach(async () => {
  const { write } = logSink;
  logSink.write = () => {};
  onTestFinished(() => void (logSink.write = write));
  server = await startGameServer();
  server.store.put('CmdTech', { refId: 1, level: 4 }, 1);
  expect(await AppNetwork.instance.connectServer(1)).toBeUndefined();
  onTestFinished(() => AppNetwork.instance.destroy());
});

it('subscribes a cache when somebody first needs it, and again when he insists', async () => {
  const cache = await manager.getSubCache(TECH);
  expect(cache.getValues()).toMatchObject([{ refId: 1, level: 4 }]);
  server.store.put('CmdTech', { level: 5 }, 1);
  expect((await manager.getSubCache(TECH)).getValues()).toMatchObject([{ level: 4 }]);
  expect((await manager.getSubCache(TECH, true)).getValues()).toMatchObject([{ level: 5 }]);
  expect(server.received).toEqual(['CmdCacheSubReqMsg', 'CmdCacheSubReqMsg']);
});

it('asks for a cache again that could not be renewed after a reconnect', async () => {
  await manager.getSubCache(TECH);
  server.misbehaviour.refuse = { name: 'CmdCacheSubReqMsg', content: '' };
  GameCacheMgr.instance.updateLastCacheKeyAll();
  await manager.updateSubCache();
  GameCacheMgr.instance.fixCacheByLastCacheKeyAll();
  expect(GameCacheMgr.instance.getValues('CmdTech')).toEqual([]);
  server.misbehaviour.refuse = undefined;
  expect((await manager.getSubCache(TECH)).getValues()).toHaveLength(1);
});
