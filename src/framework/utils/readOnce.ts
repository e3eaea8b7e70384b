import type { LoadKind } from '../../engine';
import { AsyncUtil } from './AsyncUtil';
import { RETRY_PAUSE } from './retryPause';
import { LoadUtil } from './LoadUtil';

/** Reads a file that nobody needs afterwards. With 0 tries it waits until the file is there. */
export async function readOnce<T>(address: string, kind: LoadKind, tries = 0): Promise<T | undefined> {
  const load = async (): Promise<boolean> => {
    await LoadUtil.load(address, kind);
    return LoadUtil.isLoadedByUrl(address);
  };
  if (tries) await AsyncUtil.runUntil(load, tries, RETRY_PAUSE);
  else await LoadUtil.untilLoaded(address, kind);
  const content = LoadUtil.getRes<T>(address);
  LoadUtil.clearRes(address);
  return content;
}
