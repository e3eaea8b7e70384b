import { clock } from '../../engine';
import { logSink } from '../base/log';
import type { HostApi } from '../hostApi';
import { neighbours } from '../neighbours';
import type { Outcome } from './records';

/** Milliseconds in which a host should know whether there is a new version, and have loaded it. */
const SEARCH = 10_000;
const DOWNLOAD = 60_000;

interface Ends {
  readonly ready: () => unknown;
  readonly failed: () => unknown;
}

/**
 * Ends when there is no new version, or once one is dealt with, by a text. The start goes on without a host that takes too long;
 * what it brings later still counts, unless the player is in the game: he gets it with the next start.
 */
export function awaitUpdate(
  manager: ReturnType<NonNullable<HostApi['getUpdateManager']>>,
  { ready, failed }: Ends,
): Promise<Outcome> {
  return new Promise((resolve) => {
    const goOn = (): void => resolve(undefined);
    const end = (outcome: string, deal: () => unknown): void => {
      clock.clear(null, goOn);
      if (neighbours.isPlaying()) logSink.write('warn', `${outcome}: later`);
      else deal();
      resolve(outcome);
    };
    clock.unscaledOnce(SEARCH, null, goOn);
    manager.onCheckForUpdate(({ hasUpdate }) => {
      logSink.write('log', `hasUpdate: ${hasUpdate}`);
      clock.clear(null, goOn);
      if (hasUpdate) clock.unscaledOnce(DOWNLOAD, null, goOn);
      else goOn();
    });
    manager.onUpdateReady(() => end('fail, need update', ready));
    manager.onUpdateFailed(() => end('fail, onUpdateFailed', failed));
  });
}
