import {
  button,
  column,
  footer,
  fullScreen,
  goods,
  heroTab,
  icon,
  list,
  loader,
  pages,
  part,
  popup,
  progress,
  round,
  row,
  skin,
  talentCard,
  talentSign,
  text,
  use,
  view,
} from './blocks';
import type { ButtonLook, Piece, Pieces, View } from './blocks';
import cells from './common/cells';

const 锁 = pages('锁', 'no', 'yes');
const 选中 = pages('选中', 'no', 'yes');
const 次数 = pages('次数', 'no', 'yes');
const 不足 = pages('不足', 'no', 'yes');
const 领悟 = pages('领悟', 'no', 'yes');

/** A step that is paid with some goods, which code shows on it. `fragments` come in their frame. */
const paid = <N extends string>(
  name: N,
  look: ButtonLook,
  words: string,
  { fragments = false, width }: { fragments?: boolean; width?: number } = {},
): Piece<N> =>
  part(
    name,
    row({ press: `button.${look}`, height: look.startsWith('small') ? 56 : 74, width, gap: 6, along: 'center' }, [
      text('title', look.startsWith('small') ? 'small' : 'button', words),
      fragments ? loader('icon', 44, { shows: 'ui://heroTalent/组件_通用_碎片' }) : loader('icon', 40),
      text('文本_需要数量', 'number'),
    ]),
  );

/** How many fragments of the hero there are. */
const held = (): Piece<'组件_碎片' | '文本_拥有'> =>
  row({ gap: 8, along: 'center' }, [
    use('组件_碎片', 'ui://heroTalent/组件_通用_碎片', { width: 48, height: 48 }),
    text('文本_拥有', 'label'),
  ]);

/** Something new, before rays that turn in as it comes. */
const news = <N extends string, M extends string>(title: string, card: N, content: Pieces<M | NoInfer<N> | '光芒'>): View =>
  view(
    {
      moves: {
        t0: [
          { of: '光芒', ms: 500, scale: [0.2, 1], alpha: [0, 1], rotation: [-40, 0], ease: 'cubicOut' },
          { of: card, ms: 360, scale: [0.5, 1], ease: 'backOut' },
        ],
      },
    },
    popup(title, { width: 560 }, content),
  );

/** A card in its rays, which stay on the paper: there is least room where another card stands beside it. */
const shining = <N extends string>(name: N, size = 264): Piece<N | '光芒'> =>
  column([
    skin('光芒', 'rays', { width: size, height: size, pin: {}, pivot: [0.5, 0.5] }),
    talentCard(name, { pivot: [0.5, 0.5] }),
  ]);

