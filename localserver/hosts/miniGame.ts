/*
 * Plays the app that runs mini games, on top of a Phone that holds the state. Calls that answer
 * later run their work first, and then tellEnd picks the success or the fail callback of the
 * options by whether there is a result. Those made with answering also pass through the manners,
 * which may change how an answer arrives. The api reads the phone anew at each call, so a change
 * to its fields shows in the next answer, and a second api made on the same phone finds the files
 * of the first.
 */
import type { HostApi, HostButton, HostFiles, LaunchOptions, OptionsOf, ResultOf, UserAnswer } from '../../src/framework/hostApi';
import type { Manners } from './Manners';

/** What an unkind host may do to; "empty" answers fail the call. */
export type MiniGameCall =
  | 'getSystemInfo'
  | 'getNetworkType'
  | 'getStorage'
  | 'setStorage'
  | 'login'
  | 'checkSession'
  | 'getSetting'
  | 'getUserInfo'
  | 'requestMidasPayment'
  | 'downloadFile'
  | 'checkForUpdate';

/** A phone with the host's app. It keeps what it holds when the client starts again. */
export class Phone {
  readonly storage = new Map<string, unknown>();
  /**
   * By whole path, with the part that tells the place, as in "tmp:/0". There are no folders beside
   * these names.
   */
  readonly files = new Map<string, ArrayBuffer>();
  launch: LaunchOptions = { scene: 1001, query: {} };
  system: Partial<WechatMinigame.SystemInfo> = {
    brand: 'Phone',
    model: 'Phone 3',
    system: 'Android 12',
    version: '8.0.2',
    SDKVersion: '2.10.4',
    language: 'en',
    platform: 'android',
    statusBarHeight: 44,
  };
  /**
   * Both "ready" and "failed" answer the check with an update; they differ in which of the two
   * later listeners is called.
   */
  update: 'none' | 'ready' | 'failed' = 'none';
  /** Nothing as long as the player hasn't been asked. */
  isProfileShared: boolean | undefined;
  user: WechatMinigame.UserInfo = {
    nickName: 'Mira',
    avatarUrl: '',
    gender: 0,
    language: 'en',
    country: '',
    province: '',
    city: '',
  };

  /**
   * With the defaults words go nowhere, and the button is never tapped, so the question about the
   * profile stays open.
   */
  constructor(
    /** Tells in words what a person would see on the host. */
    readonly tell: (words: string) => void = () => {},
    /** Lays a button over the game, at pixels of the page. A tap asks the player for his profile. */
    readonly layButton: (
      place: { left: number; top: number; width: number; height: number },
      tap: (agrees: boolean) => void,
    ) => HostButton = () => ({
      show() {},
      hide() {},
      destroy() {},
    }),
    readonly download: (address: string) => Promise<Response> = (address) => fetch(address),
  ) {}
}

/** Signs on a button of the host's own dialog. */
const LONGEST_BUTTON = 4;

type Told = 'onShow' | 'onHide' | 'onMemoryWarning' | 'onAudioInterruptionBegin' | 'onAudioInterruptionEnd';

export interface MiniGameStandIn {
  readonly api: HostApi;
  /** What the host tells the client without being asked. */
  happen(event: Told, about?: object): void;
}

