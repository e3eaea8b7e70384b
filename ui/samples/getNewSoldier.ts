import type { Samples } from '.';

export default {
  'ui://getNewSoldier/组件_解锁新部队': {
    装载器_图: 'infantry',
    文本_等级: { level: 12 },
    文本_名字: ['盾手', 'Shieldbearer'],
    文本_攻击力: '12.4K',
    文本_血量: '62K',
    文本_增加攻击力: '+6.8K',
    文本_增加血量: '+34K',
  },
  'ui://getNewSoldier/组件_解锁新建筑': {
    属性: '是',
    装载器_图: 'dwelling',
    文本_等级: { level: 12 },
    文本_名字: ['民居', 'Dwelling'],
    文本_描述: ['居民按时交税，偶尔还微笑。', 'Its people pay you gold every hour.'],
    文本_属性: '2,400',
    文本_属性增加: '+600',
  },
} satisfies Samples;
