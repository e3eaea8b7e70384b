import { CmdMarchStatus } from '../../../src/netProto/CmdInterface';
import type { CmdMarch } from '../../../src/netProto/messages';
import type { Role } from '../../accounts';
import { now } from '../../protocol';
import { keyed } from '../requests';
import type { Session } from '../Session';
import { isFriendly } from './homes';
import { isStationedAt } from './marches/ways';
import { playerOf } from './things';
import type { World } from './World';

const { aid_defend, battle, march_mass, march_to } = CmdMarchStatus;

/** What an enemy does from his start until he has fought. */
const ATTACKING: readonly number[] = [march_to, march_mass, battle];

/** The armies of which players have heard since they came into the game. */
const told = new WeakMap<Session, ReadonlySet<number>>();

/** Whether one army goes where another one gathers, or what that holds. */
const isAgainst = ({ toX: x, toY: y }: CmdMarch, own: CmdMarch): boolean =>
  own.cmdMarchStatus !== aid_defend && isStationedAt(own, { x, y });

/** Whether an army has set out against the city of a player, or against one of his armies. */
function threatens(world: World, role: Role, march: CmdMarch): boolean {
  const { cmdMarchStatus, playerId, targetMarchId } = march;
  if (!ATTACKING.includes(cmdMarchStatus) || targetMarchId || playerId === role.id) return false;
  // Those whom nobody plays fight for cities alone
  const isMeant =
    isAtHome(world, role, march) || (!!world.roleOf(playerId) && world.marches.ownOf(role).some((own) => isAgainst(march, own)));
  const theirs = world.homeOf({ id: playerId });
  return isMeant && !(theirs && isFriendly(theirs, role));
}

function isAtHome(world: World, role: Role, { toX, toY }: CmdMarch): boolean {
  const home = world.homeOf(role);
  return home?.x === toX && home.y === toY;
}

/** Whoever is attacked sees so, and hears who comes and when. */
export function warn(world: World): void {
  const marches = [...world.marches.all().values()];
  for (const role of world.roles) world.caretaker.run(`alarms of player ${role.id}`, () => warnPlayer(world, role, marches));
}

function warnPlayer(world: World, role: Role, marches: readonly CmdMarch[]): void {
  const { store } = role;
  const threats = marches.filter((march) => threatens(world, role, march));
  const isDefence = threats.length > 0;
  if (isDefence !== !!store.get('CmdPlayerDefence')?.isDefence)
    world.game.change(role, () => store.put('CmdPlayerDefence', { isDefence }));
  const session = world.sessionOf(role);
  if (!session) return;
  const known = told.get(session);
  told.set(session, new Set(threats.map(({ id }) => id)));
  // Those who march together come with their leader
  const news = threats.filter(({ id, massMarchId }) => !known?.has(id) && (!massMarchId || massMarchId === id));
  for (const march of news) {
    const { endTime, playerId, toType, toX, toY } = march;
    const name = playerOf(world.homeOf({ id: playerId }))?.cmdBasePlayer?.name ?? '';
    const minutes = Math.max(1, Math.ceil((endTime - now()) / 60));
    const place = { fileName: 'worldType', key: toType };
    session.announce(
      isAtHome(world, role, march)
        ? keyed('event_player_raid', name, minutes)
        : keyed('event_player_field_raid', name, place, `X:${toX} Y:${toY}`, minutes),
    );
  }
}