/** What the hosts of WeiXin and QQ have in common. */
export function miniGame(phone: Phone, manners: Manners<MiniGameCall>): MiniGameStandIn {
  const listeners = new Map<Told, ((told: never) => void)[]>();
  // Adds a listener behind the earlier ones for the event. They are called in that order, and
  // there is no way to take one off.
  const listen = (event: Told) => (listener: (told: never) => void) =>
    void listeners.set(event, [...(listeners.get(event) ?? []), listener]);
  const call = answering(manners);
  const { tell } = phone;
  // Starts at 0 with every api, while the phone keeps its files. After a new start the first
  // download writes "tmp:/0" again, over the one from before.
  let downloads = 0;

  const api: HostApi = {
    getLaunchOptionsSync: () => phone.launch,
    getSystemInfo: call('getSystemInfo', () => phone.system),
    getNetworkType: call('getNetworkType', () => ({ networkType: 'wifi' as const })),
    getUpdateManager: () => ({
      // An empty answer is dropped here, because this call has no fail callback that could be
      // told.
      onCheckForUpdate: (listener) =>
        manners.answer('checkForUpdate', { hasUpdate: phone.update !== 'none' }, (told) => told && listener(told)),
      onUpdateReady(listener) {
        if (phone.update === 'ready') setTimeout(listener, 0, { errMsg: '' });
      },
      onUpdateFailed(listener) {
        if (phone.update === 'failed') setTimeout(listener, 0, { errMsg: '' });
      },
      applyUpdate: () => tell('update'),
    }),
    // The person is taken to confirm every dialog that appears. One with too long a sign doesn't
    // appear: it isn't told in words, and the call fails.
    showModal(options) {
      const { cancelText = '', confirmText = '', content, title } = options;
      // "Okay" has 4 characters and fits, "Cancel" has 6 and makes the call end with
      // "showModal:fail". A missing text counts as 0.
      const isLong = Math.max(cancelText.length, confirmText.length) > LONGEST_BUTTON;
      if (!isLong) tell(`${title}: ${content}`);
      setTimeout(() => tellEnd(options, 'showModal', isLong ? undefined : { confirm: true, cancel: false }));
    },
    exitMiniProgram: () => tell('exit'),
    setKeepScreenOn() {},
    setPreferredFramesPerSecond() {},
    setClipboardData(options) {
      tell(`clipboard ${options.data}`);
      setTimeout(() => tellEnd(options, 'setClipboardData', {}));
    },
    onShow: listen('onShow'),
    onHide: listen('onHide'),
    onMemoryWarning: listen('onMemoryWarning'),
    onAudioInterruptionBegin: listen('onAudioInterruptionBegin'),
    onAudioInterruptionEnd: listen('onAudioInterruptionEnd'),

    env: { USER_DATA_PATH: 'usr:/' },
    getFileSystemManager: () => filesOf(phone.files),
    downloadFile: call('downloadFile', async ({ url }) => {
      // The name is taken before the waiting starts, so two downloads at the same time get
      // different ones.
      const tempFilePath = `tmp:/${downloads++}`;
      const answer = await phone.download(url);
      // The body is stored whatever the status is. A 404 succeeds with its statusCode, and only a
      // download that throws ends in fail.
      phone.files.set(tempFilePath, await answer.arrayBuffer());
      return { statusCode: answer.status, tempFilePath };
    }),

    getSetting: call('getSetting', () => ({ authSetting: { 'scope.userInfo': phone.isProfileShared } })),
    getUserInfo: call('getUserInfo', () => (phone.isProfileShared ? { userInfo: phone.user } : undefined)),
    // The callback comes in through onTap after the button was made, hence the variable between
    // them. A second onTap replaces the first.
    createUserInfoButton({ style }) {
      let tapped: ((answer: UserAnswer) => void) | undefined;
      const button = phone.layButton(style, (agrees) => {
        // Set before the callback runs, so that getSetting and getUserInfo agree with the answer
        // when they are called from it.
        phone.isProfileShared = agrees;
        tapped?.(agrees ? { errMsg: 'getUserInfo:ok', userInfo: phone.user } : { errMsg: 'getUserInfo:fail auth deny' });
      });
      return Object.assign(button, { onTap: (callback: typeof tapped) => void (tapped = callback) });
    },
    shareAppMessage: ({ title, query }) => tell(`share ${title} ${query}`),
    setUserCloudStorage(options) {
      for (const { key, value } of options.KVDataList) tell(`score ${key} ${value}`);
      setTimeout(() => tellEnd(options, 'setUserCloudStorage', {}));
    },
  };
  return {
    api,
    happen(event, about) {
      for (const listener of listeners.get(event) ?? []) listener(about as never);
    },
  };
}

/**
 * The check for updates takes a listener and no options with callbacks, so it can't be made with
 * answering.
 */
type Question = Exclude<MiniGameCall, 'checkForUpdate'>;
type Api<Name extends Question> = NonNullable<HostApi[Name]>;
type Answer<Result> = Partial<Result> | undefined;

interface Ends {
  readonly success?: (result: never) => void;
  readonly fail?: (failure: never) => void;
}

/**
 * Any object is a success, even an empty one, and undefined is a failure. For "access" the texts
 * are "access:ok" or "access:fail no such file…", and without a reason just "access:fail". Fields
 * of the result stand last and would win over errMsg.
 */
const tellEnd = ({ fail, success }: Ends, name: string, result: object | undefined, why = '', errCode?: number): void => {
  if (result) success?.({ errMsg: `${name}:ok`, ...result } as never);
  else fail?.({ errMsg: `${name}:fail${why && ` ${why}`}`, errCode } as never);
};

