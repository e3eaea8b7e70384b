import { logSink } from '../../src/framework/base/log';
import { boot } from '../../src/framework/boot';

/** Milliseconds. */
const BETWEEN_TESTS = 20;
const TIMEOUT = 8000;

const waiting = new Set<() => void>();

// A page's scripts tell when they have run, those that an app shell brings may not
globalThis.document?.addEventListener('load', () => waiting.forEach((look) => look()), true);

/**
 * Waits until a test passes, and repeats what should bring that about after each time-out; 0 never repeats it. Everything
 * that is loaded is awaited like this.
 */
export function loadUntilReady(
  load: (() => void) | undefined,
  isReady: () => boolean,
  whenReady?: () => void,
  timeout = TIMEOUT,
  flag = '',
): void {
  boot.gShowStageLog?.(flag);
  boot.setLoadTimeStart?.(flag);
  load?.();
  let asked = performance.now();
  const look = (): void => {
    if (isReady()) {
      clearInterval(timer);
      waiting.delete(look);
      if (flag) boot.gShowStageLog?.(`${flag} end`);
      boot.setLoadTimeEnd?.(flag);
      whenReady?.();
    } else if (load && timeout > 0 && performance.now() - asked > timeout) {
      if (flag) logSink.write('warn', `loadLib again: ${flag}`);
      load();
      asked = performance.now();
    }
  };
  const timer = setInterval(look, BETWEEN_TESTS);
  waiting.add(look);
}
