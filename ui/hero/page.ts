import {
  HERO_BOARD,
  HERO_STEPS,
  badge,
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
  round,
  row,
  skin,
  text,
  use,
  view,
} from '../blocks';
import type { Page, Piece } from '../blocks';

const 显示分页 = pages('显示分页', '是', '否');
const 分页 = pages('分页', '是', '否');
const 装备 = pages('装备', 'no', 'yes');
const 选中 = pages('选中', '0', '1', '2', '3');

const 未开启 = pages('未开启', '否', '是');

const tab = (index: 0 | 1 | 2 | 3): Piece => {
  const chosen: Page = 选中.each[index];
  return part(
    `pbtn_${index}`,
    column({ height: 56 }, [
      row({ press: 'tab', height: 53, along: 'center', when: [[chosen, { skin: 'tab.selected', height: 56 }]] }, [
        text('title', 'label'),
      ]),
      icon('lock', 30, { pin: { right: -2, top: -4 }, shown: 未开启('是') }),
      badge(),
    ]),
    { grow: 1 },
  );
};

const 状态 = pages('状态', '无', '锁', '加', '装备');

/** Room for a piece of equipment. */
const slot = <N extends string>(name: N): Piece<N> =>
  part(
    name,
    column({ width: 92, height: 92, skin: 'cell.empty', pad: 0, along: 'center', across: 'center' }, [
      loader('装载器_背景', 60, { pin: {}, alpha: 0.45, shown: 状态('无') }),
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
          pill('fightPower', 'power', { width: 170 }),
        ]),
        row({ pad: [12, 6], along: 'between', shown: 装备('yes') }, [
          column({ gap: 10 }, [slot('组件_装备1'), slot('组件_装备2'), slot('组件_装备3')]),
          column({ gap: 10 }, [slot('组件_装备4'), slot('组件_装备5')]),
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
          row([row({ grow: 1, pad: [18, 0], gap: 6, shown: 显示分页('是') }, [tab(0), tab(1), tab(2), tab(3)])]),
        ),
        { order: 1 },
      ),
      column({ height: HERO_BOARD, pad: [8, 0] }, [skin('', 'panel.board', { pin: { left: 8, right: 8, top: -3, bottom: -6 } })]),
      footer([button('按钮_装备_卸下', 'secondary', '卸下'), button('按钮_装备_穿戴', 'secondary', '一键穿戴')], {
        height: HERO_STEPS,
        along: 'start',
      }),
    ],
    { backdrop: 'backdrops/hall' },
  ),
};
