/*
 * Supplies example contents for the treasure event: its main page, ranking, records, rules and
 * rewards. The constants at the top are shared between whole pages and the rows they hold. Most
 * entries are plain data, but the two full pages are functions that first fill the page and then
 * hand it to `inWindow` with the same `window`, so both get the same title and tabs.
 */
import { cell, inWindow } from '.';
import type { SampleAt, Samples, Window } from '.';

/**
 * Each tab holds its two-language title, a second value that is false or a number, and an icon
 * name. Both page functions pass this object, so a change here alters both.
 */
const window: Window = {
  title: ['限时活动', 'Limited Events'],
  tabs: [
    [['神秘宝藏', 'Old Treasure'], false, 'treasureMap'],
    [['星辰祈福', 'Star Wishes'], 1, 'wishStar'],
    [['装备重铸', 'Recasting'], false, 'forge'],
  ],
};

const price = (amount: number) => ({ 文本_需要数量: amount, 组件_通用_资源: { icon: 'diamond' } }) as const;

/**
 * Takes the type from the piece itself, so a wrong field in a totem is reported at that totem and
 * not deep inside the large object below.
 */
type Totem = SampleAt<'ui://activityTreasureFever/组件_图腾'>;
const sun: Totem = { bg: 'goods/totemGold', icon: 'goods/sunburst' };
const moon: Totem = { bg: 'goods/totemJade', icon: 'goods/moon' };
const wave: Totem = { bg: 'goods/totemStone', icon: 'goods/wave' };
/**
 * Holds one object three times, not three copies, so an edit to `sun` changes the whole winning
 * line.
 */
const suns = [sun, sun, sun];

const finds = [cell('ticketGold', 5, 2), cell('diamond', 5, 100), cell('research', 4, 8), cell('energy', 3, 2)];

/**
 * `排名` is fixed at 其他, which suits the places 17 to 19 used here. A row that needs another state
 * has to override it after the spread.
 */
const ranked = (place: string, name: string, points: number) =>
  ({ 文本_排名: place, 文本_名字: name, 文本_描述: 'S1', 文本_数值: points, 排名: '其他' }) as const;
const rank = ranked('17', 'Tamsin', 620);

/**
 * The date, name and prize are nested values because the texts they feed take named parts, such as
 * `level` and `num`.
 */
const record = {
  文本_时间: '12/24 18:20:05',
  文本_名字: { server: 'S1', league: '[OAK]', name: 'Tamsin' },
  文本_描述: { level: ['三阳开泰', 'Three Suns'], num: 1480 },
} as const;

/**
 * Of the three lines in `list1`, just the one with three equal totems has `中奖` set; two moons and
 * a sun do not count as a win.
 */
export default {
  'ui://activityTreasureFever/组件_标签_列表': {
    分页列表: {
      分页列表: [
        { title: ['神秘宝藏', 'Old Treasure'], 状态: '选中' },
        { title: ['宝藏排行', 'Top Diggers'], 状态: '未选中' },
      ],
    },
  },
  'ui://activityTreasureFever/组件_活动_神秘宝藏': (page, fill) => {
    // Ten openings cost 540 and not 600, ten times the single price of 60, so the sample shows a
    // tenth off.
    fill(page, {
      组件_宣传背景: { image0: 'backdrops/realm' },
      文本_开始时间: '2026-12-21 00:00:00',
      文本_结束时间: '2026-12-27 23:59:59',
      轮1: { 组件_图腾: sun },
      轮2: { 组件_图腾: moon },
      轮3: { 组件_图腾: wave },
      list: suns,
      文本_大奖: { value: 50 },
      文本_总数: 3120,
      文本_次数: { num: 90 },
      文本_额外奖励: ['精英招募券', 'Elite Ticket'],
      组件_通用_物品: cell('ticketGold', 5, 1),
      组件_进度: 60,
      按钮_开启1次: price(60),
      按钮_开启10次: price(540),
    });
    inWindow(page, fill, window);
  },
  'ui://activityTreasureFever/组件_图腾': sun,
  'ui://activityTreasureFever/组件_活动_神秘宝藏_排行榜': (page, fill) => {
    // Place 17 and 620 points repeat the values in `rank`, the first row of the list. Change them
    // together, and keep the points falling from row to row.
    fill(page, {
      组件_宣传背景: { image0: 'backdrops/realm' },
      文本_排名: 17,
      文本_积分: 620,
      list: [rank, ranked('18', 'Odo', 610), ranked('19', 'Perrin', 580)],
    });
    inWindow(page, fill, window);
  },
  'ui://activityTreasureFever/组件_神秘宝藏_排行榜_行': rank,
  'ui://activityTreasureFever/组件_神秘宝藏_宝藏记录': { list: [record, record] },
  'ui://activityTreasureFever/组件_神秘宝藏_宝藏记录_行': record,
  'ui://activityTreasureFever/组件_神秘宝藏_规则': {
    组件_富文本: ['每次开启都转动三个图腾', 'Each opening turns three totems'],
    list: [
      { title: ['精英招募券 x1', 'Elite Ticket x1'], gailv: '4%', background: '1' },
      { title: ['钻石 x100', 'Diamonds x100'], gailv: '7%' },
    ],
  },
  'ui://activityTreasureFever/组件_神秘宝藏_概率行': { title: ['钻石 x100', 'Diamonds x100'], gailv: '7%' },
  'ui://activityTreasureFever/组件_神秘宝藏_获得奖励': {
    文本_标题1: ['开启奖励', 'Found'],
    文本_标题2: ['勇士图腾', 'Totems'],
    list: finds,
    list1: [{ list: suns, 中奖: '是' }, { list: [sun, moon, wave] }, { list: [moon, moon, sun] }],
  },
  'ui://activityTreasureFever/组件_神秘宝藏_图腾行': { list: suns, 中奖: '是' },
  'ui://activityTreasureFever/组件_神秘宝藏_奖励预览分页_道具奖励': {
    list: [{ 文本_标题: ['开启奖励', 'Found'], list: finds }],
  },
  'ui://activityTreasureFever/组件_神秘宝藏_道具奖励_项': { 文本_标题: ['开启奖励', 'Found'], list: finds },
  'ui://activityTreasureFever/组件_神秘宝藏_奖励预览分页_图腾大奖': {
    list: [{ 文本_标题: ['三阳开泰', 'Three Suns'], list: suns, 文本_描述: { value: 50 } }],
  },
  'ui://activityTreasureFever/组件_神秘宝藏_图腾大奖_项': {
    文本_标题: ['三阳开泰', 'Three Suns'],
    list: suns,
    文本_描述: { value: 50 },
  },
} satisfies Samples;
