/*
 * Sample contents for the buttons on the right and a league hint.
 */
import type { Samples } from '.';

/**
 * Turns the red dot on, with a number or without one.
 */
const waits = (number: number | '') => ({ 组件_红点: { title: number }, 红点: '是' }) as const;

export default {
  'ui://main/组件_主UI_右UI': {
    btn_yingxiong: waits(''),
    btn_lianmeng: { 未开启: '是' },
    btn_youjian: waits(5),
    按钮_帮助: waits(2),
    帮助提示: '是',
    组件_邮件提示: { 文本: ['318 : 402 的战斗', 'Battle at 318 : 402'] },
  },
  'ui://main/组件_主UI_联盟提示': { 文本_内容: ['Mira发起了对Bram的集结', 'Mira rallies against Bram'] },
} satisfies Samples;
