import { CmdMarchStatus } from '../../../src/netProto/CmdInterface';
import type { CmdResFieldCollect } from '../../../src/netProto/messages';
import type { Sent } from '../../../src/script/net/messages';
import type { Role } from '../../accounts';
import { covered } from './marches/ways';
import type { Thing } from './things';
import type { Holders } from './works';
import type { World } from './World';

/** They are as good as new until an enemy wins there. */
const DURABILITY = 100;

/** What their card tells a player: who has built them, and what his army has gathered there. */
export function describe(world: World, viewer: Role, field: Thing, { buildPlayerId = 0n }: Holders): Sent<CmdResFieldCollect> {
  const builder = world.roleOf(buildPlayerId);
  const march = world.marches
    .ownOf(viewer)
    .find(
      ({ cmdMarchStatus, toX, toY }) => cmdMarchStatus === CmdMarchStatus.collect_defend && toX === field.x && toY === field.y,
    );
  const load = march ? world.gathering.capacityOf(march, field) : 0;
  const { cmdBasePlayer, cmdPlayerLeagueInfo } = world.ownerOf(buildPlayerId) ?? {};
  return {
    cmdBasePlayer,
    cmdPlayerLeagueInfo,
    worldZoneId: builder?.store.get('CmdPlayer')!.worldZoneId ?? 0,
    status: viewer === builder ? 2 : 1,
    durability: DURABILITY,
    product: String(world.gathering.hourlyAt(field, march)),
    ...(march && {
      totalProduct: String(load),
      curProduct: String(Math.floor(load * covered(march))),
      collectEndTime: march.endTime,
    }),
  };
}
