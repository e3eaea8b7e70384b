/*
 * Lays out the battle report in the mail: who fought whom, how it ended, what it brought, and a
 * card for each player's troops. The pieces built first join into one content part that scrolls as
 * a whole, while the row of buttons under it stays in place. Page sets hide what a report lacks,
 * and some are nested, so that a piece shows only when both its own and its parent's page allow
 * it.
 */
import {
  button,
  column,
  icon,
  list,
  loader,
  pages,
  part,
  popup,
  portrait,
  rewards,
  round,
  row,
  skin,
  tapArea,
  text,
  view,
} from '../blocks';
import type { Icon, Piece } from '../blocks';

/**
 * Governs deleting, sharing and keeping, but not the replay, which depends on 回放 alone.
 */
const 显示按钮 = pages('显示按钮', '有', '无');
/**
 * The button sits in a row with a condition of its own, so it needs '有' here and in 显示按钮.
 */
const 收藏 = pages('收藏', '有', '无');
/**
 * An arrow shows on its own page and on '左右'. A report starts on '无', without arrows.
 */
const 翻页类型 = pages('翻页类型', '无', '左', '右', '左右');
const 回放 = pages('回放', '否', '是');
const 战斗结果 = pages('战斗结果', '胜利', '失败');
const 战利品 = pages('战利品', '有', '无');
const 魔龙 = pages('魔龙', '否', '是');
/**
 * '否' hides the whole line, '是' shows how many rewards are left, and '是0次' says that today's are
 * used up.
 */
const 奖励剩余次数 = pages('奖励剩余次数', '否', '是', '是0次');
/**
 * Hides the place of both leaders together with the tap area over it. The coordinates of the
 * battlefield are a separate text and stay.
 */
const 坐标 = pages('坐标', '显示', '隐藏');
const 队伍类型 = pages('队伍类型', '进攻', '防守');
/**
 * '否' hides the numbers and the list of troops, and explains that the enemy is too strong to be
 * seen. 战力 lies inside, so it has no effect then.
 */
const 显示兵 = pages('显示兵', '是', '否');
const 战力 = pages('战力', '否', '是');

/** Who leads one side, and from where. A tap on the place leads there. */
const leader = <H extends string, N extends string, P extends string, G extends string>(
  sign: Icon,
  [head, name, place, go]: readonly [H, N, P, G],
): Piece<H | N | P | G> =>
  column({ width: 150, gap: 4, across: 'center' }, [
    row({ width: 116, height: 120 }, [portrait(head, 116, { pin: {} }), icon(sign, 46, { pin: { right: -12, bottom: -6 } })]),
    text(name, 'label', '', { maxWidth: 150 }),
    row({ height: 26, shown: 坐标('显示'), keep: true }, [
      text(place, 'number', '', { ink: 'gold' }),
      tapArea(go, { pin: { left: -24, right: -24, top: -32, bottom: -8 } }),
    ]),
  ]);

/**
 * The two leaders take 150 each, which leaves 80 of the 380 for the letters between them. Each
 * leader's tap area reaches 32 up and 8 down from a row of 26, so it is 66 high and covers part of
 * the name too.
 */
const bothSides = part(
  '组件_双方信息',
  column({ gap: 2, on: 'panel.dark' }, [
    row({ along: 'between', across: 'start' }, [
      leader('attack', ['组件_通用_进攻方头像', '文本_进攻方名字1', '文本_进攻方坐标', '按钮_进攻方跳转']),
      column({ height: 120, along: 'center' }, [text('', 'huge', 'VS')]),
      leader('defend', ['组件_通用_防守方头像', '文本_防守方名字1', '文本_防守方坐标', '按钮_防守方跳转']),
    ]),
    text('文本_战场坐标', 'note', '', { align: 'center' }),
  ]),
  { width: 380 },
);

/**
 * Reads as a victory until '失败' changes the ribbon and the words, which hang on the same page.
 */
const outcome = part(
  '组件_战斗结果',
  row({ skin: 'ribbon.gold', width: 250, height: 62, along: 'center', when: [[战斗结果('失败'), { skin: 'ribbon.sky' }]] }, [
    text('', 'heading', '胜利', { when: [[战斗结果('失败'), { words: '失败' }]] }),
  ]),
);

const arrow = <N extends string>(name: N, sign: Icon): Piece<N> => round(name, sign, { size: 64 });

