/*
 * Runs the facade through which the game talks to its platform, with the game's models, network
 * and loading veil replaced by small fakes. Before a test, the setup builds a channel config and
 * reference tables in memory, then puts the fakes into the shared `Game` and `FW` objects. A test
 * opens a facade with `openAs`, or with `openOn` when a scripted platform is to stand behind it,
 * and then reads what reached the log, the tips, the veil, the network fake or that platform.
 * `Game`, `FW`, `boot`, `EngineUtil` and the storage outlive a test, so what a test changes there
 * has to be put back.
 */
import { afterEach, beforeEach, describe, expect, it, onTestFinished, vi } from 'vitest';
import payChannels from '../../../data/tables/payChannel.json';
import adjustCodes from '../../../data/tables/adjustEvent.json';
import { advance } from '../../../tests/kit';
import { packTable } from '../../../tools/tables/pack';
import { client, faults, storage } from '../../engine';
import { logSink } from '../../framework/base/log';
import { boot } from '../../framework/boot';
import { EngineUtil } from '../../framework/EngineUtil';
import { FW } from '../../framework/FW';
import { RefLoader } from '../../framework/ref/RefLoader';
import type { Outcome, PayOrder } from '../../framework/sdk/records';
import { SdkBase } from '../../framework/sdk/SdkBase';
import { SdkConfig } from '../../framework/sdk/SdkConfig';
import type { CmdPlayer } from '../../netProto/messages';
import { AntiAddictionUtil } from '../AntiAddictionUtil';
import { Game } from '../Game';
import { GameCollect } from '../GameCollect';
import { RefMgr } from '../ref/RefMgr';
import { adapterOf } from './adapters';
import type { Place } from './adapters';
import { adjustEventOf } from './adjustEvents';
import { AppSdk, ShareType } from './AppSdk';
import { AppSdkConfig } from './AppSdkConfig';

/**
 * Each entry is the level followed by the logged parts, without the first part, as in `warn 充值成功`.
 * Tests compare whole entries, so a change in the text of a log call shows up here.
 */
const lines: string[] = [];
const tips: string[] = [];
/** Reasons that hold the veil. */
const veil = new Set<string>();
/**
 * Resolves to undefined, which callers take as no answer from the server. It stands for both
 * `send` and `sendQuiet`, so its calls don't tell which of the two was used.
 */
const send = vi.fn(async () => undefined);
let player: Partial<CmdPlayer> | undefined;

// The current members are read before anything is replaced, because the callback registered below
// needs them to put `Game` and `FW` back.
beforeEach(() => {
  const { RefMgr: tables, ModelMgr, CtrlMgr, AppNetwork, AppSdk: facade } = Game;
  const { SdkConfig: channel } = FW;
  player = undefined;
  // Runs after the `afterEach` hooks. This matters because the hook below calls `openAs`, which
  // writes a new facade into `Game.AppSdk`; only afterwards does the earlier one return.
  onTestFinished(() => {
    Object.assign(Game, { RefMgr: tables, ModelMgr, CtrlMgr, AppNetwork, AppSdk: facade });
    FW.SdkConfig = channel;
  });
  vi.spyOn(logSink, 'write').mockImplementation((level, ...parts) => void lines.push(`${level} ${parts.slice(1).join(' ')}`));
  vi.spyOn(Game, 'showTip').mockImplementation((text) => void tips.push(text));
  // Stands in for the loaded table file and has to be in place before `new RefMgr()` below. The
  // two real tables are packed from their JSON, while `shareInfo` has a single row, the one that
  // the sharing test expects to find.
  vi.spyOn(RefLoader, 'getRefJson').mockReturnValue({
    payChannel: packTable(payChannels),
    adjustEvent: packTable(adjustCodes),
    shareInfo: packTable([{ key: 'meirirenwu', icon: 'town.png', desc: 'Tasks' }]),
  });
  FW.SdkConfig = new SdkConfig();
  FW.SdkConfig.parseBackgroundData({
    gameConfig: { channelCode: 'desktop-01', smallChannelSimpleName: 'desktop', payUrl: 'http://pay' },
    updateConfig: {},
  });
  Object.assign(Game, {
    RefMgr: new RefMgr(),
    AppNetwork: { send, sendQuiet: send },
    ModelMgr: {
      ModelMultiLanguage: { getLanguageContent: (text: string) => text },
      ModelPlayer: { getCmdPlayer: () => player },
      ModelRecharge: { getRechargeObj: () => undefined, loadRecharge: async () => undefined },
      ModelServer: { getEnterServerIdOrPid: () => 1, getServerInfoById: (id: number) => ({ name: `Local ${id}` }) },
    },
    CtrlMgr: {
      CtrlLoading: {
        // The fake veil keeps keys, not a count, so showing the same key twice still needs just
        // one removal.
        showLoading: (key: string) => veil.add(key),
        removeLoadingByKey: (key: string) => veil.delete(key),
      },
    },
  });
  // Emptied last, so that lines logged by the setup itself don't count. The arrays are shared by
  // the tests and referred to by the spies, hence they are cut to length zero and not replaced.
  lines.length = tips.length = 0;
  veil.clear();
  send.mockClear();
});

