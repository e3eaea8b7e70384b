/*
 * Follows reports of start steps and uncaught errors from the game's calls to a local server that
 * really receives them over HTTP. One site serves the whole run, while `beforeEach` renews its
 * routes, the models in `Game` and the configuration. Tests change `account`, `role`, `servers`
 * and `time`, which the models read at the time of a call, then trigger a report and wait until
 * `received` shows it. Calls to the analytics of mini games and to `alert` are recorded in the
 * process instead.
 */
import { beforeAll, beforeEach, describe, expect, it, onTestFinished, vi } from 'vitest';
import { reports } from '../../localserver/reports';
import type { Question, Routes } from '../../localserver/web';
import { serveSite } from '../../localserver/site';
import { client, clock, host } from '../engine';
import { logSink } from '../framework/base/log';
import type { BootGlobals } from '../framework/boot';
import { EngineUtil } from '../framework/EngineUtil';
import { FW } from '../framework/FW';
import { Http } from '../framework/net/Http';
import { SdkConfig } from '../framework/sdk/SdkConfig';
import type { CmdUserPlayer } from '../netProto/accounts';
import type { CmdPlayer } from '../netProto/messages';
import { resetOnerror } from './ErrorReport';
import { Game } from './Game';
import { GameCollect } from './GameCollect';
import { ModelServer } from './model/ModelServer';

type Fields = Record<string, string>;

const VERSION = { channel: 'desktop-01', version_code: '100', version_name: '1.0.0', version_type: '2', language: 'en-US' };

/**
 * The site is given this one object; `beforeEach` overwrites its routes in place, so reports of an
 * earlier test are gone without a restart of the server.
 */
const http: Routes['http'] = {};
/**
 * Calls the route directly, so reading the reports causes no request of its own.
 */
const received = () => http['/reports']!({} as Question) as { steps: Fields[]; errors: Fields[] };
let address: string;
/**
 * The models made in `beforeEach` read these two through closures, so a test may assign them after
 * the setup.
 */
let account: object | undefined;
let role: CmdPlayer | undefined;
const servers = new ModelServer();
const time: { millisecondServerTime?: number } = {};

beforeAll(async () => {
  const site = await serveSite('build/site', { routes: { http, sockets: {} } });
  address = new URL(site.address).origin;
  // Vitest runs a function returned from `beforeAll` after the last test.
  return () => site.close();
});

beforeEach(async () => {
  const { fetch: formerFetch } = host;
  const { SdkConfig: formerConfig } = FW;
  const { AppSdk, ModelMgr } = Game;
  Object.assign(http, reports());
  // The platform's own `fetch`, so reports travel to the local site.
  host.fetch = fetch;
  // Keeps the output quiet and records the calls, which the test of rejected promises examines.
  vi.spyOn(logSink, 'write').mockReturnValue();
  account = undefined;
  role = undefined;
  const ModelPlayer = { getCmdPlayer: () => role };
  Game.ModelMgr = { ModelPlayer, ModelServer: servers, ModelTime: time } as typeof ModelMgr;
  Game.AppSdk = { getDeviceId: () => 'device-1', getAccountInfo: () => account } as typeof AppSdk;
  FW.Http = Http.instance;
  await start(VERSION, {
    _trackHost_: address,
    _clientLogUrl_: `${address}/plover_log/servlet/ClientLogServlet`,
  });
  // Counted after `start`, so timers that the setup leaves running don't hold up the end of the
  // test. The wait must come before `fetch` and the models are put back, or a late request would
  // meet the wrong ones.
  const { timerCount } = clock;
  onTestFinished(async () => {
    // Whoever still waits for an answer has a timer
    await vi.waitFor(() => expect(clock.timerCount).toBe(timerCount));
    host.fetch = formerFetch;
    FW.SdkConfig = formerConfig;
    Object.assign(Game, { AppSdk, ModelMgr });
    vi.unstubAllGlobals();
    vi.restoreAllMocks();
  });
});

/**
 * Tests call this again for another version. Globals that the second call doesn't name keep their
 * values from `beforeEach`, so `_trackHost_` stays set unless a test empties it. The stubs come
 * before the new `SdkConfig`, which is set up under them.
 */
async function start(version: typeof VERSION, globals: BootGlobals = {}): Promise<void> {
  const all = { tmConfigUrl: { 0: [''], 2: [''] }, gVersionInfo: version, ...globals };
  for (const [name, value] of Object.entries(all)) vi.stubGlobal(name, value);
  for (const [side, size] of Object.entries({ width: 390, height: 844 }))
    vi.spyOn(client, side as 'width', 'get').mockReturnValue(size);
  FW.SdkConfig = new SdkConfig();
  await FW.SdkConfig.initLocalVersionData();
}

