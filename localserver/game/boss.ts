import { now } from '../protocol';
import { rowsOf } from '../tables';
import { hourOf } from './calendar';

const settings = new Map(rowsOf<{ key: string; value: unknown }>('worldBossConfig').map(({ key, value }) => [key, value]));
const hours = settings.get('worldBossOpenTimeRange') as readonly (readonly [from: number, to: number])[];

/** Whether the boss of the world can be attacked: he comes at some hours of the day. */
export function isBossThere(): boolean {
  const hour = hourOf(now());
  return hours.some(([from, to]) => from <= hour && hour < to);
}
