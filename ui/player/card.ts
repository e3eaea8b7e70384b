/*
 * Shows another player's card above rows of actions, most of which depend on a page group.
 */
import { all, button, pages, playerCard, popup, row, skin } from '../blocks';

/**
 * Swaps adding for removing in the same place of the row, under two button names.
 */
const 好友 = pages('好友', '否', '是');
const 屏蔽 = pages('屏蔽', '否', '是');
/**
 * '是' offers the gift button and '否' the report button in the row below, so the two don't appear
 * together.
 */
const 魅力 = pages('魅力', '否', '是');
// What an office in the capital lets the viewer do
const 操作官职 = pages('操作官职', '否', '是');
/**
 * Chooses between appointing on '否' and dismissing on '是'; both also need 操作官职 on '是'.
 */
const 职位 = pages('职位', '否', '是');
/**
 * Holds back dismissing alone: with 职位 on '是' and this on '是', neither office button is left.
 */
const 撤销官职cd = pages('撤销官职cd', '否', '是');
const 操作礼包 = pages('操作礼包', '否', '是');
/**
 * Outer switch for the divider and the whole office row. While it is '否', 操作礼包 and 操作官职 have no
 * visible effect.
 */
const 官职礼包 = pages('官职礼包', '否', '是');

export default {
  // Another player, and what the viewer can do for him or against him
  组件_角色_玩家信息: popup('玩家信息', { width: 560, gap: 14 }, [
    playerCard(),
    row({ gap: 12 }, [
      button('按钮_聊天', 'primary', '聊天', { sign: 'chat', grow: 1, minWidth: 0 }),
      button('按钮_加好友', 'secondary', '加好友', { sign: 'friends', grow: 1, minWidth: 0, shown: 好友('否') }),
      button('按钮_删好友', 'secondary', '删好友', { sign: 'remove', grow: 1, minWidth: 0, shown: 好友('是') }),
    ]),
    row({ gap: 12 }, [
      button('按钮_查看联盟', 'secondary', '查看联盟', { sign: 'league', grow: 1, minWidth: 0 }),
      button('按钮_赠送', 'claim', '送礼物', { sign: 'gift', grow: 1, minWidth: 0, shown: 魅力('是') }),
    ]),
    row({ gap: 12 }, [
      button('按钮_拜访', 'small', '拜访', { sign: 'city', grow: 1 }),
      button('按钮_屏蔽', 'small', '屏蔽', { sign: 'soundOff', grow: 1, shown: 屏蔽('否') }),
      button('按钮_已屏蔽', 'small', '取消屏蔽', { sign: 'sound', grow: 1, shown: 屏蔽('是') }),
      button('按钮_举报', 'small', '举报', { sign: 'notice', grow: 1, shown: 魅力('否') }),
    ]),
    skin('', 'divider', { height: 14, shown: 官职礼包('是') }),
    row({ gap: 12, shown: 官职礼包('是') }, [
      button('按钮_任命官职', 'small', '任命', { sign: 'medal', grow: 1, shown: all(操作官职('是'), 职位('否')) }),
      button('按钮_撤销官职', 'small', '撤职', {
        sign: 'remove',
        grow: 1,
        shown: all(操作官职('是'), 职位('是'), 撤销官职cd('否')),
      }),
      button('按钮_赠送礼包', 'small', '国王礼包', { sign: 'gift', grow: 1, shown: 操作礼包('是') }),
    ]),
  ]),
};
