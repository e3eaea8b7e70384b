import type { CmdActivitySimple } from '../../src/netProto/messages';
import { keyed, Refusal } from './requests';
import type { Store } from './Store';

/** What a player knows of an activity while it runs. */
export const activityOf = (store: Store, id: number): CmdActivitySimple | undefined => store.get('CmdActivitySimple', String(id));

export const isRunning = (store: Store, id: number): boolean => !!activityOf(store, id);

/** Refuses what players can do only while an activity runs. `asked`: the one that the client has named. */
export function whileRunning(store: Store, id: number, asked = id): CmdActivitySimple {
  const activity = activityOf(store, id);
  if (!activity || asked !== id) throw new Refusal(keyed('closed'));
  return activity;
}

/** Counts only while an activity runs. */
export const countWhile =
  (id: number, count: (store: Store) => number) =>
  (store: Store): number =>
    isRunning(store, id) ? count(store) : 0;
