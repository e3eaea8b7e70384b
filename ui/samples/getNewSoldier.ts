/*
 * Supplies contents for the views that announce a new soldier, building or skin. The entries are
 * plain data with amounts already formatted, such as '12.4K'.
 */
import type { Samples } from '.';

/**
 * Joins the two languages into the pair that the text field takes and keeps the value apart. The
 * skin view and the single bonus row both use it, so their shape stays the same.
 */
const bonus = (desc: string, english: string, value: string) => ({ 文本_加成: [desc, english], 文本_加成_数值: value }) as const;

export default {
  'ui://getNewSoldier/组件_解锁新部队': {
    视频: '是',
    组件_士兵: { icon: 'infantry' },
    文本_等级: { level: 12 },
    文本_名字: ['盾手', 'Shieldbearer'],
    文本_提示: { count: ['盾手', 'Shieldbearer'] },
    文本_攻击力: '12.4K',
    文本_血量: '62K',
    文本_增加攻击力: '+6.8K',
    文本_增加血量: '+34K',
  },
  'ui://getNewSoldier/组件_解锁新建筑': {
    属性: '是',
    分享: '显示',
    组件_通用_建筑: { icon: 'dwelling' },
    文本_等级: { level: 12 },
    文本_名字: ['民居', 'Dwelling'],
    文本_描述: ['居民按时交税，偶尔还微笑。', 'Its people pay you gold every hour.'],
    文本_属性: '2,400',
    文本_属性增加: '+600',
    按钮_赠送好友: ['炫耀一下', 'Show off'],
  },
  'ui://getNewSoldier/组件_解锁新皮肤': {
    拥有: '是',
    使用: '是',
    组件_通用_建筑: { icon: 'castle' },
    文本_名字: ['琥珀堡', 'Amber Hold'],
    listOwn: [bonus('全军攻击', 'Attack of all soldiers', '+2%')],
    listUse: [bonus('训练速度', 'Training speed', '+5%')],
  },
  'ui://getNewSoldier/组件_解锁新皮肤_加成': bonus('全军攻击', 'Attack of all soldiers', '+2%'),
} satisfies Samples;
