/*
 * Checks when a cache that the entry leaves out is asked for, and what becomes of its rows when a
 * renewal is refused. Each test enters the game, puts a row into the server's store and then
 * counts requests or compares rows. `renew` plays the reconnect by hand, so that a refusal can be
 * set just before it.
 */
import { beforeEach, expect, it } from 'vitest';
import type { GameServer } from '../../localserver/game/GameServer';
import { enterGame } from '../../tests/kit/game';
import { GameCacheMgr } from '../framework/cache/GameCacheMgr';
import { CacheSubEnum } from '../netProto/CmdInterface';
import type { AppGameCacheMgr } from './AppGameCacheMgr';
import { Game } from './Game';

/** Of which nobody asks at entry. */
const KIND = CacheSubEnum.Sub_CmdSundriesEnum;

let server: GameServer;
let manager: AppGameCacheMgr;

beforeEach(async () => {
  ({ server } = await enterGame());
  manager = Game.AppGameCacheMgr;
  server.store.put('CmdSundries', { refId: 1, number: 4 }, 1);
  server.received.length = 0;
});

it('subscribes a cache when somebody first needs it, and again when he insists', async () => {
  const cache = await manager.getSubCache(KIND);
  expect(cache.getValues()).toMatchObject([{ refId: 1, number: 4 }]);
  server.store.put('CmdSundries', { number: 5 }, 1);
  expect((await manager.getSubCache(KIND)).getValues()).toMatchObject([{ number: 4 }]);
  expect((await manager.getSubCache(KIND, true)).getValues()).toMatchObject([{ number: 5 }]);
  expect(server.received).toEqual(['CmdCacheSubReqMsg', 'CmdCacheSubReqMsg']);
});

/** As after a reconnect at which the server sends nothing of this cache. */
async function renew(): Promise<void> {
  const caches = GameCacheMgr.instance;
  // Has to come before the renewal, and the sweep after it: the caches that `updateSubCache`
  // answers are handed over as those to leave alone.
  caches.updateLastCacheKeyAll();
  caches.fixCacheByLastCacheKeyAll(await manager.updateSubCache());
}

it.each([
  ['somebody needs it', () => manager.getSubCache(KIND)],
  ['the connection has been renewed once more', renew],
])('keeps the rows of a cache that could not be renewed until %s', async (_, ask) => {
  server.store.put('CmdSundries', { refId: 2, number: 1 }, 2);
  const cache = await manager.getSubCache(KIND);
  server.store.remove('CmdSundries', { refId: 2 }, 2);
  server.misbehaviour.refuse = { name: 'CmdCacheSubReqMsg', content: '' };
  await renew();
  expect(cache.getValues()).toMatchObject([{ refId: 1 }, { refId: 2 }]);
  server.misbehaviour.refuse = undefined;
  // Row 2 goes in two ways: `getSubCache` finds the cache outdated, asks and fixes it alone, while
  // `renew` leaves that to the sweep over all.
  await ask();
  expect(cache.getValues()).toMatchObject([{ refId: 1 }]);
});
