import { column, rectangle, text, view } from '../blocks';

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
  组件_新手引导_提示: column({ skin: 'tooltip', width: 340 }, [text('title', 'label', '', { wrap: true })]),
};
