import { button, column, icon, input, list, pages, popup, portrait, rich, round, row, skin, tapArea, text, view } from './blocks';
import type { Piece, Pieces, ViewAddress } from './blocks';

const 红点 = pages('红点', 'no', 'yes');
const 邀请 = pages('邀请', '隐藏', '显示');
const 有好友 = pages('有好友', '否', '是');
const 有 = pages('有', '否', '是');
const 搜索 = pages('搜索', '非空', '空');
const 在线 = pages('在线', '否', '是');
const 已添加 = pages('已添加', '否', '是');
const 状态 = pages('状态', '邀请中', '可领取', '已领取');

/** Players one below the other, or words in their place. */
const players = (item: ViewAddress, empty: Piece): Piece =>
  column({ skin: 'panel.board', grow: 1, pad: 8 }, [
    list('list', item, { grow: 1, gap: 6, scroll: 'vertical' }),
    column({ pin: { left: 40, right: 40 } }, [empty]),
  ]);

const nobody = (words: string, shown: ReturnType<typeof 有>): Piece =>
  text('', 'body', words, { ink: 'inkSoft', wrap: true, align: 'center', shown });

/** Face, name and what is known of him; what follows stands at the right. */
const player = <N extends string>(
  about: Pieces<N>,
  right: Pieces<N>,
): Piece<N | '组件_通用_玩家头像' | '文本_名字' | '文本_等级'> =>
  row({ skin: 'row.odd', minHeight: 92, gap: 12 }, [
    portrait('组件_通用_玩家头像', 72),
    column({ grow: 1, gap: 4 }, [
      row({ gap: 10 }, [text('文本_名字', 'label'), text('文本_等级', 'note', '', { ink: 'inkSoft' })]),
      ...about,
    ]),
    ...right,
  ]);

const field = <N extends string>(name: N, prompt: string): Piece<N> =>
  row({ skin: 'field.normal', grow: 1, height: 62 }, [input(name, 'body', prompt, { grow: 1 })]);

export default {
  组件_好友_主界面: popup('好友', { width: 600, height: 1000, tall: true }, [
    players('ui://friend/组件_好友_行', nobody('还没有好友，去添加几个吧', 有好友('否'))),
    row({ gap: 14 }, [
      row({ grow: 1 }, [
        button('按钮_好友申请', 'secondary', '好友请求', { sign: 'mail', grow: 1 }),
        row(
          { skin: 'badge.count', minWidth: 22, pad: [10, 3], along: 'center', pin: { right: -6, top: -10 }, shown: 红点('yes') },
          [text('文本_请求数', 'note')],
        ),
      ]),
      button('按钮_好友添加', 'primary', '添加好友', { sign: 'friends', grow: 1 }),
    ]),
    button('按钮_邀请好友', 'claim', '邀请好友', { sign: 'share', shown: 邀请('显示') }),
  ]),

  组件_好友_行: player(
    [text('文本_区域', 'note', '', { ink: 'inkSoft' })],
    [
      text('', 'label', '在线', { ink: 'good', shown: 在线('是') }),
      text('文本_离线时间', 'note', '', { ink: 'inkSoft', shown: 在线('否') }),
      icon('offline', 26, { when: [[在线('是'), { icon: 'online' }]] }),
    ],
  ),

  组件_好友_申请: popup('加个好友', {}, [
    text('', 'body', '写一句话，让对方认识你', { ink: 'inkSoft', wrap: true, align: 'center' }),
    column({ skin: 'field.normal' }, [input('文本_输入', 'body', '说点什么', { height: 110, multiline: true, maxLength: 100 })]),
    button('按钮_确定', 'primary', '发送'),
  ]),

  组件_好友_请求列表: popup('好友请求', { width: 600, height: 940, tall: true }, [
    players('ui://friend/组件_好友_请求', nobody('没有新的好友请求', 有('否'))),
    row({ gap: 14 }, [
      button('按钮_全部忽略', 'secondary', '全部忽略', { grow: 1 }),
      button('按钮_全部通过', 'primary', '全部同意', { grow: 1 }),
    ]),
  ]),

  组件_好友_请求: player(
    [
      text('msg', 'note', '', { wrap: true, maxHeight: 72 }),
      text('文本_时间', 'note', '', { ink: 'inkSoft' }),
      tapArea('按钮_透明', { pin: { left: -84, right: 0, top: -10, bottom: -10 } }),
    ],
    [round('按钮_拒绝', 'cross', { size: 56 }), button('按钮_同意', 'smallPrimary', '同意')],
  ),

  组件_好友_好友添加: popup('寻找好友', { width: 600, height: 1040, tall: true }, [
    row({ gap: 10 }, [field('文本_搜索', '玩家名称或ID'), round('按钮_搜索', 'search', { size: 62 })]),
    players('ui://friend/组件_好友_推荐', nobody('没有找到这位玩家', 搜索('空'))),
    row({ gap: 14 }, [
      button('按钮_换一批', 'secondary', '换一批', { sign: 'refresh', grow: 1 }),
      button('按钮_一键添加', 'primary', '全部添加', { grow: 1 }),
    ]),
  ]),

  组件_好友_推荐: row({ skin: 'row.odd', minHeight: 120, gap: 12 }, [
    row([portrait('组件_通用_玩家头像', 72), icon('online', 24, { pin: { right: -4, bottom: -4 }, shown: 在线('是') })]),
    column({ grow: 1, gap: 6 }, [
      row({ gap: 10 }, [text('文本_名字', 'label'), text('文本_等级', 'note', '', { ink: 'inkSoft' })]),
      row({ skin: 'field.normal', height: 52 }, [input('文本_输入', 'note', '说点什么', { grow: 1, maxLength: 100 })]),
    ]),
    button('按钮_添加', 'smallPrimary', '添加', { shown: 已添加('否') }),
    row({ width: 126, along: 'center', shown: 已添加('是') }, [icon('check', 28), text('', 'note', '已邀请', { ink: 'good' })]),
  ]),

  组件_好友互助: view(
    { start: [状态('邀请中')] },
    popup('好友互助', { width: 580 }, [
      rich('ts', 'body', '邀请5位好友助力，即可领取[color=good]{zs=50}[/color]钻石和[color=good]{tl=30}[/color]体力', {
        wrap: true,
        align: 'center',
      }),
      row({ along: 'center' }, [list('list1', 'ui://common/组件_通用_物品', { flow: 'row', cell: 96, gap: 14, scroll: false })]),
      skin('', 'divider', { height: 14 }),
      list('list2', 'ui://common/组件_通用_玩家头像圆', {
        columns: 5,
        cell: 80,
        gap: 14,
        lineGap: 10,
        scroll: false,
        along: 'center',
      }),
      row({ gap: 14 }, [
        button('按钮_邀请', 'secondary', '邀请', { sign: 'share', grow: 1, shown: 状态('邀请中') }),
        button('按钮_领取', 'claim', '领取', { grow: 1, shown: 状态('可领取') }),
      ]),
      text('', 'label', '今日奖励已领取', { ink: 'good', align: 'center', shown: 状态('已领取') }),
    ]),
  ),
};
