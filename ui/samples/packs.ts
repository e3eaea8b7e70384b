import { cell } from '.';
import type { Samples } from '.';

const crystal = cell('goods/crystal', 4);
const boxes = (count: number, price: readonly [string, string]) =>
  ({ title: [`购买${count}个`, `Buy ${count}`], 文本_需要数量: price }) as const;

const contents = [
  { 文本_描述: ['必定获得1-9个魔法水晶', '1 to 9 magic crystals in every box'], list: [crystal] },
  {
    文本_描述: ['概率获得以下一种道具', 'Plus one of these'],
    list: [cell('chestGold', 4, 1), cell('energy', 3), cell('research', 4), cell('ticketGold', 5, 1), cell('chestIron', 4, 1)],
  },
] as const;

const packs = [
  { 文本_名字: ['晨露小礼', 'Morning Dew'], icon: 'energy', 售罄: '是' },
  { 文本_名字: ['练兵礼包', 'Drill Pack'], icon: 'speedUpTrain', 选中: '是' },
  { 文本_名字: ['学者礼包', "Scholar's Pack"], icon: 'research' },
  { 文本_名字: ['招募礼包', 'Recruit Pack'], icon: 'ticketGold' },
  { 文本_名字: ['宫廷礼包', 'Palace Pack'], icon: 'chestGold' },
] as const;

export default {
  'ui://activityMagicInn/组件_活动_凯丽的魔盒': {
    文本_开始时间: '2026/12/21 00:00:00',
    文本_结束时间: '2026/12/28 00:00:00',
    是否购买: '是',
    list: contents,
    按钮_购买1: boxes(1, ['￥6', '$0.99']),
    按钮_购买2: boxes(6, ['￥30', '$4.99']),
    按钮_购买3: boxes(15, ['￥68', '$9.99']),
  },
  'ui://activityMagicInn/组件_魔盒内容': contents[1],
  'ui://activitySeasonGift/组件_精选礼包': {
    文本_活动: ['每天都换新的', 'Fresh every day'],
    文本_时间1: '2026-12-21',
    文本_时间2: '2026-12-28',
    文本_时间3: '00:00:00',
    文本_时间4: '00:00:00',
    icon_bg: 'backdrops/meadow',
    倒计时: '是',
    文本_倒计时: '07:47:20',
    icon: 'speedUpTrain',
    文本_礼包: ['练兵礼包', 'Drill Pack'],
    list: [cell('diamond', 5, 60), cell('speedUpTrain', 3, 3), cell('speedUpHeal', 3, 2)],
    文本_限购: ['限购1/1次', '1 of 1 left today'],
    list2: packs,
    右: '亮',
    按钮_购买: ['￥6', '$0.99'],
  },
  'ui://activitySeasonGift/组件_礼包': packs[1],
  'ui://activityRecommendLimit/组件_推荐礼包_主界面': {
    文本_倒计时: { time: '31:47:20' },
    文本_标题: ['奥德温的推荐', "Odwin's Choice"],
    文本_原价: { momey: 98 },
    按钮_确定: ['￥30', '$4.99'],
    list: [cell('diamond', 5, 300), cell('ticketGold', 5, 5), cell('chestGold', 4, 3), cell('research', 4, 40)],
  },
} satisfies Samples;
