import { FW } from '../FW';

/** Runs a step, and tells the boot page how long it takes; one that answers a promise lasts until that is settled. */
export function timed<R>(key: string, step: () => R): R {
  const end = (): void => FW.setLoadTimeEnd(key);
  FW.setLoadTimeStart(key);
  let result: R | undefined;
  try {
    result = step();
    return result instanceof Promise ? (result.finally(end) as R) : result;
  } finally {
    if (!(result instanceof Promise)) end();
  }
}
