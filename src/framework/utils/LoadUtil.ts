import { loader } from '../../engine';
import type { LoadKind } from '../../engine';
import { logSink } from '../base/log';
import { boot } from '../boot';
import { FW } from '../FW';
import { neighbours } from '../neighbours';
import { Task } from '../task/Task';
import { isServed } from './isServed';
import { RETRY_PAUSE } from './retryPause';

/** Files that mini-game hosts keep in a cache of their own. */
const CACHED_FILES = /\.txt|\.json|\.atlas|\.zip|manifest/;

/** After so many attempts in vain the server is asked whether it still has the file: a newer release may have taken its place. */
const DOUBTFUL = 5;

const running = new Map<string, Promise<void>>();
/** Addresses whose files this session has brought into the host's cache. */
const downloaded = new Set<string>();

/** Loads each address once, however many ask for it. */
export class LoadUtil {
  /** Ends when the load has ended, with or without success: ask `isLoadedByUrl` or `getRes` afterwards. */
  static load(address: string, kind?: LoadKind, priority = 1, cache = true, group?: string, ignoreCache = false): Promise<void> {
    if (LoadUtil.isLoadedByUrl(address)) return Promise.resolve();
    const shared = running.get(address);
    if (shared) return shared;
    boot.setLoadTimeStart?.(`load_res: ${address}`);
    const run = async (): Promise<void> => {
      const downloads = LoadUtil.mustDownload(address);
      if (!downloads || (await LoadUtil.download(address)))
        await loader.load(address, kind, { priority, cache, group, ignoreCache });
      if (LoadUtil.isLoadedByUrl(address)) boot.setLoadTimeEnd?.(`load_res: ${address}`);
      else if (downloads) logSink.write('warn', `=== resolve_ data null: ${address}`);
    };
    const load = run().finally(() => {
      if (running.get(address) === load) running.delete(address);
    });
    running.set(address, load);
    return load;
  }

  /** Loads what the game can't do without, however long that takes. */
  static async untilLoaded(address: string, kind?: LoadKind, whenMissing?: () => void): Promise<void> {
    for (let missed = 1; ; missed++) {
      await LoadUtil.load(address, kind);
      if (LoadUtil.isLoadedByUrl(address)) return;
      whenMissing?.();
      if (missed % DOUBTFUL === 0) await isServed(loader.locate(address));
      await Task.instance.delay(RETRY_PAUSE);
    }
  }

  static getRes<T = unknown>(address: string): T | undefined {
    return loader.get<T>(address);
  }

  static isLoadedByUrl(address: string): boolean {
    return loader.get(address) !== undefined;
  }

  static isLoading(): boolean {
    return running.size > 0;
  }

  /** Releases an address, so that the next load fetches it again. */
  static clearRes(address: string): void {
    running.delete(address);
    downloaded.delete(address);
    loader.drop(address);
  }

  private static mustDownload(address: string): boolean {
    const { fileCache } = neighbours;
    if (!fileCache || !CACHED_FILES.test(address) || FW.SdkConfig.isEditAppType()) return false;
    return !downloaded.has(address) && !fileCache.holds(loader.locate(address));
  }

  private static async download(address: string): Promise<boolean> {
    const failure = await neighbours.fileCache!.download(loader.locate(address)).catch(String);
    if (failure === undefined) {
      downloaded.add(address);
      logSink.write('log', `downLoadFile success: ${address}`);
    } else logSink.write('warn', `fail downLoadFile: ${failure} ${address}`);
    return failure === undefined;
  }
}
