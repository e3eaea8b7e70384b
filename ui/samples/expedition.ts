import type { Samples } from '.';

const card = {
  头像: 'cards/sunna',
  品质背景: 'skins/heroCard.5',
  品质: '5',
  title: ['桑娜', 'Sunna'],
  显示等级: '1',
  数量等级: 38,
  星级: '4',
} as const;
const hero = { 英雄: 'yes', 组件_通用_英雄: card } as const;
const place = (title: string, 状态: '进行中' | '已通过' | '未开启') =>
  ({ 组件_地图项: { 牌: { 文本_名字: title }, 状态 } }) as const;
const map = {
  组件_地图项1: place('1-1', '已通过'),
  组件_地图项2: place('1-2', '已通过'),
  组件_地图项3: place('1-3', '进行中'),
  组件_地图项4: place('1-4', '未开启'),
  组件_地图项5: { ...place('1-5', '未开启'), 额外: 'yes' },
} as const;
const rows = [
  { 组件_英雄_头像: card, 文本_数值: 2460.5, 选中: 'yes', 已选: 'yes', 推荐: 'yes' },
  { 组件_英雄_头像: card, 文本_数值: 1210 },
  { 组件_英雄_头像: card, 文本_数值: 980, 已选: 'yes' },
] as const;

export default {
  'ui://expedition/组件_远征行动_界面': {
    文本_名字: ['迷雾隘3-7', '3-7 Misty Pass'],
    按钮_挂机奖励: '120/m',
    奖励提升: 'yes',
    礼包: 'yes',
    buff: 'yes',
    按钮_礼包: '02:14:09',
    组件_英雄1: hero,
    组件_英雄2: hero,
    进度条_挂机: 60,
    按钮_挑战: ['挑战3-7', 'Challenge 3-7'],
  },
  'ui://expedition/组件_远征行动_地图_界面': {
    组件_地图: {
      组件_地图项1: { 牌: { 文本_名字: ['1.三叶丘', '1.Clover Downs'] }, 状态: '已通过' },
      组件_地图项2: { 牌: { 文本_名字: ['2.鸣沙地', '2.Singing Sands'] }, 状态: '进行中' },
      组件_地图项3: { 牌: { 文本_名字: ['3.迷雾隘', '3.Misty Pass'] }, 状态: '未开启' },
      组件_地图锁2: false,
    },
  },
  'ui://expedition/组件_远征行动_地图项': { 牌: { 文本_名字: ['1.三叶丘', '1.Clover Downs'] }, 状态: '进行中' },
  'ui://expedition/组件_远征行动_地图信息': {
    文本_标题: ['1.三叶丘', '1.Clover Downs'],
    组件_文本: ['山丘柔软，野狼顽固，正适合启程。', 'Soft hills, stubborn wolves. A good place to begin.'],
  },
  'ui://expedition/组件_远征行动_关卡_界面': { 文本_名字: ['迷雾隘3-7', '3-7 Misty Pass'] },
  'ui://expedition/组件_远征行动_关卡项': { ...place('1-5', '进行中'), 额外: 'yes' },
  'ui://expeditionMap1/组件_关卡': map,
  'ui://expeditionMap2/组件_关卡': map,
  'ui://expeditionMap3/组件_关卡': map,
  'ui://expedition/组件_远征行动_选择英雄': { 文本_数值: 3670.5, list: rows },
  'ui://expedition/组件_远征行动_选择英雄_项': rows[0],
} satisfies Samples;
