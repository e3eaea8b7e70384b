import { complain } from './faults';
import { host } from './net/host';

/** What the device wouldn't keep lasts until the page is closed. */
const unsaved = new Map<string, string>();

/** Browsers that keep nothing throw where others answer. */
function attempt<T>(what: (store: Storage) => T): T | undefined {
  try {
    const store = host.openStorage();
    return store && what(store);
  } catch (error) {
    complain(`The device keeps no data: ${(error as Error).message}`);
    return undefined;
  }
}

/** Texts by key that the device keeps. */
export const storage = {
  get isOffered(): boolean {
    return attempt(() => true) ?? false;
  },

  get(key: string): string | undefined {
    return unsaved.get(key) ?? attempt((store) => store.getItem(key)) ?? undefined;
  },

  /** Answers whether it will be there after a restart. */
  set(key: string, text: string): boolean {
    const saved = attempt((store) => (store.setItem(key, text), true)) ?? false;
    if (saved) unsaved.delete(key);
    else unsaved.set(key, text);
    return saved;
  },

  remove(key: string): void {
    unsaved.delete(key);
    attempt((store) => store.removeItem(key));
  },
};
