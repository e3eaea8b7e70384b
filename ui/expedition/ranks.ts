import { button, column, footer, goods, icon, list, pages, popup, portrait, rankRow, row, tabPage, text, use } from '../blocks';

const 状态 = pages('状态', '未完成', '领取', '已领取');
const 类型 = pages('类型', '英雄', '士兵');
const 自己 = pages('自己', 'no', 'yes');
const 部件 = pages('部件', 'no', 'yes');

export default {
  组件_远征行动_排行榜分页_总挑战: tabPage([list('list', 'ui://expedition/组件_远征行动_排行榜_行', { grow: 1, gap: 8 })], {
    below: [footer([use('组件_排行榜项', 'ui://expedition/组件_远征行动_排行榜_行', { grow: 1 })])],
  }),
  // How many checkpoints somebody has passed, the last of them, and when
  组件_远征行动_排行榜_行: rankRow('march'),

  组件_远征行动_排行榜分页_名人堂: tabPage([list('list', 'ui://expedition/组件_远征行动_名人堂_行', { grow: 1, gap: 10 })]),
  组件_远征行动_名人堂_行: row({ skin: 'card.normal', width: 604, gap: 14, minHeight: 128 }, [
    portrait('组件_通用_头像', 84),
    column({ grow: 1, gap: 6 }, [
      text('文本_描述', 'label', '', { wrap: true }),
      text('文本_名字', 'body', '', { ink: 'link', shown: 状态('领取', '已领取') }),
      text('', 'note', '还没有人到过', { ink: 'inkSoft', shown: 状态('未完成') }),
    ]),
    goods('组件_通用_物品', 84),
    row({ width: 140, along: 'center' }, [
      button('按钮_领取', 'smallClaim', '领取', { shown: 状态('领取') }),
      icon('check', 44, { shown: 状态('已领取') }),
      icon('lock', 40, { shown: 状态('未完成'), alpha: 0.6 }),
    ]),
  ]),

  组件_远征行动_通关阵容: popup('通关阵容', { width: 600 }, [
    row({ skin: 'panel.parchment', gap: 14 }, [
      portrait('组件_通用_头像', 88),
      column({ grow: 1, gap: 4 }, [text('文本_名字', 'heading'), text('文本_联盟', 'body', '', { ink: 'inkSoft' })]),
      button('按钮_查看', 'small', '查看', { shown: 自己('no') }),
    ]),
    text('', 'heading', '阵容'),
    list('list', 'ui://expedition/组件_远征行动_阵容_项', {
      columns: 5,
      gap: 8,
      lineGap: 10,
      maxHeight: 280,
      scroll: 'vertical',
    }),
    text('', 'heading', '兵种部件', { shown: 部件('yes') }),
    list('list_部件', 'ui://expedition/组件_远征行动_部件_项', {
      columns: 5,
      gap: 8,
      lineGap: 10,
      maxHeight: 260,
      scroll: 'vertical',
      shown: 部件('yes'),
    }),
    row({ along: 'center' }, [button('按钮_属性', 'secondary', '查看属性', { sign: 'statistics', width: 260 })]),
  ]),

  // Of an army: a hero, or so many soldiers of a kind
  组件_远征行动_阵容_项: column({ width: 96, height: 96 }, [
    use('组件_通用_英雄', 'ui://common/组件_通用_英雄', { width: 96, height: 96, pin: 0, shown: 类型('英雄') }),
    use('组件_通用_物品', 'ui://common/组件_通用_物品', { width: 96, height: 96, pin: 0, shown: 类型('士兵') }),
  ]),
  组件_远征行动_部件_项: column({ width: 96, gap: 4, across: 'center' }, [
    goods('组件_通用_物品', 84),
    text('文本_名字', 'note', '', { align: 'center' }),
  ]),
};
