import { clock } from '../../../engine';
import { CmdActivityTypeEnum } from '../../../netProto/CmdInterface';
import { EventCenterEventType } from '../../controller/EventCenter';
import type { AppEvents } from '../../controller/EventCenter';
import { Game } from '../../Game';
import { DAY, serverNow } from '../../utils/serverCalendar';
import type { ModelActivity } from '../ModelActivity';
import { getCmdAcivityByType, isActivityOpenByTime } from './list';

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

// Buttons of the festivals, which come and go at their times.

/** By types of activities, each of which is waited for once. */
export type Awaited = Map<number, { readonly at: number; readonly turn: ActivityTurn }>;

const activities = (): ModelActivity => Game.ModelMgr.ModelActivity;

/** Whether one of a type is open. It is waited for if it begins, or ends, within a day. */
export function checkActivityOpenTimerByType(type: number, turn?: ActivityTurn): boolean {
  const time = getCmdAcivityByType(type)?.cmdActivityTime;
  if (!time) return false;
  const isOpen = isActivityOpenByTime(time);
  if (!isOpen || turn?.isNeedEnd) startActivityOpenTimer((isOpen ? time.endTime : time.startTime) - serverNow(), type, turn);
  return isOpen;
}

export function startActivityOpenTimer(seconds: number, type: number, turn?: ActivityTurn): void {
  if (seconds <= 0 || seconds > DAY || !turn || activities().awaited.has(type)) return;
  activities().awaited.set(type, { at: serverNow() + seconds + GRACE, turn });
  clock.loop(LOOK, activities(), look);
}

export function clearActivityOpenTimer(): void {
  activities().awaited.clear();
  clock.clear(activities(), look);
}

function look(): void {
  const now = serverNow();
  const { awaited } = activities();
  for (const [type, { at, turn }] of awaited) {
    if (at > now) continue;
    // Whoever hears of it asks again, and then waits for the end
    awaited.delete(type);
    doActivityOpenTimer(turn);
  }
  if (!awaited.size) clock.clear(activities(), look);
}

function doActivityOpenTimer({ callback, callbackCaller, centerType }: ActivityTurn): void {
  Game.ModelMgr.ModelCommon.doCallback(callback, callbackCaller);
  if (centerType !== undefined) Game.dispatchEvent(centerType);
}

// ---- The buttons ----

export function checkSpringFestivalBtn(): boolean {
  return isShown(CmdActivityTypeEnum.spring_festival, EventCenterEventType.updateMainUI_SpringFestival);
}

export function checkMayDayBtn(): boolean {
  return isShown(CmdActivityTypeEnum.labor, EventCenterEventType.updateMainUI_MayDay);
}

export function checkDuanwuBtn(): boolean {
  return isShown(CmdActivityTypeEnum.dragon_boat, EventCenterEventType.updateMainUI_Duanwu);
}

export function checkChildrensDayBtn(): boolean {
  return isShown(CmdActivityTypeEnum.children_day, EventCenterEventType.updateMainUI_ChildrensDay);
}

export function checkSunmerBtn(): boolean {
  return isShown(CmdActivityTypeEnum.cool_summer, EventCenterEventType.updateMainUI_Sunmer);
}

function isShown(type: number, centerType: BareEvent): boolean {
  return checkActivityOpenTimerByType(type, { centerType, isNeedEnd: true });
}

// Nobody is told of these

export function checkTeachersDayBtn(): boolean {
  return checkActivityOpenTimerByType(CmdActivityTypeEnum.teachers_day);
}

export function checkHalloweenBtn(): boolean {
  return checkActivityOpenTimerByType(CmdActivityTypeEnum.halloween);
}

export function checkThanksgivingBtn(): boolean {
  return checkActivityOpenTimerByType(CmdActivityTypeEnum.thanksgiving);
}

export function checkNewYearBtn(): boolean {
  return checkActivityOpenTimerByType(CmdActivityTypeEnum.new_year_2021);
}
