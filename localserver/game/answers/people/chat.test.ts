/*
 * Tests chat as players meet it: lines reach the rooms they are meant for, leagues and wars are
 * closed to outsiders, and text that breaks the rules is refused. Mira writes through the client's
 * network, while Noor is a role made on the server whose requests go straight to its answers. Time
 * has to be advanced between the steps: briefly for a line to reach the client, and by six seconds
 * before the same role writes in a public room again, as the server wants a pause of five.
 */
import { expect, it, onTestFinished } from 'vitest';
import { advance, until } from '../../../../tests/kit';
import { enterGame } from '../../../../tests/kit/game';
import type { Player } from '../../../../tests/kit/game';
import { CmdChatSubType, CmdEnumChatRoom } from '../../../../src/netProto/CmdInterface';
import type { CmdPlayerClientInfo } from '../../../../src/netProto/messages';
import { Game } from '../../../../src/script/Game';
import { addRole } from '../../../roles';
import type { GameServer } from '../../GameServer';
import { befriend } from '../../people/friends';
import { joinLeague, LEADER, OAK } from '../../people/leagues';
import { registerOf } from '../../people/register';
import type { Session } from '../../Session';
import { switchServerWar } from '../../war/serverWar';

const { ChatRoom_World: WORLD, ChatRoom_UNION: LEAGUE, ChatRoom_Cross: WAR } = CmdEnumChatRoom;
const { chatroom_common: CARD, chatroom_player: TYPED } = CmdChatSubType;

/** Somebody else on the player's server writes something. */
function hearFrom({ accounts, server }: Pick<Player, 'accounts' | 'server'>, name: string) {
  const role = addRole(server, accounts.add(name), {} as CmdPlayerClientInfo);
  // Only a part of a session, cast to the whole: the chat answers called with it read just game,
  // role and store.
  const session = { game: server, role, store: role.store } as Session;
  // No network stands between, so a refusal would be thrown right here, whereas the client's send
  // resolves to undefined.
  const write = (content: string, cmdEnumChatRoom = WORLD) =>
    server.answers.CmdChatSendContentReqMsg!(
      { cmdEnumChatRoom, chatRoomId: '', cmdChatContent: { content, cmdChatSubType: TYPED } },
      session,
    );
  return { role, session, write };
}

/**
 * Name and text of the newest line that the client holds for a room, or twice undefined if it has
 * none.
 */
const lastWords = (kind: CmdEnumChatRoom) => {
  const { cmdChatContent, cmdChatPlayerInfo } =
    Game.ModelMgr.ModelChat.getOrCreateObjChatRoom(kind).getTlCmdChatContent().at(-1)?.cmdChatItem ?? {};
  return [cmdChatPlayerInfo?.cmdBasePlayer.name, cmdChatContent?.content];
};

it('brings what one player writes to all in the room, and to him', async () => {
  const client = await enterGame();
  const { role, write } = hearFrom(client, 'Noor');
  write('Hello!');
  await advance(100);
  expect(lastWords(WORLD)).toEqual(['Noor', 'Hello!']);
  // NFD takes letters apart, so that the ế in this text becomes an e with two marks, and the emoji
  // bring joiners and variation selectors. The rules against towers of accents and invisible text
  // must let all this through unchanged.
  const greeting = 'Hi, Noor! 👨‍👩‍👧 👋🏽 1️⃣ Tiếng Việt'.normalize('NFD');
  const cmdChatContent = { content: greeting, cmdChatSubType: TYPED };
  await Game.AppNetwork.send('CmdChatSendContentReqMsg', { cmdEnumChatRoom: WORLD, cmdChatContent });
  await advance(100);
  expect(lastWords(WORLD)).toEqual(['Mira', greeting]);

  // Leagues are among themselves
  await advance(6000);
  // Noor is the only one of the two in the league at first, so the wait that was enough for the
  // world's room must bring Mira nothing.
  joinLeague(role.store);
  write('A secret', LEAGUE);
  await advance(100);
  expect(lastWords(LEAGUE)).toEqual([undefined, undefined]);
  joinLeague(client.player.store);
  // Noor has just written the secret, and without this wait the next line would be refused as too
  // early.
  await advance(6000);
  write('Welcome', LEAGUE);
  await advance(100);
  expect(lastWords(LEAGUE)).toEqual(['Noor', 'Welcome']);
});

