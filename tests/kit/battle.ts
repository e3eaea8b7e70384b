import type {
  CmdBattleAction,
  CmdBattleArmy,
  CmdBattleBuff,
  CmdBattleHero,
  CmdBattlePlayer,
  CmdBattleRound,
  CmdBattleSiteEffect,
  CmdBattleWrap,
} from '../../src/netProto/messages';

export const ATTACKER = 1001n;
export const DEFENDER = 2002n;

/** Sites of defenders are numbered from here on. */
const DEFENCE = 1000;
const HARM = 40;
const MOST_ROUNDS = 30;

/** What a side brings with each wave: by site, from 1, the lives of the armies that stand there one behind the other. */
export type Waves = readonly Readonly<Record<number, readonly number[]>>[];

interface Plan {
  readonly attackers: Waves;
  readonly defenders: Waves;
  /** Kinds of soldiers, by turns. */
  readonly soldiers?: readonly number[];
  /** One for each side and wave; none without. */
  readonly heroes?: readonly number[];
  /** What they do in the second round of a wave; it also gives a buff, which ends a round later. */
  readonly skill?: number;
}

/** Two waves with everything that happens in fights. */
const SAMPLE: Plan = {
  attackers: [{ 1: [120, 90], 2: [100], 3: [110], 4: [80] }, { 5: [130] }],
  defenders: [
    { 1: [60], 2: [70, 50], 3: [60] },
    { 1: [90], 2: [80, 40], 4: [70] },
  ],
  heroes: [1200003, 1200012],
  skill: 15031,
};

/**
 * A report as servers write it. In each round whoever stands in front on his site hits the first site of the other side, the
 * attackers before the defenders, and each time he takes 40 lives: every fifth blow is critical, every seventh misses.
 */
