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
/** What comes at once all the same: for questions, and for files that the browser has kept. */
let atOnce: (isQuestion: boolean, address: string) => Response | Error | undefined;
let loader: ResourceLoader;
let asked: string[];
let questions: number;
let open: number;
let queue: (() => void)[];

const next = (): void => {
  while (open < CONNECTIONS && queue.length) {
    open++;
    queue.shift()!();
  }
};

beforeEach(() => {
  [asked, questions, open, queue] = [[], 0, 0, []];
  atOnce = () => undefined;
  loader = new ResourceLoader();
  // Frames don't wait for the machine's timers, and would pass by the thousand before a file is tried again
  vi.stubGlobal('setTimeout', setImmediate);
  host.fetch = (address, { method, signal } = {}) =>
    new Promise((resolve, reject) => {
      const end = (settle: () => void) => (): void => {
        signal!.removeEventListener('abort', giveUp);
        open--;
        next();
        settle();
      };
      const begin = (): void => {
        const isQuestion = method === 'head';
        if (isQuestion) questions++;
        else asked.push(address);
        const early = atOnce(isQuestion, address);
        const answer = end(() => (early instanceof Error ? reject(early) : resolve(early ?? new Response('1'))));
        const time = early ? 0 : latency;
        if (time < Infinity) clock.unscaledOnce(time, null, answer);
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

afterEach(() => {
  Object.assign(host, own);
  vi.unstubAllGlobals();
});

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

it('leaves slow files alone where questions are refused, and asks few', async () => {
  latency = 5000;
  atOnce = (isQuestion) => (isQuestion ? new TypeError('Refused') : undefined);
  for (const file of FILES) void loader.load(file);
  await pass(10_500);
  expect(loaded()).toBe(FILES.length);
  expect(asked).toEqual(FILES);
  expect(questions).toBeLessThan(10);
});

it('takes no file that the browser has kept for a sign that others are lost', async () => {
  latency = 4000;
  atOnce = (isQuestion, address) => (!isQuestion && address.startsWith('kept') ? new Response('1') : undefined);
  for (const file of FILES.slice(0, 3)) void loader.load(file);
  for (let i = 0; i < 5; i++) {
    await pass(3200);
    void loader.load(`kept${i}.json`);
  }
  expect(loaded()).toBe(3);
});

it('asks for nothing anew while a gateway answers for the server', async () => {
  latency = Infinity;
  for (const file of FILES) void loader.load(file);
  await pass(5000);
  const before = asked.length;
  atOnce = () => new Response('', { status: 502 });
  await pass(5000);
  expect(asked.length).toBe(before);
  atOnce = () => undefined;
  latency = 50;
  await pass(2500);
  expect(loaded()).toBe(FILES.length);
});

it('is as quick as ever after a file that took long', async () => {
  latency = 8000;
  void loader.load('slow.json');
  await pass(8500);
  latency = 50;
  for (let i = 0; i < 5; i++) await Promise.all([loader.load(`quick${i}.json`), pass(100)]);
  latency = Infinity;
  for (const file of FILES) void loader.load(file);
  await pass(5000);
  latency = 50;
  await pass(2500);
  expect(loaded()).toBe(FILES.length);
});

it('gives a slow file its time where only some of the questions are answered', async () => {
  latency = 5000;
  atOnce = (isQuestion) => (isQuestion && questions % 2 === 0 ? new Response() : undefined);
  void loader.load(FILES[0]!);
  await pass(20_000);
  expect(loaded()).toBe(1);
});

it('has a large file come whole where the network comes and goes', async () => {
  const begun = clock.unscaledNow;
  const phase = (): number => (clock.unscaledNow - begun) % 10_000;
  host.fetch = async (_, { method, signal } = {}) => {
    if (method === 'head' && phase() < 6000) return new Response();
    let left = 10;
    const start = (body: ReadableStreamDefaultController): void => {
      const send = (): void => {
        // What was under way goes on a while after the network is back
        if (phase() < 2000 || phase() > 6000) return;
        body.enqueue(new TextEncoder().encode('1'));
        if (--left) return;
        clock.clear(null, send);
        body.close();
      };
      clock.unscaledLoop(1000, null, send);
      signal!.addEventListener('abort', () => (clock.clear(null, send), body.error(new Error('Aborted'))));
    };
    return new Response(new ReadableStream({ start }));
  };
  void loader.load(FILES[0]!);
  await pass(60_000);
  expect(loaded()).toBe(1);
});
