/*
 * Supplies example contents for the war hall: city guards, teams, aid between players, and the
 * exercises with their rankings, records and duels. Builders near the top make portraits, guards
 * and ranking rows, and typed constants hold the rows that appear both in a list and alone. The
 * three pages that belong to tabs are functions: they fill their view, then call `inWindow` with
 * the number of their own tab. The rest are plain data.
 */
import { cell, inWindow } from '.';
import type { SampleAt, Samples } from '.';
import type { Icon, Shown } from '../language';

/**
 * `chosen` counts from 0 in the order of `tabs`: 0 is defence, 1 is teams and 2 is exercises.
 * Moving a tab means changing the numbers in the page functions too.
 */
const window = (chosen: number) =>
  ({
    title: ['战争大厅', 'War Hall'],
    tabs: [[['防守', 'Defence']], [['编队', 'Teams']], [['演习', 'Exercises']]],
    chosen,
  }) as const;

/**
 * Quality picks the background, so 5 gives skins/cell.5. The icon path is cast to `Shown`, which
 * means a mistyped name is not caught by the type check. The star state is the same for each face.
 */
const face = (name: string, quality: 3 | 4 | 5, level: number) =>
  ({
    装载器_背景: `skins/cell.${quality}`,
    icon: `heads/${name}` as Shown,
    文本_等级: `Lv. ${level}`,
    显示等级: '是',
    星级: '3',
  }) as const;

/**
 * The cast hides a name that has no picture from the type check, so look at the result after
 * adding one.
 */
const head = (name: string) => ({ 组件_头像: `heads/${name}` as Shown }) as const;

const guard = (icon: Icon, level: number, count: number): SampleAt<'ui://warHall/组件_战争大厅_守军'> => ({
  组件_通用_士兵: { icon },
  文本_等级: { level },
  文本_数量: { count },
});

/**
 * Reads from the halves folder, where `face` and `head` read from heads, so a name used here needs
 * a picture there.
 */
const captain = (name: string, title: string, level: number): SampleAt<'ui://warHall/组件_战争大厅_守将'> => ({
  组件_英雄: { 加载器_英雄头像: `halves/${name}` as Shown },
  文本_等级: level,
  文本_名字: title,
});

/**
 * With no leader the hero slot is an empty object rather than a missing field. With one, the
 * leader is shown at quality 4 and level 34.
 */
const reserve = (icon: Icon, name: string, leader?: string): SampleAt<'ui://warHall/组件_战争大厅_后备'> => ({
  icon,
  文本_兵种: { name },
  组件_武将1: leader ? { 类型: '英雄', 组件_英雄: face(leader, 4, 34) } : {},
});

const member: SampleAt<'ui://warHall/组件_战争大厅_编队_格'> = {
  类型: '英雄',
  组件_通用_英雄: face('sunna', 5, 38),
  文本_等级: { level: 38 },
};
/**
 * The first entry is a hero and the next two are soldiers shown as goods, so one row covers both
 * kinds of cell.
 */
const team: SampleAt<'ui://warHall/组件_战争大厅_编队_行'> = {
  文本_标题: { num: 1 },
  文本_描述: '点击"设置"按钮进行编队',
  按钮_设置: { title: '设置' },
  list: [
    member,
    { 组件_通用_物品: cell('infantry', 2, 12), 文本_等级: { level: 9 } },
    { 组件_通用_物品: cell('siege', 2, 5), 文本_等级: { level: 7 } },
  ],
};
/**
 * `typeof team` applies the same row type to the closed state. It has no `list`, and its button is
 * greyed out instead of titled.
 */
const locked: typeof team = { 解锁: '否', 文本_标题: { num: 3 }, 文本_开放: { level: 20 }, 按钮_设置: { 变灰: '是' } };

/**
 * The troop count is the sum of the two cells, 100 and 75, and has to be changed along with them.
 */
const friend: SampleAt<'ui://warHall/组件_战争大厅_援助_行'> = {
  头像: head('avatar09'),
  文本_名字: 'Isolde',
  性别: '女',
  文本_部队数量: 175,
  详情: '有',
  list: [cell('infantry', 2, 100), cell('siege', 2, 75)],
};
/**
 * Repeats the 175 troops of `friend`, so the aid and its record tell one story.
 */