/**
 * Makes one platform flag true until `restoreAllMocks` at the end of the test; flags add up when
 * several are set.
 */
const on = (place: 'onNative' | 'onAndroid' | 'onWeiXinMiniGame' | 'onQQOrWxGame'): unknown =>
  vi.spyOn(EngineUtil, place, 'get').mockReturnValue(true);

const player = { id: 900001n, level: 7, name: 'Mira' } as CmdPlayer;

describe('steps of the start', () => {
  // Sends one step and returns it as the server got it. It waits for exactly one report more than
  // before, so steps must be sent one after another.
  const sent = async (name: string, state?: string): Promise<Fields> => {
    const { length } = received().steps;
    GameCollect.collect(name, state);
    await vi.waitFor(() => expect(received().steps).toHaveLength(length + 1));
    return received().steps.at(-1)!;
  };

  it('reach the operator with all that he wants to know, in his order', async () => {
    // Comparing the entries checks the order of the fields too, which comparing objects would not.
    // Without an account, `kingdom` carries the name of the step and `serverId` is empty.
    expect(Object.entries(await sent('load_gameInfo'))).toEqual([
      ['APIVersion', '0.6.0'],
      ['udId', 'device-1'],
      ['serverId', ''],
      ['kingdom', 'load_gameInfo'],
      ['phylum', '8.2'],
      ['status', 'null'],
      ['source', 'browser'],
      ['creative', 'desktop-01'],
      ['clientVersion', '1.0.0'],
      ['gameId', '4'],
      ['phone', ''],
      ['system', ''],
      ['ratio', '390*844'],
      ['extra', ''],
      ['simulator', '0'],
      ['h5t', expect.stringMatching(/^\d+$/)],
    ]);
  });

  it('tell the server once there is an account, and the last network failure once', async () => {
    account = {};
    servers.selectServerId = 12;
    expect(await sent('_sdk_login_ok')).toMatchObject({ serverId: '12', kingdom: '10012', phylum: '1006' });
    // The failure waits through a step that goes well, is sent with the first that fails, and is
    // missing from the second.
    FW.errorLog = 'connectTime = 6000';
    expect(await sent('player_login', 'ok')).toMatchObject({ status: 'ok', extra: '' });
    expect(await sent('player_login', 'fail')).toMatchObject({ status: 'fail', extra: 'error:connectTime = 6000' });
    expect(await sent('player_login', 'fail')).toMatchObject({ extra: '' });
  });

  it('tell the device that the native shell knows', async () => {
    on('onNative');
    on('onAndroid');
    FW.SdkConfig.nativeDeviceData = { model: 'P7', systemVersion: '13', deviceId: 'd7', simulator: 1 };
    FW.errorLog = 'lost';
    const device = { source: 'android', phone: 'P7', system: '13', simulator: '1', extra: 'deviceid:d7,error:lost' };
    expect(await sent('player_login', 'fail')).toMatchObject(device);
  });

  it.each([
    ['of a test channel', () => start({ ...VERSION, version_type: '0' })],
    ['of a version under review', () => vi.spyOn(FW.SdkConfig, 'isReleaseVersion').mockReturnValue(false)],
    ['that nobody wants to know', () => start(VERSION, { _trackHost_: '' })],
  ])('%s stay here', async (_, prepare) => {
    await prepare();
    // Watched only after `prepare`, so requests of the setup don't count.
    const fetch = vi.spyOn(host, 'fetch');
    GameCollect.collectStart();
    // Lets promise callbacks that are already due run first; otherwise a request sent a moment
    // later would go unnoticed.
    await new Promise(setImmediate);
    expect(fetch).not.toHaveBeenCalled();
  });
});

it('tells the analytics of a mini game only what its host has them for', () => {
  const told: string[] = [];
  // Builds an object whose methods each note their own name in `told` when called.
  const reportsOf = (...names: string[]) => Object.fromEntries(names.map((name) => [name, () => told.push(name)]));
  vi.stubGlobal('wx', {
    aldSendOpenid: (id: string) => told.push(id),
    aldLevel: reportsOf('onInitLevel', 'onSetLevel', 'onPayFail'),
    aldStage: reportsOf('onStart'),
  });
  role = player;
  const play = (openId: string): string[] => {
    // Emptied in place because the stubs hold this very array; the result is a copy for the same
    // reason.
    told.length = 0;
    // Each id is sent twice but expected once. Every round uses a new id, so one remembered from
    // before can't hide a call.
    for (const id of [openId, openId]) GameCollect.sendOpenId(id);
    GameCollect.onInitLevel();
    GameCollect.onUpdateLevel();
    GameCollect.onStageStart(1, 2);
    GameCollect.onStageEnd(1, 2, true, '');
    return [...told];
  };
  expect(play('a')).toEqual([]);
  on('onQQOrWxGame');
  expect(play('b')).toEqual(['b', 'onStart']);
  // The flag set before still holds, so this round has both and adds the two level reports.
  on('onWeiXinMiniGame');
  expect(play('c')).toEqual(['c', 'onInitLevel', 'onSetLevel', 'onStart']);
});

