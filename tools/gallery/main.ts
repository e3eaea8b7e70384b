import { mkdir } from 'node:fs/promises';
import path from 'node:path';
import type { Browser, Page } from 'playwright-core';
import sharp from 'sharp';
import type { Gallery } from '../../boot/gallery';
import { serveSite } from '../../localserver/site';
import { launch } from '../../tests/browser/browser';
import { drawSeldom, NEVER, showNow } from '../../tests/browser/drawing';
import { browserReady } from '../browser';
import { STEPS, build } from '../build/steps';
import { root, site } from '../paths';
import { readWishes } from './wishes';

declare const gallery: Gallery;

const PICTURES = path.join(root, 'build/gallery');
const BROWSERS = 2;
/** Around a view, for what reaches over its edges. Pixels. */
const MARGIN = 40;
/** All blocks, and the picture of them that the guide to views shows. */
const BLOCKS = '__test_fn_blocks/全部';
const GUIDE = path.join(root, 'ui/blocks.webp');

/** A view, a screen and a language. */
type Shot = Parameters<Gallery['show']>[0] & { view: string };

/**
 * Takes pictures of views and tells what is wrong with them. Words choose the views whose addresses hold one of them,
 * "852x1136" a screen, "en" a language. "guide" renews the picture of all blocks.
 */
export async function main(wishes: string[]): Promise<void> {
  const [faults] = await Promise.all([build(STEPS), browserReady()]);
  for (const fault of faults.values()) console.error(`${fault}\n`);
  // Nothing but files
  const server = await serveSite(site, { routes: { http: {}, sockets: {} } });
  // Each draws on a core of its own
  const browsers = await Promise.all(Array.from({ length: BROWSERS }, launch));
  const pages = await Promise.all(browsers.map((browser) => openGallery(browser, server.address)));

  let taken = 0;
  let bad = faults.size;
  const guide = wishes.includes('guide');
  const all = await pages[0]!.evaluate(() => gallery.views);
  const shots = (guide ? choose([BLOCKS], ['en']) : choose(all, wishes)).values();
  const work = async (page: Page): Promise<void> => {
    for (const shot of shots) {
      const name = `${shot.view}.${shot.language}.${shot.size}`;
      const problems = await take(page, shot, guide ? GUIDE : path.join(PICTURES, `${name}.png`));
      for (const problem of problems) console.log(`${name}: ${problem}`);
      taken++;
      bad += problems.length;
    }
  };
  await Promise.all(pages.map(work));
  await Promise.all([...browsers, server].map((each) => each.close()));
  console.log(`${taken} pictures in ${guide ? 'ui' : 'build/gallery'}, ${bad || 'no'} problems`);
  if (!taken) console.error('No view has these words in its address');
  process.exit(bad || !taken ? 1 : 0);
}

/** By default all views in both languages on the smallest screen. */
function choose(views: readonly string[], wishes: readonly string[]): Shot[] {
  const { wants, sizes, languages } = readWishes(wishes, ['640x1136']);
  return views.filter(wants).flatMap((view) => sizes.flatMap((size) => languages.map((language) => ({ view, size, language }))));
}

async function openGallery(browser: Browser, address: string): Promise<Page> {
  const page = await browser.newPage();
  await drawSeldom(page.context(), NEVER);
  await page.goto(new URL('gallery.html', address).href);
  await page.waitForFunction(() => 'gallery' in globalThis);
  await page.addStyleTag({ content: '.views, aside { display: none }' });
  return page;
}

/** Answers what is wrong with the view. */
async function take(page: Page, shot: Shot, file: string): Promise<readonly string[]> {
  const { problems, stage, view } = await page.evaluate((state) => gallery.show(state), shot);
  const { width, height } = page.viewportSize()!;
  if (width !== stage.width || height !== stage.height) await page.setViewportSize(stage);
  await showNow(page);
  const x = Math.max(0, view.x - MARGIN);
  const y = Math.max(0, view.y - MARGIN);
  const right = Math.min(stage.width, view.x + view.width + MARGIN);
  const bottom = Math.min(stage.height, view.y + view.height + MARGIN);
  const picture = await page.screenshot({ clip: { x, y, width: right - x, height: bottom - y } });
  await mkdir(path.dirname(file), { recursive: true });
  await sharp(picture).toFile(file);
  return problems;
}
