import { CmdEnumChatRoom } from '../../../src/netProto/CmdInterface';
import type { CmdChatItem, CmdChatPublic } from '../../../src/netProto/messages';
import type { Accounts, Role } from '../../accounts';
import { serverOf } from '../../center/servers';
import { speech } from '../../interpreter';
import { now } from '../../protocol';
import { worldFor } from '../war/crossing';
import { BLUE, enemyOf, isAtWar, RED } from '../war/serverWar';
import type { GameServer } from '../GameServer';
import { leagueOf, leagueOn, OAK } from './leagues';
import type { Person } from './persons';
import { registerOf } from './register';
import { settle } from './settling';
import { speakerOf } from './speakers';
import { LEAGUE, WAR, WORLD } from './talk';

const { ChatRoom_Cross, ChatRoom_UNION, ChatRoom_World } = CmdEnumChatRoom;
const ROOMS = [ChatRoom_World, ChatRoom_UNION, ChatRoom_Cross];

/** Of the world's room. A league's has the id of the league. */
export const EVERYBODY = '-1';
/** Of the war between servers, which both share. */
const FRONT = '-2';
/** Lines that a player finds in a room when he comes. */
const FIRST = 20;
/** That are kept of each room, and among the rows of a player. */
const KEPT = 300;
/** Seconds between two lines of the neighbours. */
const PACE = 240;

type Words = Omit<CmdChatItem, 'id' | 'sendTime'>;

/** Where a room is: on one server, or on all that the accounts are for. */
type Place = GameServer | Accounts;
const placeOf = (game: GameServer, room: string): Place => (room === FRONT ? game.accounts : game);

/** The lines of each room, the oldest first. */
const spoken = new WeakMap<Place, Map<string, CmdChatPublic[]>>();
const lastIds = new WeakMap<Place, bigint>();
/** Players have the lines of a war beside those of their own server, whose ids are lower. */
const FIRST_IN_WAR = 1_000_000_000n;

/** The room of a kind that a role may enter. */
export function roomOf({ serverId, store }: Role, kind: CmdEnumChatRoom): string | undefined {
  if (kind === ChatRoom_World) return EVERYBODY;
  if (kind === ChatRoom_Cross) return isAtWar(serverId) ? FRONT : undefined;
  const league = leagueOf(store);
  return kind === ChatRoom_UNION && league ? String(league) : undefined;
}

export function linesOf(game: GameServer, room: string): CmdChatPublic[] {
  const place = placeOf(game, room);
  let rooms = spoken.get(place);
  if (!rooms) {
    spoken.set(place, (rooms = new Map()));
    if (place === game) {
      rooms.set(EVERYBODY, talkOf(game, WORLD, ChatRoom_World, EVERYBODY));
      const league = String(leagueOn(game.id, OAK).id);
      rooms.set(league, talkOf(game, LEAGUE, ChatRoom_UNION, league));
    }
  }
  let lines = rooms.get(room);
  if (!lines) rooms.set(room, (lines = []));
  return lines;
}

const talkOf = (game: GameServer, talk: typeof WORLD, kind: CmdEnumChatRoom, room: string): CmdChatPublic[] => {
  const { hosts } = registerOf(game);
  return talk.map(([host, words], i) =>
    newLine(game, kind, room, wordsOf(hosts[host]!, words), now() - (talk.length - i) * PACE),
  );
};

/** What somebody whom nobody plays writes. */
export const wordsOf = (person: Person, content: string): Words => ({
  playerId: person.player.id,
  cmdChatPlayerInfo: speakerOf(person),
  cmdChatContent: speech(content),
});

function newLine(
  game: GameServer,
  cmdEnumChatRoom: CmdEnumChatRoom,
  chatRoomId: string,
  words: Words,
  sendTime = now(),
): CmdChatPublic {
  const place = placeOf(game, chatRoomId);
  const id = (lastIds.get(place) ?? (place === game ? 0n : FIRST_IN_WAR)) + 1n;
  lastIds.set(place, id);
  const serverId = place === game ? 0 : serverOf(words.playerId).serverId;
  return { id, chatRoomId, cmdEnumChatRoom, serverId, cmdChatItem: { ...words, id, sendTime } };
}

/** Brings a line to all who are in the room. Whoever has come over from the enemy hears his own server. */
export function say(game: GameServer, kind: CmdEnumChatRoom, room: string, words: Words): void {
  const line = newLine(game, kind, room, words);
  const lines = linesOf(game, room);
  lines.push(line);
  if (lines.length > KEPT) lines.shift();
  tell(game, line);
  const enemy = room === FRONT ? worldFor(game.accounts, enemyOf(game.id)) : undefined;
  if (enemy) tell(enemy.game, line);
}

function tell(game: GameServer, line: CmdChatPublic): void {
  const { chatRoomId: room, cmdEnumChatRoom: kind } = line;
  for (const session of game.playing) {
    if (session.role?.serverId !== game.id || roomOf(session.role, kind) !== room) continue;
    session.put('CmdChatPublic', line, line.id);
    const rows = session.store.rows('CmdChatPublic');
    // Clients have noted it by now
    if (rows.length > KEPT) session.remove('CmdChatPublic', { id: rows[0]!.id }, rows[0]!.id);
  }
}

/** Lines that made-up people have said in wars. */
const turns = new WeakMap<Accounts, number>();

/** They speak by turns, one of each side. */
export function talkInWar(game: GameServer): void {
  const turn = turns.get(game.accounts) ?? 0;
  turns.set(game.accounts, turn + 1);
  const [host, words] = WAR[turn % WAR.length]!;
  // Nobody may have been on the enemy's server yet
  const hosts = settle(turn % 2 ? RED : BLUE).filter(({ isHost }) => isHost);
  say(game, ChatRoom_Cross, FRONT, wordsOf(hosts[host]!, words));
}

const heardBy = (game: GameServer, reader: Role): CmdChatPublic[] =>
  [ChatRoom_World, ChatRoom_UNION].flatMap((kind) => {
    const room = roomOf(reader, kind);
    return room === undefined ? [] : linesOf(game, room);
  });

/** Whether somebody has shown one of his mails where a player could see it. */
export function hasShared(game: GameServer, reader: Role, owner: Role, mailId: number): boolean {
  const card = new RegExp(`"mailId":${mailId}\\b`);
  return heardBy(game, reader).some(
    ({ cmdChatItem: { cmdChatContent, playerId } }) => playerId === owner.id && card.test(cmdChatContent?.content ?? ''),
  );
}

/** What a role has been told so far goes, and the last lines of its rooms come. Its client asks for older ones. */
export function recallChat(game: GameServer, role: Role): void {
  const { store } = role;
  for (const { id } of store.rows('CmdChatPublic')) store.remove('CmdChatPublic', { id }, id);
  for (const kind of ROOMS) enterRoom(game, role, kind);
}

export function leaveRoom({ store }: Role, kind: CmdEnumChatRoom): void {
  for (const { cmdEnumChatRoom, id } of store.rows('CmdChatPublic'))
    if (cmdEnumChatRoom === kind) store.remove('CmdChatPublic', { id }, id);
}

export function enterRoom(game: GameServer, role: Role, kind: CmdEnumChatRoom): void {
  const room = roomOf(role, kind);
  const lines = room === undefined ? [] : linesOf(game, room).slice(-FIRST);
  for (const line of lines) role.store.put('CmdChatPublic', line, line.id);
}
