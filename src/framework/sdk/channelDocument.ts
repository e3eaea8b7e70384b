import { logSink } from '../base/log';
import { boot } from '../boot';
import { services } from './services';

// The documents that tell the client which build it is and what its channel allows. The boot reads them by the same rules,
// in a script of its own.

/** What people write into forms: 1 may be a text, a number or true. */
export type Setting = string | number | boolean | null;

/** "versionInfo.json", shipped with the build. The channels of single platforms stand under keys of their own. */
export interface VersionRecord {
  readonly channel?: string;
  /** The channel while a store reviews the build. */
  readonly channel_check?: string;
  readonly version_code?: string | number;
  readonly version_name?: string;
  /** Chooses the addresses of the channel configuration; 0 stands for a test channel. */
  readonly version_type?: string | number;
  readonly isTestQuDao?: Setting;
  /** Address of the channel configuration, instead of the lists. */
  readonly bgDataUrl?: string;
  readonly urlCollectPath?: string;
  readonly language?: string;
  readonly languageMore?: Setting;
  readonly app_type?: string;
  readonly app_is_edit?: Setting;
  readonly versionFileListName?: string;
  /** Stage pixels that the HUD leaves free below the notch. */
  readonly mainUIAdjustLH?: number;
  readonly urlBasePath?: string;
  readonly showPay?: Setting;
  readonly connectName?: Setting;
  readonly show_fps?: Setting;
  readonly uiinfo?: string;
  readonly loginCheckBg?: string;
}

/** "versionUpdateInfo_" + version code + ".json", published beside the resources. */
export interface VersionUpdateInfo {
  readonly versionFileListName?: string;
  /** 1 while a store reviews the build. */
  readonly switchCheckGame?: number;
}

/** Switches and values of the channel. */
export interface ExtendChannelConfig {
  readonly [key: string]: Setting | undefined;
  /** Where the client measures how long the network takes, and where it tells so. */
  readonly delayTestUrl?: string;
  readonly delayRecordUrl?: string;
}

export interface GameConfig {
  readonly channelCode?: string;
  readonly channelName?: string;
  readonly smallChannelSimpleName?: string;
  readonly partitionKey?: string;
  readonly newHouTaiServiceUrl?: string;
  readonly partitionUrl?: string;
  readonly noticeUrl?: string;
  readonly bridgeUrl?: string;
  readonly checkUserLoginUrl?: string;
  readonly loginUrl?: string;
  readonly registerUrl?: string;
  readonly payUrl?: string;
  readonly iapProduceIdsUrl?: string;
  readonly extendChannelConfig?: ExtendChannelConfig;
}

export interface UpdateConfig {
  /** Version code that the operator publishes for the channel. */
  readonly verCode?: string | number;
  /** Oldest app package that still needs no new one. */
  readonly lastUpdateVerCode?: string | number;
}

/** The operator's configuration of a channel. */
export interface ChannelDocument {
  readonly gameConfig: GameConfig;
  readonly updateConfig: UpdateConfig;
  readonly serverList?: readonly object[];
  readonly ignoreServerState?: unknown;
  /** Template of the server list for testers. */
  readonly channelUrl?: string;
  /** Where it came from. */
  _bgDataUrl?: string;
}

/** What the boot leaves of its own look at the documents. */
export interface AppVersionInfo {
  readonly backgroundData?: ChannelDocument;
  /** False when that is the configuration for a store's review. */
  readonly isReleaseVersion?: boolean;
  initAppVersionInfo(done: () => void): void;
  parseMergeData(document: unknown): unknown;
  isSwitchCheckGame(): boolean;
  isValueTrueByExtendChannelConfig(key: string): boolean;
}

// ---- Settings ----

export const isTrue = (value: unknown): boolean => value === '1' || value === 1 || value === true;

export const isTestChannel = ({ isTestQuDao, version_type }: VersionRecord): boolean =>
  isTrue(isTestQuDao) || String(version_type) === '0';

/** The platform's own channel where the build has one. */
export const channelOf = (record: VersionRecord): string | undefined =>
  under(record, boot.channel_name) || record.channel || undefined;

export const reviewChannelOf = (record: VersionRecord): string | undefined =>
  under(record, boot.channel_check_name) || record.channel_check || undefined;

