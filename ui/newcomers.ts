import {
  all,
  any,
  badge,
  button,
  column,
  eventPage,
  goods,
  help,
  icon,
  list,
  loader,
  pages,
  part,
  period,
  progress,
  rewards,
  rich,
  row,
  skin,
  tabPage,
  taskRow,
  text,
  use,
  view,
} from './blocks';
import type { Piece } from './blocks';

// ---- Tasks of the first week ----

const 宝箱状态 = pages('宝箱状态', '不可领取', '可领取', '已领取');
const 结束 = pages('结束', '否', '是');
const 签到 = pages('签到', '是', '否');
const 选中 = pages('选中', '否', '是');
const 过期 = pages('过期', '否', '是');
const 日状态 = pages('状态', '开放', '未开放');

const tab = <N extends string>(name: N): Piece<N> =>
  part(
    name,
    row({ press: 'toggle', height: 62, along: 'center', when: [[选中('是'), { skin: 'toggle.on' }]] }, [
      text('title', 'label'),
      badge(),
    ]),
    { grow: 1 },
  );

const taskState = pages('状态', '不可领取', '未领取', '已领取');

// ---- Gifts for those who come ----

const 状态 = pages('状态', '未开启', '可领取', '已领取');
const 可领取 = pages('可领取', '否', '是');

const things = [1, 2, 3] as const;

/** A day with what it brings, `size` wide each. */
const day = <N extends string>(name: N, count: 1 | 3, size: number): Piece<N> => {
  const thing = (n: (typeof things)[number]): Piece =>
    part(
      `道具${n}`,
      column({ gap: 2, across: 'center' }, [
        // Where a day can be chosen, taps on its goods do that
        goods('组件_通用_物品', size, { when: [[状态('可领取'), { touchable: false }]] }),
        text('文本_数量', 'label'),
      ]),
    );
  const title = text('文本_天数', 'label', '', { align: 'center' });
  const content = things.slice(0, count).map(thing);
  return part(
    name,
    view(
      { as: { kind: 'button' }, moves: { t0: [{ of: '勾', ms: 300, scale: [2, 1], alpha: [0, 1], ease: 'backOut' }] } },
      row(
        {
          skin: 'card.normal',
          height: count === 1 ? 166 : 142,
          along: 'center',
          pad: [8, 8],
          when: [
            [选中('是'), { skin: 'card.selected' }],
            [状态('已领取'), { skin: 'row.even' }],
          ],
        },
        [
          count === 1
            ? column({ gap: 2, across: 'center' }, [title, ...content])
            : row({ gap: 26, along: 'center' }, [title, ...content]),
          icon('check', 72, { name: '勾', pin: {}, pivot: [0.5, 0.5], shown: 状态('已领取') }),
        ],
      ),
    ),
    { grow: 1 },
  );
};

const 领取状态 = pages('领取状态', '未完成', '领取', '已领取');

