/*
 * Builds the client, serves it locally and runs the chosen benchmarks in one browser, one after
 * another, so that they don't compete for the machine. Measures are small scripts that `time`
 * builds a pair of pages for, ours and raw; journeys play the real game and go through `travel`.
 * Both feed pairs of times to a `Best` until it closes and return an `Outcome`. `main` prints each
 * outcome, gathers the missed ones and sets the exit code from them.
 */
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
import { Best } from './Best';
import type { Outcome } from './Best';
import type { Journey } from './journey';
import { journey as badges } from './journeys/badges';
import { journey as bag, opening as bagOpening } from './journeys/bag';
import { journey as battle } from './journeys/battle';
import { journey as chat, opening as chatOpening } from './journeys/chat';
import { journey as city } from './journeys/city';
import { journey as enter } from './journeys/enter';
import { changes, journey as hud } from './journeys/hud';
import { filling as marchFilling, journey as march } from './journeys/march';
import { journey as start } from './journeys/start';
import { journey as world } from './journeys/world';
import { weighLogin } from './loginWeight';
import type { Measure, Run } from './measure';
import { weighScreens } from './openScreens';

const MEASURES = 'tools/bench/measures';
/**
 * The keys are the names by which `main` can be told to run a journey; without names they run in
 * this order.
 */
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
  marchFilling,
};
/** Frames of a side at a time. */
const FRAMES = 20;
const WARM_UP = 30;
/** Whatever else the machine does only makes a turn slower: an aim is missed if none of so many turns have reached it. */
const MEASURE = { turns: 10, most: 60 };
const JOURNEY = { turns: 3, most: 20 };
const PAGE = '/bench.html';
const HTML = `<!doctype html><link rel="stylesheet" href="font/sansita.css" /><body>
<script src="libs/engine.js"></script><script src="libs/uikit.js"></script></body>`;

/** Prints a line for each measure, or for those whose files are named, and fails if an aim is missed. */
export async function main(only: string[]): Promise<void> {
  const begun = Date.now();
  // Both must be done before the site is served and the browser launched.
  await Promise.all([client.main(), browserReady()]);
  const server = await serveSite(site, {
    routes,
    first(request, response, next) {
      // Only pages that share nothing with others get a clock of microseconds
      response.setHeader('Cross-Origin-Opener-Policy', 'same-origin').setHeader('Cross-Origin-Embedder-Policy', 'require-corp');
      // The bench page is no file of the site but is answered from `HTML`. The comparison must be
      // exact, so a query string would send the request on to `next`.
      if (request.url === PAGE) response.setHeader('Content-Type', 'text/html').end(HTML);
      else next();
    },
  });
  const browser = await launch();
  const traces = await tracesScript();
  const names = (await readdir(path.join(root, MEASURES))).map((file) => path.parse(file).name);
  // An empty list wants everything. The same test picks measures, the two weighings and journeys,
  // so a name can stand for any of these.
  const isWanted = (name: string): boolean => !only.length || only.includes(name);
  const missed: string[] = [];
  const tell = ({ name, text, isMissed }: Outcome): void => {
    console.log(`${name}: ${text}${isMissed ? ', MISSED' : ''}`);
    if (isMissed) missed.push(name);
  };
  for (const file of names.filter(isWanted)) {
    const script = path.join(root, 'build/bench', `${file}.js`);
    // Each measure is bundled just before its turn, and its exports become the global `BENCH`,
    // which the functions in the page read.
    await buildScript({ input: `${MEASURES}/${file}.ts`, global: 'BENCH', reads: BELOW_PAGES }, script, true);
    tell(await time(browser, new URL(PAGE, server.address).href, [traces, script]));
  }
  if (isWanted('loginWeight')) tell(await weighLogin(browser, server.address));
  if (isWanted('openScreens')) tell(await weighScreens(browser));
  for (const name of Object.keys(JOURNEYS).filter(isWanted)) tell(await travel(browser, server.address, JOURNEYS[name]!));
  await browser.close();
  await server.close();
  console.log(`${Math.ceil((Date.now() - begun) / 60_000)} minutes`);
  if (!missed.length) return;
  console.error(`Missed:\n${missed.join('\n')}`);
  // Sets the code without ending the process at once, so output that is still pending can be
  // written.
  process.exitCode = 1;
}

async function travel(browser: Browser, address: string, journey: Journey): Promise<Outcome> {
  const { name, aim } = journey;
  // A journey with `begin` prepares once and repeats only the turn it returns. One with `run` does
  // everything anew in each turn.
  const turn = 'begin' in journey ? await journey.begin(browser, address) : () => journey.run(browser, address);
  const best = new Best(aim);
  let note: string | undefined;
  while (best.isOpen(JOURNEY)) {
    const { ours, raw, note: told } = await turn();
    best.add(ours, raw);
    // Only the note of the last turn is kept for the outcome.
    note = told;
  }
  // Journeys leave their pages open for further turns, so their contexts are closed here, before
  // the next journey starts.
  for (const context of browser.contexts()) await context.close();
  return { name, text: [best.text, ...(note ? [note] : [])].join(', '), isMissed: best.isMissed };
}

