import { button, column, icon, list, pages, part, popup, portrait, progress, round, row, text, use, view } from './blocks';

const 类型 = pages('类型', '其他', '要塞', '跨服准备');

const 是否为空 = pages('是否为空', '否', '是');

const 撤回显示 = pages('撤回显示', '否', '是');
const 显示兵种 = pages('显示兵种', '否', '是');
const 容器 = pages('容器', '收起', '一行', '两行');

/** Of a row of soldiers. */
const LINE = 100;

export default {
  // Who is stationed somewhere on the map
  组件_要塞_加入战斗: popup('驻军', { width: 600, height: 880, gap: 12 }, [
    row({ skin: 'card.normal', gap: 14 }, [
      row({ width: 110, height: 110 }, [
        part('组件_展台', column([use('组件_通用_建筑_世界', 'ui://common/组件_通用_建筑_世界', { pivot: [0.5, 0.5] })]), {
          pivot: [0.5, 0.5],
          scale: 0.45,
          pin: {},
        }),
      ]),
      column({ grow: 1, gap: 6 }, [
        text('文本_目标名字', 'heading'),
        text('文本_坐标', 'note', '({x}, {y})', { ink: 'inkSoft' }),
        row({ gap: 6, shown: 类型('要塞') }, [icon('time', 28), text('文本_时间', 'number')]),
      ]),
      round('按钮_坐标', 'location'),
    ]),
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
    column({ skin: 'card.normal', gap: 8 }, [
      row({ gap: 12 }, [
        portrait('组件_通用_头像', 76),
        column({ grow: 1, gap: 6 }, [
          row({ gap: 8 }, [text('文本_名字', 'label', '', { grow: 1 }), icon('power', 28), text('文本_战力', 'number')]),
          row({ gap: 8 }, [
            icon('march', 30, { name: '图片_采集', pivot: [0.5, 0.9] }),
            row({ grow: 1, along: 'center' }, [
              progress('进度条', 'marigold', { pin: 0 }),
              text('文本_采集', 'number', '', { on: 'bar.track', keep: true }),
            ]),
          ]),
        ]),
        button('按钮_撤回', 'small', '撤回', { shown: 撤回显示('是'), minWidth: 104 }),
      ]),
      column({ shown: 显示兵种('是'), height: LINE, when: [[容器('两行'), { height: 2 * LINE }]] }, [
        list('列表_士兵', 'ui://common/组件_通用_物品', { columns: 4, gap: 10, scroll: false }),
      ]),
    ]),
  ),
};
