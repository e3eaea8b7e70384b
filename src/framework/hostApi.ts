import type { AdHost } from './sdk/RewardedVideoAd';

/** Why a host has refused a call. */
export interface HostFailure {
  readonly errMsg?: string;
  readonly errCode?: number;
}

export interface Ends<Result> {
  success: (result: Result) => void;
  fail: (failure?: HostFailure) => void;
}

/** Hosts answer by one of the two functions that they are given with the options. */
export type HostCall<Options = object, Result = object> = (options: Options & Ends<Result>) => void;

/** What a host has recorded. */
export interface Recording {
  readonly tempFilePath: string;
}

export interface Recorder {
  start(options: { format: 'mp3' }): void;
  stop(): void;
  onStart(callback: () => void): void;
  onPause(callback: () => void): void;
  onStop(callback: (recording: Recording) => void): void;
  onError(callback: (error: unknown) => void): void;
}

/** Files of a host's device. */
export interface HostFiles {
  access: HostCall<{ path: string }>;
  readFile: HostCall<{ filePath: string; encoding: 'base64' }, { data: string }>;
  writeFile: HostCall<{ filePath: string; data: string; encoding: 'base64' }>;
  copyFile: HostCall<{ srcPath: string; destPath: string }>;
  /** Throws when there is no such file. */
  accessSync?: (path: string) => void;
  readFileSync?: (path: string) => ArrayBuffer;
  mkdir?: HostCall<{ dirPath: string; recursive: boolean }>;
  rmdir?: HostCall<{ dirPath: string; recursive: boolean }>;
  /** Moves a file that the host would delete soon. */
  saveFile?: HostCall<{ tempFilePath: string; filePath: string }>;
}

/** With what the host has launched the client. */
export interface LaunchOptions {
  readonly scene?: number;
  readonly path?: string;
  readonly shareTicket?: string;
  /** Of a card that somebody has shared. */
  readonly query?: Readonly<Record<string, string>>;
  readonly referrerInfo?: { readonly appId?: string; readonly extraData?: object };
}

export interface HostSystem {
  readonly brand?: string;
  readonly model?: string;
  readonly system?: string;
  /** Of the host's app. */
  readonly version?: string;
  /** Of the API, as in "2.10.4". */
  readonly SDKVersion?: string;
  readonly language?: string;
  readonly platform?: string;
  readonly benchmarkLevel?: number;
  /** Pixels of the page. */
  readonly statusBarHeight?: number;
}

export interface HostUser {
  readonly nickName: string;
  readonly avatarUrl: string;
  readonly gender: number;
}

/** What a host tells of the player. The signed part, if asked for, is for servers. */
export interface UserAnswer {
  readonly errMsg?: string;
  readonly userInfo?: HostUser;
  readonly signature?: string;
  readonly encryptedData?: string;
  readonly iv?: string;
}

/** A button of the host above the game. */
export interface HostButton {
  show(): void;
  hide(): void;
  destroy(): void;
}

export interface UserInfoButton extends HostButton {
  onTap(callback: (answer: UserAnswer) => void): void;
}

/** In pixels of the page. */
interface ButtonStyle {
  readonly left: number;
  readonly top: number;
  readonly width: number;
  readonly height: number;
  readonly lineHeight?: number;
  readonly fontSize?: number;
  readonly borderRadius?: number;
}

export interface UpdateManager {
  onCheckForUpdate(callback: (answer: { hasUpdate: boolean }) => void): void;
  onUpdateReady(callback: () => void): void;
  onUpdateFailed(callback: () => void): void;
  /** Starts the client again. */
  applyUpdate(): void;
}

export interface MidasPayment {
  readonly mode: 'game';
  /** 0 takes real money, 1 that of a sandbox. */
  readonly env: 0 | 1;
  readonly offerId: string;
  /** Units of the host's currency. */
  readonly buyQuantity: number;
  readonly currencyType: 'CNY';
  readonly platform: 'android';
  readonly zoneId: string;
}

export interface SharedCard {
  readonly title: string;
  readonly imageUrl: string;
  readonly query: string;
}

type Listen<Told = unknown> = (listener: (told?: Told) => void) => void;

