import { FW } from '../../framework/FW';
import { TimeUtil } from '../../framework/utils/TimeUtil';
import { Game } from '../../script/Game';
import type { OpenTime } from '../../script/model/ModelActivityOpenTime';
import type { Wicket } from '../../script/ref/rows/activities';
import { DAY, HOUR, midnight, weekday } from '../../script/utils/serverCalendar';

/** Hours of the player's clock between which it is day. */
const [DAWN, DUSK] = [6, 18];

/** A time that can be voted for. */
export interface StartTime extends OpenTime {
  /** From 1, in the order of the table. */
  readonly id: number;
  /** As the player's own clock has it. */
  readonly title: string;
  readonly isDay: boolean;
  /** It can't be chosen during a war between servers. */
  readonly isBarredInWar: boolean;
}

/** When it begins the next time from the day on whose start the server counts, in seconds. */
const startOf = ({ hour, weekly }: OpenTime, openDay: number): number =>
  openDay + (weekly ? (weekly - weekday(openDay) + 7) % 7 : 0) * DAY + hour * HOUR;

/** With the day of the week, or with the date where it can be any day. */
export function titleOf(time: OpenTime, openTime: number): string {
  const date = new Date(startOf(time, midnight(openTime)) * 1000);
  const day = time.weekly
    ? TimeUtil.getWeekDayString(date.getDay() || 7)
    : FW.G_W('{0}月{1}日', date.getMonth() + 1, date.getDate(), TimeUtil.time2String4(date.getTime(), false, true));
  return `${day} ${TimeUtil.getHourString(date.getHours(), date.getMinutes())}`;
}

/** All that a table offers, by day and hour. `openTime`: on the day from which on the server counts. */
export function startTimes({ crossUnHour, hour: hours }: Wicket, openTime: number): StartTime[] {
  const openDay = midnight(openTime);
  return Object.keys(hours)
    .map(Number)
    .toSorted((a, b) => a - b)
    .flatMap((weekly) => hours[weekly]!.map((hour) => ({ weekly, hour })))
    .map((time, i) => {
      const shown = new Date(startOf(time, openDay) * 1000).getHours();
      return {
        ...time,
        id: i + 1,
        title: titleOf(time, openTime),
        isDay: shown > DAWN && shown < DUSK,
        isBarredInWar: !!crossUnHour?.[time.weekly || weekday(openDay)]?.includes(time.hour),
      };
    });
}

/** Whether a time that is barred then can't be chosen now. */
export const isBarredNow = ({ isBarredInWar }: StartTime): boolean =>
  isBarredInWar && Game.ModelMgr.ModelCrossService.checkIsOpen();
