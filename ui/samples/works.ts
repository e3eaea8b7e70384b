/*
 * Supplies example contents for the workshops: the repair offer, the automatic harvester, the
 * repair works and a speech bubble. Apart from `soldier`, which is spread into the repair slots,
 * it is plain data typed by hand, so figures that depend on each other must be changed together.
 */
import { cell } from '.';
import type { Samples } from '.';
import type { Icon } from '../language';

/**
 * Returns fields meant for spreading, so a slot can put its own state and progress beside the
 * soldier.
 */
const soldier = (icon: Icon, level: number) => ({ 组件_通用_士兵: { icon }, 文本_等级: { level } });

/**
 * The repair counts follow the slots: two under repair and one waiting make 3 used, two empty ones
 * bring it to 5, and the sixth is locked. In the dialog for a further workshop, 足够 is 否 because 1
 * is owned and 2 are needed.
 */
export default {
  'ui://common/组件_专属维修弹窗': {
    广告: '是',
    组件_士兵: { icon: 'infantry' },
    文本_名称: ['长枪兵', 'Pikemen'],
    文本_等级: 'Lv. 12',
  },

  'ui://getCoinsAuto/组件_自动收割_自动收割机': {
    显示倒计时: 'yes',
    显示吸金币特效: 'yes',
    类型: '继续',
    组件_通用_建筑: { icon: 'farm' },
    文本_剩余收获时间: '08:00:00',
    文本_级别: { level: 4 },
    文本_级别2: { level: 5 },
    文本_当前收割时间加成: 8,
    文本_下级收割时间加成: 10,
    文本_级别描述: ['8%几率领取金币翻倍', '8% chance of twice the gold'],
    文本_级别描述2: ['9%几率领取金币翻倍', '9% chance of twice the gold'],
    文本_观看次数: { count: '1/4' },
  },
  'ui://getCoinsAuto/组件_自动收割_充能': { 文本_描述: { num: '$0.99' }, 按钮_充能: { title: '$0.99' } },

  'ui://repairFactory/组件_修理工厂_主界面': {
    显示倒计时: 'yes',
    组件_通用_建筑: { icon: 'forge' },
    文本_已用数量: 3,
    文本_总数量: '/5',
    文本_倒计时: '00:42:10',
    进度条_修理进度: 40,
    list: [
      { 状态: '维修中', 进度条: '是', ...soldier('infantry', 9), 进度条_修理进度: 40 },
      { 状态: '维修中', 进度条: '是', ...soldier('cavalry', 8), 进度条_修理进度: 75 },
      { 状态: '物品', ...soldier('siege', 6), 选中: '是' },
      { 状态: '空' },
      { 状态: '空' },
      { 状态: '锁' },
    ],
    list2: [{ 状态: '全修改' }, { 状态: '普通', 按钮3: { title: ['开始修理', 'Heal'] } }],
  },
  'ui://repairFactory/组件_修理工厂_增加车间': {
    足够: '否',
    文本_描述: { name: ['修理工厂', 'Repair Works'] },
    组件_通用_物品: cell('fragmentItem', 4),
    文本_拥有: ['(拥有)1', 'Yours 1'],
    文本_需求: ['/(需求)2', ' / needed 2'],
  },
  'ui://mainCity/组件_气泡': { title: ['治疗士兵、修复建筑我最棒！', 'Soldiers or roofs, I mend them all!'] },
} satisfies Samples;
