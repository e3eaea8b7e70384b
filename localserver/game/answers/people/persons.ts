import { registerOf } from '../../people/register';
import type { Handlers } from '../../requests';

/** What players may know of each other. */
export const answers: Handlers = {
  /** Nobody holds an office yet. */
  CmdPlayerBaseInfoReqMsg({ playerId }, { game }) {
    const { league, player, zone } = registerOf(game).find(playerId) ?? {};
    return { canFindPlayers: !!player, cmdBasePlayer: player, zoneId: zone, cmdPlayerLeagueInfo: league, officer: 0 };
  },
};
