/*
 * Builds the announcements for things a player has just gained: troops, buildings, functions and
 * skins. They share the frame made by won, which takes the title and figure, then the body, then
 * the buttons. Small helpers produce the repeated parts of the body, and pages hide what doesn't
 * apply to the case at hand. Names passed to a helper become the names of its texts, so they have
 * to agree with the names listed under gains.
 */
import { button, column, icon, list, pages, rich, row, text, use, won } from './blocks';
import type { Icon, Piece, View } from './blocks';

/**
 * 否 hides the ribbon with the level and, for a building, also changes the title to 新建筑！, so that
 * no level is mentioned. The title for troops has no such variant.
 */
const 等级 = pages('等级', '是', '否');
/**
 * The row around the figure carries the condition, so label, value and gain vanish together for a
 * building with 否.
 */
const 属性 = pages('属性', '否', '是');
const 视频 = pages('视频', '否', '是');
/**
 * Governs 按钮_关闭1 alone; 按钮_赠送好友 stays beside it in the building's announcement, so there is a
 * button on either page.
 */
const 分享 = pages('分享', '隐藏', '显示');
/**
 * Independent of 使用: a skin can show both panels of bonuses, one of them, or neither.
 */
const 拥有 = pages('拥有', '否', '是');
const 使用 = pages('使用', '否', '是');

/**
 * A single piece placed in two announcements. The negative top lifts it 28 pixels above its
 * container, and being pinned it isn't meant to take a place among the lines below it.
 */
const level = row({ skin: 'ribbon.gold', minWidth: 180, along: 'center', pin: { top: -28 }, shown: 等级('是') }, [
  text('文本_等级', 'label', 'Lv. {level}'),
]);

/**
 * The two names stay literal types through N, so the finished piece still knows which texts it
 * holds. The gain's pivot is its middle, so scaling it would not push it to one side.
 */
const figure = <N extends string>(sign: 'attack' | 'healed' | 'gold', words: string, value: N, gain: N) =>
  row({ skin: 'panel.well', width: 450, gap: 10 }, [
    icon(sign, 40),
    text('', 'body', words, { grow: 1 }),
    text(value, 'heading'),
    text(gain, 'label', '', { ink: 'good', pivot: [0.5, 0.5] }),
  ]);

/**
 * As const keeps 'center' a literal; as a plain string it would no longer fit an option that
 * accepts certain words. The width equals that of the panels, so text and panels line up.
 */
const about = { ink: 'inkSoft', wrap: true, align: 'center', width: 450 } as const;

/** A function that the player can use from now on. */
const unlocked = (sign: Icon, name: string, words: string): View =>
  won(
    {
      title: text('', 'title', '新功能！'),
      figure: icon(sign, 230, { name: '形象', pin: { left: 205, top: 130 }, pivot: [0.5, 0.8] }),
    },
    [text('', 'title', name), text('', 'body', words, about)],
    [button('按钮_确定', 'primary', '太好了', { width: 280 })],
  );

/**
 * The condition sits on the column, so heading and list disappear together. Its list doesn't
 * scroll, and its rows are the component 组件_解锁新皮肤_加成 below.
 */
const bonuses = <N extends string>(words: string, name: N, shown: ReturnType<typeof 拥有>): Piece<N> =>
  column({ skin: 'panel.well', width: 450, gap: 4, shown }, [
    text('', 'note', words, { ink: 'inkSoft' }),
    list(name, 'ui://getNewSoldier/组件_解锁新皮肤_加成', { scroll: false }),
  ]);

export default {
  组件_解锁新部队: won(
    {
      title: text('', 'title', '达到新等级！'),
      figure: use('组件_士兵', 'ui://common/组件_通用_士兵', { scale: 1.8, pin: { left: 320, top: 340 } }),
      gains: ['文本_增加攻击力', '文本_增加血量'],
    },
    [
      level,
      text('文本_名字', 'title'),
      rich('文本_提示', 'note', '{count}第一次加入你的军队。', about),
      figure('attack', '攻击', '文本_攻击力', '文本_增加攻击力'),
      figure('healed', '生命', '文本_血量', '文本_增加血量'),
    ],
    [
      button('按钮_确定', 'primary', '太好了', { grow: 1 }),
      button('按钮_赠送好友', 'claim', '再来一名', { sign: 'adVideo', shown: 视频('是') }),
    ],
  ),
  组件_解锁新建筑: won(
    {
      title: text('', 'title', '达到新等级！', { when: [[等级('否'), { words: '新建筑！' }]] }),
      figure: use('组件_通用_建筑', 'ui://common/组件_通用_建筑', {
        scale: 1.5,
        pin: { left: 256, top: 250 },
        pivot: [0.5, 0.5],
      }),
      gains: ['文本_属性增加'],
    },
    [
      level,
      text('文本_名字', 'title'),
      text('文本_描述', 'note', '', about),
      row({ shown: 属性('是') }, [figure('gold', '每分钟金币', '文本_属性', '文本_属性增加')]),
    ],
    [
      button('按钮_关闭1', 'secondary', '确认', { shown: 分享('显示') }),
      button('按钮_赠送好友', 'primary', '确认', { minWidth: 240 }),
    ],
  ),
  组件_解锁快速合成: unlocked('merge', '快速合成', '拖动合成时，相邻的同类会一起合成。'),
  组件_解锁士兵集合: unlocked('rally', '士兵集合', '长按一名士兵，就能把同类都召集到他身边。'),
  组件_解锁删除: unlocked('remove', '拆除', '长按一座建筑就能拆掉它，给新的腾出地方。'),
  组件_解锁新皮肤: won(
    {
      title: text('', 'title', '新外观！'),
      figure: use('组件_通用_建筑', 'ui://common/组件_通用_建筑_世界', {
        scale: 1.5,
        pin: { left: 256, top: 230 },
        pivot: [0.5, 0.5],
      }),
    },
    [text('文本_名字', 'title'), bonuses('拥有即可获得', 'listOwn', 拥有('是')), bonuses('使用时获得', 'listUse', 使用('是'))],
    [button('按钮_关闭', 'secondary', '以后再说'), button('按钮_立即使用', 'primary', '立即使用')],
  ),
  组件_解锁新皮肤_加成: row({ gap: 12 }, [
    text('文本_加成', 'body', '', { grow: 1 }),
    text('文本_加成_数值', 'label', '', { ink: 'good' }),
  ]),
};
