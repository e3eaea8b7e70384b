import { CmdMarchStatus } from '../../../src/netProto/CmdInterface';
import type { CmdBasePlayer, CmdMarch, CmdWorldDefendInfo } from '../../../src/netProto/messages';
import type { Sent } from '../../../src/script/net/messages';
import { soldiers } from '../city/buildings';
import { foe, forceWorth } from '../fights/foes';
import { countKinds, recruitsOf } from '../fights/forces';
import type { Recruit } from '../fights/forces';
import { NEIGHBOURS } from '../people/talk';
import { covered, STATIONED } from './Marches';
import { holderOf } from './sieges';
import { harvestOf, powerAt, soldiersOf } from './strength';
import { kindOf } from './things';
import type { Thing } from './things';
import type { World } from './World';

type Row = Sent<CmdWorldDefendInfo>;

const { aid_defend, major_city_defend } = CmdMarchStatus;

/** Those of a made-up player: nobody knows them but here. */
function recruitsOfStranger({ img = '', level = 1, name = '' }: Sent<CmdBasePlayer>): Recruit[] {
  const { waves } = forceWorth(foe(name, level, img), powerAt(level));
  return waves.flatMap(({ sites }) => [...sites.values()].flat());
}

/** By their kinds. */
function troops(recruits: readonly Recruit[]) {
  return {
    fightPower: String(recruits.reduce((sum, { refId }) => sum + soldiers.get(refId)!.fightPower, 0)),
    tlCmdWorldDefendInfoSoldier: countKinds(recruits),
  };
}

/** Whose army it is, and the soldiers in it. */
export function troopsIn(world: World, march: CmdMarch) {
  const { cmdBasePlayer } = world.ownerOf(march.playerId) ?? {};
  if (!cmdBasePlayer) return undefined;
  const role = world.roles.find(({ id }) => id === march.playerId);
  const recruits = role ? recruitsOf(role.store, soldiersOf(march)) : recruitsOfStranger(cmdBasePlayer);
  return { cmdBasePlayer, marchId: march.id, ...troops(recruits) };
}

/** An army that gathers there, or has come to help. */
export function armyRow(world: World, place: Thing, march: CmdMarch): Row | undefined {
  const row = troopsIn(world, march);
  if (!row || march.cmdMarchStatus === aid_defend || march.cmdMarchStatus === major_city_defend) return row;
  const { number } = harvestOf(place);
  return { ...row, curCollect: String(Math.floor(number * covered(march))), totalCollect: String(number) };
}

/** Whoever holds the capital or a town has friends there. */
function holdersOf({ worldType }: Thing): Row[] {
  const isTown = ['capital', 'launch_town'].includes(kindOf(worldType)?.key ?? '');
  if (!isTown || !holderOf(worldType).leagueId) return [];
  return NEIGHBOURS.map((owner) => ({ cmdBasePlayer: owner, marchId: 0, ...troops(recruitsOfStranger(owner)) }));
}

/** All who are stationed at a place. */
export function garrisonAt(world: World, place: Thing): Row[] {
  const isThere = ({ cmdMarchStatus, toX, toY }: CmdMarch): boolean =>
    STATIONED.includes(cmdMarchStatus) && toX === place.x && toY === place.y;
  const armies = [...world.marches.all().values()].filter(isThere);
  return [...armies.flatMap((march) => armyRow(world, place, march) ?? []), ...holdersOf(place)];
}
