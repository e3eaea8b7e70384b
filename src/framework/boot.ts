import type { Bar, FrameClip, Sprite } from '../engine';
import type { HostApi, QuickHostApi } from './hostApi';
import type { SchemaData } from './net/Schema';
import type { NativeRuntime, ShellClass } from './sdk/shell';
import type { AppVersionInfo, VersionRecord, VersionUpdateInfo } from './sdk/channelDocument';

/** A table of texts or names. */
type Names = Record<string, string>;

/** Where a language's package begins, by language. */
export type LanguageAddresses = Record<string, { url: string }>;

/**
 * Switches that the edition's scripts set before anything else runs; 1 turns one on. They are read by name, often much later,
 * and all of them may be missing.
 */
export interface EditionSwitches {
  _app_language_?: 'en-US' | 'zh-CN';
  /** "rv_" and the time at which the resources were published. */
  _zqfn_version_index_?: string;
  screenOrientation?: string;
  /** The operator's channel configuration comes as one flat record. */
  _mergeBackground_?: number;
  /** High-definition pictures. */
  app_hd_res?: number;
  _useTranslate_?: number;
  /** Origins of the service that translates, secure and plain, with the account there and the key that signs for it. */
  _translateHost_?: string;
  _translateHostPlain_?: string;
  _translateAccount_?: string;
  _translateKey_?: string;
  /** Origin of somebody who asks the service and signs for all clients: they need no key then. */
  _translateRelay_?: string;
  /** Origin of the storage for spoken messages. */
  _voiceHost_?: string;
  /** What testers type to open their console, in lower case. The last one does so in every build. */
  _consoleCodes_?: readonly string[];
  /** What they type there to pay whatever the channel says, in lower case. */
  _paymentWord_?: string;
  _useTTFFont_?: number;
  /** The player enters the game without a tap. */
  _noLoginView_?: number;
  /** Forbidden words are also found where other signs part their letters. */
  _isNeedStrictForbidWord_?: number;
  /** Panels open without their zoom. */
  _notPanelOpenTween_?: number;
  /** Key of the edition in the table of platforms. */
  __sdkType?: string;
  /** Made for the native app shell. */
  _isNativeApp_?: number;
  _obb_dowandler_?: number;
  _custom_language_info?: LanguageAddresses;
  _custom_language_info_ios?: LanguageAddresses;
  _custom_language_info_android?: LanguageAddresses;
  _new_custom_language_info?: LanguageAddresses;
  _former_custom_language_info?: LanguageAddresses;
  _res_url_version_code_?: number;
  _res_url_version_code_ios_?: number;
  _res_url_version_code_test_?: number;
  _get_info_early_?: number;
  _firstShowVersion_?: number;
  _showVersion_?: number;
  _showVersion_0_?: string;
  _showVersion_1_?: string;
  _showVersion_2_?: string;
  _showVersion_3_?: string;
  _showVersion_4_?: string;
  _stageLogText_?: number;
  _fix_all_?: number;
  /** 60 frames a second instead of 30. */
  _customFps_?: number;
  _loadingBgAlign_?: 'top' | 'bottom';
  _code_module_?: number;
  _is_vscode_?: number;
  _iosTs_?: number;
  _crypto_net_?: number;
  /** Key of the request cipher, 32 hexadecimal characters that the server knows too. */
  _crypto_key_?: string;
  /** Public key with which the operator signs the tables, 64 hexadecimal characters. Without it no code of theirs runs. */
  _tables_key_?: string;
  engineAdjustOld?: boolean;
  /** Templates of the configuration's address by version type. */
  tmConfigUrl?: Record<string, string[]>;
  tmConfigUrlTest?: Record<string, string[]>;
  _clientLogUrl_?: string;
  /** Origin that takes the steps of the start, instead of the build's. */
  _trackHost_?: string;
  _notEncodeURI_?: number;
  _switchCheckGame_?: number;
  _app_run_type_?: string;
  _showViewLog_?: number;
  _loginViewBgPath_?: string;
  _loginViewBgPathLocal_?: string;
  _loginViewLogoPath_?: string;
  _loginViewLogoPathLocal_?: string;
}

/** A time that something took, in milliseconds since the index script began. */
export interface LoadTime {
  flag: string;
  start?: number;
  end?: number;
  costTime: number;
}

/** A module of a bundle. */
export interface BootModule {
  readonly name: string;
  readonly deps: readonly string[];
  readonly callback: (...needs: unknown[]) => void;
  /** Filled by the callback. */
  readonly exports: object;
  /** It has begun to run. */
  isready: boolean;
}

export interface ModuleLoader {
  define(id: string, deps: readonly string[], callback: BootModule['callback']): void;
  /** Names modules of a later bundle. Those that need them run before it, and can use them once they have run. */
  expect(ids: readonly string[]): void;
  /** Runs each of the modules, and before it whatever it needs that hasn't run yet. */
  myrequire(ids: readonly string[]): void;
  readonly modules: Record<string, BootModule>;
}

