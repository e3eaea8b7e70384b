/*
 * Builds the popup that lists the troops stationed at a place, and the row for one of them. The
 * list names that row by its path in the package, so the key of the second entry can't change
 * alone. In the row, `t0` swings the picture over and back within a second, and `t1` sets it
 * upright.
 */
import { armyRow, button, column, icon, landmark, list, pages, popup, row, text, view } from './blocks';

/**
 * Only `要塞` shows the time and the button to defend; the other two pages look alike here.
 */
const 类型 = pages('类型', '其他', '要塞', '跨服准备');

/**
 * Code has to turn this page, as the hint isn't tied to the length of the list.
 */
const 是否为空 = pages('是否为空', '否', '是');

/**
 * Belongs to the row, so each army shows or hides its own button.
 */
const 撤回显示 = pages('撤回显示', '否', '是');
export default {
  // Who is stationed somewhere on the map
  组件_要塞_加入战斗: popup('驻军', { width: 600, height: 880, tall: true, gap: 12 }, [
    landmark([row({ gap: 6, shown: 类型('要塞') }, [icon('time', 28), text('文本_时间', 'number')])]),
    row({ gap: 28, along: 'center' }, [
      text('文本_玩家数量', 'label', '{num} 名玩家'),
      text('文本_士兵数量', 'label', '{num} 名士兵'),
    ]),
    column({ grow: 1 }, [
      list('列表', 'ui://majorCity/组件_要塞_驻军', { grow: 1, gap: 8 }),
      text('', 'body', '这里还没有驻军', { ink: 'inkSoft', pin: {}, shown: 是否为空('是') }),
    ]),
    row({ gap: 12, along: 'center' }, [
      button('按钮_协防', 'secondary', '协防', { sign: 'defend', shown: 类型('要塞') }),
      button('按钮_增援', 'primary', '增援', { sign: 'march' }),
    ]),
  ]),
  组件_要塞_驻军: view(
    {
      as: { kind: 'button' },
      moves: {
        t0: [
          { of: '图片_采集', ms: 500, rotation: [-14, 14], ease: 'sineInOut' },
          { of: '图片_采集', at: 500, ms: 500, rotation: [14, -14], ease: 'sineInOut' },
        ],
        t1: [{ of: '图片_采集', ms: 10, rotation: [0, 0] }],
      },
    },
    armyRow(icon('march', 30, { name: '图片_采集', pivot: [0.5, 0.9] }), '文本_采集', [
      button('按钮_撤回', 'small', '撤回', { shown: 撤回显示('是'), minWidth: 104 }),
    ]),
  ),
};
