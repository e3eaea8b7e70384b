import { Container, Sprite } from 'pixi.js';
import { afterEach, beforeEach, expect, it } from 'vitest';
import { advance } from '../../../tests/kit';
import { clock } from '../Clock';
import { faults, forgetComplaints } from '../faults';
import { host } from '../net/host';
import { setTop, stageTop } from '../stage/display';
import { ResourceLoader } from './ResourceLoader';

const own = { ...host };
const { complain } = faults;
const formerTop = stageTop();

let loader: ResourceLoader;
/** What the network answers: a text, or the status of a refusal. */
let files: Record<string, string | number>;
let asked: string[];
let complaints: string[];
let stage: Container;

beforeEach(() => {
  files = {};
  asked = [];
  complaints = [];
  stage = new Container();
  setTop(stage);
  loader = new ResourceLoader();
  loader.retryDelay = 0;
  forgetComplaints();
  faults.complain = (text) => complaints.push(text);
  host.fetch = async (address) => {
    asked.push(address);
    const file = files[address] ?? 404;
    return typeof file === 'number' ? new Response('', { status: file }) : new Response(file);
  };
  // A picture's file holds its size
  host.decodePicture = async (file) => {
    const [width, height] = JSON.parse(await file.text());
    return { width, height } as ImageBitmap;
  };
});

afterEach(() => {
  Object.assign(host, own);
  faults.complain = complain;
  if (formerTop) setTop(formerTop);
});

it('fetches once for two callers, and not at all what it holds', async () => {
  files['a.json'] = '{"a": 1}';
  await Promise.all([loader.load('a.json'), loader.load('a.json')]);
  await loader.load('a.json');
  expect(loader.get('a.json')).toEqual({ a: 1 });
  expect(asked).toEqual(['a.json']);
});

it.each([
  { what: 'missing', file: 404, tries: 1 },
  { what: 'broken', file: '{"a":', tries: 1 },
  { what: 'not to be had now', file: 503, tries: 4 },
])('lets the waiter go on when a file is $what, tells of it once and loads it next time', async ({ file, tries }) => {
  files['a.json'] = file;
  await loader.load('a.json');
  expect(asked).toHaveLength(tries);
  await loader.load('a.json');
  expect(complaints).toEqual([expect.stringContaining('a.json')]);
  expect(loader.get('a.json')).toBeUndefined();
  files['a.json'] = '1';
  await loader.load('a.json');
  expect(loader.get('a.json')).toBe(1);
});

it('asks anew for what hangs, at an address of its own, and lets slow files take their time', async () => {
  let begun = 0;
  host.fetch = async (address, { method } = {}) => {
    if (method === 'head') return new Response();
    asked.push(address);
    if (begun++) return new Response('1');
    let sent = 0;
    // Comes byte by byte, and then no more
    const body = new ReadableStream<Uint8Array>({
      pull: (to) =>
        new Promise((resolve) =>
          sent++ < 3 ? clock.once(10_000, null, () => resolve(to.enqueue(Uint8Array.of(32)))) : undefined,
        ),
    });
    return new Response(body);
  };
  const load = loader.load('a.json?x');
  for (let second = 0; second < 40; second++) await advance(1000);
  expect(asked).toEqual(['a.json?x']);
  for (let second = 0; second < 10; second++) await advance(1000);
  await load;
  expect([asked, loader.get('a.json?x')]).toEqual([['a.json?x', 'a.json?x&2'], 1]);
});

it('maps addresses and serves the urgent first', async () => {
  loader.parallel = 1;
  loader.basePath = 'base/';
  loader.resolve = (address) => address.replace('.txt', '_1a2b.txt');
  const load = (address: string, priority: number): Promise<void> => loader.load(address, 'text', { priority });
  await Promise.all([load('a.txt', 1), load('b.txt', 1), load('c.txt', 0), load('https://d/d.txt', 1)]);
  expect(asked).toEqual(['base/a_1a2b.txt', 'base/c_1a2b.txt', 'base/b_1a2b.txt', 'https://d/d_1a2b.txt']);
});

it('finds the pictures of an atlas under their own addresses, also for those who ask too early', async () => {
  const frame = { frame: { x: 0, y: 0, w: 40, h: 20 } };
  files['res/border.atlas'] = JSON.stringify({
    frames: { edge: frame, 'corner.png': frame },
    meta: { image: 'border.webp', scale: 2 },
  });
  files['res/border.webp'] = '[100, 50]';

  await Promise.all([loader.load('res/edge.png'), loader.load('res/border.atlas')]);
  expect(loader.texture('res/edge.png')).toMatchObject({ width: 20, height: 10 });
  expect(loader.get('res/border.atlas')).toEqual(['res/edge.png', 'res/corner.png']);
  expect(complaints).toEqual([]);

  loader.drop('res/border.atlas');
  const left = ['res/border.atlas', 'res/border.webp', 'res/corner.png', 'res/edge.png'].filter((name) => loader.get(name));
  expect(left).toEqual([]);
});

it('frees only what nothing visible shows, and has it return when it is drawn', async () => {
  files['a.png'] = '[10, 10]';
  await loader.load('a.png');
  const sprite = stage.addChild(new Sprite(loader.texture('a.png')));
  loader.free('a.png');
  clock.advance(16);
  expect(loader.textureBytes).toBe(400);
  expect(loader.isUsed('a.png')).toBe(true);

  sprite.visible = false;
  loader.free('a.png');
  clock.advance(16);
  expect(loader.textureBytes).toBe(0);
  expect(loader.isUsed('a.png')).toBe(false);
  expect(sprite.width).toBe(10);

  // As a renderer does
  expect(sprite.texture.source.uploadMethodId).toBe('unknown');
  await expect.poll(() => sprite.texture.source.uploadMethodId).toBe('image');
  expect(asked).toEqual(['a.png']);
});

it('frees what expires, a while after it has left the stage', async () => {
  loader.expires = (address) => address !== 'lasting.png';
  const all = ['a.png', 'hidden.png', 'lasting.png', 'shown.png'];
  for (const file of all) {
    files[file] = '[10, 10]';
    await loader.load(file);
  }
  const sprites = ['a.png', 'hidden.png', 'shown.png'].map((file) => stage.addChild(new Sprite(loader.texture(file))));
  sprites[1]!.visible = false;
  const left = (seconds: number): string[] => {
    for (let second = 0; second < seconds; second++) clock.advance(1000);
    return loader.textureSizes().map(({ address }) => address);
  };
  expect(left(70)).toEqual(all);
  sprites[0]!.removeFromParent();
  expect(left(20)).toEqual(all);
  expect(left(50)).toEqual(all.slice(1));
});

it('keeps what shows a dropped picture alive, and gives it the picture that is loaded later', async () => {
  files['a.png'] = '[10, 10]';
  await loader.load('a.png');
  const sprite = stage.addChild(new Sprite(loader.texture('a.png')));
  sprite.visible = false;
  loader.drop('a.png');
  clock.advance(16);
  expect(loader.textureBytes).toBe(0);
  await loader.load('a.png');
  expect(asked).toHaveLength(2);
  expect(sprite.texture.source).toBe(loader.texture('a.png')!.source);
  expect(sprite.texture.source.uploadMethodId).toBe('image');
});
