import type { HostApi, HostButton, HostCall, HostFiles, HostSystem, HostUser, LaunchOptions } from '../../src/framework/hostApi';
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
  | 'downloadFile';

/** A phone with the host's app. It keeps what it holds when the client starts again. */
export class Phone {
  readonly storage = new Map<string, unknown>();
  readonly files = new Map<string, ArrayBuffer>();
  launch: LaunchOptions = { scene: 1001, query: {} };
  system: HostSystem = {
    brand: 'Phone',
    model: 'Phone 3',
    system: 'Android 12',
    version: '8.0.2',
    SDKVersion: '2.10.4',
    language: 'en',
    platform: 'android',
    statusBarHeight: 44,
  };
  update: 'none' | 'ready' | 'failed' = 'none';
  /** Nothing as long as the player hasn't been asked. */
  isProfileShared: boolean | undefined;
  user: HostUser = { nickName: 'Mira', avatarUrl: '', gender: 0 };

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

type Told = 'onShow' | 'onHide' | 'onMemoryWarning' | 'onAudioInterruptionBegin' | 'onAudioInterruptionEnd';

export interface MiniGameStandIn {
  readonly api: HostApi;
  /** What the host tells the client without being asked. */
  happen(event: Told, about?: object): void;
}

/** What the hosts of WeiXin and QQ have in common. */
export function miniGame(phone: Phone, manners: Manners<MiniGameCall>): MiniGameStandIn {
  const listeners = new Map<Told, ((told?: never) => void)[]>();
  const listen = (event: Told) => (listener: (told?: never) => void) =>
    void listeners.set(event, [...(listeners.get(event) ?? []), listener]);
  const call = answering(manners);
  const { tell } = phone;
  let downloads = 0;

  const api: HostApi = {
    getLaunchOptionsSync: () => phone.launch,
    getSystemInfo: call('getSystemInfo', () => phone.system),
    getNetworkType: call('getNetworkType', () => ({ networkType: 'wifi' })),
    getUpdateManager: () => ({
      onCheckForUpdate: (listener) => void setTimeout(listener, 0, { hasUpdate: phone.update !== 'none' }),
      onUpdateReady(listener) {
        if (phone.update === 'ready') setTimeout(listener);
      },
      onUpdateFailed(listener) {
        if (phone.update === 'failed') setTimeout(listener);
      },
      applyUpdate: () => tell('update'),
    }),
    showModal({ title, content, success }) {
      tell(`${title}: ${content}`);
      setTimeout(success, 0, { confirm: true });
    },
    exitMiniProgram: () => tell('exit'),
    setKeepScreenOn() {},
    setPreferredFramesPerSecond() {},
    setClipboardData({ data, success }) {
      tell(`clipboard ${data}`);
      setTimeout(success);
    },
    onShow: listen('onShow'),
    onHide: listen('onHide'),
    onMemoryWarning: listen('onMemoryWarning'),
    onAudioInterruptionBegin: listen('onAudioInterruptionBegin'),
    onAudioInterruptionEnd: listen('onAudioInterruptionEnd'),

    env: { USER_DATA_PATH: 'usr:/' },
    getFileSystemManager: () => filesOf(phone.files),
    downloadFile: call('downloadFile', async ({ url }) => {
      const tempFilePath = `tmp:/${downloads++}`;
      const answer = await phone.download(url);
      phone.files.set(tempFilePath, await answer.arrayBuffer());
      return { statusCode: answer.status, tempFilePath };
    }),

    getSetting: call('getSetting', () => ({ authSetting: { 'scope.userInfo': phone.isProfileShared } })),
    getUserInfo: call('getUserInfo', () =>
      phone.isProfileShared ? { errMsg: 'getUserInfo:ok', userInfo: phone.user } : undefined,
    ),
    createUserInfoButton({ style }) {
      let tapped: ((answer: object) => void) | undefined;
      const button = phone.layButton(style, (agrees) => {
        phone.isProfileShared = agrees;
        tapped?.(agrees ? { errMsg: 'getUserInfo:ok', userInfo: phone.user } : { errMsg: 'getUserInfo:fail auth deny' });
      });
      return Object.assign(button, { onTap: (callback: typeof tapped) => void (tapped = callback) });
    },
    shareAppMessage({ title, query, success }) {
      tell(`share ${title} ${query}`);
      setTimeout(() => success?.({}));
    },
    setUserCloudStorage({ KVDataList, success }) {
      for (const { key, value } of KVDataList) tell(`score ${key} ${value}`);
      setTimeout(success, 0, {});
    },
  };
  return {
    api,
    happen(event, about) {
      for (const listener of listeners.get(event) ?? []) listener(about as never);
    },
  };
}

type Answer<Result> = Result | undefined | Promise<Result | undefined>;

/** Makes calls of what answers them. They fail with nothing, or with an error, whose text may hold a code of the host. */
export const answering =
  (manners: Manners<MiniGameCall>) =>
  <Options, Result extends object>(name: MiniGameCall, work: (options: Options) => Answer<Result>): HostCall<Options, Result> =>
  (options) => {
    const give = (result?: Result): void => (result ? options.success(result) : options.fail({ errMsg: `${name}:fail` }));
    Promise.resolve()
      .then(() => work(options))
      .then((result) => manners.answer<Result | undefined>(name, result, give, {} as Result))
      .catch(({ message, errCode }: Error & { errCode?: number }) =>
        options.fail({ errMsg: `${name}:fail ${message}`, errCode }),
      );
  };

function filesOf(files: Map<string, ArrayBuffer>): HostFiles {
  const read = (path: string): ArrayBuffer => {
    const file = files.get(path);
    if (!file) throw new Error(`no such file: ${path}`);
    return file;
  };
  const file =
    <Options>(work: (options: Options) => object | void): HostCall<Options, never> =>
    (options) => {
      let result: object | void;
      try {
        result = work(options);
      } catch (error) {
        setTimeout(options.fail, 0, { errMsg: (error as Error).message });
        return;
      }
      setTimeout(options.success, 0, result ?? {});
    };
  return {
    accessSync: (path) => void read(path),
    readFileSync: read,
    access: file(({ path }) => void read(path)),
    readFile: file(({ filePath }) => ({ data: btoa(String.fromCharCode(...new Uint8Array(read(filePath)))) })),
    writeFile: file(({ filePath, data }) => {
      files.set(filePath, Uint8Array.from(atob(data), (each) => each.charCodeAt(0)).buffer);
    }),
    copyFile: file(({ srcPath, destPath }) => void files.set(destPath, read(srcPath))),
    saveFile: file(({ tempFilePath, filePath }) => {
      files.set(filePath, read(tempFilePath));
      files.delete(tempFilePath);
    }),
    mkdir: file(() => {}),
    rmdir: file(({ dirPath }) => {
      for (const path of files.keys()) if (path.startsWith(`${dirPath}/`)) files.delete(path);
    }),
  };
}
