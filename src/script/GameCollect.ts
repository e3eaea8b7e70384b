/*
 * Sends numbered steps of the way into the game to a tracking URL, and hands level, payment and
 * stage events to `GameAldCollect`. `collect` looks a step up in two tables and either ends at a
 * log line or has `requestOf` build the pairs that `HttpQueue` sends. The analytics events first
 * look up the player, and for payments the product, and log an error where one is absent; the host
 * decides afterwards whether anything is told. The only state that changes here is the last open
 * id.
 */
import { client } from '../engine';
import { BaseImpl } from '../framework/base/BaseImpl';
import { only } from '../framework/base/only';
import { EngineUtil } from '../framework/EngineUtil';
import { FW } from '../framework/FW';
import type { HttpArgs } from '../framework/net/Http';
import { HttpQueue } from '../framework/net/HttpQueue';
import { miniGame } from '../framework/sdk/miniGame';
import type { CmdPlayer } from '../netProto/messages';
import { Game } from './Game';
import { GameAldCollect } from './utils/GameAldCollect';

/** Tells the operator how far players get on their way into the game, and the analytics of mini games what they do there. */
export class GameCollect extends BaseImpl {
  static override readonly __cname: string = 'GameCollect';

  /**
   * Has to stay a key of `_tlPhylum`, which gives `collectStart` its number 1.
   */
  static readonly startKey = 'setup';
  /** Steps from the start of the client to the city, with the numbers by which the operator puts them in order. */
  static readonly _tlPhylum: Readonly<Record<string, number>> = {
    setup: 1,
    check_version: 3,
    init_platform: 3.1,
    game_init: 7,
    game_init_result: 8,
    chek_bang: 8.1,
    load_gameInfo: 8.2,
    init_versionFileList: 8.3,
    init_BaseInfo: 8.4,
    init_adui: 8.5,
    load_commonAhead: 8.51,
    init_loginView: 8.6,
    init_ui: 8.7,
    load_commonFirst: 8.71,
    init_networkBaseInfo: 8.8,
    update_apk: 8.9,
    login_page: 9,
    login: 10,
    account_login: 10.1,
    account_login_result: 10.2,
    enter_game: 13,
    load_subLib: 13.1,
    connect_server: 13.2,
    connect_server_result: 13.3,
    init_ref: 13.4,
    init_gameInterface: 13.5,
    player_login: 13.6,
    player_login_result: 13.7,
    create_role: 14,
    player_enter: 14.1,
    player_enter_result: 14.2,
    check_crossServer: 14.3,
    start_main_scene: 15,
    load_mainCityScene: 15.1,
    load_mainCityUI: 15.2,
    enter_main_scene: 16,
  };
  /** Events of the overseas editions: their codes, which the native shell is told too, and their numbers. */
  static readonly _tlSdkPhylum: Readonly<Record<string, readonly [code: string, phylum: number]>> = {
    _open_game: ['10001', 1000],
    _check_network: ['10002', 1001],
    _check_update: ['10004', 1002],
    _start_load_res: ['10007', 1003],
    _check_forced_update: ['10003', 1004],
    _sdk_login: ['10011', 1005],
    _sdk_login_ok: ['10012', 1006],
    _verify_account: ['10014', 1007],
    _end_load_res: ['10008', 1008],
    _show_change_loading_ani: ['10019', 1009],
    _start_opening_cg: ['10021', 1010],
    _close_change_loading_ani: ['10020', 1011],
    _skip_opening_cg: ['10022', 1012],
    _end_opening_cg: ['10023', 1013],
    _enter_mainScene: ['10024', 1014],
    _show_notice: ['10009', 1015],
    _close_notice: ['10010', 1016],
    _click_server_list: ['10016', 1017],
    _close_server_list: ['10017', 1018],
  };

  /** The one that the analytics know. */
  private static _sendOpenId: string | undefined;

  static getInstance(): GameCollect {
    return only(GameCollect);
  }

  // ---- Steps ----

  static collectStart(): void {
    GameCollect.collect(GameCollect.startKey);
  }

  /** Only real players of a released version count. */
  static collect(name: string, state = ''): void {
    // Comes before the check below, so the startup log has the steps of test channels and
    // unreleased versions, too.
    FW.startupLog(name);
    const { SdkConfig } = FW;
    const collect = GameCollect.getInstance();
    // The overseas table goes first: `_open_game` is sent as kingdom 10001 with phylum 1000, while
    // `login` keeps its own name and gets 10. A name in neither table leaves `phylum` undefined.
    const [kingdom, phylum] = GameCollect._tlSdkPhylum[name] ?? [name, GameCollect._tlPhylum[name]];
    // A missing tracking URL ends here as well. What would have been sent is then a log line such
    // as `login state:fail phylum:10`.
    if (SdkConfig.isTestQuDao() || !SdkConfig.isReleaseVersion() || !SdkConfig.trackUrl) {
      collect.log(`${name}${state && ` state:${state}`} phylum:${phylum}`);
      return;
    }
    // An unknown step is reported but still sent, with an empty phylum, so a new step needs its
    // entry in one of the tables.
    if (phylum === undefined) collect.error(`not phylum e= ${name}`);
    const request = requestOf(kingdom, phylum ?? '', state);
    collect.log(`collect ${name}`, request);
    HttpQueue.send('get', SdkConfig.trackUrl, request);
  }

