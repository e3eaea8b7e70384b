/*
 * Supplies example contents for the map search by kind and by coordinates. `kind` builds the
 * entries, both inside the list and alone.
 */
import { cell } from '.';
import type { Shown } from '../language';
import type { Samples } from '.';

/**
 * The number of goods becomes the state: 'gold' and 'experience' give '2', and none gives '0' with
 * both slots undefined. Pass two at most, since there are two slots and the cast admits no higher
 * state.
 */
const kind = (icon: Shown, zh: string, en: string, chosen: boolean, ...goods: Parameters<typeof cell>[0][]) =>
  ({
    组件_展台: { 组件_通用_建筑_世界: { icon } },
    文本_名字: [zh, en],
    选中状态: chosen ? '选中' : '未选中',
    可获得数: String(goods.length) as '0' | '1' | '2',
    组件_物品1: goods[0] && cell(goods[0], 3),
    组件_物品2: goods[1] && cell(goods[1], 2),
  }) as const;

/** The search for what stands on the map. */
export default {
  'ui://world2/组件_世界_搜索': {
    分页状态: '洪荒巨兽',
    倒计时: '是',
    列表_洪荒巨兽: [kind('dragon', '巨兽', 'Behemoth', true)],
    文本_等级: { level: 11 },
    文本_倒计时: { time: '03:12:40' },
    滑动条: 40,
  },
  'ui://world2/组件_世界_搜索_对象': kind('dragon', '灰狼', 'Grey Wolf', true, 'gold', 'experience'),
  'ui://world2/组件_搜索_坐标搜索': { 输入_x: '160', 输入_y: '320' },
} satisfies Samples;
