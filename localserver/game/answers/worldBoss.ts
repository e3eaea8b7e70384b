import { now } from '../../protocol';
import { bossVisit, isBossThere } from '../boss';
import type { Handlers } from '../requests';
import { NEIGHBOURS } from '../talk';
import { LEAGUES } from '../world/settlers';

/** So often has every player hit him by now. */
const ATTACKS = 2;
/** Damage of an attack, for each level of a made-up player. */
const STRENGTH = 4000;

/** With places, the hardest blow first. */
const ranked = <F extends { readonly damage: number }>(fighters: readonly F[], num: number) =>
  fighters
    .toSorted((a, b) => b.damage - a.damage)
    .slice(0, num)
    .map(({ damage, ...fighter }, i) => ({ ...fighter, damageHP: String(damage), ranking: i + 1 }));

/** The boss whom the whole server fights; made-up players do most of it. */
export const answers: Handlers = {
  /** He grows weaker while he is there. */
  CmdWorldbossInfoReqMsg() {
    const { end, length } = bossVisit();
    const left = isBossThere() ? (end - now()) / length : 1;
    return {
      playerAttackTimes: ATTACKS,
      bossLife: '1',
      endTime: isBossThere() ? end : now(),
      soliderLiftRatio: Math.ceil(left * 1000),
    };
  },

  CmdWorldbossAttackTimesReqMsg: () => ({ playerAttackTimes: ATTACKS }),

  CmdRankPlayerWBAttackListReqMsg({ num }, { store }) {
    const { fightPower, id, img, name } = store.get('CmdPlayer')!;
    const damage = ATTACKS * Number(fightPower);
    const others = NEIGHBOURS.map((each) => ({ id: each.id, name: each.name, img: each.img, damage: each.level * STRENGTH }));
    return {
      tlCmdRankPlayerWorldBossAttackInfo: ranked([...others, { id, name, img, damage }], num),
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
