import type { MiniGameHost } from '../src/engine/platform';

const MEGABYTE = 1 << 20;

/** What an operator uploads to a host of mini games or quick games. */
export interface Edition {
  /** Global that holds the host's API. */
  readonly api: 'wx' | 'qq' | 'qg';
  readonly host: MiniGameHost;
  /** By which the client chooses its adapter; nothing stands for the plain edition of WeiXin. */
  readonly sdkType?: string;
  /** Keys of publishers that share it: the operator names his in `settings.js`. */
  readonly alike?: readonly string[];
  readonly language: 'en-US' | 'zh-CN';
  readonly channel: string;
  /** Bytes that the host takes: of the main package, of all packages, and of each other one. */
  readonly most: { readonly main: number; readonly all: number; readonly each?: number };
}

const MINI = { language: 'zh-CN', most: { main: 4 * MEGABYTE, all: 30 * MEGABYTE } } as const;

/** By their folders in `build/editions`. */
export const EDITIONS = {
  weiXin: {
    ...MINI,
    api: 'wx',
    host: 'weiXin',
    channel: 'weixin-01',
    alike: ['Dravo_qorv', 'Dravo_tavi_gosa', 'Dravo_vano', 'Dravo_kupe', 'Dravo_kupe_dori', 'Dravo_kupe_fena', 'Dravo_wxpomri'],
  },
  qq: {
    ...MINI,
    api: 'qq',
    host: 'qq',
    sdkType: 'Dravo_qq',
    channel: 'qq-01',
    most: { main: 4 * MEGABYTE, all: 16 * MEGABYTE, each: 4 * MEGABYTE },
  },
  vivo: { ...MINI, api: 'qg', host: 'vivo', sdkType: 'vivoqg', channel: 'vivo-01' },
  oppo: { ...MINI, api: 'qg', host: 'oppo', sdkType: 'oppoqg', channel: 'oppo-01' },
  xiaomi: { ...MINI, api: 'qg', host: 'xiaomi', sdkType: 'xiaomiqg', channel: 'xiaomi-01' },
} satisfies Readonly<Record<string, Edition>>;

type Language = Edition['language'];

/** What the operator's server has for a page beside the website. Its switches and its version record lie in its folder. */
export interface PageEdition {
  /** By their keys in the version record. */
  readonly channels: Readonly<Record<string, string>>;
  /**
   * The scripts with which it begins, by language. They keep their names in each release: apps remember their addresses. Where
   * there are several, players can change between them.
   */
  readonly starts: Partial<Readonly<Record<Language, string>>>;
}

/** Below the address of the operator's files, by the generation of the packages. */
export function packageOf(generation: string, language: Language): string {
  const name = `rk4_app_haiwai_native_${language.toLowerCase().replace('-', '_')}`;
  return `client/rk4/app/haiwai/${generation}/${name}/${name}/index.js`;
}

/** Generation that this client belongs to. */
export const GENERATION = 'native3';

/** By their folders in the site. */
export const PAGE_EDITIONS = {
  overseas: {
    channels: { channel: 'overseas-01', channel_android: 'android-01', channel_ios: 'ios-01' },
    starts: { 'en-US': packageOf(GENERATION, 'en-US'), 'zh-CN': packageOf(GENERATION, 'zh-CN') },
  },
  publisherApp: { channels: { channel: 'publisher-app-01' }, starts: { 'zh-CN': 'publisherApp/index.js' } },
  /** Its page is `publisher.html`. */
  publisher: { channels: { channel: 'publisher-01' }, starts: { 'zh-CN': 'publisher/index.js' } },
} satisfies Readonly<Record<string, PageEdition>>;
