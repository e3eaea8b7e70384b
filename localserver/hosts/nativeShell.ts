import type { BootGlobals } from '../../src/framework/boot';
import type { NativeDeviceData } from '../../src/framework/sdk/NativeDeviceData';
import type { NativeRuntime } from '../../src/framework/sdk/shell';
import type { Backing, PlatformLogin } from './Backing';
import { later, Manners } from './Manners';
import type { Later } from './Manners';

type Message = Readonly<Record<string, unknown>>;
type Receiver = (text?: string) => void;
type Target = Pick<BootGlobals, 'nativeRuntime' | '_clientMessage_'>;

export interface ShellOptions {
  readonly os?: 'android' | 'ios';
  readonly device?: NativeDeviceData;
  /** What the shell keeps on the device. A page that restarts brings its own. */
  readonly items?: Pick<Map<string, string>, 'get' | 'set'>;
  /** Bytes of the resources that the app lacks after it was installed. */
  readonly download?: number;
  readonly later?: Later;
  /** Takes in words what a person would see in a view of the shell. */
  readonly tell?: (words: string) => void;
  readonly openUrl?: (url: string) => void;
  readonly restart?: () => void;
  readonly exit?: () => void;
}

const CLASSES = { android: 'demo.JSClientMessage', ios: 'JSClientMessage' };

const DEVICE: NativeDeviceData = {
  channelId: '1',
  channelCode: 'native',
  channelName: 'native',
  cmbiChannelId: '1',
  qudaoChannelId: '1',
  sdkVersion: '1.0',
  packageName: 'example.native',
  versionCode: '1',
  versionName: '1.0',
  deviceId: 'device-1',
  model: 'P7',
  deviceModel: 'P7',
  systemVersion: '13',
  mac: '02:00:00:00:00:00',
  simulator: 0,
  barHeight: 0,
  isHaveAd: 1,
  isServer: 1,
};
const SYSTEM = { androidVersion: 33, barHeight: 0, manufacturer: 'Example' };

const AD_RESULTS = { watched: 100, closed: 405, none: 404 };
/** An account of the way to sign in is bound to another player, or to none. */
const BOUND_ELSEWHERE = 405;
const NOT_BOUND = 407;
const DOWNLOADED = 'downloaded';
const DOWNLOAD_STEPS = 20;
/** Milliseconds. */
const STEP_TIME = 150;

/** Only told of, or shown in a view of the shell's own. */
const TOLD = (
  'copyContent showFloat submitData openService patch printGameEventLog adjustEvent adjustEventCharge initIronSource ' +
  'showFAQs showLocalFAQ showElva showRobotChat showTip console log goToRate goToRateWithDialog getRateTimes ' +
  'appStoreRating FbInvite getFacebookFriends'
).split(' ');

/** Plays the native shell of the app, in tests and in a page. Put in before the client starts. */
export class NativeShell {
  /** Whatever the client has asked, in order. */
  readonly sent: Message[] = [];
  /** By the type of the message; what the shell tells by itself has "push " before it. */
  readonly manners: Manners<string>;
  /** Answers by type that take the place of its own, such as a failure. */
  readonly replies = new Map<string, object>();
  /** Ways to sign in by which the player's account is known, and those whose accounts are other players'. */
  readonly bound = new Set<string>();
  readonly taken = new Set<string>();
  /** Whoever ever asked hears of all, as in the harshest of shells. */
  private readonly receivers: Receiver[] = [];
  private readonly downloadReceivers: Receiver[] = [];
  private readonly later: Later;
  private readonly os: 'android' | 'ios';
  private readonly items: Pick<Map<string, string>, 'get' | 'set'>;
  private runtime: NativeRuntime | undefined;
  private uid: string | undefined;

  constructor(
    private readonly backing: Backing,
    private readonly options: ShellOptions = {},
  ) {
    this.later = options.later ?? later;
    this.manners = new Manners(this.later);
    this.os = options.os ?? 'android';
    this.items = options.items ?? new Map<string, string>();
  }

