import { now } from '../../protocol';
import { bossVisit, fightsWithBoss, isBossThere } from '../boss';
import type { Handlers } from '../requests';
import { NEIGHBOURS } from '../talk';
import { LEAGUES } from '../world/settlers';

/** Damage of the best attack, for each level of a made-up player. */
const STRENGTH = 70_000;

/** With places, the hardest blow first. */
const ranked = <F extends { readonly damage: number }>(fighters: readonly F[], num: number) =>
  fighters
    .toSorted((a, b) => b.damage - a.damage)
    .slice(0, num)
    .map(({ damage, ...fighter }, i) => ({ ...fighter, damageHP: String(damage), ranking: i + 1 }));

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
    const others = NEIGHBOURS.map((each) => ({ id: each.id, name: each.name, img: each.img, damage: each.level * STRENGTH }));
    return {
      tlCmdRankPlayerWorldBossAttackInfo: ranked(damage ? [...others, { id, name, img, damage }] : others, num),
      damageHP: String(damage),
    };
  },

  CmdRankLeagueWBAttackListReqMsg({ num }, { store }) {
    const leagues = LEAGUES.map(({ code, icon, id, name }, i) => ({
      id,
      name,
      code,
      icon,
      damage: (LEAGUES.length - i) * 50 * STRENGTH,
    }));
    const list = ranked(leagues, num);
    const own = list.find(({ id }) => id === store.get('CmdPlayerLeagueInfo')?.leagueId);
    return { tlCmdRankLeaguerWorldBossAttackInfo: list, damageHP: own?.damageHP ?? '0' };
  },
};
