import type { Samples } from '.';

const cell = { 装载器_背景: 'skins/cell.5', icon: 'heads/sunna', 文本_等级: 'Lv. 38' } as const;

export default {
  'ui://common/组件_通用_玩家头像圆': { 组件_头像: 'heads/avatar02' },
  'ui://common/组件_通用_玩家头像方': { 组件_头像: 'heads/avatar02' },
  'ui://common/组件_通用_英雄': { ...cell, 显示等级: '是', 星级: '4' },
  'ui://common/组件_排行榜_英雄_头像': { ...cell, 显示等级: '1' },
  'ui://common/组件_英雄列表_头像': {
    头像: 'cards/sunna',
    品质背景: 'skins/heroCard.5',
    品质: '5',
    title: ['桑娜', 'Sunna'],
    显示等级: '1',
    数量等级: 38,
    星级: '4',
    组件_英雄_职业: { 属性图标: 'infantry' },
  },
  'ui://common/组件_通用_英雄半身像': { 加载器_英雄头像: 'halves/sunna' },
  'ui://common/组件_通用_英雄_形象': {
    加载器_背景: 'backdrops/hall',
    组件_英雄半身像: { 加载器_英雄头像: 'halves/sunna' },
  },
  'ui://common/组件_通用_英雄_窗口背景_半身像': (view, fill) => {
    fill(view, { 加载器_背景: 'backdrops/hall' });
    const figure = view.tm('组件_英雄半身像');
    fill(figure, { 加载器_英雄头像: 'halves/sunna' });
    figure.setScale(0.8);
  },
  'ui://common/组件_通用_士兵': { icon: 'infantry' },
  'ui://skill_common/com_common_soldier': { icon: 'archers' },
  'ui://common/组件_通用_建筑': { icon: 'castle' },
  'ui://common/组件_通用_建筑_世界': { icon: 'league' },
  'ui://common/组件_通用_点击_气泡tip': {
    显示: 'yes',
    title: ['医院里的士兵会自己慢慢痊愈。', 'Soldiers in the hospital heal by themselves, but slowly.'],
  },
  'ui://common/组件_富文本_自动宽_界面滚动': {
    title: [
      '[color=good]胜利[/color]之后，士兵会回到城中休息。',
      'After a [color=good]victory[/color] your soldiers rest in the city.',
    ],
  },
} satisfies Samples;
