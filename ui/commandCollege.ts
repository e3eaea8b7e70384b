import {
  button,
  column,
  footer,
  fullScreen,
  goods,
  heap,
  icon,
  list,
  loader,
  pages,
  part,
  popup,
  priceButton,
  progress,
  round,
  row,
  skin,
  tabPage,
  text,
  use,
  view,
} from './blocks';
import type { Piece, Pieces } from './blocks';

const CELL = 96;
/** Of a talent in the tree, without its name, which reaches over its sides. */
const WIDTH = 130;
const HEIGHT = 180;
const NAME_OVER = 27;

const talent = <N extends string>(name: N, size = CELL): Piece<N> =>
  use(name, 'ui://commandCollege/组件_指挥学院_天赋', { width: size, height: size, touchable: false });

// ---- Lines of the tree ----

/** How far other talents lie to the right of one that needs them, in rows of one and two, and of two and three. */
const NEAR = 103;
const FAR = 93;

/** Shapes above a talent, by their numbers from 1 on; some lead to two others. */
const SHAPES = [[NEAR], [-NEAR], [-NEAR, NEAR], [FAR], [-FAR]] as const;
const 线 = pages('line', '0', '1', '2', '3', '4', '5');

const THICK = 14;
/** Heights at which a line turns, and at which it reaches the talent. */
const TURN = 16;
const END = 50;

const connector = <N extends string>(name: N, right: number, shape: number): Piece<N> => {
  const 激活 = pages('激活', 'no', 'yes');
  const on = 激活('yes');
  const piece = (x: number, y: number, length: number, rotation: number): Piece =>
    skin('', 'link.off', {
      width: length,
      height: THICK,
      rotation,
      pivot: [0.5, 0.5],
      pin: { left: x - length / 2, top: y - THICK / 2 },
      when: [[on, { skin: 'link.on' }]],
    });
  const middle = WIDTH / 2;
  const top = 5;
  return part(
    name,
    row({ width: WIDTH, height: END }, [
      piece(middle + right, (top + TURN) / 2, TURN - top + THICK, 90),
      piece(middle, (TURN + END) / 2, END - TURN + THICK, 90),
      piece(middle + right / 2, TURN, Math.abs(right) + THICK, 0),
    ]),
    { pin: { left: 0, top: 0 }, shown: 线(String(shape) as '1') },
  );
};

type Line = 'line1' | 'line2' | 'line3' | 'line3_1' | 'line4' | 'line5';
const lines = SHAPES.flatMap((ends, i) =>
  ends.map((right, end) => connector(`line${i + 1}${end ? `_${end}` : ''}` as Line, right, i + 1)),
);

// ---- What several screens share ----

const 满级 = pages('满级', 'no', 'yes');
const add = pages('add', 'no', 'yes');
const 升级中 = pages('升级中', 'no', 'yes');

const info = (): Piece<'组件_信息'> => use('组件_信息', 'ui://commandCollege/组件_指挥学院_天赋信息', { self: 'stretch' });

/** A bar with the time that is left. */
const running = (): Piece<'进度条' | '文本_倒计时'> =>
  row({ grow: 1 }, [
    progress('进度条', 'leaf', { grow: 1, height: 36 }),
    row({ pin: {}, gap: 6, on: 'panel.dark' }, [icon('time', 24), text('文本_倒计时', 'number')]),
  ]);

const job = <N extends string>(name: N): Piece<N> => {
  const 已拥有 = pages('已拥有', 'no', 'yes');
  return part(
    name,
    column({ skin: 'card.normal', grow: 1, gap: 10, when: [[已拥有('yes'), { skin: 'card.selected' }]] }, [
      row({ grow: 1, gap: 14 }, [
        row({ width: 230, self: 'stretch' }, [loader('图片', [240, 323], { pin: { left: -6, bottom: -12 } })]),
        column({ grow: 1, gap: 10 }, [
          row({ gap: 10 }, [text('title', 'heading', '', { grow: 1 }), icon('check', 40, { shown: 已拥有('yes') })]),
          text('文本_描述', 'body', '', { ink: 'inkSoft', wrap: true }),
          list('list', 'ui://commandCollege/组件_指挥学院_天赋', { flow: 'row', cell: 72, gap: 6, scroll: false, height: 72 }),
        ]),
      ]),
      // The player may keep his post and learn anew
      part(
        '按钮_选择',
        row(
          { press: 'button.primary', height: 74, along: 'center', when: [[已拥有('yes'), { skin: 'button.secondary.normal' }]] },
          [text('title', 'button', '选择', { when: [[已拥有('yes'), { words: '重新学起' }]] })],
        ),
      ),
    ]),
    { grow: 1 },
  );
};

