import { guarded, reportFault } from '../../engine';
import { settled } from '../base/result';
import type { GameActivity } from './GameActivity';

/** Makes and starts an activity. If it throws, that is reported, what was there of it is taken down, and nothing comes. */
export async function startActivity<T extends GameActivity>(make: () => T, param: unknown): Promise<T | undefined> {
  let activity: T | undefined;
  try {
    activity = make();
    await activity.initWrap(param);
    return activity;
  } catch (error) {
    reportFault(error);
    if (activity) await endActivity(activity);
    return undefined;
  }
}

/** Releases and destroys an activity, whatever its hooks throw. */
export async function endActivity(activity: GameActivity): Promise<void> {
  await settled(() => activity.releaseWrap());
  guarded(activity.destroy, activity);
  // Also when its own part of that has failed
  activity.container.dispose();
}
