import { storage } from '../../engine';
import { boot } from '../../framework/boot';
import { Func } from '../../framework/Func';
import { FW } from '../../framework/FW';
import { readOnce } from '../../framework/utils/readOnce';
import type { CmdUser, CmdUserBanInfo, CmdUserLoginRspMsg, CmdUserPlayer } from '../../netProto/accounts';
import type { CmdPlayerWait } from '../../netProto/messages';
import { AntiAddictionUtil } from '../AntiAddictionUtil';
import { Game } from '../Game';
import { ModelImpl } from './ModelImpl';
import { ServerState, fromMerged, isServerDocument, readServers, shownServers } from './serverList';
import type { MergedServerInfo, ServerInfo } from './serverList';
import { only } from '../../framework/base/only';

/** The list that travels with a build which Apple reviews. */
const REVIEW_FILE = 'ios-ts-serverlist.json';
const REVIEW_TRIES = 3;

/** The game servers, the account and its roles on them, and which server and role are to be entered. */
export class ModelServer extends ModelImpl {
  static override readonly __cname: string = 'ModelServer';

  /** Of the text that the device keeps. */
  static readonly _lastSelectServerIdKey = 'lastSelectServerId';

  static get instance(): ModelServer {
    return only(ModelServer);
  }

  /** To be entered; without a role the server makes a new one. */
  selectServerId: number | undefined;
  selectPlayerId: bigint | undefined;

  cmdUser: CmdUser | undefined;
  /** The platform's name for the account that the account server knows, "-1" for none. */
  userOpenId = '-1';
  cmdUserBan: CmdUserBanInfo | undefined;
  /** The account's first role, and a text of the operator: the game server wants both back. */
  fristPlayerId: bigint | undefined;
  serverExtra: string | undefined;
  /** This login has made the account. */
  isNewUser: boolean | undefined;
  /** On all servers, the one played last comes first. */
  tlCmdUserPlayer: readonly CmdUserPlayer[] = [];

  /** Place in the queue before a full server, and which server that is. */
  cmdPlayerWait: CmdPlayerWait | undefined;
  waitServerId: number | undefined;

  private all: readonly ServerInfo[] = [];
  private shown: readonly ServerInfo[] = [];
  private byId: ReadonlyMap<number, ServerInfo> = new Map();
  private isLocalList = false;

  private defaultServerId: number | undefined;
  /** Chosen for this login: what the account server tells later doesn't change the choice. */
  private enterServerId: number | undefined;
  private lastServerId: number | undefined | 'unread' = 'unread';

  // ---- The list ----

  get tlServerList(): readonly ServerInfo[] {
    return this.all;
  }

  /** What players see of it: merged servers are one. */
  get tlMergeServerList(): readonly ServerInfo[] {
    return this.shown;
  }

  /** Nothing when it can't be had; then the servers known so far stay. The configuration of the start may bring a list. */
  async getServerList(refresh = false, takesStartList = false): Promise<readonly ServerInfo[] | undefined> {
    if (this.all.length && (!refresh || this.isLocalList)) return this.all;
    const document = await this.findDocument(takesStartList);
    if (!isServerDocument(document)) return undefined;
    this.setServers(readServers(document, FW.SdkConfig.isMergeBackground()));
    return this.all;
  }

  private findDocument(takesStartList: boolean): unknown {
    const isReview = boot._iosTs_ === 1;
    const { backgroundData } = FW.SdkConfig;
    const hasStartList = takesStartList && !!backgroundData?.serverList;
    if (isReview) this.isLocalList = true;
    if (hasStartList) return backgroundData;
    return isReview ? readOnce(FW.getFilePathFormat(REVIEW_FILE), 'json', REVIEW_TRIES) : this.fetchDocument();
  }

  private async fetchDocument(): Promise<unknown> {
    const url = FW.SdkConfig.getServerListUrl();
    FW.setLoadTimeStart('login_getServerList');
    const answer = url ? await FW.Http.get(url) : undefined;
    FW.setLoadTimeEnd('login_getServerList');
    if (isServerDocument(answer)) this.log('获取服务器列表成功');
    else this.warn('获取服务器异常');
    return answer;
  }

