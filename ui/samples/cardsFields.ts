/*
 * Supplies sample contents for resource fields on the map, the workshops built on them, and the
 * troops stationed there. The three cards share one player, one place and one workshop name, and
 * each is filled before finishMapCard receives its own name for the map object.
 */
import { cell, finishMapCard } from '.';
import type { Samples } from '.';

const isolde = {
  组件_通用_头像: { 组件_头像: 'heads/avatar02' },
  文本_名字: 'Isolde',
  文本_联盟: '[OAK]Oak & Acorn',
  文本_地区: ['绿荫谷', 'Green Vale'],
} as const;

/**
 * Spread into the plain field and into the workshop under construction. The attackable building
 * gives its coordinates as x and y numbers instead, so a new position has to be changed there too.
 */
const place = { 文本_产量: '72K', 文本_坐标X: 'X:176', 文本_坐标Y: 'Y:525', 组件_资源: { icon: 'gold' } } as const;

const works = { name: ['金矿工坊', 'Gold Workshop'], player: 'Isolde' } as const;

/** Fields on the map, and what players build there. */
export default {
  'ui://world/组件_世界_资源田信息': (view, fill) => {
    // The bar follows from the amounts beside it: 21K of 36K is about 0.58. Nothing computes it,
    // so change the three together.
    fill(view, {
      组件_弹窗: {
        内容: '有',
        采集状态: '己方',
        文本_名字: ['金矿', 'Gold Field'],
        ...place,
        组件_玩家: isolde,
        组件_进度: { 文本_时间: { time: '00:12:30' }, 文本_进度: { num: '21K', max: '36K' }, 组件_进度条: 0.58 },
      },
    });
    finishMapCard(view, 'gold');
  },
  'ui://world/组件_世界_资源田建造信息': (view, fill) => {
    fill(view, {
      组件_弹窗: {
        操作: '攻击',
        有联盟: 'yes',
        文本_名字: works,
        文本_联盟: '[OAK]Oak & Acorn',
        文本_坐标: { x: 176, y: 525 },
        文本_耐久: 100,
      },
    });
    finishMapCard(view, 'gold_building');
  },
  'ui://world/组件_世界_资源田建造信息1': (view, fill) => {
    // 组件_进度 is false here, where the first card passes an object for the same slot; durability and
    // remaining time go into 组件_建造 instead.
    fill(view, {
      组件_弹窗: {
        内容: '有',
        文本_名字: works,
        ...place,
        组件_玩家: isolde,
        组件_建造: { 文本_耐久: 100, 文本_时间: '07:59:12' },
        组件_进度: false,
        组件_获得: { list: [cell('gold', 3), cell('scrollRecruit', 4)] },
      },
    });
    finishMapCard(view, 'gold_build');
  },
  'ui://world/组件_世界_资源田信息_士兵': {
    list: [
      { 类型: '英雄', 组件_通用_英雄: { 装载器_背景: 'skins/cell.5', icon: 'heads/okoru' } },
      { 类型: '士兵', 组件_通用_物品: cell('infantry', 2, 24) },
      { 类型: '士兵', 组件_通用_物品: cell('archers', 3, 12) },
    ],
  },
  'ui://world/组件_世界_资源田信息_士兵_单元': { 类型: '士兵', 组件_通用_物品: cell('infantry', 2, 24) },
} satisfies Samples;