/** Both sides run by turns, so that whatever slows the machine slows both, and each in a process of its own. */
async function time(browser: Browser, address: string, scripts: readonly string[]): Promise<Outcome> {
  const open = async (side: Side): Promise<Page> => {
    const context = await browser.newContext({ viewport: { width: 640, height: 1136 } });
    const page = await context.newPage();
    await page.goto(address);
    // The order counts: the traces are in place before the measure's script loads, and `prepare`
    // needs the `BENCH` of that script.
    for (const script of scripts) await page.addScriptTag({ path: script });
    await page.evaluate(prepare, side);
    return page;
  };
  const ours = await open('ours');
  const { name, aim, slowed, limit } = await ours.evaluate(settingsOf);
  // A measure with a fixed limit has nothing to compare with, so no second page is opened. Ours
  // stays first, as `times[0]` below relies on it.
  const pages = limit ? [ours] : [ours, await open('raw')];
  for (const page of pages) {
    const protocol = await page.context().newCDPSession(page);
    // Slowed only after preparing, so setup runs at full speed while warm-up and timed frames are
    // throttled. The times of the warm-up are dropped.
    await protocol.send('Emulation.setCPUThrottlingRate', { rate: slowed });
    await page.evaluate(run, WARM_UP);
  }
  // The middle frame tells what one costs; a limit is broken by the slow ones. Other programs only make a turn slower
  const share = limit ? 0.95 : 0.5;
  const best = new Best(aim);
  const counts: ReturnType<typeof TRACES.holdings>[] = [];
  while (best.isOpen(MEASURE)) {
    const times: number[] = [];
    for (const page of pages) {
      const frames = (await page.evaluate(run, FRAMES)).sort((a, b) => a - b);
      // Of 20 sorted frames, a share of 0.5 takes index 10, just above the middle, and 0.95 takes
      // index 19, the slowest.
      times.push(frames[Math.floor(frames.length * share)]!);
    }
    best.add(times[0]!, limit ?? times[1]!);
    counts.push(await ours.evaluate(() => TRACES.holdings()));
  }
  for (const page of pages) await page.context().close();
  const kinds = Object.keys(counts[0]!) as (keyof (typeof counts)[0])[];
  // A kind has grown only if each count is higher than the one before: 5, 6, 7 is reported, while
  // 5, 6, 6 is not. The first count has nothing before it and passes.
  const grown = kinds.filter((kind) => counts.every((now, i) => !i || now[kind] > counts[i - 1]![kind]));
  if (!grown.length) return { name, text: best.text, isMissed: best.isMissed };
  // Steady growth counts as missed even if the times have reached the aim.
  return { name, text: `${best.text}, more ${grown.join(', ')} after every turn`, isMissed: true };
}

// ---- What runs in the pages ----

type Side = 'ours' | 'raw';

/** What the measure's script and these functions leave in a page. */
type World = { BENCH: { measure: Measure }; frame: Run };

/**
 * Playwright sends the source of this function to the page, so it can use globals there but
 * nothing from this module. The same holds for `settingsOf` and `run`.
 */
async function prepare(side: Side): Promise<void> {
  const { measure } = (globalThis as unknown as World).BENCH;
  // Both draw the pictures of our packages
  (globalThis as unknown as World).frame = await measure.ours();
  // `ours` has run on this side too; here its frame is replaced, so the raw one is what gets
  // timed.
  if (side === 'raw' && typeof measure.raw === 'function') (globalThis as unknown as World).frame = await measure.raw();
}

/**
 * Returns plain values, since the functions of a measure can't be passed out of the page. `limit`
 * stays undefined when `raw` is a function.
 */
function settingsOf(): { name: string; aim: number; slowed: number; limit: number | undefined } {
  const { name, aim, slowed = 1, raw } = (globalThis as unknown as World).BENCH.measure;
  return { name, aim, slowed, limit: typeof raw === 'number' ? raw : undefined };
}

async function run(frames: number): Promise<number[]> {
  const times: number[] = [];
  for (let i = 0; i < frames; i++) {
    await new Promise(requestAnimationFrame);
    const begun = performance.now();
    // The wait for the animation frame lies outside the timed span. Awaiting the frame lets one
    // that returns a promise count until it settles.
    await (globalThis as unknown as World).frame();
    times.push(performance.now() - begun);
  }
  return times;
}
