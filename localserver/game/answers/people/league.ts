import { CmdChatSubType, CmdEnumChatRoom } from '../../../../src/netProto/CmdInterface';
import type { GoodsList } from '../../../../src/script/ref/rows/goods';
import { settingsIn } from '../../../tables';
import { enterRoom, say } from '../../people/chat';
import { reward } from '../../goods';
import { hasRoom, leagueInfo } from '../../people/leagueInfo';
import { isInvited, joinLeague, OAK } from '../../people/leagues';
import { keyed, Refusal } from '../../requests';
import type { Handlers } from '../../requests';

const { firstLeagueTipsBonus: gift } = settingsIn<{ firstLeagueTipsBonus: GoodsList }>('leagueConfig');

const { ChatRoom_UNION: LEAGUE } = CmdEnumChatRoom;

/** `status` of who isn't led to a league any more. */
const DONE = 2;

export const answers: Handlers = {
  /** Finds the player's first league for him. */
  CmdLeagueFirstTipsGetReqMsg(_, session) {
    const { game, role, store } = session;
    if (!role || !isInvited(store)) throw new Refusal(keyed('has_league'));
    if (!hasRoom(game)) return { isSuccess: true, isJoinLeagueSuccess: false };
    joinLeague(store);
    enterRoom(game, role, LEAGUE);
    const { name } = store.get('CmdPlayer')!;
    // The answer goes first
    setImmediate(() => {
      session.push('CmdLeagueFirstTipsBroMsg', { status: DONE });
      say(game, LEAGUE, String(OAK.id), {
        playerId: -1n,
        cmdChatPlayerInfo: null,
        cmdChatContent: { content: keyed('chat_league_join', name), cmdChatSubType: CmdChatSubType.chatroom_common },
      });
    });
    return { isSuccess: true, isJoinLeagueSuccess: true, cmdLeagueInfo: leagueInfo(game, OAK), ...reward(store, gift) };
  },
};
