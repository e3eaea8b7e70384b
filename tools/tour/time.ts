import { clock, loader } from '../../src/engine';
import { FW, Game } from './client';

// Milliseconds of the game
/** Between two looks, and for which nothing may come any more. */
export const STEP = 50;
const REST = 150;
/** As good as no time. */
export const INSTANT = 0.001;

/** Lets time pass as fast as the game can follow, but no faster than the wall clock while it waits for others. */
export async function pass(milliseconds: number): Promise<void> {
  for (let left = milliseconds; left > 0;) {
    const begun = performance.now();
    const waits = isAsking();
    await new Promise((resolve) => setTimeout(resolve, waits ? STEP / 3 : 0));
    const step = waits ? Math.min(performance.now() - begun, STEP) : STEP;
    const { scale } = clock;
    // The network has a time of its own, which the frames of the page move
    clock.scale = step / INSTANT;
    clock.advance(INSTANT);
    clock.scale = scale;
    left -= step;
  }
}

/** Lets time pass until some work is done. */
export async function during(work: unknown): Promise<void> {
  const state = { isDone: false };
  void Promise.allSettled([work]).then(() => (state.isDone = true));
  while (!state.isDone) await pass(STEP);
  await work;
}

/** Waits until nothing comes or is asked for any more. */
export async function settled(): Promise<void> {
  for (let quiet = 0; quiet < REST; quiet = isBusy() ? 0 : quiet + STEP) await pass(STEP);
}

/** For files and answers. */
const isAsking = (): boolean =>
  loader.running > 0 || Game.ModuleMgr.isAwaitModule || Game.AppNetwork.isSocketBusy() || Game.AppNetwork1.isSocketBusy();

const isBusy = (): boolean => isAsking() || FW.GamePanelMgr.isWorking() || Game.CtrlMgr.CtrlLoading.isShowLoading();
