import {
  button,
  column,
  countdown,
  eventPage,
  goods,
  icon,
  list,
  loader,
  pages,
  part,
  popup,
  row,
  skin,
  tapArea,
  text,
  view,
} from './blocks';
import type { Piece, View } from './blocks';

const 状态 = pages('状态', '未激活', '已激活');

const refreshed = () => text('文本_刷新时间', 'note', '每天{time=00:00}更新');

/** The box trembles until it is opened; what was in it jumps out. */
const mystery = (): View => {
  const 特效 = pages('状态', '人物', '折扣');
  return view(
    {
      moves: {
        t0: [
          { of: '奖', ms: 420, scale: [0.2, 1], ease: 'backOut' },
          { of: '光', ms: 420, alpha: [0, 1], scale: [0.4, 1.15], ease: 'quadOut' },
        ],
        t1: [{ of: '箱', ms: 500, rotation: [-4, 4], times: -1, yoyo: true, ease: 'sineInOut' }],
      },
      always: 't1',
    },
    row({ height: 230, on: 'panel.dark' }, [
      loader('', undefined, { pin: 0, fit: 'cover', shows: 'backdrops/festival' }),
      skin('光', 'light.glow', { width: 260, height: 260, pin: {}, pivot: [0.5, 0.5] }),
      column({ grow: 1, gap: 4, across: 'center', along: 'center', self: 'stretch', shown: 特效('人物') }, [
        icon('chestGold', 130, { name: '箱', pivot: [0.5, 0.9] }),
        button('按钮_宝箱', 'claim', '打开看看'),
      ]),
      column({ grow: 1, gap: 6, across: 'center', along: 'center', self: 'stretch', shown: 特效('折扣') }, [
        part(
          '奖',
          column({ gap: 6, across: 'center' }, [
            loader('numIcon', 120),
            row({ skin: 'panel.dark', pad: [24, 6] }, [text('文本_折扣', 'title')]),
          ]),
          {
            pivot: [0.5, 0.5],
          },
        ),
        row({ skin: 'pill', pad: [18, 4] }, [text('', 'note', '点一下继续')]),
      ]),
      tapArea('clickAare', { pin: 0, shown: 特效('折扣') }),
    ]),
  );
};

const 激活 = pages('激活', '是', '否');
const 额外赠送 = pages('额外赠送', '否', '是');
const 限购 = pages('限购', '否', '是');
const 售罄 = pages('售罄', '否', '是');

const item = (): Piece<'组件_通用_物品' | '文本_名字' | '文本_描述'> =>
  row({ skin: 'row.odd', gap: 12, when: [[额外赠送('是'), { skin: 'card.selected' }]] }, [
    goods('组件_通用_物品', 84, { when: [[激活('否'), { alpha: 0.5 }]] }),
    column({ grow: 1, gap: 4 }, [
      text('文本_名字', 'label'),
      text('文本_描述', 'note', '', { ink: 'inkSoft', wrap: true }),
      text('', 'note', '有特权时额外赠送', { ink: 'good', shown: 额外赠送('是') }),
    ]),
    icon('lock', 34, { shown: 激活('否') }),
  ]);

const shelf = () =>
  list('list', 'ui://common/组件_通用_惊喜礼包', { grow: 1, columns: 2, gap: 10, lineGap: 12, pad: [4, 10], along: 'stretch' });

export const packages = {
  activityTypeSuprise: {
    组件_活动类型_惊喜特权: eventPage(
      '惊喜特权',
      [
        row({ gap: 10 }, [
          loader('titleIcon', 52),
          column({ grow: 1, gap: 2 }, [
            text('文本_特权', 'label', '{value=买一送一}'),
            text('', 'note', '还没有激活', { shown: 状态('未激活') }),
            text('', 'note', '已激活', { shown: 状态('已激活') }),
          ]),
        ]),
        row({ gap: 16 }, [countdown(), refreshed()]),
      ],
      [shelf()],
      { help: true },
    ),
  },

  activityTypeSuprise_discount: {
    组件_活动类型_惊喜特权_折扣: eventPage(
      '神秘折扣',
      [
        text('', 'body', '打开箱子，看看今天能便宜多少', { wrap: true, shown: 状态('未激活') }),
        text('文本_折扣', 'heading', '', { shown: 状态('已激活') }),
        row({ gap: 16 }, [countdown(), refreshed()]),
      ],
      [part('组件_特效', mystery(), { self: 'stretch', shown: 状态('未激活') }), shelf()],
      { help: true, height: 190 },
    ),
  },

  activityTypeSupriseInfo: {
    组件_活动类型_惊喜详情: popup('礼包内容', { width: 580 }, [
      list('list', 'ui://activityTypeSupriseInfo/组件_惊喜物品', { gap: 8, maxHeight: 520, scroll: 'vertical' }),
      text('文本_限制', 'note', '剩余{count=2}/{allCount=3}次', { ink: 'inkSoft', align: 'center', shown: 限购('是') }),
      row({ along: 'center' }, [
        button('按钮_支付', 'primary', '', { width: 240, shown: 售罄('否') }),
        text('', 'heading', '已售罄', { ink: 'inkSoft', shown: 售罄('是') }),
      ]),
    ]),
    组件_惊喜物品: item(),
  },
};
