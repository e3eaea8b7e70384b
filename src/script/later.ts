import type { StepResult } from '../framework/base/result';

/** A server of the server list. */
export interface ServerRecord {
  readonly address: string;
  readonly port: number | string;
  /** JSON text with the optional fields `host2` and `port2`: a direct way by IP address. */
  readonly extra?: string;
}

/**
 * What parts of the game that aren't built yet are asked, and what they answer until then. Whoever builds one lets the game
 * answer instead and deletes its entry here; at the end this file is empty and goes.
 */
export const later = {
  loading: {
    showLoading(_key: string): void {},
    removeLoadingByKey(_key: string): void {},
    removeLoadingAll(): void {},
    showNetLoading(_messageName: string): void {},
    closeNetLoading(_messageName: string): void {},
    showNetLoadingHttp(_messageName: string): void {},
    closeNetLoadingHttp(_messageName: string): void {},
  },
  tip: {
    showTip(_text: string): void {},
    showTipWait(): void {},
  },
  game: {
    mustExit: false,
    isShowLoginView: (): boolean => false,
    exitGameToLogin: async (_enterAgain = false): Promise<void> => {},
    /** Nobody is logged in, so there is nothing to renew after a reconnect. */
    reconnectServerEasy: async (): Promise<StepResult> => undefined,
    reconnectCrossServer: async (): Promise<StepResult> => undefined,
    onReconnectEnd: async (_success: boolean): Promise<void> => {},
    onReconnectEnd1: async (_success: boolean): Promise<void> => {},
    isGuideRunning: (): boolean => false,
    getCmdPlayer: (): { readonly id: bigint } | undefined => undefined,
  },
  servers: {
    selectServerId: 0,
    /** Place in the queue before a full server. */
    cmdPlayerWait: undefined as object | undefined,
    getServerInfoById: (_id: number): ServerRecord | undefined => undefined,
    getPidOrServerId: (id: number): number => id,
    checkServerCanEnter: (_id: number, _showTip = true): boolean => true,
    /** Fetched anew it tells whether there is any network. */
    getServerList: async (_refresh = false): Promise<readonly object[] | undefined> => [],
  },
  crossServer: {
    /** 0 for a full login on the cross server, 1 for watching without one. */
    loginModeLst: undefined as number | undefined,
    isNeedLogin: (): boolean => false,
    checkNeedReconnect: (): boolean => true,
  },
  channel: {
    /** Address of the account server. */
    getGcUrl: (): string | undefined => undefined,
    isNetSSL: (): boolean => false,
    isChannelConnectIp: (): boolean => false,
    isSdkKelvo: false,
    getValueByExtendChannelConfig: (_key: string): string | undefined => undefined,
  },
  modules: {
    /** The page has loaded all libraries by itself. */
    loadModuleByName: async (_name: string): Promise<boolean> => true,
    loadSubpackage: async (_name: string, _readyFlag: string): Promise<unknown> => true,
    isNetCanEnter: (): boolean => true,
  },
};
