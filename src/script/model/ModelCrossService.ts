/* oxlint-disable typescript/no-unsafe-declaration-merging -- the constructor takes over what the themes have */
import { clock } from '../../engine';
import { only } from '../../framework/base/only';
import { NetSocket } from '../../framework/net/NetSocket';
import { CacheSubEnum, CmdBattleCrossServerState } from '../../netProto/CmdInterface';
import type { CmdBattleCrossServerBroMsg } from '../../netProto/messages';
import { EventCenterEventType } from '../controller/EventCenter';
import { Game } from '../Game';
import { watchDeparture } from '../stay/leaving';
import { serverNow } from '../utils/serverCalendar';
import { ModelImpl } from './ModelImpl';
import * as connection from './war/connection';
import { LoginMode } from './war/LoginMode';
import * as notices from './war/notices';
import * as phases from './war/phases';
import { routeWorld } from './war/routing';
import * as wayHome from './war/wayHome';

const themes = { ...connection, ...notices, ...phases, ...wayHome };
type Themes = typeof themes;

const {
  CmdBattleCrossServerState_contribute: CONTRIBUTE,
  CmdBattleCrossServerState_normal: NORMAL,
  CmdBattleCrossServerState_reward: REWARD,
} = CmdBattleCrossServerState;

// Milliseconds
/** After the entry, when the server has less to do. */
const QUIET = 1000;
/** That the map gets to settle before the HUD looks for the player's city. */
const SETTLING = 500;

/** The war between two servers. Meanwhile the player's city may stand on the enemy's, and he may look at either world. */
export class ModelCrossService extends ModelImpl {
  static override readonly __cname: string = 'ModelCrossService';

  static get instance(): ModelCrossService {
    return only(ModelCrossService);
  }

  /** Of `CmdBattleCrossServerState`; it counts while there is a war. */
  battleState = 0;
  /** Of the war, in seconds. */
  startTime = 0;
  /** The home server's side on maps of both worlds. */
  private isLeft = false;

  private enemy = 0;
  /** Server that holds the player's city if it isn't at home. */
  private cityAt = 0;
  /** Unknown before the role has entered. */
  private shown: number | undefined;

  /** Type of the fort through which the player goes over with the next login. */
  battleFort = 0;
  loggedIn: LoginMode | undefined;

  constructor() {
    super();
    Object.assign(this, themes);
  }

  onEnterGame(): void {
    NetSocket.msgEventProxy.addListener('CmdBattleCrossServerBroMsg', this, this.takePhase);
    clock.once(QUIET, this, this.askPhase);
  }

  onExitGame(): void {
    NetSocket.msgEventProxy.removeListener('CmdBattleCrossServerBroMsg', this, this.takePhase);
    clock.clearAll(this);
    this.clearData();
  }

  onReconnectEnd(success: boolean): void {
    clock.clear(this, this.askPhase);
    if (this.checkIsOpen()) this.delNotice();
    if (success) clock.once(QUIET, this, this.askPhase);
  }

  clearData(): void {
    this.battleCrossServerId = 0;
    this.shown = undefined;
    this.battleFort = 0;
    this.loginModeLst = undefined;
  }

  // ---- Phases ----

  private async askPhase(): Promise<void> {
    if (!this.checkIsOpen()) return;
    const hasLeft = watchDeparture();
    const told = await Game.AppNetwork.sendQuiet('CmdBattleCrossServerInfoReqMsg', { crossServerId: false });
    if (!told || hasLeft()) return;
    const { battleState, blueServerInfo, startTime } = told.cmdBattleCrossServerGroup;
    this.battleState = battleState;
    this.startTime = startTime;
    this.checkBattleFortLeft(blueServerInfo.serverId);
    this.showNotice();
  }

  private takePhase({ battleState, blueServerId, enermyServerId }: CmdBattleCrossServerBroMsg): void {
    const { isCrossServer, isNowInOtherServer } = this;
    this.battleState = battleState;
    this.battleCrossServerId = battleState === NORMAL ? 0 : enermyServerId;
    if (battleState === CONTRIBUTE) {
      this.returnCrossService();
      this.startTime = serverNow() - 1;
      this.checkBattleFortLeft(blueServerId);
      if (Game.onWorld) this.goToWorldEnd();
    } else if (battleState === REWARD || battleState === NORMAL) void this.endFight(isCrossServer, isNowInOtherServer);
    this.showNotice();
    Game.dispatchEvent(EventCenterEventType.updateMainUIRight);
  }

  // ---- Sides ----

  checkBattleFortLeft(blueServerId: number): void {
    this.isLeft = blueServerId !== this.home;
  }

  isBattleFortLeft(): boolean {
    return this.isLeft;
  }

  /** The same for the server whose world is on the map. */
  isWorldBattleFortLeft(): boolean {
    return this.isNowInOtherServer !== this.isLeft;
  }

  // ---- Servers. 0 stands for none, or for the home server ----

  /** The enemy's, for as long as there is a war. */
  get battleCrossServerId(): number {
    return this.enemy;
  }
  set battleCrossServerId(id: number) {
    this.enemy = id;
    if (!id) this.cityAt = 0;
    this.checkWorldIsCrossService();
  }

