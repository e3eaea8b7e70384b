import { button, column, goods, heroTab, pages, part, row, tapArea, text, view } from '../blocks';
import type { Piece } from '../blocks';

const 状态 = pages('状态', '固定', '未解锁', '空', '装备');

/** A place for a skill, and what can be done with it. */
const place = <N extends string>(name: N): Piece<N> =>
  part(
    name,
    row({ skin: 'row.odd', height: 72, gap: 12, pad: [10, 4] }, [
      goods('组件_通用_物品', 64),
      column({ grow: 1, gap: 0 }, [
        text('类型名字', 'note', '', { ink: 'inkSoft' }),
        text('道具名称', 'label', '', { shown: 状态('固定', '空', '装备') }),
      ]),
      text('解锁条件文本', 'note', '', { ink: 'inkSoft', shown: 状态('固定', '未解锁') }),
      button('按钮_确定', 'small', '装备', { shown: 状态('空', '装备') }),
    ]),
  );

export default {
  组件_英雄_技能分页: heroTab(
    [column({ gap: 7 }, [place('技能分项1'), place('技能分项2'), place('技能分项3'), place('技能分项4'), place('技能分项5')])],
    [button('技能库', 'primary', '技能库', { sign: 'book', grow: 1 })],
  ),

  // Code moves the note to the skill that was tapped
  组件_英雄_技能提示: view(
    {
      opaque: true,
      moves: { t0: [{ of: '组件_提示', ms: 180, scale: [0.9, 1], alpha: [0, 1], ease: 'quadOut' }] },
    },
    column({ width: 640, height: 1136 }, [
      part(
        '组件_提示',
        column({ skin: 'tooltip', gap: 14 }, [
          tapArea('', { pin: 0 }),
          row({ minHeight: 110, gap: 14 }, [
            goods(),
            column({ grow: 1, gap: 4 }, [
              text('文本_名字', 'label', '', { ink: 'gold' }),
              text('文本_内容', 'note', '', { wrap: true }),
            ]),
          ]),
          row({ gap: 14, along: 'center' }, [
            button('按钮_更换', 'small', '更换', { sign: 'refresh' }),
            button('按钮_合成', 'smallPrimary', '合成', { sign: 'merge' }),
          ]),
        ]),
        { pin: { left: 50, top: 300, right: 50 }, pivot: [0.5, 0.5] },
      ),
    ]),
  ),
};
