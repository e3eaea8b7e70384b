/*
 * Sample contents for the mailbox: the list of mails, letters, gathering and battle reports, and
 * scouting reports. Shared rows are declared first and then appear both inside the full views and
 * as single samples, and variants spread a row and replace its kind or state. The same two
 * opponents and the same loot run through the battle and scouting samples.
 */
import { cell } from '.';
import type { Samples } from '.';
import type { Shown } from '../language';

const loot = [cell('food', 1, '48K'), cell('gold', 2, '31K'), cell('oil', 3, '12K'), cell('medal', 4, 25)];

/**
 * The amount is given twice, once to the cell and once to the count that carries the soldiers'
 * state. The count comes after the spread, so it wins over a field of the same name.
 */
const soldiers = (icon: Shown, amount: number, state: '无' | '维修' | '损坏' = '无') => ({
  ...cell(icon, 3, amount),
  组件_数量: { 文本_数量: amount, 士兵_状态: state } as const,
});

/**
 * A kind of soldier takes one row per state, so infantry and cavalry appear twice. The rows add up
 * to the total: 280 + 1920 + 1400 + 90 + 1110 = 4800.
 */
const own = {
  组件_通用_头像: { 组件_头像: 'heads/avatar09' },
  文本_名字: 'Rowan',
  战力: '是',
  文本_战力: '52.6K',
  文本_数量: 4800,
  列表_兵种信息: [
    soldiers('infantry', 280, '维修'),
    soldiers('infantry', 1920),
    soldiers('archers', 1400),
    soldiers('cavalry', 90, '损坏'),
    soldiers('cavalry', 1110),
  ],
} as const;

/**
 * The total is written by hand here as well: 1240 + 1500 = 2740. Unlike the attacker's, this side
 * names its 队伍类型.
 */
const harrow = {
  组件_通用_头像: { 组件_头像: 'heads/avatar05' },
  队伍类型: '防守',
  文本_名字: 'Old Harrow',
  战力: '是',
  文本_战力: '48.1K',
  文本_数量: 2740,
  列表_兵种信息: [soldiers('infantry', 1240, '维修'), soldiers('archers', 1500, '损坏')],
} as const;

/**
 * The scouting view uses other field names than the battle report, so the defender is written out
 * again. Its rows make 1550 + 1500 + 1300 = 4350.
 */
const garrison = {
  文本_名字2: 'Old Harrow',
  战力: '有',
  文本_战斗力: '48.2K',
  文本_敌人数量: 4350,
  列表_防守阵容: [soldiers('infantry', 1550), soldiers('archers', 1500), soldiers('siege', 1300)],
} as const;

const seen = {
  组件_通用_头像: { 组件_头像: 'heads/avatar05' },
  文本_标题: '侦查报告',
  文本_时间: '12/21 14:02:33',
  文本_名字: 'Old Harrow',
  文本_等级: 'Lv. 21',
  文本_坐标: 'X:436    Y:371',
} as const;

/**
 * The frame around a letter, without its body: system mail adds text with loot, league mail adds
 * text alone.
 */
const letter = {
  翻页类型: '左右',
  文本_标题: ['欢迎你，将军', 'Welcome, General'],
  文本_时间: '12/21 14:02:33',
  文本_页码: '2/5',
} as const;

const WORDS = [
  '仓库里给你留了点东西。路上小心，别踩到鹅。',
  'There are a few things for you in the storehouse. Mind the geese on your way: they think that the road is theirs.',
] as const;

const listed = {
  文本_标题: ['欢迎你，将军', 'Welcome, General'],
  文本_摘要: ['仓库里给你留了点东西。', 'A few things wait for you…'],
  文本_时间: '2026/12/21 14:02:33',
  图标: '奖励',
  奖励: '是',
} as const;

const gathered = {
  icon: 'gather',
  文本_名字: ['金矿', 'Gold Field'],
  文本_坐标: 'X:436 Y:371',
  文本_时间: '12/21 14:02:33',
  列表_道具: [cell('gold', 2, '31K')],
} as const;

/**
 * The four listed mails cover the kinds with their icons, one of them read and one a won battle.
 * Only the first keeps its reward.
 */
export default {
  'ui://mail/组件_邮件_主界面': {
    列表_邮件: [
      listed,
      { ...listed, 图标: '公告', 奖励: '否' },
      { ...listed, 图标: '联盟', 奖励: '否', 邮件状态: '已读' },
      { ...listed, 邮件类型: '战报', 图标: '战斗', 奖励: '否', 胜败: '胜', 文本_标题: ['战胜奥德', 'Victory over Old Harrow'] },
    ],
  },
  'ui://mail/组件_邮件_行': listed,
  'ui://mail/组件_邮件_系统邮件': { ...letter, list: { 文本_信件正文: WORDS, 列表_道具: loot } },
  'ui://mail/组件_邮件_联盟邮件': { ...letter, list: { desc: WORDS } },
  'ui://mail/组件_邮件_战斗增益': { 列表_战斗增益: [{ 文本_属性名称: 3, 文本_属性数据: 15 }] },
  'ui://mail/组件_邮件_战斗增益_行': { 文本_属性名称: 3, 文本_属性数据: 15 },
  'ui://mail/组件_邮件_采集报告': { 翻页类型: '左', 文本_页码: '4/4', 列表_道具: [gathered, gathered] },
  'ui://mail/组件_邮件_采集报告_行': gathered,
  'ui://mail/组件_邮件_战报': {
    翻页类型: '左右',
    回放: '是',
    组件_邮件_战报内容: {
      组件_双方信息: {
        组件_通用_进攻方头像: { 组件_头像: 'heads/avatar09' },
        组件_通用_防守方头像: { 组件_头像: 'heads/avatar05' },
        文本_进攻方名字1: 'Rowan',
        文本_防守方名字1: 'Old Harrow',
        文本_进攻方坐标: 'X:412 Y:388',
        文本_防守方坐标: 'X:436 Y:371',
        文本_战场坐标: ['战场 X:436 Y:371', 'At X:436 Y:371'],
      },
      文本_时间: '12/21 14:02:33',
      列表_奖励道具: loot,
      列表_士兵: [own, harrow],
    },
  },
  'ui://mail/组件_邮件_战报士兵': own,
  'ui://mail/组件_邮件_侦查邮件': {
    翻页类型: '左右',
    文本_页码: '2/3',
    列表_侦查邮件: [
      seen,
      { ...seen, 侦查邮件类型: '被侦查', 文本_标题: '被侦查报告', 文本_坐标: '' },
      { ...seen, 邮件状态: '已读' },
    ],
  },
  'ui://mail/组件_邮件_侦查邮件_行': seen,
  'ui://mail/组件_邮件_侦查邮件详细信息': {
    组件_通用_头像: { 组件_头像: 'heads/avatar05' },
    文本_名字: 'Old Harrow',
    文本_等级: 'Lv. 21',
    文本_坐标: 'X:436    Y:371',
    掠夺: '有',
    列表_可掠夺资源: loot,
    列表_防守玩家: [garrison],
  },
  'ui://mail/组件_邮件_侦查守军': garrison,
} satisfies Samples;
