/*
 * Makes a browser page look like the host that its address asks for. The name picks an entry of
 * HOSTS, and play() sets the user agent and the switches before it installs the host's own objects
 * as globals. The wishes in the address are shared by all of this: they also choose the language,
 * the edition and the person who plays. What a host's device keeps goes to localStorage, so it is
 * there again after a reload.
 */
import { PAGE_EDITIONS } from '../../boot/editions';
import type { MiniGameHost } from '../../src/engine/platform';
import type { BootGlobals } from '../../src/framework/boot';
import { Manners } from './Manners';
import { Phone } from './miniGame';
import { NativeShell } from './nativeShell';
import { Person } from './person';
import { SDKDravo } from './publisher';
import { qqHost } from './qq';
import { ask, layButton, tell } from './questions';
import { quickGameHost } from './quickGame';
import { rewardedVideos } from './rewardedVideo';
import { weiXinHost } from './weiXin';

// Runs first in pages of `npm start` whose address has "?host=android", and puts in whatever that host would have there

interface Host {
  readonly agent?: string;
  readonly miniGame?: MiniGameHost;
  /** The edition for it. Another can stand in the address, as in "&sdk=Dravo_qorv". */
  readonly sdk?: string;
  /**
   * Fields of the returned object become globals. A host that puts itself in returns nothing.
   */
  install(person: Person): object | void;
}

const ANDROID = 'Mozilla/5.0 (Linux; Android 13; P7) AppleWebKit/537.36 (KHTML, like Gecko) Chrome/120.0 Mobile';
const IPHONE = 'Mozilla/5.0 (iPhone; CPU iPhone OS 17_0 like Mac OS X) AppleWebKit/605.1.15 (KHTML, like Gecko) Mobile/15E148';
/** Bytes that the native app loads after it was installed. */
const DOWNLOAD = 40_000_000;

const wishes = new URLSearchParams(location.search);
/**
 * Any other wish, or none, means English.
 */
const language = wishes.get('lang') === 'zh-CN' ? 'zh-CN' : 'en-US';

/** What the device keeps over a reload of the page. */
function keep<Values extends Map<string, unknown>>(map: Values, name: string): Values {
  const entry = `host.${name}`;
  // Filled while set is still the map's own, or each entry would be written back as it is read.
  for (const [key, value] of Object.entries(JSON.parse(localStorage.getItem(entry) ?? '{}') as object)) map.set(key, value);
  const { set } = map;
  map.set = (key, value) => {
    // The map has to hold the new value first, because the whole of it is written each time.
    set.call(map, key, value);
    localStorage.setItem(entry, JSON.stringify(Object.fromEntries(map)));
    return map;
  };
  return map;
}

function phone(name: string): Phone {
  const made = new Phone(tell, (place, tap) =>
    layButton(place, () => {
      void ask('The game wants to know your name and picture.', ['Allow', 'Refuse']).then((answer) => tap(answer === 'Allow'));
    }),
  );
  // Storage is kept over a reload; the phone's files last only as long as the page.
  keep(made.storage, name);
  made.user = { ...made.user, avatarUrl: new URL('/res/public/heads/avatar14.png', location.href).href };
  return made;
}

const shell = (os: 'android' | 'ios') => (person: Person) => {
  const items = keep(new Map<string, string>(), os);
  const { overseas, publisherApp } = PAGE_EDITIONS;
  // The start page of the edition, for a device on which the client hasn't stored an address of
  // its own yet.
  const first = wishes.get('sdk') === 'Dravo_app' ? publisherApp.starts['zh-CN'] : overseas.starts[language];
  // All of the operator's servers are this one
  const { pathname } = new URL(items.get('gameUrl') || first, location.origin);
  // The path alone decides on the language here: one with "en_us" in it makes the settings load in
  // English, whatever "lang" says.
  const spoken = pathname.includes('en_us') ? 'en-US' : 'zh-CN';
  const own: BootGlobals = {
    gameUrl: location.origin + pathname,
    tmConfigUrl: { 2: [`${location.origin}/infocenter/static/upgrade/json/{0}.json?lang=${spoken}`] },
  };
  Object.assign(globalThis, own);
  const restart = (): void => location.reload();
  const exit = (): void => void ask('The app has ended.', ['Open it again']).then(restart);
  const openUrl = (url: string): void => void ask(`The device opens ${url}`, ['Back to the game']);
  new NativeShell(person, { os, items, download: DOWNLOAD, tell, openUrl, restart, exit }).install();
};

const quickGame = (platform: 'vivo' | 'oppo' | 'xiaomi'): Host => ({
  agent: ANDROID,
  miniGame: platform,
  sdk: `${platform}qg`,
  install(person) {
    const host = quickGameHost(platform, person, new Manners(), tell);
    // Spreading false adds nothing, so the other two platforms keep the qg object as quickGameHost
    // made it.
    return { ...host, qg: { ...host.qg, ...(platform === 'vivo' && rewardedVideos(person)) } };
  },
});

const HOSTS: Readonly<Record<string, Host>> = {
  android: { agent: `${ANDROID} NativeShell/1.0`, install: shell('android') },
  ios: { agent: `${IPHONE} NativeShell/1.0`, install: shell('ios') },
  weiXin: {
    agent: `${ANDROID} MicroMessenger/8.0`,
    miniGame: 'weiXin',
    // The videos stand last and so win over fields of the same name in the api.
    install: (person) => ({
      wx: { ...weiXinHost(phone('weiXin'), person, new Manners()).api, ...rewardedVideos(person) },
      SDKDravo: new SDKDravo(person, new Manners(), tell),
    }),
  },
  qq: {
    agent: `${ANDROID} QQ/8.9`,
    miniGame: 'qq',
    sdk: 'Dravo_qq',
    install: (person) => ({
      qq: { ...qqHost(phone('qq'), new Manners()).api, ...rewardedVideos(person) },
      SDKDravo: new SDKDravo(person, new Manners(), tell),
    }),
  },
  vivo: quickGame('vivo'),
  oppo: quickGame('oppo'),
  xiaomi: quickGame('xiaomi'),
  dravo: { sdk: 'Dravo', install: (person) => ({ SDKDravo: new SDKDravo(person, new Manners(), tell) }) },
};

function play({ agent, install, miniGame, sdk }: Host): void {
  // The browser's userAgent has a getter and no setter, so a plain assignment wouldn't change it.
  // A property on the object itself hides the getter.
  if (agent) Object.defineProperty(navigator, 'userAgent', { value: agent });
  // The edition in the address goes before that of the host. Without either it stays undefined.
  const switches: BootGlobals = { __sdkType: wishes.get('sdk') ?? sdk };
  Object.assign(globalThis, switches, { miniGameHost: miniGame });
  // Comes after the agent and the switches, so whatever install runs already finds them.
  Object.assign(globalThis, install(new Person(wishes.get('as') ?? undefined, !!miniGame)));
}

const name = wishes.get('host') ?? '';
const host = HOSTS[name];
if (host) play(host);
else addEventListener('load', () => tell(`There is no host "${name}". These are: ${Object.keys(HOSTS).join(', ')}`));
