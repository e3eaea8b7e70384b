const CIPHER = 'AES-GCM';
/** Bytes before the cipher text that make each one different. */
const NONCE = 12;
const DATABASE = 'accounts';
const KEYS = 'keys';
/** Milliseconds. Safari 14.1 may never open a database before the page is loaded once more. */
const PATIENCE = 2000;

/** Makes a secret readable for this browser only. It fails where there is no safe place for the key. */
export async function hide(secret: string): Promise<string> {
  const nonce = crypto.getRandomValues(new Uint8Array(NONCE));
  const bytes = await crypto.subtle.encrypt({ name: CIPHER, iv: nonce }, await deviceKey(), new TextEncoder().encode(secret));
  return btoa(String.fromCharCode(...nonce, ...new Uint8Array(bytes)));
}

export async function reveal(hidden: string): Promise<string> {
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
    setTimeout(reject, PATIENCE, new Error("The database doesn't answer"));
  });
