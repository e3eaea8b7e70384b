/*
 * Supplies sample contents for the contest over the capital: its main page, offices, rankings,
 * former rulers, gifts and proclamations. Short tuples are mapped into the records that the lists
 * need, and the single-item samples are picked from those same lists by index. One row of players
 * feeds the reigns, the ranks and the gift records. Only the main page is a function, since it
 * needs the window with its tabs around it.
 */
import { cell, inWindow } from '.';
import type { SampleAt, Samples, Window } from '.';

const head = (face: string) => ({ 组件_头像: `heads/${face}` as 'heads/avatar01' });

/**
 * The icon is typed as the single literal vip, so callers with another icon cast it. Such a cast
 * hides a wrong icon name from the compiler.
 */
const office = (icon: 'vip', name: readonly [string, string]) => ({ icon, 文本_官职: name }) as const;
/**
 * The position in this list carries meaning. The undefined at index 5 becomes an empty place, and
 * entries after it count as 减益 through i > 5, while the five before it are 增益. Adding or removing
 * an office above the gap therefore needs a new limit in the test. The Jester, at index 6, is the
 * first on the other side.
 */
const offices = (
  [
    ['book', ['宰相', 'Chancellor'], 'Mira', 'avatar07'],
    ['attack', ['元帅', 'Marshal'], 'Bram the Calm', 'avatar02'],
    ['gold', ['财政官', 'Treasurer'], '', ''],
    ['build', ['工匠长', 'Master Builder'], 'Old Harrow', 'avatar05'],
    ['food', ['军需官', 'Quartermaster'], '', ''],
    undefined,
    ['dice', ['弄臣', 'Court Jester'], 'Captain Poppy', 'avatar09'],
    ['farm', ['牧鹅人', 'Goose Keeper'], '', ''],
    ['lantern', ['守夜人', 'Night Watchman'], '', ''],
  ] as const
).map(
  (each, i) =>
    (each
      ? {
          空: '否',
          类型: i > 5 ? '减益' : '增益',
          组件_官职: office(each[0] as 'vip', each[1]),
          有人: each[2] ? '是' : '否',
          组件_通用_头像: each[3] ? head(each[3]) : {},
          文本_名字: each[2],
        }
      : { 空: '是' }) satisfies SampleAt<'ui://activityCapital/组件_活动_皇城争夺战_官职_项'>,
);

const king = { 有人: '是', 组件_通用_头像: head('avatar04'), 文本_名字: 'Queen Isolde' } as const;

/**
 * The three posts differ in state, but carry the same holder, league and time, whichever state
 * they are in.
 */
const posts = (
  [
    ['book', ['宰相', 'Chancellor'], ['国王的代言人。', 'Speaks for the king.'], '有人'],
    ['attack', ['元帅', 'Marshal'], ['可颁布王国战备。', 'Proclaims boosts for the realm.'], '冷却'],
    ['gold', ['财政官', 'Treasurer'], ['可赠送国王礼包。', "Sends the king's gifts."], '空缺'],
  ] as const
).map(([icon, name, intro, state]) => ({
  组件_官职: office(icon as 'vip', name),
  文本_描述: intro,
  状态: state,
  文本_名字: 'Mira',
  文本_联盟: '[OAK]Oak League',
  文本_时间: '00:41:07',
}));

/**
 * The first gift has nothing given out and is flagged 否; the others stop two short of their
 * maximum, so 10 gives 8 and 20 gives 18. The list of the king's gifts reuses icon, name and
 * amounts, but drops the flag and adds contents.
 */
const gifts = (
  [
    ['chestGold', ['胜者宝箱', "Victor's Chest"], 3],
    ['chestIron', ['战友宝箱', "Comrade's Chest"], 10],
    ['chestWood', ['安慰宝箱', 'Consolation Chest'], 20],
  ] as const
).map(([icon, name, max], i) => ({
  icon,
  文本_名字: name,
  文本_数量: { num: i ? max - 2 : 0, max },
  有: i ? '是' : '否',
})) satisfies SampleAt<'ui://activityCapital/组件_活动_皇城争夺战_赠予礼包_项'>[];
const contents = [cell('diamond', 4, 200), cell('chestGold', 4, 3), cell('food', 3, 2)];

/**
 * The first boost is in effect and the rest can still be proclaimed. The single samples take index
 * 0, so they show the active one.
 */
const boosts = (
  [
    ['attackUp', ['全国士兵攻击+5%', 'All soldiers of the realm: attack +5%']],
    ['defenceUp', ['全国士兵生命+5%', 'All soldiers of the realm: life +5%']],
    ['gold', ['全国民居金币产量+10%', 'All dwellings of the realm: gold +10%']],
    ['train', ['全国训练速度+10%', 'All barracks of the realm: training speed +10%']],
  ] as const
).map(([icon, words], i) => ({
  icon,
  文本_描述: words,
  状态: i ? '颁布' : '生效',
  操作: '是',
  文本_时间: '00:12:40',
})) satisfies SampleAt<'ui://activityCapital/组件_活动_皇城争夺战_内政_项'>[];

/**
 * Portraits are numbered from 1 by position, which gives avatar01 to avatar05. The zero is part of
 * the template, so a tenth player would get avatar010.
 */
