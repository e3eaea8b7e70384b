import { GameCacheMgr } from '../framework/cache/GameCacheMgr';
import type { CmdIdentityCard } from '../netProto/accounts';
import type { CmdGameActivity, CmdPlayer } from '../netProto/messages';

/** A product that the operator sells on this channel. */
export interface Recharge {
  readonly linkId: string;
  readonly payConfig: { readonly id: number; readonly price: string };
}

export interface LoginParam {
  readonly callback?: (success: boolean) => unknown;
  readonly callbackCaller?: object;
}

export interface MiniGameSystemInfo {
  readonly model?: string;
  readonly system?: string;
  readonly brand?: string;
  readonly networkType?: string;
  /** With what the host has launched the client. */
  readonly scene?: number;
  readonly shareTicket?: string;
  readonly pt?: string;
  readonly fromAppId?: string;
  readonly query?: Readonly<Record<string, unknown>>;
}

/**
 * What parts of the game that aren't built yet are asked, and what they answer until then. Whoever builds one lets the game
 * answer instead and deletes its entry here; at the end this file is empty and goes.
 */
export const later = {
  tip: {
    showPanelTipTest: async (_param: { tip: string }): Promise<void> => {},
  },
  redDot: {
    removeCallerListener(_caller: object): void {},
  },
  game: {
    isShowLoginView: (): boolean => false,
    /** Opens the login scene; the start ends with it. */
    loadSceneLogin: async (): Promise<void> => {},
  },
  player: {
    /** Once the role is in the game. */
    getCmdPlayer: (): CmdPlayer | undefined => GameCacheMgr.instance.get('CmdPlayer') ?? undefined,
    /** Tell the platform's friends the highest level of the account's roles, and of the one in the game. */
    setLevelCloudStorage(_anew: boolean): void {},
    checkLevelData(): void {},
    firstLeagueHelpState: 0,
    saveDragon: false,
    changeFlagTimes: 0,
  },
  activity: {
    /** Which activities the role takes part in. */
    cmdGameActivity: undefined as CmdGameActivity | undefined,
    isOpenNewServerFight: false,
  },
  notice: {
    /** Completes once it is open; closing it leads to the offers of the day, and these to the tutorial. */
    showPanelNotice: async (_playSound: boolean, _tipIfNone: string | undefined, _afterLogin: boolean): Promise<void> => {},
    requestNotice: async (): Promise<void> => {},
    requerstScrollNotice: async (): Promise<void> => {},
  },
  mainCity: {
    awaitLoadMapImage: async (): Promise<void> => {},
    isStartCameraToScaleFinish: (): boolean => true,
  },
  /** Lies over the screen while one scene follows another. */
  curtain: {
    showChangeLoadingAni: async (): Promise<void> => {},
    closeChangeLoadingAni(): void {},
  },
  resources: {
    onEnterInApp(): void {},
    onExitInApp(): void {},
    loadResBeforeEnterGame(): void {},
  },
  roles: {
    showPanelPlayerServerList: async (): Promise<void> => {},
  },
  guide: {
    /** No tutorial is left to be played. */
    getIsFinish: (_section: number): boolean => true,
    isRunning: (): boolean => false,
    start(): void {},
    loadGuideStartSound: async (): Promise<void> => {},
    loadGuideStartAniBg: async (): Promise<void> => {},
    showPanelGuideAni: async (): Promise<void> => {},
  },
  login: {
    /** Opens the form for accounts of our own, which calls back when the player is logged in. */
    showPanalLogin: async (_param: LoginParam): Promise<void> => {},
  },
  time: {
    /** Clock of the game server, there as long as a player is in the game. */
    millisecondServerTime: undefined as number | undefined,
    /** Of that server, in hours. */
    serverTimeZone: 0,
    startDate: 0,
    setServerTimeByPlayerEnter(_seconds: number): void {},
    syncTimeByServer: async (): Promise<void> => {},
  },
  recharge: {
    loadRecharge: async (): Promise<string | undefined> => undefined,
    getRechargeObj: (_payRefId: number): Recharge | undefined => undefined,
  },
  minorProtection: {
    /** Who the player is by his papers. */
    cmdIdentityCard: undefined as CmdIdentityCard | undefined,
    isNeedAntiAddiction: (): boolean => false,
    antiAddictionCanPay: async (_price: number): Promise<boolean> => true,
    startUserOnlineUpadate(): void {},
    stoptUserOnlineUpadate(): void {},
    checkAndShowPanelAntiAddictionTip(): void {},
  },
  /** Mini-game hosts. A text means that the step has failed. */
  miniGame: {
    wxCheckForUpdate: async (): Promise<string | undefined> => undefined,
    qqCheckForUpdate: async (): Promise<void> => {},
    wxInit: async (): Promise<string | undefined> => undefined,
    qqInit: async (): Promise<string | undefined> => undefined,
    /** Address of the player's picture on WeChat. */
    getAvatarUrl: (): string => '',
    getSystemInfo: (): MiniGameSystemInfo => ({}),
  },
  crossServer: {
    /** Whether a war between servers is on. */
    checkIsOpen: (): boolean => false,
    /** 0 for a full login on the cross server, 1 for watching without one. */
    loginModeLst: undefined as number | undefined,
    /** The same for the next login there. */
    loginMode: 1,
    /** Fort that the war is about. */
    battleFort: 0,
    isNeedLogin: (): boolean => false,
    checkNeedReconnect: (): boolean => true,
    /** Servers on which the war is fought, and on which the role's world lies; 0 for none. */
    battleCrossServerId: 0,
    worldServerId: 0,
    checkWorldIsCrossService(): void {},
    checkConnectCrossServerAndLogin: async (): Promise<boolean> => true,
  },
};
