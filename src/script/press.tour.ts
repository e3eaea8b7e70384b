import { FW } from '../framework/FW';
import { Component } from '../uikit';
import type { UIObject } from '../uikit';
import { Game } from './Game';

/** Opens a page of the activities, of one activity if there may be several such pages. */
export const page = (name: string, activityId?: number) => async (): Promise<void> =>
  (await Game.CtrlMgr.getCtrlActivity())?.showActivityPanel(name, activityId);

/** Until the panel on top has risen to its place: what opens meanwhile points beside its things. */
export const standing = (): Promise<void> => FW.Task.waitUntil(() => !FW.GamePanelMgr.getRunningGamePanel()?.isComing);

/** For ways to what may be over, or with somebody else: the tour tells what there isn't, and shows nothing in its place. */
export function needed<T>(thing: T | undefined, what: string): T {
  if (thing === undefined) throw new Error(`There is no ${what}`);
  return thing;
}

/** Names that only the tour knows are told in the language of the pictures. */
export const called = (english: string, chinese: string): string => (FW.SdkConfig.isLanguageCN() ? chinese : english);

/** Milliseconds after which nothing will come any more, also on a busy machine. */
const PATIENCE = 60_000;

type IsMeant = (object: UIObject) => boolean;

/** Presses the first object of a name that can be seen in the panel on top and is meant, as soon as there is one. */
export async function press(name: string, isMeant: IsMeant = () => true): Promise<void> {
  await standing();
  const find = (): UIObject | undefined => findIn(FW.GamePanelMgr.getRunningGamePanel()?.container, name, isMeant);
  await FW.Task.waitUntil(() => !!find(), null, 1, PATIENCE);
  const found = find();
  if (!found) throw new Error(`There is no ${name} to press`);
  found.emit('click', undefined as never);
}

function findIn(object: UIObject | undefined, name: string, isMeant: IsMeant): UIObject | undefined {
  if (!object?.reallyShown) return undefined;
  if (object.name === name && isMeant(object)) return object;
  if (!(object instanceof Component)) return undefined;
  for (const child of object.children) {
    const found = findIn(child, name, isMeant);
    if (found) return found;
  }
  return undefined;
}
