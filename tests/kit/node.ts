import { readFile } from 'node:fs/promises';
import path from 'node:path';
import type { ICanvas } from 'pixi.js';
import { vi } from 'vitest';

// Lets PixiJS run in plain Node. Loaded before every unit test, since its modules ask for these when they are imported.
const globals = globalThis as unknown as Record<string, unknown>;
globals.navigator ??= { userAgent: 'node' };
// Nothing draws here: frames come from the clock that a test moves
globals.requestAnimationFrame ??= () => 0;
globals.cancelAnimationFrame ??= () => {};

const { DOMAdapter } = await import('pixi.js');

const WIDE = /[\u1100-\u11ff\u2e80-\ua4cf\uac00-\ud7a3\uf900-\ufaff\uff00-\uff60\uffe0-\uffe6]|\p{Extended_Pictographic}/u;

/** Measures only, and the same on every machine: Chinese is one em wide, all else half an em. Pictures fill all their room. */
class MeasuringContext {
  font = '10px sans-serif';

  clearRect(): void {}
  drawImage(): void {}
  getImageData(): object {
    return { data: [0, 0, 0, 255] };
  }

  measureText(text: string): object {
    const size = Number(/([\d.]+)px/.exec(this.font)?.[1] ?? 10);
    let ems = 0;
    for (const letter of text) ems += WIDE.test(letter) ? 1 : 0.5;
    const width = ems * size;
    return {
      width,
      actualBoundingBoxLeft: 0,
      actualBoundingBoxRight: width,
      actualBoundingBoxAscent: size * 0.8,
      actualBoundingBoxDescent: size * 0.2,
      fontBoundingBoxAscent: size * 0.8,
      fontBoundingBoxDescent: size * 0.2,
    };
  }
}

class MeasuringCanvas {
  private readonly context = new MeasuringContext();

  constructor(
    public width = 0,
    public height = 0,
  ) {}

  getContext(): MeasuringContext {
    return this.context;
  }
}

DOMAdapter.set({
  ...DOMAdapter.get(),
  createCanvas: (width, height) => new MeasuringCanvas(width, height) as unknown as ICanvas,
  getCanvasRenderingContext2D: () => MeasuringContext as never,
  getBaseUrl: () => '',
});

// Files come from the built client, as its page would get them; of pictures only the size is wanted
const { host } = await import('../../src/engine/net/host');
const { outside } = await import('./outside');
host.fetch = (address) =>
  outside(async () => {
    const file = await readFile(path.join('build/site', decodeURI(address.replace(/\?.*/, '')))).catch(() => undefined);
    return new Response(file, file ? {} : { status: 404, statusText: 'Not Found' });
  });
host.decodePicture = (file) =>
  outside(async () => {
    const { default: sharp } = await import('sharp');
    const { width, height } = await sharp(await file.arrayBuffer()).metadata();
    return { width, height } as ImageBitmap;
  });

// Files share one clock. At a fraction of a millisecond, what a test times exactly would end a frame later
const { clock } = await import('../../src/engine');
clock.now = Math.ceil(clock.now);

// The boot scripts bring these before anybody asks for them; here they are modules
for (const library of ['protobuf', 'gcproto', 'before_enter', 'zip', 'digests']) {
  globals[`load_lib_sub_${library}`] = () => {};
  globals[`is_load_lib_sub_${library}`] = () => true;
}
globals.load_lib_sub_subproto = () => {};

// What a test waits for comes late on a busy machine, where the usual second isn't enough
const { waitFor } = vi;
vi.waitFor = (callback, options = 20_000) => waitFor(callback, options);
