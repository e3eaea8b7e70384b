import type { CmdFormationBatch, CmdMarch } from '../../../../src/netProto/messages';
import type { GoodsList } from '../../../../src/script/ref/rows/goods';
import { sumOf } from '../../../../src/script/ref/sumOf';
import type { Role } from '../../../accounts';
import { now } from '../../../protocol';
import { settingsIn } from '../../../tables';
import { dayOf, hourOf, mondayOf } from '../../calendar';
import { isWounded } from '../../city/wounded';
import { ARMOUR, DODGE } from '../../fights/captains';
import type { Helper } from '../../fights/captains';
import { forceOf } from '../../fights/forces';
import type { Force, Recruit, Wave } from '../../fights/forces';
import { keyed, Refusal } from '../../requests';

/** How much safer each kind makes the soldiers who have brought it, in thousandths. */
const TRAPS = new Map<number, Helper>([
  [540_001, { helps: new Map([[ARMOUR, 50]]) }],
  [540_002, { helps: new Map([[DODGE, 80]]) }],
]);
/** That an army takes along. */
const MOST = 2;

/** When leagues fight for the towns: the day of a week, from 1 to 7, and the hour. */
const open = settingsIn<{ week: number; hour: number }>('launchTownConfig');

export function canLayTraps(): boolean {
  const today = dayOf(now());
  return today - mondayOf(today) + 1 === open.week && hourOf(now()) === open.hour;
}

type Batch = Pick<CmdFormationBatch, 'cmdTrapFormation'>;

/** Those that an army takes along, or still has. */
export function trapsOf(batches: readonly Batch[] = []): GoodsList {
  const ids = batches.flatMap(({ cmdTrapFormation }) => cmdTrapFormation?.tlTrapRefId ?? []);
  if (ids.length > MOST || !ids.every((id) => TRAPS.has(id))) throw new Refusal(keyed('no_such'));
  return sumOf(ids.map((refId) => ({ refId, number: 1 })));
}

/** An army of somebody who plays here, behind its traps. Whoever was wounded while it stayed somewhere doesn't fight again. */
export function forceIn(role: Role, { tlCmdMarchFormation: formations }: Pick<CmdMarch, 'tlCmdMarchFormation'>): Force {
  const { waves, ...force } = forceOf(role, formations);
  const traps = trapsOf(formations).map(({ refId }) => TRAPS.get(refId)!);
  const isWell = ({ id }: Recruit): boolean => !isWounded(role.store.get('CmdSoldier', String(id)));
  const sitesIn = ({ sites }: Wave): Wave['sites'] =>
    new Map([...sites].map(([site, recruits]) => [site, recruits.filter(isWell)] as const).filter(([, { length }]) => length));
  return {
    ...force,
    waves: waves.map((wave) => ({ ...wave, sites: sitesIn(wave), helpers: [...(wave.helpers ?? []), ...traps] })),
  };
}

/** They lie around after a fight, whether somebody has stepped on them or not. */
export const withoutTraps = ({ tlCmdMarchFormation }: CmdMarch): Pick<CmdMarch, 'tlCmdMarchFormation'> => ({
  tlCmdMarchFormation: tlCmdMarchFormation.map((formation) => ({ ...formation, cmdTrapFormation: null })),
});
