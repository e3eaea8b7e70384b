import { any, button, column, goods, icon, input, list, pages, part, popup, round, row, slider, text, use } from '../blocks';
import type { Page, Piece } from '../blocks';

const 分页状态 = pages('分页状态', '敌人', '资源田', '洪荒巨兽');
const 倒计时 = pages('倒计时', '否', '是');
const 可获得数 = pages('可获得数', '0', '1', '2');
const 选中状态 = pages('选中状态', '未选中', '选中');

/** Four cards fill the window. */
const CARD = { width: 126, height: 206 } as const;

const tab = <N extends string>(name: N, words: string, chosen: Page): Piece<N> =>
  part(
    name,
    row({ press: 'toggle', height: 58, grow: 1, along: 'center', when: [[chosen, { skin: 'toggle.on' }]] }, [
      text('title', 'label', words),
    ]),
    { grow: 1 },
  );

const kinds = <N extends string>(name: N, shown: Page): Piece<N> =>
  list(name, 'ui://world2/组件_世界_搜索_对象', {
    flow: 'row',
    gap: 8,
    height: CARD.height,
    grow: 1,
    along: 'center',
    scroll: 'horizontal',
    shown,
  });

const axis = <N extends string>(name: N, letter: string): Piece<N> =>
  row({ grow: 1, gap: 10 }, [
    text('', 'heading', letter),
    row({ skin: 'field.normal', grow: 1, height: 62 }, [input(name, 'label', '', { grow: 1, align: 'center', maxLength: 6 })]),
  ]);

export default {
  组件_世界_搜索: popup('搜索', { width: 600 }, [
    row({ gap: 8 }, [
      tab('按钮_敌人', '怪物', 分页状态('敌人')),
      tab('按钮_资源田', '资源', 分页状态('资源田')),
      tab('按钮_洪荒巨兽', '巨兽', 分页状态('洪荒巨兽')),
    ]),
    row({ height: CARD.height }, [
      kinds('列表_敌人', 分页状态('敌人')),
      kinds('列表_资源田', 分页状态('资源田')),
      kinds('列表_洪荒巨兽', 分页状态('洪荒巨兽')),
    ]),
    row({ height: 112, skin: 'row.odd' }, [
      column({ grow: 1, gap: 4 }, [
        row({ along: 'between' }, [
          text('文本_等级', 'label', '等级{level}'),
          row({ gap: 6, shown: 倒计时('是') }, [icon('refresh', 26), text('文本_倒计时', 'note', '{time=00:00:00}')]),
        ]),
        row({ gap: 12 }, [round('按钮_减', 'minus'), slider('滑动条', { grow: 1 }), round('按钮_加', 'plus')]),
      ]),
    ]),
    row({ along: 'center' }, [button('按钮_搜索', 'primary', '搜索', { sign: 'search', width: 260 })]),
  ]),

  组件_世界_搜索_对象: column(
    {
      press: 'card',
      ...CARD,
      pad: [4, 8],
      across: 'center',
      along: 'between',
      when: [[选中状态('选中'), { skin: 'card.selected' }]],
    },
    [
      row({ height: 108, along: 'center' }, [
        // Smaller than on the map, with room for horns and hats
        part('组件_展台', column([use('组件_通用_建筑_世界', 'ui://common/组件_通用_建筑_世界', { pivot: [0.5, 0.5] })]), {
          pivot: [0.5, 0.5],
          scale: 0.44,
          pin: { bottom: -22 },
        }),
      ]),
      text('文本_名字', 'note', '', { maxWidth: CARD.width - 4 }),
      row({ height: 46, gap: 4 }, [
        goods('组件_物品1', 46, { shown: any(可获得数('1'), 可获得数('2')) }),
        goods('组件_物品2', 46, { shown: 可获得数('2') }),
      ]),
    ],
  ),

  组件_搜索_坐标搜索: popup('坐标搜索', { width: 520 }, [
    row({ gap: 20 }, [axis('输入_x', 'X'), axis('输入_y', 'Y')]),
    row({ along: 'center' }, [button('按钮_前往', 'primary', '前往', { width: 226 })]),
  ]),
};