const visit: SampleAt<'ui://warHall/组件_战争大厅_援助记录_行'> = {
  组件_通用_头像: head('avatar09'),
  文本_名字: 'Isolde',
  文本_数量: 175,
  文本_日期: '2030/05/15',
  文本_时间: '12:04:31',
};

/**
 * Places 1 to 3 are passed on as a state and leave the text empty; place 4 becomes 其他 and is
 * written as the number 4. The state is set twice, on the row and on its inner badge, and the two
 * must agree. The parameter `face` hides the function of that name inside this helper, so
 * `head(face)` gets a plain string.
 */
const ranked = (place: 1 | 2 | 3 | 4, name: string, face: string, value: string) =>
  ({
    排名: place < 4 ? (String(place) as '1' | '2' | '3') : '其他',
    组件_排名: { 排名: place < 4 ? (String(place) as '1' | '2' | '3') : '其他' },
    文本_排名: place < 4 ? '' : place,
    组件_通用_头像: head(face),
    文本_名字: name,
    文本_描述: 'Lv. 38',
    文本_数值: value,
  }) as const;
/**
 * Takes three values, highest first, but jumps from place 2 to 4 so that the list shows both a
 * badge and a written number.
 */
const ladder = (values: readonly [string, string, string]) =>
  [
    ranked(1, 'Yara', 'avatar07', values[0]),
    ranked(2, 'Bram', 'avatar05', values[1]),
    ranked(4, 'Tomko', 'avatar03', values[2]),
  ] as const;

const hit = { 文本_伤害: '23.4K', 文本_时间: '05/15 12:04:31' } as const;
const opponent: SampleAt<'ui://warHall/组件_战争演习_对手'> = {
  组件_通用_玩家头像: head('avatar09'),
  文本_名称: 'Isolde',
  文本_战力: '52.2K',
  文本_积分: 1022,
};
/**
 * Has no result field; the list below adds 失败 and a negative score after the spread to get the
 * lost duel.
 */
const duel: SampleAt<'ui://warHall/组件_战争演习_挑战记录_行'> = {
  组件_通用_玩家头像: head('avatar09'),
  文本_名称: 'Isolde',
  文本_分数: '+24',
  文本_日期: ['5月15日', '5/15'],
  文本_时间: '12:04:31',
};
const fighter: SampleAt<'ui://warHall/组件_战争演习_玩家阵容_格'> = { 类型: '英雄', 组件_通用_英雄: face('grakka', 5, 30) };

/**
 * In the personal exercise `no1` and `no2` are set while the third place has no flag, name or
 * damage, and its head is 'nobody'. The player's own row is a `ranked` row with `自己` added.
 */
