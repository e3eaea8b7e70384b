import { FW } from '../framework/FW';
import { Game } from './Game';

let begun: number | undefined;

const turn = (id: number, isOn: boolean): Promise<unknown> => fetch(`/console/activity?id=${id}&on=${isOn}`);

/**
 * Has the local server begin an activity that isn't on today, and waits for it. The one before ends: the buttons of all
 * festivals together have no room on the screen.
 */
export async function begin(id: number): Promise<void> {
  const isKnown = (): boolean => !!Game.ModelMgr.ModelActivity.getCmdAcivityById(id);
  if (isKnown()) return;
  if (begun !== undefined) await turn(begun, false);
  begun = id;
  await turn(id, true);
  await FW.Task.waitUntil(isKnown);
}