const players = ['Queen Isolde', 'Bram', 'Old Harrow', 'Mira', 'Tobias'].map((name, i) => ({
  文本_名字: name,
  组件_通用_头像: head(`avatar0${i + 1}`),
}));
/**
 * Runs backwards in time: terms go from 14 down to 10 and dates from 12.20 to 12.16. The fourth is
 * marked as having nobody, though its name and portrait are still passed along.
 */
const reigns = players.map(({ 文本_名字, 组件_通用_头像 }, i) => ({
  文本_名次: 14 - i,
  有人: i === 3 ? '否' : '是',
  文本_名字,
  组件_通用_头像,
  文本_时间: { time: `12.${20 - i} 20:20` },
})) satisfies SampleAt<'ui://activityCapital/组件_活动_皇城争夺战_历任首领_项'>[];
const ranks = players.map(({ 文本_名字, 组件_通用_头像 }, i) => {
  // The first three have a place of their own. Past the end of the tuple the lookup gives
  // undefined, which falls back to 其他, while the written rank still counts on to 4 and 5.
  const place = (['1', '2', '3'] as const)[i] ?? '其他';
  // The values fall with the rank, from 5.2M to 1.2M, to keep the order believable. The fourth row
  // is used again as the player's own, with 自己 added.
  return {
    排名: place,
    组件_排名: { 排名: place },
    文本_排名: i + 1,
    文本_名字,
    组件_通用_头像,
    文本_描述: 'Highmoor',
    文本_数值: `${5 - i}.2M`,
  } as const;
});

const events: Window = {
  title: ['活动', 'Events'],
  chosen: 1,
  tabs: [
    [['最强指挥官', 'Best Commander'], 2, 'events'],
    [['皇城争夺战', 'Capital'], true, 'castle'],
    [['世界首领', 'Night Dragon'], false, 'defeated'],
  ],
};

/** The capital and whoever rules there. */
export default {
  'ui://activityCapital/组件_活动_皇城争夺战': (page, fill) => {
    // The window and its tabs come from the shared description; the fill after it concerns just
    // the page itself.
    inWindow(page, fill, events);
    // Spreading king puts the ruler's fields directly on the page, whereas the list of offices
    // nests the same fields under 组件_官职.
    fill(page, {
      ...king,
      文本_倒计时: '00:41:07',
      文本_开战时间: { time: ['周日 20:00', 'Sun 20:00'] },
      按钮_开战时间: { 红点: '是' },
      组件_宣传背景: { image0: 'backdrops/festival' },
    });
  },
  'ui://activityCapital/组件_活动_皇城争夺战_杀敌排名': { list: ranks, 组件_排行榜项: { ...ranks[3], 自己: '是' } },
  'ui://activityCapital/组件_活动_皇城争夺战_历任首领': { list: reigns },
  'ui://activityCapital/组件_活动_皇城争夺战_历任首领_项': reigns[0]!,
  'ui://activityCapital/组件_活动_皇城争夺战_官职': {
    组件_官职: { ...king, 组件_官职: office('vip', ['国王', 'King']) },
    list: offices,
  },
  'ui://activityCapital/组件_活动_皇城争夺战_官职_项': offices[0]!,
  'ui://activityCapital/组件_活动_皇城争夺战_官职效果': {
    ...king,
    操作: '是',
    删除: '是',
    组件_官职: office('book' as 'vip', ['宰相', 'Chancellor']),
    文本_tip: ['国王的代言人，几乎什么都能管。', 'Speaks for the king, and may do almost all that he does.'],
    list: [{ 文本_描述: ['生命', 'Life'], 文本_数值: '+5%' }],
  },
  'ui://activityCapital/组件_活动_皇城争夺战_官职效果_项': { 文本_描述: ['生命', 'Life'], 文本_数值: '+5%' },
  'ui://activityCapital/组件_活动_皇城争夺战_官职任命': { list: posts },
  'ui://activityCapital/组件_活动_皇城争夺战_官职任命_项': posts[0]!,
  'ui://activityCapital/组件_活动_皇城争夺战_赠予礼包': { list: gifts },
  'ui://activityCapital/组件_活动_皇城争夺战_赠予礼包_项': gifts[1]!,
  'ui://activityCapital/组件_活动_皇城争夺战_国王礼包': {
    list: gifts.map(({ icon, 文本_名字, 文本_数量 }) => ({ icon, 文本_名字, 文本_数量, list: contents })),
  },
  'ui://activityCapital/组件_活动_皇城争夺战_国王礼包_项': {
    icon: 'chestGold',
    文本_名字: gifts[0]!.文本_名字,
    文本_数量: { num: 1, max: 3 },
    list: contents,
  },
  'ui://activityCapital/组件_活动_皇城争夺战_赠予记录': { 有: '是', list: players },
  'ui://activityCapital/组件_活动_皇城争夺战_赠予记录_项': players[0]!,
  'ui://activityCapital/组件_活动_皇城争夺战_内政': {
    编辑宣言: '是',
    文本_名字: 'S1',
    组件_宣言: { 文本_宣言: 'The roof leaks, the soup is hot. Whoever keeps the peace may come in.' },
    list: boosts,
  },
  'ui://activityCapital/组件_活动_皇城争夺战_内政_项': boosts[0]!,
  'ui://activityCapital/组件_活动_皇城争夺战_王国战备': {
    icon: 'attackUp',
    文本_描述: boosts[0]!.文本_描述,
    文本_时间: '00:12:40',
  },
  'ui://activityCapital/组件_活动_皇城争夺战_修改宣言': { 文本_输入数量: '0/99' },
} satisfies Samples;