/** Makes calls of what answers them. They fail with nothing, or with an error, whose text may hold a code of the host. */
export const answering =
  (manners: Manners<MiniGameCall>) =>
  <Name extends Question>(
    name: Name,
    work: (options: OptionsOf<Api<Name>>) => Answer<ResultOf<Api<Name>>> | Promise<Answer<ResultOf<Api<Name>>>>,
  ) =>
  (options: OptionsOf<Api<Name>>): void => {
    // Starting from a promise makes an error that work throws at once end in fail like a later
    // rejection, and keeps the callbacks from running before the call has returned.
    Promise.resolve()
      .then(() => work(options))
      .then((result) => manners.answer<object | undefined>(name, result, (given) => tellEnd(options, name, given), {}))
      .catch(({ message, errCode }: Error & { errCode?: number }) => tellEnd(options, name, undefined, message, errCode));
  };

const NO_FILE = 1300002;

/**
 * A view of the phone's map. Each call makes a new one, but all of them work on the same files.
 */
function filesOf(files: Map<string, ArrayBuffer>): HostFiles {
  // Gives the held buffer itself and no copy, so whoever writes into it changes the file. An empty
  // file is still an object and passes the check.
  const read = (path: string): ArrayBuffer => {
    const file = files.get(path);
    if (!file) throw new Error(`no such file or directory ${path}`);
    return file;
  };
  // Does the work within the call and puts off only the answer. A file written by one call is
  // there for the next, even before success is told.
  const file =
    <Name extends 'access' | 'copyFile' | 'mkdir' | 'readFile' | 'rmdir' | 'saveFile' | 'writeFile'>(
      name: Name,
      work: (options: OptionsOf<HostFiles[Name]>) => Answer<ResultOf<HostFiles[Name]>> | void,
    ) =>
    (options: OptionsOf<HostFiles[Name]>): void => {
      try {
        // Work that returns nothing has gone well, but tellEnd would take undefined for a failure.
        const result = work(options) ?? {};
        setTimeout(() => tellEnd(options, name, result));
      } catch (error) {
        setTimeout(() => tellEnd(options, name, undefined, (error as Error).message, NO_FILE));
      }
    };
  return {
    accessSync: (path) => void read(path),
    readFileSync: read,
    access: file('access', ({ path }) => void read(path)),
    readFile: file('readFile', ({ encoding, filePath }) => ({
      data: encoding ? textOf(read(filePath), encoding) : read(filePath),
    })),
    writeFile: file('writeFile', ({ data, encoding, filePath }) => {
      // Only texts are decoded; a buffer is stored as it is.
      files.set(filePath, typeof data === 'string' ? bytesOf(data, encoding) : data);
    }),
    copyFile: file('copyFile', ({ srcPath, destPath }) => void files.set(destPath, read(srcPath))),
    saveFile: file('saveFile', ({ tempFilePath, filePath = `saved:/${tempFilePath}` }) => {
      // Reading comes first: if the file is missing, it throws before anything has changed.
      // Without a path of its own, "tmp:/0" is saved as "saved:/tmp:/0".
      files.set(filePath, read(tempFilePath));
      files.delete(tempFilePath);
      return { savedFilePath: filePath };
    }),
    mkdir: file('mkdir', () => {}),
    rmdir: file('rmdir', ({ dirPath }) => {
      // The slash keeps neighbours apart: removing "usr:/a" takes "usr:/a/x" but leaves
      // "usr:/ab/x". A Map allows entries to be deleted while it is walked through.
      for (const path of files.keys()) if (path.startsWith(`${dirPath}/`)) files.delete(path);
    }),
  };
}

/**
 * A text without an encoding counts as utf8 and is refused too. Within the calls made by file()
 * the error becomes their fail.
 */
function checkEncoding(encoding = 'utf8'): void {
  if (encoding !== 'base64') throw new Error(`this host knows no ${encoding}`);
}

function textOf(file: ArrayBuffer, encoding: string): string {
  checkEncoding(encoding);
  // btoa wants one character for each byte, with codes up to 255. The bytes 77 and 97 become "Ma"
  // and then "TWE=".
  return btoa(Array.from(new Uint8Array(file), (each) => String.fromCharCode(each)).join(''));
}

function bytesOf(text: string, encoding?: string): ArrayBuffer {
  checkEncoding(encoding);
  // The way back: each character of the decoded text stands for one byte.
  return Uint8Array.from(atob(text), (each) => each.charCodeAt(0)).buffer;
}
