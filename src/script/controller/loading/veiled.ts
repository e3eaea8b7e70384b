import { Game } from '../../Game';

/** How many works are under way, by key. */
const running = new Map<string, number>();

/**
 * Keeps the loading veil up until a work has ended, in whatever way; one key may serve several at once. Given a delay in
 * milliseconds, the spinner waits for that.
 */
export async function veiled<R>(key: string, work: () => R, spinnerDelay?: number): Promise<Awaited<R>> {
  const { CtrlLoading } = Game.CtrlMgr;
  CtrlLoading.showLoading(key, spinnerDelay);
  running.set(key, (running.get(key) ?? 0) + 1);
  try {
    return await work();
  } finally {
    const others = running.get(key)! - 1;
    if (others) running.set(key, others);
    else {
      running.delete(key);
      // It may have been lifted already, as after a lost connection
      CtrlLoading.removeLoadingByKey(key, false);
    }
  }
}