it('lets both servers of a war hear each other, as long as it lasts', async () => {
  const { accounts, servers } = await enterGame();
  // Noor gets a role on the second server, while Mira plays on the first, as the serverId of the
  // rows further down shows.
  const [, server] = servers as [GameServer, GameServer];
  const { role, session, write } = hearFrom({ accounts, server }, 'Noor');
  // Registered before the war begins, so that it ends even if an expectation fails. A war left on
  // would let a line through that a later test wants refused.
  onTestFinished(() => switchServerWar(false));
  switchServerWar(true);
  // Bram speaks up without being asked. Waiting for him first fixes the order of the three lines
  // that are compared below.
  await until(() => lastWords(WAR)[0] === 'Bram');
  write('Hello, Meadow!', WAR);
  await advance(100);
  expect(lastWords(WAR)).toEqual(['Noor', 'Hello, Meadow!']);

  const answer = (content: string) =>
    Game.AppNetwork.send('CmdChatSendContentReqMsg', {
      cmdEnumChatRoom: WAR,
      cmdChatContent: { content, cmdChatSubType: TYPED },
    });
  await answer('Hello, Harbour!');
  await advance(100);
  expect(lastWords(WAR)).toEqual(['Mira', 'Hello, Harbour!']);
  // Noor has no client that asks for lines, so the test does. An id of 0n asks for the newest
  // ones, which the answer puts into Noor's store.
  server.answers.CmdChatGetContentReqMsg!({ cmdEnumChatRoom: WAR, chatRoomId: '', chatContentId: 0n, number: 20 }, session);
  const heard = role.store
    .rows('CmdChatPublic')
    .map((row) => [row.serverId, row.cmdChatItem.cmdChatPlayerInfo!.cmdBasePlayer.name]);
  expect(heard).toEqual([
    [1, 'Bram'],
    [2, 'Noor'],
    [1, 'Mira'],
  ]);

  // Gets Mira past the pause, so that the end of the war is what refuses the next line.
  await advance(6000);
  switchServerWar(false);
  expect(await answer('Is anybody there?')).toBeUndefined();
});

/**
 * Text of a card with one parameter. JSON.stringify leaves out a fileName that is undefined, so a
 * plain parameter has its key alone.
 */
const cardOf = (key: string, fileName?: string): string =>
  JSON.stringify({ content: { fileName: 'mLChat', key: 'league' }, param: [{ key, fileName }] });

// Each row is meant to fail for a reason of its own. For instance, 151 letters are one more than a
// typed line may have, and a card may be longer as a whole, but no single text in it. In the last
// two rows the words are fine and the room is closed to the player.
it.each([
  { what: 'markup', content: '<b>Hi', type: TYPED },
  { what: 'nothing', content: '', type: TYPED },
  { what: 'what nobody can see', content: ' \u200B\u200D\uFE0F\u2800', type: TYPED },
  { what: 'a tower of accents', content: `Z${'\u0315'.repeat(9)}`, type: TYPED },
  { what: 'one with joiners in it', content: `Z${'\u0315\u200D'.repeat(9)}`, type: TYPED },
  { what: 'ten line breaks', content: `Hi${'\n'.repeat(10)}!`, type: TYPED },
  { what: 'a novel', content: 'x'.repeat(151), type: TYPED },
  { what: 'a card that is none', content: 'Hi', type: CARD },
  { what: 'a card with such a tower', content: cardOf('Z\u0315\u0315\u0315\u0315'), type: CARD },
  { what: 'a card that names a soldier', content: cardOf('101', 'soldier'), type: CARD },
  { what: 'a card with a novel', content: cardOf('x'.repeat(151)), type: CARD },
  {
    what: 'a page of the rules',
    content: JSON.stringify({ content: { fileName: 'help', key: 1, fieldName: 'text' } }),
    type: CARD,
  },
  { what: 'into a league of others', content: 'Hi', type: TYPED, room: LEAGUE },
  { what: 'into a war that isn’t on', content: 'Hi', type: TYPED, room: WAR },
])('lets nobody write $what', async ({ content, type, room = WORLD }) => {
  await enterGame();
  const request = { cmdEnumChatRoom: room, cmdChatContent: { content, cmdChatSubType: type } };
  expect(await Game.AppNetwork.send('CmdChatSendContentReqMsg', request)).toBeUndefined();
});

