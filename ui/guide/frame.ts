/*
 * Provides a frame that keeps pulsing between alpha 1 and 0.6, 700 ms each way, reaching 6 pixels
 * beyond its component, and a tooltip whose button sits at the end.
 */
import { button, column, part, rectangle, row, text, view } from '../blocks';

export default {
  // As large as what somebody talks about
  组件_新手引导_方框: view(
    {
      moves: { t0: [{ of: '框', ms: 700, alpha: [1, 0.6], times: -1, yoyo: true, ease: 'sineInOut' }] },
      always: 't0',
      calm: true,
    },
    column({ width: 96, height: 96 }, [rectangle('框', { line: 6, lineColor: 'brass', corner: 18, pin: -6 })]),
  ),
  组件_新手引导_提示: column({ skin: 'tooltip', width: 340, gap: 10 }, [
    part('组件_文本', row([text('title', 'label', '', { wrap: true, grow: 1 })])),
    button('按钮_继续', 'small', '知道了', { self: 'end' }),
  ]),
};
