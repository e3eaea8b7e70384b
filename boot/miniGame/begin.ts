import '../../src/engine/miniGame/globals';
import { logSink } from '../../src/framework/base/log';
import { boot } from '../../src/framework/boot';
import type { BootGlobals } from '../../src/framework/boot';
import type { Edition } from '../editions';
import { start } from '../loader/start';

/** What the package's own `game.js` knows of its files. */
export interface Package {
  readonly edition: Pick<Edition, 'api' | 'host' | 'language'>;
  readonly settings: BootGlobals;
  /** Scripts of the main package. */
  readonly files: Readonly<Record<string, () => unknown>>;
  /** Other scripts, with the subpackages that hold them. */
  readonly subpackages: Readonly<Record<string, string>>;
}

interface Subpackages {
  loadSubpackage(options: { name: string; success: () => void; fail: (error: unknown) => void }): void;
}

/** Starts the client where a host knows its files by their packages. */
export function begin({ edition, files, settings, subpackages }: Package): void {
  const host = (globalThis as unknown as Record<string, Subpackages>)[edition.api]!;
  Object.assign(globalThis, settings, { miniGameHost: edition.host });
  boot.loadLib = (address) => {
    const name = subpackages[address];
    // Whoever waits for it asks again, whatever went wrong
    const fail = (error: unknown): void => logSink.write('error', `${address} hasn't run`, error);
    if (name) return host.loadSubpackage({ name, success() {}, fail });
    try {
      files[address]!();
    } catch (error) {
      fail(error);
    }
  };
  start(edition.language);
}
