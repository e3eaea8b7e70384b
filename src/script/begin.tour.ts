import { FW } from '../framework/FW';
import { Game } from './Game';

/** Has the local server begin an activity that isn't on today, and waits for it. */
export async function begin(id: number): Promise<void> {
  const isKnown = (): boolean => !!Game.ModelMgr.ModelActivity.getCmdAcivityById(id);
  if (!isKnown()) await fetch(`/console/activity?id=${id}&on=true`);
  await FW.Task.waitUntil(isKnown);
}
