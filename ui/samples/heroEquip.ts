/*
 * Supplies contents for the windows where a hero's equipment is made, evolved, boosted and
 * refined, and for their results. Shared parts come first: attribute lines, a piece of gear and
 * one background that the four workshop views reuse. Two entries are functions, because
 * finishMapCard has to run on the view once it is filled.
 */
import { cell, finishMapCard } from '.';
import type { Samples, Words } from '.';

/**
 * The parameter 解锁 is also the key of the result, so renaming it would change which controller the
 * row sets.
 */
const line = (title: Words, 解锁: 'yes' | 'no' = 'no') => ({ title, 解锁 }) as const;
const hits = line(['1. 麾下士兵攻击提高1%。', "1. The hero's soldiers hit 1% harder."]);
const harder = line(['2. 麾下士兵攻击提高2%。', "2. The hero's soldiers hit 2% harder."], 'yes');
/**
 * These two carry a title only, as the rows of 列表_洗炼1 and 列表_洗炼2 take them; `attack` and `life`
 * add 解锁 for the other lists.
 */
const sharper = { title: ['攻击力+3%', 'Attack+3%'] } as const;
const tougher = { title: ['生命+5%', 'Life+5%'] } as const;
const attack = { ...sharper, 解锁: 'no' } as const;
const life = { ...tougher, 解锁: 'no' } as const;

const blade = cell('weapon', 5);
const name: Words = ['卫士之刃', "Guard's Edge"];
const piece = (quality: 1 | 2 | 3 | 4 | 5, 选择框: '有' | '无' = '无') => ({
  组件_通用_物品_选择框: { 选择框, 组件_通用_物品: cell('weapon', quality), 文本_名字: name },
});
/**
 * Nothing compares the two amounts: '9' against '12' counts as too little only because the caller
 * passes 'yes' for 不足. Keep the three in step by hand.
 */
const cost = (组件_通用_物品: ReturnType<typeof cell>, 文本_数值1: string, num: string, 不足: 'yes' | 'no' = 'no') =>
  ({ 组件_通用_物品, 文本_数值1, 文本_数值2: { num }, 不足 }) as const;

const forge = {
  组件_通用_物品: blade,
  组件_名字: name,
  时间: 'yes',
  分页列表: [{ icon: 'weapon', 状态: '选中' }, { icon: 'armour' }, { icon: 'cape' }, { icon: 'helmet' }, { icon: 'amulet' }],
  列表_物品: [piece(5, '有'), piece(4), piece(3), piece(2)],
  列表_消耗: [
    cost(cell('iron', 2), '24', '20'),
    cost(cell('fragmentGear', 5), '9', '12', 'yes'),
    cost(cell('gold', 3), '52K', '40K'),
  ],
} as const;
/**
 * Five entries, one for each row of the two lists beside it, in the same order. An empty object
 * leaves its row as the view has it.
 */
const places = [{ 显示锁: 'yes', 交换: 'yes' }, { 显示锁: 'yes', 按钮_锁: { 状态: '锁' } }, {}, {}, {}] as const;

/**
 * Its keys are names of lists, so it can fill 组件_属性 whole or be spread into the box of a card.
 */
const all = { 列表_突破: [hits, harder], 列表_强化: [attack], 列表_洗炼: [life, attack] };

export default {
  'ui://heroEquip/组件_英雄装备_制作': {
    组件_背景: forge,
    组件_操作: { 缺少: 'yes', 文本_缺少: { num: 3 }, 按钮_操作: { 变灰: '是' } },
  },
  'ui://heroEquip/组件_英雄装备_突破': {
    组件_背景: forge,
    列表_突破: [hits, harder],
    文本_成功率: { num: 75, num2: 50 },
    组件_操作: { 当前: 'no', ing: 'yes', 文本_进行中: ['制作中：卫士之刃', "At work: Guard's Edge"], 文本_倒计时: '00:12:30' },
  },
  'ui://heroEquip/组件_英雄装备_强化': {
    组件_背景: forge,
    列表_强化下级: [attack, life],
    列表_强化: [attack],
    文本_成功率: { num: 65 },
  },
  'ui://heroEquip/组件_英雄装备_洗炼': {
    组件_背景: forge,
    ing: 'yes',
    列表_洗炼1: [sharper, tougher, sharper, tougher, sharper],
    列表_状态: places,
    列表_洗炼2: [tougher, tougher, sharper, sharper, tougher],
  },
  'ui://heroEquip/组件_英雄装备_背景': forge,
  'ui://heroEquip/组件_英雄装备_制作结果': { 组件_通用_物品: blade, 组件_名字: name, 组件_属性: all },
  'ui://heroEquip/组件_英雄装备_突破结果': { 组件_通用_物品: blade, 组件_名字: name, 列表_属性: [hits, harder] },
  'ui://heroEquip/组件_英雄装备_强化结果': {
    组件_通用_物品: blade,
    组件_名字: name,
    文本_强化: ['攻击力+3%', 'Attack+3%'],
    文本_强化新: '+4%',
    列表_属性: [attack],
  },
  'ui://heroEquip/组件_获取方式': (view, fill) => {
    fill(view, {
      组件_弹窗: {
        组件_通用_物品: cell('iron', 2),
        文本_名字: ['铁锭', 'Iron Ingot'],
        文本_数量: { num: 16 },
        文本_内容: ['贝尔塔用它打武器和头盔。', 'Berta makes weapons and helmets from it.'],
        list: [{ 文本_名字: '哨塔' }],
      },
    });
    // Comes after the fill, since it reads the size of the box, which contents may change.
    finishMapCard(view);
  },
  'ui://heroEquipAsync/组件_装备_属性': (view, fill) => {
    fill(view, {
      组件_弹窗: {
        ...all,
        组件_名字: name,
        战力: 'yes',
        文本_战力: { num: '1.2K' },
        列表_操作: [['突破', 'Evolve'] as const, ['洗炼', 'Refine'] as const, ['强化', 'Boost'] as const].map((按钮_确定) => ({
          按钮_确定,
        })),
      },
    });
    finishMapCard(view);
  },
} satisfies Samples;
