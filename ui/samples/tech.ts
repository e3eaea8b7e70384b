import { cell, inWindow } from '.';
import type { SampleAt, Samples } from '.';
import { createObject } from '../../src/uikit';

const blueprint = cell('goods/blueprint', 3);

const TECHS: readonly SampleAt<'ui://tech/组件_科技_发展分页_项'>[] = [
  { icon: 'dwelling', title: ['城镇规划', 'Town Planning'], desc: 'Lv. 3' },
  { icon: 'barracks', title: ['兵营规划', 'Barracks Planning'], desc: 'Lv. 8', 连线: '绿' },
  { icon: 'infantry', title: ['步兵操典', 'Drill'], desc: 'Lv. 8', 可研究: '否' },
];

export default {
  'ui://tech/组件_科技_升级': {
    组件_通用_弹窗: ['兵营规划', 'Barracks Planning'],
    目的: '有',
    文本_目的: ['研究完成后继续合成', 'Then you can go on merging'],
    组件_当前: { icon: 'barracks', 文本_等级: 'Lv. 7' },
    组件_下一级: { icon: 'barracks', 文本_等级: 'Lv. 8' },
    文本_描述: ['可合成到8级', 'Merging up to level 8'],
    图片_前置: 'academy',
    文本_前置: { name: ['科研中心', 'Academy'], level: 4 },
    进度条_前置: 50,
    文本_前置等级: 2,
    文本_前置需要: '/4',
    进度条_经验: 40,
    进度条_经验预览: 60,
    文本_玩家等级: 'Lv. 12',
    文本_经验: '+13',
    组件_金币: { 组件_通用_物品: cell('gold', 1), 进度条: 100, 文本_拥有: '52.3K', 文本_需要: '/13K' },
    组件_道具: { 足够: '否', 组件_通用_物品: blueprint, 进度条: 33, 文本_拥有: 1, 文本_需要: '/3' },
    文本_求助: ['可向盟友求助5个道具', 'Allies can give you up to 5'],
    按钮_钻石研究: { 组件_通用_资源: 'diamond', 文本_需要数量: 6 },
  },
  'ui://tech/组件_道具数量不足新': {
    组件_通用_物品: blueprint,
    文本_名字: ['蓝图', 'Blueprint'],
    文本_数量: { number: 1, need: 3 },
    文本_科技: ['兵营规划：可合成到8级', 'Barracks Planning: Merging up to level 8'],
    list: [
      {
        状态: '礼包',
        icon: 'gift',
        title: ['蓝图礼包', 'Blueprint Pack'],
        desc: ['原价￥12', 'Usually $1.99'],
        按钮_前往: ['￥6', '$0.99'],
        列表_奖励: [cell('diamond', 4, 60), cell('goods/blueprint', 3, 30)],
      },
      {
        状态: '野怪',
        推荐: '是',
        icon: 'attack',
        title: ['击败野怪', 'Beat monsters'],
        desc: ['它们身上有图纸', 'Some carry blueprints'],
        按钮_前往: ['搜索', 'Search'],
      },
    ],
  },
  'ui://tech/组件_科技_部件强化': {
    组件_通用_物品: cell('goods/spearhead', 4),
    文本_名字: ['枪头  Lv. 4', 'Spearhead  Lv. 4'],
    文本_描述: ['陆军士兵攻击更高。', 'Infantry hits harder.'],
  },
  'ui://tech/组件_科技_部件合成': {
    组件_通用_物品: cell('infantry', 1),
    文本_兵种: ['冠军', 'Champion'],
    组件_当前: { 组件_通用_物品: cell('goods/spearhead', 4), 文本_等级: 'Lv. 4', 文本_数值: '+4.5%' },
    组件_下一级: { 组件_通用_物品: cell('goods/spearhead', 5), 文本_等级: 'Lv. 5', 文本_数值: '+5.5%' },
    文本_之前: ['攻击力: 4.5%', 'Attack: 4.5%'],
    文本_之后: ['攻击力: 5.5%', 'Attack: 5.5%'],
  },
  'ui://tech/组件_装备来源': {
    list: [
      { icon: 'mine', title: ['宝石矿场', 'Gem Mine'], desc: ['矿工有时会挖到部件', 'Miners find one in each shift'] },
      { icon: 'shop', title: ['商城购买', 'Shop'], desc: ['部件自选箱', 'Chests of parts'] },
    ],
  },
  'ui://tech/组件_道具数量不足': {
    组件_通用_物品: blueprint,
    文本_名字: ['蓝图', 'Blueprint'],
    文本_描述: ['科研中心的研究需要它。', 'The Academy needs some for its research.'],
    文本_已有数量: 1,
    文本_需要数量: '/3',
    按钮_购买: { 组件_通用_资源: 'diamond', 文本_需要数量: 6 },
  },
  'ui://tech/组件_科技_主界面': (view, fill) => {
    const page = createObject('ui://tech/组件_科技_发展分页')!;
    fill(page, { list: TECHS });
    view.addChild(page);
  },
  'ui://tech/组件_科技_发展分页': (page, fill) => {
    fill(page, { list: TECHS });
    inWindow(page, fill, {
      title: ['科技', 'Technology'],
      tabs: [[['发展', 'Growth']], [['克制', 'Counters']], [['部件', 'Parts']]],
    });
  },
} satisfies Samples;
