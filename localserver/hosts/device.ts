/*
 * Builds the api of a mini game host out of what a browser's Worker offers. The first message of
 * the page brings the screen and its size for device(); later ones go to hear(), which turns them
 * into the events that the game has subscribed to through the api. Files, storage and facts of the
 * system live in the Phone that is handed in, so they outlast a single device. Pictures take a
 * longer way: HostImage decodes a file into a bitmap, the shared map of pixels keeps it, and the
 * canvases put it in the picture's place when the game draws.
 */
import type { EDITIONS } from '../../boot/editions';
import type { Api } from '../../src/engine/miniGame/api';
import type { Phone } from './miniGame';

// What a host of mini games has beside its services: a screen, fingers, a keyboard, files, connections and sound. It stands in
// a Worker, which has no page either

/** What the page around the Worker tells of, and is told. */
export type FromPage =
  | {
      /**
       * Comes once, before the others, since the device is made from it. Width and height become
       * the size of the window that the game is told.
       */
      readonly host: keyof typeof EDITIONS;
      readonly screen: OffscreenCanvas;
      readonly width: number;
      readonly height: number;
    }
  | { readonly touch: 'Start' | 'Move' | 'End'; readonly x: number; readonly y: number }
  | { readonly typed: string };

// Taken before the globals go
const { AbortController, Blob, createImageBitmap, OffscreenCanvas, TextDecoder, TextEncoder, WebSocket } = globalThis;
/**
 * The request method of the api below calls this function and not itself, as a method's name in an
 * object literal makes no variable.
 */
const request = globalThis.fetch.bind(globalThis);

/** Pixels by the pictures that show them: hosts draw their pictures themselves. */
const pixels = new WeakMap<object, ImageBitmap>();

/**
 * The methods that take a picture among their values: two of WebGL, one of 2D contexts. A context
 * lacks those of the other kind, so each is looked up before it is wrapped.
 */
const DRAWING = ['texImage2D', 'texSubImage2D', 'drawImage'] as const;

/** A canvas of the host, which knows its pictures, and WebGL in its first version only. */
function canvasOf(canvas: OffscreenCanvas): OffscreenCanvas {
  // Taken off before it is replaced, or the new one would call itself without end.
  const { getContext } = canvas;
  // A canvas gives the same context each time it is asked for the same kind. Without this set
  // every further call would wrap the drawing methods once more.
  const known = new WeakSet<object>();
  canvas.getContext = ((kind: string, options?: object) => {
    if (kind === 'webgl2') return null;
    const context = (getContext as (kind: string, options?: object) => unknown).call(canvas, kind, options) as Record<
      string,
      (...values: unknown[]) => unknown
    > | null;
    if (!context || known.has(context)) return context;
    known.add(context);
    for (const name of DRAWING) {
      // The wrapper swaps a value for its bitmap if it has one. Numbers, typed arrays and canvases
      // aren't in the map, so the lookup gives undefined and they pass as they are.
      const draw = context[name];
      if (draw)
        context[name] = (...values) =>
          draw.apply(
            context,
            values.map((each) => pixels.get(each as object) ?? each),
          );
    }
    return context;
  }) as typeof getContext;
  return canvas;
}

class HostImage {
  width = 0;
  height = 0;
  onload?: () => void;
  onerror?: () => void;

  constructor(private readonly files: Phone['files']) {}

  /**
   * Starts decoding and returns at once. Even a missing file is reported later, by way of a
   * rejected promise, so handlers that are set right after the path still hear of it.
   */
  set src(path: string) {
    const file = this.files.get(path);
    const decoding = file ? createImageBitmap(new Blob([file])) : Promise.reject(new Error(path));
    decoding.then(
      (bitmap) => {
        // The bitmap and the size have to be in place before onload, because its listener may draw
        // the picture or read its size right away.
        pixels.set(this, bitmap);
        this.width = bitmap.width;
        this.height = bitmap.height;
        this.onload?.();
      },
      () => this.onerror?.(),
    );
  }
}

/** One connection, as hosts name its parts. */
function connect(address: string): WechatMinigame.SocketTask {
  const socket = new WebSocket(address);
  // Browsers hand out binary messages as Blobs unless told otherwise.
  socket.binaryType = 'arraybuffer';
  // Makes the subscribing method for one event. Listeners get the browser's own event object, so
  // whatever they read, such as data, is the field of that event.
  const hear =
    <Told>(event: string) =>
    (listener: (told: Told) => void): void =>
      socket.addEventListener(event, (told) => listener(told as Told));
  return {
    onOpen: hear('open'),
    onClose: hear('close'),
    onError: hear('error'),
    onMessage: hear('message'),
    send: ({ data }) => socket.send(data),
    close: () => socket.close(),
  };
}

export interface Device {
  readonly api: Api;
  /** Takes what the page around tells. */
  hear(news: Exclude<FromPage, { screen: unknown }>): void;
}

