import path from 'node:path';
import { setTimeout as pause } from 'node:timers/promises';
import type { Browser, Page as BrowserPage } from 'playwright-core';
import { newOperator } from '../../localserver/routes';
import { serveSite } from '../../localserver/site';
import type { Site } from '../../localserver/site';
import { drawNow, NEVER, showNow } from '../../tests/browser/drawing';
import { newVisitor, PHONE } from '../../tests/browser/visitor';
import type { Visitor } from '../../tests/browser/visitor';
import { BELOW_PAGES, buildScript } from '../build/scripts';
import { root, site } from '../paths';
import type * as Page from './page';

declare const TOUR: typeof Page;

export interface Journey {
  readonly language: 'en' | 'zh';
  /** Width and height of the phone. */
  readonly size: string;
  /** Pixels of the pictures for one of the phone. */
  readonly sharpness: number;
}

const SCRIPT = { input: 'tools/tour/page.ts', global: 'TOUR', reads: BELOW_PAGES };
const FILE = path.join(root, 'build/tests/tour.js');

/** Milliseconds until a screen that doesn't come to rest is given up, on a machine with much else to do. */
const PATIENCE = 120_000;

let script: Promise<void> | undefined;

/** Sees one screen after the other as the veteran, with a local server of his own. */
export class Tourist {
  /** Names of all that there is to see. */
  screens: readonly string[] = [];
  private visitor: Visitor | undefined;

  private constructor(
    private readonly browser: Browser,
    private readonly server: Site,
    private readonly journey: Journey,
  ) {}

  static async arrive(browser: Browser, journey: Journey): Promise<Tourist> {
    await (script ??= buildScript(SCRIPT, FILE));
    const tourist = new Tourist(browser, await serveSite(site, { routes: newOperator() }), journey);
    const { page } = await tourist.enter();
    tourist.screens = await page.evaluate(() => TOUR.screens);
    return tourist;
  }

  /** Answers what is wrong with a screen, of which it may take a picture. Whatever happens there, others can be seen. */
  async visit(screen: string, picture?: string): Promise<string[]> {
    const { page } = (this.visitor ??= await this.enter());
    const { visitor } = this;
    try {
      const problems = await inTime(page.evaluate((name) => TOUR.visit(name), screen));
      // What can't be drawn is a fault too
      await (picture ? showNow(page) : drawNow(page));
      if (picture) await page.screenshot({ path: picture });
      await inTime(page.evaluate(() => TOUR.leave()));
      return [...problems, ...(await visitor.newFaults())];
    } catch (error) {
      this.visitor = undefined;
      await page.context().close();
      return [String(error), ...visitor.faults];
    }
  }

  /** Another one after a visit that has failed. */
  get page(): BrowserPage | undefined {
    return this.visitor?.page;
  }

  async depart(): Promise<void> {
    await this.visitor?.page.context().close();
    await this.server.close();
  }

  private async enter(): Promise<Visitor> {
    const { language, size, sharpness } = this.journey;
    const [width, height] = size.split('x').map(Number) as [number, number];
    const phone = { ...PHONE, viewport: { width, height }, deviceScaleFactor: sharpness };
    const visitor = await newVisitor(this.browser, { ...phone, drawsEvery: NEVER });
    const { page } = visitor;
    await page.goto(`${this.server.address}${language === 'zh' ? '?lang=zh-CN' : ''}`);
    await visitor.logIn('veteran');
    await visitor.enter();
    await page.addScriptTag({ url: 'libs/app/bundletour.js' });
    await page.addScriptTag({ path: FILE });
    await page.evaluate(() => TOUR.arrive());
    return (this.visitor = visitor);
  }
}

async function inTime<T>(work: Promise<T>): Promise<T> {
  const done = new AbortController();
  const late = pause(PATIENCE, undefined, done).then(() => {
    throw new Error(`Still under way after ${PATIENCE / 1000} seconds`);
  });
  late.catch(() => {});
  return Promise.race([work, late]).finally(() => done.abort());
}
