/*
 * Supplies contents for the equipment recasting views. The event page is a function that fills
 * itself and then asks inWindow for a frame, while the other entries are plain data. Shared pieces
 * appear both alone and within the larger views, so a change to one shows in both places.
 */
import { cell, inWindow } from '.';
import type { Samples } from '.';

const spearhead = cell('goods/spearhead', 3, 2);
const place = { 组件_通用_物品: spearhead, 显示物品: '是' } as const;
/**
 * Two of five are picked here; the amount view repeats this with a total of 5 and a slider at 2,
 * so change them together.
 */
const part = { 组件_通用_物品: cell('goods/spearhead', 3), 文本_数量: 2, 文本_数量2: '/5', 选中: '是' } as const;
/**
 * The first branch is also the entry for a single option, so it should stay the selected one.
 */
const branches = [
  { title: ['陆军装备', 'Infantry'], 选中: '是' },
  { title: ['器械装备', 'Machines'] },
  { title: ['空军装备', 'Flyers'] },
] as const;
const machines = { icon: 'siege', title: ['器械装备', 'Machines'], 勾选: '是' } as const;

export default {
  'ui://activityEquipRecast/组件_活动_装备重铸': (page, fill) => {
    fill(page, {
      组件_宣传背景: { image0: 'backdrops/hall' },
      文本_开始时间: '2026-12-21 00:00:00',
      文本_结束时间: '2026-12-27 23:59:59',
    });
    inWindow(page, fill, {
      title: ['限时活动', 'Limited Events'],
      tabs: [
        [['装备重铸', 'Recasting'], false, 'forge'],
        [['星辰祈福', 'Star Wishes'], 1, 'wishStar'],
      ],
    });
  },
  'ui://activityEquipRecast/组件_装备重铸_主界面': {
    组件_通用_弹窗: { title: ['装备重铸', 'Recasting'] },
    文本_选中数量: { count: 2 },
    文本_消耗: 20,
    list_equip: [place, {}, {}, {}, {}],
    list_type: [machines, { icon: 'airForce', title: ['空军装备', 'Flyers'] }],
  },
  'ui://activityEquipRecast/组件_装备重铸_位置': place,
  'ui://activityEquipRecast/组件_装备重铸_类型': machines,
  'ui://activityEquipRecast/组件_装备重铸_选择装备': {
    list_title: branches,
    list: [part, { 组件_通用_物品: cell('goods/buckler', 4, 3) }],
    文本_消耗: 20,
  },
  'ui://activityEquipRecast/组件_装备重铸_选项': branches[0],
  'ui://activityEquipRecast/组件_装备重铸_装备': part,
  'ui://activityEquipRecast/组件_装备重铸_选择数量': {
    组件_通用_物品: cell('goods/spearhead', 3),
    文本_名字: ['枪头', 'Spearhead'],
    文本_总数量: { num: 5 },
    显示撤销: '是',
    组件_数量选择: { 滑动条: 2, 文本_数量: 2 },
  },
} satisfies Samples;
