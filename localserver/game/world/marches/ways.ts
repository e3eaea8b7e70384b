import { CmdMarchStatus } from '../../../../src/netProto/CmdInterface';
import type { CmdMarch, CmdMarchFormation } from '../../../../src/netProto/messages';
import type { Role } from '../../../accounts';
import { now } from '../../../protocol';
import { MARCH_SPEED } from '../../fights/captains';
import type { Helper } from '../../fights/captains';
import { helpOf } from '../../fights/fighters';
import { captainsOf } from '../../fights/forces';
import { standingHelp } from '../../player/support';
import type { Store } from '../../Store';
import { wayBetween } from '../land';
import type { Cell } from '../land';
import { kindOf } from '../things';

const {
  aid_defend,
  aid_to,
  battle_fort_defend,
  capital_defend,
  collect,
  collect_defend,
  halloween_collect,
  join_mass,
  launch_defend,
  major_city_defend,
  march_mass,
  march_to,
} = CmdMarchStatus;

/** Whose army it is: nobody's who plays here, if there is no role. */
export interface Owner {
  readonly store: Store;
  readonly role?: Role;
}

/** Seconds for which an army fights. */
export const FIGHTING = 2;
/** And that it takes for the width of a cell. */
const PACE = 8;
/** The most that it takes to a fort of a war, whose phases are short. */
const ROAD = 12;

export const ON_THE_WAY: readonly number[] = [aid_to, halloween_collect, join_mass, march_mass, march_to];

/** How armies hold what they have won. */
export const HOLDING: readonly number[] = [battle_fort_defend, capital_defend, launch_defend, major_city_defend];

/** How they stay at a place. */
const STATIONED: readonly number[] = [aid_defend, collect, collect_defend, ...HOLDING];

/** Some heroes make their soldiers march faster, and so do leagues. */
export function wayTime(from: Cell, to: Cell, helpers: readonly Helper[] = [], worldType = 0): number {
  const time = Math.max(1, Math.ceil((wayBetween(from, to) * PACE) / helpOf(helpers, MARCH_SPEED)));
  return kindOf(worldType)?.key === 'battle_fort' ? Math.min(ROAD, time) : time;
}

/** All who help an army on its way: its heroes, and whatever helps all soldiers of its player. */
export const marchHelpers = (store: Store, formations: readonly CmdMarchFormation[] | undefined): Helper[] => [
  ...(formations ?? []).flatMap((formation) => captainsOf(store, formation)),
  ...standingHelp(store),
];

/** Share of its way that an army has behind it. */
export function covered({ cmdMarchLastSpeed: last, endTime, startTime }: CmdMarch): number {
  const { speedLineRatio, speedTime } = last && last.speedTime > startTime ? last : { speedTime: startTime, speedLineRatio: 0 };
  const share = (now() - speedTime) / Math.max(1, endTime - speedTime);
  return speedLineRatio + (1 - speedLineRatio) * Math.min(1, share);
}

export const isStationedAt = ({ cmdMarchStatus, toX, toY }: CmdMarch, { x, y }: Cell): boolean =>
  STATIONED.includes(cmdMarchStatus) && toX === x && toY === y;
