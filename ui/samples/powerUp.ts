import { createObject } from '../../src/uikit';
import type { SampleAt, Samples } from '.';

const tabs = [
  { title: ['城建', 'Research'], icon: 'gradeA', 状态: '选中' },
  { title: ['英雄', 'Heroes'], icon: 'gradeC' },
  { title: ['士兵装备', 'Parts'], icon: 'gradeD' },
  { title: ['战争学院', 'College'], icon: 'lock' },
] as const;

const rows: readonly SampleAt<'ui://powerUp/组件_实力提升_项'>[] = [
  {
    icon: 'barracks',
    图片_类型: 'build',
    图片_评级: 'gradeS',
    title: ['兵营规划', 'Barracks Planning'],
    desc: ['当前等级: 12\n上限等级: 12', 'Level now: 12\nYou can reach: 12'],
  },
  {
    icon: 'infantry',
    图片_类型: 'merge',
    图片_评级: 'gradeB',
    title: ['步兵操典', 'Drill'],
    desc: ['当前等级: 8\n上限等级: 11', 'Level now: 8\nYou can reach: 11'],
  },
  {
    颜色: 'red',
    icon: 'growth',
    图片_评级: 'gradeD',
    title: ['英雄天赋', 'Hero Talents'],
    desc: ['英雄达到5星解锁', 'A hero needs 5 stars first'],
  },
];

const guide = { 组件_通用_弹窗: { title: ['实力提升', 'Get Stronger'] }, 分页列表: { 分页列表: tabs } } as const;

export default {
  'ui://powerUp/组件_实力提升': guide,
  'ui://powerUp/组件_实力提升_分页'(page, fill) {
    fill(page, {
      分页列表: {
        分页列表: [
          { title: ['通用科技', 'General'], icon: 'gradeA' },
          { title: ['陆军城建', 'Infantry'], icon: 'gradeB', 状态: '选中' },
          { title: ['空军城建', 'Flyers'], 未开启: '是' },
        ],
      },
      list: rows,
    });
    const window = createObject('ui://powerUp/组件_实力提升')!;
    page.parent!.addChildAt(window, 0);
    window.toFull();
    fill(window, guide);
  },
  'ui://powerUp/组件_实力提升_项': rows[1]!,
} satisfies Samples;