export const packages = {
  activityASevenDaysTask: {
    组件_新人狂欢_七日任务: tabPage(
      [
        part(
          '组件_七日任务界面',
          column({ gap: 10 }, [
            row({ skin: 'panel.well', height: 112, pad: [18, 10], gap: 16 }, [
              column({ grow: 1, gap: 8 }, [
                row({ gap: 8 }, [
                  text('', 'label', '本周任务', { grow: 1 }),
                  row({ gap: 6, shown: 结束('否') }, [icon('time', 26), rich('文本_领取时间', 'number', '{count=81:20:08}')]),
                  text('', 'label', '已结束', { ink: 'bad', shown: 结束('是') }),
                ]),
                row([
                  progress('进度条_任务进度', 'marigold', { grow: 1, height: 34 }),
                  text('文本_进度', 'number', '', { pin: {}, on: 'panel.dark' }),
                ]),
              ]),
              part(
                '按钮_领取',
                view(
                  {
                    as: { kind: 'button', shrinks: true },
                    moves: { t0: [{ of: '光', ms: 700, alpha: [0.4, 1], times: -1, yoyo: true, ease: 'sineInOut' }] },
                    always: 't0',
                  },
                  row({ width: 92, height: 92, along: 'center' }, [
                    skin('光', 'light.glow', { pin: -20, shown: 宝箱状态('可领取') }),
                    icon('chestIron', 88, {
                      when: [
                        [宝箱状态('可领取'), { icon: 'chestGold' }],
                        [宝箱状态('已领取'), { icon: 'chestWood', alpha: 0.5 }],
                      ],
                    }),
                    icon('check', 44, { pin: {}, shown: 宝箱状态('已领取') }),
                  ]),
                ),
              ),
              help({ self: 'start' }),
            ]),
            list('dayList', 'ui://activityASevenDaysTask/组件_七日任务_日', {
              columns: 7,
              gap: 5,
              height: 90,
              pad: [0, 8],
              scroll: false,
            }),
            row({ gap: 8 }, [tab('按钮_分页0'), tab('按钮_分页1'), tab('按钮_分页2')]),
            row({ grow: 1 }, [
              list('itemSignList', 'ui://activityASevenDaysTask/组件_七日任务_今日项', {
                grow: 1,
                self: 'stretch',
                gap: 8,
                pad: [0, 6],
                shown: 签到('是'),
              }),
              list('itemList', 'ui://activityASevenDaysTask/组件_七日任务_项', {
                grow: 1,
                self: 'stretch',
                gap: 8,
                pad: [0, 6],
                shown: 签到('否'),
              }),
            ]),
          ]),
          { grow: 1 },
        ),
      ],
      { under: '图标分页' },
    ),
    组件_七日任务_日: column(
      {
        press: 'toggle',
        height: 74,
        pad: 4,
        along: 'center',
        across: 'center',
        when: [
          [选中('是'), { skin: 'toggle.on' }],
          [日状态('未开放'), { skin: 'toggle.disabled' }],
        ],
      },
      [icon('lock', 30, { shown: 日状态('未开放') }), text('title', 'label'), badge()],
    ),
    组件_七日任务_今日项: taskRow(
      { each: [all(过期('否'), taskState('不可领取')), taskState('未领取'), taskState('已领取')] },
      {
        words: '文本_标题',
        figure: row({ skin: 'panel.well', width: 102, height: 102, along: 'center' }, [
          loader('icon2', undefined, { pin: 0, fit: 'cover' }),
          loader('loaderBox', 76),
        ]),
        progress: '文本_任务进度',
        gain: [
          rewards('list', 66),
          row({ gap: 6, shown: all(过期('否'), taskState('不可领取')) }, [icon('time', 22), text('文本_时间', 'note')]),
          text('', 'note', '已过期', { ink: 'bad', shown: all(过期('是'), taskState('不可领取')) }),
        ],
      },
    ),
    组件_七日任务_项: taskRow(taskState, {
      words: '文本_任务描述',
      progress: '文本_任务进度',
      gain: [rewards('list', 74)],
      figure: row({ width: 0 }, []),
    }),
  },

  activity: {
    组件_活动_新手七日签到: tabPage(
      [
        column({ grow: 1, on: 'panel.dark' }, [
          loader('', undefined, { pin: 0, fit: 'cover', shows: 'backdrops/festival' }),
          row({ grow: 1, minHeight: 236 }, [
            use('人物', 'ui://guide/组件_新手引导_人物', { scale: 0.42, touchable: false, pin: { left: 116, bottom: 0 } }),
            column({ skin: 'bubble', width: 346, gap: 8, pin: { left: 250, bottom: 144 } }, [
              text('', 'heading', '欢迎你，将军！', { wrap: true }),
              text('', 'body', '每天都有一份新礼物。', { wrap: true }),
            ]),
          ]),
          column({ pad: [12, 0, 12, 16], gap: 10 }, [
            row({ gap: 10 }, [
              day('组件_新手七日签到项1', 1, 84),
              day('组件_新手七日签到项2', 1, 84),
              day('组件_新手七日签到项3', 1, 84),
            ]),
            row({ gap: 10 }, [
              day('组件_新手七日签到项4', 1, 84),
              day('组件_新手七日签到项5', 1, 84),
              day('组件_新手七日签到项6', 1, 84),
            ]),
            row([day('组件_新手七日签到项7', 3, 92)]),
            row({ height: 80, along: 'center' }, [
              button('按钮_领取', 'claim', '领取', { width: 320, shown: 可领取('是') }),
              text('', 'label', '明天再来看看', { shown: 可领取('否') }),
            ]),
          ]),
        ]),
      ],
      { under: '图标分页' },
    ),
  },

  activityAHeroWelfare: {
    组件_新人狂欢_英雄福利: eventPage(
      '英雄福利',
      [text('', 'body', '第一个月，英雄们都有礼物', { wrap: true }), period()],
      [list('list', 'ui://activityAHeroWelfare/组件_英雄福利_项', { grow: 1, gap: 8, pad: [2, 6] })],
    ),
    组件_英雄福利_项: row(
      { skin: 'card.normal', width: 604, minHeight: 118, gap: 14, when: [[领取状态('已领取'), { skin: 'row.even' }]] },
      [
        row({ width: 70, along: 'center' }, [
          icon('calendar', 66),
          icon('check', 40, { pin: { right: -4, bottom: -6 }, shown: any(领取状态('领取'), 领取状态('已领取')) }),
        ]),
        column({ grow: 1, gap: 6 }, [text('文本_登入', 'label', '', { wrap: true }), rewards('list', 70)]),
        column({ width: 130, gap: 6, across: 'center' }, [
          text('文本_进阶', 'heading', '', { shown: 领取状态('未完成') }),
          button('按钮_领取', 'smallClaim', '领取', { height: 66, shown: 领取状态('领取') }),
          text('', 'label', '已领取', { ink: 'good', shown: 领取状态('已领取') }),
        ]),
      ],
    ),
  },

  activityHeroUpLevel: {
    组件_活动_英雄升级: tabPage(
      [
        row({ height: 300, on: 'panel.dark' }, [
          use('组件_背景', 'ui://common/组件_通用_英雄_窗口背景_半身像', { pin: 0 }),
          column({ skin: 'panel.dark', width: 286, gap: 8, pad: [16, 14], pin: { right: 8, bottom: 8 } }, [
            rich('文本_名字', 'heading', '{name=薇拉贝}之路', { wrap: true }),
            period(),
          ]),
        ]),
        list('list', 'ui://activityHeroUpLevel/组件_英雄升级_项', { grow: 1, gap: 8, pad: [2, 6] }),
      ],
      { under: '图标分页' },
    ),
    组件_英雄升级_项: taskRow(taskState, {
      words: '组件_任务描述',
      progress: '文本_任务进度',
      figure: row({ skin: 'panel.well', width: 84, height: 84, along: 'center' }, [icon('growth', 60)]),
    }),
  },
};
