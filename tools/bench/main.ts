import { readdir } from 'node:fs/promises';
import path from 'node:path';
import type { Browser, Page } from 'playwright-core';
import { routes } from '../../localserver/routes';
import { serveSite } from '../../localserver/site';
import { launch } from '../../tests/browser/browser';
import { tracesScript } from '../../tests/browser/traces';
import { browserReady } from '../browser';
import * as client from '../build/main';
import { BELOW_PAGES, buildScript } from '../build/scripts';
import { root, site } from '../paths';
import type { Journey } from './journey';
import { journey as badges } from './journeys/badges';
import { journey as bag, opening as bagOpening } from './journeys/bag';
import { journey as battle } from './journeys/battle';
import { journey as chat, opening as chatOpening } from './journeys/chat';
import { journey as city } from './journeys/city';
import { journey as enter } from './journeys/enter';
import { changes, journey as hud } from './journeys/hud';
import { journey as march } from './journeys/march';
import { journey as start } from './journeys/start';
import { journey as world } from './journeys/world';
import { weighLogin } from './loginWeight';
import type { Measure, Run } from './measure';

const MEASURES = 'tools/bench/measures';
const JOURNEYS: Record<string, Journey> = {
  start,
  enter,
  city,
  world,
  battle,
  badges,
  bag,
  bagOpening,
  chat,
  chatOpening,
  hud,
  hudChanges: changes,
  march,
};
/** Frames of a side at a time, and how often it has its turn. */
const FRAMES = 20;
const TURNS = 10;
const WARM_UP = 30;
const TIMES = 5;
const PAGE = '/bench.html';
const HTML = `<!doctype html><link rel="stylesheet" href="font/sansita.css" /><body>
<script src="libs/engine.js"></script><script src="libs/uikit.js"></script></body>`;

interface Result extends Pick<Measure, 'name' | 'aim'> {
  ours: number;
  raw: number;
  /** What there was more of after every turn on our side. */
  grown: string[];
}

/** Prints a line for each measure, or for those whose files are named. */
export async function main(only: string[]): Promise<void> {
  await Promise.all([client.main(), browserReady()]);
  const server = await serveSite(site, {
    routes,
    first(request, response, next) {
      // Only pages that share nothing with others get a clock of microseconds
      response.setHeader('Cross-Origin-Opener-Policy', 'same-origin').setHeader('Cross-Origin-Embedder-Policy', 'require-corp');
      if (request.url === PAGE) response.setHeader('Content-Type', 'text/html').end(HTML);
      else next();
    },
  });
  const browser = await launch();
  const traces = await tracesScript();
  const names = (await readdir(path.join(root, MEASURES))).map((file) => path.parse(file).name);
  const isWanted = (name: string): boolean => !only.length || only.includes(name);
  for (const file of names.filter(isWanted)) {
    const script = path.join(root, 'build/bench', `${file}.js`);
    await buildScript({ input: `${MEASURES}/${file}.ts`, global: 'BENCH', reads: BELOW_PAGES }, script, true);
    const { name, aim, ours, raw, grown } = await time(browser, new URL(PAGE, server.address).href, [traces, script]);
    const ratio = ours / raw;
    const verdict = grown.length ? `more ${grown.join(', ')} after every turn` : ratio <= aim ? 'ok' : 'missed';
    console.log(`${name}: ratio ${ratio.toFixed(2)}, aim ${aim}, ${verdict} (${ours.toFixed(2)} to ${raw.toFixed(2)} ms)`);
  }
  if (isWanted('loginWeight')) console.log(await weighLogin(browser, server.address));
  for (const name of Object.keys(JOURNEYS).filter(isWanted)) await travel(browser, server.address, JOURNEYS[name]!);
  await browser.close();
  await server.close();
}

/** The best of a few times: whatever else the machine does only makes one slower. */
async function travel(browser: Browser, address: string, { name, aim, run: once }: Journey): Promise<void> {
  const times: Awaited<ReturnType<Journey['run']>>[] = [];
  for (let i = 0; i < TIMES; i++) times.push(await once(browser, address));
  const [ours, raw] = (['ours', 'raw'] as const).map((side) => Math.min(...times.map((each) => each[side]))) as [number, number];
  const digits = raw < 10 ? 1 : 0;
  const note = [`${ours.toFixed(digits)} to ${raw.toFixed(digits)} ms`, ...(times[0]!.note ? [times[0]!.note] : [])].join(', ');
  const ratio = ours / raw;
  console.log(
    aim ? `${name}: ratio ${ratio.toFixed(2)}, aim ${aim}, ${ratio <= aim ? 'ok' : 'missed'} (${note})` : `${name}: ${note}`,
  );
}

/** Both sides run by turns, so that whatever slows the machine slows both, and each in a process of its own. */
async function time(browser: Browser, address: string, scripts: readonly string[]): Promise<Result> {
  const open = async (side: Side): Promise<Page> => {
    const context = await browser.newContext({ viewport: { width: 640, height: 1136 } });
    const page = await context.newPage();
    await page.goto(address);
    for (const script of scripts) await page.addScriptTag({ path: script });
    await page.evaluate(prepare, side);
    return page;
  };
  const ours = await open('ours');
  const { name, aim, slowed, limit } = await ours.evaluate(settingsOf);
  const pages = limit ? [ours] : [ours, await open('raw')];
  for (const page of pages) {
    const protocol = await page.context().newCDPSession(page);
    await protocol.send('Emulation.setCPUThrottlingRate', { rate: slowed });
    await page.evaluate(run, WARM_UP);
  }
  // The middle frame tells what one costs; a limit is broken by the slow ones. Other programs only make a turn slower
  const share = limit ? 0.95 : 0.5;
  const best = pages.map(() => Infinity);
  const counts: ReturnType<typeof TRACES.holdings>[] = [];
  for (let turn = 0; turn < TURNS; turn++) {
    for (const [i, page] of pages.entries()) {
      const times = (await page.evaluate(run, FRAMES)).sort((a, b) => a - b);
      best[i] = Math.min(best[i]!, times[Math.floor(times.length * share)]!);
    }
    counts.push(await ours.evaluate(() => TRACES.holdings()));
  }
  for (const page of pages) await page.context().close();
  const kinds = Object.keys(counts[0]!) as (keyof (typeof counts)[0])[];
  const grown = kinds.filter((kind) => counts.every((now, i) => !i || now[kind] > counts[i - 1]![kind]));
  return { name, aim, ours: best[0]!, raw: limit ?? best[1]!, grown };
}

// ---- What runs in the pages ----

type Side = 'ours' | 'raw';

/** What the measure's script and these functions leave in a page. */
type World = { BENCH: { measure: Measure }; frame: Run };

async function prepare(side: Side): Promise<void> {
  const { measure } = (globalThis as unknown as World).BENCH;
  // Both draw the pictures of our packages
  (globalThis as unknown as World).frame = await measure.ours();
  if (side === 'raw' && typeof measure.raw === 'function') (globalThis as unknown as World).frame = await measure.raw();
}

function settingsOf(): { name: string; aim: number; slowed: number; limit: number | undefined } {
  const { name, aim, slowed = 1, raw } = (globalThis as unknown as World).BENCH.measure;
  return { name, aim, slowed, limit: typeof raw === 'number' ? raw : undefined };
}

async function run(frames: number): Promise<number[]> {
  const times: number[] = [];
  for (let i = 0; i < frames; i++) {
    await new Promise(requestAnimationFrame);
    const begun = performance.now();
    await (globalThis as unknown as World).frame();
    times.push(performance.now() - begun);
  }
  return times;
}
