import { CmdChatSubType, CmdEnumChatRoom } from '../../../../src/netProto/CmdInterface';
import type { CmdChatContent } from '../../../../src/netProto/messages';
import type { Role } from '../../../accounts';
import { fromPlayer } from '../../../interpreter';
import { now } from '../../../protocol';
import { lasting } from '../../daily';
import { linesOf, roomOf, say } from '../../people/chat';
import { answerMember } from '../../people/leagueLife';
import { isReadable, isTidy } from '../../people/names';
import { personOf } from '../../people/persons';
import { speakerOf } from '../../people/speakers';
import { keyed, Refusal } from '../../requests';
import type { Handlers } from '../../requests';

/** Seconds between two lines of a player. */
const PAUSE = 5;
const LONGEST = 150;
const LONGEST_CARD = 2000;
/** The table that cards name. */
const CARDS = 'mLChat';
/** Lines that are told at once. */
const MOST = 50;

/** When each has last said something. */
const times = new WeakMap<Role, number>();
/** The room that opens first: 1 is that of the world. */
const settings = lasting(() => ({ type: 1 }));
const ROOMS = [1, 2, 3];

/** Clients check what players write, but anybody may write a client. */
function check({ content, cmdChatSubType }: CmdChatContent): void {
  const isCard = cmdChatSubType === CmdChatSubType.chatroom_common;
  const isFit = isCard ? isCardText(content) : !/[<>&]/.test(content) && isReadable(content);
  if (!content || !isFit || Array.from(content).length > (isCard ? LONGEST_CARD : LONGEST)) throw new Refusal(keyed('text_bad'));
}

/** Cards are for the public rooms. */
export function checkTyped(content: CmdChatContent | null): CmdChatContent {
  if (content?.cmdChatSubType !== CmdChatSubType.chatroom_player) throw new Refusal('');
  check(content);
  return content;
}

/** Words in it are shown as those that somebody types. Other texts that name tables are the server's own. */
function isCardText(text: string): boolean {
  let fits = true;
  try {
    const card = JSON.parse(text, (name, value: unknown) => {
      fits &&= typeof value !== 'string' || (isTidy(value) && Array.from(value).length <= LONGEST);
      fits &&= name !== 'fileName' || value === CARDS;
      return value;
    }) as { readonly content?: { readonly fileName?: unknown } } | null;
    return fits && card?.content?.fileName === CARDS;
  } catch {
    return false;
  }
}

/** The public rooms: that of the world, one for each league, and that of a war between servers. */
export const answers: Handlers = {
  CmdChatSendContentReqMsg({ cmdEnumChatRoom: kind, cmdChatContent }, { game, role }) {
    const room = role && roomOf(role, kind);
    if (!room || !cmdChatContent) throw new Refusal(keyed('closed'));
    check(cmdChatContent);
    if (now() - (times.get(role) ?? 0) < PAUSE) throw new Refusal(keyed('too_often'));
    times.set(role, now());
    const isTalk = cmdChatContent.cmdChatSubType !== CmdChatSubType.chatroom_common;
    const words = isTalk ? cmdChatContent : { ...cmdChatContent, content: fromPlayer(cmdChatContent.content) };
    say(game, kind, room, { playerId: role.id, cmdChatPlayerInfo: speakerOf(personOf(game, role)), cmdChatContent: words });
    if (isTalk && kind === CmdEnumChatRoom.ChatRoom_UNION) void answerMember(game, role, cmdChatContent.content);
    return {};
  },

  /** Lines before the oldest one that the client has, or the newest. */
  CmdChatGetContentReqMsg({ cmdEnumChatRoom: kind, chatContentId, number }, { game, role, store }) {
    const room = role && roomOf(role, kind);
    if (!room) throw new Refusal('');
    const lines = linesOf(game, room).filter(({ id }) => !chatContentId || id < chatContentId);
    for (const line of lines.slice(-Math.min(MOST, Math.max(1, number)))) store.put('CmdChatPublic', line, line.id);
    return {};
  },

  CmdChatSetingInfoReqMsg: (_, { store }) => settings(store),

  CmdChatSetingAlterReqMsg({ type }, { store }) {
    if (!ROOMS.includes(type)) throw new Refusal('');
    return Object.assign(settings(store), { type });
  },
};
