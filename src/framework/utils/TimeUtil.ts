import { FW } from '../FW';
import { StringUtil } from './StringUtil';

interface Duration {
  h: number;
  m: number;
  s: number;
}

const MINUTE_MS = 60_000;
const DAY_MS = 86_400_000;

const pad = (value: number): string => String(value).padStart(2, '0');

/** Durations and dates as texts. Dates are those of the device's calendar. */
export class TimeUtil {
  /** Seconds. */
  static readonly S_DayTime = 86_400;
  static readonly S_WeekTime = 604_800;

  /** Milliseconds to add to a time so that the device's calendar shows the wall clock of the server. */
  static localTimeDifference = 0;

  private static readonly duration: Duration = { h: 0, m: 0, s: 0 };
  private static week: { template: string; names: readonly string[] } | undefined;

  // ---- Durations, in seconds ----

  /** Every call answers the same record. */
  static timeSec2HMS(seconds: number): Readonly<Duration> {
    const whole = Math.floor(Math.max(0, seconds));
    const { duration } = TimeUtil;
    duration.h = Math.floor(whole / 3600);
    duration.m = Math.floor(whole / 60) % 60;
    duration.s = whole % 60;
    return duration;
  }

  /** With the days in front from one day on. */
  static timeSec2HMSStr(seconds: number): string {
    const { h, m, s } = TimeUtil.timeSec2HMS(seconds);
    if (h < 24) return clock(h, m, s);
    return FW.G_W('{0}天{1}:{2}:{3}', Math.floor(h / 24), pad(h % 24), pad(m), pad(s));
  }

  static timeSec2HMSStr2(seconds: number): string {
    return TimeUtil.timeSec2HMSStr(seconds);
  }

  /** How long ago, to the minute. */
  static timeSec2HMSStr3(seconds: number): string {
    // Languages may tell the largest unit only
    const roughly = TimeUtil.timeSec2HMSStr5(seconds);
    const { h, m } = TimeUtil.timeSec2HMS(seconds);
    if (h < 24) return FW.G_W('{0}小时{1}分前', pad(h), pad(m), roughly);
    return FW.G_W('{0}天{1}小时{2}分前', Math.floor(h / 24), pad(h % 24), pad(m), roughly);
  }

  /** Without whole days. */
  static timeSec2HMSStr4(seconds: number): string {
    const { h, m, s } = TimeUtil.timeSec2HMS(seconds);
    return clock(h % 24, m, s);
  }

  /** How long ago, in the largest unit. */
  static timeSec2HMSStr5(seconds: number): string {
    const { h, m, s } = TimeUtil.timeSec2HMS(seconds);
    if (h >= 24) return FW.G_W('{0}天前', Math.floor(h / 24));
    if (h) return FW.G_W('{0}小时前', h);
    if (m) return FW.G_W('{0}分钟前', m);
    return FW.G_W('{0}秒前', s);
  }

  /** In the largest unit. */
  static time2StringUnitMax(seconds: number): string {
    const { h, m, s } = TimeUtil.timeSec2HMS(seconds);
    if (h >= 24) return Math.floor(h / 24) + FW.G_W('天');
    if (h) return h + FW.G_W('时');
    if (m) return m + FW.G_W('分');
    return s + FW.G_W('秒');
  }

  // ---- Dates, in milliseconds ----

  static time2Date(time: number): Date {
    return new Date(Math.max(0, time));
  }

  static time2String(time: number, withYear: boolean): string {
    const { year, month, day, hour, minute } = fields(time);
    if (withYear) return FW.G_W('{0}年{1}月{2}日{3}时{4}分', year, month, day, hour, minute);
    return FW.G_W('{0}月{1}日{2}时{3}分', month, day, hour, minute);
  }

  static time2String2(time: number, withYear = false): string {
    const { year, month, day, hour, minute, second } = fields(time);
    if (!withYear) return `${month}/${day} ${hour}:${minute}:${second}`;
    return FW.G_W('{0}/{1}-{2} {3}:{4}:{5}', year, month, day, hour, minute, second);
  }

  static time2String2_(time: number, withYear = false): string {
    const { year, month, day, hour, minute, second } = fields(time);
    if (!withYear) return FW.G_W('{0}-{1}  {2}:{3}:{4}', month, day, hour, minute, second);
    return FW.G_W('{0}-{1}-{2}  {3}:{4}:{5}', year, month, day, hour, minute, second);
  }

  static time2String3(time: number, withYear = false): string {
    const { year, month, day, hour, minute, second } = fields(time);
    if (!withYear) return `${month}/${day} ${hour}:${minute}:${second}`;
    return FW.G_W('{0}/{1}/{2} {3}:{4}:{5}', year, month, day, hour, minute, second);
  }

  /** The time of day, or the date with or without its year. */
  static time2String4(time: number, withYear = false, dateOnly = false): string {
    const { year, month, day, hour, minute, second } = fields(time);
    if (withYear) return FW.G_W('{0}/{1}/{2}', year, month, day);
    return dateOnly ? `${month}/${day}` : `${hour}:${minute}:${second}`;
  }

  static time2String5(time: number): string {
    const { month, day } = fields(time);
    // Other languages write it in numbers
    return FW.G_W('{0}月{1}日', Number(month), day, `${month}/${day}`);
  }

  /** Empty without a date. */
  static time2String2Year(time: number | undefined): string {
    if (time === undefined || Number.isNaN(time)) return '';
    const { year, month, day } = fields(time);
    return FW.G_W('{0}-{1}-{2}', year, month, day);
  }

  static getDayString(time: number | undefined): string {
    return TimeUtil.time2String2Year(time);
  }

  static time2String2Time(time: number): string {
    return TimeUtil.time2String4(time);
  }

  /**
   * The next midnight after a time, in milliseconds: that of the server's wall clock, or of the device's. Exactly at midnight
   * it is the one a day later.
   */
  static getNextDay12(time: number, inSeconds = false, ofDevice = false): number {
    if (time < 0) return 0;
    const at = inSeconds ? time * 1000 : time;
    const date = new Date(at);
    // Days of a device with summer time have 23 or 25 hours now and then
    if (ofDevice) return date.setHours(24, 0, 0, 0);
    const offset = TimeUtil.localTimeDifference - date.getTimezoneOffset() * MINUTE_MS;
    return (Math.floor((at + offset) / DAY_MS) + 1) * DAY_MS - offset;
  }

  /** From 1, Monday, to 7, Sunday. */
  static getWeekDayString(day: number): string {
    TimeUtil.week ??= { template: FW.G_W('周{0}'), names: weekDays(FW.G_W('一二三四五六日')) };
    const { template, names } = TimeUtil.week;
    return StringUtil.format(template, names[day - 1] ?? '');
  }

  static getHourString(hour: number, minute = 0): string {
    return `${hour}:${pad(minute)}`;
  }
}

const clock = (hours: number, minutes: number, seconds: number): string => `${pad(hours)}:${pad(minutes)}:${pad(seconds)}`;

function fields(time: number): Record<'year' | 'month' | 'day' | 'hour' | 'minute' | 'second', string> {
  const date = TimeUtil.time2Date(time);
  return {
    year: String(date.getFullYear()),
    month: pad(date.getMonth() + 1),
    day: pad(date.getDate()),
    hour: pad(date.getHours()),
    minute: pad(date.getMinutes()),
    second: pad(date.getSeconds()),
  };
}

/** Languages that need more than one sign for a day put blanks between them. */
function weekDays(text: string): readonly string[] {
  const words = text.split(' ');
  return words.length === 7 ? words : Array.from(text);
}
