/*
 * Brings a logged-in account into the game on the selected server. run() takes the steps in a
 * fixed order: checks, libraries, connection, tables, login, the role's state, and the cross
 * server. A step answers undefined to go on or a text to stop, and that text is logged and
 * returned. The steps share the two ids read at construction and the mark of a new role, which
 * registration sets and the last step reads.
 */
import { FW } from '../../framework/FW';
import { SdkEventType } from '../../framework/sdk/SdkBase';
import type { CmdPlayerLoginRspMsg } from '../../netProto/messages';
import { EventCenterEventType } from '../controller/EventCenter';
import { LoginUtil } from '../controller/login/LoginUtil';
import { Game } from '../Game';
import { GameCollect } from '../GameCollect';
import type { GameUtil } from '../GameUtil';
import { ResMgr } from '../utils/ResMgr';
import { timed } from '../../framework/utils/timed';
import { abandonEntry, keepPlace } from './ending';
import { NO_ROLE, wordsFor } from './refusals';

declare module '../controller/EventCenter' {
  interface Payloads {
    /** Percentage points that the login's progress gains. */
    [EventCenterEventType.updateLoadResPrg]: [points: number];
  }
}

/** A step's failure, or nothing. */
type Failure = string | undefined;

const ACCOUNT_SWITCH = 'fail account switch';

const stage = (part: number): void => FW.showStageLogText(`enterGameAfterLogin ${part}`);
const progress = (points: number): void => Game.dispatchEvent(EventCenterEventType.updateLoadResPrg, points);

/**
 * The player must know why he doesn't get in, whether he comes from the login or from another server. Refused and lost requests
 * have told him themselves.
 */
function told(failure: string, words: string): Failure {
  Game.showTip(words);
  return failure;
}

/** One way from the logged-in account to the role's state in the caches. The first step that fails ends it. */
export class Entry {
  /**
   * Both ids are read once, when the entry is built, so a selection made later doesn't redirect an
   * entry under way. Without a selection the id is 0.
   */
  private readonly serverId = Game.ModelMgr.ModelServer.selectServerId ?? 0;
  private readonly openId = Game.AppSdk.getAccountInfo()?.openId;
  /**
   * Never set back, so another attempt needs an Entry of its own.
   */
  private hasNewRole = false;

  constructor(private readonly game: GameUtil) {}

  async run(): Promise<Failure> {
    let isIn = false;
    try {
      // The ?? goes on at undefined alone. A step mustn't answer an empty string: the chain would
      // stop there, and the entry would still count as successful.
      const failure =
        this.check() ??
        (await this.prepare()) ??
        (await this.connect()) ??
        (await this.initialise()) ??
        (await this.logIn()) ??
        (await this.loadState()) ??
        (await this.joinCrossServer());
      if (failure) this.game.warn(failure);
      isIn = !failure;
      return failure;
    } finally {
      // Runs after an exception too, since isIn is still false then. It is awaited, so the caller
      // hears of the failure once the sockets are closed and the caches are empty.
      if (!isIn) await abandonEntry();
    }
  }

  private check(): Failure {
    const { ModelServer } = Game.ModelMgr;
    if (!ModelServer.checkServerCanEnter(ModelServer.getPidOrServerId(this.serverId))) return 'fail, server fix';
    // The first test is needed because two missing ids would be equal and pass.
    return this.openId && this.openId === ModelServer.userOpenId ? undefined : ACCOUNT_SWITCH;
  }

  private async prepare(): Promise<undefined> {
    stage(1);
    GameCollect.collect('load_subLib');
    await timed('lib_loadSubLibBeforeEnter_real', () => this.game.loadSubLibBeforeEnter());
    stage(2);
    // There is no time limit in this call; the connection is opened after the condition holds.
    await timed('game_isNetCanEnter', () => FW.Task.waitUntil(() => Game.AppNetwork.isNetCanEnter()));
  }

  private async connect(): Promise<Failure> {
    Game.AppSdk.dataPlacement(SdkEventType.connect_server);
    GameCollect.collect('connect_server');
    const failure = await Game.AppNetwork.connectServer(this.serverId);
    GameCollect.collect('connect_server_result', failure ? 'fail' : 'ok');
    // The text from the connection serves both as the failure and as the words for the player.
    if (failure) return told(failure, failure);
    progress(5);
    stage(3);
  }