afterEach(() => {
  // Takes the edition out of `boot` again, so the next test starts with none unless it opens one
  // itself.
  openAs(undefined);
  vi.restoreAllMocks();
});

/** The facade of an edition. */
function openAs(sdkType: string | undefined, switches: Partial<typeof boot> = {}): AppSdk {
  // `switches` come last and can therefore override the two defaults. Other `boot` fields that a
  // test passes, such as `_noLoginView_`, are not cleared by a later call, so the test has to do
  // that.
  Object.assign(boot, { __sdkType: sdkType, _isNativeApp_: undefined }, switches);
  // Comes after the change to `boot` and before the new facade, so that the edition is worked out
  // from the new fields and not from those of an earlier call.
  AppSdkConfig.instance.resetSdkType();
  return (Game.AppSdk = new AppSdk());
}

/** A platform that answers as a test wants it. */
class Platform extends SdkBase {
  /**
   * Tests set the fields below to script the answers. An outcome of undefined means success and a
   * text means failure.
   */
  static override readonly __cname: string = 'Platform';

  /**
   * An empty text here makes `createOrder` answer without a usable order; `reason` then decides
   * which tip the player sees.
   */
  queryId: string | undefined = 'q1';
  /** Why there is no order. */
  reason: string | undefined;
  result: Outcome;
  refusal: Outcome;
  orders: PayOrder[] = [];

  override async createOrder(order: PayOrder): Promise<PayOrder> {
    // Keeps a copy, so the record shows the order as it was when it arrived, even if the caller
    // changes the object later.
    this.orders.push({ ...order });
    // Without a reason the spread adds nothing, and the answer has no `refusal` key at all.
    return { ...order, queryId: this.queryId, ...(this.reason && { refusal: this.reason }) };
  }

  override async pay(): Promise<Outcome> {
    if (this.result === 'crash') throw new Error('The platform is gone');
    return this.result;
  }

  override isCheckUserInfo(): boolean {
    // Compares with undefined, so an empty text also switches the check on and counts as a
    // refusal, one without words for a tip.
    return this.refusal !== undefined;
  }

  override async checkUserInfo(): Promise<Outcome> {
    return this.refusal;
  }
}

/**
 * Replaces the getter on this one facade, so the facade's own logic runs unchanged while its calls
 * to the platform land on the given object.
 */
function openOn(platform: SdkBase, sdkType?: string): AppSdk {
  const sdk = openAs(sdkType);
  vi.spyOn(sdk, 'sdk', 'get').mockReturnValue(platform);
  return sdk;
}