  private setServers(servers: ServerInfo[]): void {
    this.all = servers.sort((a, b) => b.priority - a.priority);
    this.shown = shownServers(this.all);
    this.byId = new Map(this.all.map((server) => [server.id, server]));
    this.log('serverList', this.all);
  }

  parseMergedServerData(servers: readonly MergedServerInfo[]): ServerInfo[] {
    return fromMerged(servers);
  }

  // ---- Single servers ----

  getServerInfoById(id: number): ServerInfo | undefined {
    return this.byId.get(id);
  }

  getSelectServerInfo(): ServerInfo | undefined {
    return this.byId.get(this.selectServerId ?? 0);
  }

  /** The server on which players of this one really play. */
  getPidOrServerId(id: number): number {
    const pid = this.byId.get(id)?.pid ?? 0;
    return pid > 0 ? pid : id;
  }

  /** The same for the selected server; 0 for none. */
  getEnterServerIdOrPid(): number {
    return this.getPidOrServerId(this.selectServerId ?? 0);
  }

  /** Whether a server is open; the player may be told why not. */
  checkServerCanEnter(id: number, tells = true): boolean {
    const refusal = this.refusalOf(this.byId.get(id));
    if (refusal && tells) Game.showTip(FW.G_W(refusal));
    return !refusal;
  }

  private refusalOf(server: ServerInfo | undefined): string | undefined {
    if (!server) return '服务器信息异常';
    return server.state === ServerState.closed ? server.warning || '服务器维护中' : undefined;
  }

  isHaveServerInfo(): boolean {
    return !!this.selectServerId && !!this.cmdUser;
  }

  // ---- Servers of another app package ----

  isNewPackageServer(id: number): boolean {
    const former = FW.SdkConfig.getFormerServerList();
    return ![id, this.getPidOrServerId(id)].some((each) => former.includes(String(each)));
  }

  /** The server speaks to players of another package, by the languages that each comes in. */
  isNeedSwitchPackage(id: number): boolean {
    const own = boot._custom_language_info;
    const needed = this.isNewPackageServer(id) ? boot._new_custom_language_info : boot._former_custom_language_info;
    return !!own && !!needed && own !== needed;
  }

  // ---- Which server is selected ----

  /** Selects one for a player who hasn't chosen yet. */
  selectDefaultServer(): void {
    if (this.defaultServerId !== undefined || !this.shown.length) return;
    this.defaultServerId = this.selectServerId = (this.findLastServer() ?? this.findGoodServer()).id;
  }

  private findLastServer(): ServerInfo | undefined {
    const id = this.getLastSelectServerId();
    if (id === undefined) return undefined;
    const server = this.shown.find((each) => each.id === id);
    if (!server) this.setLastSelectServerId(undefined);
    return server;
  }

  private findGoodServer(): ServerInfo {
    const open = this.shown.filter(({ state }) => state !== ServerState.closed);
    return open.find(({ commend }) => commend === 1 || commend === 3) ?? open[0] ?? this.shown[0]!;
  }

  /** The server entered last on this device. */
  getLastSelectServerId(): number | undefined {
    if (this.lastServerId === 'unread') {
      const text = storage.get(ModelServer._lastSelectServerIdKey);
      this.lastServerId = Func.toNum(text);
      if (text && this.lastServerId === undefined) storage.remove(ModelServer._lastSelectServerIdKey);
    }
    return this.lastServerId;
  }

  setLastSelectServerId(id: number | undefined): void {
    this.lastServerId = id;
    if (id === undefined) storage.remove(ModelServer._lastSelectServerIdKey);
    else storage.set(ModelServer._lastSelectServerIdKey, String(id));
  }

  /** Has the next login choose anew. */
  clearEnterServerId(): void {
    this.enterServerId = undefined;
  }

  /** Chooses a server without a role, or the default one. */
  setDefaultSelectServerId(id: number): void {
    if (this.enterServerId === undefined) this.choose(id > 0 ? id : this.defaultServerId);
  }

  private choose(serverId: number | undefined, playerId?: bigint): void {
    this.enterServerId = this.selectServerId = serverId;
    this.selectPlayerId = playerId;
  }

  // ---- The account ----

