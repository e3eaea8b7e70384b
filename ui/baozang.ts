import {
  board,
  button,
  column,
  footer,
  fullScreen,
  goods,
  grid,
  icon,
  list,
  loader,
  pages,
  part,
  picture,
  popup,
  rectangle,
  round,
  row,
  skin,
  text,
  use,
} from './blocks';
import type { Piece } from './blocks';

const 选中 = pages('选中', '否', '是');
const 是否开放 = pages('是否开放', '否', '是');
const 是否获取 = pages('是否获取', '否', '是');
const 是否可领取 = pages('是否可领取', '否', '是');
const 已获得 = pages('已获得', '否', '是');
const 已激活 = pages('已激活', '否', '是');
const 为空 = pages('为空', '否', '是');

const WIDTH = 226;

/** Of the open book and what turns over it. */
const BOOK = { width: 528, height: 716 };
/** Free paper on its right page. */
const PAPER = { left: 52, top: 30, right: 38, bottom: 46 };

/** A relic in its niche on a page. */
const niche = <N extends string>(name: N): Piece<N> =>
  part(
    name,
    column({ skin: 'panel.well', height: 200, pad: [8, 4, 8, 8], across: 'center', along: 'center' }, [
      loader('宝藏图', 150, { shown: 是否开放('是'), when: [[是否获取('否'), { greyed: true, alpha: 0.4 }]] }),
      icon('help', 72, { alpha: 0.4, shown: 是否开放('否') }),
      text('文本_名字', 'small', '', { align: 'center', when: [[是否获取('否'), { ink: 'inkSoft' }]] }),
      icon('check', 34, { pin: { right: 6, top: 6 }, shown: 是否获取('是') }),
    ]),
  );

/** A relic under rays, and what it does. */
const portrait = (): Piece<'icon' | '文本_名字' | '文本_描述' | '文本_属性'> =>
  column({ gap: 14 }, [
    row({ skin: 'panel.well', height: 216, along: 'center' }, [
      skin('', 'rays', { width: 216, height: 216, pin: {}, pivot: [0.5, 0.5], alpha: 0.8 }),
      loader('icon', 180),
    ]),
    text('文本_名字', 'heading', '', { align: 'center' }),
    text('文本_描述', 'body', '', { align: 'center', wrap: true, ink: 'inkSoft' }),
    row({ skin: 'row.odd', minHeight: 50, gap: 8, along: 'center' }, [icon('growth', 32), text('文本_属性', 'label')]),
  ]);

const way = <N extends string>(name: N, words: string): Piece<N> =>
  row({ along: 'center' }, [button(name, 'primary', words, { width: WIDTH })]);