describe('the adapter', () => {
  // Each row gives the edition, the adapter on WeChat and the one elsewhere; undefined means that
  // none fits. The `constructor` row guards the lookup: a plain object inherits a member of that
  // name, which must not pass for an adapter.
  it.each([
    ['Dravo_qorv', 'SdkKelvo_QORV', undefined],
    ['Dravo_tavi_gosa', 'SdkKelvo_QORV_TAVI_GOSA', undefined],
    ['Dravo_vano', 'SdkKelvo_QORV_VANO', undefined],
    ['Dravo_kupe', 'SdkKelvo_KUPE', undefined],
    ['Dravo_kupe_dori', 'SdkKelvo_KUPE_DORI', undefined],
    ['Dravo_kupe_fena', 'SdkKelvo_KUPE_FENA', undefined],
    ['Dravo_wxpomri', 'SdkKelvoWXPomri', undefined],
    ['Dravo_qq', undefined, 'SdkKelvoQQ'],
    ['Dravo', undefined, 'SdkKelvo'],
    ['Dravo_xcx_tavi', undefined, 'SdkKelvo'],
    ['vivoqg', undefined, 'SdkVivoQG'],
    ['xiaomiqg', undefined, 'SdkXiaoMiQG'],
    ['oppoqg', undefined, 'SdkOppoQG'],
    ['Dravo_app', undefined, 'SdkKelvo_Native'],
    ['haiwai_android', undefined, 'SdkHaiwai_Native'],
    ['haiwai_ios', undefined, 'SdkHaiwai_iOS'],
    ['constructor', undefined, undefined],
    [undefined, 'WxSdk', 'SdkOwn'],
  ])('of edition %s is %s on WeChat, else %s', (sdkType, onWeiXin, elsewhere) => {
    const nameOf = (place: Place): string | undefined => {
      const Adapter = adapterOf(sdkType, place);
      return Adapter && new Adapter().className;
    };
    expect(nameOf({ onWeiXin: true, onNative: false })).toBe(onWeiXin);
    expect(nameOf({ onWeiXin: false, onNative: false })).toBe(elsewhere);
    // The native shell uses the same adapter as other places, except that the game's own one has a
    // separate native class.
    const shell = elsewhere === 'SdkOwn' ? 'SdkOwnNative' : elsewhere;
    expect(nameOf({ onWeiXin: false, onNative: true })).toBe(shell);
  });

  it.each([
    { sdkType: 'Dravo_app', switches: {}, onNative: false, found: undefined },
    { sdkType: 'haiwai_android', switches: { _isNativeApp_: 1 }, onNative: false, found: undefined },
    { sdkType: 'haiwai_android', switches: { _isNativeApp_: 1 }, onNative: true, found: 'haiwai_android' },
    { sdkType: 'Dravo', switches: {}, onNative: false, found: 'Dravo' },
  ])(
    'is our own when a build for the app is opened in a browser: $sdkType, $onNative',
    ({ sdkType, switches, onNative, found }) => {
      vi.spyOn(EngineUtil, 'onNative', 'get').mockReturnValue(onNative);
      const sdk = openAs(sdkType, { ...switches, _noLoginView_: 1 });
      // When the edition is dropped, the switch that hides the login view must go with it, since
      // the player then needs that view. `found && 1` expresses this: undefined without an
      // edition, otherwise the 1 that was passed in.
      expect([sdk.sdkType, boot._noLoginView_, sdk.isSdkKelvo]).toEqual([found, found && 1, found === 'Dravo']);
      expect(sdk.getUserType()).toBe(found ? 100 : 0);
      // `openAs` doesn't reset this switch, so it would leak into the next test.
      boot._noLoginView_ = undefined;
    },
  );
});