  get worldServerId(): number {
    return this.cityAt;
  }
  set worldServerId(id: number) {
    this.cityAt = id;
    this.showServerId = this.shown ?? id;
  }

  /** Server whose world is on the map. */
  get showServerId(): number {
    return (this.checkIsOpen() && this.shown) || this.home;
  }
  set showServerId(id: number) {
    const former = this.showServerId;
    this.shown = id;
    this.checkWorldIsCrossService();
    if (this.showServerId !== former) this.forgetMap();
  }

  /** What stood on the map belongs to another world. The camera lies outside then, and asks for what is around it. */
  private forgetMap(): void {
    const { ModelWorldItem } = Game.ModelMgr;
    ModelWorldItem.clear();
    if (ModelWorldItem.getSelectRange()) ModelWorldItem.setSelectRange([0, 0, 0, 0]);
    this.goToWorldEnd();
  }

  get home(): number {
    return Game.ModelMgr.ModelServer.getEnterServerIdOrPid();
  }

  // ---- Where the player is ----

  /** Whether there is a war. */
  checkIsOpen(): boolean {
    return !!this.enemy;
  }

  get isHaveWorld(): boolean {
    return this.checkIsOpen() && !!this.cityAt;
  }

  /** The player's city stands on the enemy's server. */
  get isCrossServer(): boolean {
    return this.isHaveWorld && this.cityAt !== this.home;
  }

  get isNowInOtherServer(): boolean {
    return this.showServerId !== this.home;
  }

  /** The map shows the world with the player's city. */
  get isServerSameMyWorldBuild(): boolean {
    return this.checkServerSameMyWorldBuild(this.showServerId);
  }

  /** He only looks at the world on the map. */
  get isloginModeSee(): boolean {
    return !this.isServerSameMyWorldBuild;
  }

  /** Whether the player's city stands on a server, the home server unless told otherwise. */
  checkServerSameMyWorldBuild(id?: number): boolean {
    return (this.cityAt || this.home) === (id || this.home);
  }

  /** A server, or the one that answers for the map. */
  getServerIdOrWorldServerId(id?: number): number {
    return id || (Game.AppNetwork.messageNameWorldSceneUseNetSocket1 ? this.enemy : this.home);
  }

  isMyServerId(id?: number): boolean {
    return this.getServerIdOrWorldServerId(id) === this.home;
  }

  // ---- Which connection serves the map ----

  setCurWorldSocket(asksAbroad: boolean): void {
    const carriers = { city: this.isCrossServer ? 1 : 0, map: this.isNowInOtherServer ? 1 : 0 } as const;
    routeWorld(this.checkIsOpen(), carriers, asksAbroad ? 1 : 0);
  }

  /** Whoever only looks at the enemy's world says so with each request. */
  checkWorldIsCrossService(): void {
    this.setCurWorldSocket(this.isCrossServer && this.isNowInOtherServer);
  }

  /** Has the server with the player's city tell of marches. */
  async subscribeMarches(): Promise<void> {
    const tlCacheSubEnum = [CacheSubEnum.Sub_CmdMarchEnum];
    await Game.AppNetwork.sendQuiet('CmdCacheSubReqMsg', { tlCacheSubEnum, crossServerId: this.isCrossServer });
  }

  // ---- From one world to the other ----

  /** The player's city goes to the enemy's server, as soon as he logs in there. */
  doGoCrossService(): void {
    this.cityAt = this.enemy;
    this.showServerId = this.enemy;
  }

  /** The map shows the world with the player's city again. */
  checkGoToServerSameMyWorldBuild(): void {
    this.showServerId = this.cityAt;
  }

  /** The same after the radar, which may have shown the other world. */
  async returnWorldFromRadarMap(): Promise<void> {
    if (!this.checkIsOpen()) return;
    this.checkWorldIsCrossService();
    // The camera lies outside, and asks for what is around it
    Game.ModelMgr.ModelWorldItem.setSelectRange([1, 1, 1, 1]);
    await this.subscribeMarches();
  }

  /** The map has opened, or shows another world: the HUD looks anew at where the player's city lies. */
  goToWorldEnd(): void {
    clock.once(SETTLING, this, this.tellOfCity);
  }

  private tellOfCity(): void {
    Game.dispatchEvent(EventCenterEventType.updateWorldMyPos);
  }

  // ---- Login on the enemy's server ----

  /** How he has to be logged in there. */
  get loginMode(): number {
    return this.isCrossServer ? LoginMode.player : LoginMode.observer;
  }

  /** How he is. */
  get loginModeLst(): number | undefined {
    return this.loggedIn;
  }
  set loginModeLst(mode: number | undefined) {
    this.loggedIn = mode;
    this.checkAutoCloseDelayTime();
  }
}

export interface ModelCrossService extends Themes {}

export const model = ModelCrossService;

declare module './ModelMgr' {
  interface ModelMgr {
    readonly ModelCrossService: ModelCrossService;
  }
}
