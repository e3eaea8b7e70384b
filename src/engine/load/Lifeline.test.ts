import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { advance } from '../../../tests/kit';
import { clock } from '../Clock';
import { host } from '../net/host';
import { ResourceLoader } from './ResourceLoader';

/** What browsers open to one server. */
const CONNECTIONS = 6;
const FILES = Array.from({ length: 8 }, (_, i) => `${i}.json`);

const own = { ...host };

/** Milliseconds until an answer, of requests that have a connection by now; infinite while the server hangs. */
let latency: number;
let loader: ResourceLoader;
let asked: string[];
let open: number;
let queue: (() => void)[];

const next = (): void => {
  while (open < CONNECTIONS && queue.length) {
    open++;
    queue.shift()!();
  }
};

beforeEach(() => {
  [asked, open, queue] = [[], 0, []];
  loader = new ResourceLoader();
  loader.retryDelay = 0;
  host.fetch = (address, { method, signal } = {}) =>
    new Promise((resolve, reject) => {
      const end = (settle: () => void) => (): void => {
        signal!.removeEventListener('abort', giveUp);
        open--;
        next();
        settle();
      };
      const begin = (): void => {
        if (method !== 'head') asked.push(address);
        const answer = end(() => resolve(new Response('1')));
        if (latency < Infinity) clock.unscaledOnce(latency, null, answer);
        leave = end(() => (clock.clear(null, answer), reject(new Error('Aborted'))));
      };
      let leave = (): void => {
        queue = queue.filter((each) => each !== begin);
        reject(new Error('Aborted'));
      };
      const giveUp = (): void => leave();
      signal!.addEventListener('abort', giveUp);
      queue.push(begin);
      next();
    });
});

afterEach(() => void Object.assign(host, own));

const pass = async (time: number): Promise<void> => {
  for (let passed = 0; passed < time; passed += 100) await advance(100);
};

const loaded = (): number => FILES.filter((file) => loader.get(file)).length;

it.each([1500, 5000, 14_500, 16_000, 50_000])('has all files soon after a server that hung for %i ms', async (gap) => {
  latency = Infinity;
  loader.whenBack = vi.fn();
  // Scripts, which nobody calls off
  open = 3;
  for (const file of FILES) void loader.load(file);
  await pass(gap);
  expect(loaded()).toBe(0);
  latency = 50;
  await pass(2500);
  expect(loaded()).toBe(FILES.length);
  expect(loader.whenBack).toHaveBeenCalledTimes(1);
});

it('lets a slow line take its time', async () => {
  latency = 5000;
  for (const file of FILES) void loader.load(file);
  await pass(11_000);
  expect(loaded()).toBe(FILES.length);
  expect(asked.length).toBeLessThanOrEqual(FILES.length + 2);
});
