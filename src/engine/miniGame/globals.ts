import { api } from './api';

// What the engine, PixiJS and the game expect of any program around them, and these hosts lack. It runs before all else

/** Of whatever can be drawn on: PixiJS asks what a canvas is an instance of. */
class Canvas {
  static [Symbol.hasInstance](thing: unknown): boolean {
    return typeof (thing as HTMLCanvasElement | null)?.getContext === 'function';
  }
}

class Encoder {
  encode(text: string): Uint8Array {
    return new Uint8Array(api.encode!({ data: text, format: 'utf8' }));
  }
}

class Decoder {
  decode(bytes?: ArrayBuffer | ArrayBufferView<ArrayBuffer>): string {
    if (!bytes?.byteLength) return '';
    const data = bytes instanceof ArrayBuffer ? bytes : bytes.buffer.slice(bytes.byteOffset, bytes.byteOffset + bytes.byteLength);
    return api.decode!({ data, format: 'utf8' });
  }
}

class Aborter {
  private readonly listeners: (() => void)[] = [];
  readonly signal = { addEventListener: (_: string, listener: () => void) => void this.listeners.push(listener) };

  abort(): void {
    for (const listener of this.listeners) listener();
  }
}

/** As browsers of these phones would call themselves. */
const { model, system } = api.getSystemInfoSync();
const device = /ios/i.test(system) ? 'iPhone; CPU iPhone OS like Mac OS X' : `Linux; Android; ${model}`;

const missing: Readonly<Record<string, unknown>> = {
  AbortController: Aborter,
  // PixiJS asks it for letters that belong together, and does without
  Intl: {},
  navigator: { userAgent: `Mozilla/5.0 (${device}) Mobile ${'wx' in globalThis ? 'MicroMessenger' : ''}`, maxTouchPoints: 5 },
  OffscreenCanvas: Canvas,
  TextEncoder: Encoder,
  TextDecoder: Decoder,
  performance: { now: () => Date.now() },
  queueMicrotask: (work: () => void) => void Promise.resolve().then(work),
};

for (const [name, value] of Object.entries(missing))
  if ((globalThis as Record<string, unknown>)[name] === undefined) Object.assign(globalThis, { [name]: value });