export default {
  // The figure that turns its pages lies over the book, whose lower edge is 115 above that of the view
  组件_宝藏_收藏馆: popup('收藏馆', { width: 600, gap: 0 }, [
    list('list_tab', 'ui://baozang/组件_宝藏_时代', {
      flow: 'row',
      gap: 6,
      pad: [40, 0, 20, 0],
      height: 78,
      scroll: 'horizontal',
    }),
    row(BOOK, [
      picture('baozang/book', [BOOK.width, BOOK.height], { pin: 0 }),
      part(
        '组件_书',
        column({ ...BOOK, pad: [PAPER.left, PAPER.top, PAPER.right, PAPER.bottom], gap: 12, on: 'panel.board' }, [
          text('文本_标题', 'heading', '', { align: 'center' }),
          grid({ columns: 2, gap: 10, lineGap: 10 }, [
            niche('组件_宝藏1'),
            niche('组件_宝藏2'),
            niche('组件_宝藏3'),
            niche('组件_宝藏4'),
          ]),
          row({ gap: 10 }, [
            column({ grow: 1 }, [text('文本_属性状态', 'note', '', { ink: 'inkSoft' }), text('文本_属性加成', 'label')]),
            round('按钮_属性加成', 'info', { size: 56 }),
          ]),
          row({ height: 84, gap: 12 }, [
            list('list_Item', 'ui://baozang/组件_宝藏_奖励', { flow: 'row', gap: 10, grow: 1, height: 84, scroll: 'horizontal' }),
            button('按钮_领取', 'claim', '领取', { minWidth: 150, hidden: true }),
          ]),
        ]),
        { pin: 0 },
      ),
    ]),
    row({ height: 71, pad: [0, 15, 0, 0], gap: 12 }, [
      icon('chestGold', 44),
      text('文本_进度', 'label', '', { grow: 1 }),
      button('按钮_图鉴', 'small', '图鉴', { sign: 'book', minWidth: 170 }),
    ]),
  ]),
  组件_宝藏_时代: column({ width: 96, height: 78 }, [
    row({ press: 'tab', height: 75, along: 'center', when: [[选中('是'), { skin: 'tab.selected', height: 78 }]] }, [
      loader('icon', 58),
    ]),
  ]),
  组件_宝藏_奖励: column({ width: 84, height: 84 }, [
    goods('组件_通用_物品', 84),
    rectangle('', { line: 5, lineColor: 'brass', corner: 20, pin: -4, shown: 是否可领取('是') }),
  ]),

  组件_宝藏_图鉴: fullScreen('宝藏图鉴', [
    board([list('list', 'ui://baozang/组件_宝藏_图鉴行', { columns: 3, gap: 10, lineGap: 10, grow: 1, along: 'stretch' })]),
    footer([
      icon('chestGold', 50),
      text('文本_进度', 'heading', '', { grow: 1 }),
      button('按钮_增益', 'secondary', '宝藏增益', { sign: 'growth', width: 250 }),
    ]),
  ]),
  组件_宝藏_图鉴行: column({ skin: 'card.normal', height: 190, gap: 4, across: 'center', along: 'center' }, [
    loader('icon', 118, { when: [[是否获取('否'), { greyed: true, alpha: 0.4 }]] }),
    text('文本_名字', 'small', '', { align: 'center', wrap: true, when: [[是否获取('否'), { ink: 'inkSoft' }]] }),
  ]),

  组件_宝藏_宝藏详情: popup('宝藏', {}, [
    portrait(),
    row({ gap: 8, along: 'center', shown: 已获得('是') }, [
      icon('calendar', 30),
      text('文本_时间', 'body', '', { ink: 'inkSoft' }),
    ]),
    column({ gap: 16, shown: 已获得('否') }, [
      text('文本_提示', 'body', '', { align: 'center', wrap: true }),
      way('按钮_前往', '前往'),
    ]),
  ]),
  组件_宝藏_获取宝藏: popup('发现宝藏', {}, [portrait(), way('按钮_确定', '确定')]),
  组件_宝藏_获取帮助: popup('宝藏', {}, [
    row({ skin: 'panel.well', height: 200, along: 'center' }, [
      skin('', 'rays', { width: 200, height: 200, pin: {}, pivot: [0.5, 0.5], alpha: 0.8 }),
      use('组件_通用_建筑', 'ui://common/组件_通用_建筑', { width: 160, height: 160, pin: { top: 48 } }),
      icon('keyGold', 76, { pin: { right: 20, bottom: 16 } }),
    ]),
    text('文本_名字', 'heading', '', { align: 'center' }),
    text('文本_描述', 'body', '', { align: 'center', wrap: true, ink: 'inkSoft' }),
    text('文本_提示', 'label', '', { align: 'center', wrap: true }),
    way('按钮_前往', '前往'),
  ]),

  组件_宝藏_主题加成: popup('主题加成', {}, [
    row({ gap: 10, along: 'center' }, [
      icon('lock', 36, { when: [[已激活('是'), { icon: 'check' }]] }),
      text('文本_名字', 'heading', '', { when: [[已激活('否'), { ink: 'inkSoft' }]] }),
    ]),
    list('list', 'ui://baozang/组件_宝藏_加成', { gap: 6, scroll: false }),
    text('', 'note', '集齐这一时代的四件宝藏后生效', { align: 'center', wrap: true, ink: 'inkSoft', shown: 已激活('否') }),
  ]),
  组件_宝藏_加成: row({ skin: 'row.odd', minHeight: 50, gap: 12 }, [
    text('文本_名字', 'body', '', { grow: 1 }),
    text('文本_数值', 'label', '', { ink: 'good' }),
  ]),
  组件_宝藏_增益: popup('宝藏增益', {}, [
    list('list', 'ui://baozang/组件_宝藏_增益行', { gap: 18, maxHeight: 640, tall: true, scroll: 'vertical' }),
  ]),
  组件_宝藏_增益行: column({ gap: 8 }, [
    part('组件_标题', row({ skin: 'ribbon.sky', height: 57, along: 'center' }, [text('title', 'label')])),
    list('list', 'ui://baozang/组件_宝藏_加成', { gap: 6, scroll: false, touchable: false }),
    text('', 'note', '还没有加成', { align: 'center', ink: 'inkSoft', shown: 为空('是') }),
  ]),
};
