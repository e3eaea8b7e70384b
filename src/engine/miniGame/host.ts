/*
 * Fulfils the engine's requests, sockets, storage, sound, fonts and pictures with the host's API;
 * index.ts copies the object over the shared `host`. An http or https address goes to a server
 * through `ask`, any other to a file through `read`, and both end in an `Answer`. Bytes of
 * pictures and fonts are written to a file first, since the host loads them by path.
 */
import { Answer } from '../net/Answer';
import type { FetchOptions, host, Pixels, Reply, Socket } from '../net/host';
import { api } from './api';
import { surface } from './surface';

const files = api.getFileSystemManager();

/**
 * Counts up with each file, so that pictures decoded at the same time get paths of their own,
 * kept0 and kept1, and none overwrites or deletes another's.
 */
let kept = 0;

/** Pictures and fonts are read from files only. */
function keep(bytes: ArrayBuffer): string {
  const path = `${api.env.USER_DATA_PATH}/kept${kept++}`;
  files.writeFileSync(path, bytes, 'binary');
  return path;
}

export const miniGameHost: typeof host = {
  surface,

  // Files are heard of only once they have come whole
  patience: 90_000,
  doubt: Infinity,

  // Whatever has no server lies in the package, where no request could hang
  fetch: (address, options) => (/^https?:/.test(address) ? ask(address, options) : read(address.replace(/\?.*/, ''))),

  openSocket: (address) => new HostSocket(api.connectSocket({ url: address })) as unknown as Socket,

  openStorage: () =>
    ({
      // `Storage` answers null for a key it lacks, so an empty answer becomes null; a stored empty
      // text reads as null too.
      getItem: (key) => api.getStorageSync<string>(key) || null,
      setItem: (key, text) => api.setStorageSync(key, text),
      removeItem: (key) => api.removeStorageSync(key),
    }) as Storage,

  openAudio() {
    const context = api.createWebAudioContext?.() as unknown as AudioContext | undefined;
    if (!context) return undefined;
    const decode = context.decodeAudioData.bind(context);
    // Here it only calls back
    context.decodeAudioData = (bytes) => new Promise((resolve, reject) => void decode(bytes, resolve, reject));
    const create = context.createBufferSource.bind(context);
    context.createBufferSource = () => {
      const node = create();
      // The event's name is ignored: any listener becomes `onended`, and a later one replaces it.
      const hear = (_: string, onended: () => void): void => void Object.assign(node, { onended });
      node.addEventListener ??= hear as never;
      return node;
    };
    return context;
  },

  loadFont(file) {
    if (typeof file === 'string') return api.loadFont?.(file) ?? undefined;
    return api.loadFont?.(keep(wholeOf(file))) ?? undefined;
  },

  async decodePicture(file) {
    const path = keep(await file.arrayBuffer());
    try {
      // The `await` matters: without it `finally` would delete the file before the image has
      // loaded.
      return await show(path);
    } finally {
      files.unlinkSync(path);
    }
  },
};

const ask = (url: string, { body, headers, method = 'get', mostBytes = Infinity, signal }: FetchOptions = {}): Promise<Reply> =>
  new Promise((resolve, reject) => {
    // Makers of phones have left out parts of it
    const task: Partial<WechatMinigame.RequestTask> | undefined = api.request({
      url,
      method: method.toUpperCase() as 'GET' | 'POST',
      data: body instanceof Uint8Array ? wholeOf(body as Uint8Array<ArrayBuffer>) : ((body as string | null) ?? undefined),
      header: headers as Record<string, string>,
      responseType: 'arraybuffer',
      success: ({ data, statusCode }) => resolve(new Answer(data as ArrayBuffer, statusCode)),
      fail: ({ errMsg }) => reject(new Error(errMsg)),
    });
    const giveUp = (): void => task?.abort?.();
    signal?.addEventListener('abort', giveUp);
    // Gives up on a body that is announced as too large, such as 2048 bytes where `mostBytes` is
    // 1000. Without the header `length` is undefined, the comparison with NaN is false, and the
    // request goes on.
    task?.onHeadersReceived?.(({ header }) => {
      const [, length] = Object.entries(header).find(([name]) => /^content-length$/i.test(name)) ?? [];
      if (Number(length) > mostBytes) giveUp();
    });
  });

const read = (filePath: string): Promise<Reply> =>
  new Promise((resolve) => {
    files.readFile({
      filePath,
      success: ({ data }) => resolve(new Answer(data as ArrayBuffer)),
      // A file that can't be read resolves with status 404 instead of rejecting, so callers see
      // `ok` false, as with a server.
      fail: () => resolve(new Answer(new ArrayBuffer(0), 404)),
    });
  });

const show = (path: string): Promise<Pixels> =>
  new Promise((resolve, reject) => {
    const image = api.createImage();
    const onload = (): void => resolve(image as unknown as Pixels);
    const onerror = (): void => reject(new Error("It isn't a picture that the host knows"));
    // `src` is assigned last, when both handlers are already in place.
    Object.assign(image, { onload, onerror, src: path });
  });

/** Hosts take no part of a buffer. */
const wholeOf = ({ buffer, byteLength, byteOffset }: Uint8Array<ArrayBuffer>): ArrayBuffer =>
  byteLength === buffer.byteLength ? buffer : buffer.slice(byteOffset, byteOffset + byteLength);

type Listener = (event: { data?: string | ArrayBuffer }) => void;

const [CONNECTING, OPEN, CLOSED] = [0, 1, 3];

/** A connection of the host, as the engine knows those of browsers. */
class HostSocket {
  binaryType = 'arraybuffer';
  readyState = CONNECTING;
  private readonly listeners = new Map<string, Listener>();

  constructor(private readonly task: WechatMinigame.SocketTask) {
    task.onOpen(() => this.tell('open', OPEN));
    // Passes on the present state, so a message that arrives after `close()` doesn't make the
    // socket look open again.
    task.onMessage(({ data }) => this.tell('message', this.readyState, data));
    task.onError(() => this.tell('error', CLOSED));
    task.onClose(() => this.tell('close', CLOSED));
  }

  addEventListener(event: string, listener: Listener): void {
    this.listeners.set(event, listener);
  }

  send(bytes: Uint8Array<ArrayBuffer>): void {
    this.task.send({ data: wholeOf(bytes) });
  }

  close(): void {
    // Set at once, without waiting for the host's `onClose`, because `SocketClient` goes by it to
    // report `connected` and to drop late messages.
    this.readyState = CLOSED;
    this.task.close({});
  }

  private tell(event: string, state: number, data?: string | ArrayBuffer): void {
    // The state changes before the listener runs, so whoever hears 'open' can already send.
    this.readyState = state;
    this.listeners.get(event)?.({ data });
  }
}