  updateInfoByCmdUserLoginRspMsg(answer: CmdUserLoginRspMsg, openId: string): void {
    const { cmdUser, tlCmdUserPlayer } = answer;
    this.cmdUser = cmdUser ?? undefined;
    this.userOpenId = openId;
    // The record holds the player's name and identity number
    this.log('cmdUser', String(cmdUser?.id));
    AntiAddictionUtil.instance.cmdIdentityCard = cmdUser?.cmdIdentityCard ?? undefined;
    if (typeof this.lastServerId === 'number' && !tlCmdUserPlayer.length) {
      // Somebody else has played there
      this.setLastSelectServerId(undefined);
      this.defaultServerId = undefined;
      this.selectDefaultServer();
    }
    this.updateTlCmdUserPlayer(tlCmdUserPlayer, cmdUser?.lastSelectServerId);
    this.cmdUserBan = answer.cmdUserBanInfo ?? undefined;
    this.fristPlayerId = answer.fristPlayerId;
    this.isNewUser = answer.isNewUser;
    this.serverExtra = answer.extra;
  }

  /** Asks the account server for the roles; completes with a text when that fails. */
  async updateCmdUserPlayerInfo(): Promise<string | undefined> {
    const failure = await this.fetchRoles();
    if (failure) this.error('获取用户角色信息失败', failure);
    return failure;
  }

  private async fetchRoles(): Promise<string | undefined> {
    const userId = this.cmdUser?.id;
    if (userId === undefined) return 'fail userId null';
    const answer = await Game.AppNetwork.sendHttp('CmdUserPlayerInfoReqMsg', { userId });
    // The player may have changed the account meanwhile
    if (!answer || this.cmdUser?.id !== userId) return 'fail CmdUserPlayerInfoReqMsg';
    this.updateTlCmdUserPlayer(answer.tlCmdUserPlayer);
    this.cmdUser = answer.cmdUser ?? this.cmdUser;
    return undefined;
  }

  // ---- Its roles ----

  /** Unless this login has chosen already, selects the role played last, or the server that the account wants next. */
  updateTlCmdUserPlayer(roles: readonly CmdUserPlayer[], nextServerId = 0): void {
    const known = roles.filter(({ serverId }) => {
      if (!this.byId.has(serverId)) this.warn(`有角色,但没有服务器信息: ${serverId}`);
      return this.byId.has(serverId);
    });
    this.tlCmdUserPlayer = known.sort((a, b) => b.lastLoginTime - a.lastLoginTime);
    if (this.enterServerId !== undefined) return;
    const role = nextServerId > 0 ? this.getLastCmdUserPlayerByServerId(nextServerId) : this.tlCmdUserPlayer[0];
    if (role) this.choose(role.serverId, role.playerId);
    else this.setDefaultSelectServerId(nextServerId);
  }

  deleteServerPlayer(_serverId: number, playerId: bigint): void {
    const role = this.getCmdUserPlayerByServerIdPlayerId(playerId);
    this.tlCmdUserPlayer = this.tlCmdUserPlayer.filter((each) => each !== role);
  }

  getLastCmdUserPlayerByServerId(serverId: number): CmdUserPlayer | undefined {
    return this.tlCmdUserPlayer.find((role) => role.serverId === serverId);
  }

  getCmdUserPlayerByServerIdPlayerId(playerId: bigint): CmdUserPlayer | undefined {
    return this.tlCmdUserPlayer.find((role) => role.playerId === playerId);
  }

  /** The account may have so many roles in each app package. */
  checkIsCanCreatePlayer(): boolean {
    const pack = FW.SdkConfig.getSmallChannelPack();
    const roles = this.tlCmdUserPlayer.filter(({ cmdUserChannel }) => cmdUserChannel?.smallChannelPack === pack);
    return roles.length < FW.SdkConfig.createPlayerLimitNum;
  }

  /** Whether the selected server has a role for the player, or may get one. */
  checkIsCanCreatePlayerEnter(): boolean {
    const places = [this.selectServerId, this.getEnterServerIdOrPid()];
    return this.tlCmdUserPlayer.some(({ serverId }) => places.includes(serverId)) || this.checkIsCanCreatePlayer();
  }
}

export const model = ModelServer;

declare module './ModelMgr' {
  interface ModelMgr {
    readonly ModelServer: ModelServer;
  }
}
