import { beforeEach, expect, it, vi } from 'vitest';
import { until } from '../../tests/kit';
import { startGame } from '../../tests/kit/game';
import { GameCacheMgr } from '../../src/framework/cache/GameCacheMgr';
import { NetSocket } from '../../src/framework/net/NetSocket';
import { Game } from '../../src/script/Game';
import type { AppNetwork } from '../../src/script/net/AppNetwork';
import type { Accounts } from '../accounts';
import { userIdOf } from '../userIds';
import type { GameServer } from './GameServer';
import { Refusal } from './requests';

let net: AppNetwork;
let accounts: Accounts;
let server: GameServer;
let servers: readonly GameServer[];
const mira = { userType: 1, linkKey: '', img: '', cmdPlayerClientInfo: {} };

beforeEach(async () => {
  ({ accounts, server, servers } = await startGame());
  net = Game.AppNetwork;
  mira.linkKey = accounts.byName('Mira')!.key;
  await net.connectServer(1);
});

it('lets nobody in without a role', async () => {
  expect(await net.send('CmdPlayerEnterReqMsg')).toBeUndefined();
  // Accounts are no secret, only their keys are
  expect(await net.send('CmdPlayerLoginReqMsg', { ...mira, linkKey: '1001' })).toBeUndefined();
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
  servers[2]!.admitted.add(accounts.byName('Mira')!);
  for (const server of [2, 3, 1]) {
    await net.connectServer(server);
    await net.send('CmdPlayerRegistReqMsg', mira);
  }
  const [second, third, own] = accounts.byId('1001')!.roles;
  const remove = async (playerId: bigint) => (await net.send('CmdPlayerDeleteReqMsg', { serverId: 1, playerId }))?.result;
  expect([await remove(own!.id), await remove(5n), await remove(second!.id), await remove(third!.id)]).toEqual([
    false,
    false,
    true,
    false,
  ]);
  // Only whoever has logged in knows by what to ask
  expect(await net.sendHttp('CmdUserPlayerInfoReqMsg', { userId: 1001n })).toBeUndefined();
  const answer = await net.sendHttp('CmdUserPlayerInfoReqMsg', { userId: userIdOf(accounts.byId('1001')!) });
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
    tlCmdPayResult: [{ payDiamond: 300, extraDiamond: 300, payExtra: '{"id": 3}' }],
  });
  expect(GameCacheMgr.instance.get('CmdPlayer')?.diamond).toBe(600);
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
  const { key } = accounts.add(name);
  const answer = await net.sendHttp('CmdUserLoginReqMsg', { cmdUser: { id: 0n, userType: 0, linkKey: key } });
  expect(answer!.cmdUserBanInfo).toEqual(ban);
});

it.each([
  { who: 'somebody who is banned', name: 'banned', id: 1 },
  { who: 'somebody who hasn’t waited', name: 'Tom', id: 3 },
  { who: 'anybody while the server is closed', name: 'Tom', id: 4 },
])('gives no role by a direct request to $who', async ({ id, name }) => {
  const account = accounts.add(name);
  const guest = { ...mira, linkKey: account.key };
  await net.connectServer(id);
  await net.send('CmdPlayerRegistReqMsg', guest);
  // Nor does it help to claim a lost connection, or to ask for the place in the queue
  await net.send('CmdPlayerLoginReqMsg', { ...guest, connectType: 2 });
  await net.send('CmdPlayerWaitReqMsg', { userId: userIdOf(account) });
  await net.send('CmdPlayerLoginReqMsg', guest);
  await net.send('CmdPlayerRegistReqMsg', guest);
  expect([account.roles, await net.send('CmdPlayerEnterReqMsg')]).toEqual([[], undefined]);
});

it('brings out whoever plays with the account somewhere else', async () => {
  await net.send('CmdPlayerRegistReqMsg', mira);
  const kicked = vi.fn();
  NetSocket.msgEventProxy.addFunctionListener('CmdPlayerOfflineBroMsg', kicked);
  await net.send('CmdPlayerLoginReqMsg', mira);
  await Game.AppNetwork1.connectServer(1);
  await Game.AppNetwork1.send('CmdPlayerLoginReqMsg', { ...mira, connectType: 2 });
  expect(kicked).not.toHaveBeenCalled();
  // The connection that he has lost may still seem to be there, but only the new one hears what changes
  expect(server.playing.map((session) => [...server.sessions].indexOf(session))).toEqual([1]);
  await Game.AppNetwork1.send('CmdPlayerLoginReqMsg', mira);
  await until(() => expect(kicked).toHaveBeenCalled());
  expect(kicked.mock.calls[0]).toMatchObject([{ type: 1 }, 'default']);
});

it('tells a player who comes back whether his account or his role is gone', async () => {
  const again = { ...mira, connectType: 2 };
  expect(await net.send('CmdPlayerLoginReqMsg', again)).toMatchObject({ status: 1 });
  expect(await net.send('CmdPlayerLoginReqMsg', { ...again, linkKey: 'of a former server' })).toMatchObject({ status: 3 });
});

it.each([
  ['  Mira ', 'Mira'],
  // Drawn as one letter each
  ['e\u0301'.repeat(14), '\u00e9'.repeat(14)],
  ['七个字也正好呢', '七个字也正好呢'],
  ['fifteen letters', undefined],
  ['八个汉字就太长了', undefined],
  ['Mi\nra', undefined],
  ['Mira\u200b', undefined],
  ['\u3164', undefined],
  [`a${'\u0301'.repeat(9)}`, undefined],
])('takes a name only if others can read it: %j', async (wanted, name) => {
  await net.send('CmdPlayerRegistReqMsg', { ...mira, name: wanted, img: 'https://elsewhere.test/a.png' });
  const own = expect.stringMatching(/^heads\//) as string;
  expect(server.roles.map(({ store }) => store.get('CmdPlayer'))).toMatchObject(name ? [{ name, img: own }] : []);
});
