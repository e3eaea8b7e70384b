/*
 * Supplies sample contents for a screen that sets two sides against each other, and for the
 * smaller components that appear inside it. The same few constants fill several slots, so a change
 * to one of them shows both in the main screen and in the entry for the single part.
 */
import { cell } from '.';
import type { Samples } from '.';

const hero = {
  显示英雄: '是',
  list: [cell('book', 4), cell('book', 3), cell('book', 2)],
} as const;

/**
 * Two heroes on one side stand against one on the other, so the two halves differ in length. The
 * hero and talent sections both use this object.
 */
const heroes = { 组件_我方英雄0: hero, 组件_我方英雄1: hero, 组件_对方英雄0: hero } as const;

const parts = { 装备_我方: [cell('iron', 4), cell('iron', 3)], 装备_对方: [cell('iron', 2)] } as const;

const bonus = { 文本_描述: ['全军攻击', 'Attack of all soldiers'], 文本_数值1: '12.5%', 文本_数值2: '8%' } as const;

export default {
  'ui://attrCompare/组件_属性对比_主界面': {
    组件_属性对比内容: {
      组件_双方信息: {
        组件_通用_进攻方头像: { 组件_头像: 'heads/avatar09' },
        组件_通用_防守方头像: { 组件_头像: 'heads/avatar05' },
        文本_进攻方名字: 'Rowan',
        文本_防守方名字: 'Old Harrow',
      },
      组件_英雄对比: heroes,
      组件_英雄天赋对比: heroes,
      组件_英雄装备对比: heroes,
      组件_士兵装备对比: { 有: '是', list: [parts, parts] },
      组件_战斗增益对比: [bonus, bonus],
    },
  },
  'ui://attrCompare/组件_属性对比_部件': parts,
  'ui://attrCompare/组件_属性对比_增益': bonus,
  'ui://attrCompare/组件_属性对比_属性详情': { 文本_属性名: ['全军攻击', 'Attack of all soldiers'], list: [bonus, bonus] },
  'ui://attrCompare/组件_属性对比_来源': bonus,
} satisfies Samples;
