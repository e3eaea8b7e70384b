import { now } from '../protocol';
import { rowsOf } from '../tables';
import { dayOf, HOUR, hourOf, midnight } from './calendar';

const settings = new Map(rowsOf<{ key: string; value: unknown }>('worldBossConfig').map(({ key, value }) => [key, value]));
const hours = settings.get('worldBossOpenTimeRange') as readonly (readonly [from: number, to: number])[];

/** Whether the boss of the world can be attacked: he comes at some hours of the day. */
export function isBossThere(): boolean {
  const hour = hourOf(now());
  return hours.some(([from, to]) => from <= hour && hour < to);
}

/** When he comes, or goes again, in seconds; and how long he is there then. */
export function bossVisit(): { readonly end: number; readonly length: number } {
  const hour = hourOf(now());
  const [from, to] = hours.find(([, end]) => hour < end) ?? hours[0]!;
  return { end: midnight(dayOf(now())) + to * HOUR, length: (to - from) * HOUR };
}
