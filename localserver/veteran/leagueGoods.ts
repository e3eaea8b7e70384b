import type { Equip } from '../veteran';

/** He has given much to his league, and can spend it there. */
export const equip: Equip = ({ store }) => void store.put('CmdPlayerLeagueInfo', { leagueContribution: 4520 });
