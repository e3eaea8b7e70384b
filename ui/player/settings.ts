/*
 * Two popups share the title 游戏设置: a menu of entries that lead on, and a window with switches
 * above the list of blocked players. The rows for the switches and for blocked players are views
 * of their own, which the lists name by address.
 */
import { button, column, icon, list, pages, part, popup, portrait, row, skin, text } from '../blocks';
import type { Condition, Icon, Piece } from '../blocks';

/**
 * Shows or hides the whole row with the copy button at the foot of the menu.
 */
const 绑定复制 = pages('绑定复制', '否', '是');
/**
 * The group is named 'icon', unlike its constant. Each page selects one picture in 组件_角色_开关.
 */
const 图标 = pages('icon', 'yy', 'sy', 'yd', 'lh');
/**
 * The two switch skins share one box, and each page shows one of them.
 */
const 按钮_控制 = pages('按钮_控制', '关闭', '打开');
/**
 * Swaps the empty note for the list. The list's height of 392 holds four rows exactly: 4 x 92 + 3
 * x 8.
 */
const 有屏蔽 = pages('有屏蔽', '否', '是');
/**
 * Its pages are 'no' and 'yes', not the 否 and 是 of its neighbours.
 */
const 红点 = pages('红点', 'no', 'yes');

/** A way on, with the mark of what waits behind it. */
const entry = <N extends string>(name: N, sign: Icon, words: string): Piece<N> =>
  part(
    name,
    row({ press: 'button.menu', width: 468, height: 72, gap: 14 }, [
      icon(sign, 44),
      text('title', 'label', words, { grow: 1 }),
      skin('', 'badge.dot', { shown: 红点('yes') }),
      icon('right', 28),
    ]),
  );

/**
 * Four of these stand in one row with conditions that exclude each other, so one is seen: 'yy'
 * gives music, 'sy' sound, 'yd' merge and 'lh' menu. Inside entry the word sign means its
 * parameter, not this function.
 */
const sign = (name: Icon, shown: Condition): Piece => icon(name, 48, { shown });

export default {
  组件_设置_弹窗: popup('游戏设置', { width: 560, gap: 14 }, [
    part(
      '列表_个人设置',
      column({ gap: 10, across: 'center' }, [
        entry('按钮_联系客服', 'chat', '联系客服'),
        entry('按钮_设置', 'settings', '游戏设置'),
        entry('按钮_好友', 'friends', '好友'),
        entry('按钮_更多游戏', 'notice', '公告'),
        entry('按钮_角色管理', 'account', '角色管理'),
        entry('按钮_礼品码', 'gift', '礼品码'),
        entry('按钮_语言切换', 'world', '语言'),
        entry('按钮_绑定账号', 'lock', '绑定账号'),
        entry('按钮_切换账号', 'refresh', '切换账号'),
        entry('按钮_同步头像', 'man', '同步头像'),
      ]),
    ),
    row({ along: 'center', shown: 绑定复制('是') }, [button('按钮_复制绑定', 'small', '复制绑定ID', { width: 220 })]),
  ]),

  组件_角色_个人信息_设置: popup('游戏设置', { width: 560, gap: 14 }, [
    list('列表_开关', 'ui://player/组件_角色_开关', { gap: 6, scroll: false }),
    skin('', 'divider', { self: 'stretch' }),
    text('', 'label', '已屏蔽的玩家'),
    text('', 'note', '没有屏蔽任何人', { ink: 'inkSoft', shown: 有屏蔽('否') }),
    list('列表_屏蔽', 'ui://player/组件_角色_屏蔽', { height: 392, gap: 8, scroll: 'vertical', shown: 有屏蔽('是') }),
  ]),
  组件_角色_开关: row({ skin: 'row.odd', width: 488, height: 72, gap: 14 }, [
    sign('music', 图标('yy')),
    sign('sound', 图标('sy')),
    sign('merge', 图标('yd')),
    sign('menu', 图标('lh')),
    text('name', 'label', '', { grow: 1 }),
    part(
      '组件_按钮',
      row({ width: 82, height: 52, along: 'center' }, [
        skin('', 'switch.on', { shown: 按钮_控制('打开') }),
        skin('', 'switch.off', { shown: 按钮_控制('关闭') }),
      ]),
    ),
  ]),
  组件_角色_屏蔽: row({ skin: 'row.odd', width: 488, height: 92, gap: 14 }, [
    portrait('组件_玩家头像', 72),
    text('name', 'label', '', { grow: 1 }),
    button('按钮_解除屏蔽', 'small', '取消屏蔽', { width: 140 }),
  ]),
};
