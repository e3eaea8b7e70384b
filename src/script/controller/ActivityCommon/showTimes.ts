/*
 * Fills four texts of a view with the start and end of an activity, the days in the first two and
 * the hours in the others.
 */
import { TimeUtil } from '../../../framework/utils/TimeUtil';
import type { CmdActivityTime } from '../../../netProto/messages';
import type { Component } from '../../../uikit';
import { write } from '../common/rows/children';

/** Writes days and hours in texts of their own. */
export function showTimes(view: Component, { endTime, startTime }: CmdActivityTime): void {
  // Times come in seconds, while `TimeUtil` takes milliseconds.
  write(view, '文本_时间1', TimeUtil.time2String2Year(startTime * 1000));
  write(view, '文本_时间2', TimeUtil.time2String2Year(endTime * 1000));
  write(view, '文本_时间3', TimeUtil.time2String2Time(startTime * 1000));
  write(view, '文本_时间4', TimeUtil.time2String2Time(endTime * 1000));
}
