import { column, loader, pages, rectangle, skin, view } from '../blocks';

const 画框 = pages('画框', '否', '是');
const FRAME = { width: 206, pin: { right: 0, top: 0, bottom: 0 }, shown: 画框('是') } as const;

export default {
  // The first picture fills it; before it, beside the words, stands a thing, or a figure that is higher and cut below. Where
  // nothing fills it, a frame holds the figure
  组件_活动_宣传背景: view(
    { cut: true },
    column({ width: 640, height: 300 }, [
      loader('image0', undefined, { pin: 0, fit: 'cover' }),
      skin('', 'panel.dark', FRAME),
      loader('image1', undefined, {
        width: 260,
        pin: { right: 0, top: 8, bottom: 8 },
        when: [[画框('是'), { width: FRAME.width }]],
      }),
      rectangle('', { ...FRAME, line: 8, lineColor: 'ink', corner: 14 }),
      rectangle('', { ...FRAME, line: 5, lineColor: 'gold', corner: 14 }),
    ]),
  ),
};