export default {
  // Shows a fragment as every goods cell does, but no count
  组件_通用_碎片: cells.组件_通用_物品,

  组件_英雄_天赋分页: heroTab(
    [
      list('list', 'ui://heroTalent/组件_英雄_天赋', { columns: 4, gap: 8, along: 'center', scroll: false }),
      column({ grow: 1 }, []),
      row({ gap: 12, along: 'center' }, [
        part(
          '按钮_兑换',
          row({ press: 'button.secondary', height: 74, width: 270, gap: 8, along: 'center' }, [
            text('title', 'button', '兑换'),
            loader('icon', 44, { shows: 'ui://heroTalent/组件_通用_碎片' }),
            text('文本_数量', 'number'),
          ]),
        ),
        button('按钮_交换', 'secondary', '交换天赋', { width: 270 }),
      ]),
    ],
    [button('按钮_领悟', 'primary', '领悟', { sign: 'growth', grow: 1 })],
  ),
  组件_英雄_天赋: column({ width: 142, gap: 4, across: 'center', on: 'panel.board' }, [
    talentSign(108),
    text('文本_名字', 'note', '', { width: 140, align: 'center', shown: 锁('no') }),
    text('文本_效果', 'note', '', { width: 140, align: 'center', ink: 'inkSoft', shown: 锁('no') }),
    progress('进度条', 'grape', { width: 120, shown: 锁('no') }),
    text('文本_进度', 'body', '', { ink: 'good', shown: 锁('no') }),
    text('', 'note', '未解锁', { ink: 'inkSoft', shown: 锁('yes') }),
  ]),

  组件_英雄_天赋领悟: fullScreen(
    '天赋领悟',
    [
      column({ grow: 1 }, [
        // The paper covers where the picture is cut
        use('组件_背景', 'ui://common/组件_通用_英雄_形象', { pin: { left: 0, right: 0, top: -6, bottom: -216 } }),
        row({ pad: [12, 10], along: 'between' }, [
          row({ skin: 'ribbon.gold', along: 'center' }, [text('文本_名字', 'label', '{name}')]),
          round('按钮_通用_问号', 'help'),
        ]),
      ]),
      column({ pad: [8, 0] }, [
        column({ skin: 'panel.board', pad: [12, 14], gap: 10 }, [
          row({ gap: 10 }, [
            text('文本_次数', 'body', '今日更换{num}/{max}', { grow: 1 }),
            loader('书', 32, { shows: 'goods/bookTalent' }),
            text('文本_数量', 'label'),
          ]),
          list('list', 'ui://heroTalent/组件_英雄_天赋领悟_天赋', { gap: 8, height: 520, scroll: 'vertical', pad: 4 }),
        ]),
      ]),
      footer([
        held(),
        row({ gap: 12, shown: 领悟('yes') }, [
          paid('按钮_领悟1', 'secondary', '领悟', { fragments: true, width: 220 }),
          paid('按钮_领悟2', 'primary', '领悟10次', { fragments: true, width: 250 }),
        ]),
      ]),
    ],
    { backdrop: 'backdrops/hall' },
  ),
  组件_英雄_天赋领悟_天赋: row(
    { press: 'card', width: 592, height: 122, gap: 14, when: [[选中('yes'), { skin: 'card.selected' }]] },
    [
      talentSign(92),
      column({ grow: 1, gap: 4, shown: 锁('no') }, [
        row({ gap: 8 }, [text('文本_名字', 'label', '', { grow: 1 }), text('文本_进度', 'label', '', { ink: 'good' })]),
        row([progress('进度条', 'grape', { grow: 1, height: 28 }), text('文本_效果', 'note', '', { on: 'bar.track', pin: {} })]),
        text('文本_提示', 'note', '再换{num}次可自选天赋', { ink: 'inkSoft', shown: 次数('yes') }),
        text('', 'note', '这次可以自选天赋', { ink: 'good', shown: 次数('no') }),
      ]),
      row({ shown: 锁('no') }, [paid('按钮_更换', 'small', '更换')]),
      row({ grow: 1, gap: 8, shown: 锁('yes') }, [
        text('', 'label', '解锁', { grow: 1 }),
        icon('diamond', 34),
        text('文本_数量', 'label'),
        row({ shown: 不足('yes') }, [round('按钮_添加', 'plus', { size: 56 })]),
      ]),
    ],
  ),

  组件_英雄_天赋领悟_结果: news('新天赋', '组件_天赋', [
    row({ along: 'center' }, [shining('组件_天赋', 290)]),
    row({ along: 'center' }, [button('按钮_确定', 'primary', '确定')]),
  ]),
  组件_英雄_天赋领悟_结果1: news('领悟成功', '组件_天赋2', [
    row({ along: 'between' }, [talentCard('组件_天赋'), icon('right', 40), shining('组件_天赋2')]),
    row({ gap: 20, along: 'center' }, [held(), paid('按钮_领悟', 'primary', '再次领悟', { fragments: true, width: 270 })]),
  ]),
  组件_英雄_天赋领悟_结果2: news('领悟成功', '组件_天赋', [
    row({ gap: 16, along: 'center' }, [
      shining('组件_天赋'),
      list('list', 'ui://heroTalent/组件_英雄_天赋领悟_结果2_行', { columns: 2, gap: 6, lineGap: 6, scroll: false }),
    ]),
    row({ gap: 12, along: 'center' }, [text('', 'label', '共提升'), text('文本_进度', 'heading', '', { ink: 'good' })]),
    row({ gap: 20, along: 'center' }, [held(), paid('按钮_领悟', 'primary', '再次领悟', { fragments: true, width: 270 })]),
  ]),
  组件_英雄_天赋领悟_结果2_行: row({ skin: 'row.odd', width: 112, height: 40, pad: [8, 4], gap: 4 }, [
    text('文本_序号', 'note', '', { ink: 'inkSoft' }),
    text('文本_进度', 'note', '', { grow: 1, ink: 'good', align: 'end' }),
  ]),
  组件_英雄_天赋领悟_结果3: news('更换天赋', '组件_天赋2', [
    row({ along: 'between' }, [talentCard('组件_天赋'), icon('right', 40), shining('组件_天赋2')]),
    row({ gap: 8, along: 'center' }, [goods('组件_物品', 48), text('文本_拥有', 'label')]),
    row({ gap: 16, along: 'center' }, [
      paid('按钮_更换', 'secondary', '再换一次', { width: 230 }),
      button('按钮_保存', 'primary', '保存', { width: 200 }),
    ]),
  ]),

  组件_英雄_更换天赋: popup('选择天赋', { width: 580 }, [
    list('list', 'ui://heroTalent/组件_英雄_更换天赋_行', {
      columns: 3,
      gap: 12,
      lineGap: 12,
      maxHeight: 640,
      tall: true,
      scroll: 'vertical',
      pad: 4,
    }),
    row({ along: 'center' }, [button('按钮_确定', 'primary', '确定', { greys: true })]),
  ]),
  组件_英雄_更换天赋_行: column(
    { press: 'card', pad: [4, 12], gap: 6, across: 'center', when: [[选中('yes'), { skin: 'card.selected' }]] },
    [
      goods('组件_通用_物品', 96),
      text('文本_名字', 'note', '', { width: 150, align: 'center' }),
      text('文本_效果', 'note', '', { width: 150, align: 'center', ink: 'inkSoft' }),
    ],
  ),

  组件_英雄_天赋交换: popup('天赋交换', { width: 600 }, [
    row({ along: 'between' }, [
      use('组件_英雄_头像1', 'ui://common/组件_通用_英雄', { width: 120, height: 120 }),
      icon('refresh', 56),
      use('组件_英雄_头像2', 'ui://common/组件_通用_英雄', { width: 120, height: 120 }),
    ]),
    row({ gap: 16, along: 'between' }, [
      list('list1', 'ui://heroTalent/组件_英雄_天赋交换_行', { gap: 8, scroll: false }),
      list('list2', 'ui://heroTalent/组件_英雄_天赋交换_行', { gap: 8, scroll: false }),
    ]),
    row({ gap: 16, along: 'center' }, [
      button('按钮_取消', 'secondary', '取消'),
      part(
        '按钮_交换',
        row({ press: 'button.primary', height: 74, width: 240, gap: 8, along: 'center' }, [
          text('title', 'button', '交换'),
          use('组件_通用_资源', 'ui://common/组件_通用_资源', { width: 32, height: 32 }),
          text('文本_需要数量', 'button'),
        ]),
      ),
    ]),
  ]),
  组件_英雄_天赋交换_行: row({ skin: 'row.odd', width: 252, height: 76, gap: 8 }, [
    talentSign(48),
    column({ grow: 1, gap: 2, shown: 锁('no') }, [
      text('文本_名字', 'note'),
      row({ gap: 6 }, [text('文本_效果', 'note', '', { ink: 'inkSoft' }), text('文本_进度', 'note', '', { ink: 'good' })]),
    ]),
    text('', 'note', '未解锁', { ink: 'inkSoft', shown: 锁('yes') }),
  ]),
};
