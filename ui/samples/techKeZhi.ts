import { cell, inWindow } from '.';
import type { Samples } from '.';

const TABS = {
  title: ['部队中心', 'Headquarters'],
  tabs: [[['兵种装备', 'Soldier Parts']], [['兵种克制', 'Counters']]],
  chosen: 1,
} as const;

export default {
  'ui://techKeZhi/组件_科技_克制分页': (page, fill) => {
    const dark = { 状态: '未点亮' } as const;
    const desc = ['对器械伤害+6%', 'Damage to machines +6%'] as const;
    fill(page, {
      list: [
        { 状态: '点亮', 连线: '通', icon: 'trap', title: ['绊轮坑', 'Wheel Traps'], 文本_等级: 'Lv. 6', 文本_描述: desc },
        {
          状态: '点亮',
          研究中: '是',
          icon: 'goods/arrows',
          title: ['长弓', 'Long Bows'],
          文本_等级: 'Lv. 2',
          文本_描述: desc,
        },
        {
          状态: '点亮',
          连线: '断',
          icon: 'goods/wagonWheel',
          title: ['铁轮', 'Iron Wheels'],
          文本_等级: 'Lv. 1',
          文本_描述: desc,
        },
        { ...dark, icon: 'goods/net', title: ['天网', 'Sky Nets'] },
        { ...dark, 连线: '断', icon: 'goods/eagle', title: ['俯冲', 'Dives'] },
        { ...dark, icon: 'goods/bomb', title: ['火罐', 'Fire Jars'], 文本_条件: ['需要俯冲2级', 'Needs Dives 2'] },
      ],
    });
    inWindow(page, fill, TABS);
  },
  'ui://techKeZhi/组件_科技_克制项': {
    状态: '点亮',
    icon: 'trap',
    title: ['绊轮坑', 'Wheel Traps'],
    文本_等级: 'Lv. 6',
    文本_描述: ['对器械伤害+6%', 'Damage to machines +6%'],
  },
  'ui://techKeZhi/组件_科技_克制强化': {
    进行中: '是',
    图片_进行中: 'goods/arrows',
    文本_进行中: ['长弓', 'Long Bows'],
    文本_进行中等级: 'Lv. 3',
    进度条: 35,
    文本_倒计时: '00:19:30',
    组件_当前: { icon: 'trap', 文本_等级: 'Lv. 6', 文本_描述: ['对器械伤害+6%', 'Damage to machines +6%'] },
    组件_下一级: { icon: 'trap', 文本_等级: 'Lv. 7', 文本_描述: ['对器械伤害+7%', 'Damage to machines +7%'] },
    组件_消耗: { 组件_通用_物品: cell('food', 3), 进度条: 100, 文本_拥有: '8.76M', 文本_需要: '/700K' },
    可研究: '是',
    按钮_立即研究: { 组件_通用_资源: 'diamond', 文本_需要数量: 150 },
  },
} satisfies Samples;
