import { CmdRemindType } from '../../../src/netProto/CmdInterface';
import type { LeagueRight } from '../../../src/script/ref/rows/league';
import { rowsOf } from '../../tables';
import type { GameServer } from '../GameServer';
import { leagueRecords } from './leagueRecords';
import { wishesFor } from './leagueWishes';

const rights = new Map(rowsOf<LeagueRight>('leagueRight').map(({ key, needLevel }) => [key, needLevel]));

/** Whether members of a rank may do something, by its key. */
export const mayRank = (rank: number, right: string): boolean => !!rights.get(right)?.includes(rank);

/** Tells all members who waits for them: allies for help, and others to be let in. */
export function remindMembers(game: GameServer): void {
  const { applications } = leagueRecords(game);
  for (const role of game.roles) {
    const { leagueId = 0n, leagueLevel = 0 } = role.store.get('CmdPlayerLeagueInfo') ?? {};
    const waiting = mayRank(leagueLevel, 'acceptApply') ? applications.filter(({ league }) => league === leagueId) : [];
    const numbers = [
      [CmdRemindType.league_help, leagueId ? wishesFor(game, role.id, leagueId).length : 0],
      [CmdRemindType.league_member_apply, waiting.length],
    ] as const;
    const isNews = ([kind, number]: (typeof numbers)[number]): boolean =>
      number !== (role.store.get('CmdRemind', String(kind))?.number ?? 0);
    const news = numbers.filter(isNews);
    if (!news.length) continue;
    game.change(role, () => {
      for (const [cmdRemindType, number] of news) role.store.put('CmdRemind', { cmdRemindType, number }, cmdRemindType);
    });
  }
}
