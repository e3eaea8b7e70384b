import { CmdChatSubType, CmdEnumChatRoom } from '../../../../src/netProto/CmdInterface';
import type { CmdLeagueInfo } from '../../../../src/netProto/messages';
import type { Sent } from '../../../../src/script/net/messages';
import type { GoodsList } from '../../../../src/script/ref/rows/goods';
import { settingsIn } from '../../../tables';
import { enterRoom, say } from '../../people/chat';
import { reward } from '../../goods';
import { hide, INVITATION, inviteToLeague } from '../../people/flowMessages';
import { hasRoom, leagueInfo } from '../../people/leagueInfo';
import { registerOf } from '../../people/register';
import { isInvited, joinLeague, leagueOf, LEVEL, OAK } from '../../people/leagues';
import { keyed, Refusal } from '../../requests';
import type { Handlers } from '../../requests';
import type { Session } from '../../Session';

const { firstLeagueTipsBonus: gift } = settingsIn<{ firstLeagueTipsBonus: GoodsList }>('leagueConfig');

const { ChatRoom_UNION: LEAGUE } = CmdEnumChatRoom;

/** `status` of who isn't led to a league any more. */
const DONE = 2;

/** Takes a player into the league that takes in everybody, and tells the others. */
function enter(session: Session): Sent<CmdLeagueInfo> {
  const { game, store } = session;
  joinLeague(store);
  hide(store, INVITATION);
  enterRoom(game, session.role!, LEAGUE);
  const { name } = store.get('CmdPlayer')!;
  // The answer goes first
  setImmediate(() =>
    say(game, LEAGUE, String(OAK.id), {
      playerId: -1n,
      cmdChatPlayerInfo: null,
      cmdChatContent: { content: keyed('chat_league_join', name), cmdChatSubType: CmdChatSubType.chatroom_common },
    }),
  );
  return leagueInfo(game, OAK);
}

function checkFree({ game, store }: Session): void {
  if (leagueOf(store)) throw new Refusal(keyed('has_league'));
  if (store.get('CmdPlayer')!.level < LEVEL) throw new Refusal(keyed('need_level', LEVEL));
  if (!hasRoom(game)) throw new Refusal(keyed('league_full'));
}

export const answers: Handlers = {
  /** People whom nobody plays think about it for ever. */
  CmdLeagueInviteReqMsg({ targetPlayerId }, { game, role, store }) {
    if (!leagueOf(store)) throw new Refusal(keyed('no_league'));
    const register = registerOf(game);
    const invited = register.find(targetPlayerId);
    if (!invited) throw new Refusal(keyed('no_such'));
    if (invited.league?.leagueId) throw new Refusal(keyed('in_league', invited.player.name));
    const other = game.roles.find(({ id }) => id === targetPlayerId);
    if (other) game.change(other, () => inviteToLeague(game, other.store, register.find(role!.id)));
    return {};
  },

  /** Finds the player's first league for him. */
  CmdLeagueFirstTipsGetReqMsg(_, session) {
    const { game, role, store } = session;
    if (!role || !isInvited(store)) throw new Refusal(keyed('has_league'));
    if (!hasRoom(game)) return { isSuccess: true, isJoinLeagueSuccess: false };
    setImmediate(() => session.push('CmdLeagueFirstTipsBroMsg', { status: DONE }));
    return { isSuccess: true, isJoinLeagueSuccess: true, cmdLeagueInfo: enter(session), ...reward(store, gift) };
  },

  /** Other leagues think about it for ever. */
  CmdLeagueApplyReqMsg({ id }, session) {
    checkFree(session);
    return { isSuccess: true, cmdLeagueInfo: id === OAK.id ? enter(session) : undefined };
  },

  CmdLeagueInviteAgreeReqMsg({ agree }, session) {
    if (agree) {
      checkFree(session);
      return { cmdLeagueInfo: enter(session) };
    }
    hide(session.store, INVITATION);
    return {};
  },
};
