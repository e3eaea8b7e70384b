/*
 * Supplies contents for the tutorial's views, the change of era and the dragon's page. Most
 * entries are plain data; functions take over where a size, a position or an alpha must be set,
 * which a sample can't express.
 */
import { cell } from '.';
import type { Samples } from '.';

export default {
  'ui://guide/组件_点击': (view) => view.setSize(240, 96),
  'ui://guide/组件_新手引导'(view) {
    const target = view.tm('组件_点击');
    target.visible = true;
    target.tmc('聚焦').selectedPage = '是';
    target.setXY(200, 520);
    target.setSize(240, 96);
  },
  'ui://guide/组件_新手引导_人物': { 图片: 'halves/witch' },
  'ui://guide/组件_新手引导_对话': {
    人物: { 图片: 'halves/adviser' },
    组件_标题: ['奥菈', 'Orla'],
    文本_描述: [
      '这两座兵营一模一样。把一座拖到另一座上，看看会怎样！',
      'These two barracks are alike. Drag one onto the other and see what happens!',
    ],
  },
  'ui://guide/组件_新手引导_物品飞': { 组件_通用_物品: cell('diamond', 5, 20) },
  'ui://timeChangeAni/组件_时代晋升_过场动画': (view, fill) => {
    fill(view, {
      loaderPageIcon: 'castle',
      文本_时代: ['木石时代', 'Age of Brick'],
      文本_描述: ['抹灰的墙，夜里亮着的窗。', 'Brick walls, and windows that shine at night.'],
    });
    // The fill above sets contents but no alpha, so these three children are made opaque here;
    // keep the names the same in both places.
    for (const name of ['loaderPageIcon', '文本_时代', '文本_描述'] as const) view.tm(name).alpha = 1;
  },
  'ui://hurtDragon/受伤巨龙_主页': {
    是否邀请: '否',
    龙: 'dragon',
    good1: cell('diamond', 5, 20),
    good2: cell('energy', 3, 10),
    good3: cell('gold', 2, 500),
    按钮_求助: ['送它走', 'Send it off'],
    按钮_购买: { 文本_需要数量: 50 },
  },
} satisfies Samples;
