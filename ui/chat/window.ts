import {
  button,
  column,
  countdown,
  footer,
  fullScreen,
  input,
  list,
  pages,
  part,
  portrait,
  rewards,
  round,
  row,
  skin,
  tapArea,
  text,
  use,
} from '../blocks';
import type { Piece, Pieces, ViewAddress } from '../blocks';

const 分页 = pages('分页', '世界', '跨服', '联盟', '私聊', '群聊');
const talking = 分页('世界', '跨服', '联盟');
const 群聊 = pages('群聊', '隐藏', '显示');

/** What passes by, above the talk until it is taken or gone. */
const 悬浮窗 = pages('悬浮窗', '无', '有');
const 类型 = pages('类型', 'treasure', 'capital_gift_bag', 'league_invite', 'league_move_invite_1');
const 红色提示 = pages('红色提示', '无', '有');

const 状态 = pages('状态', '无', '删除', '取消');

/** Conversations, with what else can be done with them. */
const rooms = (item: ViewAddress, steps: Pieces = []): Piece =>
  column([
    list('list', item, { grow: 1, gap: 8, pad: [0, 12] }),
    text('', 'body', '还没有会话', { ink: 'inkSoft', pin: {}, shown: 状态('无') }),
    ...steps,
  ]);

export default {
  组件_聊天_主界面new: fullScreen('聊天', [
    column({ grow: 1, pad: [16, 0] }, [
      // Its lower edge lies behind the footer
      skin('', 'panel.board', { pin: { left: 8, top: 65, right: 8, bottom: -30 } }),
      use('分页列表', 'ui://common/组件_分页列表1'),
      column({ grow: 1, pad: [0, 8, 0, 0], gap: 6 }, [
        row({ skin: 'panel.dark', minHeight: 84, gap: 12, shown: 悬浮窗('有') }, [
          portrait('组件_通用_头像', 64),
          column({ grow: 1, gap: 4 }, [
            text('文本_描述', 'note', '', { wrap: true, shown: 类型('league_invite', 'league_move_invite_1') }),
            text('文本_红色提示', 'note', '', { ink: 'gold', shown: 红色提示('有') }),
            text('文本_描述1', 'label', '', { shown: 类型('capital_gift_bag') }),
            text('文本_名字', 'note', '', { ink: 'gold', shown: 类型('capital_gift_bag') }),
            text('文本_描述3', 'label', '', { shown: 类型('treasure') }),
            row({ gap: 8, shown: 类型('treasure') }, [text('文本_描述2', 'note', '', { ink: 'gold' }), countdown()]),
          ]),
          use('组件_通用_物品', 'ui://common/组件_通用_物品', { width: 64, height: 64, shown: 类型('treasure') }),
          rewards('list', 64, { width: 136, shown: 类型('capital_gift_bag') }),
          button('按钮_透明', 'smallClaim', '领取', { shown: 类型('treasure') }),
          button('按钮_领取', 'smallClaim', '领取', { shown: 类型('capital_gift_bag') }),
          button('按钮_联盟拒绝', 'small', '拒绝', { shown: 类型('league_invite') }),
          button('按钮_联盟同意', 'smallPrimary', '同意', { shown: 类型('league_invite') }),
          button('按钮_拒绝', 'small', '拒绝', { shown: 类型('league_move_invite_1') }),
          button('按钮_立即迁移', 'smallPrimary', '立即迁移', { shown: 类型('league_move_invite_1') }),
        ]),
        use('聊天_世界', 'ui://chat/组件_聊天_频道', { grow: 1, shown: 分页('世界') }),
        use('聊天_跨服', 'ui://chat/组件_聊天_频道', { grow: 1, shown: 分页('跨服') }),
        use('聊天_联盟', 'ui://chat/组件_聊天_频道', { grow: 1, shown: 分页('联盟') }),
        part(
          '聊天_私聊',
          rooms('ui://chat/组件_聊天_私聊行', [
            // The page names the button on show
            row({ along: 'center', pad: [0, 12] }, [
              button('按钮_删除', 'small', '删除会话', { shown: 状态('删除') }),
              button('按钮_取消', 'small', '取消', { shown: 状态('取消') }),
            ]),
          ]),
          { grow: 1, shown: 分页('私聊') },
        ),
        part('聊天_群聊', rooms('ui://chat/组件_聊天_群聊行'), { grow: 1, shown: 分页('群聊') }),
      ]),
      // In the title bar
      round('按钮_设置', 'settings', { pin: { right: 12, top: -81 } }),
      column({ skin: 'tooltip', gap: 10, pin: { right: 16, bottom: 10 }, shown: 群聊('显示') }, [
        tapArea('组件_触控', { pin: 0 }),
        button('按钮_发起群聊', 'small', '发起群聊'),
        button('按钮_规则', 'small', '规则'),
      ]),
    ]),
    footer(
      [
        row({ skin: 'field.normal', grow: 1, height: 62, shown: talking }, [input('文本_输入', 'body', '说点什么', { grow: 1 })]),
        round('按钮_表情', 'favourite', { hidden: true }),
        button('按钮_发送', 'primary', '发送', { width: 150, shown: talking }),
        button('按钮_群聊', 'secondary', '群聊', { sign: 'friends', shown: 分页('群聊') }),
      ],
      { shown: 分页('世界', '跨服', '联盟', '群聊') },
    ),
  ]),
};
