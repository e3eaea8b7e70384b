import {
  badge,
  button,
  column,
  icon,
  link,
  loader,
  needRow,
  pages,
  part,
  popup,
  priceButton,
  progress,
  row,
  tabPage,
  text,
  view,
} from './blocks';
import type { Icon, Piece } from './blocks';

const 进行中 = pages('进行中', '否', '是');
const 首次 = pages('首次', '否', '是');
const 满级 = pages('满级', '否', '是');
const 可研究 = pages('可研究', '否', '是');

/** A technology against a kind of soldiers. */
const counter = <N extends `组件_科技_${number}`>(name: N): Piece<N> => {
  const 状态 = pages('状态', '未点亮', '点亮');
  const 研究中 = pages('研究中', '否', '是');
  return part(
    name,
    view(
      {
        as: { kind: 'button', shrinks: true },
        moves: { t0: [{ of: '时钟', ms: 900, scale: [1, 1.15], ease: 'sineInOut', times: -1, yoyo: true }] },
        always: 't0',
      },
      column({ width: 186, height: 206, gap: 2, across: 'center' }, [
        row({ skin: 'cell.1', when: [[状态('点亮'), { skin: 'cell.3' }]] }, [
          loader('icon', 78),
          row({ pin: { right: -12, bottom: -10 }, shown: 研究中('是') }, [icon('time', 44, { name: '时钟', pivot: [0.5, 0.5] })]),
          badge(),
        ]),
        text('title', 'label', '', { on: 'panel.board', maxWidth: 186 }),
        text('文本_等级', 'note', '', { on: 'panel.board', ink: 'inkSoft' }),
        text('文本_条件', 'note', '', { on: 'panel.board', ink: 'bad', maxWidth: 186 }),
        text('文本_描述', 'note', '', { on: 'panel.board', ink: 'good', wrap: true, align: 'center', width: 186 }),
      ]),
    ),
  );
};

/** What a kind of soldiers can learn: the second step follows the first one. */
const school = <N extends `组件_科技_${number}`, M extends `组件_科技_${number}`>(
  sign: Icon,
  words: string,
  first: N,
  second: M,
): Piece<N | M | `连线_${N}`> =>
  column({ skin: 'card.normal', grow: 1, gap: 10 }, [
    row({ gap: 10 }, [icon(sign, 44), text('', 'heading', words)]),
    row({ along: 'between' }, [
      counter(first),
      part(`连线_${first}`, row({ grow: 1 }, [link(pages('连线', '断', '通')('通'))]), { grow: 1, self: 'start' }),
      counter(second),
    ]),
  ]);

const level = <N extends string>(name: N): Piece<N> =>
  part(
    name,
    column({ width: 200, gap: 4, across: 'center' }, [
      row({ skin: 'cell.3' }, [loader('icon', 72)]),
      text('文本_等级', 'label'),
      text('文本_描述', 'note', '', { ink: 'good', align: 'center', wrap: true, width: 200 }),
    ]),
  );

export default {
  组件_科技_克制分页: tabPage(
    [
      column({ grow: 1, gap: 12 }, [
        school('infantry', '陆军', '组件_科技_0', '组件_科技_1'),
        school('siege', '器械', '组件_科技_2', '组件_科技_3'),
        school('airForce', '空军', '组件_科技_4', '组件_科技_5'),
      ]),
    ],
    { help: true },
  ),

  组件_科技_克制强化: popup('克制科技', { width: 580, gap: 14 }, [
    column({ skin: 'panel.parchment', gap: 8, shown: 进行中('是') }, [
      row({ gap: 12 }, [
        loader('图片_进行中', 52),
        text('文本_进行中', 'label', '', { grow: 1 }),
        text('文本_进行中等级', 'label', '', { ink: 'link' }),
      ]),
      row([
        progress('进度条', 'sky', { grow: 1, height: 34 }),
        row({ pin: {}, gap: 6, on: 'panel.dark' }, [icon('time', 24), text('文本_倒计时', 'number')]),
      ]),
    ]),
    row({ along: 'center', gap: 18 }, [
      row({ shown: 首次('否') }, [level('组件_当前')]),
      icon('right', 44, { shown: 首次('否') }),
      level('组件_下一级'),
    ]),
    text('', 'label', '已达最高等级', { align: 'center', shown: 满级('是') }),
    column({ gap: 12, shown: 满级('否') }, [
      needRow('组件_消耗'),
      row({ gap: 14, along: 'center', shown: 可研究('是') }, [
        priceButton('按钮_立即研究', 'secondary', '立即', { grow: 1 }),
        button('按钮_研究', 'primary', '研究', { sign: 'time', grow: 1 }),
      ]),
      row({ along: 'center', shown: 可研究('否') }, [priceButton('按钮_加速', 'primary', '加速', { grow: 1 })]),
    ]),
  ]),
};
