import { only } from '../../framework/base/only';
import { EventType } from '../../framework/cache/GameCache';
import { GameCacheMgr } from '../../framework/cache/GameCacheMgr';
import type { CmdPlayer } from '../../netProto/messages';
import { EventCenterEventType } from '../controller/EventCenter';
import { Game } from '../Game';
import type { FunctionLimit, LimitCondition } from '../ref/rows/player';
import { FINISHED } from './ModelGuide';
import { ModelImpl } from './ModelImpl';

// Seconds
const HOUR = 3600;
const DAY = 24 * HOUR;
const WEEK = 7;

const OPEN = 'SUCCESS';

/** Areas of the city's screen that appear when their function opens. Members are named as their functions. */
export enum FunctionOpenType {
  mainCityDownFuncion,
  mainCityAge,
  mainCityFunctonList,
}

declare module '../controller/EventCenter' {
  interface Payloads {
    [EventCenterEventType.refrshFunctionState]: [area: FunctionOpenType, isOpen: boolean];
  }
}

/** A function by its key, or its row. */
type FunctionKey = string | FunctionLimit;

/** Which functions of the game are open to the player. Asked for a tip, it tells him why one isn't. */
export class ModelFunctionLimit extends ModelImpl {
  static override readonly __cname: string = 'ModelFunctionLimit';

  static get instance(): ModelFunctionLimit {
    return only(ModelFunctionLimit);
  }

  /** Of those that a part of the tutorial opens. */
  private readonly open = new Set<string>();

  onEnterInApp(): void {
    GameCacheMgr.instance.getCache('CmdPlayer').eventProxy.addListener(EventType.onUpdate, this, this.updateByCmdPlayer);
    this.initOpenFunctionData();
  }

  onExitInApp(): void {
    GameCacheMgr.instance.getCache('CmdPlayer').eventProxy.removeCallerListener(this);
  }

  // ---- Whether one is open ----

  /** "SUCCESS" or the reason why not. One without a row is always open. */
  getFunctionLimitResult(key: FunctionKey, showTip = false): string {
    const row = Game.RefMgr.RefFunctionLimit.getData(key, false);
    let result = row ? this.getFunctionLimitResult_(row) : OPEN;
    if (row?.guideSectionId && result === OPEN && !isGuideOver(row.guideSectionId)) result = row.guideTips ?? '';
    if (showTip && result !== OPEN) Game.showTip(result);
    return result;
  }

  /** True when it's open. */
  isFunctionLimitByKey(key: FunctionKey, showTip = false): boolean {
    return this.getFunctionLimitResult(key, showTip) === OPEN;
  }

  /** Whether it's open to the player only since his last level. */
  isFunctionLimitSameByKey(key: FunctionKey, showTip = false): boolean {
    if (!this.isFunctionLimitByKey(key, showTip)) return false;
    const row = Game.RefMgr.RefFunctionLimit.getData(key, false);
    const { ModelPlayer } = Game.ModelMgr;
    const isSame = ({ type, number, subType }: LimitCondition): boolean =>
      type !== 'attribute' || ModelPlayer.isPropertySameById(number, subType);
    if (!row || row.condition.every(isSame)) return true;
    if (showTip) Game.showTip(row.tips ?? '');
    return false;
  }

  /** The same whatever the tutorial has come to. */
  getFunctionLimitResult_({ condition, tips = '' }: FunctionLimit): string {
    return condition.every((each) => this.isMet(each)) ? OPEN : tips;
  }

  private isMet(condition: LimitCondition): boolean {
    const { number, subType } = condition;
    switch (condition.type) {
      case 'attribute':
        return Game.ModelMgr.ModelPlayer.isPropertyOKById(number, subType);
      case 'serverStartDate':
        return this.getServerStartDateTime(condition) <= 0;
      case 'playerRegister':
        return isOldEnough(condition);
      case 'playerRegisterKeep':
        return !isOldEnough(condition);
      default:
        // Of a newer game: the server knows whether it is met
        return true;
    }
  }

  // ---- Single conditions ----

  getFunctionLimitCondByType(key: FunctionKey, type: LimitCondition['type']): LimitCondition | undefined {
    return Game.RefMgr.RefFunctionLimit.getData(key, false)?.condition.find((each) => each.type === type);
  }

  getFunctionLimitValueByType(key: FunctionKey, type: LimitCondition['type']): number | undefined {
    return this.getFunctionLimitCondByType(key, type)?.number;
  }

  /** Seconds until a function opens on this server; 0 or less once it has. */
  getServerStartDateTime(condition: LimitCondition): number {
    const { serverTime = 0, serverTimeZone, startDate } = Game.ModelMgr.ModelTime;
    const opening = startDate + spanOf(condition);
    // Not by the device's calendar, which may have had summer time then and not now
    const weekday = new Date((opening + serverTimeZone * HOUR) * 1000).getUTCDay();
    const days = condition.openWeekly ? (condition.openWeekly - weekday + WEEK) % WEEK : 0;
    return opening + days * DAY - serverTime;
  }

  getServerStartDateTimeByKey(key: FunctionKey, type: LimitCondition['type']): number | undefined {
    const condition = this.getFunctionLimitCondByType(key, type);
    return condition && this.getServerStartDateTime(condition);
  }

  // ---- Areas that appear ----

  private initOpenFunctionData(): void {
    this.open.clear();
    for (const row of guided()) if (this.getFunctionLimitResult_(row) === OPEN) this.open.add(row.key);
  }

  private updateByCmdPlayer(_player: CmdPlayer, values: Readonly<Partial<CmdPlayer>>): void {
    if (values.level !== undefined) this.chekOpenFunction();
  }

  private chekOpenFunction(): void {
    const opened = guided().filter((row) => !this.open.has(row.key) && this.isFunctionLimitByKey(row));
    for (const { key } of opened) this.open.add(key);
    for (const { key } of opened) this.refrshFunctionState(key);
  }

  /** Has the area of a function come or go. Most have none. */
  refrshFunctionState(key: string, isOpen = true): void {
    const area = FunctionOpenType[key as keyof typeof FunctionOpenType];
    if (area !== undefined) Game.dispatchEvent(EventCenterEventType.refrshFunctionState, area, isOpen);
  }
}

const guided = (): FunctionLimit[] =>
  Game.RefMgr.RefFunctionLimit.getTlRef()
    .map(({ data }) => data)
    .filter(({ guideSectionId }) => guideSectionId);

const isGuideOver = (section: number): boolean => Game.ModelMgr.ModelGuide.getStep(section) === FINISHED;

/** Seconds until a day, the first one being 1, and an hour of it. */
const spanOf = ({ number, subType }: LimitCondition): number => (number - 1) * DAY + subType * HOUR;

/** Whether the role was made so long ago. */
function isOldEnough(condition: LimitCondition): boolean {
  const { ModelPlayer, ModelTime } = Game.ModelMgr;
  return (ModelTime.serverTime ?? 0) - (ModelPlayer.getCmdPlayer()?.registerTime ?? 0) >= spanOf(condition);
}

export const model = ModelFunctionLimit;

declare module './ModelMgr' {
  interface ModelMgr {
    readonly ModelFunctionLimit: ModelFunctionLimit;
  }
}
