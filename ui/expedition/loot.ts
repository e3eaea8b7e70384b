/*
 * Lays out the popups around what an expedition gathers: the rates here and on the next map, the
 * loot to take, and a pack to buy. The first uses `rates` twice with different names and words, so
 * both places can be compared line by line.
 */
import { button, column, countdown, heap, icon, pages, part, popup, present, rewards, row, text } from '../blocks';
import type { Piece } from '../blocks';

/** What an expedition gathers at a place, without and with heroes who are worth enough. */
const rates = <N extends string>(name: N, words: string): Piece<N> => {
  // Made inside the function, so each of the two places has pages of its own and one can show a
  // bonus without the other.
  const 增加 = pages('增加', 'no', 'yes');
  // The pages touch nothing but the green number. The second list of rewards stays in view without
  // a bonus too, which shows what better heroes would bring.
  return part(
    name,
    column({ skin: 'panel.parchment', gap: 10 }, [
      row({ gap: 8 }, [
        text('', 'label', words, { ink: 'inkSoft' }),
        text('文本_名字', 'heading', '', { grow: 1 }),
        icon('medal', 32),
        text('文本_采集', 'label'),
        text('文本_增加', 'label', '+{num=0}', { ink: 'good', shown: 增加('yes') }),
      ]),
      row({ gap: 10 }, [
        column({ grow: 1, gap: 4 }, [text('', 'note', '每小时收益', { ink: 'inkSoft' }), rewards('list1', 84)]),
        column({ grow: 1, gap: 4 }, [text('', 'note', '有加成时', { ink: 'good' }), rewards('list2', 84)]),
      ]),
    ]),
    { self: 'stretch' },
  );
};

/**
 * The loot is built with `present`, which takes its heading, what stands above and its buttons
 * separately; the other two are plain popups with their content in a single array.
 */
export default {
  组件_远征行动_挂机奖励: popup('挂机收益', { width: 600 }, [rates('组件_当前', '这里'), rates('组件_下一地图', '下一张地图')]),

  组件_远征行动_挂机奖励_领取: present(
    text('', 'title', '远征收获'),
    {
      above: [
        row({ gap: 10, along: 'center' }, [
          icon('time', 30),
          text('文本_时间', 'label'),
          icon('location', 30),
          text('文本_名字', 'label'),
          icon('medal', 30),
          text('文本_采集', 'label'),
        ]),
      ],
    },
    [button('按钮_确定', 'claim', '收下', { width: 236 })],
  ),

  组件_远征行动_礼包: popup('远征补给', { width: 560 }, [
    row({ skin: 'panel.parchment', gap: 16 }, [
      icon('gift', 96),
      column({ grow: 1, gap: 8 }, [text('文本_名字', 'heading', '', { wrap: true }), countdown()]),
    ]),
    heap('list'),
    row({ along: 'center' }, [button('按钮_购买', 'primary', '', { width: 260 })]),
  ]),
};
