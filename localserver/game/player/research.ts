import { now } from '../../protocol';
import type { Store } from '../Store';

/** Ends research whose time is over. */
export function finishResearch(store: Store): void {
  for (const { refId, level, levelUpTime } of store.rows('CmdTech'))
    if (levelUpTime && levelUpTime <= now()) store.put('CmdTech', { level: level + 1, levelUpTime: 0 }, refId);
}
