import type { CmdLeagueMemberInfo } from '../../netProto/messages';

type Member = Pick<CmdLeagueMemberInfo, 'leagueLevel' | 'lastLogoutTime' | 'fightPower'>;

/** Ranks, the leader's first. */
export const RANKS = [5, 4, 3, 2, 1] as const;

/** Those of a rank as the server has them, but whoever is there passes those before him who are weaker. */
export function membersOfRank<M extends Member>(all: readonly M[], rank: number): M[] {
  const members = all.filter(({ leagueLevel }) => leagueLevel === rank);
  for (let end = members.length - 1; end > 0; end--)
    for (let i = 0; i < end; i++) {
      const [one, next] = [members[i]!, members[i + 1]!];
      if (!next.lastLogoutTime && Number(one.fightPower) < Number(next.fightPower)) members.splice(i, 2, next, one);
    }
  return members;
}
