import { clock } from '../../engine';
import { only } from '../../framework/base/only';
import { EventType } from '../../framework/cache/GameCache';
import { GameCacheMgr } from '../../framework/cache/GameCacheMgr';
import type { TDic } from '../../framework/collection/TDic';
import { NetSocket } from '../../framework/net/NetSocket';
import { CmdActivityTypeEnum } from '../../netProto/CmdInterface';
import type { CmdActivitySimple } from '../../netProto/messages';
import { EventCenterEventType } from '../controller/EventCenter';
import { Game } from '../Game';
import type { Answer } from '../net/messages';
import { HOUR, midnight, serverNow } from '../utils/serverCalendar';
import type { ActivitySetting, RefActivityData } from './activity/RefActivityData';
import { ModelImpl } from './ModelImpl';

const TYPE = CmdActivityTypeEnum.lantern_festival;
export const RIDDLE_TICKET = 503_207;
/** Its energy, while the tables have no item of that key. */
const ENERGY = 503_208;
const SETTINGS = 'lanternConfig';
/** Milliseconds until the map has the new envoys. */
const ARRIVAL = 1500;

/** A question that runs; the player may lose his connection meanwhile. */
export interface LanternQuestion {
  /** Seconds. */
  readonly endTime: number;
  readonly id: number;
}

/** The lantern festival. At some hours of the day envoys stand on the map, and ask whoever visits them questions. */
export class ModelLantern extends ModelImpl {
  static override readonly __cname: string = 'ModelLantern';

  static get instance(): ModelLantern {
    return only(ModelLantern);
  }

  private isOpen = false;
  /** With it the tables came. */
  private activity: CmdActivitySimple | undefined;
  private tables: RefActivityData | undefined;
  private question: LanternQuestion | undefined;

  onEnterGame(): void {
    this.question = undefined;
    this.clearCmdActivityInfo();
    const { eventProxy } = GameCacheMgr.instance.getCache('CmdActivitySimple');
    eventProxy.addListener(EventType.onAdd, this, this.updateOpenFlag);
    eventProxy.addListener(EventType.onRemove, this, this.updateOpenFlag);
    Game.addListener(EventCenterEventType.theNextDay, this, this.updateOpenFlag);
    NetSocket.msgEventProxy.addListener('CmdLanterEnvoyRefreshBroMsg', this, this.onEnvoys);
    this.updateOpenFlag();
  }

  onExitGame(): void {
    this.isOpen = false;
    this.question = undefined;
    this.clearCmdActivityInfo();
    GameCacheMgr.instance.removeCallerListenerAll(this);
    Game.removeCallerListener(this);
    NetSocket.msgEventProxy.removeCallerListener(this);
    clock.clearAll(this);
  }

  onReconnectEnd(success: boolean): void {
    if (!success) return;
    this.updateOpenFlag();
    if (this.question) void this.showQuestion();
  }

  private async showQuestion(): Promise<void> {
    await (await Game.CtrlMgr.getCtrlActivityLantern())?.checkReShowAnswer();
  }

  // ---- Whether it is on ----

  updateOpenFlag(changed?: CmdActivitySimple): void {
    if (changed && changed.cmdActivityTypeEnum !== TYPE) return;
    this.isOpen = this.checkIsOpen1();
    if (this.isOpen) void this.doGetCmdActivityInfo();
    else this.clearCmdActivityInfo();
  }

  /** As it was when activities last came, went or began a new day. */
  checkIsOpen(): boolean {
    return this.isOpen;
  }

  checkIsOpen1(): boolean {
    return Game.ModelMgr.ModelActivity.isActivityOpenByType(TYPE);
  }

  // ---- Its tables ----

  getCmdActivity(): CmdActivitySimple | undefined {
    return this.activity;
  }

  getCmdActivity1(): CmdActivitySimple | undefined {
    return Game.ModelMgr.ModelActivity.getCmdAcivityByType(TYPE);
  }

  async doGetCmdActivityInfo(): Promise<void> {
    const activity = this.getCmdActivity1();
    this.activity = activity;
    if (!activity) return;
    const isFirst = !this.tables;
    const question = { activityId: activity.id };
    const answer = await Game.AppNetwork.sendQuiet('CmdActivityLanternFestivalQuestionInfoReqMsg', question, this);
    // It may have ended meanwhile
    if (!answer || !this.activity) return;
    this.tables = Game.ModelMgr.ModelActivity.parseActivityInfoRef(this.tables, answer.data);
    if (isFirst) this.checkActivityOpenShowNotice();
  }

  getCmdActivityInfo(): { readonly refActivityData: RefActivityData | undefined } {
    return { refActivityData: this.tables };
  }

  clearCmdActivityInfo(): void {
    this.activity = undefined;
    this.tables = undefined;
  }

  getRefData<Row extends object>(table?: string): readonly Row[] | undefined;
  getRefData<Row extends object>(table: string, column: string): TDic<Row> | undefined;
  getRefData(table = SETTINGS, column = 'index'): unknown {
    return this.tables?.getData(table, column);
  }

  // ---- Envoys ----

  /** Seconds until they come next today; below 0 those for which they still stay; 0 when there are no more. */
  getTimeActivityPlaying(): number {
    const settings = this.getRefData<ActivitySetting>(SETTINGS, 'key');
    const hours = settings?.get('refreshTime')?.value as readonly number[] | undefined;
    const length = (Number(settings?.get('aliveInterval')?.value) || 1) * HOUR;
    const now = serverNow();
    const begin = hours?.map((hour) => midnight() + hour * HOUR).find((each) => now < each + length);
    if (begin === undefined) return 0;
    return now < begin ? begin - now : now - begin - length;
  }

  checkCurTimeActivityPlaying(): boolean {
    return this.getTimeActivityPlaying() < 0;
  }

  /** The city's button tells whether they are there. */
  private checkActivityOpenShowNotice(): void {
    const turn = { centerType: EventCenterEventType.updateMainUI_Lantern } as const;
    Game.ModelMgr.ModelActivity.startActivityOpenTimer(-this.getTimeActivityPlaying(), TYPE, turn);
  }

  private onEnvoys(): void {
    this.log('CmdLanterEnvoyRefreshBroMsg');
    clock.once(ARRIVAL, this, () => Game.dispatchEvent(EventCenterEventType.updateMainUI_Lantern));
  }

  getWorldLanternEnvoyInfo(x: number, y: number): Promise<Answer<'CmdWorldLanternEnvoyInfoReqMsg'> | undefined> {
    return Game.AppNetwork.send('CmdWorldLanternEnvoyInfoReqMsg', { x, y });
  }

  // ---- Items and questions ----

  getItemRefId(): number {
    return RIDDLE_TICKET;
  }

  getActivityItemRefId(): number {
    return Game.RefMgr.RefItemDaoJuKey.getData('item_huolizhi', false)?.id ?? ENERGY;
  }

  setAnswerData(question: LanternQuestion | undefined): void {
    this.question = question;
  }

  getAnswerData(): LanternQuestion | undefined {
    return this.question;
  }
}

export const model = ModelLantern;

declare module './ModelMgr' {
  interface ModelMgr {
    readonly ModelLantern: ModelLantern;
  }
}
