import type { Samples } from '.';

/** What stands below things on the map. */
export default {
  'ui://world/组件_世界_建筑等级': { level: { level: 12 } },
  'ui://world/组件_世界_建筑名字': { level: 24, name: '[OAK] Isolde' },
  'ui://world/组件_世界_名字': { name: ['宝藏', 'Treasure'] },
  'ui://world/组件_世界_资源田名字信息': { 文本_名字: ['金矿工坊', 'Gold Workshop'], time: 'yes' },
  'ui://world/组件_世界_联盟堡垒信息': { 文本_名字: '[OAK]Oak and Ale' },
  'ui://world/组件_世界_皇城信息': { 文本_名称: ['皇城', 'Capital'], 状态: '争夺', 时间: '是' },
  'ui://world/组件_世界_要塞信息': { 文本_名称: ['霜门(哨塔二级)', 'Frostgate (Watchtower II)'], 状态: '驻守绿' },
  'ui://world/组件_世界_魔龙信息': { 文本_名称: ['魔龙巢穴', 'Dragon Lair'], 状态: '自己' },
  'ui://world/组件_世界_西瓜田信息': { 文本_名称: ['大西瓜', 'Ripe melons'], 倒计时: '显示' },
  'ui://world/组件_世界_城池旗帜': { flagIcon: 'flags/realm' },
} satisfies Samples;
