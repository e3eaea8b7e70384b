import type { Requests as Accounts } from '../../netProto/accounts';
import type { Caches, Pushes, Requests } from '../../netProto/messages';

export type RequestName = keyof Requests;

/** What the server may say: fields that aren't given take their defaults. */
export type Sent<M> = { [K in keyof M]?: SentValue<M[K]> };
type SentValue<V> = V extends Uint8Array | null
  ? V
  : V extends readonly (infer E)[]
    ? readonly SentValue<E>[]
    : V extends object | null
      ? Sent<NonNullable<V>>
      : V;

/** What a request says: all that the server requires, and what else it takes. Records within it may leave out more. */
type Asked<R extends { req: object; optional: PropertyKey }> = {
  [K in Exclude<keyof R['req'], R['optional']>]: SentValue<R['req'][K]>;
} & Sent<Pick<R['req'], Extract<keyof R['req'], R['optional']>>>;

/** World requests may name the side that answers them. */
export type Data<N extends RequestName> = Asked<Requests[N]> & { crossServerId?: boolean | number };

/** Requests that may go out without a word. */
export type BareRequest = { [N in RequestName]: object extends Data<N> ? N : never }[RequestName];

export type Answer<N extends RequestName> = Requests[N]['rsp'];

/** The same for the account server. */
export type AccountRequestName = keyof Accounts;
export type AccountData<N extends AccountRequestName> = Asked<Accounts[N]>;
export type AccountAnswer<N extends AccountRequestName> = Accounts[N]['rsp'];

/** How a request has ended, for whoever must know why it has failed: in words that the player may read. */
export type Outcome<N extends RequestName> =
  | { readonly rsp: Answer<N>; readonly errMsg?: undefined; readonly isRefused?: undefined }
  /** `isRefused`: the server itself doesn't want to, so that it is no use to ask again. */
  | { readonly rsp?: undefined; readonly errMsg: string; readonly isRefused: boolean };

/** All messages of the game server as events of the sockets. */
type MessageArgs = { [N in keyof Pushes]: [message: Pushes[N], socketName?: string] } & {
  [N in RequestName as N extends `${infer Stem}ReqMsg` ? `${Stem}RspMsg` : never]: [message: Answer<N>, socketName?: string];
};

declare module '../../framework/net/NetSocket' {
  interface MessageEvents extends MessageArgs {}
}

declare module '../../framework/cache/GameCacheMgr' {
  interface CacheTable extends Caches {}
}