  install(target: Target = globalThis as Target): this {
    this.runtime = { os: this.os, version: '1.0', bind: (name) => ({ call: (...call) => this.call(name, ...call) }) };
    target.nativeRuntime = this.runtime;
    // That of a former shell
    target._clientMessage_ = undefined;
    return this;
  }

  sentOf(type: string): Message[] {
    return this.sent.filter(({ msgType }) => msgType === type);
  }

  pressBack(): void {
    if (this.runtime?.onBackKey) this.runtime.onBackKey();
    else this.options.exit?.();
  }

  /** Tells the client something by itself. */
  push(msgType: string, fields: object = {}): void {
    this.tell(this.receivers, msgType, fields);
  }

  /** The player chooses another account in a view of the shell. */
  async changePlayer(): Promise<void> {
    const login = await this.backing.signIn();
    if (login) this.push('switchAccount', { isCurAccount: Number(login.uid === this.uid), ...this.accountOf(login) });
    else this.push('switchAccountError', { errCode: 1 });
  }

  // ---- Calls ----

  private call(className: string, method: string, text: string, callback: (answer?: string | null) => void): void {
    const suffix = this.os === 'ios' ? ':' : '';
    const name = method.slice(0, method.length - suffix.length);
    const known = className === CLASSES[this.os] && method === name + suffix;
    if (known && name === 'sendMessageToClient') this.receivers.push(callback);
    else if (known && name === 'sendDownloadMessageToClient') this.downloadReceivers.push(callback);
    else if (known && name === 'sendMessageToNative') this.take(text, callback);
    else if (known && name === 'sendDownloadMessageToNative') this.takeForDownload(text);
    else throw new Error(`The shell has no ${className}.${method}`);
  }

  private take(text: string, callback: Receiver): void {
    const message = JSON.parse(text) as Message;
    this.sent.push(message);
    const type = String(message.msgType);
    const answer = async (): Promise<void> => {
      const fields = this.replies.get(type) ?? (await this.answers[type]?.(message));
      if (fields) this.manners.answer(type, this.write(type, fields), callback, `{"msgType":"${type}","sign":`);
    };
    void answer();
  }

  private tell(receivers: readonly Receiver[], type: string, fields: object): void {
    const text = this.write(type, fields);
    const give = (told?: string): void => receivers.forEach((receive) => receive(told));
    this.manners.answer(`push ${type}`, text, give, text.slice(0, -1));
  }

  /** On iOS all numbers are texts. */
  private write(msgType: string, fields: object): string {
    const plain = (_: string, value: unknown): unknown =>
      this.os === 'ios' && typeof value === 'number' ? String(value) : value;
    return JSON.stringify({ msgType, ...fields }, plain);
  }

  // ---- Answers ----

