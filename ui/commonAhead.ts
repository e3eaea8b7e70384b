import { row, text, view } from './blocks';

export default {
  组件_通用_飘字: view(
    {
      moves: {
        t0: [
          { ms: 200, alpha: [0, 1], y: [30, 0], ease: 'quadOut' },
          { at: 1000, ms: 250, alpha: [1, 0], y: [0, -30], ease: 'quadIn' },
        ],
      },
    },
    row({ skin: 'toast', width: 640, minHeight: 56, along: 'center' }, [
      text('text_msg', 'label', '', { wrap: true, align: 'center' }),
    ]),
  ),
};
