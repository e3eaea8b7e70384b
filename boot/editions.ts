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