describe('errors that nobody has caught', () => {
  // Shared by the tests of this group: listeners added through the stubbed `addEventListener` land
  // here, and `fail` dispatches to them.
  const page = new EventTarget();
  const alert = vi.fn();
  // A plain `Event` has no `message`, `error` or `reason`, so they are assigned onto it.
  const fail = (type: 'error' | 'unhandledrejection', fields: object): unknown =>
    page.dispatchEvent(Object.assign(new Event(type), fields));
  // A fixed stack keeps the expected texts independent of where this file creates the error.
  const error = Object.assign(new Error('no hero'), { stack: 'at Hero.ts:7' });

  beforeEach(() => {
    // Aborting removes all listeners of a test at once; left on `page`, they would report the next
    // test's errors as well.
    const listening = new AbortController();
    vi.stubGlobal('addEventListener', (type: string, listener: EventListener) =>
      page.addEventListener(type, listener, { signal: listening.signal }),
    );
    vi.stubGlobal('alert', alert.mockClear());
    onTestFinished(() => listening.abort());
  });

  it('reach the operator with all that he needs to find them', async () => {
    resetOnerror();
    role = player;
    servers.tlCmdUserPlayer = [{ serverId: 3, playerId: player.id } as CmdUserPlayer];
    // Months count from 0, so these parts are 3:04:05 on 2 January in local time, as `date` has it
    // below.
    time.millisecondServerTime = new Date(2030, 0, 2, 3, 4, 5).getTime();
    onTestFinished(() => {
      servers.tlCmdUserPlayer = [];
      time.millisecondServerTime = undefined;
    });
    fail('error', { message: 'Uncaught no hero', error });
    await vi.waitFor(() => expect(received().errors).toHaveLength(1));
    expect(Object.entries(received().errors[0]!)).toEqual([
      ['type', '1'],
      ['platform', 'PC'],
      ['deviceModel', 'default'],
      ['channel', 'desktop-01 2 en-US'],
      ['serverId', '3'],
      ['playerId', '900001'],
      ['codeVersion', '100'],
      ['resVersion', '100'],
      ['date', '2030-01-02  03:04:05'],
      ['subType', '1'],
      ['errorLog', 'Uncaught no hero\nat Hero.ts:7'],
      ['reason', 'Uncaught no hero'],
    ]);
    expect(alert).toHaveBeenCalledWith('Please give the screenshot to the developer\nUncaught no hero\nat Hero.ts:7');
  });

  it('are shown five times at most', async () => {
    resetOnerror();
    fail('error', { message: 'Script error.', error: null });
    // With the one before, seven errors occur. Six are reported and four shown: the bare "Script
    // error." uses up one of the five without an alert.
    for (let i = 0; i < 6; i++) fail('error', { message: 'again', error });
    await vi.waitFor(() => expect(received().errors).toHaveLength(6));
    expect(alert).toHaveBeenCalledTimes(4);
  });

  it('are posted as failed operations where they are texts, and else stand in the console', async () => {
    resetOnerror();
    // Of the three reasons only the last is posted: the interrupted `play()` is passed over, and
    // the `Error` object goes to the log. With no `role` set, the player's id is 0.
    for (const reason of ['The play() request was interrupted', error, 'fail, no server']) fail('unhandledrejection', { reason });
    await vi.waitFor(() => expect(received().errors).toHaveLength(1));
    expect(received().errors[0]).toMatchObject({
      subType: '2',
      errorLog: 'fail, no server',
      reason: 'Promise Error',
      playerId: '0',
    });
    expect(logSink.write).toHaveBeenCalledWith('error', error);
    expect(alert).not.toHaveBeenCalled();
  });

  it('are left to the platform on a test channel', async () => {
    // The channel must change before `resetOnerror`, which is called under the new configuration.
    await start({ ...VERSION, version_type: '0' });
    resetOnerror();
    fail('error', { message: 'Uncaught no hero', error });
    expect(alert).not.toHaveBeenCalled();
  });
});
