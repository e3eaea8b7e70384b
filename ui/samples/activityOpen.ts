/*
 * Supplies sample times for a vote on when battles begin, with one helper building the entries.
 */
import type { Samples } from '.';

/**
 * Daytime picks icon '1', otherwise '2'; isOwn marks the viewer's choice.
 */
const time = (title: readonly [string, string], share: number, isDay = false, isOwn = false) =>
  ({
    文本_时间: title,
    icon: isDay ? '1' : '2',
    组件_进度: share,
    自己: isOwn ? '是' : '否',
    投票: 'no',
  }) as const;

/**
 * The shares add up to 41 + 12 + 30 + 17 = 100.
 */
const times = [
  time(['周三 20:00', 'Wed 20:00'], 41, false, true),
  time(['周三 21:00', 'Wed 21:00'], 12),
  time(['周五 20:00', 'Fri 20:00'], 30),
  time(['周日 12:00', 'Sun 12:00'], 17, true),
] as const;

const name = ['皇城争夺战', 'The Capital'] as const;

/** When battles begin. */
export default {
  'ui://activityOpen/组件_活动开战时间': {
    title: { name },
    desc: { name, time: ['周日 20:00', 'Sun 20:00'] },
    文本_时间: { time: '00:12:40' },
    list: times,
  },
  'ui://activityOpen/组件_活动开战时间_项': { ...times[3], 投票: 'yes' },
} satisfies Samples;
