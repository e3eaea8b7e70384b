import { CmdMarchStatus } from '../../../src/netProto/CmdInterface';
import type { CmdMarch, CmdWorldDefendInfo } from '../../../src/netProto/messages';
import type { Sent } from '../../../src/script/net/messages';
import { armyOfPerson } from '../fights/foes';
import { countKinds, forceOf } from '../fights/forces';
import type { Force } from '../fights/forces';
import { powerOf } from '../fights/troops';
import type { Person } from '../people/persons';
import { registerOf } from '../people/register';
import { basePlayerOf } from '../people/speakers';
import { fortGuards } from '../war/fortGuards';
import { covered } from './marches/ways';
import type { Thing } from './things';
import type { World } from './World';

type Row = Sent<CmdWorldDefendInfo>;

const GATHERING: readonly number[] = [CmdMarchStatus.collect, CmdMarchStatus.collect_defend];

/** Its soldiers are told by their kinds. */
const troops = (force: Force) => ({
  fightPower: String(Math.round(powerOf(force))),
  tlCmdWorldDefendInfoSoldier: countKinds(force.waves.flatMap(({ sites }) => [...sites.values()].flat())),
});

/** Whose army it is, and the soldiers in it. */
export function troopsIn(world: World, march: CmdMarch) {
  const marchId = march.id;
  const role = world.roleOf(march.playerId);
  if (role) return { cmdBasePlayer: basePlayerOf(role), marchId, ...troops(forceOf(role, march.tlCmdMarchFormation)) };
  const person = registerOf(world.game).find(march.playerId);
  return person && { cmdBasePlayer: person.player, marchId, ...troops(armyOfPerson(person)) };
}

/** An army that gathers there, or has come to help. */
export function armyRow(world: World, place: Thing, march: CmdMarch): Row | undefined {
  const row = troopsIn(world, march);
  if (!row || !GATHERING.includes(march.cmdMarchStatus)) return row;
  const load = world.gathering.capacityOf(march, place);
  return { ...row, curCollect: String(Math.floor(load * covered(march))), totalCollect: String(load) };
}

/** Members of a league who guard the capital or a town. */
const GUARDS = 3;

/** Made-up players who hold a place. Whoever plays has his own army there. */
function strangersAt(world: World, place: Thing): readonly Person[] {
  const { extension, leagueId } = place;
  if (world.guards.ownerAt(place)) return [];
  if (extension?.[0] === 'CmdWorldBattleFortExtend') return fortGuards(extension[1].serverId ?? 0, place.worldType);
  if (leagueId) return world.sieges.membersOf(leagueId).slice(0, GUARDS);
  const holder = extension?.[0] === 'CmdWorldMajorCityExtend' && registerOf(world.game).find(extension[1].playerId ?? 0n);
  return holder ? [holder] : [];
}

/** All who are stationed at a place. */
export function garrisonAt(world: World, place: Thing): Row[] {
  const armies = world.marches.at(place).flatMap((march) => armyRow(world, place, march) ?? []);
  const strangers = strangersAt(world, place).map((person) => ({
    cmdBasePlayer: person.player,
    marchId: 0,
    ...troops(armyOfPerson(person)),
  }));
  return [...strangers, ...armies];
}
