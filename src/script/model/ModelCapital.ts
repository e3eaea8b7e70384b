import { clock } from '../../engine';
import { only } from '../../framework/base/only';
import { GameCacheMgr } from '../../framework/cache/GameCacheMgr';
import { NetSocket } from '../../framework/net/NetSocket';
import type { CmdCapitalBuff, CmdCapitalStatusBroMsg } from '../../netProto/messages';
import { Game } from '../Game';
import type { Answer } from '../net/messages';
import { serverNow } from '../utils/serverCalendar';
import { ModelImpl } from './ModelImpl';

/** Office of whoever rules. */
const LEADER = 1;
/** In place of the time until the siege, while it runs. */
const RUNNING = -1;
/** Milliseconds after the entry, when the server has less to do. */
const QUIET = 1000;
/** Seconds for which a siege is news, and between two turns of that. */
const NEWS = { length: 10_800, interval: 300 };

/** The capital of the world: its siege, and what the player may do there. */
export class ModelCapital extends ModelImpl {
  static override readonly __cname: string = 'ModelCapital';

  static get instance(): ModelCapital {
    return only(ModelCapital);
  }

  private time = 0;

  onEnterGame(): void {
    this.time = 0;
    this.checkActivityOpenShowNotice();
    NetSocket.msgEventProxy.addListener('CmdCapitalStatusBroMsg', this, this.takeStatus);
  }

  onExitGame(): void {
    clock.clear(this, this.checkActivityOpenShowNoticeDelay);
    NetSocket.msgEventProxy.removeListener('CmdCapitalStatusBroMsg', this, this.takeStatus);
  }

  onReconnectEnd(success: boolean): void {
    clock.clear(this, this.checkActivityOpenShowNoticeDelay);
    if (this.time) this.delNotice();
    if (success) this.checkActivityOpenShowNotice();
  }

  // ---- Siege ----

  private checkActivityOpenShowNotice(): void {
    clock.once(QUIET, this, this.checkActivityOpenShowNoticeDelay);
  }

  /** Asks the server whether the siege runs. In a war between servers there is none. */
  async checkActivityOpenShowNoticeDelay(): Promise<void> {
    if (Game.ModelMgr.ModelCrossService.checkIsOpen()) {
      this.time = 0;
      return;
    }
    const told = await Game.AppNetwork.sendQuiet('CmdActivityCapitalInfoReqMsg', {}, this);
    if (!told) return;
    Game.ModelMgr.ModelActivityOpenTime.checkOpenTimeNew_capital(told);
    this.follow(!told.startTime);
  }

  private takeStatus({ status }: CmdCapitalStatusBroMsg): void {
    if (!Game.ModelMgr.ModelCrossService.checkIsOpen()) this.follow(status === 1);
  }

  private follow(isRunning: boolean): void {
    this.time = isRunning ? RUNNING : 0;
    const { ModelScrollNotice, ModelTime } = Game.ModelMgr;
    if (!isRunning) this.delNotice();
    else if (ModelScrollNotice.getNoticeIndex(ModelTime.startDate) < 0) this.showNoticeActivityOpen();
  }

  /** As long as the siege runs, a text tells of it now and then. */
  showNoticeActivityOpen(): void {
    const { ModelScrollNotice, ModelTime } = Game.ModelMgr;
    const content = Game.RefMgr.RefSystemMessageKey.getData('capital_start', false)?.content;
    const startTime = serverNow() - 2;
    if (content)
      ModelScrollNotice.addNotice({
        id: ModelTime.startDate,
        content,
        startTime,
        endTime: startTime + NEWS.length,
        intervalSecond: NEWS.interval,
      });
  }

  private delNotice(): void {
    Game.ModelMgr.ModelScrollNotice.delNotice(Game.ModelMgr.ModelTime.startDate);
  }

  /** Seconds until the capital opens for the first time; 0 later on, and less while the siege runs. */
  getActivityOpenHaveTime(): number {
    const { ModelFunctionLimit: limits } = Game.ModelMgr;
    if (this.time === RUNNING || limits.isFunctionLimitByKey('capital')) return this.time;
    return limits.getServerStartDateTimeByKey('capital', 'serverStartDate') ?? 0;
  }

  // ---- Offices ----

  getLeaderType(): number {
    return LEADER;
  }

  private getMyOfficer(): number | undefined {
    return GameCacheMgr.instance.get('CmdCapitalOfficerPlayer')?.type;
  }

  isOfficerIsCapital(): boolean {
    return this.getMyOfficer() === LEADER;
  }

  /** Whether the player's office has a right. */
  private isOfficerCanDo(right: 'notice' | 'buff' | 'serverName' | 'giftBag' | 'officer'): boolean {
    const office = this.getMyOfficer();
    return !!office && Game.RefMgr.RefCapitalOfficer.getData(office)?.[right] === 1;
  }

  isOfficerCanDo_notice(): boolean {
    return this.isOfficerCanDo('notice');
  }
  isOfficerCanDo_buff(): boolean {
    return this.isOfficerCanDo('buff');
  }
  isOfficerCanDo_serverName(): boolean {
    return this.isOfficerCanDo('serverName');
  }
  isOfficerCanDo_giftBag(): boolean {
    return this.isOfficerCanDo('giftBag');
  }
  isOfficerCanDo_officer(): boolean {
    return this.isOfficerCanDo('officer');
  }

  /** Seconds until an office can be given anew. */
  getOfficerCdTime(lastTime: number | undefined): number {
    if (!lastTime) return 0;
    const whole = Game.RefMgr.RefCapitalConfig.setting('officerCdTime') ?? 0;
    return Math.max(0, whole - Math.max(0, serverNow() - lastTime));
  }

  sendCmdCapitalOfficerSetReqMsg(type: number, playerId: bigint): Promise<Answer<'CmdCapitalOfficerSetReqMsg'> | undefined> {
    return Game.AppNetwork.send('CmdCapitalOfficerSetReqMsg', { type, playerId });
  }

  /** The help that whoever rules has proclaimed. */
  getCmdCapitalBuff(): CmdCapitalBuff | undefined {
    return GameCacheMgr.instance.getValues('CmdCapitalBuff')?.[0];
  }
}

export const model = ModelCapital;

declare module './ModelMgr' {
  interface ModelMgr {
    readonly ModelCapital: ModelCapital;
  }
}
