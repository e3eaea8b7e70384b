import { digits, loader, part, row, view } from '../blocks';

export default {
  组件_通用_飘数字_属性: view(
    {
      moves: {
        t0: [
          { ms: 200, scale: [0.5, 1], ease: 'backOut' },
          { at: 400, ms: 400, y: [0, -60], alpha: [1, 0], ease: 'quadIn' },
        ],
      },
    },
    row([
      part(
        '组件_飘数字',
        row({ gap: 4 }, [
          loader('item_icon1', 34),
          loader('item_icon2', [60, 30]),
          part('item_text', row([digits('title', 'ui://krogau3kx016nbhzp', '', { size: 26 })])),
        ]),
      ),
    ]),
  ),
};
