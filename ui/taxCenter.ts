import {
  button,
  checkbox,
  column,
  help,
  icon,
  list,
  loader,
  pages,
  part,
  popup,
  priceButton,
  progress,
  rectangle,
  round,
  row,
  skin,
  text,
  use,
  view,
} from './blocks';
import type { Piece, Pieces } from './blocks';

const 最大 = pages('最大', '否', '是');
const 红点 = pages('红点', '否', '是');
const 收费 = pages('收费', '否', '是');

const WIDTH = 226;

const HEIGHT = 230;

/** A picture in a glow. Code lays an effect over it, whose middle comes to its middle. */
const scene = <N extends string, M extends string = never>(
  picture: Piece<N>,
  beside: Pieces<M> = [],
): Piece<N | M | '组件_特效'> =>
  row({ skin: 'panel.well', height: HEIGHT, along: 'center' }, [
    skin('', 'rays', { width: HEIGHT, height: HEIGHT, pin: {}, pivot: [0.5, 0.5], alpha: 0.7 }),
    picture,
    part('组件_特效', column({ width: 0, height: 0 }, []), { pin: {} }),
    ...beside,
  ]);

/** What full profit asks, and whether it is so. */
const demand = <N extends string, M extends string>(name: N, words: Piece<M>): Piece<N | M> => {
  const 状态 = pages('状态', '错', '对');
  return row({ skin: 'row.odd', minHeight: 60, gap: 12 }, [
    part(name, row([icon('cross', 36, { when: [[状态('对'), { icon: 'check' }]] })])),
    words,
  ]);
};

export default {
  组件_税收中心_界面: popup('自动收割机', { width: 580 }, [
    scene(use('组件_通用_建筑', 'ui://common/组件_通用_建筑', { width: 90, height: 90, pin: { top: 108 } }), [
      round('按钮_充能', 'energy', { pin: { right: 12, top: 12 } }),
    ]),
    row({ gap: 8, along: 'center' }, [
      help(),
      text('文本_民居拥有提示', 'label', '工作中的最好民居'),
      row([text('文本_民居拥有', 'label'), text('文本_工作最大数量', 'label', '/{max}')]),
      icon('check', 34, { name: '图片_最大工作标示', shown: 最大('是') }),
      round('按钮_建造', 'plus', { shown: 最大('否') }),
    ]),
    column({ gap: 6 }, [
      row({ gap: 6, along: 'center' }, [
        icon('gold', 36),
        text('文本_收割', 'heading'),
        text('文本_收割上限', 'label', '/{number}', { ink: 'inkSoft' }),
      ]),
      progress('进度条_税收', 'marigold', { title: 'percent' }),
    ]),
    button('按钮_领取税收', 'claim', '领取', { sign: 'gold' }),
    row({ gap: 16 }, [
      button('按钮_民居', 'secondary', '民居', { sign: 'dwelling', grow: 1 }),
      row({ grow: 1 }, [
        button('按钮_快速收割', 'secondary', '摇钱树', { sign: 'gold', grow: 1 }),
        skin('', 'badge.dot', { pin: { right: -4, top: -6 }, shown: 红点('是') }),
      ]),
    ]),
  ]),

  组件_金矿详情: popup('民居', { width: 460 }, [
    list('list', 'ui://taxCenter/组件_金矿详情_行', { gap: 8, maxHeight: 480, scroll: 'vertical' }),
    text('文本_工作', 'note', '只有等级最高的{max}座上交金币', { ink: 'inkSoft', align: 'center', wrap: true }),
  ]),
  组件_金矿详情_行: row({ skin: 'card.normal', width: 380, gap: 14 }, [
    icon('dwelling', 56),
    text('民居', 'label', '{level}级民居 x{number}', { grow: 1 }),
  ]),

  组件_快速征收: popup('摇钱树', {}, [
    scene(loader('图片_树', 190)),
    text('', 'note', '摇一摇，民居就提前上交一笔税金', { ink: 'inkSoft', align: 'center', wrap: true }),
    row({ gap: 8, along: 'center' }, [icon('gold', 48), text('文本_收益', 'heading')]),
    text('文本_次数', 'body', '今日已征收 {count}/{max}', { ink: 'inkSoft', align: 'center' }),
    row({ along: 'center' }, [
      priceButton('按钮_征收_收费', 'primary', '摇一摇', { resource: 'diamond', minWidth: WIDTH, shown: 收费('是') }),
      part(
        '按钮_征收_免费',
        row({ press: 'button.claim', height: 74, minWidth: WIDTH, gap: 10, along: 'center' }, [
          text('title', 'button', '免费'),
          // What it saves
          row({ gap: 4 }, [
            use('组件_通用_资源', 'ui://common/组件_通用_资源', { width: 28, height: 28, data: 'diamond' }),
            text('文本_需要数量', 'small'),
            rectangle('', { fill: 'bad', height: 3, pin: { left: 0, right: -2, top: 15 } }),
          ]),
        ]),
        { shown: 收费('否') },
      ),
    ]),
  ]),

  组件_友情提示: popup('友情提示', {}, [
    text('', 'label', '现在征收得不到全部收益，最好先满足这些条件：', { wrap: true }),
    column({ gap: 8 }, [
      demand('按钮_数量确认', text('', 'body', '工作中的民居已达上限', { grow: 1, wrap: true })),
      demand('按钮_等级确认', text('文本_等级要求', 'body', '它们都达到{level}级', { grow: 1, wrap: true })),
    ]),
    checkbox('按钮_通用_勾选', '今日不再提示'),
    row({ gap: 16, along: 'center' }, [
      button('按钮_取消', 'secondary', '取消', { width: WIDTH }),
      button('按钮_确定', 'primary', '摇一摇', { width: WIDTH }),
    ]),
  ]),

  组件_获得金币: view(
    {
      moves: {
        t0: [
          { ms: 200, scale: [0.5, 1], ease: 'backOut' },
          { ms: 800, y: [0, -110], ease: 'quadOut' },
          { at: 550, ms: 250, alpha: [1, 0] },
        ],
      },
    },
    row({ skin: 'ribbon.gold', gap: 8, along: 'center' }, [icon('gold', 44), text('组件_金币', 'heading')]),
  ),
};
