import { cell, finishMapCard, inWindow } from '.';
import type { Samples, Window } from '.';

const tasks = (chosen: number): Window => ({
  title: ['任务', 'Tasks'],
  tabs: [[['篇章任务', 'Chapter']], [['支线任务', 'Side tasks'], 1], [['军衔任务', 'Army rank']]],
  chosen,
});

const castle = (level: number) => `zc_build_castle/castle_${level}` as const;

const eras = {
  图片_当前时代: castle(1),
  文本_当前时代: ['木头时代', 'Age of Wood'],
  文本_当前时代描述: ['木板、稻草和远大的计划。', 'Planks, straw and great plans.'],
  文本_当前时代效果: ['建起最初的民居和兵营。', 'The first dwellings and barracks rise.'],
  图片_下一时代: castle(5),
  文本_下一时代: ['木石时代', 'Age of Brick'],
  文本_下一时代描述: ['抹灰的墙，夜里亮着的窗。', 'Brick walls, and windows that shine at night.'],
  文本_下一时代效果: ['相邻的同类可一次合成。', 'Merge two, and matching neighbours join in.'],
} as const;

const chapterTask = {
  任务状态: '已完成',
  装载器_奖励: 'dwelling',
  文本_任务要求: ['(1/1) 拥有4级民居', '(1/1) Own a level 4 dwelling'],
  list: [cell('gold', 3, '1K'), cell('diamond', 4, 10)],
} as const;

const day = {
  文本_任务进度: '（55/100）',
  文本_剩余时间: '07:12:40',
  进度条_任务进度: 55,
  文本_宝箱1: 25,
  文本_宝箱2: 50,
  文本_宝箱3: 75,
  文本_宝箱4: 100,
  宝箱1: { 宝箱状态: '已领取' },
  宝箱2: { 宝箱状态: '已完成' },
} as const;

const ranked = {
  任务状态: '未完成免费',
  倍数: '是',
  倍数底: '紫',
  文本_倍数: 'X4',
  装载器_奖励: 'chestGold',
  文本_任务要求: ['讨伐5次野怪', 'Beat 5 monsters'],
  文本_任务数量: ['任务进度: (2/5)', 'Progress: (2/5)'],
  组件_星级: { 星级: '4' },
} as const;

export default {
  'ui://taskMain/组件_任务_主线任务': (page, fill) => {
    inWindow(page, fill, tasks(1));
    const task = {
      任务状态: '未完成',
      装载器_奖励: 'build',
      文本_任务要求: ['(1/2) 建造2座建筑', '(1/2) Build 2 buildings'],
      组件_奖励: cell('gold', 3),
      文本_奖励数量: 300,
    } as const;
    fill(page, { 列表_任务: [{ ...task, 任务状态: '已完成' }, task, { ...task, 任务状态: '已领取' }] });
  },
  'ui://taskSocialTime/组件_任务_篇章帮助': eras,
  'ui://task/组件_任务_每日任务': (page, fill) => {
    inWindow(page, fill, { title: ['任务', 'Tasks'], tabs: [[['每日任务', 'Daily']]] });
    const task = {
      任务状态: '未完成免费',
      装载器_奖励: 'train',
      文本_任务要求: ['训练10名士兵', 'Train 10 soldiers'],
      文本_任务数量: ['任务进度: (4/10)', 'Progress: (4/10)'],
      奖励列表: [cell('gold', 3, '4K'), cell('diamond', 4, 2)],
    } as const;
    fill(page, {
      ...day,
      文本_刷新次数: 2,
      列表_任务: [
        { ...task, 任务状态: '已完成', 倍数: '是', 倍数底: '黄', 文本_倍数: 'X5' },
        task,
        { ...task, 任务状态: '已领取' },
      ],
    });
  },
  'ui://task/组件_任务_查看奖励': { list: [cell('gold', 3, '20K'), cell('diamond', 4, 20), cell('speedUp', 3, 2)] },
  'ui://gameAge/组件_时代_时代篇章': {
    组件_通用_弹窗: { title: ['时代', 'Ages'] },
    ...eras,
    list2: [cell('diamond', 4, 100), cell('gold', 3, '10K'), cell('scrollRecruit', 4, 1)],
    list: [chapterTask, { ...chapterTask, 任务状态: '未完成' }, { ...chapterTask, 任务状态: '已领取' }],
    可领取: '是',
  },
  'ui://effect_shidaishengji/组件_时代_晋升特效界面': {
    动画: { loader2: castle(5) },
    文本_时代: ['木石时代', 'Age of Brick'],
    文本_效果: ['相邻的同类可一次合成。', 'Merge two, and matching neighbours join in.'],
    按钮_确定: ['进入木石时代', 'Enter the Age of Brick'],
    显示按钮: '显示',
  },
  'ui://taskArmyRank/组件_任务_军衔任务': (page, fill) => {
    inWindow(page, fill, tasks(2));
    fill(page, {
      军衔icon: 'medal',
      文本_名称: ['中士', 'Sergeant'],
      文本_战功: 340,
      文本_钻石: 1250,
      ...day,
      文本_刷新次数: 2,
      晋升红点: '显示',
      列表_任务: [
        { ...ranked, 任务状态: '已完成' },
        ranked,
        { ...ranked, 任务状态: '未完成钻石', 按钮_钻石刷新: { 文本_数量: 20 } },
      ],
    });
  },
  'ui://taskArmyRank/组件_任务_奖励详情': (card, fill) => {
    fill(card, {
      组件_弹窗: {
        icon: 'chestGold',
        文本_名称: ['黄金宝箱', 'Golden chest'],
        组件_星级: { 星级: '4' },
        文本_倍数: 'X4',
        list1: [cell('gold', 3, '20K'), cell('food', 2, '10K')],
        list2: [cell('ranks', 4, 45)],
      },
    });
    finishMapCard(card);
  },
  'ui://taskArmyRank/组件_任务_军衔晋升': {
    icon1: 'medal',
    文本_名称1: ['下士', 'Corporal'],
    listName1: [
      { name: 'x1', 文本_几率: '80%' },
      { name: 'x2', 文本_几率: '20%' },
    ],
    icon2: 'ranks',
    文本_名称2: ['中士', 'Sergeant'],
    listName2: [
      { name: 'x1', 文本_几率: '65%' },
      { name: 'x2', 文本_几率: '30%' },
      { name: 'x3', 文本_几率: '5%' },
    ],
    文本_任务: { num: 12 },
    组件_任务倍数: 'x2',
    progress1: 60,
    文本_战功: { num: 300 },
    progress2: 80,
  },
  'ui://funcList/组件_功能列表': {
    组件_通用_弹窗: { title: ['功能列表', 'What to Do'] },
    list: [
      {
        开启: '是',
        文本_名字: ['宝石矿场', 'Gem Mine'],
        desc: ['挖矿中', 'Digging'],
        倒计时: '是',
        文本_时间: '02:10:40',
        list: [cell('diamond', 4), cell('gold', 3)],
        bg: 'zc_build_gemMine/gemMine_5',
      },
      {
        开启: '是',
        红点: '是',
        文本_名字: ['通天塔', 'Sky Tower'],
        desc: ['未选择难度', 'Choose a difficulty'],
        list: [cell('diamond', 4)],
        bg: 'zc_build_skyTower/skyTower_5',
      },
      {
        文本_名字: ['全民演习', 'Grand Exercise'],
        desc: ['未开启', 'Closed'],
        openDesc: ['将在Lv.18开启', 'Opens at level 18'],
        list: [cell('diamond', 4)],
        bg: 'zc_build_warHall/warHall_5',
      },
    ],
  },
} satisfies Samples;
