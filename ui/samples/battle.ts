/*
 * Supplies sample contents for the battle display, the bars and counters of soldiers, and the
 * floating damage numbers. Two helpers build portraits and hero cells, hud gathers both sides of
 * the fight, and the main entry spreads hud before adding progress, damage and chests.
 */
import type { Samples } from '.';

/**
 * A template built from a plain string is too wide for the icon type, so the cast names one known
 * face for all. The compiler therefore won't notice a misspelled face.
 */
const head = (face: string) => ({ 组件_通用_头像: { 组件_头像: `heads/${face}` as 'heads/sunna' } });
/**
 * Quality picks the background, so 5 gives skins/cell.5. Its union type keeps that path checked,
 * unlike the face, which is cast.
 */
const hero = (face: string, quality: 3 | 4 | 5, 文本_等级: string, 星级: '2' | '3' | '4') =>
  ({
    组件_通用_英雄: {
      装载器_背景: `skins/cell.${quality}`,
      icon: `heads/${face}` as 'heads/sunna',
      文本_等级,
      星级,
      显示等级: '是',
    },
  }) as const;

const hud = {
  类型: '开始',
  开打: '是',
  组件_头像_攻击: head('sunna'),
  组件_头像_防守: head('hedda'),
  文本_攻击方名字: 'Rowan',
  文本_防守方名字: 'Isolde',
  组件_英雄_攻击1: hero('sunna', 5, '38', '4'),
  组件_英雄_攻击2: hero('wrenna', 4, '34', '3'),
  组件_英雄_防守1: hero('grakka', 5, '40', '4'),
  组件_英雄_防守2: hero('hedda', 3, '22', '2'),
  font_round: 4,
  组件_英雄_提示_攻击: { icon: 'heads/sunna', 文本_名字: ['正午冲锋', 'Noon Charge'] },
  组件_英雄_提示_防守: { heroIdx: '2', icon: 'heads/hedda', 文本_名字: ['冬之墙', 'Wall of Winter'] },
} as const;

export default {
  'ui://battle/组件_战场_UI': {
    ...hud,
    虚拟演习: '是',
    progress: 43,
    文本_伤害: { curCount: '130', allCount: '300' },
    文本_宝箱数: 1,
    组件_宝箱特效: false,
  },
  'ui://battle/组件_士兵_进度条_蓝': { 进度条_HP: 70 },
  'ui://battle/组件_士兵_进度条': { boss: '是', 进度条_HP: 30 },
  'ui://battle/组件_士兵_数量': { count: '2/3' },
  'ui://battle/组件_飘字_hp': { 组件_飘字: { font_hp: '-3.1K' } },
  'ui://battle/组件_飘字_hp_燃烧': { 组件_飘字: { font_hp: '-420' } },
  'ui://battle/组件_飘字_hp_暴击': { 组件_飘字: { font_hp: '-12.4K' } },
  'ui://battle/组件_飘字_hp_闪避': { 组件_飘字: { font_hp: '-0' } },
  'ui://battle/组件_飘字_hp_暴击_闪避': { 组件_飘字: { font_hp: '-0' } },
  'ui://effect_skill_tip/com_effect_skill_tip': { icon_skill_tip: 'defenceUp' },
} satisfies Samples;
