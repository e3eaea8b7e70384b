/*
 * Puts two readers of the same channel configuration, the boot's VersionInfo and SdkConfig,
 * through one table of server answers and demands the same result and the same sequence of
 * requests from both. A replaced host.fetch serves the addresses from `files` and notes them in
 * `asked`, so a test fills `files`, runs a reader under waitFor and compares. The later tests hand
 * globals or documents to SdkConfig more directly, to check how it takes over the boot's work and
 * how it reads single switches. Both readers depend on globals and on loader.basePath, so the hook
 * restores these after each test.
 */
import { beforeEach, describe, expect, it, onTestFinished, vi } from 'vitest';
import { adaptToDevice } from '../../../boot/version/device';
import { VersionInfo } from '../../../boot/version/VersionInfo';
import { advance } from '../../../tests/kit';
import { faults, host, loader, readPlatform } from '../../engine';
import { logSink } from '../base/log';
import { boot } from '../boot';
import type { BootGlobals } from '../boot';
import { EngineUtil } from '../EngineUtil';
import { FW } from '../FW';
import { Http } from '../net/Http';
import type { ExtendChannelConfig, VersionRecord } from './channelDocument';
import { SdkConfig } from './SdkConfig';

/** What each address answers in turn; it stays with the last. Nothing stands for a refusal. */
let files: Record<string, unknown[]>;
let asked: string[];
/** Stands for an answer that never comes. */
const LOST = 'lost';

beforeEach(() => {
  const { fetch } = host;
  const { basePath } = loader;
  files = {};
  asked = [];
  host.fetch = async (address) => {
    const name = address.replace(/\?h5t=\d+$/, '');
    asked.push(name);
    // Takes the first answer away while more than one is left, and then repeats the last. For
    // [undefined, own] the first request gets a 404 and the later ones get own; an address without
    // an entry gets a 404 throughout.
    const [answer] = (files[name]?.length ?? 0) > 1 ? files[name]!.splice(0, 1) : (files[name] ?? []);
    // This promise does not settle, so a reader reaches the next address only if it stops waiting
    // by itself.
    if (answer === LOST) return new Promise(() => {});
    // A plain string is sent as JSON too, so '<p>no network</p>' arrives with status 200 and
    // parses well, but to a text and not to a document.
    return answer === undefined ? new Response('', { status: 404 }) : new Response(JSON.stringify(answer));
  };
  vi.spyOn(logSink, 'write').mockReturnValue();
  vi.spyOn(faults, 'complain').mockReturnValue();
  FW.Http = Http.instance;
  onTestFinished(() => {
    host.fetch = fetch;
    loader.basePath = basePath;
    vi.unstubAllGlobals();
    vi.restoreAllMocks();
  });
});

/**
 * A key given as undefined is stubbed as well, which hides whatever that global held before.
 */
function setGlobals(globals: BootGlobals): void {
  for (const [name, value] of Object.entries(globals)) vi.stubGlobal(name, value);
}

/** Lets enough time pass for all that a test has fail. */
async function waitFor<T>(work: Promise<T>): Promise<T> {
  // The work has begun before it is passed in, and time moves on beside it. Awaiting the work
  // first would leave it stuck at its first pause, as advance would not have been called yet.
  const [result] = await Promise.all([work, advance(10_000)]);
  return result;
}

/** What either reader ends with. */
interface Found {
  code: string | undefined;
  isRelease: boolean | undefined;
  basePath: string;
}

async function readAtBoot(): Promise<Found> {
  const info = new VersionInfo();
  await waitFor(new Promise<void>((done) => info.initAppVersionInfo(done)));
  const { backgroundData, isReleaseVersion: isRelease } = info;
  return { code: backgroundData?.gameConfig.channelCode, isRelease, basePath: loader.basePath };
}

/**
 * Takes the steps in the order in which they depend on one another: the record names the type, the
 * channel and perhaps a base path; the address of the update info begins with that base path;
 * loadGameInfo needs type and channel.
 */
