import { attention, answerBack, forget, linesWith, roomsOf, whisper } from '../../people/whispers';
import { blocked, roleOf } from '../../people/friends';
import { checkPause } from '../../people/pauses';
import { personOf } from '../../people/persons';
import { registerOf } from '../../people/register';
import { speakerOf } from '../../people/speakers';
import { unreadTalks } from '../../people/unread';
import { keyed, Refusal } from '../../requests';
import type { Handlers } from '../../requests';
import { checkTyped } from './chat';

/** Conversations of two players. */
export const answers: Handlers = {
  CmdChatPrivateRoomListReqMsg: (_, { game, role }) => ({ tlCmdChatPrivateRoom: roomsOf(game, role!) }),

  /** Whoever asks for the lines reads them, and those that follow until he leaves. */
  CmdChatPrivateListReqMsg({ chatPrivatePlayerId: id }, { game, role, store }) {
    const other = registerOf(game).find(id);
    if (!other || id === role!.id) throw new Refusal(keyed('no_such'));
    attention(store).partner = id;
    unreadTalks(store).players.delete(id);
    return {
      tlCmdChatPrivate: linesWith(game, role!, id).map((cmdChatItem) => ({ cmdChatItem })),
      cmdChatPlayerInfo: [personOf(game, role!), other].map(speakerOf),
    };
  },

  CmdChatPrivateSendReqMsg({ chatPlayerId: id, cmdChatContent }, { game, role, store }) {
    const other = registerOf(game).find(id);
    if (!other || id === role!.id) throw new Refusal(keyed('no_such'));
    const reader = roleOf(game, id);
    if (reader && blocked(reader.store).has(role!.id)) throw new Refusal(keyed('not_heard', other.player.name));
    const content = checkTyped(cmdChatContent);
    checkPause(store, 'whisper', id);
    // The answer goes first
    setImmediate(() => whisper(game, personOf(game, role!), other, content));
    void answerBack(game, role!, other, content.content);
    return { isSuccess: true };
  },

  CmdChatPrivateRoomExitReqMsg({ chatPrivatePlayerId: id }, { store }) {
    const mind = attention(store);
    if (mind.partner === id) mind.partner = 0n;
    return { isSuccess: true };
  },

  CmdChatPrivateRoomDeleteReqMsg({ chatPrivateRoomKey }, { game, role }) {
    forget(game, role!, chatPrivateRoomKey);
    return { tlCmdChatPrivateRoom: roomsOf(game, role!) };
  },
};
