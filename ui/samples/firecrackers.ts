/*
 * Fills the New Year exchange view with its times and the offers shared from the exchanges module.
 */
import type { Samples } from '.';
import { exchanges } from './exchanges';

export default {
  'ui://activityNewYear/组件_元旦活动_限时兑换': {
    文本_时间1: '2026-12-28',
    文本_时间2: '2027-1-3',
    文本_时间3: '00:00:00',
    文本_时间4: '00:00:00',
    list: exchanges,
  },
} satisfies Samples;
