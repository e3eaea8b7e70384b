/*
 * Supplies contents for the views in which a hero gains levels, stars, fragments and talents.
 * Small builders at the top make skills and talents, and the entries spread the results and add
 * what a single view needs. A change to a shared object therefore shows in several views at once.
 * Everything here is plain data: no entry is a function, so the contents reach a view only through
 * its sample.
 */
import { cell } from '.';
import type { Samples } from '.';

/**
 * Fills a portrait. Both sides of the star comparison and of the talent exchange use this same
 * object, so there the heroes differ only by what stands around the portrait. 星级 is a string
 * because it names a page of a controller, while 文本_等级 is finished text with its 'Lv.' already in
 * it.
 */
const sunna = { 装载器_背景: 'skins/cell.5', icon: 'heads/sunna', 文本_等级: 'Lv. 38', 显示等级: '是', 星级: '3' } as const;
/**
 * Without an amount, cell sets 显示数量 to '否' and leaves the number empty. Views that show how many
 * fragments there are do so in a child of their own, such as 文本_拥有 or 进度条_碎片.
 */
const fragments = cell('heads/sunna', 5);
/**
 * Has no amount either; the view that uses it puts the count, 16, into 文本_拥有.
 */
const book = cell('book', 4);

/**
 * Joins the two names into the tuple that Words needs; `as const` keeps it from widening to
 * string[]. The unions for `icon` and `quality` list just the values used below, so a new skill
 * may need them extended.
 */
const skill = (icon: 'burning' | 'defenceUp' | 'plus' | 'lock', quality: 1 | 3 | 4 | 5, chinese: string, english: string) =>
  ({ 组件_通用_物品: cell(icon, quality), 组件_名字: [chinese, english] }) as const;
/**
 * The keys are names of children, so the object can be spread straight into a page, as the
 * attribute page and the source page do. A place that is still locked has the icon 'lock', the
 * lowest quality and, where a name would stand, the level that opens it.
 */
const skills = {
  技能1: skill('burning', 5, '烈日冲锋', 'Noon Charge'),
  技能2: skill('defenceUp', 4, '铁壁', 'Iron Wall'),
  技能3: skill('plus', 3, '空位', 'Free'),
  技能4: skill('lock', 1, '25级', 'Level 25'),
  技能5: skill('lock', 1, '40级', 'Level 40'),
} as const;

/**
 * Text and bar come from the same value, so they can't drift apart. A value of 7.5 gives '+7.50%'
 * and a bar of 7.5 * 5 = 37.5; a value of 20 would bring the bar to 100. The sign is a fixed '+',
 * so a negative value would read '+-'.
 */
const talent = (
  icon: 'defend' | 'eye' | 'healed' | 'gold',
  chinese: string,
  english: string,
  raises: readonly [string, string],
  value: number,
) =>
  ({
    组件_天赋: { 组件_通用_物品: cell(icon, 1) },
    文本_名字: [chinese, english],
    文本_效果: raises,
    文本_进度: `+${value.toFixed(2)}%`,
    进度条: value * 5,
  }) as const;
const will = talent('defend', '钢铁意志', 'Iron Will', ['减伤', 'Armour'], 7.5);
/**
 * toFixed(2) pads whole numbers, so 10 reads '+10.00%'; its bar stands at 50.
 */
const eye = talent('eye', '锐利目光', 'Keen Eye', ['暴击', 'Critical Hits'], 10);
/**
 * Gives '+12.50%' and a bar of 62.5. It is also the second talent in 结果3, next to `will`.
 */
const heart = talent('healed', '宽广之心', 'Great Heart', ['生命', 'Life'], 12.5);
/**
 * A place without a talent. 锁 is set twice because the row and the 组件_天赋 inside it each have a
 * controller of that name.
 */
const locked = { 组件_天赋: { 锁: 'yes' }, 锁: 'yes' } as const;
/**
 * Adds a number to the locked place. The spread makes a new object, so the exchange lists, which
 * use `locked` itself, don't get the number.
 */
const free = { ...locked, 文本_数量: 1000 } as const;
/**
 * Copies four fields and leaves out 进度条, for the rows of the exchange. The parameter is typed
 * after `will`, yet `eye` and `heart` fit as well, since the same builder makes all three.
 * `locked` lacks most of these fields, so the lists append it after the map instead of passing it
 * through.
 */
const brief = ({ 组件_天赋, 文本_名字, 文本_效果, 文本_进度 }: typeof will) => ({ 组件_天赋, 文本_名字, 文本_效果, 文本_进度 });

/**
 * The lower part that 结果1 and 结果2 have in common: the fragments, how many are owned and the button
 * to draw again at a cost of 20. Both spread it last, so a key added here would replace one of the
 * same name that they set themselves.
 */
const again = { 组件_碎片: fragments, 文本_拥有: 40, 按钮_领悟: { icon: 'fragmentHero', 文本_需要数量: 20 } } as const;

