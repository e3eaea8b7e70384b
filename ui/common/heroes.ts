import {
  column,
  icon,
  loader,
  pages,
  part,
  profession,
  progress,
  rectangle,
  row,
  skin,
  stars,
  starsOf,
  text,
  use,
  view,
} from '../blocks';
import type { ChildOptions, Page, Piece } from '../blocks';

const 显示等级 = pages('显示等级', '否', '1');
const 品质 = pages('品质', '1', '2', '3', '4', '5', '6');
const 升星 = pages('升星', '否', '是');
const 合成 = pages('合成', '否', '是');
/** Counts towards the hero. */
const 碎片 = pages('碎片', '否', '是');
const 变灰 = pages('变灰', '否', '是');
const 形象类型 = pages('形象类型', '图片', '动画');

const grey: ChildOptions = { when: [[变灰('是'), { greyed: true }]] };

/** A hero's face in a goods cell. */
const face = (leveled: Page): Piece =>
  column({ width: 96, height: 96, on: 'cell.1' }, [
    loader('装载器_背景', undefined, { pin: 0 }),
    loader('icon', 75, { pin: { top: 10 } }),
    text('文本_等级', 'note', '', { pin: { left: 11, top: 6 }, legible: true, shown: leveled }),
    stars(16, { pin: { bottom: 12 } }),
  ]);

/** Half figures are cut at the waist, so they stand on the lower edge. */
const FIGURE = { width: 520, height: 700 };
const node = (name: string): Piece =>
  part(name, column({ width: 0, height: 0 }, []), { pin: { bottom: 0 }, shown: 形象类型('动画') });

export default {
  组件_通用_英雄: face(pages('显示等级', '否', '是')('是')),
  组件_排行榜_英雄_头像: face(显示等级('1')),

  组件_英雄列表_头像: column({ width: 150, height: 250, on: 'heroCard.1' }, [
    column({ height: 210 }, [
      rectangle('', { fill: 'enamel', corner: 14, pin: 6 }),
      loader('特效后', undefined, { pin: -10 }),
      loader('头像', undefined, { pin: 6, fit: 'cover', ...grey }),
      skin('', 'heroCard.1', { pin: 0, shown: 品质('1', '2') }),
      loader('品质背景', undefined, { pin: 0, ...grey }),
      loader('特效前', undefined, { pin: -10 }),
      profession(34, { pin: { right: 10, top: 10 }, shown: 升星('否') }),
      row({ skin: 'levelShield', pad: [4, 6, 4, 12], along: 'center', pin: { left: -5, top: -5 }, shown: 显示等级('1') }, [
        text('数量等级', 'number'),
      ]),
      row({ skin: 'button.round.normal', width: 54, height: 54, pin: { right: -5, top: -8 }, shown: 升星('是') }, [
        icon('up', 30, { pin: {} }),
      ]),
      text('title', 'note', '', { pin: { left: 12, right: 12, bottom: 16 }, align: 'center' }),
    ]),
    row({ height: 40, along: 'center', shown: 显示等级('1') }, [starsOf(25)]),
    row({ height: 40, along: 'center', shown: 碎片('是') }, [
      progress('进度条_碎片', 'sky', { width: 134 }),
      text('文本_碎片数量', 'number', '{num=0}/{max=0}', { pin: {} }),
    ]),
    row({ skin: 'button.smallClaim.normal', width: 134, height: 46, along: 'center', pin: { bottom: -2 }, shown: 合成('是') }, [
      text('', 'small', '加入'),
    ]),
  ]),

  组件_通用_英雄半身像: column(FIGURE, [
    loader('加载器_英雄头像', undefined, { pin: 0, pivot: [0.5, 1], shown: 形象类型('图片') }),
    node('组件_动画节点'),
    node('组件_特效节点'),
  ]),
  组件_通用_英雄_形象: column(FIGURE, [
    loader('加载器_背景', undefined, { pin: 0, fit: 'cover' }),
    part('组件_特效', view({ cut: true }, column([part('中心', column({ width: 0, height: 0 }, []), { pin: {} })])), { pin: 0 }),
    loader('装载器_光芒', undefined, { pin: {} }),
    use('组件_英雄半身像', 'ui://common/组件_通用_英雄半身像', { pin: 0 }),
  ]),
  // Shows head and chest; code moves the figure for each hero and makes it smaller
  组件_通用_英雄_窗口背景_半身像: view(
    { cut: true },
    column({ width: 416, height: 420 }, [
      loader('加载器_背景', undefined, { pin: 0, fit: 'cover' }),
      use('组件_英雄半身像', 'ui://common/组件_通用_英雄半身像', { pin: { left: 0, top: 0 } }),
    ]),
  ),
};
