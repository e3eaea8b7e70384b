import { CanvasTextMetrics } from 'pixi.js';
import { complain } from '../faults';

export const fonts = {
  /** What texts are set in unless they name a font of their own: a font list as CSS has it. */
  family: 'Sansita, sans-serif',
  /** Grows when a font has been loaded: widths measured before may be wrong. */
  version: 0,
};

const SHIPPED = [700, 800, 900].map((weight) => `${weight} 20px Sansita`);

/** Hosts without a page measure with what they have. */
const onPage = typeof document === 'undefined' ? undefined : document.fonts;

/** Waits for the font that comes with the page. To be awaited before the first text is measured. */
export async function fontsReady(): Promise<void> {
  const loads = onPage ? SHIPPED.map((font) => onPage.load(font)) : [];
  for (const load of await Promise.allSettled(loads))
    if (load.status === 'rejected') complain(`The shipped font can't be loaded: ${load.reason}`);
}

/** Makes a font known under a family name, which it answers. */
export async function addFont(family: string, file: BufferSource): Promise<string> {
  if (onPage) {
    onPage.add(await new FontFace(family, file).load());
    loaded();
  }
  return family;
}

function loaded(): void {
  CanvasTextMetrics.clearMetrics();
  fonts.version++;
}

// Letters beyond the Latin ones come when a text first holds them
onPage?.addEventListener('loadingdone', loaded);
