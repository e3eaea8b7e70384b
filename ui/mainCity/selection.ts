import { clip, column, countdown, frames, pages, progress, row, text, view } from '../blocks';
import type { Condition, Piece } from '../blocks';

// Cells of the ground
const 类型 = pages('类型', '2_2', '1_1');
const 选择底 = pages('选择底', '空', '可以放置', '不能放置', '无');
const 倒计时 = pages('倒计时', '否', '是');

/** Glows around something, a little wider than its cells, so that it is seen beside the walls; its place is their middle. */
export const ground = (colour: '选中' | '空闲' | '受阻', shown?: Condition): Piece =>
  row(
    { pin: 0, shown },
    [类型('1_1'), 类型('2_2')].map((size, frame) =>
      clip('', `ui://mainCity/地面_${colour}`, { playing: false, frame, scale: 1.2, pivot: [0.5, 0.5], pin: {}, shown: size }),
    ),
  );

export default {
  地面_选中: frames('city-ground', 'highlight_target_', 100),
  地面_空闲: frames('city-ground', 'highlight_free_', 100),
  地面_受阻: frames('city-ground', 'highlight_blocked_', 100),

  组件_建筑选择: view(
    { pivot: [0.5, 0.5], anchor: true },
    column({ width: 256, height: 192 }, [
      ground('选中', 选择底('空')),
      ground('空闲', 选择底('可以放置')),
      ground('受阻', 选择底('不能放置')),
    ]),
  ),
  /** In front of what is selected, and above the signs of its neighbours. */
  组件_建筑名牌: view(
    { pivot: [0.5, 0], anchor: true },
    column({ across: 'center', gap: 4 }, [
      row({ skin: 'pill', gap: 8, across: 'center' }, [text('文本_名字', 'label'), text('文本_等级', 'label', 'Lv. {level}')]),
      row({ skin: 'pill', shown: 倒计时('是') }, [countdown()]),
    ]),
  ),
  /** Under whatever the dragged thing could merge with. */
  组件_建筑底: view(
    {
      pivot: [0.5, 0.5],
      anchor: true,
      moves: { t0: [{ ms: 600, alpha: [1, 0.5], ease: 'sineInOut', times: 2, yoyo: true }] },
      always: 't0',
    },
    column({ width: 256, height: 192 }, [ground('选中')]),
  ),
  组件_合成预览信息: view(
    { pivot: [0.5, 1], anchor: true, moves: { t0: [{ ms: 220, scale: [0.6, 1], ease: 'backOut' }] } },
    row({ skin: 'ribbon.gold', along: 'center' }, [text('文本_信息', 'label', '{name}(Lv.{level})')]),
  ),
  组件_建筑信息: view(
    { pivot: [0.5, 0.5], anchor: true },
    row({}, [text('文本_信息', 'small', '{name}(Lv.{level})', { ink: 'bad' })]),
  ),
  组件_长按进度: view(
    { pivot: [0.5, 0.5], anchor: true },
    row({ width: 140 }, [progress('进度条_建筑长按', 'marigold', { grow: 1 })]),
  ),
};