export function device(
  phone: Phone,
  { height, screen, width }: Extract<FromPage, { screen: unknown }>,
  /** Answers a file of the package. */
  packed: (path: string) => Promise<ArrayBuffer | undefined>,
): Device {
  const listeners = new Map<string, ((told: never) => void)[]>();
  // Every subscription stores a new array. One that is made while an event is being told therefore
  // counts from the next event on.
  const listen =
    (event: string) =>
    (listener: (told: never) => void): void =>
      void listeners.set(event, [...(listeners.get(event) ?? []), listener]);
  const tell = (event: string, told: object): void => listeners.get(event)?.forEach((listener) => listener(told as never));
  // The visible canvas, until createCanvas has given it away. Whichever part of the game asks
  // first gets it.
  let free: OffscreenCanvas | undefined = screen;
  const files: Partial<WechatMinigame.FileSystemManager> = {
    // Files that were written on the phone go before those of the package under the same path. The
    // promise makes both kinds answer after the call has returned, and an empty file still counts
    // as found.
    readFile({ fail, filePath, success }) {
      const file = phone.files.get(filePath);
      void (file ? Promise.resolve(file) : packed(filePath)).then((data) => {
        if (data) success?.({ data, errMsg: 'readFile:ok' });
        else fail?.({ errMsg: `readFile:fail no such file ${filePath}`, errCode: 1_300_002 });
      });
    },
    writeFileSync: (path, data) => void phone.files.set(path, data as ArrayBuffer),
    unlinkSync: (path) => void phone.files.delete(path),
  };

  const api = {
    // The first one is the screen
    createCanvas() {
      // Later canvases start with one pixel, and the game sets their size itself.
      const canvas = canvasOf(free ?? new OffscreenCanvas(1, 1));
      free = undefined;
      return canvas as unknown as WechatMinigame.Canvas;
    },
    createImage: () => new HostImage(phone.files) as unknown as WechatMinigame.Image,
    // The size stands after the phone's own facts and so wins over them. With a ratio of 1, pixels
    // of the window and of the screen are the same.
    getSystemInfoSync: () => ({ ...phone.system, pixelRatio: 1, windowWidth: width, windowHeight: height }) as never,
    loadFont: () => 'Sansita',
    encode: ({ data }) => new TextEncoder().encode(data).buffer,
    decode: ({ data }) => new TextDecoder().decode(data),

    onTouchStart: listen('touchStart'),
    onTouchMove: listen('touchMove'),
    onTouchEnd: listen('touchEnd'),
    onTouchCancel: listen('touchCancel'),

    // No keyboard opens here. The listener hears the text the field starts with, and the typed
    // text comes later through hear().
    showKeyboard: ({ defaultValue, success }) => {
      tell('keyboardInput', { value: defaultValue });
      success?.({ errMsg: 'showKeyboard:ok' });
    },
    hideKeyboard: () => tell('keyboardComplete', { value: '' }),
    onKeyboardInput: listen('keyboardInput'),
    onKeyboardConfirm: listen('keyboardConfirm'),
    onKeyboardComplete: listen('keyboardComplete'),

    // A missing key reads as an empty text and not as undefined.
    getStorageSync: (key: string) => (phone.storage.get(key) ?? '') as never,
    setStorageSync: (key, data) => void phone.storage.set(key, data),
    removeStorageSync: (key) => void phone.storage.delete(key),

    connectSocket: ({ url }) => connect(url),
    // An answer such as 404 still ends in success, with its status. Fail is for requests that get
    // no answer, or are aborted.
    request({ data, fail, header, method = 'GET', success, url }) {
      const control = new AbortController();
      let hear: WechatMinigame.RequestTaskOnHeadersReceivedCallback | undefined;
      request(url, { method, headers: header as Record<string, string>, body: data as BodyInit, signal: control.signal })
        .then(async (answer) => {
          // Headers are told before the body is read. The listener is set only after the request
          // has started, but in time: a promise never settles before the running code has ended.
          hear?.({ cookies: [], header: Object.fromEntries(answer.headers), statusCode: answer.status });
          success?.({ data: await answer.arrayBuffer(), statusCode: answer.status } as never);
        })
        .catch(({ message }: Error) => fail?.({ errMsg: `request:fail ${message}` } as never));
      const task: Partial<WechatMinigame.RequestTask> = {
        abort: () => control.abort(),
        onHeadersReceived: (listener) => void (hear = listener),
      };
      return task as WechatMinigame.RequestTask;
    },
  } satisfies Partial<Api>;

  return {
    api: { ...api, getFileSystemManager: () => files } as unknown as Api,
    // A typed text passes through all three steps of a keyboard at once: "Mira" is told as input,
    // as confirmed and as complete. For touches the event's name is put together, "touch" and
    // "Start" giving "touchStart", so it must match the names used with listen above.
    hear(news) {
      if ('typed' in news) {
        tell('keyboardInput', { value: news.typed });
        tell('keyboardConfirm', { value: news.typed });
        tell('keyboardComplete', { value: news.typed });
      } else tell(`touch${news.touch}`, { changedTouches: [{ clientX: news.x, clientY: news.y, identifier: 0 }] });
    },
  };
}
