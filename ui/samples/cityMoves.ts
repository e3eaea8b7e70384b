/*
 * Supplies plain-data samples for moving the city and for picking a shield, the three shield rows
 * coming from one helper.
 */
import { cell } from '.';
import type { Samples } from '.';

/**
 * The count also decides 存在道具: shield(3, 4, 2) gives 有, while a count of 0 is falsy and gives 无,
 * so the two fields cannot disagree.
 */
const shield = (quality: 3 | 4 | 5, hours: number, num: number) =>
  ({
    组件_通用_物品: cell('peaceShield', quality),
    name: [`和平护盾·${hours}小时`, `Shield, ${hours} h`],
    num,
    存在道具: num ? '有' : '无',
  }) as const;

/** What the player does with his own city on the map. */
export default {
  'ui://world/组件_世界_迁移基地信息': {
    组件_通用_物品: cell('scrollTeleport', 4),
    name: ['迁城令', 'Moving Scroll'],
    number: 0,
    文本_描述: ['你的城市将迁往 X:287 Y:560。', 'Your city will move to X:287 Y:560.'],
    迁城道具: '无',
    按钮_立刻使用: { 折扣: '有', 文本_原价: 1000, 文本_需要数量: 900, 文本_提示: 'VIP4 -10%' },
  },
  'ui://world/组件_世界_使用护盾': {
    组件_护盾1: { 选择框: '有', ...shield(3, 4, 2) },
    组件_护盾2: shield(4, 8, 0),
    组件_护盾3: shield(5, 24, 0),
    按钮_立刻使用: { 文本_需要数量: 180 },
  },
} satisfies Samples;
