import { FW } from '../../../framework/FW';
import type { GameActivity } from '../../../framework/gsm/GameActivity';
import { Game } from '../../Game';
import type { Steps } from './Run';

/** Of the server, in milliseconds: all waits of the tutorial go by it. */
export const timeNow = (): number => Game.ModelMgr.ModelTime.millisecondServerTime ?? 0;

/** Asks once a frame, from the next one on. */
export function* until(test: () => boolean): Steps {
  do yield;
  while (!test());
}

export function* pause(milliseconds: number): Steps {
  const end = timeNow() + milliseconds;
  yield* until(() => timeNow() >= end);
}

/** What a promise brings. One that fails ends the section. */
export function* result<T>(promise: Promise<T>): Steps<T> {
  let outcome: { readonly value: T } | { readonly error: unknown } | undefined;
  promise.then(
    (value) => (outcome = { value }),
    (error: unknown) => (outcome = { error }),
  );
  yield* until(() => outcome !== undefined);
  if ('error' in outcome!) throw outcome.error;
  return outcome!.value;
}

/** An open panel or a part of the HUD, hidden or not, by the name of its class. */
export const named = (name: string): GameActivity | undefined =>
  name.includes('UI') ? FW.GameUIMgr.getGameUIByClassName(name) : FW.GamePanelMgr.getGamePanelByClassName(name);

/** Of a panel, by the name of its class. */
export const isOpen = (name: string): boolean => !!FW.GamePanelMgr.getGamePanelByClassName(name);
/** It has grown to its size. */
export const isSettled = (name: string): boolean => {
  const panel = FW.GamePanelMgr.getGamePanelByClassName(name);
  return !!panel && (panel.com as { scaleX?: number } | undefined)?.scaleX === 1;
};
