import { icon, pages, row, text, view } from '../blocks';

/** As in the table of soldiers' types: land force, machines, air force. */
const 兵种 = pages('兵种', '1', '2', '3');

export default {
  组件_世界_皇城死兵_提示: view(
    {
      pivot: [0.5, 0.5],
      anchor: true,
      moves: {
        t0: [
          { ms: 200, scale: [0.5, 1], ease: 'backOut' },
          { at: 1200, ms: 400, alpha: [1, 0], ease: 'quadIn' },
        ],
      },
    },
    row({ skin: 'pill', gap: 6 }, [
      icon('infantry', 34, {
        when: [
          [兵种('2'), { icon: 'siege' }],
          [兵种('3'), { icon: 'airForce' }],
        ],
      }),
      text('text_msg', 'number'),
    ]),
  ),
};