describe('a payment', () => {
  const extra = '{"fromType":"rechargeTax"}';
  let platform: Platform;

  // Only product 2 is on sale, and its price is a text. The player's id is a bigint. The order is
  // expected to carry the number 30.5 and the text `900001`, so both conversions are covered.
  beforeEach(() => {
    platform = new Platform();
    player = { id: 900001n };
    vi.spyOn(Game.ModelMgr.ModelRecharge, 'getRechargeObj').mockImplementation((id) =>
      id === 2 ? { linkId: 'p2', payConfig: { id, price: '30.5' } } : undefined,
    );
    vi.spyOn(GameCollect, 'onPayFail').mockReturnValue();
  });

  // `tip` and `line` are what one attempt leaves behind. For instance, `queryId: ''` with the
  // reason `Sold out` shows that reason, and without a reason the general text about a failed
  // order appears.
  it.each([
    { answers: {}, tip: [], line: 'warn 充值成功' },
    { answers: { result: 'payfinish' }, tip: [], line: 'log payfinish' },
    { answers: { result: 'nopay' }, tip: ['没有接入支付'], line: 'log 没有接入支付' },
    { answers: { result: 'No money' }, tip: ['No money'], line: 'log No money' },
    { answers: { result: 'crash' }, tip: [], line: 'error pay exception Error: The platform is gone' },
    { answers: { queryId: '' }, tip: ['创建订单失败,请重试'], line: 'log pay finish' },
    { answers: { queryId: '', reason: 'Sold out' }, tip: ['Sold out'], line: 'log pay finish' },
    { answers: { refusal: 'Too young' }, tip: ['Too young'], line: 'log pay checkUserInfo fail' },
    { answers: { refusal: '' }, tip: [], line: 'log pay checkUserInfo fail' },
  ])('leaves the way free for the next when the platform answers $answers', async ({ answers, tip, line }) => {
    Object.assign(platform, answers);
    const sdk = openOn(platform);
    // The second round is the real check: if a failed attempt left its lock or veil behind, it
    // would be turned away with the tip about a payment in progress.
    for (let round = 0; round < 2; round++) {
      await sdk.pay(2, '', '', extra);
      // The veil is still up when `pay` resolves and is gone 300 ms later, so a test that pays
      // again has to let that time pass first.
      expect([...veil]).toEqual(['app_ppaayy']);
      await advance(300);
      expect([...veil]).toEqual([]);
    }
    expect(tips).toEqual([...tip, ...tip]);
    expect(lines).toContain(line);
    // The check of the user comes before the order, so a refusal there leaves the platform with no
    // order in either round.
    expect(platform.orders.length).toBe('refusal' in answers ? 0 : 2);
  });

  it('describes the order, and lets nobody order twice at once', async () => {
    const sdk = openOn(platform);
    await sdk.pay(2, '', '', extra);
    // No time passes between the two calls, so this one meets the first still in its closing pause
    // and ends with a tip and no order.
    await sdk.pay(2);
    await advance(300);
    expect(tips).toEqual(['正在处理,请稍等...']);
    expect(platform.orders).toEqual([
      {
        playerId: '900001',
        serverid: 1,
        serverName: 'Local 1',
        payurl: 'http://pay',
        price: 30.5,
        orderid: '',
        goodsid: '',
        ratio: 10,
        payRefId: 2,
        channel: 'desktop',
        linkId: 'p2',
        name: '300 diamonds',
        payExtra: extra,
      },
    ]);
  });

  it('of something that isn’t sold ends with a line in the log', async () => {
    await openOn(platform).pay(3);
    // Ordinary log lines are filtered out, which leaves the error as the one thing out of the
    // ordinary: no tip, no order and no veil.
    expect([lines.filter((line) => !line.startsWith('log')), tips, platform.orders, veil.size]).toEqual([
      ['error 后台充值数据没有配置: 3'],
      [],
      [],
      0,
    ]);
  });

  it('asks for the products that nobody could have at the start, and tells why there are none', async () => {
    // Only the first load fails. The spy then falls back to the fake model, which resolves to
    // undefined, so the second payment goes through and adds no further tip.
    const load = vi.spyOn(Game.ModelMgr.ModelRecharge, 'loadRecharge').mockResolvedValueOnce('Busy');
    const sdk = openOn(platform);
    for (const orders of [0, 1]) {
      await sdk.pay(2);
      await advance(300);
      expect([platform.orders.length, tips, veil.size]).toEqual([orders, ['Busy'], 0]);
    }
    expect(load).toHaveBeenCalledTimes(2);
  });

  it('costs testers nothing', async () => {
    vi.spyOn(FW.SdkConfig, 'isTestQuDao').mockReturnValue(true);
    const tell = vi.fn();
    // The common fakes have no `CtrlTip`, so it is added here; the setup builds a new `CtrlMgr`
    // for the next test.
    Object.assign(Game.CtrlMgr, { CtrlTip: { showPanelTipTest: tell } });
    const sdk = openOn(platform);
    await sdk.pay(2, 'Gems', '', extra);
    await sdk.pay(3);
    // The purchase becomes a command to the server. Without an extra text the command ends after
    // the id, with no trailing space.
    expect(send.mock.calls).toEqual([
      ['CmdSystemGmReqMsg', { cmd: `recharge 2 ${extra}` }],
      ['CmdSystemGmReqMsg', { cmd: 'recharge 3' }],
    ]);
    expect(tell).toHaveBeenCalledWith({ tip: '购买：Gems\n (测试提示，不影响外网)' });
    expect(platform.orders).toEqual([]);
  });

  it('waits for the rules that protect minors', async () => {
    vi.spyOn(AntiAddictionUtil.instance, 'isNeedAntiAddiction').mockReturnValue(true);
    const mayPay = vi.spyOn(AntiAddictionUtil.instance, 'antiAddictionCanPay').mockResolvedValue(false);
    await openOn(platform).pay(2);
    await advance(100);
    // The rules are asked about 30 for a price of 30.5, so the fraction is dropped, not rounded
    // up. Their no ends the payment before an order exists.
    expect([mayPay.mock.calls, platform.orders]).toEqual([[[30]], []]);
  });
});

