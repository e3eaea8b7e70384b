import type { Page } from 'playwright-core';
import type * as Pixi from 'pixi.js';
import { addBuilding, addSoldier } from '../../../localserver/game/city/buildings';
import { masses } from '../../../localserver/game/city/ground';
import { routes } from '../../../localserver/routes';
import type * as Engine from '../../../src/engine';
import { newVisitor } from '../../../tests/browser/visitor';
import type { Visitor } from '../../../tests/browser/visitor';
import type { Journey } from '../journey';
import { scriptClock } from '../scriptTime';

declare const ENGINE: typeof Engine;
declare const PIXI: typeof Pixi;
declare const moveMap: (x: number, y: number) => void;

const COUNT = 1000;
const BUILDINGS = [100_001, 110_002];
const SOLDIERS = [200_001, 200_002, 200_003];
const BARE = '/bench.html';
/** Filling pixels is not the script's work. */
const SMALL = { viewport: { width: 320, height: 568 } };
const FRAMES = 60;
/** There and back, in pixels of the stage from where the finger was pressed; it rests at the end. */
const WAY = Array.from({ length: FRAMES }, (_, i) => {
  const far = (1 - Math.cos((2 * Math.PI * i) / FRAMES)) / 2;
  return { x: 380 * far, y: -500 * far };
});
/** What the bare pictures look like. */
const PICTURES = ['barracks', 'dwelling'].flatMap((kind) => [1, 3, 5, 7].map((level) => `res/public/world/${kind}_${level}.png`));

/** Fingers press the middle of this plot: what stands under them would be dragged. */
const FREE = 4;
const MIDDLE = { x: 224, y: 840 };

/** A player whose land is full but for one plot: four buildings on each, and so many soldiers among them. */
async function visitCity(visitor: Visitor, name: string): Promise<void> {
  await visitor.fillIn(name);
  await visitor.tap('按钮_注册');
  await visitor.see('registered success');
  await visitor.logIn();
  await visitor.enter();
  await visitor.leave();
  const { store } = routes.people.byName(name)!.roles[0]!;
  store.put('CmdBase', { tlOpenMassId: masses.map(({ id }) => id) });
  const built = masses.filter(({ id }) => id !== FREE);
  const cells = built.flatMap(({ massX, massY }) =>
    Array.from({ length: 16 }, (_, i) => ({ x: massX + (i % 4), y: massY + Math.floor(i / 4) })),
  );
  const corners = cells.filter(({ x, y }) => x % 2 && y % 2);
  corners.forEach((cell, i) => addBuilding(store, BUILDINGS[i % 2]!, 1 + (i % 9), cell));
  for (let i = corners.length; i < COUNT; i++) addSoldier(store, SOLDIERS[i % 3]!, cells[i % cells.length]!);
  await visitor.logIn();
  await visitor.enter();
}

// What a page runs after an await isn't counted, so both move in the frame itself

const panCity = (page: Page): Promise<void> =>
  page.evaluate(
    async ({ start, way }) => {
      const { fingers } = ENGINE.stage;
      fingers.press(start.x, start.y);
      for (const { x, y } of way)
        await new Promise<void>((moved) => requestAnimationFrame(() => moved(fingers.move(start.x + x, start.y + y))));
      fingers.release(start.x, start.y);
    },
    { start: MIDDLE, way: WAY },
  );

/** Gives the page a `moveMap` that moves as many pictures with PixiJS alone. */
const prepareBare = (page: Page): Promise<void> =>
  page.evaluate(
    async ({ pictures, count }) => {
      const renderer = await PIXI.autoDetectRenderer({ width: 640, height: 1136, preference: 'webgl' });
      document.body.append(renderer.canvas);
      const textures = await Promise.all(pictures.map((address) => PIXI.Assets.load<Pixi.Texture>(address)));
      const map = new PIXI.Container();
      const sprites = Array.from({ length: count }, (_, i) => map.addChild(new PIXI.Sprite(textures[i % textures.length])));
      const moveMap = (x: number, y: number): void => {
        sprites.forEach((sprite, i) => sprite.position.set(x + (i % 40) * 64, y + i));
        renderer.render(map);
      };
      Object.assign(globalThis, { moveMap });
    },
    { pictures: PICTURES, count: COUNT },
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
  await panCity(page);
  const { profile } = await protocol.send('HeapProfiler.stopSampling');
  return profile.samples.reduce((sum, { size }) => sum + size, 0) / FRAMES;
}

let visits = 0;

export const journey: Journey = {
  name: `A frame while panning over a city of ${COUNT} buildings and soldiers, on a phone`,
  aim: 3,
  async run(browser, address) {
    const visitor = await newVisitor(browser, SMALL);
    const { page } = visitor;
    await page.goto(address);
    await visitCity(visitor, `Mayor ${++visits}`);
    await panCity(page);
    const left = await garbage(page);
    const ours = await scriptTime(page, panCity);
    await page.goto(new URL(BARE, address).href);
    await prepareBare(page);
    const raw = await scriptTime(page, panBare);
    await page.context().close();
    return { ours, raw, note: `${(left / 1024).toFixed(0)} KB of garbage` };
  },
};
