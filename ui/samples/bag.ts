/*
 * Supplies sample contents for the bag and for the choosing, merging, converting and turntable
 * components that go with it. The bag page is a function, because its title and tabs go through
 * inWindow while its own controls go through fill; the other entries are plain data. Goods are
 * made with cell, either bare or wrapped by thing, depending on the slot that receives them.
 */
import { cell, inWindow } from '.';
import type { Samples } from '.';

/**
 * Puts a cell under the slot name that list items use. Borrowing the parameters of cell keeps the
 * two signatures in step. Callers spread the result to set flags such as 选择框 or 选中 beside the
 * slot, not inside the cell.
 */
const thing = (...goods: Parameters<typeof cell>) => ({ 组件_通用_物品: cell(...goods) });

/**
 * Several entries repeat a number that has to agree with its neighbour. In the conversion, the
 * cells show 6 pieces turned into 2, and 文本_提示 says the same with n 6 and c 2. Among the
 * fragments, 12 owned against a need of 5 is enough, while 3 against 5 carries the flag 不足.
 */
export default {
  'ui://bag/组件_背包_列表': (page, fill) => {
    // Only the title and tabs are given here; the contents of the page follow in a separate fill
    // on the same page object.
    inWindow(page, fill, {
      title: ['背包', 'Bag'],
      tabs: [
        [['特殊', 'Special'], true],
        [['装饰物', 'Decor']],
        [['套装', 'Sets']],
        [['英雄', 'Heroes'], true],
        [['部件', 'Parts']],
      ],
    });
    // The second item, chestIron, is the one marked as chosen, and 组件_使用道具 describes that same
    // chest. Its stack of 3 is why the slider stands at 100 with an amount of 3, and three chests
    // are also what the description asks for to make a golden one. Pick another item and all of
    // these have to change together.
    fill(page, {
      选中: 'yes',
      分页列表: {
        分页列表: [
          { title: ['英雄碎片', 'Fragments'], 状态: '选中' },
          { title: ['陆军技能', 'Land'], 红点: '是' },
          { title: ['空军技能', 'Air'] },
          { title: ['器械技能', 'Machines'] },
          { title: ['专属辅助', 'Support'], 未开启: '是' },
        ],
      },
      列表_道具: [
        thing('energy', 3, 12),
        { ...thing('chestIron', 4, 3), 选择框: '有' },
        thing('chestWood', 2, 25),
        thing('speedUp', 3, 48),
        { ...thing('speedUpBuild', 3, 16), 道具红点: 'yes' },
        thing('speedUpTrain', 3, 9),
        thing('speedUpResearch', 3, 11),
        thing('speedUpHeal', 2, 30),
        thing('peaceShield', 4, 2),
        thing('scrollTeleport', 4, 1),
        thing('resourceBox', 2, 64),
        thing('food', 2, 120),
        thing('wood', 2, 96),
        thing('stone', 2, 41),
        thing('gold', 3, 18),
        thing('keyIron', 3, 7),
        thing('keyGold', 5, 1),
        thing('horn', 3, 5),
        { ...thing('treasureMap', 5, 2), 道具红点: 'yes' },
        thing('dice', 3, 14),
        thing('ticket', 3, 6),
        thing('ticketGold', 5, 1),
        thing('potionRed', 2, 22),
        thing('potionBlue', 2, 17),
        thing('lantern', 3, 33),
        thing('medal', 4, 8),
        thing('scrollSkill', 4, 4),
        thing('scrollRecruit', 5, 12),
        thing('potionGreen', 2, 5),
        thing('experience', 2, 70),
      ],
      组件_使用道具: {
        ...thing('chestIron', 4),
        文本_物品名称: ['铁宝箱', 'Iron chest'],
        文本_物品描述: [
          '装有一到三件加速道具，以及够用一天的粮食、木材或石料。三个铁宝箱可以合成一个金宝箱。',
          'Holds one to three speed-ups and food, wood or stone for a day. Three iron chests make a golden one.',
        ],
        使用类型: '使用合成',
        组件_数量选择: { 滑动条: 100, 文本_数量: 3 },
      },
    });
  },
  'ui://bag/组件_选择道具': {
    组件_通用_弹窗: { title: ['选择资源', 'Choose a Resource'] },
    文本_提示: ['宝箱会给你其中一种。', 'The chest gives you one of these.'],
    list: [
      { ...thing('chestGold', 4, 1), 组件_名字: ['金币宝箱', 'Gold Chest'] },
      { ...thing('food', 2, 1), 组件_名字: ['粮食袋', 'Sack of Food'], 选择框: '有' },
      { ...thing('oil', 3, 1), 组件_名字: ['石油桶', 'Barrel of Oil'] },
      { ...thing('energy', 3, 1), 组件_名字: ['行军口粮', 'Field Rations'] },
    ],
  },
  'ui://bag/组件_选择道具_物品': { ...thing('food', 2, 1), 组件_名字: ['粮食袋', 'Sack of Food'], 选择框: '有' },
  'ui://bag/组件_背包_一键合成': {
    组件_材料: { list1: [cell('keyIron', 3, 4), cell('keyIron', 2, 8)] },
    组件_成品: { list1: [cell('keyGold', 4, 1), cell('keyGold', 5, 2)] },
  },
  'ui://bag/组件_背包_转换': {
    组件_通用_物品_消耗: cell('fragmentHero', 3, 6),
    组件_通用_物品_获得: cell('fragmentHero', 4, 2),
    文本_提示: { n: 6, name: ['茅草村', 'Straw Huts'], c: 2, tname: ['琥珀堡', 'Amber Hold'] },
  },
  'ui://bagCompose/组件_万能碎片_合成': {
    物品_合成: cell('fragmentHero', 4, 1),
    文本_成功率: { num: 60 },
    list: [{ 组件_通用_物品: cell('fragmentHero', 3), 文本_拥有数量: 12, 文本_兑换数量: '/5' }],
  },
  'ui://bagCompose/组件_万能碎片_材料': {
    组件_通用_物品: cell('fragmentHero', 3),
    文本_拥有数量: 3,
    文本_兑换数量: '/5',
    消耗: '不足',
  },
  'ui://bagTurntable/组件_转盘_主': {
    文本_剩余宝箱: { count: 12 },
    组件_转盘: {
      组件_物品1: thing('diamond', 5, 30),
      组件_物品2: thing('research', 3, 5),
      组件_物品3: { ...thing('energy', 3, 1), 选中: '是' },
      组件_物品4: thing('speedUpTrain', 3, 1),
      组件_物品5: thing('chestGold', 4, 1),
      组件_物品6: thing('research', 3, 10),
      组件_物品7: thing('diamond', 5, 100),
      组件_物品8: thing('speedUpHeal', 3, 1),
      组件_物品9: thing('energy', 3, 3),
      组件_物品10: thing('ticket', 2, 1),
    },
  },
  'ui://bagTurntable/组件_转盘_物品': { ...thing('diamond', 5, 30), 选中: '是' },
} satisfies Samples;
