/*
 * Sample data for the soldier camp: its main window, the merging of soldiers and the settings.
 */
import type { Samples } from '.';

/**
 * Levels above 6 get the infantry icon and the rest cavalry, so 7 and 6 look different in the
 * list.
 */
const soldier = (level: number) => ({ icon: level > 6 ? 'infantry' : 'cavalry', 文本_等级: { level } }) as const;

/**
 * The beds match the list: 8 soldiers and 3 empty places make 11, and the locked place isn't
 * counted.
 */
export default {
  'ui://soldierStore/组件_士兵仓库_主界面': {
    组件_通用_弹窗: { title: ['军营', 'Soldier Camp'] },
    分页列表: {
      分页列表: [
        { title: ['陆军', 'Infantry'], 状态: '选中' },
        { title: ['空军', 'Flyers'], 状态: '未选中' },
        { title: ['器械', 'Machines'], 状态: '未选中' },
      ],
    },
    文本_床位: { count: 8, num: 11 },
    list: [
      { ...soldier(9), status: '治疗' },
      { ...soldier(8), status: '维修' },
      { ...soldier(7), status: '出征中' },
      { ...soldier(7), 选中: '是' },
      { ...soldier(6), 进度条: '是', 进度条_修理进度: 60 },
      { ...soldier(5), 其他操作: '是' },
      soldier(4),
      soldier(4),
      { 状态: '空' },
      { 状态: '空' },
      { 状态: '空' },
      { 状态: '锁' },
    ],
  },
  'ui://soldierStore/组件_士兵仓库_合成': {
    list1: [soldier(5), soldier(5), soldier(4), soldier(4)],
    list2: [soldier(6), soldier(5)],
  },
  'ui://soldierStore/组件_士兵仓库_设置': { 组件_选择1: { 状态: '开' } },
} satisfies Samples;
