import type { GoodsList } from '../../../src/script/ref/rows/goods';
import type { Role } from '../../accounts';
import { settingsIn } from '../../tables';
import type { GameServer } from '../GameServer';
import { reward } from '../goods';
import { remind } from '../reminders';
import { keyed } from '../requests';
import type { Session } from '../Session';
import { isInvited } from './leagues';
import { sendGoods } from './mails';

/** For whoever joins or founds his first league. */
const { firstLeagueTipsBonus: gift } = settingsIn<{ firstLeagueTipsBonus: GoodsList }>('leagueConfig');

/** `status` of who isn't led to a league any more. */
const DONE = 2;

/** What he gets at once, if he asks for it himself. */
export function takeFirstGift({ game, role, store }: Session): Partial<ReturnType<typeof reward>> {
  if (!isInvited(store)) return {};
  store.put('CmdPlayerLeagueInfo', { hasJoinLeague: true });
  endInvitation(game, role!);
  return reward(store, gift);
}

/** Others take him in: it comes by mail. */
export function sendFirstGift(game: GameServer, role: Role): void {
  const { store } = role;
  if (!isInvited(store)) return;
  endInvitation(game, role);
  game.change(role, () => {
    sendGoods(store, gift, keyed('mail_league_first'), keyed('mail_league_first_title'));
    remind(store);
  });
}

/** The answer that is under way goes first. */
const endInvitation = (game: GameServer, role: Role): unknown =>
  setImmediate(() => game.sessionOf(role)?.push('CmdLeagueFirstTipsBroMsg', { status: DONE }));
