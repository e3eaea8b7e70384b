import { storage } from '../../engine';

/** An account as the player has typed it in. */
export interface LocalAccount {
  readonly account: string;
  /** "" where the device can't keep it safely. */
  readonly password: string;
}

const ENTRY = 'accountInfo';
const CIPHER = 'AES-GCM';
/** Bytes before the cipher text that make each one different. */
const NONCE = 12;
const DATABASE = 'accounts';
const KEYS = 'keys';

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

async function hide(password: string): Promise<string> {
  const nonce = crypto.getRandomValues(new Uint8Array(NONCE));
  const bytes = await crypto.subtle.encrypt({ name: CIPHER, iv: nonce }, await deviceKey(), new TextEncoder().encode(password));
  return btoa(String.fromCharCode(...nonce, ...new Uint8Array(bytes)));
}

async function reveal(hidden: string): Promise<string> {
  const bytes = Uint8Array.from(atob(hidden), (letter) => letter.charCodeAt(0));
  const cipher = { name: CIPHER, iv: bytes.subarray(0, NONCE) };
  return new TextDecoder().decode(await crypto.subtle.decrypt(cipher, await deviceKey(), bytes.subarray(NONCE)));
}

/** The key of this browser. It works here only, since no script can read it out. */
async function deviceKey(): Promise<CryptoKey> {
  const fresh = await crypto.subtle.generateKey({ name: CIPHER, length: 256 }, false, ['encrypt', 'decrypt']);
  const opening = indexedDB.open(DATABASE);
  opening.addEventListener('upgradeneeded', () => opening.result.createObjectStore(KEYS));
  const database = await answerOf(opening);
  try {
    // In one transaction, so that two pages agree on one key
    const keys = database.transaction(KEYS, 'readwrite').objectStore(KEYS);
    const kept = await answerOf<CryptoKey | undefined>(keys.get(CIPHER));
    if (!kept) await answerOf(keys.put(fresh, CIPHER));
    return kept ?? fresh;
  } finally {
    database.close();
  }
}

const answerOf = <T>(request: IDBRequest<T>): Promise<T> =>
  new Promise((resolve, reject) => {
    request.addEventListener('success', () => resolve(request.result));
    request.addEventListener('error', () => reject(request.error ?? new Error('The database refuses')));
  });
