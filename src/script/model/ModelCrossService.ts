import { clock } from '../../engine';
import { only } from '../../framework/base/only';
import { settled } from '../../framework/base/result';
import { FW } from '../../framework/FW';
import { NetSocket } from '../../framework/net/NetSocket';
import { AsyncUtil } from '../../framework/utils/AsyncUtil';
import { CmdBattleCrossServerState } from '../../netProto/CmdInterface';
import type { CmdBattleCrossServerBroMsg } from '../../netProto/messages';
import { EventCenterEventType } from '../controller/EventCenter';
import { veiled } from '../controller/loading/veiled';
import { Game } from '../Game';
import { watchDeparture } from '../stay/leaving';
import { serverNow } from '../utils/serverCalendar';
import { spanOf } from './war/phases';
import { WarConnection } from './war/WarConnection';

const {
  CmdBattleCrossServerState_battle: BATTLE,
  CmdBattleCrossServerState_contribute: CONTRIBUTE,
  CmdBattleCrossServerState_normal: NORMAL,
  CmdBattleCrossServerState_ready: READY,
  CmdBattleCrossServerState_reward: REWARD,
} = CmdBattleCrossServerState;

// Milliseconds
/** After the entry, when the server has less to do. */
const QUIET = 1000;
/** Until the home server may have put the city back, and between two looks for it. */
const MOVING = 999;
const PAUSE = 666;
const LOOKS = 5;

/** Every answer tells of the player's own city, wherever it stands. */
const ANYWHERE = { minX: 1, minY: 1, maxX: 1, maxY: 1, crossServerId: false } as const;
const SAME_ZONE = -1;

/** The war between two servers: its phases, and the way home when it ends. */
export class ModelCrossService extends WarConnection {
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
    if (success) clock.once(QUIET, this, this.askPhase);
  }

  clearData(): void {
    this.forgetWorlds();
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
    Game.dispatchEvent(EventCenterEventType.updateMainUIRight);
  }

  private isPhase(...phases: readonly number[]): boolean {
    return this.checkIsOpen() && phases.includes(this.battleState);
  }

  isStateJuanxian(): boolean {
    return this.isPhase(CONTRIBUTE);
  }

  isStateReady(): boolean {
    return this.isPhase(READY);
  }

  isStateAttack(): boolean {
    return this.isPhase(BATTLE);
  }

  isStateReward(): boolean {
    return this.isPhase(REWARD);
  }

  /** It has come to its battle, or is about to. */
  isStateFight(): boolean {
    return this.isPhase(READY, BATTLE);
  }

  /** Tells the player if he can't yet. */
  isStateCanAttack(): boolean {
    if (!this.isStateReady()) return true;
    Game.showTip(FW.G_W('准备阶段不能进行此操作'));
    return false;
  }

  /** When a phase of a war begins, in seconds. */
  getActivityStateStartTime(phase: number, startTime: number): number {
    return startTime + spanOf(phase)[0];
  }

  getActivityStateEndTime(phase: number, startTime: number): number {
    return startTime + spanOf(phase)[1];
  }

  /** Seconds that the phase still lasts. */
  getActivityStateHaveTime0(): number {
    return Math.max(0, this.getActivityStateEndTime(this.battleState, this.startTime) - serverNow());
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

  // ---- The way home ----

  /** City and map are those of the home server again. */
  returnCrossService(closesConnection = false): void {
    this.worldServerId = 0;
    this.showServerId = 0;
    if (closesConnection) this.closeSocketCrossServer();
  }

  private async endFight(wasCityAbroad: boolean, wasMapAbroad: boolean): Promise<void> {
    this.log('回本服');
    this.returnCrossService(true);
    if (Game.onWorld) this.goToWorldEnd();
    if (Game.onWorld && (wasCityAbroad || wasMapAbroad)) await this.doReturn(wasCityAbroad);
    else if (wasCityAbroad) await bringCityHome();
  }

  /** Leads the player to his city at home, whatever goes wrong on the way. */
  async doReturn(bringsCity = false): Promise<void> {
    const hasLeft = watchDeparture();
    this.returnCrossService(true);
    await settled(() => FW.GamePanelMgr.removeAllGamePanel());
    await veiled('doReturn', () => this.untilCityIsHome(hasLeft));
    if (bringsCity && !hasLeft()) await bringCityHome();
    const world = await Game.CtrlMgr.getCtrlWorld();
    if (!hasLeft()) await world?.checkLoadSceneGoWorld();
  }

  /** Or until it takes too long. */
  private async untilCityIsHome(hasLeft: () => boolean): Promise<void> {
    await FW.Task.delay(MOVING);
    const look = async (): Promise<boolean> => {
      if (hasLeft()) return true;
      const seen = await Game.AppNetwork.sendQuiet('CmdWorldInfoReqMsg', ANYWHERE);
      const player = Game.ModelMgr.ModelPlayer.getCmdPlayer()?.id;
      return !!seen?.tlCmdWorldPoint.some(({ id }) => id === player);
    };
    await AsyncUtil.runUntil(look, LOOKS, PAUSE);
  }

  /** The player's city has been knocked off its place. */
  async doMyWorldPointIsDestroyed(): Promise<void> {
    if (!this.checkIsOpen()) return;
    if (Game.onWorld && (this.isCrossServer || this.isNowInOtherServer)) await this.doReturn();
    else this.returnCrossService(true);
  }
}

const bringCityHome = (): Promise<unknown> =>
  Game.AppNetwork.sendQuiet('CmdWorldInitReqMsg', { worldZoneId: SAME_ZONE, ...ANYWHERE });

export const model = ModelCrossService;

declare module './ModelMgr' {
  interface ModelMgr {
    readonly ModelCrossService: ModelCrossService;
  }
}
