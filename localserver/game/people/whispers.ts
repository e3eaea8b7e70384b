import type { CmdChatContent, CmdChatItem, CmdChatPrivateRoom } from '../../../src/netProto/messages';
import type { Role } from '../../accounts';
import { speech } from '../../interpreter';
import { now } from '../../protocol';
import { lasting } from '../daily';
import type { GameServer } from '../GameServer';
import { remind } from '../reminders';
import { blocked, roleOf } from './friends';
import type { Person } from './persons';
import { registerOf } from './register';
import { replyTo, THINKING } from './replies';
import { speakerOf } from './speakers';
import { unreadTalks } from './unread';

/** Lines that are kept of each conversation. */
const KEPT = 200;

/** The lines between two players, the oldest first. */
const talks = new WeakMap<GameServer, Map<string, CmdChatItem[]>>();
let lastId = 0n;

/** Whom a player has before him, and up to which line he has deleted what he had with others. */
export const attention = lasting(() => ({ partner: 0n, deleted: new Map<bigint, bigint>() }));

const keyOf = (...ids: readonly [bigint, bigint]): string => ids.toSorted((a, b) => Number(a - b)).join('_');

function allBetween(game: GameServer, a: bigint, b: bigint): CmdChatItem[] {
  const all = talks.get(game) ?? new Map<string, CmdChatItem[]>();
  talks.set(game, all);
  const key = keyOf(a, b);
  const lines = all.get(key) ?? [];
  all.set(key, lines);
  return lines;
}

/** What a player still has of a conversation. */
export function linesWith(game: GameServer, { id, store }: Role, other: bigint): CmdChatItem[] {
  const deleted = attention(store).deleted.get(other) ?? 0n;
  return allBetween(game, id, other).filter((line) => line.id > deleted);
}

/** Brings a line to both, as far as somebody plays them. */
export function whisper(game: GameServer, from: Person, to: Person, cmdChatContent: CmdChatContent, sendTime = now()): void {
  const [speaker, listener] = [from.player.id, to.player.id];
  const line = { id: ++lastId, playerId: speaker, sendTime, cmdChatPlayerInfo: speakerOf(from), cmdChatContent };
  const lines = allBetween(game, speaker, listener);
  lines.push(line);
  if (lines.length > KEPT) lines.shift();
  for (const role of game.roles) {
    const { id, store } = role;
    if (id !== speaker && id !== listener) continue;
    const session = game.sessionOf(role);
    if (id === listener && !(session && attention(store).partner === speaker)) unreadTalks(store).players.add(speaker);
    session?.push('CmdChatPrivateBroMsg', () => {
      remind(store);
      return { cmdChatPrivate: { cmdChatItem: line } };
    });
  }
}

/** Somebody whom nobody plays writes back, if he is there. */
export async function answerBack(game: GameServer, role: Role, from: Person, words: string): Promise<void> {
  const { id } = from.player;
  if (from.lastSeen || roleOf(game, id) || blocked(role.store).has(id)) return;
  await game.pause(THINKING);
  const player = registerOf(game).find(role.id);
  if (player) whisper(game, from, player, speech(replyTo(words, from, linesWith(game, role, id))));
}

/** All conversations that a player has had and not deleted. */
export function roomsOf(game: GameServer, role: Role): CmdChatPrivateRoom[] {
  const register = registerOf(game);
  const { players: unread } = unreadTalks(role.store);
  return [...(talks.get(game)?.keys() ?? [])].flatMap((key) => {
    const ids = key.split('_').map(BigInt);
    const other = ids.includes(role.id) && register.find(ids.find((id) => id !== role.id)!);
    const last = other && linesWith(game, role, other.player.id).at(-1);
    if (!last) return [];
    const { cmdChatContent, sendTime: lastChatTime } = last;
    return [{ id: key, unread: unread.has(other.player.id), cmdChatPlayerInfo: speakerOf(other), cmdChatContent, lastChatTime }];
  });
}

/** He sees no more of it; the other one does. */
export function forget(game: GameServer, role: Role, room: string): void {
  const other = room.split('_').find((id) => id !== String(role.id));
  const last = other && /^\d+$/.test(other) && linesWith(game, role, BigInt(other)).at(-1);
  if (!last) return;
  attention(role.store).deleted.set(BigInt(other), last.id);
  unreadTalks(role.store).players.delete(BigInt(other));
}
