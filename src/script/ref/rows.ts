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