async function readLater(): Promise<Found> {
  const config = new SdkConfig();
  const work = async (): Promise<boolean> => {
    await config.initLocalVersionData();
    config.initBasePath();
    await config.getVersionUpdateInfo();
    return config.loadGameInfo(config.getChannelName());
  };
  const isLoaded = await waitFor(work());
  return {
    code: config.getChannelCode(),
    isRelease: isLoaded ? config.isReleaseVersion() : undefined,
    basePath: loader.basePath,
  };
}

describe.each([
  { reader: 'the boot', read: readAtBoot },
  { reader: 'SdkConfig', read: readLater },
])('$reader', ({ read }) => {
  // A flat document has its settings at the top level, a whole one has them divided in two parts.
  // The verCode '105' equals the record's version_code, so the build is not ahead; '104' puts it
  // ahead (105 > 104) and sends the reader on to the review channel.
  const flat = (channelCode: string): object => ({ channelCode, serverList: [], lastUpdateVerCode: '1', hideAd: '1' });
  const whole = (channelCode: string, verCode = '105'): object => ({ gameConfig: { channelCode }, updateConfig: { verCode } });
  const record: VersionRecord = { channel: 'web', channel_check: 'review', version_code: '105', version_type: '2' };

  it.each<{
    title: string;
    record?: VersionRecord;
    merged?: number;
    answers: Record<string, unknown[]>;
    asked: string[];
    found: Partial<Found>;
  }>([
    { title: 'a flat document', merged: 1, answers: { 'a/web': [flat('w')] }, asked: ['a/web'], found: { code: 'w' } },
    { title: 'one in parts', answers: { 'a/web': [whole('w')] }, asked: ['a/web'], found: { code: 'w' } },
    {
      title: 'one in parts where flat ones are usual',
      merged: 1,
      answers: { 'a/web': [whole('w')] },
      asked: ['a/web'],
      found: { code: 'w' },
    },
    {
      title: 'a whole one after a flat one that nobody can split',
      answers: { 'a/web': [flat('w')], 'b/web': [whole('w')] },
      asked: ['a/web', 'b/web'],
      found: { code: 'w' },
    },
    {
      title: 'the first address again after all have failed',
      answers: { 'a/web': [undefined, whole('w')], 'b/web': ['<p>no network</p>'] },
      asked: ['a/web', 'b/web', 'c/web', 'a/web'],
      found: { code: 'w' },
    },
    {
      title: 'the next address after one that never answers',
      answers: { 'a/web': [LOST], 'b/web': [whole('w')] },
      asked: ['a/web', 'b/web'],
      found: { code: 'w' },
    },
    {
      title: 'the review channel for a build that is ahead',
      answers: { 'a/web': [whole('w', '104')], 'r/review': [undefined, whole('r')] },
      asked: ['a/web', 'r/review', 'r/review'],
      found: { code: 'r', isRelease: false },
    },
    {
      title: 'no review of a test channel',
      record: { ...record, isTestQuDao: 1 },
      answers: { 'a/web': [whole('w', '104')] },
      asked: ['a/web'],
      found: { code: 'w' },
    },
    {
      title: 'a direct address instead of the lists',
      record: { ...record, bgDataUrl: 'x' },
      answers: { x: [undefined, whole('w', '104')] },
      asked: ['x', 'x'],
      found: { code: 'w' },
    },
    {
      title: 'nothing for an unknown type',
      record: { ...record, version_type: 7 },
      answers: {},
      asked: [],
      found: { code: undefined, isRelease: undefined },
    },
    {
      title: 'resources at their own place',
      record: { ...record, urlBasePath: 'v7/' },
      answers: { 'a/web': [whole('w')] },
      asked: ['a/web'],
      found: { code: 'w', basePath: 'v7/' },
    },
    {
      title: 'resources at the usual place',
      record: { ...record, urlBasePath: '' },
      answers: { 'a/web': [whole('w')] },
      asked: ['a/web'],
      found: { code: 'w' },
    },
  ])('finds $title', async ({ record: own = record, merged = 0, answers, asked: expected, found }) => {
    // The globals that could supply a record or update info are blanked, so both readers have to
    // request the files. Three addresses under type 2 let a case show that the fourth try returns
    // to the first.
    setGlobals({
      _mergeBackground_: merged,
      tmConfigUrl: { 2: ['a/{0}', 'b/{0}', 'c/{0}'] },
      tmConfigUrlTest: { 2: ['r/{0}'] },
      gVersionInfo: undefined,
      gVersionUpdateInfo: undefined,
      _switchCheckGame_: undefined,
    });
    loader.basePath = 'v1/';
    // An empty urlBasePath counts as none, hence || and not ??: '' leaves 'v1/', while 'v7/'
    // replaces it.
    const basePath = own.urlBasePath || 'v1/';
    const updateInfo = `${basePath}versionUpdateInfo_105.json`;
    // Both version files refuse once before they answer, so the cases cover a retry of each. The
    // record lies under 'v1/' even if it names another base path, because it has to be read before
    // that path is known.
    files = { ...answers, 'v1/versionInfo.json': [undefined, own], [updateInfo]: [undefined, { switchCheckGame: 0 }] };
    expect(await read()).toEqual({ isRelease: true, basePath, ...found });
    const updates = own.isTestQuDao ? [] : [updateInfo, updateInfo];
    expect(asked).toEqual(['v1/versionInfo.json', 'v1/versionInfo.json', ...updates, ...expected]);
  });
});