/**
 * What the client calls by itself of the API object of a mini-game or quick-game platform. Old versions of a host lack some of
 * it.
 */
export interface HostApi extends AdHost {
  /** Platforms differ in where they read the text. */
  setClipboardData?: (options: { data: string; text: string; success: () => void }) => void;
  /** Analytics plug-in of mini games: takes the player's id, and reports by their names. */
  aldSendOpenid?: (openId: string) => void;
  aldLevel?: Record<string, ((report: object) => void) | undefined>;
  aldStage?: Record<string, ((report: object) => void) | undefined>;
  getRecorderManager?: () => Recorder;
  env?: { readonly USER_DATA_PATH: string };
  /** The host's own log on the screen. */
  setEnableDebug?: (options: { enableDebug: boolean }) => void;

  // The client and its device
  /** The canvas that scores of friends are drawn on. */
  getOpenDataContext?: () => { readonly canvas: { width: number; height: number } };
  getLaunchOptionsSync?: () => LaunchOptions;
  getSystemInfo?: HostCall<object, HostSystem>;
  getNetworkType?: HostCall<object, { networkType: string }>;
  getUpdateManager?: () => UpdateManager;
  showModal?: HostCall<{ title: string; content: string; confirmText: string; cancelText: string }>;
  exitMiniProgram?: () => void;
  setKeepScreenOn?: (options: { keepScreenOn: boolean }) => void;
  setPreferredFramesPerSecond?: (frames: number) => void;
  onShow?: Listen<LaunchOptions>;
  onHide?: Listen;
  onMemoryWarning?: Listen;
  onAudioInterruptionBegin?: Listen;
  onAudioInterruptionEnd?: Listen;

  // Files and values that the device keeps
  getFileSystemManager?: () => HostFiles;
  downloadFile?: HostCall<{ url: string }, { statusCode: number; tempFilePath: string }>;
  setStorage?: HostCall<{ key: string; data: unknown }>;
  getStorage?: HostCall<{ key: string }, { data: unknown }>;

  // The player
  login?: HostCall<object, { code?: string; errMsg?: string }>;
  /** Fails when the login has expired. */
  checkSession?: HostCall;
  getSetting?: HostCall<object, { authSetting: Readonly<Record<string, boolean | undefined>> }>;
  getUserInfo?: HostCall<{ lang: string; withCredentials: boolean }, UserAnswer>;
  createUserInfoButton?: (options: {
    type: 'image';
    text: string;
    image: string;
    style: ButtonStyle;
    withCredentials: boolean;
  }) => UserInfoButton;
  createGameClubButton?: (options: { type: 'image'; image: string; style: ButtonStyle }) => HostButton;
  shareAppMessage?: (card: SharedCard & Partial<Ends<object>>) => void;
  setUserCloudStorage?: HostCall<{ KVDataList: readonly { key: string; value: string }[] }>;
  requestMidasPayment?: HostCall<MidasPayment>;
}

type CallName<Api> = { [Name in keyof Api]-?: NonNullable<Api[Name]> extends HostCall<never, unknown> ? Name : never }[keyof Api];
type Options<Call> = Call extends (options: infer All) => void ? Omit<All, keyof Ends<never>> : never;
type ResultOf<Call> = Call extends (options: infer All) => void ? (All extends Ends<infer Result> ? Result : never) : never;

/** Exactly one of the two is there. */
export interface HostAnswer<Result> {
  readonly result?: Result;
  readonly failure?: HostFailure;
}

/** Calls a host. A call that it lacks, or that throws, has failed. */
export function askHost<Api extends object, Name extends CallName<Api>>(
  api: Api | undefined,
  name: Name,
  options: Options<NonNullable<Api[Name]>>,
): Promise<HostAnswer<ResultOf<NonNullable<Api[Name]>>>> {
  return new Promise((resolve) => {
    const fail = (failure: HostFailure = {}): void => resolve({ failure });
    const call = api?.[name] as HostCall<object, never> | undefined;
    if (!call) return fail({ errMsg: `${String(name)}: not offered` });
    try {
      call.call(api, { ...options, success: (result) => resolve({ result }), fail });
    } catch (error) {
      fail({ errMsg: `${String(name)}: ${(error as Error).message}` });
    }
  });
}