/**
 * The backdrop is pinned and comes first, so it lies behind the leaders. Both arrow columns keep
 * their 64 pixels while hidden, which stops the middle from shifting when one arrow goes. The list
 * of soldiers does not scroll by itself, because the view around it does.
 */
const content = view(
  { scroll: 'vertical', start: [战斗结果('胜利')] },
  column({ gap: 12 }, [
    row({ on: 'panel.dark', pad: [6, 10, 6, 12] }, [
      loader('', undefined, { pin: 0, fit: 'cover', shows: 'backdrops/night' }),
      row({ width: 64, shown: 翻页类型('左', '左右'), keep: true }, [arrow('按钮_左翻页', 'left')]),
      column({ grow: 1, gap: 10, across: 'center' }, [outcome, bothSides]),
      row({ width: 64, shown: 翻页类型('右', '左右'), keep: true }, [arrow('按钮_右翻页', 'right')]),
    ]),
    row({ pad: [8, 0], gap: 12 }, [
      text('文本_物品标题', 'label', '奖励', { grow: 1 }),
      text('文本_时间', 'note', '', { ink: 'inkSoft' }),
    ]),
    row({ pad: [8, 0], shown: 战利品('有') }, [rewards('列表_奖励道具', 92, { grow: 1 })]),
    row({ pad: [8, 0], shown: 魔龙('是') }, [text('文本_魔龙积分', 'label', '魔龙积分：{count}')]),
    row({ pad: [8, 0], shown: 奖励剩余次数('是', '是0次') }, [
      text('文本_奖励剩余次数', 'note', '还可获得{count}次队友奖励', {
        shown: 奖励剩余次数('是'),
      }),
      text('', 'note', '今天的队友奖励已领完', { shown: 奖励剩余次数('是0次') }),
    ]),
    skin('', 'divider', { height: 14 }),
    list('列表_士兵', 'ui://mail/组件_邮件_战报士兵', { gap: 12, scroll: false }),
    text('', 'note', '想变得更强：', { ink: 'inkSoft' }),
    row({ gap: 8, pad: [0, 0, 0, 8] }, [
      button('按钮_培养英雄', 'small', '培养英雄', { grow: 1 }),
      button('按钮_兵种克制', 'small', '兵种克制', { grow: 1 }),
      button('按钮_强化部件', 'small', '强化部件', { grow: 1 }),
    ]),
  ]),
);

/**
 * A troop card is 528 wide and holds five items in a line: 5 * 90 + 4 * 8 = 482. Its list does not
 * scroll either, so more items make the card higher and the report longer.
 */
export default {
  组件_邮件_战报: view(
    { start: [翻页类型('无')] },
    popup('战报', { width: 600, height: 1040, tall: true, gap: 14 }, [
      part('组件_邮件_战报内容', content, { grow: 1 }),
      row({ height: 74, gap: 10, along: 'center' }, [
        round('按钮_删除', 'remove', { size: 66, shown: 显示按钮('有') }),
        row({ shown: 显示按钮('有') }, [round('按钮_收藏', 'favourite', { size: 66, shown: 收藏('有') })]),
        button('按钮_分享', 'secondary', '分享', { sign: 'share', grow: 1, shown: 显示按钮('有') }),
        button('按钮_战斗回放', 'primary', '回放', { sign: 'replay', grow: 1, shown: 回放('是') }),
      ]),
    ]),
  ),

  /** All that a player has brought, and what became of it. */
  组件_邮件_战报士兵: column({ skin: 'card.normal', width: 528, gap: 10 }, [
    row({ gap: 8 }, [
      portrait('组件_通用_头像', 58),
      icon('attack', 32, { when: [[队伍类型('防守'), { icon: 'defend' }]] }),
      column({ grow: 1, gap: 2 }, [
        text('文本_名字', 'label'),
        row({ gap: 4, shown: 显示兵('是') }, [
          row({ gap: 4, pad: [0, 0, 12, 0], shown: 战力('是') }, [icon('power', 28), text('文本_战力', 'label')]),
          icon('infantry', 28),
          text('文本_数量', 'label'),
        ]),
      ]),
      button('按钮_属性对比', 'small', '对比'),
    ]),
    list('列表_兵种信息', 'ui://common/组件_通用_物品', {
      columns: 5,
      cell: 90,
      gap: 8,
      lineGap: 10,
      scroll: false,
      shown: 显示兵('是'),
    }),
    text('', 'note', '敌方实力悬殊，无法看清守军', { ink: 'inkSoft', wrap: true, shown: 显示兵('否') }),
  ]),
};
