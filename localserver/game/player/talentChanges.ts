import { daily } from '../daily';
import type { Store } from '../Store';

const today = daily(() => ({ count: 0 }));

/** How many talents a player has had changed today. */
export const talentChanges = (store: Store): number => today(store).count;

export function countTalentChange(store: Store): void {
  today(store).count++;
  tellTalentChanges(store);
}

/** Also tells that a new day has begun. */
export function tellTalentChanges(store: Store): void {
  const talentRefreshTimes = talentChanges(store);
  if ((store.get('CmdHeroPlayer')?.talentRefreshTimes ?? 0) !== talentRefreshTimes)
    store.put('CmdHeroPlayer', { talentRefreshTimes });
}
