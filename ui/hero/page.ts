import {
  HERO_BOARD,
  HERO_STEPS,
  boardTab,
  button,
  column,
  footer,
  fullScreen,
  goods,
  icon,
  loader,
  pages,
  part,
  pill,
  profession,
  round,
  row,
  skin,
  text,
  use,
  view,
} from '../blocks';
import type { Piece } from '../blocks';

const 显示分页 = pages('显示分页', '是', '否');
const 分页 = pages('分页', '是', '否');
const 装备 = pages('装备', 'no', 'yes');
/** The player can change what he wears. */
const 穿戴 = pages('穿戴', 'no', 'yes');
const 选中 = pages('选中', '0', '1', '2', '3');

const 状态 = pages('状态', '无', '锁', '加', '装备');

type Tabs = 'pbtn_0' | 'pbtn_1' | 'pbtn_2' | 'pbtn_3';

/** Room for a piece of equipment. */
const slot = <N extends string>(name: N): Piece<N> =>
  part(
    name,
    column({ width: 92, height: 92, skin: 'cell.empty', pad: 0, along: 'center', across: 'center' }, [
      loader('装载器_背景', 58, { pin: { top: 8 }, alpha: 0.5, shown: 状态('无') }),
      text('title', 'note', '', { pin: { left: 6, right: 6, bottom: 6 }, align: 'center', shown: 状态('无') }),
      icon('lock', 48, { pin: {}, shown: 状态('锁') }),
      icon('plus', 48, { pin: {}, shown: 状态('加') }),
      goods('组件_通用_物品', 92, { pin: {}, shown: 状态('装备') }),
      loader('装载器_特效', undefined, { pin: {}, touchable: false }),
    ]),
  );

/** How far the picture reaches below the edge of the paper, which covers where it is cut. */
const WAIST = 180;

export default {
  组件_英雄_主页: fullScreen(
    '英雄',
    [
      column({ grow: 1 }, [
        use('组件_英雄_形象', 'ui://common/组件_通用_英雄_形象', { pin: { left: 0, right: 0, top: -6, bottom: -WAIST } }),
        row({ pad: [12, 10], along: 'between' }, [
          row({ skin: 'ribbon.gold', minWidth: 170, along: 'center' }, [text('文本_品质', 'label')]),
          pill('fightPower', 'medal', { width: 170 }),
        ]),
        row({ pad: [12, 6], along: 'between', shown: 装备('yes') }, [
          column({ gap: 10 }, [slot('组件_装备1'), slot('组件_装备2'), slot('组件_装备3')]),
          column({ gap: 10 }, [slot('组件_装备4'), slot('组件_装备5')]),
        ]),
        row({ skin: 'pill', height: 36, pad: [34, 4, 18, 4], pin: { bottom: 14 } }, [
          profession(44, { pin: { left: -16 } }),
          text('name2', 'body'),
        ]),
        row({ pad: [12, 18], along: 'between', pin: { left: 0, right: 0, bottom: 0 }, shown: 分页('是') }, [
          round('按钮_分页左', 'left'),
          round('按钮_分页右', 'right'),
        ]),
      ]),
      part(
        '通用_弹窗_分页',
        view(
          { start: [选中('0')] },
          row([
            row(
              { grow: 1, pad: [18, 0], gap: 6, shown: 显示分页('是') },
              选中.each.map((chosen, i) => boardTab(`pbtn_${i}` as Tabs, chosen)),
            ),
          ]),
        ),
        { order: 1 },
      ),
      column({ height: HERO_BOARD, pad: [8, 0] }, [skin('', 'panel.board', { pin: { left: 8, right: 8, top: -3, bottom: -6 } })]),
      footer(
        [
          button('按钮_装备_卸下', 'secondary', '卸下', { width: 164, shown: 穿戴('yes') }),
          button('按钮_装备_穿戴', 'secondary', '一键穿戴', { width: 176, shown: 穿戴('yes') }),
        ],
        {
          height: HERO_STEPS,
          gap: 10,
          along: 'start',
        },
      ),
    ],
    { backdrop: 'backdrops/hall' },
  ),
};
