import { all, aside, badge, column, icon, notch, pages, part, row, skin, text, use, view } from '../blocks';

const 任务显示 = pages('任务显示', 'yes', 'no');
const 主任务状态 = pages('主任务状态', '未完成', '完成');
const 每日任务 = pages('每日任务', '否', '是');
const 篇章 = pages('篇章', '否', '是');
const 显示建筑界面 = pages('显示建筑界面', 'no', 'yes');

const 红包 = pages('红包', '隐藏', '显示');
const 状态 = pages('状态', '不可领取', '可领取', '已领取');

/** From the lower edge: above the chat line. */
const BOTTOM = 186;
/** From the upper edge: below the top bar, where it leaves the city free while buildings are placed. */
const TOP = 142;

/** What the task is, how far the player is with it, and what he has done today. */
const task = part(
  '按钮_主线任务',
  view(
    { as: { kind: 'button' }, opaque: true },
    row({ width: 354, height: 70, pad: [12, 0, 4, 0], gap: 10 }, [
      row([icon('tasks', 46, { when: [[篇章('是'), { icon: 'castle' }]] }), badge()]),
      column({ grow: 1, gap: 2, along: 'center' }, [
        use('文本_主线', 'ui://common/组件_通用_文本_自动滚动', { width: 278 }),
        row({ gap: 14 }, [
          text('文本_进度', 'note', '', { ink: 'bad', when: [[主任务状态('完成'), { ink: 'good' }]] }),
          text('文本_完成度', 'note', '', { ink: 'inkSoft', shown: 每日任务('是') }),
          text('文本_篇章', 'note', '', { ink: 'inkSoft', maxWidth: 130, shown: 篇章('是') }),
        ]),
      ]),
    ]),
  ),
);

const step = part(
  '按钮_任务指引',
  row(
    {
      press: 'button.small',
      width: 92,
      height: 52,
      along: 'center',
      when: [[主任务状态('完成'), { skin: 'button.smallClaim.normal' }]],
    },
    [text('title', 'small', '前往', { when: [[主任务状态('完成'), { words: '领取' }]] })],
  ),
);

/** A word on the map itself. */
const onMap = { size: 18, on: 'pill', maxWidth: 84 } as const;

const packet = view(
  { opaque: true },
  column({ width: 84, gap: 1, across: 'center' }, [
    part('按钮_领取', row({ press: 'button.round', width: 64 }, [icon('gift', 41), badge()])),
    text('文本_倒计时', 'number', '', { ...onMap, shown: 状态('不可领取') }),
    text('', 'number', '领取', { ...onMap, shown: 状态('可领取') }),
    text('', 'number', '全部已领取', { ...onMap, shown: 状态('已领取') }),
  ]),
);

export default {
  组件_下UI_任务: view(
    { moves: aside(0, 270) },
    column({ width: 640, height: 1136 }, [
      notch(),
      column({ grow: 1 }, [
        part(
          '组件_任务',
          view(
            {
              moves: { t0: [{ of: '光', ms: 700, alpha: [0.25, 0.9], ease: 'sineInOut', times: -1, yoyo: true }] },
              always: 't0',
            },
            row({ width: 458, height: 70 }, [
              skin('光', 'focus', { pin: -5, shown: 主任务状态('完成') }),
              skin('', 'card.normal', { pin: 0 }),
              task,
              step,
              part('手指', row({ width: 2, height: 2 }, []), { pin: { right: 44, top: 38 }, order: 1 }),
            ]),
          ),
          {
            pin: { left: 8, bottom: BOTTOM },
            shown: 任务显示('yes'),
            when: [[显示建筑界面('yes'), { pin: { left: 8, top: TOP } }]],
          },
        ),
        part('按钮_功能', row({ press: 'button.round', width: 64 }, [icon('menu', 41), badge()]), {
          pin: { left: 478, bottom: BOTTOM + 2 },
          shown: all(每日任务('是'), 显示建筑界面('no')),
        }),
        part('组件_红包', packet, {
          pin: { left: 0, bottom: BOTTOM + 84 },
          shown: all(红包('显示'), 显示建筑界面('no')),
        }),
        part('com_Effect', column({}, []), { pin: 0 }),
      ]),
    ]),
  ),
};
