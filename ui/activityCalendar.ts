import {
  button,
  column,
  fold,
  icon,
  list,
  loader,
  overCard,
  pages,
  part,
  rewards,
  row,
  skin,
  tabPage,
  text,
  use,
  view,
} from './blocks';
import type { Condition, Piece } from './blocks';

/** Of the two choices above both pages. */
const CHOICES = 66;
const room = (): Piece<never> => row({ height: CHOICES }, []);

const DAYS = [0, 1, 2, 3, 4, 5, 6] as const;
/** Of weekday and date above the bars. */
const HEAD = 76;

const 前往 = pages('前往', '否', '是');
const 显示奖励 = pages('显示奖励', '否', '是');

const day = (index: (typeof DAYS)[number]): Piece<`组件_日期${typeof index}`> =>
  part(
    `组件_日期${index}`,
    column({ skin: index ? (index % 2 ? 'row.even' : 'row.odd') : 'row.own', pad: [2, 12], gap: 2, across: 'center' }, [
      text('文本_星期', index ? 'body' : 'label', '', { align: 'center' }),
      text('文本_日期', 'note', '', { align: 'center' }),
    ]),
    { grow: 1 },
  );

// Days before a bar, on it and behind it
const 开始 = pages('开始', '0', '1', '2', '3', '4', '5', '6');
const 持续天数 = pages('持续天数', '1', '2', '3', '4', '5', '6', '7');
const 剩余 = pages('剩余', '0', '1', '2', '3', '4', '5', '6');
const 颜色 = pages('颜色', '1', '2', '3', '4', '5');
const 选中 = pages('选中', '否', '是');

const share = (days: readonly Condition[], first: number): [Condition, { grow: number }][] =>
  days.map((condition, i) => [condition, { grow: i + first }]);

const bar = (): Piece<'按钮_活动'> =>
  part(
    '按钮_活动',
    row(
      {
        press: 'button.primary',
        height: 58,
        pad: [7, 0],
        gap: 4,
        when: [
          [颜色('2'), { skin: 'button.secondary.normal' }],
          [颜色('3'), { skin: 'button.danger.normal' }],
          [颜色('4'), { skin: 'button.claim.normal' }],
          [颜色('5'), { skin: 'button.menu.normal' }],
        ],
      },
      [
        skin('', 'focus', { pin: -2, shown: 选中('是') }),
        loader('icon', 36),
        text('title', 'small', '', { grow: 1, wrap: true, shown: 持续天数('2', '3', '4', '5', '6', '7') }),
      ],
    ),
    { width: 0, when: share(持续天数.each, 1) },
  );

const 状态 = pages('状态', '打开', '关闭');
const 点赞 = pages('点赞', '否', '是');
const 图片 = pages('图片', '无', '有');

export default {
  组件_活动_活动公告: tabPage([use('分页列表', 'ui://common/组件_分页列表3', { height: CHOICES, order: 1 })], {
    under: '图标分页',
  }),

  组件_活动_活动日历: tabPage(
    [
      room(),
      column({ grow: 1 }, [
        row({ pin: 0, gap: 2, across: 'stretch' }, DAYS.map(day)),
        row({ height: HEAD }, []),
        list('list', 'ui://activityCalendar/组件_日历_活动项目', { grow: 1, gap: 8, pad: [0, 4] }),
      ]),
    ],
    { under: '图标分页' },
  ),
  组件_日历_详情: overCard(
    [
      row({ gap: 14 }, [
        row({ skin: 'cell.3', width: 88, along: 'center' }, [loader('icon', 60)]),
        column({ grow: 1, gap: 4 }, [
          text('文本_名称', 'heading', '', { wrap: true }),
          text('文本_持续时间', 'note', '', { ink: 'inkSoft' }),
          text('文本_描述', 'note', '', { ink: 'inkSoft', wrap: true }),
        ]),
      ]),
      text('文本_活动介绍', 'body', '', { wrap: true }),
      row({ gap: 12, along: 'end' }, [
        rewards('list', 76, { grow: 1, shown: 显示奖励('是') }),
        button('按钮_前往', 'primary', '前往', { shown: 前往('是') }),
      ]),
    ],
    580,
  ),
  组件_日历_活动项目: row({ height: 58, pad: [2, 0] }, [
    row({ when: share(开始.each, 0) }, []),
    bar(),
    row({ when: share(剩余.each, 0) }, []),
  ]),

  组件_活动_世界资讯: tabPage([room(), list('list', 'ui://activityCalendar/组件_资讯', { grow: 1, gap: 12, pad: [2, 6] })], {
    under: '图标分页',
  }),
  组件_资讯: column({ skin: 'card.normal', gap: 10 }, [
    fold('按钮_开关', 状态),
    row({ gap: 10 }, [
      icon('time', 24),
      text('文本_时间', 'note', '', { ink: 'inkSoft', grow: 1 }),
      part(
        '按钮_点赞',
        view(
          { moves: { t0: [{ of: '心', ms: 320, scale: [1.7, 1], ease: 'backOut' }] } },
          row({ press: 'button.small', height: 56, minWidth: 110, gap: 8, along: 'center' }, [
            icon('favourite', 32, { name: '心', pivot: [0.5, 0.5], when: [[点赞('否'), { alpha: 0.45 }]] }),
            text('title', 'small'),
          ]),
        ),
      ),
    ]),
    column({ gap: 10, shown: 状态('打开') }, [
      loader('装载器_图片', undefined, { height: 190, fit: 'cover', self: 'stretch', shown: 图片('有') }),
      text('文本_内容', 'body', '', { wrap: true }),
    ]),
  ]),
};