const under = (record: VersionRecord, key = ''): string | undefined => (record as Record<string, string | undefined>)[key];

/** The boot's switch outranks the channel's. */
export const isUnderReview = (config: ExtendChannelConfig | undefined): boolean =>
  boot._switchCheckGame_ == null ? isTrue(config?.switchCheckGame) : boot._switchCheckGame_ === 1;

// ---- Addresses ----

type Templates = Record<string, string[]>;

const MERGED = '/infocenter/static/upgrade/json/{0}.json';

/** Where the channel configuration lies, by version type; "{0}" stands for the channel. */
export const CONFIG_URLS: Templates = {
  0: [services.insideConfig + MERGED],
  1: [services.testConfig + MERGED],
  2: [services.config + MERGED],
  3: [services.secondConfig + MERGED],
  100: [`${services.insideChannels}/resources/channel/{0}.json`],
  101: [`${services.delivery}/channel/{0}.json`],
};

/** The same while a store reviews the build. */
export const REVIEW_URLS: Templates = { 2: CONFIG_URLS[2]!, 101: CONFIG_URLS[101]! };

/** Address of an attempt, counted from 0: the templates in turn, again and again. */
export const addressOf = (templates: readonly string[], name: string, attempt: number): string =>
  filled(templates[attempt % templates.length]!, name);

export const filled = (template: string, name: string): string => template.split('{0}').join(name);

// ---- Channel configuration ----

const GAME_KEYS: readonly string[] = [
  'channelCode',
  'channelName',
  'smallChannelSimpleName',
  'partitionKey',
  'noticeUrl',
  'checkUserLoginUrl',
  'loginUrl',
  'registerUrl',
  'payUrl',
  'iapProduceIdsUrl',
];
const UPDATE_KEYS: readonly string[] = ['lastUpdateVerCode'];
const TOP_KEYS: readonly string[] = ['serverList', 'ignoreServerState', 'channelUrl'];
const DROPPED_KEYS: readonly string[] = ['bridgeUrl', 'activeUrl'];
const KNOWN_KEYS = [...GAME_KEYS, ...UPDATE_KEYS, ...TOP_KEYS, ...DROPPED_KEYS];

/** An answer as a whole configuration, with the address that it came from; nothing when any part is missing. */
export function readDocument(answer: unknown, address?: string): ChannelDocument | undefined {
  const document = parseMergeData(answer) as ChannelDocument | undefined;
  if (!document?.gameConfig || !document.updateConfig) return undefined;
  document._bgDataUrl = address;
  return document;
}

/** Some editions get all settings in one flat record. It is put in order here; anything else stays as it is. */
export function parseMergeData(document: unknown): unknown {
  if (boot._mergeBackground_ !== 1) return document;
  if (!document) {
    logSink.write('error', 'parseMergeData data null');
    return undefined;
  }
  const { serverList, channelCode } = document as Record<string, unknown>;
  return serverList && channelCode ? split(document) : document;
}

function split(flat: object): ChannelDocument {
  const only = (test: (key: string) => boolean): object => Object.fromEntries(Object.entries(flat).filter(([key]) => test(key)));
  return {
    ...only((key) => TOP_KEYS.includes(key)),
    gameConfig: {
      ...only((key) => GAME_KEYS.includes(key)),
      extendChannelConfig: only((key) => !KNOWN_KEYS.includes(key)) as ExtendChannelConfig,
    },
    updateConfig: only((key) => UPDATE_KEYS.includes(key)),
  };
}

// ---- Review ----

/** Why a build can't be under review, where that is certain. */
export function whyNotReviewed(
  isTest: boolean,
  channel: string | undefined,
  templates: readonly string[] = [],
): string | undefined {
  if (isTest) return 'isTestQuDao';
  if (!channel) return 'channel_check null';
  return templates.length ? undefined : 'ConfigUrlTest null';
}

/** A store reviews what is newer than the published version. -1 stands for an unknown code. */
export function isAhead(own: unknown, published: unknown): boolean {
  const [newer, older] = [own, published].map((code) => parseInt(String(code), 10)) as [number, number];
  const isReviewed = newer !== -1 && older !== -1 && older < newer;
  if (isReviewed) logSink.write('log', '提审版本，重新获取提审版本信息');
  return isReviewed;
}
