import { TimeUtil } from '../../../framework/utils/TimeUtil';
import type { ProgressBar } from '../../../uikit';
import { serverNow } from '../../utils/serverCalendar';

/** What takes some time, in seconds of the server. */
export interface Span {
  readonly startTime?: number;
  readonly endTime?: number;
}

const leftOf = ({ endTime = 0 }: Span): number => Math.max(0, endTime - serverNow());

/** Full for what takes no time. */
export function showProgress(bar: ProgressBar, span: Span): void {
  bar.max = Math.max(1, (span.endTime ?? 0) - (span.startTime ?? 0));
  bar.value = bar.max - leftOf(span);
}

export const timeLeft = (span: Span): string => TimeUtil.timeSec2HMSStr(leftOf(span));