const configured = (extendChannelConfig: ExtendChannelConfig, more?: object): SdkConfig => {
  const config = new SdkConfig();
  config.parseBackgroundData({ gameConfig: { channelCode: 'w', extendChannelConfig, ...more }, updateConfig: {} });
  return config;
};

it('takes over what the boot has read', async () => {
  setGlobals({
    _mergeBackground_: 1,
    _switchCheckGame_: undefined,
    gVersionInfo: { channel: 'web', version_code: 105, version_type: 2, language: 'zh-CN' },
    gVersionUpdateInfo: undefined,
    tmConfigUrl: { 2: ['a/{0}'] },
  });
  const info = new VersionInfo();
  files = {
    'versionUpdateInfo_105.json': [{ switchCheckGame: 0 }],
    'a/web': [
      { channelCode: 'w', serverList: [1], channelUrl: 't/{0}', lastUpdateVerCode: '9', switchCheckGame: '1', bridgeUrl: 'b' },
    ],
  };
  await waitFor(new Promise<void>((done) => info.initAppVersionInfo(done)));
  vi.stubGlobal('AppVersionInfo', info);
  asked = [];

  const config = new SdkConfig();
  // Has to be set before loadGameInfo, which compares it while parsing: 8 is less than '9', so
  // isUpdateApk answers true.
  config.nativeDeviceData = { lastUpdateVerCode: 8 };
  await config.initLocalVersionData();
  expect(await config.getVersionUpdateInfo()).toEqual({ switchCheckGame: 0 });
  expect(await config.loadGameInfo('web')).toBe(true);
  expect(asked).toEqual([]);
  // The flat record has been split: channelCode goes to gameConfig, switchCheckGame to the
  // extendChannelConfig inside it, lastUpdateVerCode to updateConfig. serverList and channelUrl
  // stay on top, bridgeUrl does not appear, and _bgDataUrl tells which address answered.
  expect(config.backgroundData).toEqual({
    serverList: [1],
    channelUrl: 't/{0}',
    gameConfig: { channelCode: 'w', extendChannelConfig: { switchCheckGame: '1' } },
    updateConfig: { lastUpdateVerCode: '9' },
    _bgDataUrl: 'a/web',
  });
  expect([config.getChannelNameAndType(), config.isUpdateApk()]).toEqual(['w 2 zh-CN', true]);
  // The version's own word outranks the channel's
  expect([info.isSwitchCheckGame(), config.isSwitchCheckGame()]).toEqual([false, false]);

  // The first answer is the address of the merged document, which is then remembered. The white
  // list still wins afterwards, as it is checked before the remembered value and fills 't/{0}'
  // with the channel code 'w'.
  expect(config.getServerListUrl()).toBe('a/web');
  config.isUseWhiteList = true;
  expect(config.getServerListUrl()).toBe('t/w');
});

