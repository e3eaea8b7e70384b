import { cell, inWindow } from '.';
import type { Samples, Words } from '.';
import type { Icon } from '../language';

const task = (
  任务状态: '未完成' | '已完成' | '已领取',
  装载器_奖励: Icon,
  文本_任务要求: Words,
  gain: Parameters<typeof cell>[],
) => ({ 任务状态, 装载器_奖励, 文本_任务要求, list: gain.map((each) => cell(...each)) });

export default {
  'ui://taskSocialTime/组件_任务_篇章任务': (page, fill) => {
    inWindow(page, fill, {
      title: ['任务', 'Tasks'],
      tabs: [[['篇章任务', 'Chapter'], 2], [['支线任务', 'Side tasks'], 5], [['军衔任务', 'Army rank']]],
    });
    fill(page, {
      文本_章节: ['第四章 石头城墙', 'Walls of stone'],
      文本_描述: ['强盗沿河而来，请在冬天之前加固城市。', 'Raiders come down the river. Make the city strong before winter.'],
      loaderBg: 'backdrops/parchment',
      loaderPageIcon: 'castle',
      loaderTitlePre: 'dwelling',
      loaderTitleNext: 'castle',
      list2: [cell('chestGold', 5, 1), cell('diamond', 4, 300), cell('scrollRecruit', 5, 3)],
      list: [
        task(
          '已完成',
          'barracks',
          ['(2/2) 合成两座4级兵营', '(2/2) Merge two level 4 barracks'],
          [
            ['diamond', 3, 50],
            ['wood', 2, '20K'],
          ],
        ),
        task(
          '已完成',
          'research',
          ['(1/1) 研究“利剑”', '(1/1) Study “Sharper swords”'],
          [
            ['speedUpResearch', 3, 2],
            ['food', 2, '20K'],
          ],
        ),
        task(
          '未完成',
          'infantry',
          ['(86/120) 训练步兵', '(86/120) Train infantry'],
          [
            ['speedUpTrain', 3, 3],
            ['gold', 3, '8K'],
            ['energy', 3, 10],
          ],
        ),
        task(
          '未完成',
          'attack',
          ['(1/5) 击败6级怪物', '(1/5) Defeat monsters of level 6'],
          [
            ['energy', 3, 20],
            ['keyIron', 3, 1],
          ],
        ),
        task(
          '已领取',
          'gather',
          ['(40K/40K) 采集40K石料', '(40K/40K) Gather 40K of stone'],
          [
            ['stone', 2, '15K'],
            ['speedUp', 3, 2],
          ],
        ),
        task('已领取', 'castle', ['(1/1) 将城堡升到10级', '(1/1) Raise the castle to level 10'], [['wood', 2, '15K']]),
      ],
    });
  },
} satisfies Samples;
