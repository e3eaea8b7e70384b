import { clock } from '../../../engine';
import { CmdActivityTypeEnum } from '../../../netProto/CmdInterface';
import { EventCenterEventType } from '../../controller/EventCenter';
import type { AppEvents } from '../../controller/EventCenter';
import { Game } from '../../Game';
import { DAY, serverNow } from '../../utils/serverCalendar';
import { ActivityList } from './ActivityList';

/** Milliseconds between two looks at the server's clock, which goes on while the app is hidden. */
const LOOK = 1000;
/** Seconds by which the game waits for the server to have the activity begun or ended. */
const GRACE = 2;

/** Events that carry nothing. */
type BareEvent = { [T in EventCenterEventType]: AppEvents[T] extends [] ? T : never }[EventCenterEventType];

/** What follows when an activity begins. */
export interface ActivityTurn {
  readonly centerType?: BareEvent;
  readonly callback?: () => unknown;
  readonly callbackCaller?: object;
  /** The same when it ends. */
  readonly isNeedEnd?: boolean;
}

/** Buttons of the festivals, which come and go at their times. */
export abstract class Festivals extends ActivityList {
  static override readonly __cname: string = 'Festivals';

  /** Each type of activity is waited for once. */
  private readonly awaited = new Map<number, { readonly at: number; readonly turn: ActivityTurn }>();

  /** Whether one of a type is open. It is waited for if it begins, or ends, within a day. */
  checkActivityOpenTimerByType(type: number, turn?: ActivityTurn): boolean {
    const time = this.getCmdAcivityByType(type)?.cmdActivityTime;
    if (!time) return false;
    const isOpen = this.isActivityOpenByTime(time);
    if (!isOpen || turn?.isNeedEnd)
      this.startActivityOpenTimer((isOpen ? time.endTime : time.startTime) - serverNow(), type, turn);
    return isOpen;
  }

  startActivityOpenTimer(seconds: number, type: number, turn?: ActivityTurn): void {
    if (seconds <= 0 || seconds > DAY || !turn || this.awaited.has(type)) return;
    this.awaited.set(type, { at: serverNow() + seconds + GRACE, turn });
    clock.loop(LOOK, this, this.look);
  }

  clearActivityOpenTimer(): void {
    this.awaited.clear();
    clock.clear(this, this.look);
  }

  private look(): void {
    const now = serverNow();
    for (const [type, { at, turn }] of this.awaited) {
      if (at > now) continue;
      // Whoever hears of it asks again, and then waits for the end
      this.awaited.delete(type);
      this.doActivityOpenTimer(turn);
    }
    if (!this.awaited.size) clock.clear(this, this.look);
  }

  private doActivityOpenTimer({ callback, callbackCaller, centerType }: ActivityTurn): void {
    Game.ModelMgr.ModelCommon.doCallback(callback, callbackCaller);
    if (centerType !== undefined) Game.dispatchEvent(centerType);
  }

  // ---- The buttons ----

  checkSpringFestivalBtn(): boolean {
    return this.isShown(CmdActivityTypeEnum.spring_festival, EventCenterEventType.updateMainUI_SpringFestival);
  }

  checkMayDayBtn(): boolean {
    return this.isShown(CmdActivityTypeEnum.labor, EventCenterEventType.updateMainUI_MayDay);
  }

  checkDuanwuBtn(): boolean {
    return this.isShown(CmdActivityTypeEnum.dragon_boat, EventCenterEventType.updateMainUI_Duanwu);
  }

  checkChildrensDayBtn(): boolean {
    return this.isShown(CmdActivityTypeEnum.children_day, EventCenterEventType.updateMainUI_ChildrensDay);
  }

  checkSunmerBtn(): boolean {
    return this.isShown(CmdActivityTypeEnum.cool_summer, EventCenterEventType.updateMainUI_Sunmer);
  }

  private isShown(type: number, centerType: BareEvent): boolean {
    return this.checkActivityOpenTimerByType(type, { centerType, isNeedEnd: true });
  }

  // Nobody is told of these

  checkTeachersDayBtn(): boolean {
    return this.checkActivityOpenTimerByType(CmdActivityTypeEnum.teachers_day);
  }

  checkHalloweenBtn(): boolean {
    return this.checkActivityOpenTimerByType(CmdActivityTypeEnum.halloween);
  }

  checkThanksgivingBtn(): boolean {
    return this.checkActivityOpenTimerByType(CmdActivityTypeEnum.thanksgiving);
  }

  checkNewYearBtn(): boolean {
    return this.checkActivityOpenTimerByType(CmdActivityTypeEnum.new_year_2021);
  }
}