/** A percentage set in pictures. */
export interface NumberText {
  readonly sprite: Sprite;
  readonly value: number;
  setText(value: number): void;
  destroy(): void;
}

export interface ScriptRunner {
  /** Runs the source, and makes an instance of one of its classes. */
  run(source: string, className: string, context: object): unknown;
}

/** What the boot scripts leave behind for the client, all of it optional. Only this module reads the page's globals. */
export interface BootGlobals extends EditionSwitches {
  /** Chinese source text to translated text. */
  _language_translate_?: Names;
  _language_translate_server_?: Names;
  /** Logical file name to published file name. */
  fnVersionFileInfo?: Names;
  /** Keys of the platform's own channels in the version record. */
  channel_name?: string;
  channel_check_name?: string;
  AppVersionInfo?: AppVersionInfo;
  /** What the boot has read already. */
  gVersionInfo?: VersionRecord;
  gVersionUpdateInfo?: VersionUpdateInfo;
  /** Milliseconds of the wall clock at which the boot page began. */
  _startime_?: number;
  _tmLoadTime?: Record<string, LoadTime>;
  setLoadTimeStart?: (key: string) => void;
  setLoadTimeEnd?: (key: string) => void;
  gShowStageLog?: (text: string) => void;
  /** Begins to load a script, and tells nothing of its arrival: that shows in its ready flag. */
  loadLib?: (address: string) => void;
  /** Asks anew for the scripts that hang. */
  renewLibs?: () => void;
  /** Runs a module by its id. */
  require_main?: (id?: string) => void;
  /** Repeats `load` after each time-out until the test passes. */
  check_load_lib_module?: (
    load: (() => void) | undefined,
    isReady: () => boolean,
    whenReady?: () => void,
    timeout?: number,
    flag?: string,
  ) => void;
  load_custom_continuation?: (done: () => void) => void;
  /** Loads all that the first loading screen doesn't need, and starts the game. */
  loadLib_after_firstLoading?: () => void;
  myrequireObj?: ModuleLoader;
  define?: ModuleLoader['define'];
  myrequire?: ModuleLoader['myrequire'];
  /** Names of the feature bundles that the build has made. */
  featureBundles?: readonly string[];
  /** What a release writes before the index script: published names of the scripts that it loads, and its version. */
  publishedScripts?: Names;
  publishedVersion?: string;
  /** Of the scripts and documents that this edition has of its own, with a slash at the end; missing for the website. */
  editionFolder?: string;
  /** Address of the script with which the page is to begin, instead of the website's. */
  gameUrl?: string;
  /** Definitions of the game's protocol and of the account server's, there once their scripts have loaded. */
  protobufRoot?: SchemaData;
  gcprotobufRoot?: SchemaData;
  /** The stage runs already. */
  engineAlreadyInit?: boolean;
  isEngineOld?: boolean;
  /** The first loading screen is shown; the login scene takes over what it can use and removes the rest. */
  firstLoading?: boolean;
  firstLoadingRemoveFunc?: () => void;
  /** Owner of its timers. */
  firstLoadingThe?: object;
  sprFirstLoading?: Sprite;
  firstLoadingBar1?: Bar;
  /** The horseman on the bar, and the percentage above it. */
  loadingMaAin?: FrameClip;
  firstLoadingLabel?: NumberText;
  addProgressBarAni?: () => void;
  createNumText?: () => NumberText;
  /** The progress that the bar shows, and how it goes on: one step in so many ticks, counted so far. */
  firstLoadingPrgValue?: number;
  firstLoadingPrgDelayValue?: number;
  firstLoadingPrgDelayIndex?: number;
  setShowVersionVisible?: (visible: boolean) => void;
  /** Lets the start go on once the resources of a native app are complete. */
  FirstDownloader?: { initDownloader(goOn: () => void): void };
  /** The runtime of the native app, and the class of its shell once it is bound. */
  nativeRuntime?: NativeRuntime;
  _clientMessage_?: ShellClass;
  /** What the native shell shows until the client has something to show. */
  loadingView?: { loading(percent: number): void };
  /** What a mini-game host told when it showed the app before the client was ready. */
  firstOnShowRes?: unknown;
  /** 1: friends' scores are drawn by the host. */
  openSub?: number;
  /** Logs every message of the game server. */
  isShowReceiveLog?: number;
  /** 1: no more clouds come over the world. */
  ___stop_piaoxue?: number;
  /** Runs what a developer has typed. Only the page of `npm start` has it: no build may. */
  runTyped?: (code: string) => unknown;
  /** Runs code on hosts where a page can't. */
  qs?: ScriptRunner;
  wx?: HostApi;
  qq?: HostApi;
  qg?: QuickHostApi;
}

export const boot = globalThis as typeof globalThis & BootGlobals;

/** A global whose name is put together of others, such as the ready flag of a feature bundle. */
export const bootValue = <T>(name: string): T | undefined => (boot as unknown as Record<string, T | undefined>)[name];
