import { clock } from '../engine';
import type { AdHost } from './sdk/RewardedVideoAd';

type Wx = WechatMinigame.Wx;
type Files = WechatMinigame.FileSystemManager;

/** Why a host has refused a call. */
export interface HostFailure {
  readonly errMsg?: string;
  readonly errCode?: number;
}

/** Hosts answer by functions that they are given with the options. */
export type OptionsOf<Call> = Call extends (options: infer Options) => unknown ? NonNullable<Options> : never;
export type ResultOf<Call> = OptionsOf<Call> extends { success?: (result: infer Result) => void } ? Result : never;
type Calls<Api, Name extends keyof Api> = { [Each in Name]: (options: OptionsOf<Api[Each]>) => void };

/** What a host has recorded. */
export type Recording = Pick<WechatMinigame.OnStopListenerResult, 'tempFilePath'>;

export type Recorder = Pick<WechatMinigame.RecorderManager, 'onError' | 'onPause' | 'onStart' | 'onStop' | 'start' | 'stop'>;

/** Files of a host's device. The synchronous calls throw when there is no such file. */
export type HostFiles = Calls<Files, 'access' | 'copyFile' | 'mkdir' | 'readFile' | 'rmdir' | 'saveFile' | 'writeFile'> &
  Pick<Files, 'accessSync' | 'readFileSync'>;

/** With what the host has launched the client; the query is that of a card that somebody has shared. */
export type LaunchOptions = Partial<Pick<WechatMinigame.LaunchOptionsGame, 'query' | 'referrerInfo' | 'scene' | 'shareTicket'>>;

export type HostUser = Pick<WechatMinigame.UserInfo, 'avatarUrl' | 'gender' | 'nickName'>;

/** What a host tells of the player. The signed part, if asked for, is for servers. */
export type UserAnswer = Partial<WechatMinigame.OnTapListenerResult>;

/** A button of the host above the game. */
export type HostButton = Pick<WechatMinigame.GameClubButton, 'destroy' | 'hide' | 'show'>;

export interface UserInfoButton extends HostButton {
  onTap(callback: (answer: UserAnswer) => void): void;
}

type MiniGameCalls = Calls<
  Wx,
  | 'checkSession'
  | 'downloadFile'
  | 'getNetworkType'
  | 'getSetting'
  | 'getStorage'
  | 'getSystemInfo'
  | 'getUserInfo'
  | 'login'
  | 'requestMidasPayment'
  | 'setEnableDebug'
  | 'setKeepScreenOn'
  | 'setStorage'
  | 'setUserCloudStorage'
  | 'showModal'
>;

type MiniGameRest = Pick<
  Wx,
  | 'env'
  | 'getUpdateManager'
  | 'onAudioInterruptionBegin'
  | 'onAudioInterruptionEnd'
  | 'onHide'
  | 'onMemoryWarning'
  | 'onShow'
  | 'shareAppMessage'
  | 'setPreferredFramesPerSecond'
>;

/**
 * What the client calls by itself of the API object of a mini-game platform, as WeiXin has it. Other hosts, and old versions,
 * lack some of it.
 */
export interface HostApi
  extends AdHost<WechatMinigame.CreateRewardedVideoAdOption>, Partial<MiniGameCalls>, Partial<MiniGameRest> {
  /** Quick games read the text under its own name. */
  setClipboardData?: (options: OptionsOf<Wx['setClipboardData']> & { text: string }) => void;
  /** Analytics plug-in of mini games: takes the player's id, and reports by their names. */
  aldSendOpenid?: (openId: string) => void;
  aldLevel?: Record<string, ((report: object) => void) | undefined>;
  aldStage?: Record<string, ((report: object) => void) | undefined>;
  getRecorderManager?: () => Recorder;
  getFileSystemManager?: () => HostFiles;
  getLaunchOptionsSync?: () => LaunchOptions;
  /** The canvas that scores of friends are drawn on. */
  getOpenDataContext?: () => { readonly canvas: { width: number; height: number } };
  exitMiniProgram?: () => void;
  createUserInfoButton?: (options: WechatMinigame.CreateUserInfoButtonOption) => UserInfoButton;
  createGameClubButton?: (options: WechatMinigame.CreateGameClubButtonOption) => HostButton;
}

/** Compiles as long as the real host takes every call as the client makes it. */
export type WeiXinApi<Real extends HostApi = Wx> = Real;

/** Quick games have taken it over, and call the place of a video its position. */
export type QuickHostApi = Omit<HostApi, 'createRewardedVideoAd'> & AdHost<{ posId: string }>;

type CallName<Api> = {
  [Name in keyof Api]-?: 'success' extends keyof OptionsOf<NonNullable<Api[Name]>> ? Name : never;
}[keyof Api];
type Asked<Call> = Omit<OptionsOf<Call>, 'complete' | 'fail' | 'success'>;

/** Exactly one of the two is there. */
export interface HostAnswer<Result> {
  readonly result?: Result;
  readonly failure?: HostFailure;
}

/** Milliseconds in which hosts answer what they needn't ask the player or the network for. */
const PATIENCE = 10_000;

/** Calls a host. A call that it lacks, that throws or that it doesn't answer in time has failed; zero milliseconds mean no end. */
export function askHost<Api extends object, Name extends CallName<Api>>(
  api: Api | undefined,
  name: Name,
  options: Asked<NonNullable<Api[Name]>>,
  patience = PATIENCE,
): Promise<HostAnswer<ResultOf<NonNullable<Api[Name]>>>> {
  return new Promise((resolve) => {
    const giveUp = (): void => resolve({ failure: { errMsg: `${String(name)}: no answer` } });
    const end = (answer: HostAnswer<never>): void => {
      clock.clear(null, giveUp);
      resolve(answer);
    };
    const fail = (failure: HostFailure = {}): void => end({ failure });
    const call = api?.[name] as ((options: object) => void) | undefined;
    if (!call) return fail({ errMsg: `${String(name)}: not offered` });
    if (patience) clock.unscaledOnce(patience, null, giveUp);
    try {
      call.call(api, { ...options, success: (result: never) => end({ result }), fail });
    } catch (error) {
      fail({ errMsg: `${String(name)}: ${(error as Error).message}` });
    }
  });
}
