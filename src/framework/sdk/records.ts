/** What an asynchronous operation of a platform ends with: nothing for success, else a text that says what failed. */
export type Outcome = string | undefined;

/** The account that the operator's service has verified. */
export interface AccountInfo {
  readonly openId: string;
  readonly userType: number;
  readonly username?: string;
  /** The service's signature of the login. */
  readonly token: string;
  /** When it was verified, as the service tells it. */
  readonly timestamp?: number | string;
  /** On some platforms the key of the session. */
  readonly other?: unknown;
}

/** A purchase on its way to the platform. */
export interface PayOrder {
  /** Decimal. */
  readonly playerId: string;
  readonly serverid: number;
  readonly serverName: string;
  /** Address of the payment service, "" where the channel has none. */
  readonly payurl: string;
  readonly price: number;
  /** Number of the order, once the payment service has given one. */
  queryId?: string;
  /** Why the service takes no such order, if it has said so. */
  refusal?: string;
  readonly orderid: string;
  readonly goodsid: string;
  readonly ratio: number;
  readonly payRefId: number;
  readonly channel: string;
  /** The product as the payment platform knows it. */
  readonly linkId: string;
  readonly name: string;
  /** JSON text that says which offer was bought. */
  readonly payExtra?: string;
}

/** Who shares, for the one who follows the invitation. */
export interface ShareData {
  readonly sharePlayerId: bigint | undefined;
  readonly serverId: number;
  readonly cmdShareType: number;
  readonly img: string | undefined;
  readonly isNewUser: boolean;
}
