/*
 * Runs `request` against a `host.fetch` replaced in each test, so that failures and progress can
 * be checked without a server.
 */
import { afterEach, expect, it } from 'vitest';
import { host } from './host';
import { request } from './request';

/**
 * Taken before a test replaces anything; copying it back after each test keeps one test's `fetch`
 * from reaching the next.
 */
const own = { ...host };

afterEach(() => void Object.assign(host, own));

it.each([
  { reply: () => Promise.reject(new TypeError('Failed to fetch')), text: 'Request failed Status:0 Failed to fetch' },
  { reply: async () => new Response('', { status: 404, statusText: 'Not Found' }), text: 'Request failed Status:404 Not Found' },
])('fails with "$text"', async ({ reply, text }) => {
  host.fetch = reply;
  await expect(request('address')).rejects.toThrow(text);
});

it('tells how much has come', async () => {
  // Two characters of three UTF-8 bytes each: progress counts 6 bytes, not 2 letters.
  host.fetch = async () => new Response('建筑', { headers: { 'content-length': '6' } });
  const told: number[] = [];
  expect(await request('address', { progress: (received, total) => told.push(received, total) })).toBe('建筑');
  expect(told).toEqual([6, 6]);
});