  private async initialise(): Promise<Failure> {
    GameCollect.collect('init_ref');
    // Comes before onInitGame, so the models' and controllers' hooks run after the tables have
    // been initialised.
    const failure = await timed('RefMgr_init_real', () => Game.RefMgr.init());
    if (failure) return told(failure, FW.G_W('进入失败'));
    stage(4);
    GameCollect.collect('init_gameInterface');
    await this.game.onInitGame();
    progress(5);
    stage(5);
  }

  // ---- The role ----

  private async logIn(): Promise<Failure> {
    GameCollect.collect('player_login');
    const { rsp, errMsg } = await LoginUtil.instance.playerLogin();
    if (!rsp) {
      GameCollect.collect('player_login', 'fail');
      return errMsg;
    }
    // Not awaited: the login goes on meanwhile.
    void this.game.clearSelectServerId();
    progress(5);
    // The queue is looked at before the status. With a waitIndex of 12 the login ends as
    // 'server_queue' and the status is never judged; with 0 it goes on to judge.
    const failure = keepPlace(rsp.cmdPlayerWait, this.serverId) ?? (await this.judge(rsp));
    if (failure) return failure;
    const { ModelServer } = Game.ModelMgr;
    // Reached after a login that got through, so an older place in the queue is dropped. A fresh
    // place has returned above and is kept.
    ModelServer.cmdPlayerWait = undefined;
    ModelServer.waitServerId = undefined;
    ModelServer.setLastSelectServerId(this.serverId);
    Game.AppSdk.mySdkUserType = rsp.sdkUserType;
    Game.AppSdk.mySdkLinkKey = rsp.sdkLinkKey;
    progress(5);
  }

  private async judge({ status }: CmdPlayerLoginRspMsg): Promise<Failure> {
    // A missing role isn't a failure here: it counts as 'pass' and leads to registration.
    const failure = status === NO_ROLE ? undefined : LoginUtil.instance.getLoginFailure(status);
    GameCollect.collect('player_login_result', failure ? 'fail' : 'pass');
    if (failure) return told(failure, wordsFor(status));
    if (status === NO_ROLE) return this.register();
    this.game.log('角色登录成功');
  }

  private async register(): Promise<Failure> {
    this.game.log('没有角色,需要先创建角色');
    const { cmdPlayerRegistRspMsg: rsp, errMsg } = await LoginUtil.instance.playerRegist();
    // Registering can end in the queue as well. That is checked before errMsg, so a queued player
    // isn't counted as a failed creation.
    const place = keepPlace(rsp?.cmdPlayerWait, this.serverId);
    if (place) return place;
    GameCollect.collect('create_role', errMsg ? 'fail' : 'ok');
    // Without an answer the text is passed on silently, so the player isn't told twice.
    if (errMsg) return rsp ? told(errMsg, errMsg) : errMsg;
    Game.AppSdk.dataPlacement(SdkEventType.create_role);
    this.game.log('创建角色完成');
    this.hasNewRole = true;
  }

  // ---- Its state ----

  private async loadState(): Promise<Failure> {
    // The account may have changed while the earlier steps were awaited, so it is compared again
    // before the role is loaded.
    if (Game.AppSdk.getAccountInfo()?.openId !== this.openId) return ACCOUNT_SWITCH;
    Game.AppSdk.dataPlacement(SdkEventType.load_role);
    GameCollect.collect('player_enter');
    const { errMsg } = await this.game.playerEnter();
    GameCollect.collect('player_enter_result', errMsg ? 'fail' : 'ok');
    if (errMsg) return errMsg;
    Game.AppSdk.dataPlacement(SdkEventType.load_finish);
  }

  private async joinCrossServer(): Promise<Failure> {
    Game.ModelMgr.ModelCrossService.checkWorldIsCrossService();
    GameCollect.collect('check_crossServer');
    if (!(await Game.ModelMgr.ModelCrossService.checkConnectCrossServerAndLogin()))
      return told('connectCrossServerAndLogin fail', FW.G_W('进入失败'));
    // The role was created during the login, but it is reported here, after its state has been
    // loaded and the cross server joined.
    if (this.hasNewRole) {
      Game.AppSdk.submitData('CreateRole');
      Game.AppSdk.submitData('RoleUplevel');
      Game.ModelMgr.ModelPlayer.checkLevelData();
    }
    // The last share of the progress: 5 for the connection, 5 for the tables, 10 for the login and
    // 10 here make 30 points.
    progress(10);
    ResMgr.instance.loadResBeforeEnterGame();
  }
}
