import { now } from '../../../protocol';
import { bossVisit, fightsWithBoss, isBossThere } from '../../contests/boss';
import { leagueOf } from '../../people/leagues';
import type { Handlers } from '../../requests';
import { bestFirst, pageOf } from '../../contests/ranks';
import { NEIGHBOURS } from '../../people/talk';
import { LEAGUES } from '../../world/settlers';

/** Damage of the best attack, for each level of a made-up player. */
const STRENGTH = 70_000;

/** With places, the hardest blow first. */
const ranked = <F extends { readonly score: number }>(fighters: readonly F[], pageSize: number) =>
  pageOf(bestFirst(fighters), { page: 1, pageSize }).map(({ score, ...fighter }, i) => ({
    ...fighter,
    damageHP: String(score),
    ranking: i + 1,
  }));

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

  CmdRankPlayerWBAttackListReqMsg({ num }, { store }) {
    const { id, img, name } = store.get('CmdPlayer')!;
    const { damage } = fightsWithBoss(store);
    const others = NEIGHBOURS.map((each) => ({ id: each.id, name: each.name, img: each.img, score: each.level * STRENGTH }));
    return {
      tlCmdRankPlayerWorldBossAttackInfo: ranked(damage ? [...others, { id, name, img, score: damage }] : others, num),
      damageHP: String(damage),
    };
  },

  CmdRankLeagueWBAttackListReqMsg({ num }, { store }) {
    const leagues = LEAGUES.map(({ code, icon, id, name }, i) => ({
      id,
      name,
      code,
      icon,
      score: (LEAGUES.length - i) * 50 * STRENGTH,
    }));
    const list = ranked(leagues, num);
    const own = list.find(({ id }) => id === leagueOf(store));
    return { tlCmdRankLeaguerWorldBossAttackInfo: list, damageHP: own?.damageHP ?? '0' };
  },
};
