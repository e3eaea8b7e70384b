/*
 * Decides who meets an attacker. In a player's city, idle soldiers are split into waves, first by
 * the team he has set and then by type; other places get a force made up to suit the attacker's
 * strength, unless somebody from the register lives there. A player's wishes are kept in memory
 * beside his store and read anew whenever his garrison is asked for.
 */
import { CmdHeroStateEnum } from '../../../src/netProto/CmdInterface';
import type { CmdFormationBatch } from '../../../src/netProto/messages';
import type { Sent } from '../../../src/script/net/messages';
import type { Role } from '../../accounts';
import { soldiers } from '../city/buildings';
import { named } from '../requests';
import type { GameServer } from '../GameServer';
import { beastIn } from '../leagueGoods/beast';
import { registerOf } from '../people/register';
import { basePlayerOf } from '../people/speakers';
import { standingHelp } from '../player/support';
import type { Store } from '../Store';
import { enemyPower, idleOf, levelFor } from '../world/strength';
import { CITY, LEAGUE_FORT, pictureOf, playerOf } from '../world/things';
import type { Thing } from '../world/things';
import { bandOf } from './bands';
import { foe, forceOfPerson, forceWorth } from './foes';
import { captainsNamed } from './captains';
import type { Captain } from './captains';
import { lineUp, recruitsOf } from './forces';
import type { Force, Recruit } from './forces';

/** How a player wants his city to be defended. Whoever stands in the team fights first, and reserves follow by their types. */
interface Defence {
  readonly team?: Sent<CmdFormationBatch>;
  /** Types of soldiers, and two heroes for each type. */
  readonly order?: readonly number[];
  readonly leaders?: Readonly<Record<number, readonly number[]>>;
}

const TYPES = [1, 2, 3];

/**
 * Keyed weakly, so that wishes vanish together with their store.
 */
const defences = new WeakMap<Store, Defence>();
export const defenceOf = (store: Store): Defence => defences.get(store) ?? {};
/**
 * Fields left out keep their old values, but one given as undefined overwrites what was there.
 */
export const setDefence = (store: Store, change: Defence): void => void defences.set(store, { ...defenceOf(store), ...change });

/** All who are well in a player's city. */
export function garrisonOf(role: Role): Force {
  const { store } = role;
  const { leaders = {}, order, team } = defenceOf(store);
  // Shrinks as waves take their soldiers, so nobody stands in two of them.
  let left = recruitsOf(store, idleOf(store));
  const player = basePlayerOf(role);
  const helpers = standingHelp(store, true);
  // Leaders alone change nothing: without an order or a team, all stand in one wave without
  // heroes.
  if (!order && !team) return { player, waves: [{ sites: lineUp(left), captains: [], helpers }], store };

  const busy = new Set<number>();
  // Passes over heroes whom an earlier wave has taken, who aren't idle or whom the player doesn't
  // have. So the order of calls matters: the team chooses first.
  const lead = (ids: readonly number[] = []): Captain[] => {
    const heroes = ids.flatMap((id) => (busy.has(id) ? [] : (store.get('CmdHero', String(id)) ?? [])));
    const free = heroes.filter(({ cmdHeroStateEnum }) => cmdHeroStateEnum === CmdHeroStateEnum.HeroState_idle);
    for (const { refId } of free) busy.add(refId);
    return captainsNamed(
      store,
      free.map(({ refId }) => refId),
    );
  };
  const take = (isMeant: (recruit: Recruit) => boolean, most = Infinity): Recruit[] => {
    const taken = left.filter(isMeant).slice(0, most);
    left = left.filter((recruit) => !taken.includes(recruit));
    return taken;
  };
  // Sites are served in turn. If 10 of a kind are idle and two sites want 6 and 8 of them, the
  // second gets 4. Without a number, a site takes all who are left of its kind.
  const sites = (team?.tlCmdFormationSite ?? []).map(
    ({ number, site, soldierRefId }) => [site!, take(({ refId }) => refId === soldierRefId, number)] as const,
  );
  const first = {
    sites: new Map(sites.filter(([, recruits]) => recruits.length)),
    captains: lead(team?.cmdHeroFormation?.tlHeroRefId),
    helpers,
  };
  // Types that the player hasn't named follow those he has, so that nobody idle stays out: an
  // order of [3] becomes 3, 1, 2. This must run after the team has taken its soldiers.
  const reserves = [...new Set([...(order ?? []), ...TYPES])].map((type) => ({
    sites: lineUp(take(({ refId }) => soldiers.get(refId)!.type === type)),
    captains: lead(leaders[type]),
    helpers,
  }));
  const waves = [first, ...reserves].filter((wave) => wave.sites.size);
  // With no soldiers at all, the empty first wave stays, so there is at least one wave.
  return { player, waves: waves.length ? waves : [first], store };
}

/** Whoever is at home where nobody lives who plays here, as strong as the attacker finds him. */
export function dwellersOf(game: GameServer, store: Store, thing: Thing): Force {
  const owner = playerOf(thing)?.cmdBasePlayer;
  const person = thing.worldType === CITY ? registerOf(game).find(thing.id) : undefined;
  if (person) return forceOfPerson(person);
  const level = levelFor(store, thing);
  const band = bandOf(thing.worldType);
  // A fort is held by its beast rather than by a foe with a name and picture, so it branches off
  // before those are looked up.
  if (thing.worldType === LEAGUE_FORT) return forceWorth(beastIn(game, store, level), enemyPower(store, thing), { band });
  const name = owner?.name ?? named('worldType', thing.worldType);
  return forceWorth(foe(name, level, owner?.img ?? pictureOf(thing)), enemyPower(store, thing), { band });
}
