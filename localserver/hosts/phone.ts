/*
 * Waits in a Worker for the message that brings the screen, then builds the API of the named host,
 * puts it on the global object and runs the package's entry file. Later messages, such as touches,
 * go to the `hear` of the device made from that first one. The order matters: what the code itself
 * needs from the browser is taken while the module loads, `forget` then deletes those globals, and
 * the package starts last. Files arrive through `load`, register themselves in `modules` and are
 * run by `run`.
 */
import { device } from './device';
import type { FromPage } from './device';
import { Manners } from './Manners';
import { Phone } from './miniGame';
import type { MiniGameStandIn } from './miniGame';
import { rewardedVideos } from './rewardedVideo';
import { SDKDravo } from './publisher';
import { qqHost } from './qq';
import { quickGameHost } from './quickGame';
import { weiXinHost } from './weiXin';
import type { WeiXinBacking } from './weiXin';

// Plays a phone on which a host of mini games runs the package of an edition: in a Worker, without what only browsers have.
// `phone.html` around it has its screen

type Host = Extract<FromPage, { screen: unknown }>['host'];

type Module = (require: (path: string) => unknown, module: { exports: unknown }, exports: object) => void;

/** Of the files that have arrived, by their places in the package. */
const modules: Record<string, Module> = {};
// The scripts that `servePhone` sends assign their function to `hostModules`, so it must be global
// before the first `load`.
Object.assign(globalThis, { hostModules: modules, GameGlobal: globalThis });

const { origin } = location;
/**
 * Bound now, as `forget` later deletes `importScripts`, `fetch` and `location` from the global
 * object; this code goes on using its own references.
 */
const load = (globalThis as unknown as { importScripts(address: string): void }).importScripts.bind(globalThis);
const fetchFile = globalThis.fetch.bind(globalThis);

/** What mini games don't find. */
const GONE =
  'AbortController Blob BroadcastChannel caches createImageBitmap crypto fetch FileReader FormData importScripts indexedDB Intl location navigator OffscreenCanvas performance queueMicrotask Response Request TextDecoder TextEncoder URL URLSearchParams WebSocket XMLHttpRequest';

function forget(): void {
  // Many of these names are inherited, so the whole prototype chain is walked: deleting them from
  // the global object alone would leave them visible to the package.
  for (const name of GONE.split(' '))
    for (let holder: object | null = globalThis; holder; holder = Object.getPrototypeOf(holder) as object | null)
      Reflect.deleteProperty(holder, name);
  // Connections have it, too
  Object.assign(globalThis, { addEventListener: undefined });
}

async function post(path: string, form: Record<string, string>): Promise<Record<string, unknown>> {
  // The body is put together by hand because `URLSearchParams` is gone once the game runs. A plain
  // string also needs its content type spelled out.
  const body = Object.entries(form).map(([name, value]) => `${name}=${encodeURIComponent(value)}`);
  const headers = { 'Content-Type': 'application/x-www-form-urlencoded' };
  return (await (await fetchFile(origin + path, { method: 'POST', headers, body: body.join('&') })).json()) as never;
}

/** Somebody who is called "beginner" and pays whatever is asked. */
class Player implements WeiXinBacking {
  private uid = '';

  async signIn() {
    const login = await post('/platform/login', { name: 'beginner' });
    this.uid = String(login.uid);
    return login as never;
  }

  async buy(order: string): Promise<boolean> {
    return !!(await post('/platform/pay', { order })).isPaid;
  }

  async topUp(coins: number): Promise<boolean> {
    return !!(await post('/platform/coins', { uid: this.uid, coins: String(coins) })).isPaid;
  }

  async watchAd() {
    return 'watched' as const;
  }
}

/** Of the package, among those of other hosts. */
let folder = '';

/** Runs a file of the package once, as hosts do: its variables are its own. */
const cache = new Map<string, { exports: unknown }>();
function run(path: string): unknown {
  const known = cache.get(path);
  if (known) return known.exports;
  load(`/package/${folder}/${path}`);
  const module = { exports: {} };
  // Stored before the file's code runs, so that two files requiring each other get the exports
  // made so far instead of loading without end.
  cache.set(path, module);
  // Paths are relative to the requiring file: `./b.js` needed by `sub/game.js` becomes `sub/b.js`,
  // which is also its key in `modules`.
  const beside = path.slice(0, path.lastIndexOf('/') + 1);
  modules[path]!((needed) => run(beside + needed.replace(/^\.\//, '')), module, module.exports);
  return module.exports;
}

// Registered while the global object still has `addEventListener`, which `forget` overwrites.
globalThis.addEventListener('unhandledrejection', ({ reason }) => console.error((reason as Error).stack ?? reason));

/**
 * Quick games get the services of `qqHost` too; the message handler puts them under `qg`.
 */
const servicesOf = (host: Host, phone: Phone, player: Player): MiniGameStandIn['api'] =>
  (host === 'weiXin' ? weiXinHost(phone, player, new Manners()) : qqHost(phone, new Manners())).api;

/**
 * Unset until the screen has come; touches before that are dropped.
 */
let hear: ((news: Exclude<FromPage, { screen: unknown }>) => void) | undefined;

globalThis.addEventListener('message', ({ data }: MessageEvent<FromPage>): void => {
  if (!('screen' in data)) return hear?.(data);
  const { host } = data;
  folder = host;
  const phone = new Phone(undefined, undefined, (address) => fetchFile(address));
  const player = new Player();
  const made = device(phone, data, async (path) => {
    const answer = await fetchFile(`${origin}/files/${host}/${path}`);
    return answer.ok ? answer.arrayBuffer() : undefined;
  });
  hear = made.hear;
  const loadSubpackage = ({ fail, name, success }: { name: string; success: () => void; fail: () => void }): void => {
    // Puts the work off until `loadSubpackage` has returned, so the caller never hears of the
    // outcome in the middle of its own call.
    setTimeout(() => {
      try {
        run(`${name}/game.js`);
        success();
      } catch (error) {
        console.error(error);
        fail();
      }
    });
  };
  const services = servicesOf(host, phone, player);
  const [texts, bytes] = [services.getFileSystemManager!(), made.api.getFileSystemManager()];
  // With an encoding the file is read by the host's services as text, without one by the device as
  // bytes. This `readFile` comes last in `files`, so it replaces both of theirs.
  const readFile = (options: { encoding?: string }): void => (options.encoding ? texts : bytes).readFile(options as never);
  const files = { ...texts, ...bytes, readFile };
  // Where names collide the later spread wins: the device over the services, the videos over both.
  const api = { ...services, ...made.api, ...rewardedVideos(player), loadSubpackage, getFileSystemManager: () => files };
  const isQuick = host !== 'weiXin' && host !== 'qq';
  const quick = isQuick ? quickGameHost(host, player, new Manners()) : undefined;
  const names = { weiXin: 'wx', qq: 'qq' } as const;
  Object.assign(globalThis, quick ?? { SDKDravo: new SDKDravo(player, new Manners(), () => {}) });
  // For quick games the line above has set `qg` to the platform's own part alone; this replaces it
  // with the full API, in which that part has the last word.
  Object.assign(globalThis, { [isQuick ? 'qg' : names[host]]: { ...api, ...quick?.qg } });
  // Has to follow everything that builds the host and precede the first file of the package, which
  // would otherwise find the browser's globals.
  forget();
  run(isQuick ? 'main.js' : 'game.js');
});