describe('the login at a platform', () => {
  // Only `resetLogin` leads to another try. Another text or a thrown error ends the login with
  // false, and undefined ends it with true.
  it.each([
    { answers: ['resetLogin', 'resetLogin', undefined], success: true },
    { answers: ['resetLogin', 'refused'], success: false },
    { answers: [new Error('gone')], success: false },
  ])('answers once: $answers', async ({ answers, success }) => {
    const platform = new Platform();
    const login = vi.spyOn(platform, 'login').mockImplementation(async () => {
      // The spy records a call before it runs the implementation, so the length minus one is the
      // index of the current call.
      const answer = answers[login.mock.calls.length - 1];
      if (answer instanceof Error) throw answer;
      return answer;
    });
    const told = vi.fn();
    vi.spyOn(faults, 'handle').mockReturnValue();
    const over = openOn(platform, 'Dravo').showSdkLogin(told);
    // A pause lasts more than 600 and at most 700 ms. With three answers the loop sees one login
    // before the first pause ends and two before the second, and the callback stays silent
    // throughout.
    for (let pauses = 1; pauses < answers.length; pauses++) {
      await advance(600);
      expect([told.mock.calls.length, login.mock.calls.length]).toEqual([0, pauses]);
      await advance(100);
    }
    await over;
    expect(told.mock.calls).toEqual([[success]]);
  });

  it('needs no account of the game on the host of WeiXin', async () => {
    // Without an edition and on this host, the facade calls `loginAdvance` and reports success
    // without opening the login panel.
    vi.spyOn(EngineUtil, 'onWeiXinMiniGame', 'get').mockReturnValue(true);
    const platform = new Platform();
    const login = vi.spyOn(platform, 'loginAdvance');
    const told = vi.fn();
    await openOn(platform).showSdkLogin(told);
    expect([login.mock.calls.length, told.mock.calls]).toEqual([1, [[true]]]);
  });
});

describe('the advertising service', () => {
  // A level counts only if it has an event of its own: `Level` 45 does and 12 doesn't. The joined
  // name depends on the kind, with an underscore in `Level_45` but none in `Soldier_Lv7`. A name
  // without a value passes as it is.
  it.each([
    ['Soldier_Lv', 4, undefined],
    ['Soldier_Lv', 7, 'Soldier_Lv7'],
    ['Airbase_Lv', 2, 'Airbase_Lv2'],
    ['Level', 12, undefined],
    ['Level', 45, 'Level_45'],
    ['Draw', undefined, 'Draw'],
  ])('knows %s %s as %s', (name, value, event) => expect(adjustEventOf(name, value)).toBe(event));

  it('hears of the days since registration from overseas editions only', () => {
    const platform = new Platform();
    const tell = vi.spyOn(platform, 'sendAdjustEvent');
    player = { registerTime: 1_700_000_000 };
    // Registration is in seconds and server time in milliseconds. One millisecond past a full day
    // already belongs to day 2, so `Open_D` becomes `Open_D2`.
    Object.assign(Game.ModelMgr, { ModelTime: { millisecondServerTime: 1_700_000_000_000 + 86_400_001 } });
    for (const edition of ['Dravo', 'haiwai_ios']) {
      const sdk = openOn(platform, edition);
      for (const event of ['Open', 'Open_D', 'No_Such']) sdk.sendAdjustEvent(event);
    }
    const code = adjustCodes.find(({ key }) => key === 'Open_D2')!.code;
    // Two calls in total for six events: the first edition sends nothing, and the unknown name
    // ends in the log.
    expect(tell.mock.calls).toEqual([['r8bnsa'], [code]]);
    expect(lines).toContain('error no key in RefAdjustEvent');
  });
});

