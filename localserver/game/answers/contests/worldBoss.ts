import { now } from '../../../protocol';
import { bossVisit, fightsWithBoss, isBossThere } from '../../contests/boss';
import { dayOf } from '../../calendar';
import { bestFirst, pageOf, rankRow } from '../../contests/ranks';
import type { Ranked } from '../../contests/ranks';
import type { GameServer } from '../../GameServer';
import { leagueOf, LEAGUES } from '../../people/leagues';
import { registerOf } from '../../people/register';
import { basePlayerOf } from '../../people/speakers';
import type { Handlers } from '../../requests';

/** Damage of a made-up player's best attack, for the root of his power. */
const STRENGTH = 2000;

/** Everybody who has attacked him today, the hardest blow first. */
function fightersOn(game: GameServer): (Ranked & { readonly league: bigint })[] {
  const { residents } = registerOf(game);
  const today = residents.filter(({ lastSeen }) => !lastSeen || dayOf(lastSeen) === dayOf(now()));
  const madeUp = today.map(({ league, player, power }) => ({
    player,
    league: league?.leagueId ?? 0n,
    score: Math.round(STRENGTH * Math.sqrt(power)),
  }));
  const played = game.roles.map((role) => ({
    player: basePlayerOf(role),
    league: leagueOf(role.store),
    score: fightsWithBoss(role.store).damage,
  }));
  return bestFirst([...madeUp, ...played].filter(({ score }) => score));
}

/** The boss whom the whole server fights; made-up players do most of it. */
export const answers: Handlers = {
  /** He grows weaker while he is there. */
  CmdWorldbossInfoReqMsg(_, { store }) {
    const { end, length } = bossVisit();
    const left = isBossThere() ? (end - now()) / length : 1;
    return {
      playerAttackTimes: fightsWithBoss(store).attacks,
      bossLife: '1',
      endTime: isBossThere() ? end : now(),
      soliderLiftRatio: Math.ceil(left * 1000),
    };
  },

  CmdWorldbossAttackTimesReqMsg: (_, { store }) => ({ playerAttackTimes: fightsWithBoss(store).attacks }),

  CmdRankPlayerWBAttackListReqMsg: ({ num: pageSize }, { game, store }) => ({
    tlCmdRankPlayerWorldBossAttackInfo: pageOf(fightersOn(game), { page: 1, pageSize }).map(({ player, score }, i) => ({
      ...rankRow(player, i + 1),
      damageHP: String(score),
    })),
    damageHP: String(fightsWithBoss(store).damage),
  }),

  /** A league has dealt what its members have. */
  CmdRankLeagueWBAttackListReqMsg({ num: pageSize }, { game, store }) {
    const fighters = fightersOn(game);
    const leagues = LEAGUES.map((row) => ({
      row,
      score: fighters.reduce((sum, { league, score }) => sum + (league === row.id ? score : 0), 0),
    }));
    return {
      tlCmdRankLeaguerWorldBossAttackInfo: pageOf(bestFirst(leagues), { page: 1, pageSize }).map(({ row, score }, i) => ({
        ...row,
        damageHP: String(score),
        ranking: i + 1,
      })),
      damageHP: String(leagues.find(({ row }) => row.id === leagueOf(store))?.score ?? 0),
    };
  },
};