// The build is ahead (105 against 104), but channel_check equals the channel code just loaded,
// which rules a review out. So the review address is not asked and the build counts as released.
it('sees no review when the channel is that of the review already', async () => {
  setGlobals({
    gVersionInfo: { channel: 'web', channel_check: 'w', version_code: 105, version_type: 2 },
    tmConfigUrl: { 2: ['a/{0}'] },
    tmConfigUrlTest: { 2: ['r/{0}'] },
  });
  files = { 'a/web': [{ gameConfig: { channelCode: 'w' }, updateConfig: { verCode: 104 } }] };
  const config = new SdkConfig();
  await config.initLocalVersionData();
  await waitFor(config.loadGameInfo('web'));
  expect([asked, config.isReleaseVersion()]).toEqual([['a/web'], true]);
});

// The rows cover set, unset and malformed switches. toBe checks that '15' comes back as the number
// 15, while 'many' gives way to the default 3. Flags differ in strictness: '2' counts as off for
// isSSL but as on for antiAddiction.
it.each<{ set: ExtendChannelConfig; read: (config: SdkConfig) => unknown; value: unknown }>([
  { set: {}, read: (config) => config.getServerListCount(), value: 10 },
  { set: { serverListCount: '15' }, read: (config) => config.getServerListCount(), value: 15 },
  { set: { createPlayerLimitNum: 'many' }, read: (config) => config.createPlayerLimitNum, value: 3 },
  { set: { createPlayerLimitNum: 5 }, read: (config) => config.createPlayerLimitNum, value: 5 },
  { set: { isSSL: true }, read: (config) => config.isNetSSL(), value: true },
  { set: { isSSL: '2' }, read: (config) => config.isNetSSL(), value: false },
  { set: {}, read: (config) => config.isOpenActivityCdKey(), value: true },
  { set: { activityCdKey: 0 }, read: (config) => config.isOpenActivityCdKey(), value: false },
  { set: { hideVipShop: 1 }, read: (config) => config.isShowVipShop(), value: false },
  { set: {}, read: (config) => config.isNeedAntiAddiction(), value: false },
  { set: { antiAddiction: '0' }, read: (config) => config.isNeedAntiAddiction(), value: false },
  { set: { antiAddiction: '2' }, read: (config) => config.isNeedAntiAddiction(), value: true },
  { set: {}, read: (config) => config.isChannelConnectIp(), value: true },
  { set: { connectName: 1 }, read: (config) => config.isChannelConnectIp(), value: false },
  { set: { connectName: 1, connectIp: 1 }, read: (config) => config.isChannelConnectIp(), value: true },
  { set: { androidHidePay: 1 }, read: (config) => config.isHidePay(), value: true },
  { set: { iosHidePay: 1 }, read: (config) => config.isHidePay(), value: false },
])('answers $value for $set', ({ set, read, value }) => {
  vi.spyOn(EngineUtil, 'onAndroid', 'get').mockReturnValue(true);
  expect(read(configured(set))).toBe(value);
});

it('keeps the list of former servers as it was first read', () => {
  const config = new SdkConfig();
  // Without a configuration the list is empty. This empty answer is not kept, or the next read
  // could not give ['3', '7'].
  expect(config.getFormerServerList()).toEqual([]);
  const parse = (formerServerList: string): void =>
    config.parseBackgroundData({ gameConfig: { extendChannelConfig: { formerServerList } }, updateConfig: {} });
  parse('3, 7');
  expect(config.getFormerServerList()).toEqual(['3', '7']);
  parse('8');
  expect(config.getFormerServerList()).toEqual(['3', '7']);
});

