/*
 * Supplies example contents for the trial grounds: the four trials, the steps of one trial, the
 * card of a step and its records. `counter`, `step` and `rows` feed both the full screens and the
 * single pieces, so an edit to one of them shows up in several samples.
 */
import { cell } from '.';
import type { Samples } from '.';

const prize = [cell('gold', 4, '30K'), cell('book', 2, 3), cell('diamond', 5, 20)];
const counter = { 文本_次数: { num: 4, max: 5 } } as const;
const step = (title: readonly [string, string], 状态: '正在击杀' | '已通关' | '等待击杀') =>
  ({ title, 状态, 组件_通用_建筑: { icon: 'infantry' } }) as const;

/**
 * Runs from the highest step down, with the waiting step first and the finished one last. `特殊` is
 * added outside `step` because just the step under attack carries it.
 */
const rows = [
  { 左: 'yes', 线: 'yes', 组件_关卡_项: { ...step(['第6关', 'Step 6'], '等待击杀') } },
  { 左: 'no', 线: 'yes', 组件_关卡_项: { ...step(['第5关', 'Step 5'], '正在击杀'), 特殊: 'yes' } },
  { 左: 'yes', 线: 'yes', line1: { 通过: '是' }, 组件_关卡_项: step(['第4关', 'Step 4'], '已通关') },
] as const;

/**
 * `进度条` is a percentage that must be kept in line with the text by hand: 12 of 30 is 40, and 3 of
 * 30 is 10. The locked trial has neither.
 */
export default {
  'ui://trail/组件_试炼场': {
    组件_次数: counter,
    组件_试炼场_1: { title: ['勇者试炼', 'Trial of the Brave'], 进度条: 40, 文本_进度: { num: 12, max: 30 } },
    组件_试炼场_2: { title: ['陆军试炼', 'Trial of Infantry'], 进度条: 10, 文本_进度: { num: 3, max: 30 } },
    组件_试炼场_3: { title: ['器械试炼', 'Trial of Machines'], 进度条: 0, 文本_进度: { num: 0, max: 30 } },
    组件_试炼场_4: {
      title: ['空军试炼', 'Trial of Flyers'],
      锁: '是',
      文本_锁: ['勇者第12关解锁', 'Opens after the Brave, Stage 12'],
    },
  },
  'ui://trail/组件_次数': counter,
  'ui://trail/组件_试炼场_关卡': { 组件_次数: counter, list: rows },
  'ui://trail/组件_试炼场_关卡_行': rows[1],
  'ui://trail/组件_试炼场_关卡_项': { ...step(['第5关', 'Step 5'], '正在击杀'), 特殊: 'yes' },
  'ui://trail/组件_试炼场_关卡信息': {
    文本_名字: ['守夜人', 'Watchman'],
    文本_等级: 'Lv. 2',
    文本_战力: '3.1K',
    组件_通用_建筑: { icon: 'infantry' },
    list_reward: prize,
    记录: '有',
    list_record: [{ 文本_名字: 'Isolde' }, { 文本_名字: 'Bram' }],
  },
  'ui://trail/组件_试炼场_记录': { 文本_名字: 'Isolde' },
} satisfies Samples;
