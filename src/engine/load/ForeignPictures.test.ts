import sharp from 'sharp';
import type { Sharp } from 'sharp';
import { afterEach, beforeEach, expect, it } from 'vitest';
import { advance } from '../../../tests/kit';
import { clock } from '../Clock';
import { faults, forgetComplaints } from '../faults';
import { host } from '../net/host';
import { ResourceLoader } from './ResourceLoader';

const own = { ...host };
const { complain } = faults;

let loader: ResourceLoader;
let asked: string[];
let sent: number;
let answer: (signal: AbortSignal) => Response;

beforeEach(() => {
  loader = new ResourceLoader();
  asked = [];
  sent = 0;
  forgetComplaints();
  faults.complain = () => {};
  host.fetch = async (address, options) => {
    asked.push(address);
    return address.startsWith('https') ? answer(options!.signal!) : new Response('1');
  };
  host.decodePicture = async () => ({ width: 10, height: 10 }) as ImageBitmap;
});
afterEach(() => {
  Object.assign(host, own);
  faults.complain = complain;
});

/** Never ends: sends so many bytes each time, with so many milliseconds between. */
function flow(bytes: number, pause: number): Response {
  const send = (to: ReadableStreamDefaultController): void => {
    sent += bytes;
    to.enqueue(new Uint8Array(bytes));
  };
  const pull = (to: ReadableStreamDefaultController): Promise<void> =>
    new Promise((resolve) => clock.once(pause, null, () => resolve(send(to))));
  return new Response(new ReadableStream({ pull }, { highWaterMark: 0 }));
}

const draw = (width: number, height: number): Sharp => sharp({ create: { width, height, channels: 4, background: '#33669980' } });

it('lets pictures from elsewhere take two places of their own, and ten seconds, once', async () => {
  const signals: AbortSignal[] = [];
  answer = (signal) => {
    signals.push(signal);
    return flow(1, 4000);
  };
  const slow = Array.from({ length: 6 }, (_, i) => `https://slow.test/${i}.png`);
  const loads = Promise.all(slow.map((address) => loader.load(address)));
  await loader.load('own.json');
  expect([asked, loader.running]).toEqual([[...slow.slice(0, 2), 'own.json'], 0]);
  for (let second = 0; second < 31; second++) await advance(1000);
  await loads;
  expect(signals.map(({ aborted }) => aborted)).toEqual(slow.map(() => true));
  await loader.load(slow[0]!);
  expect(asked).toHaveLength(7);
});

it('reads no more than a megabyte of them', async () => {
  answer = () => flow(100_000, 10);
  const load = loader.load('https://large.test/a.png');
  await advance(1000);
  await load;
  expect([sent < 1_200_000, loader.get('https://large.test/a.png')]).toEqual([true, undefined]);
});

it.each([
  { what: 'PNG', file: (picture: Sharp) => picture.png() },
  { what: 'JPEG', file: (picture: Sharp) => picture.withMetadata().jpeg({ progressive: true }) },
  { what: 'WebP', file: (picture: Sharp) => picture.removeAlpha().webp() },
  { what: 'WebP without loss', file: (picture: Sharp) => picture.webp({ lossless: true }) },
  { what: 'WebP with more than a picture', file: (picture: Sharp) => picture.withMetadata().webp() },
])('decodes $what files unless they hold too many pixels', async ({ file }) => {
  const shown: boolean[] = [];
  for (const [width, height] of [
    [1000, 2000],
    [1000, 2001],
    [2001, 1000],
  ] as const) {
    const bytes = await file(draw(width, height)).toBuffer();
    answer = () => new Response(new Uint8Array(bytes));
    const address = `https://players.test/${width}x${height}`;
    await loader.load(address, 'image');
    shown.push(!!loader.texture(address));
  }
  expect(shown).toEqual([true, false, false]);
});

it('keeps nothing of them when nobody shows them any more', async () => {
  const file = new Uint8Array(await draw(10, 10).png().toBuffer());
  answer = () => new Response(file);
  const address = 'https://players.test/a.png';
  await loader.load(address);
  expect(loader.texture(address)).toBeDefined();
  loader.freeUnused();
  await advance(16);
  expect(loader.texture(address)).toBeUndefined();
});

it.each([' https://players.test/a.svg', 'h\nttps://players.test/a.svg', '\\\\players.test/a.svg', 'https://players.test/a.svg'])(
  'decodes no kinds whose size nobody knows beforehand, however they are addressed: %j',
  async (address) => {
    host.fetch = async () => new Response('<svg xmlns="http://www.w3.org/2000/svg" width="9" height="9"/>');
    await loader.load(address);
    expect(loader.get(address)).toBeUndefined();
  },
);
