/*
 * Holds the words of the help windows. Two windows share one short paragraph; the third shows
 * titled sections of rules, which a helper builds from pairs of Chinese and English.
 */
import type { Samples } from '.';

/**
 * `as const` keeps the inner pair a tuple; widened to string[], it would no longer pass as Words.
 */
const short = [
  {
    文本: [
      '受伤的士兵在这里休养。<br/>荨萝会免费逐个治疗，用修理箱或钻石可以立刻完成。',
      'Wounded soldiers rest here until they are well.<br/>Nettle heals them for free, one after the other. A repair kit or diamonds finish it at once.',
    ],
  },
] as const;

/**
 * Takes a heading and then as many lines as needed, each a pair. A heading with two lines gives
 * 列表_文本 two rows, { 文本: first } and { 文本: second }; without lines the list is empty. The
 * parameters already declare their pairs as tuples, so the result fits a sample without `as
 * const`.
 */
const section = (heading: readonly [string, string], ...words: (readonly [string, string])[]) => ({
  文本_标题: heading,
  列表_文本: words.map((each) => ({ 文本: each })),
});

/** What buttons with a question mark explain. */
export default {
  'ui://common/组件_帮助弹窗': { 组件_通用_弹窗: { title: ['修理工厂', 'Repair Works'] }, list: short },
  'ui://common/组件_帮助弹窗1': { 组件_通用_弹窗: { title: ['修理工厂', 'Repair Works'] }, list: short },
  'ui://common/组件_帮助弹窗2': {
    组件_通用_弹窗: { title: ['规则', 'Rules'] },
    list: [
      section(
        ['七天', 'Seven days'],
        ['每天午夜开启新的一天，在你的时钟是01:00。', 'A new day opens every midnight, at 01:00 on your clock.'],
        ['已开启的日子会一直开放到嘉年华结束。', 'Days that are open stay open until the carnival ends.'],
      ),
      section(
        ['任务', 'Tasks'],
        [
          '每天有三页任务。“前往”会带你去完成任务的地方。',
          'Each day has three pages of tasks. “Go” leads to the place where a task is done.',
        ],
        ['提前完成的任务立即计算。', 'A task that was finished before its day counts at once.'],
      ),
      section(
        ['黄金宝箱', 'The golden chest'],
        [
          '共完成40个任务即可打开，里面是嘉年华大厅，一种城市外观。',
          'Finish 40 tasks in all to open it. It holds the Carnival Hall, a look for your city.',
        ],
        ['请在时间结束前领取，它不会通过邮件发送。', 'Claim it before the time runs out: it is not sent by mail.'],
      ),
      section(
        ['签到', 'Check in'],
        ['签到礼物只等一天。', 'Gifts for signing in wait for one day only.'],
        ['错过的礼物无法补领，记得每天来看看。', "Missed gifts can't be claimed later, so look in every day."],
      ),
      section(['冲级', 'Level race'], ['前三名获得金色头像框。', 'The first three win a golden frame for their faces.']),
    ],
  },
} satisfies Samples;
