/*
 * Supplies contents for three kinds of button on the main screen.
 */
import type { Samples } from '.';

/**
 * Sets the dot and its title together; '' gives a dot without a number.
 */
const waits = (number: number | '') => ({ 组件_红点: { title: number }, 红点: '是' }) as const;

export default {
  'ui://main/主界面_按钮_通用': { 图片_icon: 'events', title: ['活动', 'Events'], ...waits(3) },
  'ui://main/主界面_按钮_定时': {
    图片_icon: 'adVideo',
    title: ['视频', 'Video'],
    倒计时: '是',
    文本_倒计时: '11:42:08',
    ...waits(''),
  },
  'ui://main/主界面_按钮_特效': {
    图片_icon: 'dragon',
    title: ['巨龙', 'Dragon'],
    特效: 'ui://main/特效_按钮_光芒',
    前特效: 'ui://main/特效_按钮_星光',
  },
} satisfies Samples;
