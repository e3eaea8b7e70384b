import { CmdMarchStatus } from '../../../../src/netProto/CmdInterface';
import type { CmdLeagueMassChat, CmdMarch } from '../../../../src/netProto/messages';
import type { Session } from '../../Session';
import type { Store } from '../../Store';
import { playerOf } from '../things';
import type { World } from '../World';

/** Cards that a player sees of rallies that have set out. */
const KEPT = 10;

/** A call to a rally, as the chat of its league shows it. */
function cardOf(world: World, { endTime, id, playerId, startTime, toType, toX, toY }: CmdMarch): Partial<CmdLeagueMassChat> {
  const target = world.at(toX, toY);
  const { img = '', name = '' } = (target && playerOf(target)?.cmdBasePlayer) ?? {};
  const { flag = 0, player: cmdBasePlayer, zone: zoneId = 0 } = world.personOf(playerId) ?? {};
  const place = { toX, toY, worldType: toType, level: target?.level ?? 1, name, img };
  return {
    leagueMassId: id,
    ...place,
    startTime: Math.min(startTime, endTime),
    cmdBasePlayer,
    canJoin: true,
    zoneId,
    flag,
  };
}

/** Whoever comes into the game finds those that still gather. */
export function recallRallies(world: World, store: Store, rallies: readonly CmdMarch[]): void {
  const cards = store.rows('CmdLeagueMassChat');
  for (const { leagueMassId } of cards) store.remove('CmdLeagueMassChat', { leagueMassId }, leagueMassId);
  for (const leader of rallies)
    if (leader.cmdMarchStatus === CmdMarchStatus.wait_mass) store.put('CmdLeagueMassChat', cardOf(world, leader), leader.id);
}

export const showRally = (world: World, session: Session, leader: CmdMarch): void =>
  session.put('CmdLeagueMassChat', cardOf(world, leader), leader.id);

/** Whether others can still join it. */
export function markRally(session: Session, id: number, canJoin: boolean): void {
  const card = session.store.get('CmdLeagueMassChat', String(id));
  if (!card || card.canJoin === canJoin) return;
  session.put('CmdLeagueMassChat', { canJoin }, id);
  const over = session.store.rows('CmdLeagueMassChat').filter((each) => !each.canJoin);
  for (const { leagueMassId } of over.slice(0, -KEPT)) session.remove('CmdLeagueMassChat', { leagueMassId }, leagueMassId);
}