export default {
  'ui://battle/组件_战场_战争大厅': {
    文本_描述: '第一守城部队设置\n部队出征，守城英雄和士兵自动补充',
    组件_布阵: { 显示英雄: '是', font_place: { place: 20, allPlace: 45 }, 可上阵士兵: '无' },
  },
  'ui://warHall/组件_战争大厅_城防': (view, fill) => {
    // The second captain is spread so that 出征中 can be added without a further parameter on
    // `captain`. `kinds: 3` matches the three guards in `list2`.
    fill(view, {
      守军: '有',
      英雄: '有',
      list1: [captain('brannoc', 'Brannoc', 38), { ...captain('wrenna', 'Wrenna', 34), 状态: '出征中' }],
      文本_士兵: { count: 250, kinds: 3 },
      list2: [guard('infantry', 9, 64), guard('archers', 8, 36), guard('siege', 6, 18)],
    });
    inWindow(view, fill, window(0));
  },
  'ui://warHall/组件_战争大厅_守将': captain('brannoc', 'Brannoc', 38),
  'ui://warHall/组件_战争大厅_守军': guard('infantry', 9, 64),
  'ui://warHall/组件_战争大厅_后备': reserve('infantry', 'Infantry', 'sunna'),
  'ui://warHall/组件_战争大厅_英雄选择': {
    list: [{ 组件_英雄: face('sunna', 5, 38) }, { 组件_英雄: face('wrenna', 4, 34) }, { 类型: '下阵' }],
  },
  'ui://warHall/组件_战争大厅_英雄选择_格': { 组件_英雄: face('sunna', 5, 38) },
  'ui://warHall/组件_战争大厅_编队': (view, fill) => {
    // One open and one locked team let both states of the row be seen together.
    fill(view, { list: [team, locked] });
    inWindow(view, fill, window(1));
  },
  'ui://warHall/组件_战争大厅_编队_行': team,
  'ui://warHall/组件_战争大厅_编队_格': member,
  'ui://warHall/组件_战争大厅_援助': { list: [friend, { ...friend, 详情: '无' }] },
  'ui://warHall/组件_战争大厅_援助_行': friend,
  'ui://warHall/组件_战争大厅_援助记录': { list: [visit, visit] },
  'ui://warHall/组件_战争大厅_援助记录_行': visit,
  'ui://warHall/组件_战争大厅_战争演习': (view, fill) => {
    // The first icon holds a picture, and the second just a hint about the level at which it
    // opens.
    fill(view, { icon1: { 组件_士兵: { icon: 'dragon' } }, icon2: { tips: ['全民演习：18级开放', 'Opens at level 18'] } });
    inWindow(view, fill, window(2));
  },
  'ui://warHall/组件_战争大厅_个人演习': {
    组件_士兵: { icon: 'dragon' },
    文本_我的伤害: '23.4K',
    no1: '是',
    no2: '是',
    组件_通用_头像1: head('avatar07'),
    组件_通用_头像2: head('avatar05'),
    组件_通用_头像3: head('nobody'),
    文本_玩家名称1: 'Yara',
    文本_玩家名称2: 'Bram',
    文本_玩家伤害1: '82.1K',
    文本_玩家伤害2: '60.5K',
    list: [cell('book', 2), cell('chestGold', 4), cell('diamond', 5)],
    按钮_挑战: { 文本_挑战: { num: 3 } },
  },
  'ui://warHall/组件_战争演习_个人排行榜': {
    list: [...ladder(['82.1K', '60.5K', '23.4K'])],
    组件_排行榜_当前玩家: { ...ranked(4, 'Mira', 'avatar01', '12K'), 自己: '是' },
  },
  'ui://warHall/组件_战争演习_伤害_行': ranked(1, 'Yara', 'avatar07', '82.1K'),
  'ui://warHall/组件_战争演习_记录': { list: [hit, hit] },
  'ui://warHall/组件_战争演习_记录_行': hit,
  'ui://warHall/组件_战争大厅_全民演习': {
    文本_主题: { title: ['百将争锋', 'Your own heroes'] },
    文本_时间: '80:53:07',
    开启: '是',
    红点: '显示',
    list: [...ladder(['1239', '1223', '1140'])],
    组件_自己: { ...ranked(4, 'Mira', 'avatar01', '1000'), 自己: '是' },
  },
  'ui://warHall/组件_战争演习_积分_行': ranked(1, 'Yara', 'avatar07', '1239'),
  'ui://warHall/组件_战争演习_挑战列表': { 文本_挑战次数: { num: 5 }, list: [opponent, opponent] },
  'ui://warHall/组件_战争演习_对手': opponent,
  'ui://warHall/组件_战争演习_挑战记录': { list: [duel, { ...duel, 结果: '失败', 文本_分数: '-12' }] },
  'ui://warHall/组件_战争演习_挑战记录_行': duel,
  'ui://warHall/组件_战争演习_玩家阵容': {
    组件_通用_玩家头像: head('avatar09'),
    文本_玩家名称: 'Isolde',
    文本_等级: { level: 40 },
    文本_排名: ['第3名', 'Place 3'],
    list: [fighter, { 类型: '士兵', 组件_通用_物品: cell('infantry', 2, 5) }],
  },
  'ui://warHall/组件_战争演习_玩家阵容_格': fighter,
} satisfies Samples;