const 状态 = pages('状态', '空', '升级中', '其他升级');
const 等级不足 = pages('等级不足', 'no', 'yes');
const 前置 = pages('前置', 'no', 'yes');
const 锁 = pages('锁', 'no', 'yes');
const 不足 = pages('不足', 'no', 'yes');

const body = <N extends string>(content: Pieces<N>): Piece<N> => column({ gap: 12, shown: 满级('no') }, content);

export default {
  组件_指挥学院_天赋: view(
    { as: { kind: 'button', shrinks: true } },
    row({ width: CELL, height: CELL, along: 'center' }, [
      loader('图片_背景', CELL, { pin: 0, when: [[锁('yes'), { greyed: true }]] }),
      loader('icon', 62),
      icon('lock', 40, { pin: { right: -8, bottom: -4 }, shown: 锁('yes') }),
    ]),
  ),

  组件_指挥学院_选择职业: fullScreen('选择职务', [
    column({ grow: 1, pad: [12, 12, 12, 16], gap: 12 }, [
      text('', 'body', '每种职务都有自己的天赋', { align: 'center', wrap: true }),
      job('组件_职业1'),
      job('组件_职业2'),
    ]),
  ]),

  组件_指挥学院_重选职业: popup('重选职务', { width: 560 }, [
    text('', 'body', '已学的天赋会全部遗忘，学费将退还：', { wrap: true, align: 'center' }),
    heap('list'),
    text('文本_拥有', 'note', '拥有：{num=1}', { ink: 'inkSoft', align: 'center' }),
    row({ along: 'center' }, [
      part(
        '按钮_确定',
        row({ press: 'button.primary', height: 74, minWidth: 240, gap: 8, along: 'center' }, [
          text('title', 'button', '重选'),
          loader('icon', 40),
          text('文本_需要数量', 'button'),
        ]),
      ),
    ]),
  ]),

  组件_指挥学院_基础天赋: tabPage(
    [list('list', 'ui://commandCollege/组件_指挥学院_天赋行', { grow: 1, gap: 0, pad: [0, 4], scroll: 'vertical' })],
    {
      help: true,
      below: [
        footer([
          column({ grow: 1, gap: 10 }, [
            row({ gap: 14, shown: 升级中('yes') }, [
              talent('组件_天赋', 76),
              column({ grow: 1, gap: 6 }, [text('文本_名字', 'label'), running()]),
              button('按钮_加速', 'primary', '加速', { sign: 'speedUp' }),
            ]),
            text('', 'label', '点一项天赋来学习', { align: 'center', shown: 升级中('no') }),
            row({ gap: 14 }, [
              button('按钮_重选', 'secondary', '换职务', { sign: 'refresh', grow: 1 }),
              button('按钮_转职', 'secondary', '晋升', { sign: 'up', greys: true, grow: 1 }),
            ]),
          ]),
        ]),
      ],
    },
  ),
  组件_指挥学院_天赋行: row({ width: 592, height: HEIGHT }, [
    list('list', 'ui://commandCollege/组件_指挥学院_天赋项', {
      flow: 'row',
      along: 'center',
      grow: 1,
      height: HEIGHT,
      scroll: false,
    }),
  ]),
  组件_指挥学院_天赋项: view(
    { as: { kind: 'button' } },
    row({ width: WIDTH, height: HEIGHT }, [
      ...lines,
      row({ pin: { left: (WIDTH - CELL) / 2, top: END - 4 } }, [
        talent('组件_天赋'),
        icon('time', 44, { pin: { right: -14, top: -10 }, shown: 升级中('yes') }),
        icon('check', 40, { pin: { right: -12, bottom: -4 }, shown: 满级('yes') }),
      ]),
      row(
        {
          skin: 'pill',
          height: 32,
          pad: [10, 2],
          gap: 6,
          along: 'center',
          pin: { left: -NAME_OVER, right: -NAME_OVER, top: 145 },
        },
        [
          text('title', 'note', '', { maxWidth: 130, alpha: 1, when: [[锁('yes'), { alpha: 0.6 }]] }),
          text('文本_进度', 'note', '{num=0}/{max=5}', { shown: 锁('no') }),
        ],
      ),
    ]),
  ),

  组件_指挥学院_天赋信息: column({ width: 508, gap: 10 }, [
    row({ gap: 14 }, [
      talent('组件_天赋'),
      column({ grow: 1, gap: 8 }, [
        text('文本_描述', 'label', '', { wrap: true }),
        row({ gap: 8 }, [
          text('文本_等级', 'label', '', { ink: 'link' }),
          icon('right', 24, { shown: 满级('no') }),
          text('文本_下一级', 'label', '', { ink: 'good', shown: 满级('no') }),
          text('', 'label', '已满级', { ink: 'good', shown: 满级('yes') }),
        ]),
        progress('进度条', 'marigold', { height: 24 }),
      ]),
    ]),
    list('list', 'ui://commandCollege/组件_指挥学院_属性', { gap: 4, scroll: false }),
  ]),
  组件_指挥学院_属性: row({ skin: 'row.odd', height: 46, gap: 8 }, [
    text('title', 'body', '', { grow: 1 }),
    text('文本_当前', 'label'),
    icon('right', 22, { shown: add('yes') }),
    text('文本_下一级', 'label', '', { ink: 'good', shown: add('yes') }),
  ]),

  组件_指挥学院_天赋未解锁: popup('天赋', { width: 580, gap: 14 }, [
    info(),
    row({ gap: 10, along: 'center' }, [
      icon('lock', 34, { shown: 等级不足('yes') }),
      icon('check', 34, { shown: 等级不足('no') }),
      text('文本_等级', 'label', '需要玩家等级{num=20}', { ink: 'good', when: [[等级不足('yes'), { ink: 'bad' }]] }),
    ]),
    column({ gap: 8, shown: 前置('yes') }, [
      text('', 'note', '需要先学会', { ink: 'inkSoft', align: 'center' }),
      list('list', 'ui://commandCollege/组件_指挥学院_前置', { gap: 6, scroll: false }),
    ]),
  ]),
  组件_指挥学院_前置: row({ skin: 'row.odd', height: 88, gap: 12 }, [
    talent('组件_天赋', 68),
    text('title', 'label', '', { grow: 1 }),
    text('文本_等级', 'label', 'Lv. {lv=2}', { ink: 'good', when: [[不足('yes'), { ink: 'bad' }]] }),
    icon('check', 34, { shown: 不足('no') }),
  ]),

  组件_指挥学院_研究天赋: popup('天赋', { width: 580, gap: 14 }, [
    info(),
    body([
      list('list', 'ui://commandCollege/组件_指挥学院_消耗', { gap: 6, scroll: false, shown: 状态('空', '其他升级') }),
      text('', 'label', '正在学习另一项天赋', { ink: 'inkSoft', align: 'center', wrap: true, shown: 状态('其他升级') }),
      row({ shown: 状态('升级中') }, [running()]),
      row({ gap: 14, along: 'center', shown: 状态('空', '升级中') }, [
        priceButton('按钮_立即研究', 'secondary', '立即', { grow: 1 }),
        row({ grow: 1, shown: 状态('空') }, [
          part(
            '按钮_研究',
            row({ press: 'button.primary', height: 74, grow: 1, gap: 8, along: 'center' }, [
              text('title', 'button', '学习'),
              text('文本_时间', 'button', '{time=00:30:00}'),
            ]),
            { grow: 1 },
          ),
        ]),
        row({ grow: 1, shown: 状态('升级中') }, [button('按钮_加速', 'primary', '加速', { sign: 'speedUp', grow: 1 })]),
      ]),
    ]),
  ]),
  组件_指挥学院_消耗: row({ skin: 'row.odd', height: 72, gap: 12 }, [
    goods('组件_通用_物品', 56),
    text('title', 'body', '', { grow: 1 }),
    row([text('文本_拥有', 'label', '', { ink: 'good', when: [[不足('yes'), { ink: 'bad' }]] }), text('文本_需要', 'label')]),
    round('按钮_获取', 'plus', { size: 50, shown: 不足('yes') }),
  ]),
};
