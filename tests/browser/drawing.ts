import type { BrowserContext, Page } from 'playwright-core';
import type * as Pixi from 'pixi.js';
import { frames } from './engine';

/** What a page has while its drawing is held back. */
interface Drawing {
  PIXI?: typeof Pixi;
  /** The milliseconds from one picture of the stage to the next, and when the last one was drawn. */
  drawing?: { readonly every: number; last: number };
}

/** Unless it is asked for. */
export const NEVER = Number.MAX_SAFE_INTEGER;

/**
 * Has the pages of a context draw their stage only now and then. In software each picture keeps several cores busy for a tenth
 * of a second, and the game waits for it; all else goes on as ever.
 */
export async function drawSeldom(context: BrowserContext, every: number): Promise<void> {
  await context.addInitScript(holdBack, every);
}

/** Has the page draw the stage once. */
export async function drawNow(page: Page): Promise<void> {
  const isHeldBack = await page.evaluate(() => {
    const { drawing } = globalThis as Drawing;
    if (drawing) drawing.last = -Infinity;
    return !!drawing;
  });
  if (isHeldBack) await frames(page);
}

/** Milliseconds within which all pictures of a stage are there, on a machine with much else to do. */
const PATIENCE = 10_000;

/** Has the page show the stage as it is now: pictures whose memory was freed come back by being drawn. */
export async function showNow(page: Page): Promise<void> {
  await drawNow(page);
  // Who is offline sees it without them
  await page.waitForFunction(() => !ENGINE.loader.running, undefined, { timeout: PATIENCE }).catch(() => {});
  await drawNow(page);
}

/** Runs before the page's own scripts. */
function holdBack(every: number): void {
  const page = globalThis as Drawing;
  const drawing = { every, last: -Infinity };
  page.drawing = drawing;
  Object.defineProperty(page, 'PIXI', {
    configurable: true,
    get: () => undefined,
    set(pixi: typeof Pixi) {
      Object.defineProperty(page, 'PIXI', { value: pixi, writable: true });
      const renderer = pixi.WebGLRenderer.prototype as { render(what: Pixi.RenderOptions): void };
      const { render } = renderer;
      renderer.render = function (what) {
        // Pictures that are kept are drawn once, and mustn't be missed
        const isStage = what.container === ENGINE.stage.root;
        if (isStage && performance.now() - drawing.last < every) return;
        render.call(this, what);
        if (isStage) drawing.last = performance.now();
      };
    },
  });
}
