/*
 * Saves and reads accounts through accountStore over a stubbed indexedDB, and looks at the text
 * left in storage in between. The entry in storage and the key in the database live apart, so a
 * test can lose the one and keep the other.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { storage } from '../../engine';
import { accountStore } from './accountStore';

/**
 * The event comes a microtask after the return, so a caller that adds its listener straight away
 * doesn't miss it.
 */
const done = (result: unknown): EventTarget => {
  const request = Object.assign(new EventTarget(), { result });
  queueMicrotask(() => request.dispatchEvent(new Event('success')));
  return request;
};

/** As much of a browser's database as holds keys. */
function freshDatabase(): void {
  const kept = new Map<unknown, unknown>();
  const objectStore = (): object => ({
    get: (key: unknown) => done(kept.get(key)),
    put: (value: unknown, key: unknown) => done(kept.set(key, value)),
  });
  vi.stubGlobal('indexedDB', { open: () => done({ transaction: () => ({ objectStore }), close() {} }) });
}

afterEach(() => {
  vi.unstubAllGlobals();
  storage.remove('accountInfo');
});

it('remembers the password for this browser only', async () => {
  freshDatabase();
  await accountStore.save('Mira', 'sésame 密码');
  const text = storage.get('accountInfo')!;
  await accountStore.save('Mira', 'sésame 密码');
  expect(text).not.toMatch(/same|密码/);
  expect(storage.get('accountInfo')).not.toBe(text);
  expect(await accountStore.read()).toEqual({ account: 'Mira', password: 'sésame 密码' });

  // The new database starts with an empty Map while the entry stays in storage, so the name
  // survives and the password comes back as "".
  freshDatabase();
  expect(await accountStore.read()).toEqual({ account: 'Mira', password: '' });
});

it.each([
  ['there is no safe place', () => {}],
  [
    'that place never opens',
    () => {
      vi.stubGlobal('indexedDB', { open: () => new EventTarget() });
      // Skips the wait but passes the third argument on, as the real timer does.
      vi.stubGlobal('setTimeout', (late: (error: Error) => void, _: number, error: Error) => queueMicrotask(() => late(error)));
    },
  ],
  [
    'the page is not served safely',
    () => (freshDatabase(), vi.stubGlobal('crypto', { getRandomValues: <T>(bytes: T) => bytes })),
  ],
])('keeps the name alone when %s', async (_, prepare) => {
  prepare();
  await accountStore.save('Mira', 'password');
  // JSON.stringify leaves out a password that is undefined.
  expect(storage.get('accountInfo')).toBe('{"account":"Mira"}');
  expect(await accountStore.read()).toEqual({ account: 'Mira', password: '' });
});

it.each([undefined, '', '{"account":'])('knows nobody when this is stored: %s', async (text) => {
  if (text !== undefined) storage.set('accountInfo', text);
  expect(await accountStore.read()).toBeUndefined();
});