describe('the notch', () => {
  beforeEach(() => {
    EngineUtil.isFullPhone = true;
    EngineUtil.liuhaiHeight = 44;
    vi.spyOn(EngineUtil, 'isNeedLiuHaiAdjust', 'get').mockReturnValue(true);
  });
  // `EngineUtil` and the storage aren't rebuilt by the common setup. A kept `clientLiuhai` would
  // answer for the next test before its platform is asked.
  afterEach(() => {
    EngineUtil.isFullPhone = false;
    Object.assign(EngineUtil, { appScale: 1, liuhaiHeight: 0 });
    storage.remove('clientLiuhai');
    vi.unstubAllGlobals();
  });

  // `kept` is the stored verdict, `1` for a notch and `0` for none, and a height of 0 goes with
  // the latter. In the last row a bar of 100 at a scale of 2.25 comes to 44.4, and the next whole
  // number, 45, is expected.
  it.each([
    { answer: undefined, kept: '1', height: 44 },
    { answer: false, kept: '0', height: 0 },
    { answer: false, device: { androidVersion: 27 }, kept: '1', height: 44 },
    { answer: true, stored: '0', kept: '0', height: 0 },
    { answer: true, device: { manufacturer: 'Google', barHeight: 100 }, kept: '1', height: 45 },
  ])('is looked for once: $answer, $device', async ({ answer, stored, device, kept, height }) => {
    if (stored) storage.set('clientLiuhai', stored);
    if (device) {
      for (const test of ['onNative', 'onAndroid'] as const) vi.spyOn(EngineUtil, test, 'get').mockReturnValue(true);
      for (const [side, size] of Object.entries({ width: 1440, height: 2960 }))
        vi.spyOn(client, side as 'width', 'get').mockReturnValue(size);
      EngineUtil.appScale = 2.25;
      FW.SdkConfig.nativeDeviceData = device;
    }
    const platform = new Platform();
    const ask = vi.spyOn(platform, 'isLiuhai').mockResolvedValue(answer);
    const sdk = openOn(platform);
    await sdk.checkLiuhai();
    // The repeated call must change nothing. The platform is asked once in all, or not at all if
    // the storage already held a verdict.
    await sdk.checkLiuhai();
    expect([storage.get('clientLiuhai'), EngineUtil.liuhaiHeight, ask.mock.calls.length]).toEqual([kept, height, stored ? 0 : 1]);
  });

  it('is not judged when the screen changes before the platform has told of the device', async () => {
    const platform = new Platform();
    const sdk = openOn(platform);
    await sdk.initLiuhai();
    // The platform gets its answer only after `initLiuhai`. The stored `0` shows that this later
    // answer counts and that no verdict was fixed before.
    vi.spyOn(platform, 'isLiuhai').mockResolvedValue(false);
    await sdk.checkLiuhai();
    expect(storage.get('clientLiuhai')).toBe('0');
  });
});

it('keeps one device id', () => {
  const id = openAs(undefined).getDeviceId();
  // The pattern is that of a random UUID: the third group starts with 4, and the fourth with 8, 9,
  // a or b.
  expect(id).toMatch(/^[\da-f]{8}-[\da-f]{4}-4[\da-f]{3}-[89ab][\da-f]{3}-[\da-f]{12}$/);
  // A new facade gives the same id, so it comes from the storage and not from a field.
  expect(openAs(undefined).getDeviceId()).toBe(id);
  storage.remove('user_deviceId');
});

describe('sharing', () => {
  it.each([true, false])('counts for the task, whatever the platform does: %s', (shares) => {
    const platform = new Platform();
    const share = vi.spyOn(platform, 'shareAppMessage').mockReturnValue(shares);
    expect(openOn(platform).shareAppMessage(ShareType.daily_task)).toBe(shares);
    // The request goes out for both answers of the platform. The last argument is the facade
    // itself, which is why any value is accepted.
    expect(send.mock.calls).toEqual([['CmdShareTaskCheakReqMsg', {}, expect.anything()]]);
    const [picture, title, { cmdShareType }] = share.mock.calls[0]!;
    expect([picture, title, cmdShareType]).toEqual(['res/public/town.png', 'Tasks', 1]);
    expect(tips).toEqual(shares ? [] : ['暂未开放']);
  });
});

describe('videos for a reward', () => {
  // Null means that the row leaves the question open, unlike 0, which is a plain no.
  const unset = { isHaveAd: null, AdUnitId: null };
  const units = { isHaveAd: null, AdUnitId: { 0: 'unit' } };
  it.each([
    { row: { ...units, isHaveAd: 0 }, onHost: true, found: false },
    { row: { ...unset, isHaveAd: 1 }, onHost: true, found: true },
    { row: unset, onHost: true, found: false },
    { row: units, onHost: true, found: true },
    { row: undefined, onHost: true, found: false },
    { row: undefined, onHost: false, found: true },
  ])('are there: $row on a mini-game host $onHost', ({ row, onHost, found }) => {
    vi.spyOn(EngineUtil, 'onQQOrWxGame', 'get').mockReturnValue(onHost);
    const platform = new Platform();
    // The platform says yes in every row, so each false comes from the facade's own rules.
    vi.spyOn(platform, 'isHaveAd').mockReturnValue(true);
    const sdk = openOn(platform);
    vi.spyOn(sdk, 'getRefSDKConfig').mockReturnValue(row as never);
    expect(sdk.isHaveAd()).toBe(found);
  });
});