/** How heroes grow. */
export default {
  'ui://hero/组件_英雄_属性分页': {
    文本_等级: ['38级', 'Level 38'],
    文本_星阶: ['3星2阶', 'Star 3, step 2'],
    组件_星级: { 星级: '3' },
    进度条_经验: 65,
    sword: 284,
    armor: 202,
    troops: 160,
    fightPower: 1284,
    ...skills,
  },
  'ui://hero/组件_英雄_升级分页': {
    文本_等级: 38,
    文本_上限: ['升星后可超过44级', 'Up to level 44. More stars raise this.'],
    进度条_经验: 65,
    sword: 284,
    armor: 202,
    troops: 160,
    fightPower: 1284,
    list: [
      { 组件_通用_物品: cell('book', 2, 41), title: ['经验+100', 'Exp +100'] },
      { 组件_通用_物品: cell('book', 3, 12), title: ['经验+1000', 'Exp +1000'] },
      { 组件_通用_物品: cell('book', 5, 0), title: ['经验+10K', 'Exp +10K'] },
    ],
  },
  'ui://hero/组件_英雄_经验书': { 组件_通用_物品: cell('book', 2, 41), title: ['经验+100', 'Exp +100'] },
  'ui://hero/组件_英雄_升级': {
    title: ['您确定使用以下经验书将桑娜升级到44级吗？', 'Let Sunna read these and reach level 44?'],
    文本_等级1: 38,
    文本_等级2: 44,
    list: [
      { 组件_通用_物品: cell('book', 2), name: ['战地笔记', 'War Notes'], num: 'x41' },
      { 组件_通用_物品: cell('book', 3), name: ['战争日记', 'War Diary'], num: 'x12' },
    ],
  },
  'ui://hero/组件_英雄_升级_行': { 组件_通用_物品: cell('book', 2), name: ['战地笔记', 'War Notes'], num: 'x41' },
  'ui://hero/组件_英雄_升级材料': {
    组件_通用_物品: cell('book', 2),
    文本_名字: ['战地笔记', 'War Notes'],
    组件_购买: { 按钮_购买: { 文本_需要数量: 50, 组件_通用_资源: { icon: 'diamond' } } },
    组件_VIP: { 文本_vip: ['VIP3解锁', 'From VIP 3'] },
  },
  'ui://hero/组件_英雄_升星分页': {
    组件_星级: { 星级: '3' },
    文本_星级: ['3星', 'Stars: 3'],
    文本_星阶: ['2阶', 'Step 2'],
    进度条_星等级: 2,
    组件_通用_物品1: fragments,
    文本_碎片消耗: { value: 40, max: 28 },
  },
  'ui://hero/组件_英雄_来源分页': { 组件_通用_物品: fragments, 进度条_碎片: 31, sword: 84, armor: 102, troops: 60, ...skills },

  'ui://hero2/组件_英雄_加成属性': {
    name: ['桑娜', 'Sunna'],
    文本_等级: 38,
    组件_星级: { 星级: '3' },
    sword: 284,
    sword_add: '28.400%',
    sword_desc: ['让麾下士兵打得更狠。', 'Makes the soldiers of the army hit harder.'],
    armor: 202,
    armor_add: '20.200%',
    armor_desc: ['让麾下士兵活得更久。', 'Lets the soldiers of the army live longer.'],
    troops: 160,
    troops_add: '8.000%',
    troops_desc: ['让部队走得更快。', 'Lets the army march faster.'],
    atk_add_s: { sta: 45, per: 9, num: 387 },
    life_add_s: { sta: 225, per: 45, num: 1935 },
  },
  'ui://hero2/组件_英雄_攻略描述': {
    text1: ['生在正午，从此做什么都赶早。', 'Was born at noon and has been early ever since.'],
    text2: ['放在第一排，越打越勇。', 'Put her in the first row. She warms up as she fights.'],
  },
  'ui://hero2/组件_英雄_加成属性描述': {
    sword: ['让麾下士兵打得更狠。', 'Makes the soldiers of the army hit harder.'],
    armor: ['让麾下士兵活得更久。', 'Lets the soldiers of the army live longer.'],
    troops: ['让部队走得更快。', 'Lets the army march faster.'],
    fightPower: ['英雄全部本领合成的数字。', 'All that the hero can do, in one number.'],
  },

  'ui://heroStar/组件_英雄_升星属性对比': {
    组件_英雄图标1: { 组件_英雄_头像: sunna, title: ['3星2阶', 'Star 3, step 2'], 组件_进度条: 2 },
    组件_英雄图标2: { 组件_英雄_头像: sunna, title: ['3星3阶', 'Star 3, step 3'], 组件_进度条: 3 },
    sword_1: 284,
    sword_2: 292,
    armor_1: 202,
    armor_2: 210,
    troops_1: 160,
    troops_2: 166,
    fightPower_1: 1284,
    fightPower_2: 1306,
  },
  'ui://heroStar/组件_英雄_碎片兑换': {
    组件_万能碎片图标: { 组件_通用_物品: cell('fragmentHero', 5), 组件_名字: ['传说万能碎片', 'Legendary Wild Fragment'] },
    组件_英雄碎片图标: { 组件_通用_物品: fragments, 组件_名字: ['桑娜', 'Sunna'] },
    文本_拥有数: { name: ['传说万能碎片', 'Legendary Wild Fragment'], count: 109 },
    title1: { num: 12 },
    title2: { num: 96 },
  },
  'ui://heroStar/组件_英雄_碎片来源': {
    list: [
      { 组件_通用_物品: fragments, title: ['普通招募', 'Draw with Tavern Tickets'] },
      { 组件_通用_物品: fragments, title: ['限时招募', 'Limited recruitment'] },
    ],
  },
  'ui://heroStar/组件_英雄_碎片来源_行': { 组件_通用_物品: fragments, title: ['普通招募', 'Draw with Tavern Tickets'] },

  'ui://heroTalent/组件_英雄_天赋分页': {
    list: [will, eye, heart, locked],
    按钮_兑换: { icon: 'fragmentHero', 文本_数量: 40 },
  },
  'ui://heroTalent/组件_英雄_天赋': will,
  'ui://heroTalent/组件_英雄_天赋领悟': {
    组件_背景: { 加载器_背景: 'backdrops/hall', 组件_英雄半身像: { 加载器_英雄头像: 'halves/sunna' } },
    文本_名字: { name: ['桑娜', 'Sunna'] },
    文本_次数: { num: 3, max: 10 },
    文本_数量: 16,
    领悟: 'yes',
    list: [
      { ...will, 选中: 'yes', 次数: 'yes', 文本_提示: { num: 6 }, 按钮_更换: { icon: 'book', 文本_需要数量: 1 } },
      { ...eye, 按钮_更换: { icon: 'book', 文本_需要数量: 1 } },
      { ...free, 不足: 'yes' },
      free,
    ],
    组件_碎片: fragments,
    文本_拥有: 40,
    按钮_领悟1: { icon: 'fragmentHero', 文本_需要数量: 2 },
    按钮_领悟2: { icon: 'fragmentHero', 文本_需要数量: 20 },
  },
  'ui://heroTalent/组件_英雄_天赋领悟_天赋': {
    ...will,
    次数: 'yes',
    文本_提示: { num: 6 },
    按钮_更换: { icon: 'book', 文本_需要数量: 1 },
  },
  'ui://heroTalent/组件_英雄_天赋领悟_结果': { 组件_天赋: will },
  'ui://heroTalent/组件_英雄_天赋领悟_结果1': { 组件_天赋: will, 组件_天赋2: { ...will, 文本_进度加: '+0.20%' }, ...again },
  'ui://heroTalent/组件_英雄_天赋领悟_结果2': {
    组件_天赋: { ...will, 文本_进度加: '+1.90%' },
    list: [1, 2, 3, 4, 5, 6, 7, 8, 9, 10].map((文本_序号) => ({ 文本_序号, 文本_进度: '+0.20%' })),
    文本_进度: '+1.90%',
    ...again,
  },
  'ui://heroTalent/组件_英雄_天赋领悟_结果2_行': { 文本_序号: 1, 文本_进度: '+0.20%' },
  'ui://heroTalent/组件_英雄_天赋领悟_结果3': {
    组件_天赋: will,
    组件_天赋2: heart,
    组件_物品: book,
    文本_拥有: 16,
    按钮_更换: { icon: 'book', 文本_需要数量: 1 },
  },
  'ui://heroTalent/组件_英雄_更换天赋': {
    list: [
      { 组件_通用_物品: cell('eye', 1), 文本_名字: ['锐利目光', 'Keen Eye'], 文本_效果: ['暴击', 'Critical Hits'], 选中: 'yes' },
      { 组件_通用_物品: cell('healed', 1), 文本_名字: ['宽广之心', 'Great Heart'], 文本_效果: ['生命', 'Life'] },
      { 组件_通用_物品: cell('gold', 1), 文本_名字: ['金鼻子', 'Gold Nose'], 文本_效果: ['采集金币速度', 'Gold Gathering'] },
    ],
  },
  'ui://heroTalent/组件_英雄_更换天赋_行': {
    组件_通用_物品: cell('eye', 1),
    文本_名字: ['锐利目光', 'Keen Eye'],
    文本_效果: ['暴击', 'Critical Hits'],
  },
  'ui://heroTalent/组件_英雄_天赋交换': {
    组件_英雄_头像1: sunna,
    组件_英雄_头像2: sunna,
    list1: [...[will, eye, heart].map(brief), locked],
    list2: [...[eye, heart].map(brief), locked, locked],
    按钮_交换: { 文本_需要数量: 500, 组件_通用_资源: { icon: 'diamond' } },
  },
  'ui://heroTalent/组件_英雄_天赋交换_行': brief(will),
} satisfies Samples;
