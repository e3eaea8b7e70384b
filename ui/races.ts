/*
 * Describes a levelling contest: the event page, the chest for its upper row and the row of its
 * ranking list. The page refers to the other two by URL, so their names and the strings must
 * change together. What a ranking row shows is chosen by three independent page sets, which the
 * filling code has to set in step.
 */
import {
  chest,
  CHEST_ITEM,
  chestRow,
  column,
  countdown,
  eventPage,
  list,
  pages,
  portrait,
  rankMedal,
  rewards,
  rich,
  row,
  text,
  view,
} from './blocks';

/**
 * Handed whole to the chest block, which thus gets all three states and not a single condition.
 */
const 状态 = pages('状态', '未完成', '可领取', '已领取');
/**
 * Places 1 to 3 swap the row's plain skin for the card skin; '其他' keeps it plain.
 */
const 排名 = pages('排名', '其他', '1', '2', '3');
/**
 * Governs the portrait alone.
 */
const 详细信息 = pages('详细信息', '否', '是');
/**
 * Name, power and region give way to the level requirement on '是'. Exactly one of the two blocks
 * is shown, so they can share the same space.
 */
const 限制显示 = pages('限制显示', '否', '是');

export const packages = {
  activityRank: {
    组件_活动_冲级大赛: eventPage(
      '',
      [
        text('文本_名字', 'heading', '', { wrap: true }),
        rich('文本_排名', 'label', '我的名次：{rank=12}'),
        row({ gap: 8 }, [text('文本_奖励标题', 'body'), text('文本_战力', 'number')]),
        countdown(),
      ],
      [
        column({ skin: 'panel.well', pad: [14, 10] }, [
          chestRow('ui://activityRank/组件_冲级大赛_宝箱', { gap: 35, height: 100 }),
        ]),
        list('list', 'ui://activityRank/组件_冲级大赛_项', { grow: 1, gap: 8, pad: [2, 6] }),
      ],
    ),
    // What it takes stands below
    组件_冲级大赛_宝箱: view(
      { as: { kind: 'button', shrinks: true } },
      column({ width: CHEST_ITEM, across: 'center' }, [
        chest(状态),
        text('文本_等级', 'note', '', { width: CHEST_ITEM, align: 'center' }),
      ]),
    ),
    组件_冲级大赛_项: row(
      { skin: 'row.odd', width: 604, height: 110, gap: 10, when: [[排名('1', '2', '3'), { skin: 'card.normal' }]] },
      [
        row({ width: 66, along: 'center' }, [rankMedal(), text('文本_排名', 'heading', '', { ink: 'inkSoft' })]),
        portrait('组件_通用_头像', 70, { shown: 详细信息('是') }),
        column({ grow: 1, gap: 2, shown: 限制显示('否') }, [
          text('文本_名称', 'label'),
          text('文本_战力', 'number'),
          text('文本_区域', 'note', '', { ink: 'inkSoft' }),
        ]),
        rich('文本_限制', 'note', '至少{num=10级}', { grow: 1, ink: 'inkSoft', wrap: true, shown: 限制显示('是') }),
        rewards('rewardList', 66, { width: 214 }),
      ],
    ),
  },
};