  private readonly answers: Readonly<Record<string, (message: Message) => object | undefined | Promise<object | undefined>>> = {
    ...Object.fromEntries(TOLD.map((type) => [type, (message: Message) => this.show(message)])),
    init: () => ({ result: 0, ...DEVICE, ...this.options.device }),
    getSysInfo: () => ({ result: 0, ...SYSTEM }),
    isLiuhai: () => ({ liuhaiType: 0 }),
    openUrl: (message) => this.open(message),
    openUrl2: (message) => this.open(message),
    setItemLocal: ({ key, value }) => {
      this.items.set(String(key), String(value));
      return { result: 0 };
    },
    getItemLocal: ({ key }) => ({ value: this.items.get(String(key)) }),
    restart: () => this.options.restart?.() ?? undefined,
    exit: () => this.options.exit?.() ?? undefined,

    login: async () => {
      const login = await this.backing.signIn();
      return login ? this.accountOf(login) : { result: 1 };
    },
    getNewAccount: () => this.changes(),
    switchAccount: ({ switchAccountType: way }) => {
      if (this.bound.has(String(way)) || this.taken.has(String(way))) return this.changes();
      this.push('switchAccountError', { errCode: NOT_BOUND });
      return { result: 0 };
    },
    getBindInfo: () => {
      const ways = ['email', 'google', 'facebook', ...(this.os === 'ios' ? ['apple', 'gameCenter'] : [])];
      this.push('bindInfo', Object.fromEntries(ways.map((way) => [way, Number(this.bound.has(way))])));
      return { result: 0 };
    },
    bindAccount: ({ bindAccountType }) => {
      const bindType = String(bindAccountType);
      const isTaken = this.taken.has(bindType);
      if (!isTaken) this.bound.add(bindType);
      const end = isTaken ? { result: this.failure, errCode: BOUND_ELSEWHERE } : { result: this.success, uid: this.uid };
      this.push('bindAccount', { bindType, ...end });
      return { result: 0 };
    },

    chongzhi: async ({ outOrderid, productName, productId }) => {
      const order = String(outOrderid);
      const { queryId } = (order.startsWith('{') ? JSON.parse(order) : { queryId: order }) as { queryId: string };
      return { result: (await this.backing.buy(queryId, String(productName ?? productId))) ? 0 : 1 };
    },
    getLocalGoodsList: () => this.showGoods(),
    getLocalGoodsWithRegistID: () => this.showGoods(),
    getSubItemsWithRegistID: () => this.showGoods(),
    getGoodsList: () => this.showGoods(),

    ad: async () => {
      this.push('ad', { result: AD_RESULTS[await this.backing.watchAd()] });
      return { result: 0 };
    },
    FbShare: () => {
      this.push('FbShare', { result: this.success });
      return { result: 0 };
    },
    // The player is in the game by now, so that messages can reach him
    setAIHelpInfo: () => this.offerMessages(),
    initAIHelp: () => this.offerMessages(),
  };

  /** The two systems don't agree on how well something went. */
  private get success(): number {
    return this.os === 'ios' ? 0 : 1;
  }
  private get failure(): number {
    return 1 - this.success;
  }

  private accountOf({ uid, sign, timeStamp, username }: PlatformLogin): object {
    this.uid = uid;
    return { result: 0, uid, guid: `guid-${uid}`, chanelId: '1', sign, timeStamp, username };
  }

  private changes(): object {
    void this.changePlayer();
    return { result: 0 };
  }

  private show({ msgType, ...fields }: Message): object {
    this.options.tell?.(`${String(msgType)} ${JSON.stringify(fields)}`);
    return { result: 0 };
  }

  private open({ url }: Message): object {
    this.options.openUrl?.(String(url));
    return { result: 0 };
  }

  private showGoods(): object {
    this.push('getLocalGoodsList', { result: [] });
    return { result: 0 };
  }

  private offerMessages(): object {
    this.push('firebaseToken', { token: `messages-${this.uid}` });
    return { result: 0 };
  }

  // ---- Download ----

  pushDownload(msgType: string, fields: object = {}): void {
    this.tell(this.downloadReceivers, msgType, fields);
  }

  private takeForDownload(text: string): void {
    const message = JSON.parse(text) as Message;
    this.sent.push(message);
    const type = String(message.msgType);
    const total = this.options.download ?? 0;
    const isNeeded = total > 0 && !this.items.get(DOWNLOADED);
    if (type === 'checkDownload') this.pushDownload(type, this.replies.get(type) ?? { result: Number(isNeeded) });
    if (type === 'startDownload' && isNeeded) this.download(total);
    if (type === 'restart') this.options.restart?.();
  }

  private download(total: number): void {
    this.pushDownload('downloaderStart');
    const goOn = (step: number): void => {
      this.pushDownload('downloaderProgress', {
        mOverallProgress: Math.floor((total * step) / DOWNLOAD_STEPS),
        mOverallTotal: total,
      });
      if (step < DOWNLOAD_STEPS) {
        this.later(() => goOn(step + 1), STEP_TIME);
        return;
      }
      this.items.set(DOWNLOADED, '1');
      this.pushDownload('downloaderCompleted');
    };
    goOn(0);
  }
}
