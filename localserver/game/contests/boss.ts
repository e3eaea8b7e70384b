import type { CmdBattleWrap, CmdMarch } from '../../../src/netProto/messages';
import { attacksOnBoss } from '../../../src/script/ref/worldBoss';
import { now } from '../../protocol';
import { settingsIn } from '../../tables';
import { dayOf, HOUR, hourOf, midnight } from '../calendar';
import { daily } from '../daily';
import { damageDone } from '../fights/reports';
import type { Store } from '../Store';
import { BOSS } from '../world/things';

const { worldBossMaxAttackTimes: limit, worldBossOpenTimeRange: hours } = settingsIn<{
  worldBossMaxAttackTimes: number;
  worldBossOpenTimeRange: readonly (readonly [from: number, to: number])[];
}>('worldBossConfig');

/** Whether the boss of the world can be attacked: he comes at some hours of the day. */
export function isBossThere(): boolean {
  const hour = hourOf(now());
  return hours.some(([from, to]) => from <= hour && hour < to);
}

/** Whether it is night between his last visit of a day and the next one. */
export const isBossAsleep = (): boolean => hourOf(now()) >= hours.at(-1)![1] || hourOf(now()) < hours[0]![0];

/** When he comes, or goes again, in seconds; and how long he is there then. */
export function bossVisit(): { readonly end: number; readonly length: number } {
  const hour = hourOf(now());
  const [from, to] = hours.find(([, end]) => hour < end) ?? hours[0]!;
  return { end: midnight(dayOf(now())) + to * HOUR, length: (to - from) * HOUR };
}

/** What a player has done to him today: how often he has attacked, and the damage of his best attack. */
export const fightsWithBoss = daily(() => ({ attacks: 0, damage: 0, isPaid: false }));

/** Whether a player may send another army beside those that he has on the map. */
export const canFightBoss = (store: Store, marches: readonly CmdMarch[]): boolean =>
  attacksOnBoss(fightsWithBoss(store).attacks, marches, BOSS) < limit;

export function noteFightWithBoss(store: Store, report: CmdBattleWrap): void {
  const today = fightsWithBoss(store);
  today.attacks++;
  today.damage = Math.max(today.damage, damageDone(report));
}
