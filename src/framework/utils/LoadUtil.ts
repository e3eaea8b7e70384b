import type { LoadKind } from '../../engine';

/** Loads each address once, however many ask for it. */
export class LoadUtil {
  /** Ends when the load has ended, with or without success: ask `isLoadedByUrl` or `getRes` afterwards. */
  static load(
    _address: string,
    _kind?: LoadKind,
    _priority = 1,
    _cache = true,
    _group?: string,
    _ignoreCache = false,
  ): Promise<void> {
    throw new Error('not built yet');
  }

  static getRes<T = unknown>(_address: string): T | undefined {
    throw new Error('not built yet');
  }

  static isLoadedByUrl(_address: string): boolean {
    throw new Error('not built yet');
  }

  static isLoading(): boolean {
    throw new Error('not built yet');
  }

  /** Forgets an address, so that the next load fetches it again. */
  static clearRes(_address: string): void {
    throw new Error('not built yet');
  }
}
