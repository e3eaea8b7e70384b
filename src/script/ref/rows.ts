/** An amount of something that players can have, by its number among all goods. */
export interface Goods {
  readonly refId: number;
  readonly number: number;
}

/** An event of the advertising service. */
export interface AdjustEvent {
  readonly key: string;
  readonly code?: string;
}

/** A kind of effect that lasts for a time. */
export interface BuffSubType {
  readonly key: string;
  readonly type: number;
  readonly subType: number;
}

/** A setting. */
export interface Config {
  readonly key: string;
  readonly value: number;
}

/** A place to which the game can lead the player. */
export interface Goto {
  readonly key: string;
  readonly param?: readonly { readonly view: string }[];
}

export interface Item {
  readonly id: number;
  readonly key: string;
  readonly describe: string;
  /** Where using it leads, or what it lets one choose from. */
  readonly gotoKey?: string;
}

/** A language of the client, such as "zh-CN". */
export interface MLInfo {
  readonly key: string;
  /** As the translation service calls it. */
  readonly language: string;
  /** As the customer service calls it. */
  readonly kefuFlag?: string;
}

export interface Music {
  readonly key: string;
  /** Files, one of which is played. */
  readonly path: readonly string[];
  /** Take their place outside the native app. */
  readonly path2?: readonly string[];
}

/** A product for real money. */
export interface PayChannel {
  readonly id: number;
  readonly name: string;
  /** The price as it is shown. */
  readonly rmb: string;
}

/** Something that every player has some of, such as gold. */
export interface PlayerProperty {
  readonly id: number;
  readonly key: string;
}

/** A pack of goods for real money. */
export interface RechargePack {
  readonly id: number;
  readonly rewards: readonly Goods[];
}

/** An edition, by its key in the table of platforms. */
export interface SDKConfig {
  readonly key: string;
  /** The publisher's official account, where one can follow it. */
  readonly gzh?: string;
  /** 1 when players may watch videos for a reward. */
  readonly isHaveAd?: number;
  readonly AdUnitId?: unknown;
}

export interface ShareInfo {
  readonly key: string;
  /** A picture below "res/public/". */
  readonly icon?: string;
  readonly desc?: string;
}

/** Goods of which a box gives one. */
export interface SelectItemBag {
  readonly key: string;
}

export interface WorldZone {
  readonly id: number;
  /** Of the file that draws it; zones may share one. */
  readonly mapId: number;
}
