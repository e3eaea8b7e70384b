/*
 * Checks the texts that `TimeUtil` writes for durations, dates and weekdays, and the midnights it
 * works out, against fixed inputs. The tests steer it through state that outlives a test: the
 * table of translations, the clock difference, the cached weekday names and the time zone of the
 * process. The hook after each test puts all four back, so their order doesn't matter. With an
 * empty table the Chinese templates come out as they stand.
 */
import { afterEach, describe, expect, it, vi } from 'vitest';
import { FW } from '../FW';
import { TimeUtil } from './TimeUtil';

const { tmLanguageTranslate } = FW;
afterEach(() => {
  vi.unstubAllEnvs();
  TimeUtil.localTimeDifference = 0;
  // `getWeekDayString` fills this once and keeps it, so names in one language would otherwise
  // reach a test that sets another.
  TimeUtil['week'] = undefined;
  FW.tmLanguageTranslate = tmLanguageTranslate;
});

const DAY = 86_400;

// Texts stand in the order of `ways` below. The last row is 90061 seconds, which split into 25
// hours, 1 minute and 1 second: the first way writes 1天01:01:01, the fourth drops the day.
// Negative input counts as 0, and fractions are cut off, not rounded.
it.each([
  [-5, '00:00:00', '00:00:00', '00小时00分前', '00:00:00', '0秒前', '0秒'],
  [59.9, '00:00:59', '00:00:59', '00小时00分前', '00:00:59', '59秒前', '59秒'],
  [3 * 60, '00:03:00', '00:03:00', '00小时03分前', '00:03:00', '3分钟前', '3分'],
  [DAY - 1, '23:59:59', '23:59:59', '23小时59分前', '23:59:59', '23小时前', '23时'],
  [DAY + 3661, '1天01:01:01', '1天01:01:01', '1天01小时01分前', '01:01:01', '1天前', '1天'],
])('writes %d seconds', (seconds, ...texts) => {
  FW.tmLanguageTranslate = {};
  // Taken off the class, these work only as long as they reach each other through `TimeUtil` and
  // not through `this`.
  const { timeSec2HMSStr, timeSec2HMSStr2, timeSec2HMSStr3, timeSec2HMSStr4, timeSec2HMSStr5, time2StringUnitMax } = TimeUtil;
  const ways = [timeSec2HMSStr, timeSec2HMSStr2, timeSec2HMSStr3, timeSec2HMSStr4, timeSec2HMSStr5, time2StringUnitMax];
  expect(ways.map((write) => write(seconds))).toEqual(texts);
});

it('writes a date in numbers of two digits where a language has no words for it', () => {
  // The third argument of the template is the date in numbers, so a translation can choose it by
  // naming `{2}` alone.
  FW.tmLanguageTranslate = { '{0}月{1}日': '{2}' };
  expect(TimeUtil.time2String5(new Date(2031, 2, 4).getTime())).toBe('03/04');
});

it('writes dates', () => {
  FW.tmLanguageTranslate = {};
  // Built and written in the device's own calendar, so the expected texts hold in any time zone.
  // Months count from 0: 2 is March.
  const time = new Date(2031, 2, 4, 5, 6, 7).getTime();
  expect([
    TimeUtil.time2String(time, true),
    TimeUtil.time2String(time, false),
    ...[TimeUtil.time2String2, TimeUtil.time2String2_, TimeUtil.time2String3].flatMap((write) => [
      write(time, true),
      write(time),
    ]),
    TimeUtil.time2String4(time, true),
    TimeUtil.time2String4(time, false, true),
    TimeUtil.time2String4(time),
    TimeUtil.time2String5(time),
    TimeUtil.getDayString(time),
  ]).toEqual([
    '2031年03月04日05时06分',
    '03月04日05时06分',
    '2031/03-04 05:06:07',
    '03/04 05:06:07',
    '2031-03-04  05:06:07',
    '03-04  05:06:07',
    '2031/03/04 05:06:07',
    '03/04 05:06:07',
    '2031/03/04',
    '03/04',
    '05:06:07',
    '3月04日',
    '2031-03-04',
  ]);
  expect([undefined, NaN].map(TimeUtil.time2String2Year)).toEqual(['', '']);
});

describe('the next midnight', () => {
  /** The server's clock is eight hours ahead of universal time. */
  const MIDNIGHT = Date.UTC(2031, 2, 3, 16);

  it.each(['America/New_York', 'Asia/Kolkata', 'Pacific/Auckland'])('is that of the server on a device in %s', (device) => {
    vi.stubEnv('TZ', device);
    // Needs the zone set above, as the offset is read from it. New York is 300 minutes behind in
    // February, so the difference is 480 + 300 = 780 minutes: 11:00 there becomes 24:00.
    TimeUtil.localTimeDifference = (8 * 60 + new Date(MIDNIGHT).getTimezoneOffset()) * 60_000;
    expect(new Date(MIDNIGHT + TimeUtil.localTimeDifference).getHours()).toBe(0);
    expect(TimeUtil.getNextDay12(MIDNIGHT)).toBe(MIDNIGHT + DAY * 1000);
    expect(TimeUtil.getNextDay12(MIDNIGHT - 1)).toBe(MIDNIGHT);
    // Half a second past midnight, given in seconds: the fraction must survive the conversion to
    // milliseconds.
    expect(TimeUtil.getNextDay12(MIDNIGHT / 1000 + 0.5, true)).toBe(MIDNIGHT + DAY * 1000);
  });

  it('can be that of the device, whose days may be shorter', () => {
    vi.stubEnv('TZ', 'America/New_York');
    TimeUtil.localTimeDifference = 5_000_000;
    // Clocks in New York skip an hour on this day, so its next midnight is 23 hours away. The
    // clock difference set above must have no influence here.
    const summerTimeBegins = new Date(2031, 2, 9).getTime();
    expect(TimeUtil.getNextDay12(summerTimeBegins, false, true)).toBe(summerTimeBegins + (DAY - 3600) * 1000);
    expect(TimeUtil.getNextDay12(-1)).toBe(0);
  });
});

// The Chinese names are split sign by sign, the English ones at their blanks, which works because
// they make exactly seven words.
it.each([
  [{}, '周一', '周日'],
  [{ '周{0}': '{0}', 一二三四五六日: 'Mon Tue Wed Thu Fri Sat Sun' }, 'Mon', 'Sun'],
])('names the days of the week', (english, monday, sunday) => {
  FW.tmLanguageTranslate = english;
  expect([TimeUtil.getWeekDayString(1), TimeUtil.getWeekDayString(7)]).toEqual([monday, sunday]);
});
