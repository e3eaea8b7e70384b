import { cell } from '.';
import type { Samples } from '.';

export default {
  'ui://hero/组件_英雄_主页': {
    组件_通用_弹窗: { title: ['桑娜', 'Sunna'] },
    组件_英雄_形象: { 加载器_背景: 'backdrops/hall', 组件_英雄半身像: { 加载器_英雄头像: 'halves/sunna' } },
    文本_品质: ['传说', 'Legendary'],
    fightPower: '248.6K',
    装备: 'yes',
    组件_装备1: { 状态: '装备', 组件_通用_物品: cell('weapon', 5) },
    组件_装备2: { 状态: '装备', 组件_通用_物品: cell('armour', 4) },
    组件_装备3: { 状态: '加' },
    组件_装备5: { 状态: '锁' },
    通用_弹窗_分页: {
      选中: '0',
      pbtn_0: { title: '属性' },
      pbtn_1: { title: '等级' },
      pbtn_2: { title: '升星', 红点: '是' },
      pbtn_3: { title: '技能', 未开启: '是' },
    },
  },
} satisfies Samples;
