import { cell, inWindow } from '.';
import type { Samples } from '.';

const TABS = {
  title: ['部队中心', 'Headquarters'],
  tabs: [[['兵种装备', 'Soldier Parts'], true], [['兵种克制', 'Counters']]],
} as const;

export default {
  'ui://techBuduiCenter/组件_科技_装备分页': (page, fill) => {
    fill(page, {
      兵种: '陆军',
      bgLoader: 'backdrops/hall',
      组件_通用_建筑: { icon: 'infantry' },
      line3: false,
      line4: false,
      ...Object.fromEntries(
        [5, 6, 7, 8, 9, 10].flatMap((n) => [`line${n}`, `way${n}`, `陆军装备${n}`].map((name) => [name, false])),
      ),
      陆军装备1: { 类型: '已安装', 组件_通用_物品: cell('goods/spearhead', 4), title: ['枪头', 'Spearhead'] },
      陆军装备2: { 类型: '已解锁', 红点: 'yes' },
      陆军装备3: { 类型: '可解锁', 红点: 'yes' },
      陆军装备4: { 类型: '未解锁', title: 'Lv 24' },
      文本_加成: ['攻击力 +4.5%', 'Attack +4.5%'],
    });
    inWindow(page, fill, TABS);
  },
} satisfies Samples;
