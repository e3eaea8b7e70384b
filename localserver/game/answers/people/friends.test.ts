import { expect, it } from 'vitest';
import { advance } from '../../../../tests/kit';
import { enterGame, sleep } from '../../../../tests/kit/game';
import { CmdChatSubType, CmdFriendApplyOperateType } from '../../../../src/netProto/CmdInterface';
import type { CmdPlayerClientInfo } from '../../../../src/netProto/messages';
import { Game } from '../../../../src/script/Game';
import type { RequestName } from '../../../../src/script/net/messages';
import { addRole } from '../../../roles';
import { joinLeague } from '../../people/leagues';
import type { Handler } from '../../requests';
import type { Session } from '../../Session';

/** Two who play on the same server: the one of the client, and another one. */
async function meet() {
  const { accounts, player, server, tips } = await enterGame();
  const role = addRole(server, accounts.add('Noor'), {} as CmdPlayerClientInfo);
  const asNoor = <N extends RequestName>(name: N, request: Parameters<Handler<N>>[0]) =>
    (server.answers[name] as Handler<N>)(request, { game: player.game, role, store: role.store } as Session);
  return { asNoor, mira: player.role!.id, noor: role.id, player, tips };
}

const friends = async () =>
  (await Game.AppNetwork.send('CmdFriendListReqMsg', {}))!.tlCmdFriendInfo.map(({ basePlayer }) => basePlayer.name);

it('makes two players friends once both want it, until one has enough', async () => {
  const { asNoor, mira, noor, player, tips } = await meet();
  asNoor('CmdFriendApplyReqMsg', { playerId: mira, authentication: 'Hello!' });
  await advance(100);
  expect([await friends(), player.store.rows('CmdFriendApply').map(({ authentication }) => authentication)]).toEqual([
    [],
    ['Hello!'],
  ]);
  const yes = { cmdFriendApplyOperateType: CmdFriendApplyOperateType.access, playerId: noor };
  await Game.AppNetwork.send('CmdFriendApplyOperateReqMsg', yes);
  expect([await friends(), player.store.rows('CmdFriendApply')]).toEqual([['Noor'], []]);
  asNoor('CmdFriendDeleteReqMsg', { playerId: mira });
  expect(await friends()).toEqual([]);
  const cmdChatContent = { content: 'Why?', cmdChatSubType: CmdChatSubType.chatroom_player };
  const write = () => Game.AppNetwork.send('CmdChatPrivateSendReqMsg', { chatPlayerId: noor, cmdChatContent });
  expect([!!(await write()), !!(await write()), tips.at(-1)]).toEqual([true, false, 'A little slower, please']);
  asNoor('CmdBlackOperateReqMsg', { add: true, targetId: mira });
  expect([await write(), tips.at(-1)]).toEqual([undefined, "Noor doesn't want to hear from you"]);
});

it('lets nobody into a group who is no friend, and nobody read one from outside', async () => {
  const { asNoor, noor } = await meet();
  expect(await Game.AppNetwork.send('CmdChatFlockRoomCreateReqMsg', { tlPlayerId: [noor] })).toBeUndefined();
  const found = await Game.AppNetwork.send('CmdFriendSearchReqMsg', { searchCondition: 'Yara' });
  const yara = found!.tlCmdFriendRecommendInfo!.basePlayer.id;
  await Game.AppNetwork.send('CmdFriendApplyReqMsg', { playerId: yara, authentication: '' });
  const group = await Game.AppNetwork.send('CmdChatFlockRoomCreateReqMsg', { tlPlayerId: [yara] });
  expect(() => asNoor('CmdChatFlockContentListReqMsg', { roomId: group!.roomId, readAll: false })).toThrow();
  const card = { content: '{}', cmdChatSubType: CmdChatSubType.chatroom_common };
  expect(await Game.AppNetwork.send('CmdChatFlockSendReqMsg', { roomId: group!.roomId, cmdChatContent: card })).toBeUndefined();
});

it('has players leave somebody alone for a while whom they have just asked', async () => {
  const { noor, player, tips } = await meet();
  player.change(() => joinLeague(player.store));
  const ways = [
    () => Game.AppNetwork.send('CmdFriendApplyReqMsg', { playerId: noor, authentication: '' }),
    () => Game.AppNetwork.send('CmdLeagueInviteReqMsg', { targetPlayerId: noor }),
  ];
  for (const ask of ways) {
    const asked = [await ask(), await ask()];
    sleep(60_000);
    expect([...asked, await ask()].map(Boolean)).toEqual([true, false, true]);
  }
  expect(tips).toEqual(['A little slower, please', 'A little slower, please']);
});
