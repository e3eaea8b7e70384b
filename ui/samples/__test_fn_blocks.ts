/*
 * Supplies example content for the test package of shared blocks, keyed by component URL. Most
 * entries are plain data, built from constants that are used once alone and once more in the
 * combined sample. One entry is a function, because its page has to be put inside a popup before
 * anything is filled. Pairs of strings hold the Chinese text first and the English second.
 */
import { createObject } from '../../src/uikit';
import { cell } from '.';
import type { Samples } from '.';

/**
 * One object serves three buttons, so a change here shows in all of them.
 */
const price = { 文本_需要数量: 60, 组件_通用_资源: { icon: 'diamond' } } as const;

const 按钮 = {
  price,
  price2: price,
  smallPrice: price,
  pill: '1,840',
} as const;

/**
 * Mixes nested rows with plain fields: an object fills a named child, a string or pair fills a
 * value directly.
 */
const 行 = {
  排名: {
    文本_排名: 4,
    文本_名字: 'Queen Isolde',
    文本_描述: 'Oakheart',
    组件_通用_头像: { 组件_头像: 'heads/avatar09' },
    文本_数值: '128.46M',
  },
  玩家: { 文本_名字: 'Queen Isolde', 文本_描述: ['2小时前', '2 h ago'], 组件_通用_头像: { 组件_头像: 'heads/avatar05' } },
  icon: 'stone',
  title: ['石料箱', 'Stone box'],
  desc: ['背包中：41', 'In your bag: 41'],
  文本_区域: ['东部高地', 'Eastern Highlands'],
  文本_公告: ['今晚八点集结', 'Rally at eight tonight'],
} as const;

/**
 * Each numbered item starts from cell(...) and adds fields after the spread, so an added field
 * wins. Item 4 relies on this to give the amount together with a repair state.
 */
const 物品 = {
  1: {
    ...cell('weapon', 5),
    数量上: '是',
    组件_数量_上: '+6',
    名字: '是',
    组件_名字: { 组件_名字: 'Sunna' },
  },
  2: { ...cell('heads/sunna', 4, '12/30'), 碎片: '是', iconFront: 'img_djk_suipian_04' },
  3: { ...cell('scrollSkill', 5, 2), 显示等级: '是', 文本_等级: 'Lv. 3', 角标: '专属' },
  4: {
    ...cell('infantry', 3, '1,920'),
    显示等级: '是',
    文本_等级: 'Lv. 9',
    组件_数量: { 文本_数量: '1,920', 士兵_状态: '维修' },
  },
  5: { ...cell('armour', 3, 4), 兵种类型: '是', 组件_兵种类型: { 属性图标: 'infantry' } },
  6: { ...cell('helmet', 6), 碎片: '是', iconFront: 'ui://common/组件_通用_物品_遮挡' },
  奖励: [cell('chestGold', 5, 1), cell('diamond', 4, 300), cell('food', 2, '20K')],
  组件_数量选择: { 滑动条: 60, 文本_数量: 60 },
} as const;

const 任务 = {
  行: {
    任务状态: '已完成',
    icon: 'barracks',
    文本_描述: ['合成两座4级兵营', 'Merge two level 4 barracks'],
    文本_任务进度: '2/2',
    list: [cell('diamond', 3, 50), cell('wood', 2, '20K')],
  },
} as const;

const 成长 = {
  a: { icon: 'food', title: ['耕作', 'Farming'], desc: '5/10' },
  b: { icon: 'iron', title: ['冶炼', 'Smelting'], desc: '0/10' },
} as const;

/**
 * Only the first tab carries '选中'; the second leaves its state unset.
 */
const 能力 = {
  分页列表: { 分页列表: [{ title: ['属性', 'Values'], 状态: '选中' }, { title: ['技能', 'Skills'] }] },
  1: { 组件_通用_物品: cell('hot', 5) },
} as const;

const 人物弹窗 = { 人物: 'halves/brannoc' } as const;

const 说话 = { 脸: { 组件_头像: 'heads/avatar02' }, 话: ['我也来！', 'I’m coming along!'], 星级: '4' } as const;

export default {
  'ui://__test_fn_blocks/按钮': 按钮,
  'ui://__test_fn_blocks/行': 行,
  'ui://__test_fn_blocks/物品': 物品,
  'ui://__test_fn_blocks/任务': 任务,
  'ui://__test_fn_blocks/成长': 成长,
  'ui://__test_fn_blocks/能力': 能力,
  'ui://__test_fn_blocks/人物弹窗': 人物弹窗,
  'ui://__test_fn_blocks/说话': 说话,
  'ui://__test_fn_blocks/弹框分页': (page, fill) => {
    // Order matters from here on: the popup is centred in the page's parent before the page moves
    // into the popup, since afterwards page.parent would be the popup itself. The page must
    // already have a parent.
    const popup = createObject('ui://common/模板_通用_弹框_分页')!;
    popup.toCenterParent(page.parent!);
    // Clears the page's old offset, which would otherwise shift it inside the popup.
    page.setXY(0, 0);
    popup.addChild(page);
    // Fills the popup around the page, not the page.
    fill(popup, {
      组件_通用_弹窗: { title: ['排行榜', 'Ranking'] },
      分页列表: { 分页列表: [{ title: '提示', 状态: '选中' }, { title: '确定' }] },
    });
  },
  'ui://__test_fn_blocks/全部': { 按钮, 行, 成长, 能力, 人物弹窗, 说话, 物品, 任务 },
} satisfies Samples;
