import type { BrowserContext, Page } from 'playwright-core';
import type * as Pixi from 'pixi.js';
import { frames } from './engine';

/** What a page has while its drawing is held back. */
interface Drawing {
  PIXI?: typeof Pixi;
  /** Milliseconds from one picture of the stage to the next. */
  drawsEvery?: number;
}

/** Unless `drawNow` asks for it. */
export const NEVER = Number.MAX_SAFE_INTEGER;

/**
 * Has the pages of a context draw their stage only now and then. In software each picture keeps several cores busy for a tenth
 * of a second, and the game waits for it; all else goes on as ever.
 */
export async function drawSeldom(context: BrowserContext, every: number): Promise<void> {
  await context.addInitScript(holdBack, every);
}

/** Has the page show the stage as it is now. */
export async function drawNow(page: Page): Promise<void> {
  const usual = await page.evaluate(() => {
    const { drawsEvery } = globalThis as Drawing;
    Object.assign(globalThis, { drawsEvery: 0 });
    return drawsEvery;
  });
  if (usual === undefined) return;
  await frames(page);
  await page.evaluate((drawsEvery) => Object.assign(globalThis, { drawsEvery }), usual);
}

/** Runs before the page's own scripts. */
function holdBack(every: number): void {
  const page = globalThis as Drawing;
  page.drawsEvery = every;
  let last = 0;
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
        if (isStage && performance.now() - last < page.drawsEvery!) return;
        render.call(this, what);
        if (isStage) last = performance.now();
      };
    },
  });
}
