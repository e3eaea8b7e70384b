import type { Browser, Page } from 'playwright-core';
import type * as Pixi from 'pixi.js';
import type * as Engine from '../../src/engine';
import type { boot } from '../../src/framework/boot';
import type { MapApp } from '../../src/script/base/ecs/MapApp';
import type * as Client from '../../src/script/Game';
import type { Turn } from './journey';
import { scriptClock } from './scriptTime';

// In the pages
declare const myrequireObj: NonNullable<typeof boot.myrequireObj>;
declare const ENGINE: typeof Engine;
declare const PIXI: typeof Pixi;
declare const goBack: () => void;
declare const moveMap: (x: number, y: number) => void;

const BARE = '/bench.html';
const FRAMES = 60;
/** Until the browser has compiled what runs in each frame. */
const WARM_UP = 5;
/** There and back, in pixels of the stage from where the finger is pressed. */
const WAY = Array.from({ length: FRAMES }, (_, i) => {
  const far = (1 - Math.cos((2 * Math.PI * i) / FRAMES)) / 2;
  return { x: 380 * far, y: -500 * far };
});
/** What the bare pictures look like. */
const PICTURES = ['barracks', 'dwelling'].flatMap((kind) => [1, 3, 5, 7].map((level) => `res/public/world/${kind}_${level}.png`));

/** Where a finger is pressed on the stage. */
const START = { x: 224, y: 840 };

// What a page runs after an await isn't counted, so both move in the frame itself

/** Keeps where the camera is, for each pan to begin there. */
const keepPlace = (page: Page): Promise<void> =>
  page.evaluate(() => {
    const { Game } = myrequireObj.modules['script/Game']!.exports as typeof Client;
    const map: MapApp = Game.onWorld ? Game.CtrlMgr.CtrlWorld!.world! : Game.CtrlMgr.CtrlMainCity.mainCity!;
    const { height, width } = ENGINE.stage;
    const [x, y] = [map.getMapXByStageX(width / 2), map.getMapYByStageY(height / 2)];
    Object.assign(globalThis, { goBack: () => map.cameraAtMapPos(x, y) });
  });

const panMap = (page: Page): Promise<void> =>
  page.evaluate(
    async ({ start, way }) => {
      const { fingers } = ENGINE.stage;
      goBack();
      await new Promise(requestAnimationFrame);
      fingers.press(start.x, start.y);
      for (const { x, y } of way)
        await new Promise<void>((moved) => requestAnimationFrame(() => moved(fingers.move(start.x + x, start.y + y))));
      // A release where it was pressed would be a tap
      fingers.lose();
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

/** A page with a `moveMap` that moves so many pictures with PixiJS alone. */
async function openBare(browser: Browser, address: string, count: number): Promise<Page> {
  const page = await browser.newPage();
  await page.goto(new URL(BARE, address).href);
  await page.evaluate(
    async ({ pictures, count: all }) => {
      // Filling pixels is not the script's work
      const renderer = await PIXI.autoDetectRenderer({ width: 640, height: 1136, resolution: 0.1, preference: 'webgl' });
      document.body.append(renderer.canvas);
      const textures = await Promise.all(pictures.map((picture) => PIXI.Assets.load<Pixi.Texture>(picture)));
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
  return page;
}

const panBare = (page: Page): Promise<void> =>
  page.evaluate(async (way) => {
    for (const { x, y } of way) await new Promise<void>((moved) => requestAnimationFrame(() => moved(moveMap(x, y))));
  }, WAY);

/** Bytes that each frame leaves behind, by samples. */
async function garbage(page: Page): Promise<number> {
  const protocol = await page.context().newCDPSession(page);
  const all = { includeObjectsCollectedByMajorGC: true, includeObjectsCollectedByMinorGC: true };
  await protocol.send('HeapProfiler.startSampling', { samplingInterval: 4096, ...all });
  await panMap(page);
  const { profile } = await protocol.send('HeapProfiler.stopSampling');
  return profile.samples.reduce((sum, { size }) => sum + size, 0) / FRAMES;
}

/**
 * Times the scripts of a frame on a phone while a finger moves the map that the page shows, beside one of so many pictures with
 * PixiJS alone.
 */
export async function comparePans(browser: Browser, address: string, page: Page, count: number): Promise<() => Promise<Turn>> {
  await steady(page);
  await keepPlace(page);
  const bare = await openBare(browser, address, count);
  // Whatever that takes, both pay for it
  await steady(bare);
  const time = async (each: Page, pan: (page: Page) => Promise<void>): Promise<() => Promise<number>> => {
    const spent = await scriptClock(each);
    for (let i = 0; i < WARM_UP; i++) await pan(each);
    return async () => {
      const before = await spent();
      await pan(each);
      return ((await spent()) - before) / FRAMES;
    };
  };
  const ours = await time(page, panMap);
  const raw = await time(bare, panBare);
  const note = `${count} pictures, ${((await garbage(page)) / 1024).toFixed(0)} KB of garbage`;
  return async () => ({ ours: await ours(), raw: await raw(), note });
}
