import { clip, column, fullScreen, icon, list, pages, part, picture, row, skin, text, view } from '../blocks';
import type { Piece } from '../blocks';

const 关卡 = pages('关卡', '单', '双');
const line = pages('line', 'no', 'yes');
const 状态 = pages('状态', '未开启', '未解锁', '未通关', '通关');
const 红点 = pages('红点', '否', '是');
const 当前 = pages('当前', '否', '是');

/** Height of a step of the way, and where its caves lie. */
const STEP = 178;
const LEFT = 98;
const RIGHT = 350;

const closed = [状态('未开启'), 状态('未解锁')] as const;

const cave: Piece<'关卡'> = part(
  '关卡',
  view(
    { as: { kind: 'button' } },
    column({ width: 192, height: 200, across: 'center' }, [
      picture('newGame/cave', undefined, { pin: { top: 26 }, when: closed.map((page) => [page, { greyed: true }]) }),
      row({ skin: 'levelShield', width: 42, height: 46, along: 'center', pin: { top: 0 } }, [text('文本_序号', 'number')]),
      icon('lock', 46, { pin: { top: 108, right: 28 }, shown: 状态('未解锁') }),
      icon('time', 46, { pin: { top: 108, right: 28 }, shown: 状态('未开启') }),
      icon('check', 54, { pin: { top: 104, right: 24 }, shown: 状态('通关') }),
      skin('', 'badge.dot', { pin: { top: 30, right: 34 }, shown: 红点('是') }),
      row({ skin: 'pill', width: 192, height: 36, along: 'center', pin: { bottom: 0 } }, [text('文本_提示', 'note')]),
    ]),
  ),
  { pin: { left: LEFT, bottom: 0 }, when: [[关卡('双'), { pin: { left: RIGHT, bottom: 0 } }]] },
);

export default {
  组件_游戏_选关: fullScreen(
    '选关',
    [list('list', 'ui://newGame/组件_关卡_行', { grow: 1, scroll: 'vertical', pad: [0, 40, 0, 24] })],
    { backdrop: 'backdrops/parchment' },
  ),
  // Each leads up to the next one, on the other side
  组件_关卡_行: column({ height: STEP, across: 'center' }, [
    column({ width: 640, height: STEP }, [
      picture('newGame/path', undefined, {
        pin: { left: 230, top: -56 },
        // Ends before the words of the next one
        fill: { way: 'horizontal', amount: 0.66 },
        shown: line('yes'),
        pivot: [0.5, 0.5],
        when: [[关卡('双'), { scale: [-1, 1] }]],
      }),
      cave,
      row(
        {
          width: 0,
          height: 0,
          pin: { left: 62, bottom: 62 },
          shown: 当前('是'),
          when: [[关卡('双'), { pin: { left: 572, bottom: 62 } }]],
        },
        [clip('', 'ui://newGame/走', { pin: {}, pivot: [0.5, 0.5], when: [[关卡('双'), { scale: [-1, 1] }]] })],
      ),
    ]),
  ]),
};
