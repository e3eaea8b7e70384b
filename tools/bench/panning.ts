import type { Page } from 'playwright-core';
import type * as Pixi from 'pixi.js';
import type * as Engine from '../../src/engine';
import type { Journey } from './journey';
import { scriptClock } from './scriptTime';

declare const ENGINE: typeof Engine;
declare const PIXI: typeof Pixi;
declare const moveMap: (x: number, y: number) => void;

const BARE = '/bench.html';
const FRAMES = 60;
/** There and back, in pixels of the stage from where the finger was pressed; it rests at the end. */
const WAY = Array.from({ length: FRAMES }, (_, i) => {
  const far = (1 - Math.cos((2 * Math.PI * i) / FRAMES)) / 2;
  return { x: 380 * far, y: -500 * far };
});
/** What the bare pictures look like. */
const PICTURES = ['barracks', 'dwelling'].flatMap((kind) => [1, 3, 5, 7].map((level) => `res/public/world/${kind}_${level}.png`));
/** Where a finger is pressed on the stage. */
const START = { x: 224, y: 840 };

// What a page runs after an await isn't counted, so both move in the frame itself

const panMap = (page: Page): Promise<void> =>
  page.evaluate(
    async ({ start, way }) => {
      const { fingers } = ENGINE.stage;
      fingers.press(start.x, start.y);
      for (const { x, y } of way)
        await new Promise<void>((moved) => requestAnimationFrame(() => moved(fingers.move(start.x + x, start.y + y))));
      fingers.release(start.x, start.y);
    },
    { start: START, way: WAY },
  );

/** From now on each frame tells of a sixtieth of a second, though it takes longer here: slow frames have more to move. */
const steady = (page: Page): Promise<void> =>
  page.evaluate((length) => {
    const request = requestAnimationFrame;
    let [last, now] = [0, performance.now()];
    Object.assign(globalThis, {
      requestAnimationFrame: (callback: FrameRequestCallback) =>
        request((time) => {
          if (time !== last) now += length;
          last = time;
          callback(now);
        }),
    });
  }, 1000 / 60);

/** Gives the page a `moveMap` that moves so many pictures with PixiJS alone. */
const prepareBare = (page: Page, count: number): Promise<void> =>
  page.evaluate(
    async ({ pictures, count: all }) => {
      const renderer = await PIXI.autoDetectRenderer({ width: 640, height: 1136, preference: 'webgl' });
      document.body.append(renderer.canvas);
      const textures = await Promise.all(pictures.map((address) => PIXI.Assets.load<Pixi.Texture>(address)));
      const map = new PIXI.Container();
      const sprites = Array.from({ length: all }, (_, i) => map.addChild(new PIXI.Sprite(textures[i % textures.length])));
      const moveMap = (x: number, y: number): void => {
        sprites.forEach((sprite, i) => sprite.position.set(x + (i % 40) * 64, y + i));
        renderer.render(map);
      };
      Object.assign(globalThis, { moveMap });
    },
    { pictures: PICTURES, count },
  );

const panBare = (page: Page): Promise<void> =>
  page.evaluate(async (way) => {
    for (const { x, y } of way) await new Promise<void>((moved) => requestAnimationFrame(() => moved(moveMap(x, y))));
  }, WAY);

/** Milliseconds that the scripts of a frame take. */
async function scriptTime(page: Page, pan: (page: Page) => Promise<void>): Promise<number> {
  const spent = await scriptClock(page);
  await pan(page);
  const before = await spent();
  await pan(page);
  return ((await spent()) - before) / FRAMES;
}

/** Bytes that each frame leaves behind, by samples. */
async function garbage(page: Page): Promise<number> {
  const protocol = await page.context().newCDPSession(page);
  const all = { includeObjectsCollectedByMajorGC: true, includeObjectsCollectedByMinorGC: true };
  await protocol.send('HeapProfiler.startSampling', { samplingInterval: 4096, ...all });
  await panMap(page);
  const { profile } = await protocol.send('HeapProfiler.stopSampling');
  return profile.samples.reduce((sum, { size }) => sum + size, 0) / FRAMES;
}

/** A frame on a phone while a finger moves the map that the page shows, beside one of so many pictures with PixiJS alone. */
export async function comparePans(page: Page, address: string, count: number): ReturnType<Journey['run']> {
  await steady(page);
  await panMap(page);
  const left = await garbage(page);
  const ours = await scriptTime(page, panMap);
  await page.goto(new URL(BARE, address).href);
  await prepareBare(page, count);
  const raw = await scriptTime(page, panBare);
  await page.context().close();
  return { ours, raw, note: `${count} pictures, ${(left / 1024).toFixed(0)} KB of garbage` };
}
