import type { PlayerLevel } from '../../../src/script/ref/rows/player';
import type { TimeChange } from '../../../src/script/ref/rows/tasks';
import { rowsOf } from '../../tables';
import type { Store } from '../Store';

const steps = new Map(rowsOf<PlayerLevel>('playerLevel').map(({ level, exp }) => [level, exp]));
const eras = new Map(rowsOf<TimeChange>('timeChange').map((era) => [era.id, era]));

/** Takes a player as high as his experience reaches. Beyond the level at which the next era begins, it waits for that. */
export function rise(store: Store): void {
  let { level, exp, socialTimes } = store.get('CmdPlayer')!;
  const highest = eras.get(socialTimes + 1)?.needLevel ?? Infinity;
  for (let step; level < highest && (step = steps.get(level + 1)) !== undefined && Number(exp) >= step; level++)
    exp = String(Number(exp) - step);
  store.put('CmdPlayer', { level, exp });
}

export const nextEra = (store: Store): TimeChange | undefined => eras.get(store.get('CmdPlayer')!.socialTimes + 1);
