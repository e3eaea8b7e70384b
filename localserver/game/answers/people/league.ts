import type { GoodsList } from '../../../../src/script/ref/rows/goods';
import { settingsIn } from '../../../tables';
import { reward } from '../../goods';
import { hide, INVITATION, inviterOf, inviteToLeague } from '../../people/flowMessages';
import { leaguesOf } from '../../people/LeagueBook';
import { checkJoining, join } from '../../people/joining';
import { registerOf } from '../../people/register';
import { isInvited, leagueOf, OAK } from '../../people/leagues';
import { keyed, Refusal } from '../../requests';
import type { Handlers } from '../../requests';

const { firstLeagueTipsBonus: gift } = settingsIn<{ firstLeagueTipsBonus: GoodsList }>('leagueConfig');

/** `status` of who isn't led to a league any more. */
const DONE = 2;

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
    if (!leaguesOf(game).hasRoom(OAK)) return { isSuccess: true, isJoinLeagueSuccess: false };
    setImmediate(() => session.push('CmdLeagueFirstTipsBroMsg', { status: DONE }));
    return {
      isSuccess: true,
      isJoinLeagueSuccess: true,
      cmdLeagueInfo: join(session, leaguesOf(game).find(OAK.id)!),
      ...reward(store, gift),
    };
  },

  /** Made-up members think for a moment about who wants to join them. */
  CmdLeagueApplyReqMsg({ id }, session) {
    const { game, role, store } = session;
    const leagues = leaguesOf(game);
    const league = leagues.find(id);
    if (!league) throw new Refusal(keyed('gone'));
    if (league.recruitType) return { isSuccess: true, cmdLeagueInfo: join(session, league) };
    checkJoining(game, store, league);
    leagues.apply(role!.id, league);
    return { isSuccess: true };
  },

  CmdLeagueInviteAgreeReqMsg({ agree }, session) {
    const { game, store } = session;
    const league = leaguesOf(game).find(inviterOf(game, store)?.league?.leagueId);
    if (agree && !league) throw new Refusal(keyed('gone'));
    if (agree) return { cmdLeagueInfo: join(session, league!) };
    hide(store, INVITATION);
    return {};
  },
};
