import { beforeEach, expect, it, vi } from 'vitest';
import { until } from '../../tests/kit';
import { startGame } from '../../tests/kit/game';
import { GameCacheMgr } from '../../src/framework/cache/GameCacheMgr';
import { NetSocket } from '../../src/framework/net/NetSocket';
import { Game } from '../../src/script/Game';
import type { AppNetwork } from '../../src/script/net/AppNetwork';
import type { People } from '../people';
import type { GameServer } from './GameServer';
import { Refusal } from './requests';

let net: AppNetwork;
let people: People;
let server: GameServer;
const mira = { userType: 1, linkKey: '1001', img: '', cmdPlayerClientInfo: {} };

beforeEach(async () => {
  ({ people, server } = await startGame());
  net = Game.AppNetwork;
  await net.connectServer(1);
});

it('lets nobody in without a role', async () => {
  expect(await net.send('CmdPlayerEnterReqMsg')).toBeUndefined();
  expect(await net.send('CmdPlayerLoginReqMsg', { ...mira, linkKey: '1002' })).toBeUndefined();
  expect(await net.send('CmdPlayerLoginReqMsg', mira)).toMatchObject({ status: 1 });
  expect(await net.send('CmdPlayerEnterReqMsg')).toBeUndefined();
  await net.send('CmdPlayerRegistReqMsg', mira);
  expect(await net.send('CmdPlayerEnterReqMsg')).toBeDefined();
  expect(GameCacheMgr.instance.get('CmdPlayer')).toMatchObject({
    name: 'Mira',
    img: expect.stringContaining('heads/'),
    level: 1,
    diamond: 0,
  });
});

it('deletes another role of the account, one a day', async () => {
  for (const server of [2, 3, 1]) {
    await net.connectServer(server);
    await net.send('CmdPlayerRegistReqMsg', mira);
  }
  const [second, third, own] = people.byId('1001')!.roles;
  const remove = async (playerId: bigint) => (await net.send('CmdPlayerDeleteReqMsg', { serverId: 1, playerId }))?.result;
  expect([await remove(own!.id), await remove(5n), await remove(second!.id), await remove(third!.id)]).toEqual([
    false,
    false,
    true,
    false,
  ]);
  const answer = await net.sendHttp('CmdUserPlayerInfoReqMsg', { userId: 1001n });
  expect(answer!.tlCmdUserPlayer.map(({ serverId }) => serverId)).toEqual([3, 1]);
  expect(answer!.cmdUser!.lastDeleteTime).toBeGreaterThan(0);
});

it('sells without money', async () => {
  await net.send('CmdPlayerRegistReqMsg', mira);
  await net.send('CmdPlayerEnterReqMsg');
  const bought = vi.fn();
  NetSocket.msgEventProxy.addFunctionListener('CmdPayResultBroMsg', bought);
  expect(await net.send('CmdSystemGmReqMsg', { cmd: 'recharge 2 {"id": 3}' })).toBeDefined();
  await until(() => expect(bought).toHaveBeenCalledOnce());
  expect(bought.mock.lastCall![0]).toMatchObject({
    tlCmdPayResult: [{ payDiamond: 300, extraDiamond: 20, payExtra: '{"id": 3}' }],
  });
  expect(GameCacheMgr.instance.get('CmdPlayer')?.diamond).toBe(320);
  expect(await net.send('CmdSystemGmReqMsg', { cmd: 'fly' })).toBeUndefined();
});

it('tells the player of every row that a request of his has changed', async () => {
  await net.send('CmdPlayerRegistReqMsg', mira);
  await net.send('CmdPlayerEnterReqMsg');
  const { answers } = server;
  answers.CmdItemUseReqMsg = ({ refId: used }, { store }) => {
    for (const refId of [1, 2, 3]) store.put('CmdItem', { refId, number: 7 }, refId);
    store.remove('CmdItem', { refId: used }, used);
    store.put('CmdPlayer', { diamond: 5 });
    if (used === 3) throw new Refusal('');
    return {};
  };
  const caches = GameCacheMgr.instance;
  const answer = await net.send('CmdItemUseReqMsg', { refId: 2, num: 1 });
  // Which has a field for items
  expect(answer!.cmdItemCacheAppMsg.cmdCacheOperaterList.tlCmdCacheOperater).toHaveLength(4);
  expect(caches.getValues('CmdItem')).toMatchObject([{ refId: 1, number: 7 }, { refId: 3 }]);
  expect(caches.get('CmdPlayer')?.diamond).toBe(5);
  expect(await net.send('CmdItemUseReqMsg', { refId: 3, num: 1 })).toBeUndefined();
  expect(caches.getValues('CmdItem')).toMatchObject([{ refId: 1 }, { refId: 2 }]);
  answers.CmdItemUseReqMsg = () => ({});
  expect(await net.send('CmdItemUseReqMsg', { refId: 4, num: 1 })).toBeDefined();
});

it.each([
  { name: 'banned', ban: expect.objectContaining({ type: 1 }) },
  { name: 'Tom', ban: null },
])('bans whoever is called "banned": $name', async ({ name, ban }) => {
  const { id } = people.add(name);
  const answer = await net.sendHttp('CmdUserLoginReqMsg', { cmdUser: { id: 0n, userType: 0, linkKey: id } });
  expect(answer!.cmdUserBanInfo).toEqual(ban);
});

it('brings out whoever plays with the account somewhere else', async () => {
  await net.send('CmdPlayerRegistReqMsg', mira);
  const kicked = vi.fn();
  NetSocket.msgEventProxy.addFunctionListener('CmdPlayerOfflineBroMsg', kicked);
  await net.send('CmdPlayerLoginReqMsg', mira);
  await Game.AppNetwork1.connectServer(1);
  await Game.AppNetwork1.send('CmdPlayerLoginReqMsg', { ...mira, connectType: 2 });
  expect(kicked).not.toHaveBeenCalled();
  await Game.AppNetwork1.send('CmdPlayerLoginReqMsg', mira);
  await until(() => expect(kicked).toHaveBeenCalled());
  expect(kicked.mock.calls[0]).toMatchObject([{ type: 1 }, 'default']);
});
