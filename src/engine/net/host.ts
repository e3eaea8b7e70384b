import { page } from '../stage/page';
import { noSurface } from '../stage/Surface';

/** Pixels of a picture as a renderer takes them. */
export type Pixels = ImageBitmap | HTMLImageElement;

/** As much of a WebSocket as the engine uses. */
export type Socket = Pick<WebSocket, 'binaryType' | 'readyState' | 'addEventListener' | 'send' | 'close'>;

/** As much of a server's answer as the engine uses. */
export type Reply = Pick<Response, 'ok' | 'status' | 'statusText' | 'arrayBuffer' | 'text' | 'json' | 'blob'> &
  Partial<Pick<Response, 'body' | 'headers'>>;

export interface FetchOptions extends RequestInit {
  /** For hosts that tell of no bytes before all have come: what is larger needn't come. */
  readonly mostBytes?: number | undefined;
}

/** What the engine asks of the program around it. Hosts that are no browser, and tests, bring their own. */
export const host = {
  surface: typeof document === 'undefined' ? noSurface : page,

  /** Milliseconds without a byte after which a file counts as lost. */
  patience: 15_000,
  /** Milliseconds without a byte of any file after which its server is asked for a sign of life. */
  doubt: 1500,

  fetch: (address: string, options?: FetchOptions): Promise<Reply> => fetch(address, options),

  /** Nothing where there is no sound. */
  openAudio: (): AudioContext | undefined => (typeof AudioContext === 'function' ? new AudioContext() : undefined),

  openSocket: (address: string): Socket => new WebSocket(address),

  openStorage: (): Storage | undefined => globalThis.localStorage,

  /** Where there is no page: answers the family of a font that lies in a file of the package, or in these bytes. */
  loadFont: undefined as ((file: string | Uint8Array<ArrayBuffer>) => string | undefined) | undefined,

  async decodePicture(file: Blob): Promise<Pixels> {
    // Bitmaps can't be made of vector pictures
    if (typeof createImageBitmap === 'function' && !file.type.startsWith('image/svg')) return createImageBitmap(file);
    const image = new Image();
    image.src = URL.createObjectURL(file);
    try {
      await image.decode();
    } finally {
      URL.revokeObjectURL(image.src);
    }
    return image;
  },
};