  /**
   * The key picks the table, not this method: `collect` with the same key sends the same request.
   */
  static collect_haiwaiSdk(key: string, state = ''): void {
    GameCollect.collect(key, state);
  }

  // ---- Analytics of mini games ----

  /** Told once for each account. */
  static sendOpenId(openId: string): void {
    // Only the last id is kept: the same one again is dropped, and a change of account tells the
    // new one.
    if (openId === GameCollect._sendOpenId) return;
    GameCollect._sendOpenId = openId;
    if (EngineUtil.onQQOrWxGame) GameAldCollect.sendOpenId(openId);
  }

  static onInitLevel(): void {
    // Looked up before the host is checked, so a call that comes before there is a player shows in
    // the log on every platform.
    const player = playerFor('onInitLevel');
    if (player && EngineUtil.onWeiXinMiniGame) GameAldCollect.onInitLevel(player.level, player.id, player.name);
  }

  static onUpdateLevel(): void {
    const player = playerFor('onUpdateLevel');
    if (player && EngineUtil.onWeiXinMiniGame) GameAldCollect.onUpdateLevel(player.level, player.id, player.name);
  }

  static onPaySuccess(payRefId: number, description: string): void {
    reportPay('onPaySuccess', payRefId, description);
  }

  static onPayFail(payRefId: number, description: string): void {
    reportPay('onPayFail', payRefId, description);
  }

  static onStageStart(land: number, chapter: number): void {
    const player = playerFor('onStageStart');
    // Stages are told on QQ as well, unlike levels and payments, which go out on WeiXin only.
    if (player && EngineUtil.onQQOrWxGame) GameAldCollect.onStageStart(land, chapter, player.id);
  }

  static onStageEnd(land: number, chapter: number, won: boolean, description: string): void {
    const player = playerFor('onStageEnd');
    if (player && EngineUtil.onQQOrWxGame) GameAldCollect.onStageEnd(land, chapter, won, player.id, description);
  }
}

/** The operator reads the pairs in this order. */
function requestOf(kingdom: string, phylum: number | '', state: string): HttpArgs {
  const { SdkConfig } = FW;
  const { phone, system, extra, simulator } = deviceInfo();
  // The error text travels only with the state `fail`. It joins `extra` behind the device id, as
  // in `deviceid:abc,error:...`; the filter drops an empty part, so that no stray comma remains.
  const failure = state === 'fail' ? FW.errorLog : undefined;
  // An empty state goes out as the word `null`. `serverId` stays empty until the platform has
  // given the account, since the server is only looked up after that.
  return {
    APIVersion: '0.6.0',
    udId: Game.AppSdk.getDeviceId(),
    serverId: Game.AppSdk.getAccountInfo() ? String(Game.ModelMgr.ModelServer.getEnterServerIdOrPid()) : '',
    kingdom,
    phylum,
    status: state || 'null',
    source: sourceName(),
    creative: SdkConfig.getLocalChannelName(),
    clientVersion: SdkConfig.getVersionName(),
    gameId: '4',
    phone,
    system,
    ratio: `${client.width}*${client.height}`,
    extra: [extra, failure && `error:${failure}`].filter(Boolean).join(','),
    simulator,
  };
}

function sourceName(): string {
  // A mini game or native shell on neither iOS nor Android counts as `browser`, and so does a web
  // page opened on a phone.
  const isApp = EngineUtil.onQQOrWxGame || EngineUtil.onNative;
  if (isApp && EngineUtil.onIOS) return 'ios';
  return isApp && EngineUtil.onAndroid ? 'android' : 'browser';
}

/** What a mini-game host or the native shell tells of the device. */
function deviceInfo(): { phone: string; system: string; extra: string; simulator: number } {
  if (EngineUtil.onQQOrWxGame) {
    const { model = '', system = '' } = miniGame()?.facts ?? {};
    return { phone: model, system, extra: '', simulator: 0 };
  }
  // In a browser nothing is told: the defaults then give empty texts and 0 for the simulator. The
  // same defaults fill the gaps when the native shell leaves out single fields.
  const told = EngineUtil.onNative ? FW.SdkConfig.nativeDeviceData : undefined;
  const { model = '', systemVersion = '', deviceId, simulator = 0 } = told ?? {};
  return { phone: model, system: systemVersion, extra: deviceId ? `deviceid:${deviceId}` : '', simulator };
}

function playerFor(event: string): CmdPlayer | undefined {
  const player = Game.ModelMgr.ModelPlayer.getCmdPlayer();
  if (!player) GameCollect.getInstance().error(`${event} player null`);
  return player;
}

/**
 * The event is also the name of the method called on `GameAldCollect`, so the two must be spelled
 * alike. The amount comes from the product's `rmb` in the table, not from the caller. Without a
 * product or a player nothing is sent.
 */
function reportPay(event: 'onPaySuccess' | 'onPayFail', payRefId: number, description: string): void {
  const player = playerFor(event);
  const product = Game.RefMgr.RefPayChannel.getData(payRefId, false);
  if (!product) GameCollect.getInstance().error(`${event} payRefId: ${payRefId}`);
  else if (player && EngineUtil.onWeiXinMiniGame)
    GameAldCollect[event](product.rmb, player.level, player.id, player.name, description);
}
