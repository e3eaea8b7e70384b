import { lists, table } from '../table';
import type { Tables } from '../table';

/** An event of the advertising service. */
export interface AdjustEvent {
  readonly key: string;
  readonly code?: string;
}

/** A language of the client, such as "zh-CN". */
export interface MLInfo {
  readonly key: string;
  /** As the translation service calls it. */
  readonly language: string;
  /** As the customer service calls it. */
  readonly kefuFlag?: string;
  readonly name?: string;
  readonly nameIcon?: string;
  /** Country, as the shell of the app calls it. */
  readonly area?: string;
  /** Letters of a player's name. */
  readonly playerNameLength?: number;
  // Start pages of the client in this language
  readonly url?: string;
  readonly iosUrl?: string;
  readonly testUrl?: string;
  readonly testIosUrl?: string;
}

/** An edition, by its key in the table of platforms. */
export interface SDKConfig {
  readonly key: string;
  /** The publisher's official account, where one can follow it. */
  readonly gzh?: string;
  readonly gzhIconUrl?: string;
  /** The game's name there, also as it stands in a sentence. */
  readonly gameName?: string;
  readonly gameName1?: string;
  /** 1 when players may watch videos for a reward. */
  readonly isHaveAd?: number;
  /** The host's places for videos by `VideoAdType`; 0 is for all that have none of their own. */
  readonly AdUnitId?: Readonly<Record<string, string>>;
}

export interface ShareInfo {
  readonly key: string;
  /** A picture below "res/public/". */
  readonly icon?: string;
  readonly desc?: string;
}

export interface AppSwitch {
  readonly name: string;
  /** Of the script with which the edition starts. */
  readonly gameUrl: string;
}

export const tables = {
  RefAdjustEvent: table<AdjustEvent>('key'),
  /** Other editions that testers may change to. */
  RefAppSwitch: table<AppSwitch>('name'),
  /** Words of the activities in all languages: `fields` has the columns of a table that have some. */
  RefDictActivity: table<{ table: string; fields: Readonly<Record<string, unknown>> }>('table'),
  /** Texts that the server names. */
  RefML: table<{ key: string; name: string }>('key'),
  RefMLInfo: table<MLInfo>('key'),
  /** Repairs of a client that is out already. */
  RefRunCode: lists<{ type: 'eval' | 'qs'; value: string }>('type'),
  RefSDKConfig: table<SDKConfig>('key'),
  RefShareInfo: table<ShareInfo>('key'),
};

declare module '../RefMgr' {
  interface RefMgr extends Tables<typeof tables> {}
}