// `shown` is the answer for a released build, `inReview` for one in review: '1' shows payment in
// the former alone, '2' in both. showPay goes before the platform's switch, so 0 beats
// androidShowPay '2'. The record's own value goes before the channel's; an empty one counts as
// unset, while '0' turns payment off.
it.each<{ local?: string; set: ExtendChannelConfig; shown: boolean; inReview: boolean }>([
  { set: {}, shown: false, inReview: false },
  { set: { showPay: '1' }, shown: true, inReview: false },
  { set: { showPay: 2 }, shown: true, inReview: true },
  { set: { androidShowPay: '1', iosShowPay: '2' }, shown: true, inReview: false },
  { set: { showPay: 0, androidShowPay: '2' }, shown: false, inReview: false },
  { local: '', set: { showPay: '2' }, shown: true, inReview: true },
  { local: '0', set: { showPay: '2' }, shown: false, inReview: false },
])('shows payment ($shown, in a review $inReview) for "$local" and $set', async ({ local, set, shown, inReview }) => {
  vi.spyOn(EngineUtil, 'onAndroid', 'get').mockReturnValue(true);
  const answers: boolean[] = [];
  for (const isReleaseVersion of [true, false]) {
    const backgroundData = { gameConfig: { extendChannelConfig: set }, updateConfig: {} };
    setGlobals({
      gVersionInfo: { version_type: 2, showPay: local },
      AppVersionInfo: Object.assign(new VersionInfo(), { backgroundData, isReleaseVersion }),
    });
    const config = new SdkConfig();
    await config.initLocalVersionData();
    await config.loadGameInfo('web');
    answers.push(config.isShowPay());
  }
  expect(answers).toEqual([shown, inReview]);
});

const ANDROID = 'Mozilla/5.0 (Linux; Android 14; Pixel 8) Mobile';
const IPHONE = 'Mozilla/5.0 (iPhone; CPU iPhone OS 17_0)';

// The first and third rows share a phone and differ in 'NativeShell', which moves the channel from
// 'web' to 'android' while the type stays the same. A language list of its own is expected for the
// iPhone alone.
it.each([
  { agent: `${ANDROID} NativeShell`, type: 'haiwai_android', channel: 'android', languages: 'all' },
  { agent: `${IPHONE} NativeShell`, type: 'haiwai_ios', channel: 'ios', languages: 'ios' },
  { agent: ANDROID, type: 'haiwai_android', channel: 'web', languages: 'all' },
  { agent: 'Mozilla/5.0 (X11; Linux x86_64)', type: 'haiwai_native', channel: 'pc', languages: 'all' },
])('turns the switches of one package to $agent', async ({ agent, type, channel, languages }) => {
  const [all, ios] = [{ all: { url: '' } }, { ios: { url: '' } }];
  setGlobals({
    __sdkType: 'haiwai_native',
    _custom_language_info: all,
    _custom_language_info_ios: ios,
    channel_name: undefined,
    channel_check_name: undefined,
    tmConfigUrl: undefined,
    tmConfigUrlTest: { 2: ['own'] },
    gVersionInfo: { channel: 'web', channel_android: 'android', channel_ios: 'ios', channel_pc: 'pc' } as VersionRecord,
  });
  // Must come before SdkConfig reads the record, since it changes the globals that SdkConfig
  // starts from.
  adaptToDevice(readPlatform(agent));
  const config = new SdkConfig();
  await config.initLocalVersionData();
  expect([boot.__sdkType, config.getChannelName(), Object.keys(boot._custom_language_info!)]).toEqual([
    type,
    channel,
    [languages],
  ]);
  // The missing list of addresses has been filled in under type 2, with {0} left open for the
  // channel name, while the list that the package brought itself stays as it was.
  expect([boot.tmConfigUrl?.[2]?.[0], boot.tmConfigUrlTest]).toEqual([
    expect.stringMatching(/^https:.*\/infocenter\/static\/upgrade\/json\/\{0\}\.json$/),
    { 2: ['own'] },
  ]);
});
