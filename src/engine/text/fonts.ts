import { CanvasTextMetrics } from 'pixi.js';
import { complain } from '../faults';
import { host } from '../net/host';

export const fonts = {
  /** What texts are set in unless they name a font of their own: a font list as CSS has it. */
  family: 'Sansita, sans-serif',
  /** Grows when a font has been loaded: widths measured before may be wrong. */
  version: 0,
};

const WEIGHTS = [700, 800, 900];

/** Hosts without a page measure with what they have. */
const onPage = typeof document === 'undefined' ? undefined : document.fonts;

/** Waits for the font that comes with the page. To be awaited before the first text is measured. */
export async function fontsReady(): Promise<void> {
  const { loadFont } = host;
  if (loadFont) {
    const families = WEIGHTS.flatMap((weight) => loadFont(`fonts/sansita-${weight}.ttf`) ?? []);
    fonts.family = [...new Set(families), 'sans-serif'].join(', ');
  }
  const loads = onPage ? WEIGHTS.map((weight) => onPage.load(`${weight} 20px Sansita`)) : [];
  for (const load of await Promise.allSettled(loads))
    if (load.status === 'rejected') complain(`The shipped font can't be loaded: ${load.reason}`);
}

/** Makes a font known under a family name, which it answers. */
export async function addFont(family: string, file: Uint8Array<ArrayBuffer>): Promise<string> {
  if (host.loadFont) {
    loaded();
    return host.loadFont(file) ?? family;
  }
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
