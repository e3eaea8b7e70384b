import { button, column, icon, list, pages, part, progress, row, skin, text } from '../blocks';

const 自己联盟 = pages('自己联盟', '是', '否');
const 满级 = pages('满级', '否', '是');
const 类型 = pages('类型', '迁城', '建造', '回收', '南瓜灯');

/** Of a step; code makes the ground below them as wide as there are steps. */
const STEP = 84;
const ROW = 3 * STEP + 30;

export default {
  // The fort of a league, with what its members can do
  组件_世界_堡垒信息弹窗: column({ width: 640, height: 1136 }, [
    part(
      '组件_弹窗',
      column({ width: 300, gap: 10, across: 'center' }, [
        column({ skin: 'card.normal', width: 300, gap: 8, across: 'center' }, [
          row({ gap: 8 }, [icon('league', 34), text('文本_名字', 'label')]),
          row({ gap: 8 }, [
            text('文本_等级', 'number', 'Lv. {level}'),
            row({ width: 190, along: 'center' }, [
              progress('进度条', 'leaf', { pin: 0 }),
              text('文本_进度', 'number', '', { on: 'bar.track', keep: true }),
            ]),
            icon('check', 28, { shown: 满级('是') }),
          ]),
        ]),
        row({ width: ROW, height: 96, shown: 自己联盟('是') }, [
          skin('图片_按钮背景', 'panel.dark', { width: ROW, height: 96, pin: {} }),
          list('list', 'ui://world/按钮_世界_堡垒', {
            pin: { top: 8, bottom: 0, left: 0, right: 0 },
            flow: 'row',
            along: 'center',
          }),
        ]),
        row({ width: ROW, height: 86, shown: 自己联盟('是') }, [
          list('list2', 'ui://world/按钮_世界_堡垒', { pin: 0, flow: 'row', along: 'center' }),
        ]),
        row({ gap: 8, shown: 自己联盟('否') }, [
          button('按钮_侦查', 'small', '侦查', { sign: 'scout' }),
          button('按钮_攻击', 'smallPrimary', '攻击', { sign: 'attack' }),
        ]),
      ]),
      { pin: { left: 0, top: 0 } },
    ),
  ]),
  按钮_世界_堡垒: column(
    { press: 'button.menu', width: STEP, height: 80, pad: [4, 6, 4, 10], along: 'center', across: 'center' },
    [
      icon('scrollTeleport', 40, {
        when: [
          [类型('建造'), { icon: 'build' }],
          [类型('回收'), { icon: 'recall' }],
          [类型('南瓜灯'), { icon: 'lantern' }],
        ],
      }),
      text('title', 'number', '', { size: 18, maxWidth: 84 }),
    ],
  ),
};
