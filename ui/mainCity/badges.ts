import { column, icon, pages, row, view } from '../blocks';
import type { Icon, Pieces, View } from '../blocks';
import { bar, step } from './handles';

/** From the middle of the ground to the foot of what lies over a head or a roof. */
const HEAD = 96;
/** What has a bar is placed higher by code. */
const HEAD_WITH_BAR = 40;

/** Its place is the middle of the ground, from which it hovers a little. */
const over = (content: Pieces, height = HEAD): View =>
  view({ pivot: [0.5, 1], anchor: true }, column({ gap: 2, across: 'center', pad: [0, 0, 0, height] }, content));

const state = (sign: Icon): View => over([icon(sign, 44)]);

const 显示加速 = pages('显示加速', 'no', 'yes');
const 等待 = pages('等待', '是', '否');
const 选中 = pages('选中', '否', '是');

/** The witch is on her way, or at work. */
const repair = (sign: Icon): View =>
  over(
    [icon('time', 40, { shown: 等待('是') }), icon(sign, 44, { shown: 等待('否') }), bar('进度条', { shown: 等待('否') })],
    HEAD_WITH_BAR,
  );

export default {
  // Units
  组件_建筑_状态_生产中: over([
    icon('train', 40, { shown: 显示加速('no') }),
    row({ gap: 6, shown: 显示加速('yes') }, [step('按钮_加速', 'speedUpTrain'), step('按钮_删除', 'cross')]),
  ]),
  组件_建筑_状态_等待维修: state('hospital'),
  组件_建筑_状态_损伤: state('wounded'),
  组件_建筑_状态_出征中: state('march'),
  组件_建筑_状态_维修中2: over(
    [
      step('按钮_加速', 'speedUpHeal', 选中('是')),
      icon('healed', 36, { shown: 选中('否') }),
      bar('进度条', { shown: 等待('否') }),
    ],
    HEAD_WITH_BAR,
  ),
  组件_建筑_状态_治疗中: repair('healed'),

  // Buildings
  组件_建筑_状态_维修中: repair('build'),
  组件_建筑_状态_空闲: state('asleep'),
  组件_建筑_巨龙_可领奖: over([icon('gift', 56)], 40),
};
