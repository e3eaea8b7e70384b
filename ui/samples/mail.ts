import { cell } from '.';
import type { Samples } from '.';
import type { Shown } from '../language';

const loot = [cell('food', 1, '48K'), cell('gold', 2, '31K'), cell('oil', 3, '12K'), cell('medal', 4, 25)];

const soldiers = (icon: Shown, amount: number, state: '无' | '维修' | '损坏' = '无') => ({
  ...cell(icon, 3, amount),
  组件_数量: { 文本_数量: amount, 士兵_状态: state } as const,
});

const own = {
  组件_通用_头像: { 组件_头像: 'heads/avatar09' },
  文本_名字: 'Rowan',
  文本_数量: 4800,
  列表_兵种信息: [
    soldiers('infantry', 280, '维修'),
    soldiers('infantry', 1920),
    soldiers('archers', 1400),
    soldiers('cavalry', 90, '损坏'),
    soldiers('cavalry', 1110),
  ],
} as const;

const harrow = {
  组件_通用_头像: { 组件_头像: 'heads/avatar05' },
  队伍类型: '防守',
  文本_名字: 'Old Harrow',
  文本_数量: 2740,
  列表_兵种信息: [soldiers('infantry', 1240, '维修'), soldiers('archers', 1500, '损坏')],
} as const;

const garrison = {
  文本_名字2: 'Old Harrow',
  文本_敌人数量: 4350,
  列表_防守阵容: [soldiers('infantry', 1550), soldiers('archers', 1500), soldiers('siege', 1300)],
} as const;

const seen = {
  组件_通用_头像: { 组件_头像: 'heads/avatar05' },
  文本_标题: '侦查报告',
  文本_时间: '12/21 14:02:33',
  文本_名字: 'Old Harrow',
  文本_等级: 'Lv. 21',
  文本_坐标: 'X:436    Y:371',
} as const;

export default {
  'ui://mail/组件_邮件_战报': {
    翻页类型: '左右',
    回放: '是',
    组件_邮件_战报内容: {
      组件_双方信息: {
        组件_通用_进攻方头像: { 组件_头像: 'heads/avatar09' },
        组件_通用_防守方头像: { 组件_头像: 'heads/avatar05' },
        文本_进攻方名字1: 'Rowan',
        文本_防守方名字1: 'Old Harrow',
        文本_进攻方坐标: 'X:412 Y:388',
        文本_防守方坐标: 'X:436 Y:371',
        文本_战场坐标: ['战场 X:436 Y:371', 'At X:436 Y:371'],
      },
      文本_时间: '12/21 14:02:33',
      列表_奖励道具: loot,
      列表_士兵: [own, harrow],
    },
  },
  'ui://mail/组件_邮件_战报士兵': own,
  'ui://mail/组件_邮件_侦查邮件': {
    翻页类型: '左右',
    文本_页码: '2/3',
    列表_侦查邮件: [
      seen,
      { ...seen, 侦查邮件类型: '被侦查', 文本_标题: '被侦查报告', 文本_坐标: '' },
      { ...seen, 邮件状态: '已读' },
    ],
  },
  'ui://mail/组件_邮件_侦查邮件_行': seen,
  'ui://mail/组件_邮件_侦查邮件详细信息': {
    组件_通用_头像: { 组件_头像: 'heads/avatar05' },
    文本_名字: 'Old Harrow',
    文本_等级: 'Lv. 21',
    文本_坐标: 'X:436    Y:371',
    列表_可掠夺资源: loot,
    列表_防守玩家: [garrison],
  },
  'ui://mail/组件_邮件_侦查守军': garrison,
} satisfies Samples;
