/*
 * Sample data for speeding up work, with diamonds, with items, or for a queue of trainees.
 */
import { cell } from '.';
import type { Samples } from '.';

/**
 * The same price for finishing at once, by diamonds or in the items view.
 */
const price = { 文本_需要数量: 42, 组件_通用_资源: { icon: 'diamond' } } as const;
/**
 * Without a progress the trainee stands at 0, as the last three in the queue do; the first two are
 * at 40 and 75.
 */
const trainee = (icon: 'infantry' | 'cavalry' | 'siege', progress = 0) => ({
  组件_通用_物品: cell(icon, 2),
  进度条_修理进度: progress,
});

export default {
  'ui://speedUp/组件_加速弹窗_钻石加速': { 文本_剩余时间: '00:42:10', 进度条_加速进度: 40, 按钮_立即完成: price },
  'ui://speedUp/组件_加速弹窗_道具加速': {
    文本_剩余时间: '00:42:10',
    进度条_加速进度: 40,
    按钮_立即完成: price,
    文本_加速时间: '00:45:00',
    组件_数量选择: { 滑动条: 60, 文本_数量: 3 },
    list: [
      { 组件_通用_物品: cell('speedUpTrain', 1, 12), 文本_名字: ['练兵哨·5分钟', 'Drill Whistle, 5 min'] },
      { 是否选中: 'yes', 组件_通用_物品: cell('speedUpTrain', 2, 5), 文本_名字: ['练兵哨·15分钟', 'Drill Whistle, 15 min'] },
      { 组件_通用_物品: cell('speedUpTrain', 3, 2), 文本_名字: ['练兵哨·1小时', 'Drill Whistle, 1 h'] },
    ],
  },
  'ui://speedUp/组件_生产加速界面': {
    加速: 'yes',
    文本_倒计时: '00:42:10',
    进度条_加速进度: 40,
    list: [
      { 选中: 'yes', ...trainee('infantry', 40) },
      trainee('siege', 75),
      trainee('infantry'),
      trainee('infantry'),
      trainee('siege'),
    ],
  },
} satisfies Samples;
