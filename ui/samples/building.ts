/*
 * Supplies sample contents for placing buildings in the city and for the cards on which they are
 * chosen. A shared kind is extended into a card that can recruit, and the list mixes such cards
 * with one that shows its upgrade side.
 */
import type { Samples } from '.';

const price = { 组件_通用_资源: { icon: 'gold' }, 文本_需要数量: '2.4K' } as const;
const kind = {
  文本_建筑名称: ['兵营', 'Barracks'],
  文本_级别: { level: 9 },
  组件_展台: { 组件_建筑: { icon: 'barracks' } },
} as const;
const camp = {
  ...kind,
  招募: '是',
  消耗: '是',
  翻面: '可升级',
  按钮_招募: price,
  进度条_兵营生产: 60,
  icon: 'infantry',
  文本_士兵数量: { count: 3, most: 4 },
} as const;
/**
 * Level 9 is also the level in kind, so the front and back of a card tell the same story.
 */
const back = { 内容: '升级', 文本_当前级: { level: 9 }, 文本_目标级: { level: 10 } } as const;

/** Where things for the city are chosen and placed. */
export default {
  'ui://mainCity/组件_建筑创建': { 类型: '2_2', 组件_通用_建筑: { icon: 'dwelling' } },
  'ui://mainCity/组件_建造中': { 组件_通用_建筑: { icon: 'dwelling' } },
  'ui://buildingsBuild/组件_建造_主界面': {
    分页: '招募',
    分页_列表: [{ 组件_建造: camp, 可升级: '是' }, { 状态: '升级', 组件_升级: back }, { 组件_建造: camp }, { 组件_建造: camp }],
    组件_一键征兵提示: { 文本_士兵数量: { count: 6 } },
  },
  'ui://buildingsBuild/组件_建造_列表项': {
    组件_建造: { ...kind, 消耗: '拥有', 文本_拥有: { count: 3 }, 翻面: '说明' },
    解锁: '是',
  },
  'ui://buildingsBuild/组件_建造_正面': { ...kind, 开启: '否', 文本_解锁条件: ['15级解锁', 'Level 15'] },
  'ui://buildingsBuild/组件_建造_背面': back,
} satisfies Samples;
