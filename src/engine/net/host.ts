/** Pixels of a picture as a renderer takes them. */
export type Pixels = ImageBitmap | HTMLImageElement;

/** As much of a WebSocket as the engine uses. */
export type Socket = Pick<WebSocket, 'binaryType' | 'readyState' | 'addEventListener' | 'send' | 'close'>;

/** What the engine asks of the program around it. Hosts that are no browser, and tests, bring their own. */
export const host = {
  fetch: (address: string, options?: RequestInit): Promise<Response> => fetch(address, options),

  /** Nothing where there is no sound. */
  openAudio: (): AudioContext | undefined => (typeof AudioContext === 'function' ? new AudioContext() : undefined),

  openSocket: (address: string): Socket => new WebSocket(address),

  openStorage: (): Storage | undefined => globalThis.localStorage,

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