export function battleReport(plan = SAMPLE): CmdBattleWrap {
  const { attackers, defenders, heroes = [], skill = 0, soldiers = [200001, 200002, 200003] } = plan;
  const field = [side(attackers, true), side(defenders, false)];
  const armies = field.flatMap(({ tlCmdBattleArmy }) => tlCmdBattleArmy);
  const lives = new Map(armies.map(({ id, soldierLife }) => [id, soldierLife]));
  let blows = 0;
  const buffs: CmdBattleBuff[] = [];

  function side(waves: Waves, attack: boolean): CmdBattlePlayer {
    const id = attack ? ATTACKER : DEFENDER;
    const first = attack ? 1 : 101;
    const places = waves.flatMap((wave, i) =>
      Object.entries(wave).flatMap(([site, all]) =>
        all.map((life, tier) => ({ batchIndex: i + 1, site: Number(site), life, tier })),
      ),
    );
    const tlCmdBattleArmy = places.map(({ batchIndex, life, site, tier }, i): CmdBattleArmy => ({
      id: first + i,
      playerId: id,
      soldierId: first + i,
      soldierRefId: soldiers[i % soldiers.length]!,
      site: attack ? site : DEFENCE + site,
      soldierLife: BigInt(life),
      tlCmdAttribute: [],
      tier,
      batchIndex,
      soliderLiftRatio: 0,
    }));
    const heroRefId = heroes[attack ? 0 : 1];
    const tlCmdBattleHero = waves.flatMap((_, i): CmdBattleHero[] =>
      heroRefId ? [{ id: first + i, heroRefId, star: 2, level: 10, batchIndex: i + 1, playerId: id }] : [],
    );
    return {
      cmdBasePlayer: { id, name: attack ? 'Rowan' : 'Isolde', gender: attack ? 1 : 2, level: 20, img: '', headFrameRefId: 0 },
      tlCmdBattleArmy,
      fightPower: '1000',
      attack,
      formationSite: Math.max(...places.map(({ site }) => site), 1),
      group: attack ? 1n : 2n,
      tlCmdBattleHero,
    };
  }

  const frontsOf = (player: bigint, wave: number): CmdBattleArmy[] => {
    const left = armies.filter((each) => each.playerId === player && each.batchIndex <= wave && lives.get(each.id)! > 0n);
    const sites = [...new Set(left.map(({ site }) => site))].sort((a, b) => a - b);
    return sites.map((site) => left.filter((each) => each.site === site).sort((a, b) => a.tier - b.tier)[0]!);
  };

  function hit(army: CmdBattleArmy, others: bigint, wave: number): CmdBattleAction[] {
    const target = lives.get(army.id)! > 0n ? frontsOf(others, wave)[0] : undefined;
    if (!target) return [];
    const dodge = ++blows % 7 === 0;
    const crit = !dodge && blows % 5 === 0;
    const before = lives.get(target.id)!;
    const harm = BigInt(dodge ? 0 : HARM);
    const left = before > harm ? before - harm : 0n;
    lives.set(target.id, left);
    const tlCmdBattleEffectEntity = [{ effecterId: target.id, soldierLife: left }];
    const numbers = { showNumber: harm, actualNumber: before - left };
    const effect = siteEffect(target.site, { tlCmdBattleEffectEntity, ...numbers, crit, dodge });
    return [{ site: army.site, playerId: army.playerId, tlCmdBattleSiteEffect: [effect], skillRefId: 0, battleHeroId: 0 }];
  }

  /** The attackers' hero gives a buff to their first site. */
  function cast(wave: number): CmdBattleAction[] {
    const hero = field[0]!.tlCmdBattleHero[wave - 1];
    const site = frontsOf(ATTACKER, wave)[0]?.site;
    if (!hero || !skill || !site) return [];
    const tlCmdBattleBuff = [{ site, id: buffs.length + 1, skillRefId: skill, skillEffectId: 1, status: 1 }];
    buffs.push(...tlCmdBattleBuff);
    const effect = siteEffect(site, { cmdBattleEffectEnum: 3, tlCmdBattleBuff });
    return [{ site: 0, playerId: ATTACKER, tlCmdBattleSiteEffect: [effect], skillRefId: skill, battleHeroId: hero.id }];
  }

  function rounds(wave: number): CmdBattleRound[] {
    const all: CmdBattleRound[] = [];
    const former = buffs.length;
    while (all.length < MOST_ROUNDS && frontsOf(ATTACKER, wave).length && frontsOf(DEFENDER, wave).length) {
      const roundIndex = all.length + 1;
      const ended = roundIndex === 3 ? buffs[former] : undefined;
      const tlCmdBattleBuff = ended ? [{ ...ended, status: 2 }] : [];
      const tlCmdBattleSiteEffect = ended ? [siteEffect(ended.site, { cmdBattleEffectEnum: 3, tlCmdBattleBuff })] : [];
      const casts = roundIndex === 2 ? cast(wave) : [];
      const blowsOf = (player: bigint, others: bigint) => frontsOf(player, wave).flatMap((army) => hit(army, others, wave));
      const tlCmdBattleAction = [...casts, ...blowsOf(ATTACKER, DEFENDER), ...blowsOf(DEFENDER, ATTACKER)];
      all.push({ roundIndex, tlCmdBattleCombat: [{ tlCmdBattleAction }], tlCmdBattleSiteEffect });
    }
    return all;
  }

  const waves = Math.max(attackers.length, defenders.length);
  const tlCmdBattleBatch = Array.from({ length: waves }, (_, i) => ({ batchIndex: i + 1, tlCmdBattleRound: rounds(i + 1) }));
  return {
    cmdBattleField: { battleId: 'sample', tlCmdBattlePlayer: field, startTime: 0, mapRefId: 1 },
    tlCmdBattleBatch,
    cmdBattleFinish: { winGroup: frontsOf(ATTACKER, waves).length ? 1n : 2n },
  };
}

/** What an action does to a site, by default nothing. */
export const siteEffect = (site: number, more: Partial<CmdBattleSiteEffect> = {}): CmdBattleSiteEffect => ({
  site,
  cmdBattleEffectEnum: 1,
  tlCmdBattleEffectEntity: [],
  showNumber: 0n,
  actualNumber: 0n,
  dodge: false,
  crit: false,
  tlCmdBattleBuff: [],
  fromBuffId: 0,
  ...more,
});