it('holds all that players write for others to the same rules', async () => {
  const { accounts, player, server, tips } = await enterGame();
  const { id: playerId } = addRole(server, accounts.add('Noor'), {} as CmdPlayerClientInfo);
  // League, rank and friendship are set up before the first request, so that the good text at the
  // end of each way has nothing but its words to be judged by.
  registerOf(server).makeRoom(OAK.id);
  player.change(() => joinLeague(player.store, LEADER));
  befriend(server, player.role!, playerId);
  const { roomId } = (await Game.AppNetwork.send('CmdChatFlockRoomCreateReqMsg', { tlPlayerId: [playerId] }))!;
  const cmdChatContent = (content: string) => ({ content, cmdChatSubType: TYPED });
  const ways: Readonly<Record<string, (words: string) => Promise<unknown>>> = {
    whisper: (words) =>
      Game.AppNetwork.send('CmdChatPrivateSendReqMsg', { chatPlayerId: playerId, cmdChatContent: cmdChatContent(words) }),
    group: (words) => Game.AppNetwork.send('CmdChatFlockSendReqMsg', { roomId, cmdChatContent: cmdChatContent(words) }),
    'name of a group': (name) => Game.AppNetwork.send('CmdChatFlockRoomAlterReqMsg', { roomId, name, ignore: false }),
    notice: (content) => Game.AppNetwork.send('CmdLeagueAnnoucementAlterReqMsg', { isInternal: true, content }),
    // A letter gets an answer even when its words are refused, so its isSuccess is what counts.
    // The other ways resolve to undefined then.
    letter: async (content) =>
      (await Game.AppNetwork.send('CmdLeagueMailReqMsg', { title: 'Hi', content }))!.isSuccess || undefined,
  };
  for (const [way, write] of Object.entries(ways)) {
    // A tower of nine accents and a text that nobody can see must fail, while an emoji joined from
    // several characters must pass.
    const said = [await write(`Z${'\u0315'.repeat(9)}`), await write('\u200B\u200B'), await write('Olá 👩🏽‍🚀')];
    // The name of the way is compared along with the results, so that a failure shows which one it
    // was.
    expect([way, said.map(Boolean)]).toEqual([way, [false, false, true]]);
  }
  expect(new Set(tips)).toContain('Please write something else');
});

it('has a few days of talk, through which a newcomer can page', async () => {
  const { tips } = await enterGame();
  const room = Game.ModelMgr.ModelChat.getOrCreateObjChatRoom(WORLD);
  // The entries are evaluated in order: 20 lines are there on entering, and whether older ones
  // remain is asked only after prepare_cor has finished.
  expect([room.getRealChatNum(), await room.prepare_cor(), room.getIsNoHistory()]).toEqual([20, true, true]);
  expect(room.getTlCmdChatContent()[0]!.cmdChatItem.cmdChatContent!.content).toMatch(/^Good morning/);
  const request = { cmdEnumChatRoom: WORLD, cmdChatContent: { content: 'Hi', cmdChatSubType: TYPED } };
  const sent = [
    await Game.AppNetwork.send('CmdChatSendContentReqMsg', request),
    await Game.AppNetwork.send('CmdChatSendContentReqMsg', request),
  ];
  // The second line follows without a wait, so the pause refuses it, with a single tip.
  expect([sent.map(Boolean), tips.length]).toEqual([[true, false], 1]);
});
