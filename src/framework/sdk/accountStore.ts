import { hide, reveal, storage } from '../../engine';

/** An account as the player has typed it in. */
export interface LocalAccount {
  readonly account: string;
  /** "" where the device can't keep it safely. */
  readonly password: string;
}

const ENTRY = 'accountInfo';

/** Remembers the last account on the device: the name as it is, the password only in a form that nobody can read elsewhere. */
export const accountStore = {
  async save(account: string, password: string): Promise<void> {
    const hidden = await hide(password).catch(() => undefined);
    storage.set(ENTRY, JSON.stringify({ account, password: hidden }));
  },

  async read(): Promise<LocalAccount | undefined> {
    const kept = parse(storage.get(ENTRY));
    if (!kept) return undefined;
    // The browser may have dropped the key since
    const password = kept.password ? await reveal(kept.password).catch(() => '') : '';
    return { account: kept.account, password };
  },
};

function parse(text: string | undefined): { account: string; password?: string } | undefined {
  try {
    return text ? JSON.parse(text) : undefined;
  } catch {
    return undefined;
  }
}
