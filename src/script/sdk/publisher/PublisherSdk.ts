/** A 64-bit id in a JSON text may come as a `bigint`. */
type Id = string | number | bigint;

/** A player as the publisher knows him. The signature proves it to the operator's account service. */
export interface PublisherLogin {
  readonly uid: Id;
  readonly sign: string;
  readonly timeStamp?: string | number;
  readonly username?: string;
  /** Key of the player in all of the publisher's apps, in one of two places. */
  readonly userInfo?: { readonly unionId?: string };
  readonly unionid?: string;
}

type Status = string | number;

/** What the publisher's SDK tells by its callbacks. */
export interface PublisherMessage {
  /** "1" for success, "0" when the player has cancelled, "-2" when there is no order. */
  readonly status?: Status;
  /** The status, in some answers to the initialisation. */
  readonly code?: Status;
  readonly data?: Partial<PublisherLogin> & {
    readonly status?: Status;
    /** With what the player came: a record, or its JSON text. */
    readonly query?: unknown;
  };
}

/** Takes the message as a record or as its JSON text. */
export type PublisherCallback = (message?: PublisherMessage | string | null) => void;

export interface Payment {
  readonly guildLevel?: string;
  readonly serverId: number;
  readonly serverName: string;
  readonly roleId: string;
  readonly roleName: string;
  readonly roleLevel: string;
  readonly outOrderid?: string;
  readonly pext?: string;
  readonly money: string;
  readonly productName: string;
  readonly productId: string;
}

export interface RoleData {
  readonly guildId?: string;
  readonly guildName?: string;
  readonly guildLevel?: string;
  readonly fighting: number;
  readonly balance: string;
  /** 1 when the player enters, 2 for a new role, 4 for a new level. */
  readonly type: 1 | 2 | 4;
  readonly gameAccountId: string;
  readonly serverId: string;
  readonly serverName?: string;
  readonly roleId: string;
  readonly roleName: string;
  readonly level: string;
  readonly vipLevel: string;
  readonly region: '0';
  /** Seconds. */
  readonly extend1: string;
  readonly extend2: '';
}

export interface Share {
  readonly title: string;
  readonly imageUrl: string;
  readonly query: string;
  readonly success: () => void;
  readonly fail: () => void;
}

/** What the SDK says that it offers. Old versions have no such record. */
export type Capabilities = Readonly<
  Partial<Record<'share' | 'subscribe' | 'canPay' | 'userInfo' | 'openCustomerService' | 'dataPlacement', boolean>>
>;

/** The publisher's script, which the page or the host of an edition loads before the client. */
export interface PublisherSdk {
  init(appId: number, appKey: string, mark: true | string): void;
  login(): void;
  pay(payment: Payment): void;
  pushData(data: RoleData): void;
  share?(share?: Share): void;
  /** Tells whether the player follows the publisher's official account: 1 if so. */
  subscribe?(callback: (answer?: { readonly subscribe?: number }) => void): void;
  getUserInfo?(param?: unknown): void;
  openCustomerService?(): void;
  customerService?(): void;
  canPay?(): boolean;
  dataPlacement?(step: { readonly action: number }): void;
  readonly sdkInterface?: Capabilities;
  // On the web
  activeCallback?: PublisherCallback;
  loginCallback?: PublisherCallback;
  payCallback?: PublisherCallback;
  // On hosts of mini games
  onActiveCallback?: PublisherCallback;
  onLoginCallback?: PublisherCallback;
  onPayCallback?: PublisherCallback;
  onUserInfoCallback?: PublisherCallback;
}

/** The publisher's SDK for a platform of quick games. Its instances answer by callbacks of their class. */
export interface QuickGameSdkClass {
  new (platform?: string): Pick<PublisherSdk, 'init' | 'login' | 'pay' | 'pushData'>;
  platform?: string;
  onInitCallback?: PublisherCallback;
  onLoginCallback?: PublisherCallback;
  onPayCallback?: PublisherCallback;
}
